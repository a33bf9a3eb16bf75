using static net.quarnel.proto.MessageId;

namespace Quarnel;

public static partial class AllianceMessage
{
    public static void SendAllianceWarDetailReq() => AskOfHouse(MSG_ALLIANCE_WAR_DETAIL_REQ, MSG_ALLIANCE_WAR_DETAIL_RSP, refused: _ => AllianceWarMgr.Instance.HandleRefusal());

    public static void SendAllianceWarStartReq(long opponentId) => AskOfHouse(MSG_ALLIANCE_WAR_START_REQ, MSG_ALLIANCE_WAR_START_RSP, new MsgAllianceWarStartReq { opponentId = opponentId });

    public static void SendAllianceWarInfoReq() => AskOfHouse(MSG_ALLIANCE_WAR_INFO_REQ, MSG_ALLIANCE_WAR_INFO_RSP);

    public static void SendAllianceWarLeaderBoardReq() => AskOfHouse(MSG_ALLIANCE_WAR_LEADER_BOARD_REQ, MSG_ALLIANCE_WAR_LEADER_BOARD_RSP);

    public static void SendAllianceWarSaveDefenseTeamReq(string node, DefenderInfo defender) =>
        AskOfHouse(MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_REQ, MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_RSP, new MsgAllianceWarSaveDefenseTeamReq { node = node, defender = defender });

    public static void SendAllianceWarNodeDetailReq(string node) => AskOfHouse(MSG_ALLIANCE_WAR_NODE_DETAIL_REQ, MSG_ALLIANCE_WAR_NODE_DETAIL_RSP, new MsgAllianceWarNodeDetailReq { node = node });

    public static void SendAllianceWarNodeRetreatReq(string node) => AskOfHouse(MSG_ALLIANCE_WAR_RETREAT_NODE_REQ, MSG_ALLIANCE_WAR_RETREAT_NODE_RSP, new MsgAllianceWarNodeDetailReq { node = node });

    public static void HandleAllianceWarDetailRsp(MsgAllianceWarDetailRsp? rsp)
    {
        if (rsp?.war is not { } war) return;
        Manager.UpdateWar(war);
        AllianceWarMgr.Instance.UpdateWar(war);
    }

    public static void HandleAllianceWarStartRsp(MsgAllianceWarStartRsp? rsp) =>
        Manager.UpdateWarInfo(rsp?.warId ?? 0, rsp?.startTime ?? 0, AllianceWarState.AllianceWarInProcess);

    public static void HandleAllianceWarInfoRsp(MsgAllianceWarInfoRsp? rsp) => Manager.UpdateWarInfo(rsp?.war, rsp?.canWar ?? false);

    public static void HandleAllianceWarLeaderBoardRsp(MsgAllianceWarLeaderBoardRsp? rsp) => Manager.HandleAllianceWarLeaderBoardRsp(rsp);

    /// <summary>The client has what it has sent.</summary>
    public static void HandleAllianceWarSaveDefenseTeamRsp(MsgAllianceWarSaveDefenseTeamRsp? rsp) { }

    public static void HandleAllianceWarNodeDetailRsp(MsgAllianceWarNodeDetailRsp? rsp) => AllianceWarMgr.Instance.UpdateNode(rsp?.node, rsp?.alliances ?? []);

    public static void HandleAllianceWarNodeRetreatRsp(MsgAllianceWarNodeDetailRsp? rsp) => AllianceWarMgr.Instance.UpdateNode(rsp?.node, rsp?.alliances ?? []);
}
