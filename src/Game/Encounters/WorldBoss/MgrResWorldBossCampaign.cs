/*
 * Reads the world boss campaigns and the final rewards from spreadsheets and keeps both in
 * World.State. Each getter loads its own table on first use; calling LoadRes or LoadFinalRewards
 * directly replaces what was kept. LoadSheet is the callback that turns one sheet into a
 * dictionary by campaignId.
 */
namespace Quarnel;

/// <summary>The world bosses' designs, read when first asked for.</summary>
public static class MgrResWorldBossCampaign
{
    sealed class Shared
    {
        public AbTestDataContainer<Dictionary<string, ResWorldBossCampaign>>? s_worldbossCampaign;
        public List<ResWorldBossFinalReward>? s_worldBossFinalRewards;
    }
    static Shared S => World.State<Shared>();

    public static ResWorldBossCampaign? GetWorldBossCampaign(string? id)
    {
        if (S.s_worldbossCampaign is null) LoadRes();
        // A null id gives null, as does an id that no row has.
        return id is null ? null : S.s_worldbossCampaign!.GetDataSet().GetValueOrDefault(id);
    }

    public static List<ResWorldBossFinalReward> GetWorldBossFinalRewards()
    {
        if (S.s_worldBossFinalRewards is null) LoadFinalRewards();
        // Copied into a new list, so a caller may add or remove entries without touching the kept
        // one; the reward objects themselves are shared.
        return [.. S.s_worldBossFinalRewards!];
    }

    public static void LoadRes()
    {
        S.s_worldbossCampaign = new();
        S.s_worldbossCampaign.Load("WorldBossCampaign", LoadSheet);
    }

    public static Dictionary<string, ResWorldBossCampaign> LoadSheet(string sheetName)
    {
        var campaigns = new Dictionary<string, ResWorldBossCampaign>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            var campaign = new ResWorldBossCampaign();
            campaign.Load(sheet, tab, row);
            // The first row with an id wins; a later one is logged and dropped.
            if (!campaigns.TryAdd(campaign.campaignId ?? "", campaign)) Log.Error($"{sheetName}: {campaign.campaignId} stands there twice.");
        });
        return campaigns;
    }

    public static void LoadFinalRewards()
    {
        // The list is kept before the rows are read, so a sheet without rows leaves an empty list
        // rather than null and isn't read again at each request.
        var rewards = S.s_worldBossFinalRewards = [];
        Spreadsheet.ReadRows("WorldBossFinalRewards", (sheet, tab, row) =>
        {
            var reward = new ResWorldBossFinalReward();
            reward.Load(sheet, tab, row);
            rewards.Add(reward);
        });
    }
}
