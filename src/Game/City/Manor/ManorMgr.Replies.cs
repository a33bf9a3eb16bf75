namespace Quarnel;

public sealed partial class ManorMgr
{
    const float DAILY_LOGIN_DELAY = 0.5f;

    public event Action<MsgCombatPvpChallengeOpponentRsp>? onPvpChallengeResponse;

    public void HanldeCombatPvpChallengeOpponentRsp(MsgCombatPvpChallengeOpponentRsp? rsp)
    {
        if (rsp is not null) onPvpChallengeResponse?.Invoke(rsp);
    }

    /// <summary>Claims the day's reward, if it is still due, and shows the calendar.</summary>
    public void DailyLogin()
    {
        var daily = DailyLoginMgr.Instance;
        daily.isReqOpen = daily.CanReq();
        if (!daily.isReqOpen)
        {
            DisplayDailyLogin();
            return;
        }
        PlayerMessage.onDailyRewardRsp -= OnHandleDailyRewardRsp;
        PlayerMessage.onDailyRewardRsp += OnHandleDailyRewardRsp;
        PlayerMessage.SendDailyClaimReq(false);
    }

    void OnHandleDailyRewardRsp(int monthOfDay, QDate date, List<GameThingInfo> rewards)
    {
        PlayerMessage.onDailyRewardRsp -= OnHandleDailyRewardRsp;
        DailyLoginMgr.Instance.lastDailyRewards = rewards;
        if (PlayerMgr.GetLocalPlayer() is { } player) (player.lastClaimDailyDate, player.monthClaimDailyRewardCount) = (date, monthOfDay);
        Invoker.Instance.Invoke(DisplayDailyLogin, DAILY_LOGIN_DELAY);
    }

    void DisplayDailyLogin()
    {
        var isShown = ClientContext.Instance.IsNodeAbove(ContextNodeType.DailyLogin) || GameUI.CurrentScreen == "LuckTree";
        if (isShown) DailyLoginMgr.Instance.HandleLastClaimGetFromLogin();
        else ClientContext.Instance.SwitchIn(ContextNodeType.DailyLogin);
    }
}
