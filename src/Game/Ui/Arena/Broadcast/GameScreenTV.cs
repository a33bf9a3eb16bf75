/*
 * Presents other players' battles as TVMgr reports them through the TVI_ methods. Setting
 * PassbyObject starts the channel; from then on the manager hands over matches and moments, and
 * SetTvState records which overlay is wanted. OnFrame runs the countdown, sends waiting hearts,
 * joins the chat room and brings up the gem button. m_tvUIData holds the current match, while
 * m_finishedMatch keeps the one whose result is on view. Disabling the screen stops the watching
 * and resets the overlays.
 */
namespace Quarnel;

/// <summary>Other players' battles on a channel, with those who watch them. The manager says what happens; this screen shows it and brings hearts and gems.</summary>
public sealed partial class GameScreenTV : Component, IGameScreen, TvInterface
{
    enum TvState { Unknown, TvIntro, NoMatch, MatchIntro, Playing, MatchResults, Stop }

    public Node? m_backdrop, chatRoot;
    public UITvIntro m_tvIntroScreen = null!;
    public UITvMatchIntro m_tvMatchIntroScreen = null!;
    public UITvMatchResult m_tvMatchResult = null!;
    public UITvHUD m_tvHud = null!;
    public UITvCombatStats m_tvCombatStats = null!;
    public Button? btnClose, btnHeart, btnChannel, btnGem, btnStats;
    public Label? lblChannel, lblPlayerNextCombat;
    public UICheerFxMgr cheerFxMgr = null!;

    /// <summary>
    /// Null when no match is known, such as after a channel change.
    /// </summary>
    TVUIData? m_tvUIData;
    /// <summary>Whose result is shown, while the next one is on its way already.</summary>
    TVUIData? m_finishedMatch;
    /// <summary>
    /// The state that is wanted; the overlay on view may lag behind it while the last one fades.
    /// </summary>
    TvState m_tvState;
    /// <summary>Seconds to whatever the overlays announce.</summary>
    float m_displayMatchTimer;
    /// <summary>Until the gem can be taken.</summary>
    GameTimer? m_timer;

    public string Context { get; set; } = "";

    /// <summary>
    /// The value itself is not used; setting it is the signal to start.
    /// </summary>
    public object? PassbyObject { set => SetContent(); }

    public void TVI_Stop() => SetTvState(TvState.Stop);

    public void TVI_NoMatchAvailable(float timeToNextMatch)
    {
        Log.Info("  No Match Available ");
        SetTvState(TvState.NoMatch);
        // After SetTvState, which clears the match and with it this timer. With 24 the overlays
        // count down to the next match; with 0 they say that none was found.
        m_displayMatchTimer = timeToNextMatch;
        var isComing = timeToNextMatch > 0;
        if (isComing) m_tvMatchIntroScreen.SetIntroNextMatch(timeToNextMatch);
        else m_tvMatchIntroScreen.SetIntroNoMatch();
        m_tvIntroScreen.SetInfo(UIUtility.GetLocal(isComing ? "TV/TV_NEXT" : "TV/TV_NO_MATCH_FOUND"));
    }

    public void TVI_SetMatchInfo(TVUIData data) => SetMatchInfo(data);

    public void TVI_ShowIntro(float timeToMatch)
    {
        // May be set before SetTvState here, since MatchIntro does not clear the match.
        m_displayMatchTimer = timeToMatch;
        if (timeToMatch > 0) m_tvMatchIntroScreen.SetDisplayStart(timeToMatch);
        else m_tvMatchIntroScreen.ClearDisplayInfo();
        SetTvState(TvState.MatchIntro);
    }

    public void TVI_ShowResults(float timeRemaining)
    {
        m_displayMatchTimer = timeRemaining;
        // Taken now because SetMatchInfo may overwrite m_tvUIData while the result is still on
        // view.
        m_finishedMatch = m_tvUIData;
        m_tvMatchResult.SetContent(m_finishedMatch);
        m_tvMatchResult.SetInfo(UIUtility.GetLocal("TV/TV_NEXT"));
        SetTvState(TvState.MatchResults);
    }

    /// <summary>Nobody leaves in the middle of that.</summary>
    public void TVI_CombatLoading()
    {
        ShowDoors(false);
        // The open question may be the one about leaving or changing channel, whose buttons have
        // just been hidden.
        if (GameUI.IsPrompting) GameUI.CloseDialog(GameUI.GetCurDialogName()!);
    }

    public void TVI_CombatLoaded() => ShowDoors(true);

    public void TVI_CombatStart()
    {
        btnHeart.Show(true);
        SetTvState(TvState.Playing);
    }

    public void TVI_CombatSyncing(bool syncing)
    {
        if (syncing) m_tvMatchIntroScreen.SetDisplaySyncing();
        else m_tvMatchIntroScreen.ClearDisplayInfo();
    }

    public void TVI_HandleHeartStreamerRsp(string toUser, int hearts) => Log.Info($"HandleHeartStreamerRsp - user:{toUser} - heart:{hearts}");

    public void TVI_HandleHeartStreamerChatMessage(int requestCount) => cheerFxMgr.PlayCheerFx(requestCount);

    public void TVI_TVChannelChanged(TVChannelRes channel)
    {
        SetChannelName();
        // The argument brings the new chat room, which is compared with the one noted for the old
        // channel.
        MoveToRoomOf(channel);
        SetTvState(TvState.TvIntro);
    }

