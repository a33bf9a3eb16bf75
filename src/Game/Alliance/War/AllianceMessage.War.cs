/*
 * Sends the alliance war requests and passes their answers on. The details of a war go to both
 * Manager and AllianceWarMgr; start, info and leader board go to Manager, and whatever concerns a
 * single node goes to AllianceWarMgr. Most handlers turn a missing answer into empty values rather
 * than stopping.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

public static partial class AllianceMessage
{
    public static void SendAllianceWarDetailReq(Action<ErrorCode>? answered = null) =>
        Ask(MSG_ALLIANCE_WAR_DETAIL_REQ, null, MSG_ALLIANCE_WAR_DETAIL_RSP, answered, once: false);

    public static void SendAllianceWarStartReq(long opponentId) => Ask(MSG_ALLIANCE_WAR_START_REQ, new MsgAllianceWarStartReq { opponentId = opponentId }, MSG_ALLIANCE_WAR_START_RSP);

    public static void SendAllianceWarInfoReq() => Ask(MSG_ALLIANCE_WAR_INFO_REQ, null, MSG_ALLIANCE_WAR_INFO_RSP);

    public static void SendAllianceWarLeaderBoardReq() => Ask(MSG_ALLIANCE_WAR_LEADER_BOARD_REQ, null, MSG_ALLIANCE_WAR_LEADER_BOARD_RSP);

    public static void SendAllianceWarSaveDefenseTeamReq(string node, DefenderInfo defender) =>
        Ask(MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_REQ, new MsgAllianceWarSaveDefenseTeamReq { node = node, defender = defender }, MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_RSP);

    public static void SendAllianceWarNodeDetailReq(string node) => Ask(MSG_ALLIANCE_WAR_NODE_DETAIL_REQ, new MsgAllianceWarNodeDetailReq { node = node }, MSG_ALLIANCE_WAR_NODE_DETAIL_RSP);

    /// <summary>
    /// Shares its request type with the node detail; the message id alone tells the server which is
    /// meant.
    /// </summary>
    public static void SendAllianceWarNodeRetreatReq(string node) => Ask(MSG_ALLIANCE_WAR_RETREAT_NODE_REQ, new MsgAllianceWarNodeDetailReq { node = node }, MSG_ALLIANCE_WAR_RETREAT_NODE_RSP);

    public static void HandleAllianceWarDetailRsp(MsgAllianceWarDetailRsp? rsp)
    {
        // Without a war in the answer both managers keep the one they have.
        if (rsp?.war is not { } war) return;
        Manager.UpdateWar(war);
        AllianceWarMgr.Instance.UpdateWar(war);
    }

    public static void HandleAllianceWarStartRsp(MsgAllianceWarStartRsp? rsp) =>
        Manager.UpdateWarInfo(rsp?.warId ?? 0, rsp?.startTime ?? 0, AllianceWarState.AllianceWarInProcess);

    /// <summary>
    /// A missing answer is passed on as no war and no right to start one.
    /// </summary>
    public static void HandleAllianceWarInfoRsp(MsgAllianceWarInfoRsp? rsp) => Manager.UpdateWarInfo(rsp?.war, rsp?.canWar ?? false);

    public static void HandleAllianceWarLeaderBoardRsp(MsgAllianceWarLeaderBoardRsp? rsp) => Manager.HandleAllianceWarLeaderBoardRsp(rsp);

    /// <summary>The client has what it has sent.</summary>
    public static void HandleAllianceWarSaveDefenseTeamRsp(MsgAllianceWarSaveDefenseTeamRsp? rsp) { }

    /// <summary>
    /// A missing answer arrives as a null node with an empty list of alliances, so UpdateNode has
    /// to cope with both.
    /// </summary>
    public static void HandleAllianceWarNodeDetailRsp(MsgAllianceWarNodeDetailRsp? rsp) => AllianceWarMgr.Instance.UpdateNode(rsp?.node, rsp?.alliances ?? []);

    /// <summary>
    /// The answer to a retreat has the same shape as a node's details and renews the node in the
    /// same way.
    /// </summary>
    public static void HandleAllianceWarNodeRetreatRsp(MsgAllianceWarNodeDetailRsp? rsp) => AllianceWarMgr.Instance.UpdateNode(rsp?.node, rsp?.alliances ?? []);
}
