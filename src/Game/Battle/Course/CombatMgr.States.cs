/*
 * Builds the battle's state machine and handles its first states: waking, idling, loading the
 * scene and leaving the installer. LoadStateMachine must run before a state is asked for, since
 * m_sm is null until then. From idle a battle enters Load Scene State, where OnUpdateLoadScene
 * waits for the loader's callback, then hands over to the installer or calls the battle off.
 * Entering idle is the common clean-up of a battle, however it ended.
 */
namespace Quarnel;

public sealed partial class CombatMgr : ITask
{
    public const string k_awakeState = "Awake State", k_idleState = "Idle State", k_loadSceneState = "Load Scene State",
        k_installBattleState = "Install Battle State", k_deployState = "Deploy State", k_tutorialBattleInitState = "Init Tutorial Battle State",
        k_startBattleState = "Start Battle State", k_battleState = "Battle State", k_endBattleState = "End Battle State",
        k_battleReportState = "Battle Report", k_tvHoldState = "TV Hold State", k_startReplayState = "Start Replay State",
        k_replayState = "Replay State", k_replayEndState = "Replay End State", k_debugState = "Debug State",
        k_debugReplayState = "Debug Replay State", k_debugRestartState = "Debug Restart State";

    readonly BattleInstaller m_installer;
    SimpleStateMachine m_sm = null!;
    /// <summary>
    /// The first is the loader's answer to the latest request, and false makes OnUpdateLoadScene
    /// ask again. The second is raised by the loader's callback.
    /// </summary>
    bool m_sceneRequested, m_sceneLoaded;

    public string? State => m_sm.State;
    public bool IsInCombat => m_sm.IsState(k_battleState);
    public bool IsInDeploy => m_sm.IsState(k_deployState);

    public bool TaskHasProgress => State is k_loadSceneState or k_installBattleState;
    public float TaskProgress => m_installer.Progress;
    public string TaskDescription => m_sm.IsState(k_installBattleState) ? UIUtility.GetLocal("BATTLE/DEPLOYING_ARMIES") : "";

    /// <summary>
    /// The clean-up happens in OnEntryIdle, which leaves the armies registered. Leave and
    /// OnExitState therefore call CombatObjMgr.Clear afterwards.
    /// </summary>
    public void AbortCombat() => m_sm.Transition(k_idleState);

    public bool Leave()
    {
        // Must be read before AbortCombat: entering idle lowers m_debugLoad, and isTv depends on
        // that flag too through GetCombatMode.
        var hasWayBack = !isTv && !m_debugLoad;
        if (GameCore.IsPaused()) GameCore.Resume();
        AbortCombat();
        CombatObjMgr.Instance.Clear();
        if (hasWayBack) BattleExits.FromFinished(this);
        return true;
    }

    internal void GoTo(string state) => m_sm.Transition(state);

    void LoadStateMachine()
    {
        m_sm = SimpleStateMachine.CreateSSM(Node, "Combat Mgr");
        m_sm.AddState(new(k_awakeState, OnEntryAwake, OnUpdateAwake, OnExitAwake));
        m_sm.AddState(new(k_idleState, OnEntryIdle, exit: OnExitIdle));
        m_sm.AddState(new(k_loadSceneState, OnEntryLoadScene, OnUpdateLoadScene));
        m_sm.AddState(new(k_installBattleState, _ => m_installer.Begin(), exit: OnExitInstallBattle));

        m_sm.AddState(new(k_deployState, OnEntryDeploy, OnUpdateDeploy, OnExitDeploy));
        m_sm.AddState(new(k_tutorialBattleInitState, OnEntryTutorialBattleInit, OnUpdateTutorialBattleInit, OnExitTutorialBattleInit));
        m_sm.AddState(new(k_startBattleState, OnEntryStartBattle, OnUpdateStartBattle, _ => NotifyDeployFinished()));
        m_sm.AddState(new(k_battleState, OnEntryBattle, OnUpdateBattle, OnExitBattle));
        m_sm.AddState(new(k_endBattleState, OnEntryEndBattle, OnUpdateEndBattle, OnExitEndBattle));
        m_sm.AddState(new(k_battleReportState, OnEntryBattleReport, OnUpdateBattleReport));

        m_sm.AddState(new(k_tvHoldState, update: OnUpdateTvHold));
        m_sm.AddState(new(k_startReplayState, OnEntryStartReplay, () => GoTo(k_replayState), OnExitStartReplay));
        m_sm.AddState(new(k_replayState, OnEntryReplay, OnUpdateReplay, OnExitReplay));
        m_sm.AddState(new(k_replayEndState, _ => m_sm.WaitTime = TVMgr.Instance.ReplayEndDelayTime, OnUpdateReplayEnd));

        m_sm.AddState(new(k_debugState, OnEntryDebug, OnUpdateDebug, OnExitDebug));
        m_sm.AddState(new(k_debugReplayState, OnEntryDebugReplay, () => GoTo(k_replayState), _ => BattleCamera?.SetNormalCamera()));
        m_sm.AddState(new(k_debugRestartState, _ => BattleMgr.Reset()));
    }

