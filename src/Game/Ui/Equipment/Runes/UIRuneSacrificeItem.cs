namespace Quarnel;

/// <summary>A rune that may be given up: a tap marks it, a resting finger shows what it is.</summary>
public sealed class UIRuneSacrificeItem : UIRuneListItem
{
    const float LONG_PRESS = 0.5f;

    public void SetSelectMark(bool enable) => mutiSelectMark.Show(enable);

    protected override void InitButtons()
    {
        base.InitButtons();
        InitPress();
    }

    protected override void HandleButtonClick()
    {
        base.HandleButtonClick();
        SetSelectMark(mutiSelectMark is { Active: false });
    }

    protected override void OnPress() => Call(nameof(LongPressSacrificeRune), LONG_PRESS);

    protected override void OnRelease()
    {
        if (IsPending(nameof(LongPressSacrificeRune))) CancelCalls(nameof(LongPressSacrificeRune));
        else GameUI.Common?.HideToolTips(null);
    }

    void LongPressSacrificeRune() => GameUI.Common?.ShowSacrificeRuneTips(UIUtility.PlaceOnCanvas(Node), itemInfo);
}
