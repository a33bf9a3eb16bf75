/*
 * Sells tactics and asks for upgrades. Both sale methods may first put a question to the player,
 * whose yes calls the same method again without the check. BookSale then takes the tactic away and
 * pays the gold, and the request goes to the server. UpgradeTactics only checks the tactic and the
 * gold before asking.
 */
namespace Quarnel;

/// <summary>A sale is booked at once; an upgrade changes the tactic only with the server's reply.</summary>
public sealed partial class TacticsSnapshot
{
    /// <returns>Also true while the player is still being asked.</returns>
    public bool SellTactics(int tacticsId, bool checkHighLevel)
    {
        // The bag is searched first, then the selected troop, so a worn tactic can be sold too.
        if (owner is null || tacticsId < 0 || (owner.GetTactics(tacticsId) ?? InTroop(tacticsId)) is not { } tactic) return false;
        if (checkHighLevel && IsHighLevelTactics(GetPlayerTacticItemInfo(tacticsId)))
            return GearRules.SellAfterYes("TACTICS/SELL_HIGH_LEVEL_CONTENT", () => SellTactics(tacticsId, false));

        BookSale(owner, tactic);
        // Tactic 12 is sold under the item id "tactic_12", one piece.
        ItemMessage.SendSellReq(TACTIC_SELL_HELPER + tacticsId, 1);
        NotifyUpdate(tacticsId);
        return true;
    }

    /// <summary>Sells those that are in the bag.</summary>
    public bool SellMutiTactics(List<string>? tacticsIds, bool checkHighLevel)
    {
        if (owner is null || tacticsIds is null or []) return false;
        // The answer may come much later, so the question keeps its own list in case the caller
        // changes his.
        List<string> ids = [.. tacticsIds];
        if (checkHighLevel && ids.Exists(id => IsHighLevelTactics(GetInventoryTacticItem(Numbers.Int(id) ?? -1))))
            return GearRules.SellAfterYes("TACTICS/SELL_MULTI_HIGH_LEVEL_CONTENT", () => SellMutiTactics(ids, false));

        foreach (var id in ids)
        {
            // An id that is no number is logged and skipped; the others are still sold.
            if (Numbers.Int(id) is not { } number) Log.Error($"Can't get tactic id : {id}");
            else if (owner.GetTactics(number) is { } tactic)
            {
                BookSale(owner, tactic);
                NotifyUpdate(number);
            }
        }
        ItemMessage.SendMutiSellReq(ids.ConvertAll(id => TACTIC_SELL_HELPER + id));
        return true;
    }

    /// <returns>Whether the server has been asked.</returns>
    public bool UpgradeTactics(int tacticsId, Action<ErrorCode>? answered = null)
    {
        if (GetPlayerTacticItemInfo(tacticsId) is not { } tactic)
        {
            Log.Error($"TacticsSnapshot.UpgradeTactics() can not find tactic id = {tacticsId}");
            return false;
        }
        // Gold equal to the cost is enough: 500 pays for 500, 499 brings up the offer.
        if (gold < tactic.upgradeCost)
        {
            GearRules.OfferGold("TacticUpgrade");
            return false;
        }
        return TacticsMessage.SendTacticsPowerUpReq(tacticsId, answered);
    }

    /// <summary>
    /// The tactic must be in the seller's bag or worn by the selected troop.
    /// </summary>
    void BookSale(Player seller, Tactics tactic)
    {
        TacticsGetHelper.NotifyTacticsFocus(tactic.id);
        if (seller.GetTactics(tactic.id) is not null) seller.RemoveTactics(tactic.id);
        else
        {
            // Not in the bag means that InTroop found it on this same hero, so the hero cannot be
            // null here.
            var copy = new Hero(upperSnapshot!.GetCurrentSelectedHero()!.info);
            copy.RemoveTactic(tactic);
            seller.HeroMgr.UpdateUnit(copy, UnitChange.Tactic);
        }
        seller.AddResource(ResourceType.ResGoldCurrency, TacticsMgr.GetSellPrice(tactic.star, tactic.colorRank), false);
    }
}
