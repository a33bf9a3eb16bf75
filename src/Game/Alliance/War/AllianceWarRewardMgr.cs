/*
 * Reads the weekly ranking rewards from the "AllianceWarTiers" sheet on first demand and keeps
 * them in a list shared through World.State. GetRewards triggers the load and returns that list,
 * and each sheet row becomes one TiersRewardInfo in sheet order.
 */
namespace Quarnel;

/// <summary>What a week's places in the ranking of the war bring.</summary>
public sealed class TiersRewardInfo
{
    public int rankMax, rankMin, ratingMin;
    public List<GameThingInfo> itemRewards = [];

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        rankMax = sheet.GetInt(tab, "Rank Max", row, 0);
        rankMin = sheet.GetInt(tab, "Rank Min", row, 0);
        ratingMin = sheet.GetInt(tab, "Rating Min", row, 0);
        itemRewards = sheet.GetThings(tab, row, "Reward", "RewardID", "Reward Count");
    }
}

public sealed class UITiersWeeklyRewardsInfo
{
    public IReadOnlyList<TiersRewardInfo> tiersInfos = [];
}

public static class AllianceWarRewardMgr
{
    sealed class Shared { public readonly List<TiersRewardInfo> m_allianceWarRewards = []; }

    static Shared S => World.State<Shared>();

    public static List<TiersRewardInfo> GetRewards()
    {
        LoadSiegeTiersInfoFromDesignSheets();
        // This is the shared list itself, so a caller that sorts or changes it changes what later
        // callers get.
        return S.m_allianceWarRewards;
    }

    public static void LoadSiegeTiersInfoFromDesignSheets()
    {
        var rewards = S.m_allianceWarRewards;
        // Keeps rows from being added twice. A load that yielded no rows leaves the list empty, so
        // the next call reads the sheet again.
        if (rewards.Count > 0) return;
        Spreadsheet.ReadRows("AllianceWarTiers", (sheet, tab, row) =>
        {
            var reward = new TiersRewardInfo();
            reward.LoadFrom(sheet, tab, row);
            rewards.Add(reward);
        });
    }
}
