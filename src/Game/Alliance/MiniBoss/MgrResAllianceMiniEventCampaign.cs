/*
 * Holds the designs of the houses' bosses and the final rewards that belong to them. Each of the
 * two tables is read at its first lookup and then shared through the World's state. Campaigns are
 * found by key, rewards by searching the list for the campaign's id.
 */
namespace Quarnel;

/// <summary>A boss who comes to one house.</summary>
public sealed class ResAllainceMiniEventCampaign : ResWorldBossCampaign
{
    protected override string TableName => "alliance mini event";

    public override void Load(Spreadsheet sheet, string tab, int r)
    {
        base.Load(sheet, tab, r);
        // Must follow the base's Load, which reads campaignId. A campaign "x7" gets the encounter
        // "AllianceMini_x7", and the manager finds its enemies by that name.
        encounterId = "AllianceMini_" + campaignId;
    }
}

public sealed class ResAllianceMiniEventFinalReward
{
    public string campaignId = "";
    public int point;
    public List<GameThingInfo> finalRewards = [];

    public void Load(Spreadsheet sheet, string tab, int r)
    {
        campaignId = sheet.GetString(tab, "Campaign Id", r, "");
        point = sheet.GetInt(tab, "Mini Event Point", r, 0);
        finalRewards = ResWorldBossFinalReward.ReadRewards(sheet, tab, r);
    }

    public List<UIGameThingInfo> GetRewards() => ResWorldBossFinalReward.Describe(finalRewards);
}

/// <summary>The designs of the houses' bosses, read when first asked for.</summary>
public static class MgrResAllianceMiniEventCampaign
{
    sealed class Shared
    {
        public AbTestDataContainer<Dictionary<string, ResAllainceMiniEventCampaign>>? s_campaign;
        public List<ResAllianceMiniEventFinalReward>? s_finalRewards;
    }
    static Shared S => World.State<Shared>();

    public static ResAllainceMiniEventCampaign? GetCampaign(string? id)
    {
        // Even a null id causes the first load; only the lookup is skipped.
        if (S.s_campaign is null) LoadRes();
        return id is null ? null : S.s_campaign!.GetDataSet().GetValueOrDefault(id);
    }

    public static ResAllianceMiniEventFinalReward? GetFinalReward(string id)
    {
        if (S.s_finalRewards is null) LoadFinalRewards();
        // The first row with this id wins; null when there is none.
        return S.s_finalRewards!.Find(reward => reward.campaignId == id);
    }

    public static void LoadRes()
    {
        S.s_campaign = new();
        // The container gets LoadSheet as its reader, and the data set is asked for anew at each
        // lookup.
        S.s_campaign.Load("AllianceMiniCampaign", LoadSheet);
    }

    public static Dictionary<string, ResAllainceMiniEventCampaign> LoadSheet(string sheetName)
    {
        var campaigns = new Dictionary<string, ResAllainceMiniEventCampaign>();
        Spreadsheet.ReadRows(sheetName, (sheet, tab, row) =>
        {
            var campaign = new ResAllainceMiniEventCampaign();
            campaign.Load(sheet, tab, row);
            // Add throws on a key already present, so each campaign id may stand only once in a
            // sheet. Rows without an id share the key "", so two of them would clash as well.
            campaigns.Add(campaign.campaignId ?? "", campaign);
        });
        return campaigns;
    }

    public static void LoadFinalRewards()
    {
        // Starts a fresh list, so loading again replaces the rewards instead of doubling them.
        var rewards = S.s_finalRewards = [];
        Spreadsheet.ReadRows("AllianceMiniEventFinalRewards", (sheet, tab, row) =>
        {
            var reward = new ResAllianceMiniEventFinalReward();
            reward.Load(sheet, tab, row);
            rewards.Add(reward);
        });
    }
}
