/*
 * Adds a sell button to a rune tile, shown and wired only once the lesson "RuneLessonB" is
 * completed. A click opens the sale dialog, whose sold event comes back to disable the button.
 */
namespace Quarnel;

/// <summary>A rune that has just been won, with a button to sell it on the spot.</summary>
public sealed class UIRuneSellListItem : UIRuneListItem
{
    public Button? btnSell;

    protected override void InitButtons()
    {
        base.InitButtons();
        var knowsRunes = TutorialMgr.Instance.IsLessonCompleted("RuneLessonB");
        btnSell.Show(knowsRunes);
        if (knowsRunes) btnSell?.OnClick.Add(HandleBtnSellClick);
    }

    void HandleBtnSellClick()
    {
        if (itemInfo is null) return;
        var sale = new UIRuneSellInfo { item = itemInfo, infoProvider = ItemsSnapshot.Instance.runeInfoProvider };
        // Subscribed before the dialog opens, so the event cannot be missed.
        sale.OnRuneSellOut += UpdateBtnSell;
        GameUI.OpenDialog("RuneSell", sale, "rune_item_btn_sell");
    }

    void UpdateBtnSell()
    {
        btnSell?.Enabled = false;
        // The id must be a whole number, or int.Parse throws.
        if (itemInfo is not null) RuneGetHelper.NotifyRuneFocus(int.Parse(itemInfo.id));
    }
}
