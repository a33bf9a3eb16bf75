/*
 * Passes replay traffic on: the replay and summary requests go out through CombatMessage, and a
 * replay that comes back goes to CombatMgr. The other handlers and actions here only leave their
 * name with Unbuilt.Note, and Reset does nothing.
 */
namespace Quarnel;

public sealed partial class BattleHistoryMgr
{
    public static BattleHistoryMgr Instance => World.State<BattleHistoryMgr>();

    public void HandleCombatBattleListRsp(MsgCombatBattleListRsp? rsp) => Unbuilt.Note("BattleHistoryMgr.HandleCombatBattleListRsp");

    /// <summary>
    /// A null reply is replaced by an empty message, so HandleLoadReplay gets an object either way.
    /// </summary>
    public void HandleCombatReplayRsp(MsgCombatReplayRsp? rsp) => CombatMgr.Instance.HandleLoadReplay(null, rsp ?? new());

    public void HandleCombatReplaySummaryRsp(MsgCombatReplaySummaryRsp? rsp) => Unbuilt.Note("BattleHistoryMgr.HandleCombatReplaySummaryRsp");

    public void SetCheatReported() => Unbuilt.Note("BattleHistoryMgr.SetCheatReported");

    public static void Reset() { }

    public void RequestCombatReplay(ReplayMode mode, long battleId) => CombatMessage.SendCombatReplayReq(mode, battleId);

    public void RequestPvPCombatShare(UIReplayInfo? info) => Unbuilt.Note("BattleHistoryMgr.RequestPvPCombatShare");

    public void RequestPvPCombatRevenge(UIReplayInfo? info) => Unbuilt.Note("BattleHistoryMgr.RequestPvPCombatRevenge");

    public void RequestCombatReplaySummary(string userId, long battleId) => CombatMessage.SendCombatReplaySummaryReq(userId, battleId);
}
