/*
 * Passes challenge replies on as an event and runs the daily reward. DailyLogin claims the reward
 * if it can be asked for and is not locked, and DisplayDailyLogin shows the calendar, at once or
 * after a successful claim. m_isClaimingGift joins the two: it is set before the request and
 * cleared by the display or by a failed claim, so calls in between return at once.
 */
namespace Quarnel;

public sealed partial class ManorMgr
{
    const float DAILY_LOGIN_DELAY = 0.5f;

    bool m_isClaimingGift;

    public event Action<MsgCombatPvpChallengeOpponentRsp>? onPvpChallengeResponse;

    public void HanldeCombatPvpChallengeOpponentRsp(MsgCombatPvpChallengeOpponentRsp? rsp)
    {
        if (rsp is not null) onPvpChallengeResponse?.Invoke(rsp);
    }

    /// <summary>Claims the day's reward, if it is still due, and shows the calendar.</summary>
    public void DailyLogin()
    {
        if (m_isClaimingGift) return;
        var daily = DailyLoginMgr.Instance;
        daily.isReqOpen = daily.CanReq() && !daily.IsLocked();
        if (!daily.isReqOpen)
        {
            DisplayDailyLogin();
            return;
        }
        m_isClaimingGift = true;
        PlayerMessage.SendDailyClaimReq(false, error =>
        {
            // On success the flag stays set through the delay, since DisplayDailyLogin clears it.
            // Otherwise nothing will be displayed, so it must be cleared here or later calls would
            // be turned away.
            if (error == ErrorCode.NONE && !QNetworkClient.IsAskerGone) Invoker.Instance.Invoke(DisplayDailyLogin, DAILY_LOGIN_DELAY);
            else m_isClaimingGift = false;
        });
    }

    void DisplayDailyLogin()
    {
        m_isClaimingGift = false;
        var isShown = ClientContext.Instance.IsNodeAbove(ContextNodeType.DailyLogin) || GameUI.CurrentScreen == "LuckTree";
        if (isShown) DailyLoginMgr.Instance.HandleLastClaimGetFromLogin();
        else ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.DailyLogin);
    }
}
