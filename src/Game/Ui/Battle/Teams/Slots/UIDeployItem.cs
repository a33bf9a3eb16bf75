/*
 * Gives deploy slots their common marks and turns touches into three calls that a subclass
 * supplies: SendTapped, SendHeld and SendReleased. Taps come from btnTarget and holds from the
 * Trigger that InitPress attaches, and the node's LongPress keeps the two apart. m_clickable is
 * kept for subclasses to read; HandleClick does not look at it.
 */
namespace Quarnel;

/// <summary>What the editor's slots for troops, spells and structures share: their marks, their tap and their long press.</summary>
public abstract class UIDeployItem(string filter) : Component
{
    public StarRating? stars;
    public bool select;
    public Node? selectedTran, invalidTran;
    public Button? btnTarget;

    /// <summary>The editor's tab that it belongs to.</summary>
    public string filterStr = filter;

    protected bool m_clickable = true;
    bool m_pressable;

    public bool IsPressable => m_pressable;

    LongPress Press => Node.GetOrAdd<LongPress>();

    public virtual void Clear()
    {
        SetItemSelected(false);
        SetInvalide(false);
        stars?.SetStars(0);
    }

    public virtual void SetStatus(HeroItemStatus status)
    {
        invalidTran.Show(status == HeroItemStatus.Invalid);
        if (invalidTran != null) stars?.SetInvalid(status == HeroItemStatus.Invalid);
        selectedTran.Show(status == HeroItemStatus.Selected);
        if (selectedTran != null) stars?.SetSelected(status == HeroItemStatus.Selected);
    }

    public void SetItemSelected(bool value)
    {
        selectedTran.Show(value);
        select = value;
    }

    public void SetInvalide(bool value) => invalidTran.Show(value);

    public void SetClickable(bool value) => m_clickable = value;

    public void SetPressable(bool value) => m_pressable = value;

    public void InitPress()
    {
        Node.GetOrAdd<Trigger>().WhileHeld(HandlePress, HandleRelease);
        // InitPress also switches presses on, so SetPressable(false) only lasts if it is called
        // afterwards.
        m_pressable = true;
    }

    protected override void OnCreated() => btnTarget?.OnClick.Add(HandleClick);

    protected abstract void SendTapped();

    /// <summary>
    /// Called by LongPress once the finger has rested for half a second.
    /// </summary>
    protected abstract void SendHeld();

    /// <summary>
    /// Called after short taps too, so it has to cope with no tip being shown.
    /// </summary>
    protected abstract void SendReleased();

    protected static void ShowIcon(Picture? icon, string name, UnitClass unitClass)
    {
        icon.Show(true);
        UIUtility.SetTexture(icon, name);
        UIUtility.SetUnitIconGray(icon, 0, unitClass);
    }

    protected static void TellLock(string tip)
    {
        if (tip != "") GameUI.Message(tip, GameUI.MessageType.Warning);
    }

    void HandleClick()
    {
        // The release clears InPress only later, so the click that ends a long press is still
        // caught here.
        if (Press.InPress) return;
        Press.Cancel();
        SendTapped();
    }

    void HandlePress()
    {
        if (m_pressable) Press.Begin(SendHeld);
    }

    void HandleRelease()
    {
        // Not tied to m_pressable, so that a hold begun earlier is cancelled even if presses were
        // switched off since.
        Press.End();
        if (m_pressable) SendReleased();
    }
}
