/*
 * Judges whether the player may enter a chapter or give towards its opening, and builds what the
 * list and the gift view show. Both checks begin with the player's own campaign progress and
 * return the first obstacle found, or NONE. List items pick the check that suits the chapter's
 * state, while the unlock detail adds up the gifts and works out how much the player may still
 * give. All of it reads the briefs and the loaded chapter that the other raid methods keep up to
 * date.
 */
using static net.quarnel.proto.AllianceRaidsState;
using static net.quarnel.proto.ErrorCode;

namespace Quarnel;

/// <summary>Which chapters the player may enter or help to open, and what the list and the gifts' view show of them.</summary>
public sealed partial class AllianceMgr
{
    /// <summary>
    /// Keeps the bar of an open chapter short of full, even at full progress.
    /// </summary>
    const float RUNNING_AT_MOST = 0.999f;

    /// <summary>Whether he may fight in a chapter that is open.</summary>
    public ErrorCode CanDoRaidsChapter(int chapter)
    {
        var obstacle = CheckOwnRoad(chapter);
        if (obstacle != NONE) return obstacle;
        // The loaded chapter and the list arrive in separate answers and may differ. Either of
        // them can refuse; a chapter missing from the list counts as not started.
        var isClosed = m_raidsChapter is { } held && held.chapter == chapter && held.state != AllianceRaidsInProcess;
        return isClosed || GetChapterBrief(chapter)?.state != AllianceRaidsInProcess ? ALLIANCE_RAIDS_NOT_STARTED : NONE;
    }

    /// <summary>Whether he may give towards its opening.</summary>
    public ErrorCode CanUnlockRaidsChapter(int chapter)
    {
        var obstacle = CheckOwnRoad(chapter);
        if (obstacle != NONE) return obstacle;
        if (GetChapterBrief(chapter) is not { } brief) return ALLIANCE_RAIDS_PRE_CHAPTER_UNFINISHED;
        if (CampaignMgr.GetChapterInfo(chapter) is not { } row) return ALLIANCE_RAIDS_CHPATER_INFO_NOT_FOUND;
        // The alliance's level matters while the chapter is still locked; in other states it is
        // not asked for.
        if (brief.state == AllianceRaidsLocked && Level < row.allianceLevel) return NOT_ENOUGH_ALLIANCE_LEVEL;
        if (chapter <= 1) return NONE;
        if (CampaignMgr.GetChapterInfo(chapter - 1) is not { } before) return ALLIANCE_RAIDS_PRE_CHAPTER_UNFINISHED;
        // A previous chapter that costs nothing to open counts as passed; any other must have been
        // finished at some time.
        var isPassed = before.resetCost < 1 || GetChapterBrief(chapter - 1) is { everFinished: true };
        return isPassed ? NONE : ALLIANCE_RAIDS_PRE_CHAPTER_UNFINISHED;
    }

    /// <summary>
    /// The player must have finished the chapter's last campaign himself, whatever his stars. A
    /// chapter without a last campaign is refused as not existing.
    /// </summary>
    static ErrorCode CheckOwnRoad(int chapter)
    {
        if (CampaignMgr.GetChapterEndCampaign(chapter) is not { Length: > 0 } end) return CAMPAIGN_NOT_EXIST;
        return CampaignMgr.IsCampaignFinished(end, checkStar: false) ? NONE : ALLIANCE_RAIDS_CHAPTER_SPECIFIC_DIFFICULTY_NOT_DONE;
    }

    UIAllianceRaidItemInfo CreateRaidsChapterItem(AllianceRaidsChapterBrief brief)
    {
        var row = CampaignMgr.GetChapterInfo(brief.chapter);
        var isOpen = brief.state == AllianceRaidsInProcess;
        var obstacle = isOpen ? CanDoRaidsChapter(brief.chapter) : CanUnlockRaidsChapter(brief.chapter);
        // Progress means two things. For an open chapter it is the brief's progress over
        // PRECISION_PERCENTAGE, capped. For a closed one it is the share of the cost given so far:
        // gifts of 300 and 200 towards 1000 show 0.5, and a chapter without a cost shows 0.
        return new()
        {
            chapterId = $"{brief.chapter}",
            chapterName = row?.name ?? "",
            chapterIcon = row?.icon ?? "",
            lockStatus = isOpen ? 1 : 0,
            progressValue = isOpen
                ? Math.Min(brief.progress / (float)QUtility.PRECISION_PERCENTAGE, RUNNING_AT_MOST)
                : row is { resetCost: > 0 } ? brief.contributions.Sum(static gift => gift.contribution) / (float)row.resetCost : 0,
            conditionLock = obstacle != NONE,
            availableTime = Math.Max(0, brief.availableTime),
        };
    }

