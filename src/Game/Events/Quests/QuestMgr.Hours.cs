/*
 * Lets time alone change quest states. OnFrame calls HearTheClock, which lets one call through per
 * second to Ripen and raises OnCurrenQuestUpdate only if something changed. InitQuest calls Ripen
 * as well, so that new lists start with the right states.
 */
using static net.quarnel.proto.QuestStateType;
using static net.quarnel.proto.QuestType;

namespace Quarnel;

/// <summary>What ripens by the clock alone: errands that come home, and bells, which can be claimed in their hours.</summary>
public sealed partial class QuestMgr
{
    long m_lastSecond;

    void HearTheClock()
    {
        var second = QUtility.NowMilliSec / QUtility.MISC_PER_SECOND;
        // Tests for a different second, not a later one, so a clock set back does not stall it.
        if (second == m_lastSecond) return;
        m_lastSecond = second;
        if (Ripen()) OnCurrenQuestUpdate?.Invoke();
    }

    /// <summary>Answers whether anything has changed.</summary>
    bool Ripen()
    {
        var hasChanged = m_missions.Ripen();
        if (m_curQuest is null) return hasChanged;
        foreach (var node in m_curQuest.Values)
        {
            if (GetResQuestInfo(node.id, QUEST_TYPE_DAILY) is not { questType: QUEST_TYPE_DAILY, IsTimeLimit: true } bell) continue;
            // Set in both directions: a bell that was not claimed goes back to in progress when
            // its hours end. Both ends of the window count.
            var state = IsInWindow(bell) ? QUEST_STATE_TYPE_COMPLETE : QUEST_STATE_TYPE_INPROGRESS;
            hasChanged |= node.state != state;
            node.state = state;
        }
        return hasChanged;
    }

    static bool IsInWindow(ResQuestInfo quest)
    {
        var now = QUtility.UserNow;
        return QUtility.GetDateTimeFromStr(quest.startTime) <= now && now <= QUtility.GetDateTimeFromStr(quest.endTime);
    }
}
