/*
 * Describes raid chapters at two depths: a short row for the list, and an open chapter with its
 * bosses and damage records.
 */
namespace Quarnel;

/// <summary>A raid chapter in the list.</summary>
public sealed class UIAllianceRaidItemInfo
{
    public string chapterId = "", chapterName = "";
    public float progressValue;
    public string chapterIcon = "";
    public bool conditionLock;
    public int lockStatus;
    public long availableTime;
}

public sealed class UIAllianceRaidBossInfo
{
    public string bossIcon = "", campaignName = "", campaignId = "";
    public int status;
    public float progress;
    public int totalHp;
}

/// <summary>A raid chapter that is open.</summary>
public sealed class UIAllianceRaidChapterViewDetail
{
    public string chapterId = "";
    public int triesResetTime, campaignResetTime;  // seconds
    public List<UIAllianceRaidBossInfo> bossList = [];
    /// <summary>
    /// Null when no damage records come with the chapter.
    /// </summary>
    public UIRaidDamageDetailInfo? damageDetail;
}

public sealed class UIRaidDamageDetailInfo
{
    public List<UIRaidContributionMemberInfo> perBattleList = [], totalDamageList = [];
    /// <summary>
    /// Does nothing by default, so it can be called without a null check.
    /// </summary>
    public Action<long> ReplayCallback = static _ => { };
}
