/*
 * Runs the fight and what follows it, as three states. OnEntryBattle sets up tracker, clock,
 * energy and armies, OnUpdateBattle goes on until Kind calls the battle complete, and OnExitBattle
 * takes it down again. The end state waits for armies that are still busy, but no longer than a
 * watchdog allows. The report state then sends the result, and HandleCombatResult puts the reply
 * into Report, where OnUpdateBattleReport looks for it. A debug battle skips the report state.
 */
namespace Quarnel;

/// <summary>The fight, the pause after its last blow, and the wait for the server's verdict.</summary>
public sealed partial class CombatMgr
{
    const float k_endBattleWatchdogTime = 6, LEAST_END_DELAY = 1;

    float m_endBattleWatchdogTimer, m_nextVornelSnapshotTime;

    /// <summary>That of the running or the last battle.</summary>
    public CombatTracker? Tracker { get; private set; }

    /// <summary>Seconds until the time limit.</summary>
    public float PvpTimer
    {
        get
        {
            // Can fall below zero. With a limit of 180 and 170 seconds fought, 10 are left; if the
            // tournament itself has only 4 left, the answer is 4.
            var left = S.s_pvpTimeout - CombatTimebase.Instance.TotalTime;
            return IsTournament ? MathF.Min(left, TournamentMgr.Instance.GetBattleRemainingTime()) : left;
        }
    }

    public bool IsTimeOut()
    {
        var s = S;
        // Each kind of battle has its own switch, and one pair that holds is enough.
        var isLimited = IsPvP && s.s_pvpTimerEnabled || IsAllianceWar && s.s_allianceWarTimerEnabled || IsTournament && s.s_tournamentTimerEnabled;
        // A limit of 0 or less means no limit, whatever the switches say.
        return isLimited && s.s_pvpTimeout > 0 && PvpTimer <= 0;
    }

    /// <summary>Whether any army still has something to do. Towers and hidden traps never finish, and do not count.</summary>
    public bool IsCombatActive()
    {
        // Past the time limit the answer is no, even while armies are still running.
        if (IsTimeOut()) return false;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
            if (ai != null && ai.IsRunning() && !ai.MyArmy.IsTower && !ai.MyArmy.IsHideUnit) return true;
        return false;
    }

    public void AppPaused()
    {
        if (IsInCombat && !GameCore.IsPaused() && !GameUI.IsOpMasked) onCombatPause?.Invoke();
    }

    /// <summary>None while it begins or is fought: the player is sometimes loaded anew in the middle, and the server would end it.</summary>
    public IncompleteCombat? GetIncompleteBattle() =>
        State is k_startBattleState or k_battleState or k_endBattleState or k_battleReportState ? null : IncompleteCombat.Load();

    /// <summary>A death calls for this a moment later, when the result may have come already.</summary>
    public void RefreshIncompleteBattle()
    {
        // The pattern takes in both states before the && applies, so a debug battle is left out in
        // either of them.
        if (!m_debugLoad && State is k_battleState or k_endBattleState) IncompleteCombat.Store(BattleId, toDisk: false);
    }

    public void HandleCombatResult(MsgCombatEndRsp? result, ErrorCode err)
    {
        // Done for an error as well as for a result: the note of the battle goes and the loans
        // return before Report gets the answer.
        IncompleteCombat.Clear();
        Loans.Return();
        Report.Receive(result, ErrorOf(result, err));
    }

    static string GetActiveCombatInfo() => " Actives: " + string.Concat(CombatObjMgr.Instance.GetAllAIs()
        .Where(ai => ai.IsRunning() && !ai.MyArmy.IsTower)
        .Select(ai => $"{ai.MyArmy.MyHero.info.id}-{(ai.MyArmy.Team == Team.TEAM_FRIEND ? "F" : "E")} {ai.MyArmy.ArmyState}, "));

    void OnEntryBattle(string previous)
    {
        PreventRetryPrompt(true);
        ShowScreen(CombatUIName, this, "entry_battle?", transition: false);
        // A new tracker for each battle, registered before BeginCombat raises its events and
        // starts the armies. OnUpdateBattle and OnExitBattle rely on it being there.
        Tracker = new();
        Tracker.Register();
        Tracker.LatchAutoBattleMode(m_autoBattleMode);
        Tracker.Latch2XBattleMode(m_2XBattleMode);
        BeginCombat();
        CombatObjMgr.Instance.HideArmiesRoleIcon();
        TargetMgr.Instance.EnableMarch();
        SpellPlacement.BeginSpellMachine(Battlefield.SpellArea);
    }

