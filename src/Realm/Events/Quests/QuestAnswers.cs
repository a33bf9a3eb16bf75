namespace Quarnel.Realm;

static class QuestAnswers
{
    [Answers(MSG_QUEST_UPDATE_REQ, MSG_QUEST_UPDATE_RSP)]
    static MsgQuestUpdateRsp TellAll(Turn turn)
    {
        var reply = new MsgQuestUpdateRsp();
        reply.quests.AddRange(turn.Player.Data.quests);
        reply.questHistory.AddRange(turn.Player.Data.questHistory);
        reply.missions.AddRange(turn.Player.Data.missions);
        return reply;
    }

    [Answers(MSG_QUEST_COMMIT_REQ, MSG_PRE_CALC_RSP)]
    static void Claim(Turn turn, MsgQuestCommitReq request)
    {
        Quests.Claim(turn, request.questId);
        turn.Player.TellNews();
    }

    [Answers(MSG_QUEST_COMPLETE_REQ, MSG_QUEST_COMPLETE_REQ)]
    static void Complete(Turn turn, MsgQuestCompleteReq request) => Quests.CompleteByReport(turn.Player, request.questId);
}
