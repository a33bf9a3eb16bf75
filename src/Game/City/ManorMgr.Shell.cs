/*
 * Answers the manor's calls by noting their names through Unbuilt.Note, while entering, leaving
 * and Reset do nothing. The replies are not read, so a null one is taken like any other. No call
 * depends on an earlier one.
 */
namespace Quarnel;

public sealed partial class ManorMgr : IClientState
{
    /// <summary>
    /// World.State holds the object, so callers in the same world share it and no static field is
    /// needed.
    /// </summary>
    public static ManorMgr Instance => World.State<ManorMgr>();

    public static void Init() => Unbuilt.Note("ManorMgr.Init");

    public static void Request(string? customTag, ManorMode mode) => Unbuilt.Note("ManorMgr.Request");

    public void OnEnterState() { }

    public void OnExitState() { }

    public static void Reset() { }

    public void HanldeCombatPvpChallengeOpponentRsp(MsgCombatPvpChallengeOpponentRsp? rsp) => Unbuilt.Note("ManorMgr.HanldeCombatPvpChallengeOpponentRsp");

    public void HandleManorEnterRsp(MsgManorEnterRsp? rsp) => Unbuilt.Note("ManorMgr.HandleManorEnterRsp");

    public void HandleManorGatherRsp(MsgManorGatherRsp? rsp) => Unbuilt.Note("ManorMgr.HandleManorGatherRsp");

    public void HandleManorBuildCancelRsp(MsgManorBuildCancelRsp? rsp) => Unbuilt.Note("ManorMgr.HandleManorBuildCancelRsp");

    public void HandleChanegeThemeRsp(MsgChangeThemeRsp? rsp) => Unbuilt.Note("ManorMgr.HandleChanegeThemeRsp");

    public void SafeEnterManor() => Unbuilt.Note("ManorMgr.SafeEnterManor");
}
