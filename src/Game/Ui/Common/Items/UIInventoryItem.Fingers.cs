/*
 * Passes clicks to an IItemPicker and holds to an ITileHost, each found upwards in the tree, as
 * long as m_clickable or m_pressable allows it.
 */
namespace Quarnel;

public partial class UIInventoryItem
{
    public virtual void SetClickable(bool value) => m_clickable = value;

    public virtual void SetPressable(bool value)
    {
        m_pressable = value;
        if (value) InitPress();
    }

    public virtual void InitPress()
    {
        // The handlers are added once. Without a button m_initPress stays false, so a later call
        // can still add them.
        if (m_btns == null || m_initPress) return;
        TriggerOf(m_btns).WhileHeld(HandlePress, HandleRelease);
        m_initPress = true;
    }

    public virtual void HandleOnButtonClick()
    {
        if (m_clickable && m_info is not null) Node.GetUp<IItemPicker>()?.OnItemClicked(m_info.id);
    }

    protected override void OnCreated() { }

    /// <summary>
    /// Hiding the tile counts as letting go, so the host can end what the hold began.
    /// </summary>
    protected override void OnDisabled() => HandleRelease();

    private protected bool CanClick => m_clickable && m_info is not null;

    private protected static Trigger TriggerOf(Button button) => button.Node.GetOrAdd<Trigger>();

    void HandlePress()
    {
        if (m_pressable) Node.GetUp<ITileHost>()?.OnItemPress(this);
    }

    void HandleRelease()
    {
        // The host may have been hidden together with the tile, so inactive ones are searched too.
        if (m_pressable) Node.GetUp<ITileHost>(inactiveToo: true)?.OnItemRelease(this);
    }
}
