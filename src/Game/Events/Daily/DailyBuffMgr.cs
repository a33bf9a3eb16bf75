namespace Quarnel;

/// <summary>The bonus that the player may start once a day. The server says how long it still runs, the client counts down.</summary>
public static class DailyBuffMgr
{
    sealed class Shared
    {
        public long endTime;
        public float m_initialTime;
        public Action? OnDailyBuffChangeCity, OnDailyBuffChangeCampaign, OnDailyBuffTimeChanged;
    }
    static Shared S => World.State<Shared>();

    /// <summary>Seconds that were left when it was told: 0 while it can be had, below 0 when it is over for today.</summary>
    public static long endTime { get => S.endTime; set => S.endTime = value; }

    public static event Action? OnDailyBuffChangeCity { add => S.OnDailyBuffChangeCity += value; remove => S.OnDailyBuffChangeCity -= value; }
    public static event Action? OnDailyBuffChangeCampaign { add => S.OnDailyBuffChangeCampaign += value; remove => S.OnDailyBuffChangeCampaign -= value; }
    public static event Action? OnDailyBuffTimeChanged { add => S.OnDailyBuffTimeChanged += value; remove => S.OnDailyBuffTimeChanged -= value; }

    public static void DailyBuffReq() => QNetworkClient.Ask(MessageId.MSG_DAILY_BUFF_REQ, null, MessageId.MSG_DAILY_BUFF_RSP);

    public static void DailyBuffUpdateReq() => QNetworkClient.Ask(MessageId.MSG_DAILY_BUFF_UPDATE_REQ);

    public static void HandleDailyBuffRsp(MsgDailyBuffRsp? rsp)
    {
        if (rsp is null) return;
        endTime = rsp.remainingTime;
        SetInitialTime();
        HandleDailyBuffRemainingChanged();
    }

    public static void SetInitialTime() => S.m_initialTime = QUtility.realtimeSinceStartup;

    public static void HandleDailyBuffRemainingChanged()
    {
        S.OnDailyBuffChangeCity?.Invoke();
        S.OnDailyBuffChangeCampaign?.Invoke();
        S.OnDailyBuffTimeChanged?.Invoke();
    }

    /// <summary>Below 0 once the time has run out and the server has not said what comes now.</summary>
    public static float GetRemainingTime() => endTime <= 0 ? endTime : endTime - (QUtility.realtimeSinceStartup - S.m_initialTime);

    public static string GetDailyBuffIcon() => GameCore.Configuration.Get("DailyBuffIcon", "icon_daily_buff");

    public static void HandleTriggerDailyBuff() =>
        GameUI.Prompt(UIUtility.GetLocal("DAILYBUFF/CONTENT"), UIUtility.GetLocal("DAILYBUFF/TITLE"), static (bool yes) =>
        {
            if (yes) DailyBuffReq();
            else GameUI.ClosePrompt();
        });

    public static bool CanBuyDailyBoost() => CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get("DailyBuffUnlock", ""), checkStar: false);
}