    static UIAllianceRaidChpaterUnlockDetail CreateChapterUnlockDetail(AllianceRaidsChapterBrief brief, ResChapterInfo row)
    {
        var detail = new UIAllianceRaidChpaterUnlockDetail
        {
            chapterId = $"{brief.chapter}",
            chapterName = row.name,
            chapterIcon = row.icon,
            maxUnlockRequire = row.resetCost,
            lessCanContributeValue = row.minResetCost,
            element = row.element,
            ownerValue = PlayerMgr.GetLocalPlayer()!.GetResource(GlobalConfig.TransResourceType(row.element)),
            currentValue = brief.contributions.Sum(static gift => gift.contribution),
            memerberContributionList = [.. brief.contributions.Select(CreateGiver)],
            contributeItem = new(),
        };
        // CreateGiver has already numbered the gifts as they came, so the sort can settle equal
        // amounts by that number.
        detail.memerberContributionList.Sort(RaidContributionComparer.Instance);
        // Several gifts may come from the same player, so they are added up before being taken
        // from his limit.
        var own = brief.contributions.Where(static gift => gift.userId == OwnId).Sum(static gift => gift.contribution);
        // Reads the purse, the step and the sum of gifts from the detail, which must be filled in
        // by now.
        detail.maxCanContributeValue = MostToGive(detail, row.maxResetCost - own);
        var gift = new GameThingInfo { thing = GlobalConfig.TransGameThing(row.element), count = detail.maxCanContributeValue };
        SnapshotUtility.GtToCombatReward(gift, detail.contributeItem);
        return detail;
    }

    /// <summary>Gifts are whole steps; only what the member's limit or the chapter leaves over may be less.</summary>
    static int MostToGive(UIAllianceRaidChpaterUnlockDetail detail, int allowed)
    {
        var step = detail.lessCanContributeValue;
        if (detail.ownerValue < step) return 0;
        // A purse of 250 with steps of 100 and 500 allowed gives 200; if the chapter lacks just
        // 150, the line below makes it 150. A purse of 80 has already ended at 0. A step of 0
        // would divide by zero, so the whole purse is offered then.
        if (detail.ownerValue < allowed) allowed = step > 0 ? detail.ownerValue / step * step : detail.ownerValue;
        return Math.Min(allowed, detail.maxUnlockRequire - detail.currentValue);
    }

    static UIAllianceMemerberRaidUnlockContributionInfo CreateGiver(AllianceRaidsContribution gift, int index)
    {
        var giver = new UIAllianceMemerberRaidUnlockContributionInfo { playerId = gift.userId, contribution = gift.contribution, contributionOrder = index };
        // The player's own data are at hand; others are looked up by id, and one who is not found
        // keeps the default name, icon and level.
        if (PlayerMgr.GetLocalPlayer() is { } player && player.m_userId == gift.userId)
        {
            giver.icon = player.portrait;
            giver.name = player.name;
            giver.level = player.level;
            giver.frameIcon = player.portraitFrame;
        }
        else if (PlayerMgr.Instance.GetInfoById(gift.userId, queryServer: true) is { } other)
        {
            giver.icon = other.portrait;
            giver.name = other.userName;
            giver.level = other.level;
            giver.frameIcon = other.portraitFrame;
        }
        return giver;
    }
}

/// <summary>The most generous first; equal gifts in the order in which they came.</summary>
public sealed class RaidContributionComparer : IComparer<UIAllianceMemerberRaidUnlockContributionInfo>
{
    public static readonly RaidContributionComparer Instance = new();

    public int Compare(UIAllianceMemerberRaidUnlockContributionInfo? x, UIAllianceMemerberRaidUnlockContributionInfo? y)
    {
        // Turned round to put larger gifts first: 300 before 200. Two gifts of 200 keep the lower
        // contributionOrder in front.
        var order = y!.contribution.CompareTo(x!.contribution);
        return order != 0 ? order : x.contributionOrder.CompareTo(y.contributionOrder);
    }
}
