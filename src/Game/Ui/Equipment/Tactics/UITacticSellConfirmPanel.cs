/*
 * Prepares the sale of a tactic for the shared confirm panel. Read paints the piece and returns a
 * Sale made of the text of a second question, the selling call and the callback that raises
 * OnTacticSellOut.
 */
namespace Quarnel;

public sealed class UITacticSellInfo
{
    public UITacticsItemInfo? item;
    public ITacticsInfoProvider? infoProvider;
    public bool fromToc;        // straight out of a chest: the player is asked once more about a tactic of high rank

    public event Action? OnTacticSellOut;

    public void NotifyTacticSellOut() => OnTacticSellOut?.Invoke();
}

public sealed class UITacticSellConfirmPanel : UIGearSellConfirmPanel<UITacticSellInfo>
{
    protected override string DialogName => "TacticSell";

    protected override Sale? Read(UITacticSellInfo info)
    {
        if (info is not { item: { } tactic, infoProvider: { } provider }) return null;
        // The level is offered twice: first to the tactic's own text, then to the pattern that
        // joins name and level.
        var name = UIUtility.Format(UIUtility.GetLocal(tactic.name), tactic.level);
        name = UIUtility.Format(UIUtility.GetLocal("TACTICS/TACTICS_NAME_WITH_LEVEL"), name, tactic.level);
        ShowPiece(name, tactic.rating, tactic.iconStr, tactic.frameColor, tactic.sellPrice);
        // The second question needs both a chest as the source and a high tactic; otherwise its
        // text stays empty.
        var asksAgain = info.fromToc && TacticsSnapshot.IsHighLevelTactics(tactic);
        return new(asksAgain ? "TACTICS/SELL_HIGH_LEVEL_CONTENT" : "", () => provider.SellTactics(tactic.id, false), info.NotifyTacticSellOut);
    }
}
