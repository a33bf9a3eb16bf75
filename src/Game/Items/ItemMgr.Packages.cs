/*
 * Loads the daily rows of monthly and perpetual packages and answers what a package gives on one
 * day or over all its days. SumPackages works on the rows of both sheets, so it has to run after
 * both loaders. Its totals are kept per package and test group, ready for
 * GetTotalRewardsOfMonthlyPackage.
 */
namespace Quarnel;

public static partial class ItemMgr
{
    public static int GetMonthlyPackageDay(string id) => S.s_mpDays.GetValueOrDefault(id);

    public static ResMonthlyPackage? GetMonthlyPackage(string id, int day) => S.s_mp.Find(ResMonthlyPackage.GetUID(id, day));

    /// <summary>All that a package gives over its days.</summary>
    public static List<GameThingInfo> GetTotalRewardsOfMonthlyPackage(string id)
    {
        // The total for the player's own test group is tried first, then the one under the plain
        // id; with neither the list is empty.
        if (!S.s_mpTotal.TryGetValue(ItemDef.GetUUID(id, AbTestMgr.LocalAbId), out var total) && !S.s_mpTotal.TryGetValue(id, out total)) return [];
        // OfType drops the rewards for which no GameThingInfo could be made.
        return [.. total.Select(reward => SnapshotUtility.GameThingGen(reward.Count, reward.Key)).OfType<GameThingInfo>()];
    }

    static void LoadMonthlyPackages()
    {
        var sheet = new Spreadsheet("MonthlyPackage");
        foreach (var (tab, row) in sheet.Rows)
        {
            var package = new ResMonthlyPackage { day = sheet.GetInt(tab, "Day", row, 0) };
            package.Load(sheet, tab, row);
            S.s_mp.Add(package.UID, package.UUID, package);
            // Keeps the highest day, whatever the order of the rows: days 1, 3, 2 leave 3.
            S.s_mpDays[package.id] = Math.Max(package.day, S.s_mpDays.GetValueOrDefault(package.id, package.day));
        }
    }

    static void LoadPerpetualPackages()
    {
        var sheet = new Spreadsheet("PerpetualPackage");
        foreach (var (tab, row) in sheet.Rows)
        {
            var package = new ResPenpetualPackage { day = sheet.GetString(tab, "Day", row, "") };
            package.Load(sheet, tab, row);
            S.s_pp.Add(package.id, package.UUID, package);
        }
    }

    static void SumPackages()
    {
        var rows = S.s_mp.All.Concat<ResSimpleReward>(S.s_pp.All);
        foreach (var package in rows.GroupBy(row => ItemDef.GetUUID(row.id, row.abGroupId)))
        {
            // Equal keys are added up across days: 10 on one day and 5 on another become one entry
            // of 15.
            var rewards = package.SelectMany(row => row.rewards).GroupBy(reward => reward.Key);
            S.s_mpTotal[package.Key] = [.. rewards.Select(same => (same.Key, same.Sum(reward => reward.Count)))];
        }
    }
}
