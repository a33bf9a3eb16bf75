namespace Quarnel;

/// <summary>Shows the recorded battles of a channel, in step with everybody else who watches it.</summary>
public sealed partial class TVMgr : Component
{
    sealed class Shared
    {
        public TVMgr? s_instance;
        public Action? HandleGemClickDelegate;
    }

    const string k_EnableTVNotification = "EnableTVNotification", SEEN = "seen";
    const float REST = 1;

    KeyValueLoader? m_tvConfig;
    float m_restTime;
    /// <summary>The player has gone while a battle was being set up: it can only be put away when that is done.</summary>
    bool m_isLeftLoading;

    static Shared S => World.State<Shared>();

    public static TVMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("TVMgr").Add<TVMgr>());

    /// <summary>How the screen shows that somebody has found the gem.</summary>
    public static Action? HandleGemClickDelegate { get => S.HandleGemClickDelegate; set => S.HandleGemClickDelegate = value; }

    /// <summary>The player may not watch yet.</summary>
    public static bool TVLevelLimit =>
        !GameCore.Configuration.GetBool("TVEnable", true) || PlayerMgr.LocalPlayerLevel < GameCore.Configuration.GetInt("TVLevelLimit", 5);

    /// <summary>He has not been there yet.</summary>
    public static bool EnableTVNotification => Told.IsNew(k_EnableTVNotification, SEEN);

    public static void NoteVisit() => Told.Note(k_EnableTVNotification, SEEN);

    public KeyValueLoader TvConfig
    {
        get
        {
            if (m_tvConfig is null)
            {
                m_tvConfig = new();
                m_tvConfig.LoadData("TvConfig");
            }
            return m_tvConfig;
        }
    }

    /// <summary>Seconds from a replay's line-ups to its first command.</summary>
    public float ReplayStartDelayTime => TvConfig.GetFloat("ReplayStartDelayTime", 4);
    /// <summary>Seconds from its last command to its end.</summary>
    public float ReplayEndDelayTime => TvConfig.GetFloat("ReplayEndDelayTime", 3);

    public TVChannelRes? CurrentChannel { get; private set; }
    /// <summary>A battle that the player may show. He is asked at home, and in no lesson.</summary>
    public UIStreamerPerspectiveInfo? StreamerPerspectiveinfo { get; set; }
    public TvInterface? TvInf { get; private set; }

    /// <summary>The last word of the server; null while it is asked.</summary>
    public TVMatchResponse? TVStatusResponse { get; private set; }

    public bool TvEnabled => !m_sm.IsState(k_stateClose);
    public bool TvReadyForPlay => m_sm.IsState(k_statePlay) || m_sm.IsState(k_stateSyncTv);
    public bool TvIsSyncing => m_sm.IsState(k_stateSyncTv) || m_sm.IsState(k_stateSyncTvExitDelay);

    public void StartTV(TvInterface? tvIf, int channelID)
    {
        if (!Live.Exists(tvIf)) return;
        TvInf = tvIf;
        CurrentChannel = TVChannelRes.GetChannel(channelID);
        m_isLeftLoading = false;
        if (TvEnabled) Log.Error($"TvMgr - StartTV while not Idle: {m_sm.State}");
        Log.Info("TvMgr - Start");
        BeginAnew();
        m_sm.Transition(k_stateStart);
    }

    public void StopTV()
    {
        Log.Info("TvMgr - Stop");
        m_sm.Transition(k_stateStop);
    }

    public void CloseTV()
    {
        TvInf = null;
        Log.Info("TvMgr - Close");
        m_isLeftLoading = m_infoProvider is null && m_loadingState is LoadingState.Loading or LoadingState.Preloading;
        m_sm.Transition(k_stateClose);
        LeaveCombatReplay();
    }

    /// <summary>An answer that comes when nobody watches any more only counts for the next time.</summary>
    public void ChangeTVChannel(int channelID)
    {
        Log.Info($"TVMgr - ChangeTVChannel:{channelID}");
        CurrentChannel = TVChannelRes.GetChannel(channelID);
        PlayerMgr.GetLocalPlayer()?.tvChannel = channelID;
        if (!TvEnabled) return;
        TvInf?.TVI_TVChannelChanged(CurrentChannel);
        BeginAnew();
        m_sm.Transition(k_stateChangeChannel);
    }

    public void HandleRequestResponse(MsgTVMatchRsp? response)
    {
        if (response is not null) TVStatusResponse = new(response);
    }

    /// <summary>The broadcast goes on as with an empty channel.</summary>
    public void HandleRefusal()
    {
        if (m_sm.IsState(k_stateRequesting)) m_sm.Transition(k_stateNoMatch);
    }

    /// <summary>The broadcast has stopped for the change, so it begins again where it was.</summary>
    public void HandleChangeRefused()
    {
        if (m_sm.IsState(k_stateStop) && CurrentChannel is { } channel) ChangeTVChannel(channel.Id);
    }

    public void HandleHeartStreamerRsp(MsgTVHeartStreamerRsp? rsp)
    {
        if (rsp is not null) TvInf?.TVI_HandleHeartStreamerRsp(rsp.toUser ?? "", rsp.hearts);
    }

    /// <summary>Other viewers cheer for a battle, which may be over here already.</summary>
    public void HandleHeartStreamerChatMessage(long battleId, int requsetCount)
    {
        if (requsetCount > 0 && TVStatusResponse?.BattleInfo?.BattleId == battleId) TvInf?.TVI_HandleHeartStreamerChatMessage(requsetCount);
    }

    public void HandleGemClickChatMessage() => HandleGemClickDelegate?.Invoke();

    public void HandleClaimReward()
    {
        if (TVStatusResponse is { RewardCode: { Length: > 0 } code } && PlayerMgr.GetLocalPlayer() is { } player)
            PromoCodeMgr.HandleUsePromoCodeReq(code, player.tvChannel);
    }

    /// <summary>Seconds until the reward is offered; 0 if there is none.</summary>
    public int TVRewardDisplayTime() => TVStatusResponse?.RewardDisplayTime ?? 0;

    protected override void OnCreated() => BuildStates();

    protected override void OnFrame()
    {
        if (StreamerPerspectiveinfo is { } offer)
        {
            CountRest();
            if (m_restTime > REST) Show(offer);
        }
        if (!TvEnabled)
        {
            if (m_isLeftLoading && m_infoProvider is not null) LeaveCombatReplay();
            return;
        }
        m_pendingWaitTime = MathF.Max(0, m_pendingWaitTime - Clock.Delta);
    }

    /// <summary>The way from a battle to a screen leads through the town, where nobody stops then.</summary>
    void CountRest() => m_restTime = ManorMgr.IsAtLeisure ? m_restTime + Clock.Delta : 0;

    void Show(UIStreamerPerspectiveInfo offer)
    {
        Log.Info("Open Dialog StreamerPerspective");
        if (GameUI.OpenDialog("StreamerPerspective", offer) != GameUI.OpenDialogResult.RequireIdle) StreamerPerspectiveinfo = null;
    }

    void BeginAnew()
    {
        m_isFirstRequest = true;
        m_currentSeqNum = 0;
    }
}
