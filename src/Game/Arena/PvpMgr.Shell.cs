/*
 * Answers the arena's calls with fixed values and keeps no state. Init, the reply handlers and
 * OpenNodeDialog just hand their name to Unbuilt.Note, while Reset, RequestUpdate and HandleUpdate
 * do nothing. Callers thus see a ground without holder, defence, points or notices.
 */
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

    /// <summary>
    /// Level 1 for each rating, so a caller has a level to work with.
    /// </summary>
    public static int GetTiersLevel(int rating) => 1;

    public static bool HasPvpDefendNodeInChapter(int chapter) => false;

    /// <summary>
    /// Both accessors are empty: a subscriber is neither kept nor called.
    /// </summary>
    public static event Action? onUpdate { add { } remove { } }

    public static void RequestUpdate() { }

    public static string? GetNodeOpponentName(int chapter, int index) => null;

    public static bool HasDefense(int chapter) => false;

    public static bool HasDefensePoint(int chapter) => false;

    public static bool HasHitNotice(int chapter) => false;

    public static float GetDefenderPointPrecent(int chapter) => 0;

    public static void OpenNodeDialog(int chapter, int index, bool force) => Unbuilt.Note("PvpMgr.OpenNodeDialog");
}