    void BeginCombat()
    {
        CombatTimebase.Instance.RestartTime();
        AbilityQueue.Clear();
        CommandRunner.Instance.Clear();
        CommandRunner.Instance.InitializeTime(0);
        CommandRunner.Instance.CombatInitData = CreateBattleData();
        Energy.Reset();
        // Must follow Energy.Reset, which comes before it so that the lesson's energy is added to
        // a fresh state.
        if (Kind.IsLesson) Energy.GetEnergyMgr(Team.TEAM_FRIEND).AddEnergy(TActionLoadBattle.TutorialEnergy);
        AutoBattleMode = SavedAutoBattleMode;
        onCombatReady?.Invoke();

        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            // Dummies do not march, but they begin combat like the rest.
            if (!ai.Dummy) ai.MarchPhase = true;
            ai.BeginCombat();
            ai.MyArmy.OnBeginCombat();
        }
        // Targeting and the bots start only after each AI and its army have begun combat.
        TargetMgr.Instance.Enabled = true;
        if (Kind.EnemyFiresAbilities) m_enemyBot.StartCombat();
        m_friendBot.StartCombat();

        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatStart);
        Sounds.EnableSoon();
        MeasureCombatBegin();
        if (!m_debugLoad) IncompleteCombat.Store(BattleId, toDisk: true);
    }

    void MeasureCombatBegin()
    {
        // Limits how often a snapshot is taken, by real time. With the default interval of 600,
        // one taken at second 100 blocks those of battles that begin before second 700.
        if (m_nextVornelSnapshotTime >= Clock.RealNow) return;
        var config = GameCore.Configuration;
        m_nextVornelSnapshotTime = Clock.RealNow + config.GetInt("VornelSnapshot_CombatBegin_Interval", 600);
        var name = config.Get("VornelSnapshot_CombatBegin_Name", "combat_begin");
        VornelMgr.StartTimedSnapshot(name, config.GetInt("VornelSnapshot_CombatBegin_Duration", 10));
    }

    void OnUpdateBattle()
    {
        var deltaTime = CombatTimebase.Instance.DeltaTime;
        Tracker!.CombatTime += deltaTime;
        Energy.UpdateEnergyBattle(deltaTime);
        Kind.UpdateBattle();
        if (Kind.IsComplete()) GoTo(k_endBattleState);
    }

    void OnExitBattle(string next)
    {
        PreventRetryPrompt(false);
        EnableAbilities(false);
        CommandRunner.Instance.EndCombat();
        Tracker!.UnRegister();
        foreach (var army in CombatObjMgr.Instance.GetAllArmies()) army.OrNone()?.OnEndCombat();
        // A battle can end while paused; the pause must not outlive it.
        if (CombatTimebase.Instance.CombatPaused) CombatTimebase.Instance.UnpauseCombat();
        m_enemyBot.StopCombat();
        m_friendBot.StopCombat();
        SavedAutoBattleMode = m_autoBattleMode;
        Saved2XBattleMode = m_2XBattleMode;
        Sounds.DisableBattleSounds();
        BuffManager.Instance.DisableAllBuffs();
        SpellPlacement.ResetSpellMachine();
    }

    void OnEntryEndBattle(string previous)
    {
        ShowScreen(EMPTY_SCREEN);
        m_endBattleWatchdogTimer = k_endBattleWatchdogTime;
        // The delay of the battle's kind, but at least 1: 0.3 becomes 1, and 2.5 stays.
        m_sm.WaitTime = MathF.Max(Kind.BattleEndDelay, LEAST_END_DELAY);
    }

    void OnUpdateEndBattle()
    {
        if (IsCombatActive())
        {
            // Counts down only while armies are busy. With 6 seconds and updates of 0.5, the
            // twelfth update reaches 0, logs who was still active and goes on regardless, so a
            // stuck army cannot hold up the end.
            m_endBattleWatchdogTimer -= Clock.Delta;
            if (m_endBattleWatchdogTimer > 0) return;
            Log.Error($"EndBattle force shutdown - {GetActiveCombatInfo()}");
        }
        GoTo(m_debugLoad ? k_debugRestartState : k_battleReportState);
    }

    static void OnExitEndBattle(string next)
    {
        // Commands still waiting are carried out before buffs and abilities are cleared.
        CommandRunner.Instance.ProcessCommands();
        BuffManager.Instance.Reset();
        AbilityManager.Instance.Clear();
    }

    void OnEntryBattleReport(string previous)
    {
        // Must come before the sending, or OnUpdateBattleReport could take an old reply for this
        // battle's verdict.
        Report.Clear();
        BattleOutcome.SendServerResults(this);
    }

    void OnUpdateBattleReport()
    {
        // An error leaves through BattleExits without a report. With neither an error nor a reply
        // nothing happens, and the next update looks again.
        if (Report.Error is not ErrorCode.NONE and var error)
        {
            Report.Clear();
            BattleExits.FromRefusedResult(error);
            GoTo(k_idleState);
        }
        // Navigation drops a switch while the interface is busy, and the player would be left on an empty screen.
        else if (Report.Reply is not null && GameUI.IsIdle)
        {
            Report.CallReportScreen(true);
            GoTo(k_idleState);
        }
    }
}
