/*
 * Checks whether a player may buy a package, and hands it over. DemandOnSale refuses what is not
 * for him, not on sale now or sold out; Grant checks nothing and takes no payment, so both must be
 * done before it. The Ledger holds the state between purchases: the counted records, which limit
 * the stock, and whether the first-purchase bonus is spent. Grant then passes the purchase on to
 * the house, the offers, the quests and the gem sale.
 */
using static net.quarnel.proto.GameThing;

namespace Quarnel.Realm;

/// <summary>Who may buy a package, and what it brings him.</summary>
static class Premium
{
    public const string ACORN = "Acorn";

    /// <summary>What he has bought in the periods that still run.</summary>
    public static List<PremiumRecord> RecordsOf(Player player)
    {
        // This is the ledger's own list, not a copy: pruning here lasts, and Record adds to it.
        var records = player.Thing<Ledger>().Records;
        foreach (var record in records) record.time = Math.Min(record.time, TimeOf(player));        // the clock was once ahead
        // A weekly package with Refresh Time 1, first bought on a Monday, ends 7 - 1 = 6 days
        // later, so on Sunday its record goes and the stock is back. Records of packages no longer
        // in the catalogue go too, which lets IsSoldOut call Package.Of on the rest without a
        // refusal.
        records.RemoveAll(record => Design.Find("PremiumShop", record.packageId) is not { } row
            || new Package(row).EndOfPeriod(Calendar.DayOf(DateTimeOffset.FromUnixTimeMilliseconds(record.time), player.Zone)) <= player.Today);
        return records;
    }

    /// <summary>In a currency of the game.</summary>
    public static int PriceOf(Player player, Package package) =>
        package.Category == "resources" ? Guests.Price(player, "Resource Shop Discount", package.Row.Int("Price")) : package.Row.Int("Price");

    /// <param name="unit">Whom a power-up package is meant for.</param>
    /// <exception cref="Refusal">It is not for him, not now, or sold out.</exception>
    public static void DemandOnSale(Player player, Package package, string unit = "")
    {
        // A TimeUnit from Monday upwards limits the sale to one weekday, matched by name with the
        // player's today.
        var isOtherWeekday = package.TimeUnit >= GameDate.Monday && package.TimeUnit.ToString() != player.Today.DayOfWeek.ToString();
        if (isOtherWeekday || package.Rank > player.Data.userVipLevel || !MeetsRequirement(player, package) || !Offers.IsRunning(player, package, unit))
            throw new Refusal(ErrorCode.PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL);
        // Comes after Offers.IsRunning, because IsSoldOut reads a power-up's offer record without
        // a null test, and the category rule there has already turned away a unit that has none.
        if (IsSoldOut(player, package, unit)) throw new Refusal(ErrorCode.PREMIUM_SHOP_PACKAGE_SOLD_OUT);
    }

    /// <summary>Gives a package that has been paid for, and tells all who count purchases.</summary>
    public static PremiumBuyInfo Grant(Player player, Package package, string unit = "")
    {
        // Taken once and used for giving and counting alike, since ContentsFor may multiply the
        // counts and would not do so a second time.
        var things = ContentsFor(player, package);
        var info = new PremiumBuyInfo { packageId = package.Id, record = Record(player, package) };
        info.items.AddRange(player.Give(things.Where(thing => !Subscriptions.Is(thing)), unitsInReply: true));
        foreach (var subscription in things.Where(Subscriptions.Is)) Subscriptions.Begin(player, subscription);
        // Marks the gift of this rank as had, which is what IsSoldOut asks for such packages.
        if (package.Rank > 0) Guests.NoteGift(player, package.Rank);
        Share(player, package);
        Offers.NotePurchase(player, package, unit);
        Subscriptions.CatchUp(player);
        TellTrackers(player, package);
        if (package.IsCash)
        {
            // Counts what was really given, bonus included: 100 gems doubled by a first purchase
            // add 200 to the sale. Gems from packages not paid in cash do not count.
            MarketWeek.NoteGems(player, bought: things.Where(thing => thing.thing == GameGemCurrency).Sum(thing => thing.count));
            Quests.Note(player, GAME_EVENT_TYPE_BUYPACKAGE, package.Id);
            PurchaseThanks.NotePurchase(player);
            Streak.NotePurchase(player);
        }
        else if (things.Find(thing => thing.thing == GameFoodCurrency) is { } food)
        {
            Quests.Note(player, GAME_EVENT_TYPE_BUYRESOURCE, "Food", count: food.count);
        }
        return info;
    }

