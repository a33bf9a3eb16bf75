/*
 * Runs a channel's broadcast as a state machine: Requesting asks the server, PreScreen shows the
 * intro, Loading sets up the battle, WaitPreScreen or SyncTv leads to Play, and PostScreen and
 * NextLoading fill the rest of the turn until the next request. The server's answer arrives in
 * TVStatusResponse, the finished set-up through TvCombatLoaded and the battle's end through
 * TvCombatComplete; the update steps poll what the first two leave behind. BuildStates has to run
 * before any transition or state query, as m_sm is null until then.
 */
namespace Quarnel;

/// <summary>The round from one match to the next.</summary>
public sealed partial class TVMgr
{
    const string k_stateClose = "Close", k_stateStart = "Start", k_stateRequesting = "Requesting", k_statePending = "Pending", k_statePreScreen = "PreScreen",
        k_stateLoading = "Loading", k_stateLoadError = "LoadError", k_stateWaitPreScreen = "WaitPreScreen", k_statePlay = "Play", k_statePostScreen = "PostScreen",
        k_stateNextLoading = "NextLoading", k_stateNoMatch = "NoMatch", k_stateSyncTv = "SyncTv", k_stateSyncTvExitDelay = "SyncTvExitDelay",
        k_stateStop = "Stop", k_stateChangeChannel = "ChangeChannel";

    /// <summary>
    /// Preloading and Preloaded belong to a battle begun in NextLoading, ahead of its match. Load
    /// does not start over these two or Failed, but goes through LoadError first.
    /// </summary>
    enum LoadingState { Unknown, Loading, Loaded, Preloading, Preloaded, Failed }

    /// <summary>A match's turn on the channel, by the local clock.</summary>
    sealed class TvTimeHelper(float totalMatchTime, float currentMatchTime)
    {
        /// <summary>
        /// With a total of 90 and 30 gone, the end lies 60 seconds from now. As the end is kept and
        /// not a count, nothing has to be updated each frame.
        /// </summary>
        readonly double m_endOfCycleTime = World.Current.Time.RealNow - currentMatchTime + totalMatchTime;

        /// <summary>Seconds; below 0 once its turn is over.</summary>
        public float TimeRemaining() => (float)(m_endOfCycleTime - World.Current.Time.RealNow);
    }

    SimpleStateMachine m_sm = null!;
    TvTimeHelper m_tvTime = new(0, 0);
    ICombatInfoProvider? m_infoProvider;
    LoadingState m_loadingState;
    bool m_isFirstRequest = true;
    /// <summary>
    /// Sent with each request. It takes a match's number only on entry to Loading, and BeginAnew
    /// puts it back to 0.
    /// </summary>
    int m_currentSeqNum;
    /// <summary>What is loaded or being loaded; 0 for nothing.</summary>
    long m_currentBattleId;
    /// <summary>
    /// Counted down in OnFrame, and it outlives the state that sets it: PreScreen's wait runs out
    /// in WaitPreScreen and PostScreen's in NextLoading, so loading takes place within the wait.
    /// </summary>
    float m_pendingWaitTime;
    /// <summary>Where in the battle the other viewers are.</summary>
    float m_sycnTime;
    double m_matchStartTime;

    float PreScreenTime => TvConfig.GetFloat("PreScreenTime", 5);
    float PostScreenTimeMin => TvConfig.GetFloat("PostScreenTimeMin", 5);

    /// <summary>At the end of setting up a battle. One that nobody watches plays by itself.</summary>
    public void TvCombatLoaded(ICombatInfoProvider? infoProvider)
    {
        // After CloseTV a battle may still finish its set-up. It is taken here if m_isLeftLoading
        // is set, because OnFrame needs m_infoProvider to leave it.
        if (!TvEnabled && !m_isLeftLoading) return;
        m_infoProvider = infoProvider;
        infoProvider?.onCombatFinish += TvCombatComplete;
        m_loadingState = m_loadingState == LoadingState.Preloading ? LoadingState.Preloaded : LoadingState.Loaded;
        TvInf?.TVI_CombatLoaded();
    }

