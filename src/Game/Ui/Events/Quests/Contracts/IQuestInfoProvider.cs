/*
 * Supplies GameScreenQuest with quest lists, locks and notices, and carries out the player's
 * choices. The screen subscribes to both events before it calls SendQuestDataReq, because an
 * implementation may raise OnQuestUpdate inside that call.
 */
namespace Quarnel;

public interface IQuestInfoProvider
{
    List<UIQuestBaseInfo> GetQuestItems(QuestType type);
    bool IsQuestRewardOverCapacity(string id);
    bool FinishQuest(string id);
    int gold { get; }
    int gemCurrency { get; }
    int food { get; }
    int foodCapacity { get; }
    bool IsQuestTypeClear(QuestType type);
    bool IsNotice(QuestType type);
    bool QuestQuicklyStart(UIQuestItemInfo questItem);
    event Action? OnQuestUpdate;
    bool SendQuestDataReq();
    bool IsLockDaily { get; }
    bool IsLockMission { get; }
    void TurnBack();
    bool IsMissionTutorialCompleted { get; }
    /// <summary>
    /// On null the screen leaves the hero panel unopened.
    /// </summary>
    List<UIMissionHeroInfo>? GetAllMisisonHeroes(string missionId);
    event Action? OnCurrenQuestUpdate;
    void MissionStart(string missionId, List<string> heroIds);
    void MissionClaim(string missionId);
    void MissionClaimByGem(string missionId);
    void MissionAbandon(string missionId);
    void MissionRule(string missionId);
}
