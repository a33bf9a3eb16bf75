/*
 * Answers whether the quest screen has something new, reading the present nodes without changing
 * them. GetCommonNotice joins the mission lesson with IsNotice for the three types.
 */
using static net.quarnel.proto.QuestStateType;
using static net.quarnel.proto.QuestType;

namespace Quarnel;

/// <summary>Whether there is something to see on the quest screen.</summary>
public sealed partial class QuestMgr
{
    public bool IsLockMission => !GameCore.Configuration.GetBool("QuestMissionUnlock", true);
    public bool IsLockDaily => !CampaignMgr.CanDoChapter(GameCore.Configuration.GetInt("UnlockDailyQuestChapter", 2));
    public bool IsMissionTutorialCompleted => TutorialMgr.Instance.IsLessonCompleted("MissionTutorial");

    /// <summary>
    /// The first two tests belong together: an open mission board whose lesson is not done is
    /// enough for a notice.
    /// </summary>
    public bool GetCommonNotice() => !IsLockMission && !IsMissionTutorialCompleted
        || IsNotice(QUEST_TYPE_DAILY) || IsNotice(QUEST_TYPE_MISSION) || IsNotice(QUEST_TYPE_ACHIEVEMENT);

    public bool IsNotice(QuestType type)
    {
        // Until the realm's lists have come nothing is noticed, missions included.
        if (m_curQuest is null || type == QUEST_TYPE_DAILY && IsLockDaily) return false;
        if (type == QUEST_TYPE_MISSION) return m_missions.HasReturned;
        foreach (var node in m_curQuest.Values)
            if (GetResQuestInfo(node.id) is { } quest && quest.questType == type && IsClaimable(node, quest)) return true;
        return false;
    }

    /// <summary>
    /// Also true while there are no lists. A node missing from the table does not count.
    /// </summary>
    public bool IsQuestTypeClear(QuestType type) => m_curQuest is not { } quests || !quests.Values.Any(node => GetResQuestInfo(node.id)?.questType == type);

    bool IsClaimable(QuestNode node, ResQuestInfo quest) => node.state == QUEST_STATE_TYPE_COMPLETE && MeetsCondition(quest, node);
}