    void OnEntryAwake(string previous) => m_sm.WaitTime = 1;

    void OnUpdateAwake()
    {
        if (GameCore.Instance is { IsReady: true }) GoTo(k_idleState);
    }

    static void OnExitAwake(string next)
    {
        // Idle keeps abilities and buffs as they are, because OnExitIdle enables them when a
        // battle begins.
        if (next is not (k_idleState or k_debugState)) EnableAbilities(true);
    }

    void OnEntryIdle(string previous)
    {
        // A battle that is broken off still has running minds, and their last orders belong to its own stream.
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs()) ai.OrNone()?.EndCombat();
        // GetCombatMode reads this flag, so from here on the mode comes from ClientControl again.
        m_debugLoad = false;
        Defence.PreDefenderEditTeam = [];
        m_playerHeroes = [];
        m_enemyHeroes = [];
        Factory.Reset();
        // A targeting run still waiting from deploy would otherwise fire after its battle is gone.
        Invoker.Instance.CancelInvoke(m_runDeployTargeting);
        // This also sets a paused clock going, so the next battle does not begin standing still.
        CombatTimebase.Instance.Reset(true);
        PathFinder.Instance.Reset();
        TargetMgr.Instance.Reset();
        AbilityManager.Instance.Clear();
        BuffManager.Instance.Reset();
        CommandRunner.Instance.Clear();
        BattleMgr.Reset();
        AbilityQueue.Clear();
    }

    static void OnExitIdle(string next)
    {
        EnableAbilities(true);
        GameCore.CheckTimescale();
    }

    static void EnableAbilities(bool enable)
    {
        AbilityManager.Instance.Enable = enable;
        BuffManager.Instance.Enable = enable;
    }

    void OnEntryLoadScene(string previous)
    {
        // Lowered before the request, or the flag left by the previous level would let
        // OnUpdateLoadScene look for a deploy area too early.
        m_sceneLoaded = false;
        m_installer.ResetProgress();
        // The armies go first, through their own RemoveArmy, while the root still stands.
        CombatObjMgr.Instance.Clear();

        // What was made before has its frame before the armies: the same seed would give another battle.
        DestroyRoot();
        m_friendProxies.Clear();
        m_enemyProxies.Clear();
        Log.Info($"CombatMgr - Load Scene: {SceneName}");
        BattleAssets.UnpackAhead(SceneName);
        RequestScene();
        if (!m_sceneRequested) Log.Info($"CombatMgr - could not load scene: {SceneName}");
    }

    void RequestScene()
    {
        // LocalName is empty in playback, and the loader then gets null for a title.
        m_sceneRequested = LevelMgr.Instance.LoadLevelAsync(SceneName, OnLevelLoaded, LocalName == "" ? null : LocalName, this, !TVMgr.Instance.TvEnabled);
    }

    void OnLevelLoaded(bool error)
    {
        // Raised on an error too. The update then goes on to look for a deploy area and can call
        // the battle off, where it would otherwise wait for ever.
        m_sceneLoaded = true;
        if (error) Log.Warn($"CombatMgr - error loading scene: {SceneName}");
    }

    void OnUpdateLoadScene()
    {
        // The loader refuses only while it is busy with another level.
        if (!m_sceneRequested) RequestScene();
        if (!m_sceneLoaded) return;
        if (World.Current.Root.GetDown<DeployAreaArmy>() != null)
        {
            GoTo(k_installBattleState);
            return;
        }
        Log.Warn($"The battle is called off: the scene \"{SceneName}\" has no area to deploy in.");
        Loans.Return();
        GoTo(k_idleState);
        BattleExits.FromMissingField();
    }

    void OnExitInstallBattle(string next)
    {
        // These two ways out mean the battle was dropped while its armies were being set up. For
        // example, HandleLoadBattle goes to idle first when a new battle arrives during the
        // installation, while DeployDefender goes straight to loading. Any other next state keeps
        // what was installed.
        if (next is k_idleState or k_loadSceneState) m_installer.Abandon();
    }
}
