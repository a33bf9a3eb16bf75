using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What lies in each player's copy of a store, and who is in town.</summary>
static class Stalls
{
    const int OFFERS = 8, NO_SLOT = -1;
    const string FINDER = "CampaignTriggerMerchant";

    public static SheetRow RowOf(string name) => Design.Find("StoreInfo", name, "Name") ?? throw new Refusal(ErrorCode.STORE_NOT_FOUND);

    /// <summary>With new goods if their hour has come since he last looked.</summary>
    public static Store Of(Player player, SheetRow row)
    {
        var store = player.Thing<Store>(row["Name"]);
        if (string.IsNullOrEmpty(store.name))
        {
            store.name = row["Name"];
            store.merchantSlot = ComesByChance(row) ? NO_SLOT : 0;
        }
        if (!ComesByChance(row)) KeepHours(player, row, store);
        else if (player.Turn.IsFromWrongClock(store.autoRefreshTime))
        {
            store.merchantSlot = NO_SLOT;
            store.autoRefreshTime = 0;
        }
        foreach (var offer in store.goods)
            if (IsInHisWardrobe(player, offer.goods.key)) MarkSold(offer);      // he has found the same elsewhere since
        return store;
    }

    static void KeepHours(Player player, SheetRow row, Store store)
    {
        // The client takes a refresh that is stamped right on its hour as still due.
        var change = LastChange(player, row).AddSeconds(IsVisitor(row) ? 0 : 1).ToUnixTimeMilliseconds();
        var wasAhead = store.autoRefreshTime > player.NextMidnight.AddDays(1).ToUnixTimeMilliseconds();
        if (store.autoRefreshTime < change || wasAhead) Restock(player, store, change);
    }

    static void MarkSold(StoreGoods offer)
    {
        offer.purchaseTimes = offer.purchaseTimesLimit;
        offer.sold = true;
    }

    public static bool IsAway(Player player, SheetRow row, Store store) =>
        IsVisitor(row) && player.Turn.Millisecond - store.autoRefreshTime >= row.Int("Keep Time") * 1000L;

    /// <summary>Those who are away too: the client waits only for merchants whom it knows.</summary>
    public static List<Store> Visitors(Player player) => [.. RowsOfVisitors(player).Select(row => StallAnswers.Present(player, row, Of(player, row)))];

    public static int CountVisitors(Player player) => RowsOfVisitors(player).Count();

    /// <summary>With a level others begin to come. For the hour of each the client waits by itself.</summary>
    public static void TellVisitors(Player player)
    {
        foreach (var store in Visitors(player)) player.Push(MSG_STORE_UPDATE_RSP, new MsgStoreUpdateRsp { store = store });
    }

    static IEnumerable<SheetRow> RowsOfVisitors(Player player) =>
        Design.Rows("StoreInfo").Where(row => IsVisitor(row) && player.Data.level >= row.Int("Unlock Level"));

    /// <summary>After a victory on the road. True if the finder comes to town.</summary>
    public static bool LureFinder(Player player)
    {
        var row = RowOf(FINDER);
        if (player.Data.level < row.Int("Unlock Level")) return false;
        var store = Of(player, row);
        var now = player.Turn.Millisecond;
        if (player.Turn.Since(store.autoRefreshTime).TotalSeconds < row.Int("Trigger CD")) return false;
        if (player.Turn.Dice.Next(100) >= row.Int("Trigger Chance")) return false;
        store.merchantSlot = 0;
        Restock(player, store, now);
        return true;
    }

    public static void LayOut(Player player, Store store, Random dice)
    {
        var rows = Design.Rows("StoreGoods").Where(row => row["Store"] == store.name && !IsInHisWardrobe(player, row["Id"])).ToList();
        store.goods.Clear();
        while (rows.Count > 0 && store.goods.Count < OFFERS)
        {
            var row = Loot.Pick(rows, dice);
            rows.Remove(row);
            store.goods.Add(Offer(row));
        }
    }

    /// <summary>Nobody wears the same clothes twice.</summary>
    static bool IsInHisWardrobe(Player player, string item) => Design.Find("ItemDef", item)?["Tag"] == "Skin" && player.CountOf(item) > 0;

    static bool IsVisitor(SheetRow row) => row.Int("Keep Time") > 0;

    static bool ComesByChance(SheetRow row) => row.Int("Trigger Chance") > 0;

    static void Restock(Player player, Store store, long time)
    {
        store.autoRefreshTime = time;
        store.manualRefreshTimes = 0;
        LayOut(player, store, FixedDice.For($"{store.name} of {player.Id}", time));
    }

    /// <summary>Hours stand as "0600", by the player's clock. A store without any changes at his midnight.</summary>
    static DateTimeOffset LastChange(Player player, SheetRow row)
    {
        var today = player.StartOf(DateOnly.FromDateTime(player.LocalTime));
        return row.List("Auto Refresh Time").Concat(row.List("Arrive time"))
            .Select(static text => TimeSpan.ParseExact(text, "hhmm", CultureInfo.InvariantCulture))
            .DefaultIfEmpty()
            .Max(hour => today + hour <= player.Turn.Now ? today + hour : today.AddDays(-1) + hour);
    }

    static StoreGoods Offer(SheetRow row)
    {
        var offer = new StoreGoods
        {
            goods = Loot.Thing(Enum.Parse<GameThing>(row["Thing"]), row.Int("Count"), row["Id"]),
            currency = Enum.Parse<GameThing>(row["Currency"]), price = row.Int("Price"), purchaseTimesLimit = row.Int("Limit", 1),
        };
        if (row.List("Lock") is not [var kind, .. var numbers]) return offer;
        offer.requirement = new() { type = Enum.Parse<Requirement>(kind) };
        offer.requirement.intParams.AddRange(numbers.Select(int.Parse));
        return offer;
    }
}
