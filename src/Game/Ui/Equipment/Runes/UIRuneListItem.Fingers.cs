/*
 * Handles taps, long presses and multiple selection for a rune tile. A tap goes to the item, then
 * to the selection mark, then to the rune page if there is one above; presses go to the nearest
 * tile host.
 */
namespace Quarnel;

public partial class UIRuneListItem : IUIRewardItem, IUIMutiSelectItem
{
    protected bool m_isMutiSelectMode, m_clickable = true, m_pressable;

    /// <summary>
    /// The mark's visibility is the state itself, and counts only in selection mode.
    /// </summary>
    public bool IsMutiSelected => m_isMutiSelectMode && mutiSelectMark is { Active: true };

    public void SetClickable(bool value)
    {
        m_clickable = value;
        Selected = false;
    }

    public void SetPressable(bool value)
    {
        m_pressable = value;
        // Turning it off unhooks nothing; OnPress and OnRelease check the flag instead.
        if (value) InitPress();
    }

    public void OpenMutiSelect() => SetMutiSelectMode(true);

    public void CloseMutiSelect() => SetMutiSelectMode(false);

    public void ToggleSelect()
    {
        if (m_isMutiSelectMode) mutiSelectMark.Show(!IsMutiSelected);
    }

    protected override void OnCreated() => InitButtons();

    protected virtual void InitButtons() => button?.OnClick.Add(HandleButtonClick);

    protected void InitPress() => button?.Node.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);

    protected virtual void HandleButtonClick()
    {
        if (itemInfo is null || !m_clickable) return;
        itemInfo.OnFocus();
        // Read after OnFocus, which may have changed the notice.
        SetRedDotNotice(itemInfo.redDot);
        ToggleSelect();
        Node.GetUp<UIHeroRunesPanel>()?.HandleRuneListItemClick(Id);
    }

    protected virtual void OnPress()
    {
        if (m_pressable) Node.GetUp<ITileHost>()?.OnItemPress(this);
    }

    protected virtual void OnRelease()
    {
        // Unlike OnPress, this finds an inactive host too, so one hidden during the press still
        // hears of the release.
        if (m_pressable) Node.GetUp<ITileHost>(inactiveToo: true)?.OnItemRelease(this);
    }

    void SetMutiSelectMode(bool on)
    {
        m_isMutiSelectMode = on;
        mutiSelectCheckBox.Show(on);
        // Hidden both ways, so selection mode begins with nothing ticked.
        mutiSelectMark.Show(false);
    }
}
