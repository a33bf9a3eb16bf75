/*
 * Runs the part of the screen that belongs to a replay. InitReplayInfo sets up names and buttons
 * when a battle is taken; pausing shows replayPauseRoot, resuming hides it, and ShowReplayEnd
 * reuses the same panel with other buttons. Several buttons only pass the tap on to the battle's
 * replayInfoProvider and do nothing without one. CombatMgr.isShareOnline marks a replay to be
 * filmed: it decides the buttons and the calls to ReplayMgr, and is cleared at the end, on leaving
 * and on playing again.
 */
namespace Quarnel;

/// <summary>A recorded battle: who fought it, its pause and its end.</summary>
public sealed partial class GameScreenCombatNew
{
    public Node? replayRoot, replayPauseRoot, attackerTran, attackerIcon, defenderTran, defenderIcon;
    public Label? attackerName, defenderName;
    public Picture? attackerFrameIcon, defenderFrameIcon;
    public Button? btnLeave, btnShare, btnResume, btnRevenge, btnReplay, btnCheatReport, btnStats, btnShareModal;
    public Grid? replayBtnsRoot;

    /// <summary>Blinks while a film is taken.</summary>
    public Node? notification;
    public Label? recording;
    public int notificationTime = 1;

    GameTimer? m_timer;

    ICombatReplayInfoProvider? Replay => m_armyInfoProvoider?.replayInfoProvider;

    /// <summary>
    /// Reads the shared flag, so it must be asked before isShareOnline is cleared.
    /// </summary>
    bool IsFilmWanted => m_armyInfoProvoider is { isReplay: true } && CombatMgr.Instance.isShareOnline;

    public void ShowReplayInfoView(bool show)
    {
        if (m_armyInfoProvoider is { isReplay: true }) replayPauseRoot.Show(show);
    }

    public void HandleBtnTVBackClick()
    {
        HandleBtnLeaveClick();
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
    }

    void BindReplayButtons()
    {
        btnCheatReport?.OnClick.Add(HandleBtnCheatReporckClick);
        btnLeave?.OnClick.Add(HandleBtnLeaveClick);
        btnResume?.OnClick.Add(HandleBtnResumeClick);
        btnShare?.OnClick.Add(HandleBtnShareClick);
        btnRevenge?.OnClick.Add(HandleBtnRevengeClick);
        btnReplay?.OnClick.Add(HandleBtnReplayClick);
        btnStats?.OnClick.Add(HandleBtnStatsClick);
        btnShareModal?.OnClick.Add(HandleBtnShareModal);
    }

    void InitReplayInfo(ICombatInfoProvider battle)
    {
        if (!battle.isReplay || battle.replayInfoProvider is not { } replay) return;
        var info = replay.GetCombatReplayInfo();
        // A replay from the history needs its info to name both sides, so without it the setup
        // stops here. Past this line the info is not null in that mode, which the first case below
        // relies on; an instant replay may still have none.
        if (info is null && replay.replayMode == ReplayMode.RM_HistoryReplay) return;
        btnResume.Show(true);
        foreach (var button in new[] { btnCheatReport, btnRevenge, btnShare, btnReplay, btnStats, btnShareModal }) button.Show(false);
        buttonPause.Show(!battle.isTv);
        switch (replay.replayMode)
        {
            case ReplayMode.RM_HistoryReplay:
                ShowBothSides(info!);
                break;
            case ReplayMode.RM_InstantReplay:
                if (info is not null) ShowOwner(info);
                break;
            default:
                attackerTran.Show(false);
                defenderTran.Show(false);
                break;
        }
        // Buttons were shown and hidden above, so the grid needs a new layout.
        replayBtnsRoot?.RepositionNow = true;
        SetSpellsActive(false);
        ApplyTimeScale(battle);
    }

    void ShowBothSides(UICombatReplayInfo info)
    {
        ShowAttacker(info);
        defenderName.Write(info.defenderName);
        UIUtility.SetImage(defenderIcon, info.defenderIcon);
        UIUtility.SetTexture(defenderFrameIcon, info.defenderFrameIcon);
        attackerTran.Show(true);
        defenderTran.Show(true);
    }

    void ShowOwner(UICombatReplayInfo info)
    {
        // Name, icon and frame must all be present. If one is empty, the attacker's side is hidden
        // instead of being shown half filled.
        var isKnown = !new[] { info.attackerName, info.attackerIcon, info.attackerFrameIcon }.Any(string.IsNullOrEmpty);
        if (isKnown) ShowAttacker(info);
        attackerTran.Show(isKnown);
        defenderTran.Show(false);
    }

