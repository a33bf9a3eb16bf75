/*
 * Prepares the sale of a rune for the shared confirm panel. Read paints the piece and returns a
 * Sale made of the text of a second question, the selling call and the callback that raises
 * OnRuneSellOut.
 */
namespace Quarnel;

public sealed class UIRuneSellInfo
{
    public UIRuneItemInfo? item;
    public IRuneInfoProvider? infoProvider;
    public bool fromToc;        // straight out of a chest: the player is asked once more about a rune of high rank

    public event Action? OnRuneSellOut;

    public void NotifyRuneSellOut() => OnRuneSellOut?.Invoke();
}

public sealed class UIRuneSellConfirmPanel : UIGearSellConfirmPanel<UIRuneSellInfo>
{
    public UIRuneSlot? slotType;

    protected override string DialogName => "RuneSell";

    protected override Sale? Read(UIRuneSellInfo info)
    {
        // Rune and provider are both needed; without either there is no sale.
        if (info is not { item: { } rune, infoProvider: { } provider }) return null;
        ShowPiece(GearLooks.NameWithLevel(rune), rune.rating, rune.setInfo?.iconStr, rune.frameColor, rune.sellPrice);
        GearLooks.ShowSlot(slotType, rune);
        // Both must hold: a high rune sold from the bag, or a low one from a chest, leaves the
        // question's text empty.
        var asksAgain = info.fromToc && RuneSnapshot.IsHighLevelRune(provider.GetRuneItem(rune.id));
        return new(asksAgain ? "RUNE/SELL_HIGH_LEVEL_CONTENT" : "", () => provider.SellRune(rune.id, false), info.NotifyRuneSellOut);
    }
}
