/*
 * Keeps the subscriptions of a player in his Ledger and posts what has fallen due. Begin only
 * enters one with its first day; CatchUp does the sending, by comparing the days paid with the
 * days gone by, and then drops those that have no next day. Level packages need no entry: owning
 * the item is enough, and the player's data remembers which steps were sent.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What packages send by post long after they were bought: day by day, or level by level.</summary>
static class Subscriptions
{
    /// <summary>After a long absence the last so many days are sent, so that the box does not overflow.</summary>
    const int MOST_DAYS_AT_ONCE = 30;
    const string LEVEL_PACKAGE = "LevelPackage";

    public static bool Is(GameThingInfo thing) => thing.thing is GameThing.GameMonthlyPackage or GameThing.GamePerpetualPackage;

    public static void Begin(Player player, GameThingInfo thing) => player.Thing<Ledger>().Subscriptions.Add(new()
    {
        Id = thing.key, IsPerpetual = thing.thing == GameThing.GamePerpetualPackage, Start = player.Today,
    });

    public static void CatchUp(Player player)
    {
        if (player.Find<Ledger>() is not { } ledger) return;
        foreach (var subscription in ledger.Subscriptions) SendDays(player, subscription);
        // Done after the loop, since a list must not shrink while it is walked. A monthly package
        // goes once no row exists for its next day; a perpetual one finds the same row for any day
        // and stays.
        ledger.Subscriptions.RemoveAll(subscription => RowOf(subscription, subscription.DaysPaid + 1) is null);
        if (player.CountOf(LEVEL_PACKAGE) > 0) SendLevels(player);
    }

    static void SendDays(Player player, Ledger.Subscription subscription)
    {
        if (subscription.Start > player.Today) subscription.Start = player.Today;      // the clock was once ahead
        var today = player.Today.DayNumber - subscription.Start.DayNumber + 1;
        // Days count from 1 on the day of purchase. With today = 100 and 40 days paid, this lifts
        // DaysPaid to 70, so days 71 to 100 are sent and 41 to 70 are lost. Monthly packages are
        // not cut, as their rows limit them.
        if (subscription.IsPerpetual) subscription.DaysPaid = Math.Clamp(subscription.DaysPaid, today - MOST_DAYS_AT_ONCE, today);
        while (subscription.DaysPaid < today && RowOf(subscription, subscription.DaysPaid + 1) is { } row)
        {
            subscription.DaysPaid++;
            Post.Send(player, "PREMIUM/MAIL_DAY_TITLE", $"PREMIUM/MAIL_DAY_TEXT#{subscription.DaysPaid}", RewardsOf(row));
        }
    }

    static SheetRow? RowOf(Ledger.Subscription subscription, int day) => subscription.IsPerpetual
        ? Design.Find("PerpetualPackage", subscription.Id)
        : Design.Rows("MonthlyPackage").FirstOrDefault(row => row["Package"] == subscription.Id && row.Int("Day") == day);

    static IEnumerable<GameThingInfo> RewardsOf(SheetRow row) =>
        Enumerable.Range(1, Design.Setting("SimpleRewardCount"))
            .Select(slot => Loot.ThingOf(row[$"Reward {slot}"], row.Int($"Reward Qty {slot}"))).OfType<GameThingInfo>();

    static void SendLevels(Player player)
    {
        var sent = player.Data.levelPackge;
        foreach (var step in Design.Rows(LEVEL_PACKAGE).Where(step => step.Int("Level") <= player.Data.level))
        {
            // Buying at level 20 sends the steps up to 20 at once; later calls send only the new
            // ones.
            if (sent.Contains(step.Int("Package"))) continue;
            sent.Add(step.Int("Package"));
            Post.Send(player, "LEVEL_PACKAGE_TITLE", $"PREMIUM/MAIL_LEVEL_TEXT#{step["Level"]}", Package.ThingsOf(step));
        }
    }
}