    void ShowAttacker(UICombatReplayInfo info)
    {
        attackerName.Write(info.attackerName);
        UIUtility.SetImage(attackerIcon, info.attackerIcon);
        UIUtility.SetTexture(attackerFrameIcon, info.attackerFrameIcon);
    }

    void PauseReplay()
    {
        // At a replay's end m_battleFinish is already true, so the panel appears without pausing
        // the game.
        if (!m_battleFinish && !GameCore.IsPaused()) GameCore.Pause();
        ShowReplayInfoView(true);
        ReplayMgr.PauseRecording();
    }

    void ShowReplayEnd(ICombatInfoProvider battle)
    {
        // Selects the buttons of the end panel. A filmed replay offers at most the film; the
        // others offer replay and stats, plus revenge, share and report as far as the info allows.
        // Without info those three stay hidden.
        var isFilmed = CombatMgr.Instance.isShareOnline;
        var info = battle.replayInfoProvider?.GetCombatReplayInfo();
        btnResume.Show(false);
        btnReplay.Show(!isFilmed);
        btnRevenge.Show(!isFilmed && info is { showRevenge: true });
        btnShare.Show(!isFilmed && info is { showShare: true });
        btnStats.Show(!isFilmed);
        btnCheatReport.Show(!isFilmed && info is { showCheatReport: true, cheatReported: false });
        btnShareModal.Show(isFilmed && ReplayMgr.IsRecording);
        // Stopped only after the button above has read IsRecording, which stopping could change.
        if (isFilmed && ReplayMgr.IsRecording) ReplayMgr.StopRecording();
        HideRecordingNotice();
        // The pause path brings up the panel with the buttons just chosen.
        HandleOnButtonPauseClick();
        CombatMgr.Instance.isShareOnline = false;
    }

    void HandleBtnResumeClick()
    {
        ShowReplayInfoView(false);
        GameCore.Resume();
        ReplayMgr.ResumeRecording();
    }

    void HandleBtnLeaveClick()
    {
        // Without a replay provider only the flag is cleared, and the screen keeps listening.
        if (Replay is { } replay)
        {
            UiInput.SetDeaf(Node, true);        // it stands until the next place has loaded, and a pause would stop that too
            ShowReplayInfoView(false);
            // Asked before the flag is cleared below. Leaving in the middle of a film stops it and
            // throws it away.
            if (IsFilmWanted && ReplayMgr.IsRecording)
            {
                ReplayMgr.StopRecording();
                ReplayMgr.Discard();
            }
            replay.Leave();
        }
        CombatMgr.Instance.isShareOnline = false;
    }

    void HandleBtnReplayClick()
    {
        Replay?.Replay();
        CombatMgr.Instance.isShareOnline = false;
    }

    void HandleBtnShareClick() => Replay?.Share();

    void HandleBtnRevengeClick() => Replay?.Revenge();

    void HandleBtnCheatReporckClick() => Replay?.CheatReport();

    /// <summary>
    /// Answers the battle's onCheatReported, so the button goes once a report has been made.
    /// </summary>
    void HideCheatReport()
    {
        btnCheatReport.Show(false);
        replayBtnsRoot?.RepositionNow = true;
    }

    static void HandleBtnStatsClick()
    {
        // Set before opening, because the dialog gets CombatMgr as its provider and chooses its
        // buttons by this flag.
        CombatMgr.Instance.canShareAndReplay = true;
        GameUI.OpenDialog(GameDialogCombatStats.DIALOG_NAME, CombatMgr.Instance, "replay_btn_stats");
    }

    // ---- the film

    void HandleBtnShareModal()
    {
        if (!ReplayMgr.RecordingAvailable)
        {
            GameUI.MessageBox(UIUtility.GetLocal("EVERYPLAY/CAN_NOT_RECORD_CONTENT"), UIUtility.GetLocal("EVERYPLAY/CAN_NOT_RECORD_TITLE"));
            return;
        }
        ReplayMgr.Preview();
        btnShareModal.Show(false);
    }

    /// <summary>
    /// Runs when the screen is enabled; an earlier film is dropped first so that the new one starts
    /// empty.
    /// </summary>
    void RestartRecording()
    {
        if (!IsFilmWanted) return;
        ReplayMgr.StopRecording();
        ReplayMgr.Discard();
        ReplayMgr.StartRecording();
    }

    void UpdateRecordingNotice()
    {
        if (m_battleFinish || !IsFilmWanted) return;
        m_timer ??= new(notificationTime);
        if (m_timer.Remaining > 0) return;
        // Flips the light each time the timer runs out: a hidden node is shown and a shown one
        // hidden, so one full blink takes two intervals.
        notification.Show(notification is { Active: false });
        recording.Show(true);
        m_timer = new(notificationTime);
    }

    void HideRecordingNotice()
    {
        notification.Show(false);
        recording.Show(false);
    }
}
