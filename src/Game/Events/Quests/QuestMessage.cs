namespace Quarnel;

/// <summary>What the quest manager asks of the realm.</summary>
public static class QuestMessage
{
    /// <summary>The quest is gone from the list at once; the realm only confirms it.</summary>
    public static void SendQuestCommitReq(string questId, Action<ErrorCode> answered) =>
        PreCalcClient.RequestServer(MessageId.MSG_QUEST_COMMIT_REQ, new() { questCommitReq = new() { questId = questId } }, answered: answered);

    /// <summary>Reports what only the client can see: that a page was opened.</summary>
    public static void SendQuestCompleteReq(string questId) =>
        PreCalcClient.RequestServer(MessageId.MSG_QUEST_COMPLETE_REQ, new() { questCompleteReq = new() { questId = questId } }, reply: default);

    public static void SendMissionOperationReq(string missionId, MissionOperationType op, IEnumerable<string>? heroIds, Action<ErrorCode>? answered = null)
    {
        var request = new MsgMissionOperationReq { missionId = missionId, op = op };
        request.heroIds.AddRange(heroIds ?? []);
        QNetworkClient.Ask(MessageId.MSG_MISSION_OPERATION_REQ, request, MessageId.MSG_MISSION_OPERATION_RSP, answered);
    }

    public static void SendQuestUpdateReq(Action<ErrorCode> answered) =>
        QNetworkClient.Ask(MessageId.MSG_QUEST_UPDATE_REQ, null, MessageId.MSG_QUEST_UPDATE_RSP, answered);
}
