using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Stores with goods that change at certain hours, and pedlars who come at theirs.</summary>
static class StoreAnswers
{
    const int OFFERS = 8;

    [Answers(MSG_STORE_UPDATE_REQ, MSG_STORE_UPDATE_RSP)]
    static MsgStoreUpdateRsp Show(Turn turn, MsgStoreUpdateReq request) => new() { store = Open(turn, request.name) };

    [Answers(MSG_STORE_REFRESH_REQ, MSG_STORE_REFRESH_RSP)]
    static MsgStoreRefreshRsp Refresh(Turn turn, MsgStoreRefreshReq request)
    {
        var store = Open(turn, request.name);
        if (!RowOf(request.name).Bool("Manual Refreshable")) throw new Refusal(ErrorCode.STORE_EVENT_CAN_NOT_REFRESH);
        turn.Player.Pay(GameThing.GameGemCurrency, Design.Step("StoreManualRefreshCost", store.manualRefreshTimes));
        store.manualRefreshTimes++;
        store.manualRefreshTime = turn.Millisecond;
        LayOut(store, turn.Dice);
        return new() { store = store };
    }

    [Answers(MSG_STORE_BUY_REQ, MSG_STORE_BUY_RSP)]
    static MsgStoreBuyRsp Buy(Turn turn, MsgStoreBuyReq request)
    {
        var store = Open(turn, request.name);
        if (request.goodsIndex < 0 || request.goodsIndex >= store.goods.Count) throw new Refusal(ErrorCode.STORE_GOODS_NOT_FOUND);
        var offer = store.goods[request.goodsIndex];
        if (offer.sold) throw new Refusal(ErrorCode.STORE_GOODS_BEEN_SOLD);
        turn.Player.Take(offer.currency, offer.price);
        offer.purchaseTimes++;
        offer.sold = offer.purchaseTimes >= offer.purchaseTimesLimit;
        turn.Player.Give([offer.goods]);
        return new() { name = store.name, goodsIndex = request.goodsIndex };
    }

    /// <summary>The player's own copy of a store, with new goods if their hour has come since.</summary>
    static Store Open(Turn turn, string name)
    {
        var row = RowOf(name);
        if (turn.Player.Data.level < row.Int("Unlock Level")) throw new Refusal(ErrorCode.STORE_EVENT_NOT_AVAILABLE);
        if (row["Requirement"] == "InAlliance" && turn.Player.Data.allianceId == 0) throw new Refusal(ErrorCode.ALLIANCE_NOT_MEMBER);
        var store = turn.Player.Thing<Store>(name);
        var change = LastChange(row, turn.Now).ToUnixTimeMilliseconds();
        if (store.autoRefreshTime >= change) return store;
        (store.name, store.autoRefreshTime, store.manualRefreshTimes) = (name, change, 0);
        LayOut(store, turn.Dice);
        return store;
    }

    static SheetRow RowOf(string name) => Design.Find("StoreInfo", name, "Name") ?? throw new Refusal(ErrorCode.STORE_NOT_FOUND);

    /// <summary>Hours stand as "0600"; before the first one of a day, the last of the day before holds.</summary>
    static DateTimeOffset LastChange(SheetRow row, DateTimeOffset now)
    {
        var hours = row.List("Auto Refresh Time").Concat(row.List("Arrive time"))
            .Select(text => TimeSpan.ParseExact(text, "hhmm", CultureInfo.InvariantCulture)).Order().ToList();
        var today = new DateTimeOffset(now.UtcDateTime.Date, TimeSpan.Zero);
        return hours.Exists(hour => today + hour <= now) ? today + hours.Last(hour => today + hour <= now) : today.AddDays(-1) + hours[^1];
    }

    static void LayOut(Store store, Random dice)
    {
        var rows = Design.Rows("StoreGoods").Where(row => row["Store"] == store.name).ToList();
        store.goods.Clear();
        while (rows.Count > 0 && store.goods.Count < OFFERS)
        {
            var row = Loot.Pick(rows, dice);
            rows.Remove(row);
            store.goods.Add(Offer(row));
        }
    }

    static StoreGoods Offer(SheetRow row) => new()
    {
        goods = new() { thing = Enum.Parse<GameThing>(row["Thing"]), key = row["Id"], count = row.Int("Count") },
        currency = Enum.Parse<GameThing>(row["Currency"]), price = row.Int("Price"), purchaseTimesLimit = row.Int("Limit", 1),
    };
}
