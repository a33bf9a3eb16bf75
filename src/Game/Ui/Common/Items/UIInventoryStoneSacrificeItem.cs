/*
 * Turns the item's button into two gestures: a click flips the selection mark, and a hold opens a
 * tooltip with the stone's value. Press schedules ShowTip by name. Release looks at whether that
 * call is still pending to tell a short press from a tip that may already be open.
 */
namespace Quarnel;

/// <summary>A stone that the player marks to give away. A longer press tells what it is worth.</summary>
public sealed class UIInventoryStoneSacrificeItem : UIInventoryItem
{
    const float HOLD_TIME = 0.5f;

    public Node? selectMark;

    public void SetSelectMark(bool enable) => selectMark.Show(enable);

    public override void InitPress()
    {
        if (m_btns != null) TriggerOf(m_btns).WhileHeld(Press, Release);
    }

    protected override void OnCreated()
    {
        m_btns.OrNone()?.OnClick.Add(Toggle);
        InitPress();
    }

    /// <summary>
    /// A missing mark doesn't match the pattern either, so the call then passes false.
    /// </summary>
    void Toggle() => SetSelectMark(selectMark is { Active: false });

    void Press() => Call(nameof(ShowTip), HOLD_TIME);

    void Release()
    {
        if (IsPending(nameof(ShowTip))) CancelCalls(nameof(ShowTip));
        else GameUI.Common?.HideToolTips(null);
    }

    void ShowTip()
    {
        if (Info is not { } info || ItemMgr.GetInfo(info.id) is not { } def) return;
        GameUI.Common?.ShowSacrificeStoneTips(UIUtility.PlaceOnCanvas(Node), new() { icon = info.icon, name = def.name, price = def.value, description = def.longDesc });
    }
}
