/*
 * Handles sharing, the opponent's menu, cheat reports and revenge for a row of the battle history.
 * Revenge has two ways: with a ticket it opens the team editor, without one it asks the server
 * first, then OfferTickets shows the price and HandleFillTicket buys.
 */
namespace Quarnel;

/// <summary>What a row of the history offers besides its replay.</summary>
public sealed partial class BattleHistoryMgr
{
    public void RequestPvPCombatShare(UIReplayInfo? info)
    {
        if (info is null) return;
        m_curReplayInfo = info;
        var title = UIUtility.Format(UIUtility.GetLocal("BATTLE_HISTORY_VS"), info.attacker.name, info.defender.name);
        GamePanelChat.ShareReplay(info.userId, info.battleId, title);
    }

    public void RequestPvPSubMenu(UIReplayInfo info)
    {
        var other = info.isDefender ? info.attacker : info.defender;
        // For a defender a revengeId, if there is one, goes before the attacker's own id, while
        // the name and portrait still come from the attacker.
        var attackerId = info.revengeId != "" ? info.revengeId : info.attacker.userId;
        GameDialogRemoteUserMenu.Open(new RemoteUserMenuInfo
        {
            UserId = info.isDefender ? attackerId : info.opponentUserId,
            UserName = other.name,
            UserPortrait = other.icon,
            UserFrame = other.iconFrame,
            UserLevel = other.level,
            UserInfo = UIUtility.GetLocal("LEVEL_WITH_COLON") + other.level,
            IsFromPVP = true,
        }, showLike: false);
    }

    public void RequestPvPCheatReport(UIReplayInfo info) => GameUI.Prompt(
        UIUtility.GetLocal("REPLAY/CHEAT_REPORT_CONTENT"), UIUtility.GetLocal("REPLAY/CHEAT_REPORT_TITLE"), (bool isSure) =>
        {
            if (isSure) SystemMessage.SendCheatReportReq(info.battleId, error =>
            {
                // The row is marked only once the server has accepted the report, so after an
                // error it stays as it was.
                if (error == ErrorCode.NONE) info.SetCheatReported();
            });
        }, UIUtility.GetLocal("REPLAY/CHEAT_REPORT"));

    /// <summary>Without a ticket the player is offered some, at the price that the realm names now.</summary>
    public void RequestPvPCombatRevenge(UIReplayInfo? info)
    {
        if (info is null || LocalPlayer is not { } player) return;
        if (player.GetResource(ResourceType.ResPvpTicket) > 0)
        {
            GameUI.CloseDialog("PVPNode");
            ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new() { Snapshot = new PvpRevengeEditTeamSnapshot(info) });
            return;
        }
        // Only a query: nothing is bought until the player agrees in the prompt that OfferTickets
        // opens.
        PlayerMessage.SendPvpRefillReq(query: true, OfferTickets);
    }

    static void OfferTickets(ErrorCode error)
    {
        // The answer comes later, when whoever asked may be gone; then no prompt is opened.
        if (error != ErrorCode.NONE || QNetworkClient.IsAskerGone) return;
        var cost = PvpMgr.GetRefillCost(PvpMgr.RefillCount);
        var offer = UIPVPRefillViewInfo.Of(PlayerMgr.GetResourceLimit(ResourceType.ResPvpTicket), cost);
        // The lambda keeps this cost, so the price shown is the one handed to BuyTickets.
        GameUI.PromptGemCost(UIUtility.GetLocal("PVP/REFILL_TITLE"), offer.desc, cost, UIUtility.GetGemIcon(), () => HandleFillTicket(cost), context: "revenge_pvp_fresh");
    }

    static void HandleFillTicket(int cost)
    {
        if (LocalPlayer is { } player && !PVPNodeSnapShot.BuyTickets(player, cost)) PVPNodeSnapShot.Offer(GameThing.GameGemCurrency, "revenge_pvp_fresh");
    }
}
