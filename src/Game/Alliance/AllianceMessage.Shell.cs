/*
 * Takes the alliance messages of the client, requests as well as answers, and does no more with
 * them than hand a method name to Unbuilt.Note. No argument is read, so a null answer or an error
 * code changes nothing here. No state is kept between calls, and so the methods need no order.
 * Since each returns void, a caller can't tell from the call whether anything came of it.
 */
namespace Quarnel;

public static partial class AllianceMessage
{
    /// <summary>
    /// Title and text are dropped; only the name of the method goes on.
    /// </summary>
    public static void SendAllianceGroupMailReq(string title, string text) => Unbuilt.Note("AllianceMessage.SendAllianceGroupMailReq");

    /// <summary>
    /// The code comes beside the answer, so a failure could arrive with a null rsp; neither is
    /// looked at here.
    /// </summary>
    public static void HandleAllianceListRsp(MsgAllianceListRsp? rsp, ErrorCode code) => Unbuilt.Note("AllianceMessage.HandleAllianceListRsp");

    public static void HandleAllianceFindRsp(MsgAllianceFindRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceFindRsp");

    public static void HandleAllianceCreateRsp(MsgAllianceCreateRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceCreateRsp");

    public static void HandleAllianceJoinRsp(MsgAllianceJoinRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceJoinRsp");

    /// <summary>
    /// Quitting has no body to hand over, and the player's alliance id is not touched by this call.
    /// </summary>
    public static void HandleAllianceQuitRsp() => Unbuilt.Note("AllianceMessage.HandleAllianceQuitRsp");

    public static void HandleAllianceDismissRsp() => Unbuilt.Note("AllianceMessage.HandleAllianceDismissRsp");

    /// <summary>
    /// Shares its message type with HandleAllianceInfoRsp, so a change to that type reaches both
    /// signatures.
    /// </summary>
    public static void HandleAllianceDetailRsp(MsgAllianceDetailRsp? rsp, ErrorCode code) => Unbuilt.Note("AllianceMessage.HandleAllianceDetailRsp");

    public static void HandleAllianceKickRsp(MsgAllianceKickRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceKickRsp");

    /// <summary>
    /// The spelling of the name is repeated in the noted text; rename both together, or the note no
    /// longer leads back to the method.
    /// </summary>
    public static void HanldeAllianceRepositionRsp(MsgAllianceRepositionRsp? rsp) => Unbuilt.Note("AllianceMessage.HanldeAllianceRepositionRsp");

    public static void HandleAllianceApplicationsRsp(MsgAllianceApplicationsRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceApplicationsRsp");

    public static void HandleAllianceApplicationOpRsp(MsgAllianceApplicationOpRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceApplicationOpRsp");

    public static void HandleAllianceChangeSettingRsp(MsgAllianceChangeSettingRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceChangeSettingRsp");

    /// <summary>
    /// Takes no argument, as with quitting and dismissing, so a caller has only the fact of the
    /// answer to pass on.
    /// </summary>
    public static void HandleAllianceGroupMailRsp() => Unbuilt.Note("AllianceMessage.HandleAllianceGroupMailRsp");

    public static void HandleAllianceGuardiansRsp(MsgAllianceGuardiansRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardiansRsp");

    public static void HandleAllianceGuardianDispatchRsp(MsgAllianceGuardianDispatchRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardianDispatchRsp");

    public static void HandleAllianceGuardianRecallRsp(MsgAllianceGuardianRecallRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardianRecallRsp");

    public static void HandleAllianceGuardiansHireableRsp(MsgAllianceGuardiansHireableRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardiansHireableRsp");

    /// <summary>
    /// Returns at once without touching AllianceMgr, so a raids view is not reloaded from here.
    /// </summary>
    public static void HandleAllianceRaidsBriefRsp(MsgAllianceRaidsBriefRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceRaidsBriefRsp");

    public static void HandleAllianceRaidsChapterDetailRsp(MsgAllianceRaidsChapterDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceRaidsChapterDetailRsp");

    public static void HandleAllianceRaidsChapterResetRsp(MsgAllianceRaidsChapterResetRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceRaidsChapterResetRsp");

    public static void HandleAllianceWithdrawRsp(MsgAllianceWithdrawRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWithdrawRsp");

    public static void HandleAllianceDonateRsp(MsgAllianceDonateRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceDonateRsp");

    public static void HandleAllianceGetBuffRsp(MsgAllianceGetBuffRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGetBuffRsp");

    /// <summary>
    /// The type is a Nty and not a Rsp, though the parameter is called rsp like those around it.
    /// </summary>
    public static void HandleAllianceBuffNty(MsgAllianceBuffNty? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceBuffNty");

    public static void HandleAllianceWarDetailRsp(MsgAllianceWarDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarDetailRsp");

    public static void HandleAllianceWarSaveDefenseTeamRsp(MsgAllianceWarSaveDefenseTeamRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarSaveDefenseTeamRsp");

    public static void HandleAllianceWarStartRsp(MsgAllianceWarStartRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarStartRsp");

    public static void HandleAllianceWarNodeDetailRsp(MsgAllianceWarNodeDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarNodeDetailRsp");

    /// <summary>
    /// The message type is spelled MsgAlliaceCommunityRsp; a search for the usual spelling of
    /// alliance misses it.
    /// </summary>
    public static void HandleAllianceCommunityRsp(MsgAlliaceCommunityRsp? rsp, ErrorCode code) => Unbuilt.Note("AllianceMessage.HandleAllianceCommunityRsp");

    public static void HandleAllianceWarInfoRsp(MsgAllianceWarInfoRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarInfoRsp");

    public static void HandleAllianceWarLeaderBoardRsp(MsgAllianceWarLeaderBoardRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarLeaderBoardRsp");

    /// <summary>
    /// Takes the same type as HandleAllianceWarNodeDetailRsp, so the compiler won't notice if the
    /// two handlers are mixed up where they are registered.
    /// </summary>
    public static void HandleAllianceWarNodeRetreatRsp(MsgAllianceWarNodeDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceWarNodeRetreatRsp");

    /// <summary>
    /// Like the detail answer it gets a MsgAllianceDetailRsp and a code, but it notes a name of its
    /// own, which keeps the two apart.
    /// </summary>
    public static void HandleAllianceInfoRsp(MsgAllianceDetailRsp? rsp, ErrorCode code) => Unbuilt.Note("AllianceMessage.HandleAllianceInfoRsp");

    public static void HandleAllianceTransactionRsp(MsgAllianceTransactionRecordRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceTransactionRsp");

    public static void HandleAllianceLevelUpRsp(MsgAllianceLevelUpRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceLevelUpRsp");

    /// <summary>
    /// Does nothing, not even a note: this class holds no fields here that would have to be
    /// cleared.
    /// </summary>
    public static void Reset() { }

    /// <summary>
    /// The mode is not passed on, so calls for different battle modes leave the same note.
    /// </summary>
    public static void SendAllianceGuardiansHireableReq(BattleMode mode) => Unbuilt.Note("AllianceMessage.SendAllianceGuardiansHireableReq");

    /// <summary>
    /// Neither node nor defender is read or kept; the caller still holds the only copy of the team
    /// it wanted to save.
    /// </summary>
    public static void SendAllianceWarSaveDefenseTeamReq(string node, DefenderInfo defender) => Unbuilt.Note("AllianceMessage.SendAllianceWarSaveDefenseTeamReq");

    /// <summary>
    /// No answer follows from this call, so nothing may wait for one.
    /// </summary>
    public static void SendAllianceInfoReq() => Unbuilt.Note("AllianceMessage.SendAllianceInfoReq");
}
