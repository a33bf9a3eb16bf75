/*
 * Answers the client's quest messages by handing them to Quests, and sends the quests, their
 * history and the missions together as one list, whether asked for or pushed.
 */
namespace Quarnel.Realm;

static class QuestAnswers
{
    public static void Tell(Player player) => player.Push(MSG_QUEST_UPDATE_RSP, ListFor(player));

    [Answers(MSG_QUEST_UPDATE_REQ, MSG_QUEST_UPDATE_RSP)]
    static MsgQuestUpdateRsp Show(Turn turn) => ListFor(turn.Player);

    [Answers(MSG_QUEST_COMMIT_REQ, MSG_PRE_CALC_RSP)]
    static void Claim(Turn turn, MsgQuestCommitReq request)
    {
        // A quest that is not ripe throws here, so no news is told for it.
        Quests.Claim(turn, request.questId);
        turn.Player.TellNews();
    }

    /// <summary>
    /// Quests refuses this for kinds other than QUESTIONNAIRE and FACEBOOKLINK.
    /// </summary>
    [Answers(MSG_QUEST_COMPLETE_REQ, MSG_QUEST_COMPLETE_REQ)]
    static void Complete(Turn turn, MsgQuestCompleteReq request) => Quests.CompleteByReport(turn.Player, request.questId);

    static MsgQuestUpdateRsp ListFor(Player player)
    {
        var list = new MsgQuestUpdateRsp();
        list.quests.AddRange(player.Data.quests);
        list.questHistory.AddRange(player.Data.questHistory);
        list.missions.AddRange(player.Data.missions);
        return list;
    }
}