    /// <summary>
    /// Tells the manager whether it may load: a result or match intro must first be fully shown,
    /// while other states hold nothing back.
    /// </summary>
    public bool TVI_IsReadyForLoading() => m_tvState switch
    {
        TvState.MatchResults => m_tvMatchResult.IsShown,
        TvState.MatchIntro => m_tvMatchIntroScreen.IsShown,
        _ => true,
    };

    protected override void OnCreated()
    {
        // First, because SetTvState and OnDisabled use the state machine it creates.
        BuildStates();
        btnClose?.OnClick.Add(AskToLeave);
        btnChannel?.OnClick.Add(AskToChangeChannel);
        btnHeart?.OnClick.Add(SendHeart);
        btnGem?.OnClick.Add(TakeGem);
        btnStats?.OnClick.Add(OpenStats);
    }

    protected override void OnEnabled()
    {
        // Unknown makes the next OnFrame ask for the intro, unless a state has been set by then.
        m_tvState = TvState.Unknown;
        btnGem.Show(false);
        // A static hook, so OnDisabled must take it back or it would keep pointing at this screen.
        TVMgr.HandleGemClickDelegate = PlayGemEffect;
    }

    protected override void OnDisabled()
    {
        // Stops the watching only if the manager still serves this screen; one that has moved on
        // to another is left alone.
        if (!GameCore.IsQuiting && ReferenceEquals(TVMgr.Instance.TvInf, this)) StopWatching();     // a late reply may lead him elsewhere
        TVMgr.HandleGemClickDelegate = null;
        m_tvState = TvState.Unknown;
        m_tvIntroScreen.Reset();
        m_tvMatchIntroScreen.Reset();
        m_tvMatchResult.Reset();
        m_tvHud.Reset();
        m_backdrop.Show(false);
        m_tvCombatStats.Show(false);
        // Leaves the running state, whose exit hides its overlay, so the machine is at rest when
        // the screen is enabled again.
        m_sm.Transition(k_stateIdle);
    }

    protected override void OnFrame()
    {
        if (m_displayMatchTimer > 0) CountDown();
        if (m_tvState == TvState.Unknown) SetTvState(TvState.TvIntro);
        HandleHeartRequest(forceRequest: false);
        EnterChatRoom();
        // Covers both no timer and one that still runs. Once the time is up the timer is dropped,
        // so the gem button is brought up a single time.
        if (m_timer is not { Remaining: <= 0 }) return;
        m_timer = null;
        btnGem.Show(true);
    }

    /// <summary>
    /// Without a local player the channel is 0.
    /// </summary>
    static int Channel => PlayerMgr.GetLocalPlayer()?.tvChannel ?? 0;

    void SetContent()
    {
        SetNextCombatInfo(m_tvUIData);
        ShowDoors(true);
        btnHeart.Show(false);
        TVMgr.Instance.StartTV(this, Channel);
        SetTvState(TvState.TvIntro);
        SetChannelName();
        // Cleared so that the next OnFrame enters the room for this channel.
        enterChatRoom = false;
    }

    /// <summary>The last match's result may still be fading, so nothing of this one may be written there.</summary>
    void SetMatchInfo(TVUIData? match)
    {
        m_tvUIData = match;
        btnHeart.Show(false);
        m_tvMatchIntroScreen.SetContent(match);
        m_tvMatchIntroScreen.ClearDisplayInfo();
        m_tvIntroScreen.SetInfo("");
        m_tvIntroScreen.SetNumber("");
        m_tvHud.SetContent(match);
        // Cleared with the old match, so its countdown does not write into the overlays of the new
        // one.
        m_displayMatchTimer = 0;
        SetNextCombatInfo(match);
        InitRewardCode();
    }

    void InitRewardCode()
    {
        btnGem.Show(false);
        // Less than 1 means no gem for this match and no timer; 30 would bring the button after 30
        // seconds.
        m_timer = TVMgr.Instance.TVRewardDisplayTime() is >= 1 and var seconds ? new(seconds, 1) : null;
    }

    void SetNextCombatInfo(TVUIData? match)
    {
        // Builds "Wenna Weaver", the versus word and "Tove Tinker" when the next enemy is known,
        // takes the campaign stop in his place when there is one, and otherwise leaves the name
        // alone. No next player empties the label.
        var fight = match?.NextPlayerInfo?.name ?? "";
        var versus = UIUtility.GetLocal("BATTLE_RESULT_VS");
        if (fight != "" && match!.NextEnemyInfo is { } enemy) fight = $"{fight} {versus} {enemy.name}";
        else if (fight != "" && match!.NextCampaignName != "") fight = $"{fight} {versus} {TVUIData.NameOfStop(match.NextCampaignName, match.NextCampaignTier)}";
        lblPlayerNextCombat.Write(fight == "" ? "" : UIUtility.Format(UIUtility.GetLocal("TV/SCREEN_NEXTFIGHT"), fight, ""));
    }

    void SetChannelName() => lblChannel.Write(UIUtility.Format(UIUtility.GetLocal("TV/SCREEN_CHANNEL"), TVChannelRes.GetChannelName(Channel)));

    void ShowDoors(bool isShown)
    {
        btnClose.Show(isShown);
        btnChannel.Show(isShown);
        lblChannel.Show(isShown);
    }

    void CountDown()
    {
        m_displayMatchTimer -= Clock.Delta;
        // The last step can fall below zero, so it is cut off there and shows "0"; 4.6 shows as
        // "5".
        var seconds = MathF.Round(MathF.Max(0, m_displayMatchTimer)).ToString("f0");
        m_tvMatchResult.SetNumber(seconds);
        m_tvIntroScreen.SetNumber(seconds);
    }
}
