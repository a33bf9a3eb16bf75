using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

public static partial class AllianceMessage
{
    public static void SendAllianceGuardiansReq() => AskOfHouse(MSG_ALLIANCE_GUARDIANS_REQ, MSG_ALLIANCE_GUARDIANS_RSP);

    public static void SendAllianceGuardianDispatchReq(int index, string heroId) =>
        AskOfHouse(MSG_ALLIANCE_GUARDIAN_DISPATCH_REQ, MSG_ALLIANCE_GUARDIAN_DISPATCH_RSP, new MsgAllianceGuardianDispatchReq { index = index, heroId = heroId });

    public static void SendAllianceGuardianRecallReq(string heroId) =>
        AskOfHouse(MSG_ALLIANCE_GUARDIAN_RECALL_REQ, MSG_ALLIANCE_GUARDIAN_RECALL_RSP, new MsgAllianceGuardianRecallReq { heroId = heroId });

    public static void SendAllianceGuardiansHireableReq(BattleMode mode, Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_GUARDIANS_HIREABLE_REQ, new MsgAllianceGuardiansHireableReq { mode = mode }, MSG_ALLIANCE_GUARDIANS_HIREABLE_RSP, answered, once: false);

    public static void HandleAllianceGuardiansRsp(MsgAllianceGuardiansRsp? rsp)
    {
        if (rsp?.guardians is { } guardians) AllianceMgr.Instance.UpdateGuardians(guardians);
    }

    public static void HandleAllianceGuardianDispatchRsp(MsgAllianceGuardianDispatchRsp? rsp)
    {
        if (rsp?.guardian is { } guardian) AllianceMgr.Instance.DispatchGuaridan(rsp.index, guardian);
    }

    public static void HandleAllianceGuardianRecallRsp(MsgAllianceGuardianRecallRsp? rsp)
    {
        if (rsp is not null) AllianceMgr.Instance.RecallGuardian(rsp.heroId);
    }

    public static void HandleAllianceGuardiansHireableRsp(MsgAllianceGuardiansHireableRsp? rsp)
    {
        if (rsp is not null) AllianceMgr.Instance.UpdateGuardianHireable(rsp.guardians);
    }
}
