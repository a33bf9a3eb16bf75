/*
 * Builds the rows of the quest screen for one quest type and hands the mission commands on to
 * m_missions. GetQuestItems takes entries tagged with a Group, from the mission board or from
 * ListQuests, sorts them and strips the tag. ListQuests drops nodes by type, time, campaign lock
 * and condition before it shapes them into rows. Quests that are over come from the history, and
 * only for achievements.
 */
using static net.quarnel.proto.GameEventType;
using static net.quarnel.proto.QuestStateType;
using static net.quarnel.proto.QuestType;

namespace Quarnel;

/// <summary>What the quest screen lists.</summary>
public sealed partial class QuestMgr
{
    /// <summary>What can be claimed comes first, then what is on its way, and what is over last.</summary>
    public List<UIQuestBaseInfo> GetQuestItems(QuestType type)
    {
        var entries = type == QUEST_TYPE_MISSION ? m_missions.List() : ListQuests(type);
        // The sort is stable: entries equal in group and priority keep the order in which they
        // came.
        List<UIQuestBaseInfo> listed = [.. entries.OrderBy(static entry => entry.Group).ThenBy(static entry => entry.Item.priority).Select(static entry => entry.Item)];
        if (type != QUEST_TYPE_ACHIEVEMENT) return listed;
        var finished =
            from node in m_historyQuest?.Values ?? Enumerable.Empty<QuestHistoryNode>()
            let quest = GetResQuestInfo(node.baseId)
            where quest is { questType: QUEST_TYPE_ACHIEVEMENT }
            orderby quest.priority
            select CreatUIQuestItemInfo(node, quest);
        // Added after the sort, so finished achievements stand behind the open ones whatever their
        // priority.
        listed.AddRange(finished);
        return listed;
    }

    public List<UIMissionHeroInfo>? GetAllMisisonHeroes(string missionId) => m_missions.ListHeroes(missionId);
    public void MissionStart(string missionId, List<string>? heroIds) => m_missions.Start(missionId, heroIds);
    public void MissionClaim(string missionId) => m_missions.Claim(missionId);
    public void MissionClaimByGem(string missionId) => m_missions.ClaimByGem(missionId);
    public void MissionAbandon(string missionId) => m_missions.Abandon(missionId);
    public void MissionRule(string missionId) => m_missions.ShowRule(missionId);

    public bool SendQuestDataReq()
    {
        SendQuestUpdateReq();
        return true;
    }

    public void TurnBack()
    {
        TutorialMgr.Instance.RemoveEventCondition(TutorialEventCondition.In_Quest);
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
    }

    /// <summary>
    /// The order of the names is the order on the screen, as GetQuestItems sorts by their values.
    /// </summary>
    internal enum Group { Claimable, Running, Rest }

    IEnumerable<(Group Group, UIQuestBaseInfo Item)> ListQuests(QuestType type)
    {
        // The nodes are copied first, because this iterator runs lazily and the dictionary could
        // change between two steps.
        foreach (var node in m_curQuest?.Values.ToArray() ?? [])
        {
            if (GetResQuestInfo(node.id) is not { } quest || quest.questType != type) continue;
            var isEarly = false;
            if (quest.IsTimeLimit)
            {
                // Over only after the end time; at that very moment the quest is still listed. One
                // that has not begun is listed too, but marked early.
                if (QUtility.UserNow > QUtility.GetDateTimeFromStr(quest.endTime)) continue;
                isEarly = QUtility.GetDateTimeFromStr(quest.startTime) > QUtility.UserNow;
            }
            if (!IsOnRoad(quest) || !MeetsCondition(quest, node)) continue;
            var item = CreatUIQuestItemInfo(node, quest);
            // Must follow the making of the item, whose remaining time and claim flag it changes.
            if (isEarly) CountToStart(item, quest);
            yield return (node.state == QUEST_STATE_TYPE_COMPLETE ? Group.Claimable : Group.Rest, item);
        }
    }

