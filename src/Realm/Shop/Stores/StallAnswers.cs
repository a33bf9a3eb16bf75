/*
 * Answers the store requests. Each handler first passes Admit, which checks level and requirement;
 * then Stalls.Of fetches the player's own copy of the store and restocks it if its hour has come.
 * Refresh and Buy go through Seen, which refuses if that restocking has just changed the goods,
 * while HearClerk needs only a merchant who is in town. Present makes the version for the client,
 * with prices and card state worked out afresh. A clerk's card is kept per store and replaces the
 * payment of one purchase.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Looking, buying and asking for other goods at the stalls and with the visiting merchants.</summary>
static class StallAnswers
{
    const int CARD_PAUSE_SECONDS = 3600;

    /// <summary>The clerk's card pays for one purchase, once an hour.</summary>
    sealed class ClerksFavour
    {
        /// <summary>
        /// In seconds, unlike the store's own times, which are in milliseconds.
        /// </summary>
        public int GrantedAt;
        public bool IsUnspent;
    }

    /// <summary>The store as the client is told it.</summary>
    public static Store Present(Player player, SheetRow row, Store store)
    {
        // The changes below go to the copy only. On the kept store, clearing would lose the goods,
        // and the discount would be taken again at each look.
        var shown = Packing.Copy(store);
        if (Stalls.IsAway(player, row, store)) shown.goods.Clear();
        foreach (var offer in shown.goods) offer.price = PriceOf(player, store, offer);
        // 1 while today's free refresh is still to be had, else 0.
        shown.refreshTime = row.Bool("Manual Refreshable") && player.TimesToday(FreeRefreshOf(store)) == 0 ? 1 : 0;
        shown.watchAdState = CardState(player, row);
        return shown;
    }

    [Answers(MSG_STORE_UPDATE_REQ, MSG_STORE_UPDATE_RSP)]
    static MsgStoreUpdateRsp Show(Turn turn, MsgStoreUpdateReq request)
    {
        var row = Admit(turn.Player, request.name);
        return new() { store = Present(turn.Player, row, Stalls.Of(turn.Player, row)) };
    }

    [Answers(MSG_STORE_REFRESH_REQ, MSG_STORE_REFRESH_RSP)]
    static MsgStoreRefreshRsp Refresh(Turn turn, MsgStoreRefreshReq request)
    {
        var player = turn.Player;
        var row = Admit(player, request.name);
        var store = Seen(player, row);
        if (!row.Bool("Manual Refreshable")) throw new Refusal(ErrorCode.STORE_EVENT_CAN_NOT_REFRESH);
        if (!player.OnceToday(FreeRefreshOf(store)))
        {
            // The price climbs with the paid refreshes since the last restocking, which sets the
            // count back to zero. The free one does not count.
            player.Pay(GameThing.GameGemCurrency, Design.Step("StoreManualRefreshCost", store.manualRefreshTimes));
            store.manualRefreshTimes++;
        }
        store.manualRefreshTime = turn.Millisecond;
        // Uses the turn's dice, not the fixed dice of a restocking, which would lay out the same
        // goods again for the same time. autoRefreshTime is left alone, so Seen still accepts the
        // store afterwards.
        Stalls.LayOut(player, store, turn.Dice);
        return new() { store = Present(player, row, store) };
    }

    [Answers(MSG_STORE_BUY_REQ, MSG_STORE_BUY_RSP)]
    static MsgStoreBuyRsp Buy(Turn turn, MsgStoreBuyReq request)
    {
        var player = turn.Player;
        var row = Admit(player, request.name);
        var store = Seen(player, row);
        // An index out of range, negative ones included, gives null and is refused here too.
        if (store.goods.ElementAtOrDefault(request.goodsIndex) is not { goods.thing: not GameThing.GameNone } offer)
            throw new Refusal(ErrorCode.STORE_GOODS_NOT_FOUND);
        if (offer.sold) throw new Refusal(ErrorCode.STORE_GOODS_BEEN_SOLD);
        DemandUnlocked(player, offer.requirement);

        // An unspent card is used up before any currency is touched, whatever the offer costs.
        // Otherwise PriceOf gives the same price that Present showed.
        if (CardState(player, row) == WatchAdState.WATCHED) player.Thing<ClerksFavour>(store.name).IsUnspent = false;
        else player.Take(offer.currency, PriceOf(player, store, offer), ItemOf(offer.currency));
        offer.purchaseTimes++;
        offer.sold = offer.purchaseTimes >= offer.purchaseTimesLimit;
        player.Give([offer.goods]);
        return new() { name = store.name, goodsIndex = request.goodsIndex };
    }

    [Answers(MSG_WATCH_AD_REQ, MSG_WATCH_AD_RSP)]
    static MsgWatchAdRsp HearClerk(Turn turn, MsgWatchAdReq request)
    {
        var player = turn.Player;
        var row = Admit(player, request.store);
        var store = Attended(player, row);
        if (!row.Bool("Ads Buy")) throw new Refusal(ErrorCode.STORE_EVENT_NOT_AVAILABLE);
        // The hour runs from the grant, not from the purchase: a card granted at 12:00 and spent
        // at 12:50 can be had again at 13:00. An unspent one does not lapse, but bars the next.
        if (CardState(player, row) != WatchAdState.NOT_WATCHED) throw new Refusal(ErrorCode.WATCH_AD_TIME_NOT_COOLDOWN);
        var favour = player.Thing<ClerksFavour>(store.name);
        favour.GrantedAt = turn.Second;
        favour.IsUnspent = true;
        return new() { store = Present(player, row, store) };
    }

    /// <summary>Shards of an awakening scroll, as many as are missing to it.</summary>
    [Answers(MSG_SPECIAL_ITEM_BUY_REQ, MSG_SPECIAL_ITEM_BUY_RSP)]
    static MsgSpecialItemBuy BuyShards(Turn turn, MsgSpecialItemBuy request)
    {
        var shard = request.itemId ?? "";
        var row = Design.Find("Awakening", shard, "AwakeningScrollShard");
        if (row is null || row.Int("BuyShardPrice") < 1) throw new Refusal(ErrorCode.STORE_GOODS_NOT_FOUND);
        // With 50 needed and 30 in the bag, 1 to 20 may be bought; with 50 or more in the bag, no
        // count passes. The bounds also keep the cost below positive.
        var missing = Design.Row("AwakeningInfo", row["AwakeningType"]).Int("UnlockCount") - turn.Player.CountOf(shard);
        if (request.count < 1 || request.count > missing) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        var currency = Enum.Parse<GameThing>(row["BuyShardCurrency"]);
        turn.Player.Take(currency, row.Int("BuyShardPrice") * request.count, ItemOf(currency));
        turn.Player.Give(GameThing.GameItem, request.count, shard);
        turn.Player.TellNews();     // the gains dialog counts back from the bag
        return request;
    }

    static string FreeRefreshOf(Store store) => "FreeRefresh " + store.name;

    /// <summary>
    /// Only the event currency is an item in the bag and needs its key; others are named by their
    /// kind alone.
    /// </summary>
    static string ItemOf(GameThing currency) =>
        currency == GameThing.GameEventCurrency ? Design.Row("GameConfig", "DefaultEventCurrency")["Value"] : "";

    static int PriceOf(Player player, Store store, StoreGoods offer) =>
        store.name == "ItemStore" ? Guests.Price(player, "Props Shop Discount", offer.price) : offer.price;

    static WatchAdState CardState(Player player, SheetRow row)
    {
        if (!row.Bool("Ads Buy")) return WatchAdState.WATCH_NONE;
        var favour = player.Thing<ClerksFavour>(row["Name"]);
        // Comes before the hour is looked at, so that a card older than that can still be spent.
        if (favour.IsUnspent) return WatchAdState.WATCHED;
        return player.Turn.Since(favour.GrantedAt * 1000L).TotalSeconds < CARD_PAUSE_SECONDS ? WatchAdState.REWARDED : WatchAdState.NOT_WATCHED;
    }

    static SheetRow Admit(Player player, string name)
    {
        var row = Stalls.RowOf(name);
        if (player.Data.level < row.Int("Unlock Level")) throw new Refusal(ErrorCode.STORE_EVENT_NOT_AVAILABLE);
        if (row["Requirement"] == "InAlliance" && player.Data.allianceId == 0) throw new Refusal(ErrorCode.ALLIANCE_NOT_MEMBER);
        if (row["Requirement"] == "InMiniEvent" && Strays.Phase(player) == 0) throw new Refusal(ErrorCode.MINI_EVENT_NO_START);
        if (row["Requirement"] == "CampaignChapterUnlock" && !Road.IsChapterReached(player, row["Require Params"]))
            throw new Refusal(ErrorCode.STORE_EVENT_NOT_AVAILABLE);
        return row;
    }

    static Store Attended(Player player, SheetRow row)
    {
        var store = Stalls.Of(player, row);
        return Stalls.IsAway(player, row, store) ? throw new Refusal(ErrorCode.STORE_EVENT_NOT_AVAILABLE) : store;
    }

    /// <summary>As he has seen it. A request names no more than a place, and after the hour other goods lie there, for another currency.</summary>
    static Store Seen(Player player, SheetRow row)
    {
        // Must be read before Attended, which may restock this very record and move its time. A
        // player who never looked has null here, which equals no time, so he is refused as well.
        var seen = player.Find<Store>(row["Name"])?.autoRefreshTime;
        var store = Attended(player, row);
        return seen == store.autoRefreshTime ? store : throw new Refusal(ErrorCode.STORE_GOODS_NOT_FOUND);
    }

    static void DemandUnlocked(Player player, RequirementInfo? requirement)
    {
        if (requirement is null) return;
        // The list patterns ask for the exact number of parameters. A requirement of another type,
        // or with too few or too many numbers, counts as not met, and so does an alliance level
        // without an alliance.
        var isMet = requirement switch
        {
            { type: Requirement.PvpRatingReach, intParams: [var chapter, var rating] } =>
                player.Data.pvpChapters.Exists(arena => arena.chapter == chapter && arena.rating >= rating),
            { type: Requirement.AllianceLevelReach, intParams: [var level] } => Houses.Of(player)?.Level >= level,
            { type: Requirement.MiniBossPiontReach, intParams: [var points] } => Strays.Of(player).Points >= points,
            _ => false,
        };
        if (isMet) return;
        throw new Refusal(requirement.type == Requirement.AllianceLevelReach
            ? ErrorCode.NOT_ENOUGH_ALLIANCE_LEVEL
            : ErrorCode.STORE_EVENT_NOT_AVAILABLE);
    }
}