    public void TvCombatComplete()
    {
        LeaveCombatReplay();
        m_sm.Transition(k_statePostScreen);
    }

    void BuildStates()
    {
        m_sm = SimpleStateMachine.CreateSSM(Node, "TvMgrSM");
        m_sm.AddState(new(k_stateClose));
        m_sm.AddState(new(k_stateStart, OnEntryStart, () => m_sm.Transition(k_stateRequesting)));
        m_sm.AddState(new(k_stateRequesting, OnEntryRequesting, OnUpdateRequesting));
        m_sm.AddState(new(k_statePending, OnEntryPending, () => WaitThen(k_stateRequesting)));
        m_sm.AddState(new(k_statePreScreen, OnEntryPreScreen, () => WaitForScreenThen(k_stateLoading)));
        m_sm.AddState(new(k_stateLoading, OnEntryLoading, OnUpdateLoading));
        // The exit step sets the loading state to Unknown and the id to 0, so Loading then loads
        // the match's battle from the start.
        m_sm.AddState(new(k_stateLoadError, OnEntryLoadError, OnUpdateLoadError, _ => ForgetBattle()));
        m_sm.AddState(new(k_stateWaitPreScreen, update: () => WaitThen(k_statePlay)));
        // There is no update step: Play is left from outside, as by TvCombatComplete.
        m_sm.AddState(new(k_statePlay, _ => TvInf?.TVI_CombatStart()));
        m_sm.AddState(new(k_statePostScreen, OnEntryPostScreen, () => WaitForScreenThen(k_stateNextLoading)));
        m_sm.AddState(new(k_stateNextLoading, OnEntryNextLoading, () => WaitThen(k_stateRequesting), OnExitNextLoading));
        m_sm.AddState(new(k_stateNoMatch, OnEntryNoMatch, () => m_sm.Transition(k_stateRequesting)));
        m_sm.AddState(new(k_stateSyncTv, OnEntrySyncTv, OnUpdateSyncTv, OnExitSyncTv));
        m_sm.AddState(new(k_stateSyncTvExitDelay, _ => m_sm.WaitTime = 0.5f, () => m_sm.Transition(k_statePlay), _ => TvInf?.TVI_CombatSyncing(false)));
        m_sm.AddState(new(k_stateStop, OnEntryStop));
        m_sm.AddState(new(k_stateChangeChannel, _ => ForgetMatch(), () => m_sm.Transition(k_stateRequesting)));
        m_sm.Transition(k_stateClose);
    }

    void WaitThen(string state)
    {
        if (m_pendingWaitTime <= 0) m_sm.Transition(state);
    }

    void WaitForScreenThen(string state)
    {
        // Without a screen the comparison is true and the round goes on; only a plain false holds
        // it.
        if (TvInf?.TVI_IsReadyForLoading() != false) m_sm.Transition(state);
    }

    void OnEntryStart(string previous)
    {
        m_currentBattleId = 0;
        m_loadingState = LoadingState.Unknown;
        m_sm.WaitTime = TvConfig.GetFloat("IntroScreenTime", 4);
    }

    void OnEntryRequesting(string previous)
    {
        // Cleared before the request goes out, or OnUpdateRequesting would take the previous match
        // for the answer.
        TVStatusResponse = null;
        CombatMessage.SendTVChannelMatchReq(CurrentChannel!.Id, m_isFirstRequest, m_currentSeqNum);
    }

    void OnUpdateRequesting()
    {
        if (TVStatusResponse is not { } match) return;
        switch (match.ChannelStatus)
        {
            case TVChannelStatus.TVS_WaitForNextMatch: m_sm.Transition(k_statePending); break;
            case TVChannelStatus.TVS_MatchAvailable: TakeUp(match); break;
            default: m_sm.Transition(k_stateNoMatch); break;
        }
    }

