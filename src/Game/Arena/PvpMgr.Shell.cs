namespace Quarnel;

public static partial class PvpMgr
{
    public static void Init() => Unbuilt.Note("PvpMgr.Init");

    public static void Reset() { }

    public static void HanldeCombatOpponentListRsp(MsgCombatOpponentListRsp? rsp) => Unbuilt.Note("PvpMgr.HanldeCombatOpponentListRsp");

    public static void HandlePvpLeaderboardResponse(MsgPvpLeaderBoardRsp? rsp) => Unbuilt.Note("PvpMgr.HandlePvpLeaderboardResponse");

    public static void HandlePvpRefillResponse(MsgPvpRefillRsp? rsp) => Unbuilt.Note("PvpMgr.HandlePvpRefillResponse");

    public static void HandlePvpNodeRetreatResponse(MsgPvpNodeRetreatRsp? rsp) => Unbuilt.Note("PvpMgr.HandlePvpNodeRetreatResponse");

    public static void HandleUpdate() { }

    public static int GetTiersLevel(int rating) => 1;

    public static bool HasPvpDefendNodeInChapter(int chapter) => false;
}
