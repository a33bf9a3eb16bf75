/*
 * Takes the tournament's replies and one request about a defender team, and for each of them
 * passes a fixed text with the method's own name to Unbuilt.Note. The arguments are not read, so
 * neither an error code nor a null reply changes the outcome here. The class keeps no state, and
 * its calls need no order among themselves.
 */
namespace Quarnel;

public static partial class TournamentMessage
{
    public static void HandleTournamentUpdateRsp(ErrorCode code, MsgTournamentUpdateRsp? rsp) => Unbuilt.Note("TournamentMessage.HandleTournamentUpdateRsp");

    public static void HandleTournamentApplyRsp(ErrorCode code, MsgTournamentApplyRsp? rsp) => Unbuilt.Note("TournamentMessage.HandleTournamentApplyRsp");

    public static void HandleTournamentFieldDetailRsp(ErrorCode code, MsgTournamentFieldDetailRsp? rsp) => Unbuilt.Note("TournamentMessage.HandleTournamentFieldDetailRsp");

    public static void HandleTournamentBanRsp(ErrorCode code, MsgTournamentBanRsp? rsp) => Unbuilt.Note("TournamentMessage.HandleTournamentBanRsp");

    public static void HandleTournamentDeployRsp(ErrorCode code, MsgTournamentDeployRsp? rsp) => Unbuilt.Note("TournamentMessage.HandleTournamentDeployRsp");

    public static void HandleTournamentDefenderTeamRsp(ErrorCode code, MsgTournamentDefenderTeamRsp? rsp) => Unbuilt.Note("TournamentMessage.HandleTournamentDefenderTeamRsp");

    /// <summary>
    /// There is no ErrorCode here, so a caller has to deal with a failed request before it gets
    /// this far.
    /// </summary>
    public static void HandleTournamentRewardsRsp(MsgTournamentRewardRsp? rsp) => Unbuilt.Note("TournamentMessage.HandleTournamentRewardsRsp");

    public static void SendTournamentSaveDefenderTeamReq(int slot, DefenderInfo defender) => Unbuilt.Note("TournamentMessage.SendTournamentSaveDefenderTeamReq");
}