    static void CountToStart(UIQuestItemInfo item, ResQuestInfo quest)
    {
        // Turns the seconds to the end into seconds to the start by taking off the length of the
        // window. At 11:00, for a window from 12:00 to 14:00, 10800 - 7200 leaves 3600.
        item.remainTime -= (int)(QUtility.GetDateTimeFromStr(quest.endTime) - QUtility.GetDateTimeFromStr(quest.startTime)).TotalSeconds;
        item.keepTime = false;
        // Before its hours a quest cannot be claimed, whatever its node says.
        item.claim = false;
    }

    static UIQuestItemInfo CreatUIQuestItemInfo(QuestNode node, ResQuestInfo quest)
    {
        var item = Describe(node.id, quest);
        item.claim = node.state == QUEST_STATE_TYPE_COMPLETE;
        item.showRemainTime = quest.showRemainTime;
        item.progress = ProgressText(node, quest);
        // Only daily quests that show their time get a countdown; for the rest the field is left
        // as it was made.
        if (quest is { questType: QUEST_TYPE_DAILY, showRemainTime: true }) item.remainTime = SecondsLeft(quest);
        return item;
    }

    static UIQuestItemInfo CreatUIQuestItemInfo(QuestHistoryNode node, ResQuestInfo quest)
    {
        var item = Describe(node.baseId, quest);
        item.isFinished = true;
        return item;
    }

    /// <summary>
    /// Holds what open and finished rows share. The claim flag, progress and time are left to the
    /// callers, so a finished row carries none of them.
    /// </summary>
    static UIQuestItemInfo Describe(string id, ResQuestInfo quest) => new()
    {
        questID = id,
        tempType = quest.tempType,
        questType = quest.questType,
        priority = quest.priority,
        questIcon = quest.Icon,
        colorRank = quest.frameColorRank,
        questName = quest.locTagName,
        description = quest.locTagDesc,
        detailDesc = quest.locTagDetailDesc,
        objectiveStr = quest.locTagObjective,
        rewards = quest.rewards.ConvertAll(static reward => CreateRewardInfo(reward.thing, reward.key, reward.count, "quest")),
    };

    /// <summary>Empty where a number would say nothing.</summary>
    static string ProgressText(QuestNode node, ResQuestInfo quest)
    {
        // Extra dailies and timed quests are decided before the type is looked at. Rune-wearing
        // and campaign quests lose the number only if they name a requireID, rune upgrades only if
        // they ask for a level.
        var isWithoutNumber = quest.IsExDaily || quest.IsTimeLimit || quest.tempType switch
        {
            GAME_EVENT_TYPE_UPGRADEBUILDING => true,
            GAME_EVENT_TYPE_EQUIPRUNE or GAME_EVENT_TYPE_CAMPAIGN => quest.requireID != "",
            GAME_EVENT_TYPE_UPGRADERUNE => quest.requireLevel >= 1,
            _ => false,
        };
        if (isWithoutNumber) return "";
        if (quest.tempType != GAME_EVENT_TYPE_PLAYERLEVEL) return $"({node.progress}/{quest.requireCount})";
        // Level quests are measured against requireLevel instead of requireCount, and the present
        // level is written back into the node. With 10 wanted, level 7 gives "(7/10)" and level 12
        // gives "(10/10)".
        node.progress = Math.Min(PlayerMgr.LocalPlayerLevel, quest.requireLevel);
        return $"({node.progress}/{quest.requireLevel})";
    }

    /// <summary>
    /// Rounded up, so 0.2 seconds before the end still shows 1. Without a time limit the day's end
    /// is the deadline.
    /// </summary>
    static int SecondsLeft(ResQuestInfo quest) => quest.IsTimeLimit
        ? (int)Math.Ceiling((QUtility.GetDateTimeFromStr(quest.endTime) - QUtility.UserNow).TotalSeconds)
        : QUtility.SecondsToMidnight;
}
