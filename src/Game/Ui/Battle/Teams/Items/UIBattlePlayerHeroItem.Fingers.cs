/*
 * Turns clicks, presses and drags on the item into calls to the IHeroPicker or IUnitTipHost up the
 * node tree. m_clickable and m_pressable start false, so an owner has to switch them on, and holds
 * and drags also need InitPress and InitDrag to attach their handlers. While nothing is dragged,
 * sliding on to the item counts as a press and sliding off as a release; once UIDragHeroMgr
 * carries an item, sliding over a slot names the drop target instead.
 */
namespace Quarnel;

/// <summary>Taps, long presses and drags, which it reports to whoever holds it.</summary>
public partial class UIBattlePlayerHeroItem
{
    const float DEFAULT_WIDTH = 200;

    Button? m_btn;
    bool m_isReserve, m_clickable, m_pressable;

    LongPress Press => Node.GetOrAdd<LongPress>();

    public void SetIsReserve(bool value) => m_isReserve = value;

    public void SetClickable(bool value) => m_clickable = value;

    public void SetPressable(bool value) => m_pressable = value;

    public void InitBtn()
    {
        m_btn ??= Node.Get<Button>();
        m_btn?.OnClick.Add(HandleClick);
        btnLock?.OnClick.Add(HandleLockClick);
    }

    public void InitPress()
    {
        var trigger = Node.GetOrAdd<Trigger>();
        trigger.OnPress.Add(HandlePress);
        trigger.OnRelease.Add(HandleRelease);
        trigger.OnDragOver.Add(HandleDragOver);
        trigger.OnDragOut.Add(HandleDragOut);
        trigger.OnDragEnd.Add(HandleDragEnd);
    }

    public void InitDrag()
    {
        var trigger = Node.GetOrAdd<Trigger>();
        trigger.OnDragStart.Add(HandleDragStart);
        trigger.OnDrag.Add(HandleDrag);
    }

    /// <summary>
    /// Bounds how far from a slot a portrait may be dropped and still count; without a touchable
    /// Widget that is 200.
    /// </summary>
    public float GetRectWidth() => Node.Get<Widget>() is { Touchable: true } area ? area.Width : DEFAULT_WIDTH;

    /// <param name="endHeroId">Empty if it was dropped on nobody.</param>
    public void NotifyDragHeroEnd(string endHeroId) => Node.GetUp<IHeroPicker>()?.OnHeroDragSwap(new List<string> { heroID, endHeroId });

    protected override void OnCreated() => InitBtn();

    protected override void OnDisabled() => UIDragHeroMgr.Abandon(this);

    void HandleClick()
    {
        // After a long press InPress is still true when the release's click arrives, so that click
        // is swallowed. A quick tap gets past and cancels the hold that is still waiting.
        if (Press.InPress) return;
        Press.Cancel();
        if (!m_clickable) return;
        // A filled reserve item reports only its id. An empty one goes on below like a slot.
        if (m_isReserve && heroID != "")
        {
            if (ButtonMgr.CheckGameButton(Node)) Node.GetUp<IHeroPicker>()?.OnUnitReserveClicked(heroID);
            return;
        }
        Node.GetUp<IHeroPicker>()?.OnHeroItemSelectedClicked(this);
        if (filterStr != "") Node.GetUp<IHeroPicker>()?.ForceSwitch(filterStr);
        if (heroID != "") Node.GetUp<IHeroPicker>()?.OnHeroSelectedClicked(heroID);
    }

    void HandleLockClick()
    {
        if (m_lockTip != "") GameUI.Message(m_lockTip, GameUI.MessageType.Warning);
    }

    void HandlePress()
    {
        if (m_pressable) Press.Begin(SendHeroItemSelected);
    }

    void SendHeroItemSelected() => Node.GetUp<IUnitTipHost>()?.OnHeroSelected(this);

    void HandleRelease()
    {
        // Ends the press even if m_pressable was switched off meanwhile, so that a waiting hold
        // cannot fire later.
        Press.End();
        if (m_pressable) Node.GetUp<IUnitTipHost>(inactiveToo: true)?.OnHeroPressRelease();
    }

    void HandleDragStart()
    {
        if (!m_pressable || UIDragHeroMgr.Instance.IsDragging()) return;
        UIDragHeroMgr.Instance.OnDragHeroStart(this);
        // The drag takes over from the press: this cancels the waiting hold and has the host take
        // down a tip already shown.
        HandleRelease();
    }

    void HandleDrag(Vector2 delta)
    {
        if (m_pressable && UIDragHeroMgr.Instance.IsItemInDrag(this)) UIDragHeroMgr.Instance.OnDragHeroProgress(delta);
    }

    /// <summary>The reserve is no slot: who is dropped there leaves the team.</summary>
    void HandleDragOver()
    {
        if (!UIDragHeroMgr.Instance.IsDragging()) HandlePress();
        else if (!m_isReserve) UIDragHeroMgr.Instance.OnDragHeroOver(this);
    }

    void HandleDragOut()
    {
        // The noted target is not cleared here; OnDragHeroEnd decides by distance whether it still
        // counts.
        if (!UIDragHeroMgr.Instance.IsDragging()) HandleRelease();
    }

    void HandleDragEnd()
    {
        var drag = UIDragHeroMgr.Instance;
        if (!drag.IsDragging()) HandleRelease();
        else if (drag.IsItemInDrag(this)) drag.OnDragHeroEnd();
    }
}