    void TakeUp(TVMatchResponse match)
    {
        TvInf?.TVI_SetMatchInfo(new(match));
        m_tvTime = new(match.TotalMatchTimeS, match.CurrentMatchTimeS);
        var left = m_tvTime.TimeRemaining();
        Log.Info($"Tv Match Available - Total Time: {match.TotalMatchTimeS} CurrentTime: {match.CurrentMatchTimeS} Time Remaining: {left}");
        var canBeShown = match is { BattleInfo: { BattleId: not 0, Scene: not "" }, BattleCommands.Count: > 0 };
        // By default the end of the replay and the results need 3 + 5 = 8 seconds: with 8 left the
        // match is still shown, with 7 it is not.
        m_sm.Transition(canBeShown && left >= ReplayEndDelayTime + PostScreenTimeMin ? k_statePreScreen : k_stateNoMatch);
    }

    void OnEntryPending(string previous)
    {
        m_pendingWaitTime = TVStatusResponse!.TimeToNextMatchS;
        Log.Warn($" --------------------- Wait for next match.   Wait: {m_pendingWaitTime}");
    }

    void OnEntryNoMatch(string previous)
    {
        m_currentBattleId = 0;
        // Also true for a match that lacks a battle id, scene or commands; the wait is then the
        // rest of its turn. After a refusal or any other status it is 1 second.
        var isTooLate = TVStatusResponse is { ChannelStatus: TVChannelStatus.TVS_MatchAvailable };
        var left = isTooLate ? m_tvTime.TimeRemaining() : 0;
        m_sm.WaitTime = isTooLate ? left : 1;
        TvInf?.TVI_NoMatchAvailable(left);
    }

    void OnEntryPreScreen(string previous)
    {
        // Unknown means that nothing was loaded ahead, which by default gives a countdown of 10
        // seconds against 5 for a battle still preloading.
        TvInf?.TVI_ShowIntro(m_loadingState switch
        {
            LoadingState.Preloading => PreScreenTime,
            LoadingState.Unknown => 2 * PreScreenTime,
            _ => 0,
        });
        m_pendingWaitTime = PreScreenTime;
    }

    void OnEntryLoading(string previous)
    {
        var match = TVStatusResponse!;
        m_isFirstRequest = false;
        m_currentSeqNum = match.MatchSeqNum;
        m_matchStartTime = World.Current.Time.RealNow;
        // A battle loaded ahead has the same id already and only needs its commands. If Load
        // returns false, the machine has moved to LoadError, so no commands may follow.
        if (m_currentBattleId != match.BattleInfo!.BattleId && !Load(match.BattleInfo)) return;
        CombatMgr.Instance.TvLoadMatchCommands(match.BattleCommands!);
    }

    bool Load(TVUIReplayHeader battle)
    {
        if (m_loadingState is LoadingState.Preloading or LoadingState.Preloaded or LoadingState.Failed || !CombatMgr.Instance.IsIdle)
        {
            m_sm.Transition(k_stateLoadError);
            return false;
        }
        TvInf?.TVI_CombatLoading();
        m_currentBattleId = battle.BattleId;
        m_loadingState = LoadingState.Loading;
        if (CombatMgr.Instance.TvLoadMatchResources(battle)) return true;
        Log.Error("TV Load Failed");
        m_loadingState = LoadingState.Failed;
        m_sm.Transition(k_stateLoadError);
        return false;
    }

    /// <summary>Whoever comes late is led to where the others are.</summary>
    void OnUpdateLoading()
    {
        if (m_loadingState is not (LoadingState.Loaded or LoadingState.Preloaded)) return;
        var left = m_tvTime.TimeRemaining();
        var battleTime = TVStatusResponse!.CombatMatchTimeS;
        var whole = ReplayStartDelayTime + battleTime + ReplayEndDelayTime + PostScreenTimeMin;
        // With the defaults and a battle of 60 seconds, whole is 4 + 60 + 3 + 5 = 72. With 50
        // seconds left the viewer is led to 60 - (50 - 5) = 15. With 70 left the result is -5, and
        // the battle plays from its start.
        m_sycnTime = whole > left ? battleTime - (left - PostScreenTimeMin) : 0;
        m_sm.Transition(m_sycnTime > 0 ? k_stateSyncTv : k_stateWaitPreScreen);
    }

