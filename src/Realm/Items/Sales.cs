/*
 * Sells things out of a player's possession for gold, or for marks in the case of splinters. Sell
 * decides by the request's shape: a list of ids goes first, then an id found in the item sheet,
 * then a tactic, and last a bare number as a rune. Only items heed the count; runes and tactics
 * are sold one by one, and each is removed before its price is earned.
 */
using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What is sold is an item, a rune by its number, or a tactic by "tactic_" and its number.</summary>
static class Sales
{
    const string TACTIC = "tactic_";

    [Answers(MSG_ITEM_SELL_REQ, MSG_PRE_CALC_RSP)]
    static void Sell(Turn turn, MsgSellItemReq request)
    {
        var player = turn.Player;
        // Holds for a list too, although its sale doesn't use the count.
        if (request.count < 1) throw new Refusal(ErrorCode.ITEM_SELL_NOT_ENOUGH_ITEM);
        if (request.mutiSellList.Count > 0) SellFromBag(player, request.mutiSellList);
        else if (Design.Find("ItemDef", request.id) is { } item) SellItem(player, item, request.id, request.count);
        else if (TacticIn(request.id) is { } tactic) SellTactic(player, tactic);
        else SellRune(player, NumberIn(request.id) ?? throw new Refusal(ErrorCode.ITEM_SELL_ITEM_DATA_ERROR));
    }

    /// <summary>What is not in the bag is passed over, as the client has done.</summary>
    static void SellFromBag(Player player, List<string> ids)
    {
        // An id that is listed twice is sold once, as it is no longer held the second time. A
        // favourite or soulbound one still throws, which refuses the whole list.
        foreach (var id in ids)
        {
            if (TacticIn(id) is { } tactic && player.Data.tactics.Exists(held => held.id == tactic)) SellTactic(player, tactic);
            if (NumberIn(id) is { } rune && player.Data.runes.Exists(held => held.id == rune)) SellRune(player, rune);
        }
    }

    static void SellItem(Player player, SheetRow item, string id, int count)
    {
        var value = item.Int("Sell Value");
        // A sell value of zero or less marks an item that can't be sold.
        if (value <= 0) throw new Refusal(ErrorCode.ITEM_SELL_ITEM_DATA_ERROR);
        player.TakeItem(id, count, ErrorCode.ITEM_SELL_NOT_ENOUGH_ITEM);
        // The product is a long and is capped: 3,000 at 1,000,000 each pay 2,147,483,647 instead
        // of wrapping.
        player.Earn(Items.PaidIn(id), int.CreateSaturating((long)value * count));
    }

    static void SellRune(Player player, int id)
    {
        var (rune, place) = player.FindRune(id);
        if (rune.soulBind != "" || Favourites.Has(player, FavouriteUnitType.FU_RUNE, id)) throw new Refusal(ErrorCode.RUNE_CAN_NOT_SELL);
        place.Remove(rune);
        player.Earn(GameThing.GameGoldCurrency, Charms.Price("RuneSellStarBase", rune.colorRank, $"{rune.star} Star Sell Value"));
    }

    static void SellTactic(Player player, int id)
    {
        var (tactic, place) = player.FindTactics(id);
        if (Favourites.Has(player, FavouriteUnitType.FU_TACTIC, id)) throw new Refusal(ErrorCode.RUNE_CAN_NOT_SELL);
        place.Remove(tactic);
        player.Earn(GameThing.GameGoldCurrency, Charms.Price("TacticsSellStarBase", tactic.colorRank, $"{tactic.star} Star Sell Value"));
    }

    /// <summary>
    /// "tactic_57" gives 57, while "57" and "tactic_x" give null. NumberIn in turn can't read the
    /// prefix, so no id is both tactic and rune.
    /// </summary>
    static int? TacticIn(string id) => id.StartsWith(TACTIC, StringComparison.Ordinal) ? NumberIn(id[TACTIC.Length..]) : null;

    static int? NumberIn(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}
