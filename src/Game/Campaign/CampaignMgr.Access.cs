namespace Quarnel;

/// <summary>Which stops, tiers and chapters are open. The realm's <c>Road</c> has the same rules.</summary>
public sealed partial class CampaignMgr
{
    const int NOT_LOCKED = -1, LEVEL_OF_NO_CHAPTER = 100;

    int campaignChapterFlag = 1;

    /// <summary>The highest chapter that has been reached. It never falls.</summary>
    public static int ChapterFlag => Instance.campaignChapterFlag;

    public static bool CanDoChapter(int chapter) => ChapterFlag >= chapter;

    public static bool CanDoCampaign(string uname)
    {
        SplitTierFromCampaignId(ref uname, out var tier);
        if (GetResCampaignInfo(uname) is not { isEnable: true } stop) return false;
        if (tier >= 2)
            return IsCampaignFinished(CorrectUnique(stop.name, tier - 1), checkStar: true)
                && (GetChapterEndCampaign(stop.chapter) is not { } end || IsCampaignFinished(end, checkStar: false));
        if (stop.preCampaignsId.Count == 0) return true;
        return stop.isUpperStart ? stop.preCampaignsId.TrueForAll(IsPassed) : stop.preCampaignsId.Exists(IsPassed);

        static bool IsPassed(string before) => before == "" || IsCampaignFinished(before, checkStar: false);
    }

    /// <summary>False once a tier that is fought only until it is mastered has all its stars.</summary>
    public static bool CanChallengeCampaign(string campaignName, int tier) =>
        GetResCampaignTierInfo(campaignName, tier) is not { rechallenge: false }
        || !IsCampaignFinished(CorrectUnique(campaignName, tier), checkStar: true);

    public static string NameOfTier(int tier) => UIUtility.GetLocal(tier > 1 ? "CAMPAIGN/ELITE" : "CAMPAIGN/NORMAL");

    public static bool CanChallengeCampaign() => CanChallengeCampaign(CampaignId, Instance.EncounterTier);

    /// <summary>The highest tier that can be chosen: 1 even where none is open.</summary>
    public static int GetHighestTier(string campaignId)
    {
        var highest = 1;
        foreach (var row in GetResCampaignTierList(campaignId) ?? [])
        {
            if (!CanDoCampaign(row.UniqueName)) break;
            highest = Math.Max(highest, row.tier);
        }
        return highest;
    }

    /// <returns>The level that the player has yet to reach, or -1.</returns>
    public static int IsChapterLvLocked(int chapter)
    {
        if (!GameCore.Configuration.GetBool("CampaignRegionLock", true)) return NOT_LOCKED;
        if (GetChapterInfo(chapter) is not { } info) return LEVEL_OF_NO_CHAPTER;
        return PlayerMgr.LocalPlayerLevel < info.minLv ? info.minLv : NOT_LOCKED;
    }

    /// <summary>The chapter before it is finished, and yet it is not open.</summary>
    public static bool CanChapterLockTip(int chapter) =>
        chapter > 1 && IsCampaignFinished(GetChapterEndCampaign(chapter - 1), checkStar: false) && !CanDoChapter(chapter);

    /// <summary>Chapters for which the player lacked nothing but one of these levels.</summary>
    public static IEnumerable<ResChapterInfo> OpenedBetween(int from, int to) => ChapterInfos
        .Where(chapter => from < chapter.Value.minLv && chapter.Value.minLv <= to && IsCampaignFinished(GetChapterEndCampaign(chapter.Key - 1), checkStar: false))
        .Select(static chapter => chapter.Value);

    /// <summary>The stop that is to be won next.</summary>
    public static ResCampaignInfo? GetLastNode() => Stops.Values.FirstOrDefault(static stop =>
        stop.chapter != 0 && CanDoCampaign(stop.uname_tier1) && !IsCampaignFinished(stop.uname_tier1, checkStar: false));

    public void UpdateCampaignAccess()
    {
        UpdateCampaignChapterAccess();
        Log.Info($"campaign update normal chapter to {campaignChapterFlag}");
        UpdateZoomLevelAccess();
    }

    /// <summary>A chapter that opens comes into view.</summary>
    void UpdateCampaignChapterAccess()
    {
        foreach (var stop in Stops.Values)
        {
            if (stop.chapter <= campaignChapterFlag || !CanDoCampaign(stop.uname_tier1)) continue;
            campaignChapterFlag = stop.chapter;
            inRegion = stop.chapter;
        }
    }
}