    /// <summary>What was loaded ahead is not what comes; it has to be whole before it can be put away.</summary>
    static void OnEntryLoadError(string previous) => Log.Warn(" ---------------------- Load Change Clearnup");

    void OnUpdateLoadError()
    {
        var isBeingSetUp = m_infoProvider is null && !CombatMgr.Instance.IsIdle;        // for the channel that he has just left
        // A battle still loading has no provider to leave by, so this waits until TvCombatLoaded
        // has changed the state. Failed does not hold it back, so a failed load is tried again.
        if (!isBeingSetUp && m_loadingState is not (LoadingState.Loading or LoadingState.Preloading)) m_sm.Transition(k_stateLoading);
    }

    void OnEntryPostScreen(string previous)
    {
        // If the battle ran 2 seconds past its turn, -2 is left, and the results still get their
        // minimum.
        m_pendingWaitTime = MathF.Max(m_tvTime.TimeRemaining(), PostScreenTimeMin);
        TvInf?.TVI_ShowResults(m_pendingWaitTime);
    }

    void OnEntryNextLoading(string previous)
    {
        m_loadingState = LoadingState.Unknown;
        m_currentBattleId = 0;
        if (TVStatusResponse?.NextBattleInfo is not { BattleId: not 0 } next) return;
        TvInf?.TVI_CombatLoading();
        m_loadingState = LoadingState.Preloading;
        m_currentBattleId = next.BattleId;
        if (CombatMgr.Instance.TvLoadMatchResources(next)) return;
        Log.Error("TV Preload Failed");
        // The id of 0 matches no coming battle and Preloaded makes Load refuse, so the next match
        // goes through LoadError and is loaded afresh.
        m_loadingState = LoadingState.Preloaded;
        m_currentBattleId = 0;
    }

    void OnExitNextLoading(string next)
    {
        var milliseconds = (World.Current.Time.RealNow - m_matchStartTime) * 1000;
        Log.Info($"TVMgr: Played match {TVStatusResponse?.BattleInfo?.BattleId} in {milliseconds:f0}ms");
    }

    void OnEntrySyncTv(string previous)
    {
        SoundMgr.StopPlay = true;
        CombatTimebase.Instance.TvSyncOn();
        TvInf?.TVI_CombatSyncing(true);
    }

    void OnUpdateSyncTv()
    {
        if (CommandRunner.Instance.ReplayStarted && CommandRunner.Instance.GetTime() >= m_sycnTime) m_sm.Transition(k_stateSyncTvExitDelay);
    }

    static void OnExitSyncTv(string next)
    {
        // As the exit step this also runs when a stop or a change of channel interrupts the
        // catching up, so sound and combat time do not stay switched over.
        SoundMgr.StopPlay = false;
        CombatTimebase.Instance.TvSyncOff();
    }

    void OnEntryStop(string previous)
    {
        TvInf?.TVI_Stop();
        ForgetMatch();
    }

    void ForgetMatch()
    {
        ForgetBattle();
        TVStatusResponse = null;
    }

    void ForgetBattle()
    {
        LeaveCombatReplay();
        m_loadingState = LoadingState.Unknown;
        m_currentBattleId = 0;
    }

    void LeaveCombatReplay()
    {
        if (m_infoProvider is not { } battle) return;
        // Emptied first, so that a call coming back here during Leave returns at once. The handler
        // is taken off before Leave too, or a finish raised there would lead to PostScreen.
        m_infoProvider = null;
        battle.onCombatFinish -= TvCombatComplete;
        battle.replayInfoProvider?.Leave();
    }
}
