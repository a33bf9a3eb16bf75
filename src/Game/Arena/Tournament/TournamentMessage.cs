/*
 * Sends the tournament's requests and hands the replies to TournamentMgr and TournamentResMgr.
 * Each request names, in its call to Ask, the message that answers it; the handler for that
 * message unpacks it and does nothing if it is null. The handlers do not read the error code they
 * are given. Nothing is stored here: what a reply brings lives in the two managers.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

/// <summary>The tournament's requests, and where their replies go. One that was refused never comes here.</summary>
public static class TournamentMessage
{
    /// <summary>
    /// The one request here that takes a callback and passes once: false. TournamentMgr.EnterTower
    /// uses the callback to open the tower, or to let go of it if the error code is not NONE.
    /// </summary>
    public static void SendTournamentUpdateReq(Action<ErrorCode>? answered = null) =>
        Ask(MSG_TOURNAMENT_UPDATE_REQ, null, MSG_TOURNAMENT_UPDATE_RSP, answered, once: false);

    public static void SendTournamentApplyReq(List<TournamentApplySelectedHero>? heroes)
    {
        // Null means there is no choice to send; an empty list would still go out.
        if (heroes is null) return;
        var request = new MsgTournamentApplyReq();
        request.heroes.AddRange(heroes);
        Ask(MSG_TOURNAMENT_APPLY_REQ, request, MSG_TOURNAMENT_APPLY_RSP);
    }

    public static void SendTournamentFieldDetailReq() => Ask(MSG_TOURNAMENT_FIELD_DETAIL_REQ, null, MSG_TOURNAMENT_FIELD_DETAIL_RSP);

    public static void SendTournamentBanReq(List<string>? heroes)
    {
        if (heroes is null) return;
        var request = new MsgTournamentBanReq();
        // The ids are copied into the request, so later changes to the caller's list do not reach
        // it.
        request.heroes.AddRange(heroes);
        Ask(MSG_TOURNAMENT_BAN_REQ, request, MSG_TOURNAMENT_BAN_RSP);
    }

    public static void SendTournamentDeployReq() => Ask(MSG_TOURNAMENT_DEPLOY_REQ, null, MSG_TOURNAMENT_DEPLOY_RSP);

    public static void SendTournamentSaveDefenderTeamReq(int slot, DefenderInfo defender) =>
        Ask(MSG_TOURNAMENT_DEFENDER_TEAM_REQ, new MsgTournamentDefenderTeamReq { slot = slot, defender = defender }, MSG_TOURNAMENT_DEFENDER_TEAM_RSP);

    /// <summary>
    /// TournamentMgr.ReqRewards stands before this: it checks that a final record with rewards
    /// exists and remembers the tournament's start time, so the same prize is not asked for twice.
    /// A direct call goes round both checks.
    /// </summary>
    public static void SendTournamentRewardsReq() => Ask(MSG_TOURNAMENT_REWARD_REQ, null, MSG_TOURNAMENT_REWARD_RSP);

    /// <summary>The screens refresh in the middle of this, with the new free heroes and the rewards as they were.</summary>
    public static void HandleTournamentUpdateRsp(ErrorCode error, MsgTournamentUpdateRsp? rsp)
    {
        if (rsp is null) return;
        // Must come before HandleUpdate: the manager draws its candidates partly from this list,
        // and with the old one it would offer heroes who are no longer lent.
        TournamentResMgr.SetServerFreeHeroes(rsp.freeHeroes);
        TournamentMgr.Instance.HandleUpdate(rsp.startTime, rsp.endTime, rsp.applyTime, rsp.phase, rsp.participantsCount, rsp.person,
            rsp.banTime, rsp.depolyTime, rsp.battleTime, rsp.field);
        TournamentResMgr.SetServerRewards(rsp.rewards);
    }

    public static void HandleTournamentApplyRsp(ErrorCode error, MsgTournamentApplyRsp? rsp)
    {
        if (rsp is null) return;
        // A failed application is an ordinary reply with result false, not an error code. The
        // manager gets it too, along with the count and the person, before the player is warned.
        TournamentMgr.Instance.HandleApply(rsp.result, rsp.participantsCount, rsp.person);
        if (!rsp.result) GameUI.Warn("TOURNAMENT/TIP_APPLY_FAIL");
    }

    public static void HandleTournamentFieldDetailRsp(ErrorCode error, MsgTournamentFieldDetailRsp? rsp)
    {
        if (rsp is not null) TournamentMgr.Instance.HandleFieldDetail(rsp.banTime, rsp.depolyTime, rsp.battleTime, rsp.field);
    }

    public static void HandleTournamentBanRsp(ErrorCode error, MsgTournamentBanRsp? rsp)
    {
        if (rsp is not null) TournamentMgr.Instance.HandleBan(rsp.banTime, rsp.depolyTime, rsp.battleTime, rsp.field);
    }

    public static void HandleTournamentDeployRsp(ErrorCode error, MsgTournamentDeployRsp? rsp)
    {
        if (rsp is not null) TournamentMgr.Instance.HandleDeploy(rsp.banTime, rsp.depolyTime, rsp.battleTime, rsp.field);
    }

    public static void HandleTournamentDefenderTeamRsp(ErrorCode error, MsgTournamentDefenderTeamRsp? rsp)
    {
        // Saving a defence is answered with the same times and field as a deployment, so it takes
        // the same path through the manager.
        if (rsp is not null) TournamentMgr.Instance.HandleDeploy(rsp.banTime, rsp.depolyTime, rsp.battleTime, rsp.field);
    }

    /// <summary>
    /// Unlike the other replies this one comes without an error code. If result is false or the
    /// rewards are null or empty, HandleRewards opens no dialog.
    /// </summary>
    public static void HandleTournamentRewardsRsp(MsgTournamentRewardRsp? rsp)
    {
        if (rsp is not null) TournamentMgr.Instance.HandleRewards(rsp.result, rsp.rewards);
    }
}
