/*
 * Supplies the raid chapters, their details and rewards. The list is read with GetRaidList after
 * OnRaidDataReady, while the details of an open chapter or of one being unlocked arrive as event
 * arguments.
 */
namespace Quarnel;

public interface IAllianceRaidInfoProvider
{
    void ReqGetRaidData();
    /// <summary>
    /// May be null, so callers must check.
    /// </summary>
    IReadOnlyCollection<UIAllianceRaidItemInfo>? GetRaidList();
    event Action? OnRaidDataReady;
    event Action<UIAllianceRaidItemInfo>? UpdateRaidItem;
    bool RaidView(string chapterId);
    event Action<UIAllianceRaidChapterViewDetail>? OnViewDataReady;
    void RaidAttack(string chapterId);
    void RaidBonus(string chapterId);
    bool RaidUnlock(string chapterId);
    event Action<UIAllianceRaidChpaterUnlockDetail>? OnUnlockDataReady;
    void Contribute(string chapterId, GameThing thing, int count, Action<ErrorCode>? answered = null);
    string contextChapterId { get; set; }
    bool isInCampaignProgress { get; set; }
    void SetUIDisplayStatus(bool show);
}

/// <summary>
/// What a view of raid rewards reads: its texts and the list of things.
/// </summary>
public interface IAllianceRaidBonusRewardInfoProvider
{
    string title { get; }
    string rewardText { get; }
    string content { get; }
    string url { get; }
    List<UIGameThingInfo> GetBonusList();
}
