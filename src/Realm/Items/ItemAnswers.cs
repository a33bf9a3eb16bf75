using System.Globalization;

namespace Quarnel.Realm;

/// <summary>Items are combined, sold and bought.</summary>
static class ItemAnswers
{
    const string TACTICS = "tactic_";

    [Answers(MSG_ITEM_COMBINE_REQ, MSG_PRE_CALC_RSP)]
    static void Combine(Turn turn, MsgCombineItemReq request)
    {
        var row = Items.Row(request.combine);
        if (row["ComponentRequirement"] == "") throw new Refusal(ErrorCode.ITEM_NOT_FORMULA_ERROR);
        turn.Player.TakeItem(row["ComponentRequirement"], row.Int("ComponentAmount"), ErrorCode.ITEM_NOT_ENOUGH_TO_COMBINE);
        turn.Player.AddItem(request.combine, 1);
    }

    /// <summary>What is sold is an item, a rune by its number, or tactics by theirs.</summary>
    [Answers(MSG_ITEM_SELL_REQ, MSG_PRE_CALC_RSP)]
    static void Sell(Turn turn, MsgSellItemReq request)
    {
        if (request.mutiSellList.Count == 0) SellOne(turn.Player, request.id, request.count);
        else foreach (var id in request.mutiSellList.Distinct()) SellOne(turn.Player, id, 1);
    }

    [Answers(MSG_PURCHASE_MARK_REQ, MSG_PRE_CALC_RSP)]
    static void BuyMarks(Turn turn, MsgPurchaseMarkReq request)
    {
        foreach (var source in request.sources)
        {
            if (source.type is < ResourceType.ResFireCurrency or > ResourceType.ResVoidCurrency) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
            turn.Player.Pay(GameThing.GameGemCurrency, Price(source.count, "BuyMarkByGemFactor"));
            turn.Player.Earn(Player.CurrencyOf(source.type), source.count);
        }
        turn.Player.TellNews();
    }

    [Answers(MSG_PURCHASE_XPITEM_REQ, MSG_PRE_CALC_RSP)]
    static void BuyExp(Turn turn, MsgPurchaseXpItemReq request)
    {
        if (Design.Find("ItemDef", request.itemName) is null || !request.itemName.StartsWith("Major_XP_", StringComparison.Ordinal))
            throw new Refusal(ErrorCode.EXP_ITEM_NOT_CORRECT);
        turn.Player.Pay(GameThing.GameGemCurrency, Price(request.count, "BuyXpByGemFactor"));
        turn.Player.AddItem(request.itemName, request.count);
        turn.Player.TellNews();
    }

    public static int Price(int count, string perPiece) => Price(count, Design.Setting(perPiece));

    /// <exception cref="Refusal">Nobody buys less than one, or more than can be counted.</exception>
    public static int Price(int count, int perPiece) =>
        count > 0 && (long)count * perPiece <= int.MaxValue ? count * perPiece : throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);

    static void SellOne(Player player, string id, int count)
    {
        if (Design.Find("ItemDef", id) is { } item)
        {
            player.TakeItem(id, count, ErrorCode.ITEM_SELL_NOT_ENOUGH_ITEM);
            player.Earn(Items.PaidIn(id), item.Int("Sell Value") * count);
        }
        else if (id.StartsWith(TACTICS))
        {
            var (tactics, place) = player.FindTactics(NumberIn(id[TACTICS.Length..]));
            place.Remove(tactics);
            player.Earn(GameThing.GameGoldCurrency, Charms.Price("TacticsSellStarBase", tactics.colorRank, $"{tactics.star} Star Sell Value"));
        }
        else
        {
            var (rune, place) = player.FindRune(NumberIn(id));
            place.Remove(rune);
            player.Earn(GameThing.GameGoldCurrency, Charms.Price("RuneSellStarBase", rune.colorRank, $"{rune.star} Star Sell Value"));
        }
    }

    static int NumberIn(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new Refusal(ErrorCode.ITEM_SELL_ITEM_DATA_ERROR);
}
