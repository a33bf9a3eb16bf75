/*
 * Decides whether a time-limited package can be bought now, and keeps the records on which that
 * rests. Campaign and power-up offers run for some hours from a stored start time, while discounts
 * follow the day of the fortnight and end for the player with one purchase. NoteStar opens a
 * power-up offer, NotePurchase marks what has been bought, and both send the changed record to the
 * client through Tell.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Packages that are sold only for a while: after a victory, after a new star, on certain days.</summary>
static class Offers
{
    public const string POWER_UP = "PowerUp";

    const string ROAD = "Road";

    /// <summary>What a clock ahead of time has begun begins now.</summary>
    public static void CatchUp(Player player)
    {
        var now = player.Turn.Millisecond;
        // Lifetimes count from these times, so a start left in the future would lengthen the offer
        // by the gap.
        foreach (var fired in player.Data.campaignFinishTriggers) fired.time = Math.Min(fired.time, now);
        foreach (var offer in player.Data.heroPowerUpRecords) offer.time = Math.Min(offer.time, now);
    }

    /// <summary>
    /// The first rule that applies decides: a discount row, then a pair of days in the month, both
    /// inclusive, then the category. A package with none of these is on sale at any time.
    /// </summary>
    public static bool IsRunning(Player player, Package package, string unit)
    {
        if (package.Discount is { } discount) return IsRunning(player, discount);
        if (package.Row.List("Days Of Month") is [var first, var last])
            return player.Today.Day >= int.Parse(first) && player.Today.Day <= int.Parse(last);
        return package.Category switch
        {
            ROAD => player.Data.campaignFinishTriggers.Exists(fired =>
                Sells(player, Design.Find("CampaignFinishTrigger", $"{fired.id}"), package, fired.time)),
            POWER_UP => PowerUpOf(player, unit) is { } offer && Sells(player, PowerUpRow(unit), package, offer.time),
            _ => true,
        };
    }

    /// <summary>
    /// The end is the start of the day after the last one, so that the last day sells in full: with
    /// Last Day 6 on day 4 it lies 6 + 1 - 4 = 3 days ahead.
    /// </summary>
    public static IEnumerable<PremiumShopDiscount> DiscountsOf(Player player) =>
        from row in Design.Rows("PremiumShopDiscount")
        where IsRunning(player, row)
        let end = player.StartOf(player.Today.AddDays(row.Int("Last Day") + 1 - Calendar.DayInFortnight(player.Today)))
        select new PremiumShopDiscount
        {
            id = row["Package Id"], hidePackageId = row["HidePackage"], leftSecond = (int)(end - player.Turn.Now).TotalSeconds,
        };

    public static HeroPowerUpPackageRecord? PowerUpOf(Player player, string unit) =>
        player.Data.heroPowerUpRecords.Find(record => record.packageHeroId == unit);

    /// <summary>A unit's first new star brings an offer, if its class has one.</summary>
    public static void NoteStar(Player player, MemHero unit)
    {
        // The record stays after its hours have run out, so a later star of the same unit brings
        // no second offer.
        if (PowerUpOf(player, unit.id) is not null || PowerUpRow(unit.id) is null) return;
        var offer = new HeroPowerUpPackageRecord { packageHeroId = unit.id, time = player.Turn.Millisecond };
        player.Data.heroPowerUpRecords.Add(offer);
        Tell(player, offer);
    }

    public static void NotePurchase(Player player, Package package, string unit)
    {
        // One number serves all discounts: buying any of them ends the others too, until the
        // fortnight changes.
        if (package.Discount is not null) player.Thing<Ledger>().DiscountedFortnight = Calendar.FortnightOf(player.Today);
        if (package.Category != POWER_UP || PowerUpOf(player, unit) is not { } offer) return;
        // Premium.IsSoldOut reads this list, which limits each package to one purchase per unit.
        offer.packagePurchased.Add(package.Id);
        Tell(player, offer);
    }

    /// <summary>A discount comes on certain days of each fortnight, for one purchase.</summary>
    static bool IsRunning(Player player, SheetRow discount)
    {
        var day = Calendar.DayInFortnight(player.Today);
        return day >= discount.Int("First Day") && day <= discount.Int("Last Day")
            && player.Thing<Ledger>().DiscountedFortnight != Calendar.FortnightOf(player.Today);
    }

    /// <summary>
    /// An offer row names up to two packages. With a lifetime of 24 hours, a start at 10:00 sells
    /// until just before 10:00 the next day.
    /// </summary>
    static bool Sells(Player player, SheetRow? offer, Package package, long start) =>
        offer is not null && (offer["Active Package Id 1"] == package.Id || offer["Active Package Id 2"] == package.Id)
        && player.Turn.Now < DateTimeOffset.FromUnixTimeMilliseconds(start).AddHours(offer.Float("Package Life Time Hour"));

    /// <summary>
    /// Rows are found by the name of the unit's class in PackageType; null means that the class has
    /// no offer.
    /// </summary>
    static SheetRow? PowerUpRow(string unit) => Design.Find("HeroPowerUpPackage", Growth.ClassOf(unit).ToString(), "PackageType");

    static void Tell(Player player, HeroPowerUpPackageRecord offer)
    {
        var news = new MsgPlayerPushEventNty();
        news.pushEvents.Add(new() { type = PushEventType.PET_HERO_POWER_UP_TRIGGER, heroPowerUpPackage = new() { record = { offer } } });
        player.Push(MSG_PLAYER_PUSH_EVENT_NTY, news);
    }
}
