/*
 * Sends the guardian requests and brings their answers to AllianceMgr. Each request names the id
 * of the answer that belongs to it, and nothing changes locally when it is sent. The handlers drop
 * a null answer and leave the state as it was; otherwise AllianceMgr takes over the data.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

public static partial class AllianceMessage
{
    /// <summary>
    /// Has no body, hence the null; the callback is handed on to Ask as it is.
    /// </summary>
    public static void SendAllianceGuardiansReq(Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_GUARDIANS_REQ, null, MSG_ALLIANCE_GUARDIANS_RSP, answered, once: false);

    /// <summary>
    /// The index is the slot's place in the player's own list, counted from 0.
    /// </summary>
    public static void SendAllianceGuardianDispatchReq(int index, string heroId) =>
        Ask(MSG_ALLIANCE_GUARDIAN_DISPATCH_REQ, new MsgAllianceGuardianDispatchReq { index = index, heroId = heroId }, MSG_ALLIANCE_GUARDIAN_DISPATCH_RSP);

    public static void SendAllianceGuardianRecallReq(string heroId) =>
        Ask(MSG_ALLIANCE_GUARDIAN_RECALL_REQ, new MsgAllianceGuardianRecallReq { heroId = heroId }, MSG_ALLIANCE_GUARDIAN_RECALL_RSP);

    public static void SendAllianceGuardiansHireableReq(BattleMode mode, Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_GUARDIANS_HIREABLE_REQ, new MsgAllianceGuardiansHireableReq { mode = mode }, MSG_ALLIANCE_GUARDIANS_HIREABLE_RSP, answered, once: false);

    /// <summary>
    /// An answer without a guardians part is skipped as well, so it can't wipe the slots known so
    /// far.
    /// </summary>
    public static void HandleAllianceGuardiansRsp(MsgAllianceGuardiansRsp? rsp)
    {
        if (rsp?.guardians is { } guardians) AllianceMgr.Instance.UpdateGuardians(guardians);
    }

    /// <summary>
    /// The slot comes from the answer and not from the request, so no pending request has to be
    /// remembered.
    /// </summary>
    public static void HandleAllianceGuardianDispatchRsp(MsgAllianceGuardianDispatchRsp? rsp)
    {
        if (rsp?.guardian is { } guardian) AllianceMgr.Instance.DispatchGuaridan(rsp.index, guardian);
    }

    public static void HandleAllianceGuardianRecallRsp(MsgAllianceGuardianRecallRsp? rsp)
    {
        if (rsp is not null) AllianceMgr.Instance.RecallGuardian(rsp.heroId);
    }

    /// <summary>
    /// Replaces the whole list, unlike dispatch and recall, which change one slot.
    /// </summary>
    public static void HandleAllianceGuardiansHireableRsp(MsgAllianceGuardiansHireableRsp? rsp)
    {
        if (rsp is not null) AllianceMgr.Instance.UpdateGuardianHireable(rsp.guardians);
    }
}
