/*
 * Answers requests that turn one holding into another: components into an item, a parcel into its
 * loot, gems into marks or experience items. Each method checks the request, takes what it costs
 * and only then gives. A Refusal at any step leaves before GameExchange saves the turn, so nothing
 * taken earlier in the same request is kept. The gem purchases get their cost from Price, which
 * ChestAnswers shares.
 */
namespace Quarnel.Realm;

/// <summary>Items are combined, opened and bought.</summary>
static class ItemAnswers
{
    /// <summary>Begins the name of a parcel's loot table.</summary>
    const string CONTENTS = "In_";

    [Answers(MSG_ITEM_COMBINE_REQ, MSG_PRE_CALC_RSP)]
    static void Combine(Turn turn, MsgCombineItemReq request)
    {
        var row = Items.Row(request.combine);
        // An item without components is no formula; this also keeps it from being made for
        // nothing.
        if (row["ComponentRequirement"] == "") throw new Refusal(ErrorCode.ITEM_NOT_FORMULA_ERROR);
        turn.Player.TakeItem(row["ComponentRequirement"], row.Int("ComponentAmount"), ErrorCode.ITEM_NOT_ENOUGH_TO_COMBINE);
        turn.Player.AddItem(request.combine, 1);
    }

    /// <summary>The client's dialog books nothing, so what he has won is told before the reply.</summary>
    [Answers(MSG_RANDOM_CHEST_REQ, MSG_RANDOM_CHEST_RSP)]
    static MsgRandomChestRsp OpenParcel(Turn turn, MsgRandomChestReq request)
    {
        // An unknown item gives null here, which differs from "RandomChest" and is refused as
        // well.
        if (Design.Find("ItemDef", request.itemId)?["Tag"] != "RandomChest") throw new Refusal(ErrorCode.RANDOM_CHEST_NOT_FOUND_RES);
        if (request.count != 1) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        turn.Player.TakeItem(request.itemId, 1, ErrorCode.RANDOM_CHEST_NOT_EXIST);
        var reply = new MsgRandomChestRsp();
        reply.rewards.AddRange(turn.Player.Give(Loot.Roll(CONTENTS + request.itemId, 1, turn.Dice)));
        // The parcel is already taken by now, but the refusal comes before the turn is saved, so
        // an empty loot table doesn't use it up.
        if (reply.rewards.Count == 0) throw new Refusal(ErrorCode.RANDOM_CHEST_NOT_FOUND_LOOT);
        turn.Player.TellNews();
        return reply;
    }

    [Answers(MSG_PURCHASE_MARK_REQ, MSG_PRE_CALC_RSP)]
    static void BuyMarks(Turn turn, MsgPurchaseMarkReq request)
    {
        foreach (var source in request.sources)
        {
            // Refuses a type that is no currency as well as a currency without an element, such as
            // would let gems buy it at the price of marks.
            if (Currency.Of(source.type) is not { Element: not Element.NULL } mark) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
            turn.Player.Pay(GameThing.GameGemCurrency, Price(source.count, "BuyMarkByGemFactor"));
            turn.Player.Earn(mark.Thing, source.count);
        }
        turn.Player.TellNews();
    }

    [Answers(MSG_PURCHASE_XPITEM_REQ, MSG_PRE_CALC_RSP)]
    static void BuyExp(Turn turn, MsgPurchaseXpItemReq request)
    {
        // The prefix matters as much as the row: without it, any item in the sheet could be had at
        // the price of experience.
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
}