    /// <summary>For the services to which the client reports purchases, if it has any.</summary>
    static void TellTrackers(Player player, Package package)
    {
        // Acorns divides the price in hundredths as whole numbers, so 500 becomes 5.
        var price = package.IsCash ? package.Acorns : package.Row.Int("Price");
        var currency = package.IsCash ? ACORN : package.Currency.ToString();
        var log = new BiLog { @event = "purchase", properties = "" };
        foreach (var (name, value) in new[]
        {
            ("revenue", price.ToString()), ("product_id", package.Id), ("quantity", "1"), ("currency", currency),
            ("order_id", $"{player.Id}-{player.Turn.Millisecond}"), ("price", price.ToString()),
        }) log.parameters.Add(new() { name = name, val = value });
        var message = new MsgBiLog();
        message.logs.Add(log);
        player.Push(MSG_BI_LOG, message);
        player.Push(MSG_BI_PURCHASE_ITEM_PAYLOAD_RTY, new MsgBIPurchaseItemPayloadRty
        {
            action = "purchase", itemId = package.Id, itemCategory = package.Category, quantity = 1, location = "premium_shop",
            currency = package.IsCash ? Loot.Thing(GameItem, price, ACORN) : Loot.Thing(package.Currency, price),
        });
    }

    /// <summary>
    /// A requirement not listed here keeps the package from being sold.
    /// </summary>
    static bool MeetsRequirement(Player player, Package package) => package.Row["Requirement"] switch
    {
        "" => true,
        nameof(Requirement.InAlliance) => player.Data.allianceId > 0,
        nameof(Requirement.RuneUnlock) => Lessons.Knows(player, Lessons.RUNES),
        nameof(Requirement.InMiniEvent) => Strays.Phase(player) > 0,
        _ => false,
    };

    static bool IsSoldOut(Player player, Package package, string unit)
    {
        // Each special kind has its own limit and returns before the stock is looked at: a rank's
        // gift once, skins as soon as he owns any of them, a power-up once per unit.
        if (package.Rank > 0) return Guests.HasHadGift(player, package.Rank);
        if (package.Category == "skins") return package.Things.Any(skin => player.CountOf(skin.key) > 0);
        if (package.Category == Offers.POWER_UP) return Offers.PowerUpOf(player, unit)!.packagePurchased.Contains(package.Id);
        // Packages that share stock count together within their category. With a Stock of 3, two
        // purchases of one and one of another sell out both.
        bool Counts(Package other) => other.Id == package.Id || package.SharesStock && other.SharesStock && other.Category == package.Category;
        return package.Stock >= 0 && RecordsOf(player).Where(record => Counts(Package.Of(record.packageId))).Sum(record => record.count) >= package.Stock;
    }

    static List<GameThingInfo> ContentsFor(Player player, Package package)
    {
        var things = package.Things.ToList();
        var ledger = player.Thing<Ledger>();
        // The bonus waits for the first package that allows it; buying others before does not use
        // it up. With FirstPurchaseParam 2, 500 gems become 1,000, while VIP points keep their
        // count.
        if (ledger.HasHadFirstPurchase || !package.Row.Bool("EnableFirstPurchase")) return things;
        ledger.HasHadFirstPurchase = true;
        foreach (var thing in things.Where(thing => thing.thing != GameVipPoints)) thing.count *= package.Row.Int("FirstPurchaseParam", 1);
        return things;
    }

    /// <summary>None for a package without end.</summary>
    static PremiumRecord? Record(Player player, Package package)
    {
        if (package.Stock < 0) return null;
        var records = RecordsOf(player);
        // The time is set by the first purchase of a period. Later ones raise the count alone, so
        // buying again does not put off the return of the stock.
        if (records.Find(known => known.packageId == package.Id) is not { } record)
            records.Add(record = new() { packageId = package.Id, time = TimeOf(player) });
        record.count++;
        return record;
    }

    /// <summary>After a move to the west his day is ahead of his clock.</summary>
    static long TimeOf(Player player) => Math.Max(player.Turn.Millisecond, player.StartOf(player.Today).ToUnixTimeMilliseconds());

    static void Share(Player buyer, Package package)
    {
        // These slots are left out of package.Things, so Grant does not give them to the buyer
        // directly; they go by post to the players of his house. Without shares or a house nothing
        // is sent.
        var shares = package.Shares.ToList();
        if (shares.Count == 0) return;
        if (Houses.Of(buyer) is not { } house) return;
        foreach (var member in Houses.PlayersIn(buyer.Turn, house))
            Post.Send(member, "PREMIUM/MAIL_SHARE_TITLE", $"PREMIUM/MAIL_SHARE_TEXT#{Post.Name(buyer.Data.name!)}", shares);
    }
}
