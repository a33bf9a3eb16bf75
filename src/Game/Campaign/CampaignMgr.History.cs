/*
 * Keeps the player's battle records and the day's raids, and answers from them what is finished,
 * how many stars it has and what a raid costs. LoadPlayer replaces both tables;
 * UpdateCampaignHistory enters a single result. Both paths recompute access after the history has
 * changed, because the open chapters are derived from it.
 */
namespace Quarnel;

/// <summary>What the player has won on the road. Buildings and features open by it.</summary>
public sealed partial class CampaignMgr
{
    const string FIRST_PACK_STOP = "C2_E2_Tier1";
    const int FIRST_PACK_TRIGGER = 1;

    /// <summary>A chapter has been finished since the start.</summary>
    public bool inCompleteRegion;

    readonly Dictionary<string, CampaignRecord> campaignHistory = [];            // by unique id
    readonly Dictionary<string, CampaignRaidRecord> campaignRaidRecord = [];     // by name: one serves all tiers

    /// <summary>Its play count is today's.</summary>
    public static CampaignRecord? GetRecord(string? uname) => Instance.campaignHistory.GetValueOrDefault(uname ?? "");

    public static int GetStars(string uname) => PlayerMgr.CalcScoreStar(GetRecord(uname)?.score ?? 0);

    /// <param name="checkStar">Only a victory with all stars counts.</param>
    public static bool IsCampaignFinished(string? uname, bool checkStar)
    {
        // A missing name or record is unfinished, and so is a score of 0. A win with fewer than
        // all stars is finished without checkStar, but not with it.
        if (string.IsNullOrEmpty(uname) || !Instance.campaignHistory.TryGetValue(uname, out var record)) return false;
        return checkStar ? PlayerMgr.CalcScoreStar(record.score) == ALL_STARS : record.score > 0;
    }

    public static bool AnyNodeComplete(string campaignId) =>
        GetResCampaignTierList(campaignId)?.Exists(static tier => GetStars(tier.UniqueName) > 0) ?? false;

    /// <summary>
    /// An unknown stop gives false, but an empty tier list would give true.
    /// </summary>
    public static bool AllNodeComplete(string campaignId) =>
        GetResCampaignTierList(campaignId)?.TrueForAll(static tier => GetStars(tier.UniqueName) == ALL_STARS) ?? false;

    /// <summary>
    /// A record must pass all entries: "star:2" with "id:C1_" counts those with at least two stars
    /// and C1_ in the name. An empty filter counts all records.
    /// </summary>
    public static int GetRecordFitlerCount(string[] filter) =>
        Instance.campaignHistory.Values.Count(record => FilterRecordFormula(record, filter));

    /// <param name="filter">Such as "star:2" and "id:C1_". What cannot be read asks for nothing.</param>
    public static bool FilterRecordFormula(CampaignRecord record, string[] filter) => filter.All(entry =>
        entry.Split(':') is not [var key, var value, ..] || key.ToLowerInvariant() switch
        {
            "star" => PlayerMgr.CalcScoreStar(record.score) >= (Numbers.Int(value) ?? 0),
            "id" => record.name.Contains(value, StringComparison.Ordinal),
            _ => true,
        });

    /// <summary>
    /// The configured base price holds until a raid record specifies its own.
    /// </summary>
    public static int GetRaidFoodCost(string campaignName) =>
        Instance.campaignRaidRecord.GetValueOrDefault(campaignName) is { foodCostSpecified: true } raids
            ? raids.foodCost
            : GameCore.Configuration.GetInt("CampaignRaidBaseFood", 4);

    /// <summary>The number of the day's next raid there.</summary>
    public static int GetRaidCount(string campaignName) =>
        Instance.campaignRaidRecord.GetValueOrDefault(campaignName) is { countSpecified: true } raids ? raids.count : 1;

    public void ReloadCampaignHistory(List<CampaignRecord> history)
    {
        campaignHistory.Clear();
        foreach (var record in history) campaignHistory[record.name] = record;
        UpdateCampaignAccess();
    }

    public void ReloadCampaignRaidRecord(List<CampaignRaidRecord> records)
    {
        campaignRaidRecord.Clear();
        foreach (var record in records) campaignRaidRecord[record.node] = record;
    }

    public void UpdateCampaignHistory(CampaignRecord record)
    {
        // Read before the table is overwritten, since both the first win and the improvement are
        // judged against the old record.
        var before = campaignHistory.GetValueOrDefault(record.name);
        // An earlier record with score 0 still allows a first win: 0 then 50 is one, 30 then 50 is
        // not.
        var isFirstWin = record.score > 0 && before is not { score: > 0 };
        if (isFirstWin && GetResCampaignInfo(GetCampaignIdByUniqueId(record.name)) is { isFinal: true }) inCompleteRegion = true;
        campaignHistory[record.name] = record;
        UpdateCampaignAccess();
        if (before is null || before.score < record.score) ItemsSnapshot.Instance.ClearItemsFromsCache();

        // Without a local player the pack counts as offered, so no prompt appears.
        var wasOffered = PlayerMgr.GetLocalPlayer()?.CampaignFinishTriggers.ContainsKey(FIRST_PACK_TRIGGER) ?? true;
        // Recomputed with each result, so a following result from another stop turns it off again.
        canPromptFirstPack = !wasOffered
            && IsCampaignFinished(FIRST_PACK_STOP, checkStar: false)
            && record.name == GameCore.Configuration.Get("FirstValuePackageNode", FIRST_PACK_STOP);
    }

    /// <summary>For a new day. An open set-up shows the first raid's price again.</summary>
    public void RefreshAllRecordsChance()
    {
        // Scores stay, so stars and access survive the new day.
        foreach (var record in campaignHistory.Values) record.playCount = 0;
        // Without records GetRaidCount returns to 1 and GetRaidFoodCost to the base price. This
        // precedes the event, so that its handlers read the new values.
        campaignRaidRecord.Clear();
        OnRainComplete?.Invoke();
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        Instance.ReloadCampaignHistory(data.campaignHistory);
        Instance.ReloadCampaignRaidRecord(data.campaignRaidRcord);
        player.SetCampaignFinishTriggers(data.campaignFinishTriggers);
        // Reloading the history doesn't clear this cache, as a single improved result does, so it
        // is done here.
        ItemsSnapshot.Instance.ClearItemsFromsCache();
    }
}
