/*
 * Runs the setup of a battle as a task spread over frames, so that the loading screen can follow
 * Progress from 0 to 1. Begin starts the process: it collects and loads the assets, then runs the
 * creation steps that Muster yields, and at last hands the battle its next state. Prepare locks
 * the character cache and Release unlocks it, which happens at the normal end and also through
 * Abandon when the task is stopped midway. Loading the bundles clears this installer's ready bit
 * in RestartMgr and sets it again afterwards.
 */
namespace Quarnel;

/// <summary>Fills a loaded field over several frames: bundles first, then the armies, a few at a time.</summary>
sealed class BattleInstaller(CombatMgr battle)
{
    /// <summary>
    /// The steps before the armies take 0.1 each: 0.1 after Prepare, 0.2 after the preload, 0.3
    /// after the bundles. The armies share the rest.
    /// </summary>
    const float STEP_SHARE = 0.1f, CREATION_BEGIN = 3 * STEP_SHARE;
    const int MOST_GARBAGE = 64;    // megabytes; the largest battle makes some ten a minute

    readonly BattleAssets m_assets = new();
    TaskHandle? m_task;
    /// <summary>
    /// Ties the bundles loaded in this run to their unloading: LoadBundles gets it, and Release
    /// passes the same number back.
    /// </summary>
    int m_requesterId;

    public float Progress { get; private set; }

    /// <summary>With an interval of three, after the second, the fifth, the eighth.</summary>
    public static bool ShouldWaitForUpdate(int createdArmyCount, int interval) => interval < 1 || createdArmyCount % interval == interval - 1;

    public void ResetProgress() => Progress = 0;

    public void Begin() => m_task = battle.Run(InstallBattleProcess());

    public void Abandon()
    {
        // Does nothing if the process was never begun or has already finished, so Release does not
        // run a second time after Finish.
        if (m_task is not { Done: false }) return;
        m_task.Stop();
        // The task may have been stopped between UnsetReady and SetReady, where nothing else would
        // set the bit again.
        RestartMgr.SetReady(RestartMgr.READY_MASK_COMBAT);
        Release();
    }

    IEnumerator<Wait> InstallBattleProcess()
    {
        Prepare();
        Progress = STEP_SHARE;
        foreach (var wait in m_assets.WaitForDownloads()) yield return wait;
        m_assets.Preload();
        Progress = 2 * STEP_SHARE;
        yield return Wait.FrameEnd;

        m_requesterId = ResourceMgr.GenerateRequesterId();
        if (RestartMgr.IsRestarting) yield break;
        // From here until the bundles are in, the combat bit is down. Code put between the two
        // calls must not leave the method without setting it.
        RestartMgr.UnsetReady(RestartMgr.READY_MASK_COMBAT);
        foreach (var wait in WaitForCharacterLoader()) yield return wait;
        foreach (var wait in m_assets.LoadBundles(battle, m_requesterId)) yield return wait;
        RestartMgr.SetReady(RestartMgr.READY_MASK_COMBAT);
        if (RestartMgr.IsRestarting) yield break;
        Progress = CREATION_BEGIN;
        yield return Wait.FrameEnd;

        foreach (var wait in CreateArmies()) yield return wait;
        if (CombatMgr.IsPlayback) HandOverToPlayback();
        else
        {
            CreateIndicators();
            yield return Wait.FrameEnd;
            battle.GoTo(battle.Kind.IsLesson ? CombatMgr.k_tutorialBattleInitState : CombatMgr.k_deployState);
        }
        Finish();
    }

    void Prepare()
    {
        Progress = 0;
        // Locked before any asset is gathered, and paired with the UnlockCache in Release.
        CharacterDef.LockCache();
        // The bots of an earlier battle go before Create adds those of this one to the same list.
        battle.Spells.ClearAllSpellBot();
        FXMgr.PreparePreAllocation();
        battle.Spells.Create(battle.EnemyHeroes, Team.TEAM_ENEMY);
        battle.Spells.Create(battle.PlayerHeroes, Team.TEAM_FRIEND);
        m_assets.GatherUsedAssets(battle);
        if (battle.Kind.HasObjective)
            RealmMgr.Instance.GatherAssetsForLoading(battle.RealmId, m_assets.AddBattleUsedCommander);
    }

    static IEnumerable<Wait> WaitForCharacterLoader()
    {
        // Waits ten seconds unless configured otherwise. If the loader is still busy then, the
        // error is reported and the installation goes on.
        var timeOut = Clock.Now + GameCore.Configuration.GetFloat("WaitForCharacterLoaderTimeout", 10);
        while (!CharacterLoader.IsEmpty && Clock.Now < timeOut) yield return Wait.Frame;
        if (!CharacterLoader.IsEmpty) GameCore.ReportError("Timeout waiting for CharacterLoader when installing battle.");
    }

    IEnumerable<Wait> CreateArmies()
    {
        var muster = new Muster(battle);
        // Set before the first creation step runs, from the heroes on the lists and not from
        // armies on the field.
        CombatMgr.s_maxHp = muster.HighestHealth();
        var interval = GameCore.Configuration.GetInt("CreateArmyWaitInterval", 3);
        var total = muster.Count();
        var created = 0;
        foreach (var create in CombatMgr.IsPlayback ? muster.Recorded() : muster.Live())
        {
            // Muster yields its steps lazily, so each army is created before the next step is even
            // asked for. Setup code between two groups of steps relies on that.
            Guard.Call(create);
            created++;

            // The loading screen goes at 1, which is for the very end.
            Progress = float.Lerp(CREATION_BEGIN, 1, created / (MathF.Max(total, created) + 1));
            // An interval below 1 pauses after each army, just as 1 does.
            if (ShouldWaitForUpdate(created, interval)) yield return Wait.FrameEnd;
        }
    }

    void HandOverToPlayback()
    {
        battle.Spells.LoadSpellBotForReplay();
        if (battle.isTv)
        {
            TVMgr.Instance.TvCombatLoaded(battle);
            battle.GoTo(CombatMgr.k_tvHoldState);
            // The replay returns to the player here only when it is no TV battle, as that branch
            // has left already.
            return;
        }
        battle.ShowScreen(CombatMgr.CombatUIName, battle, "dialog_replay_btn_replay", transition: false);
        battle.GoTo(CombatMgr.k_startReplayState);
    }

    void CreateIndicators()
    {
        // Needs the armies on the field, so it comes after CreateArmies.
        foreach (var army in CombatObjMgr.Instance.GetAllArmies()) Guard.Call(army, battle.CreateDeployIndicators);
        if (!battle.Field.IsDeployDefender) return;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs()) ai.HideIndicators = true;
    }

    void Finish()
    {
        if (!TVMgr.Instance.TvEnabled && !CombatMgr.IsPlayback) BackgroundMusicMgr.Crossfade(GameCore.Configuration["MusicDeploy"]);
        FXMgr.ExecutePreAllocation();
        GameUI.PreloadScreen(CombatMgr.CombatUIName, battle);
        Release();
        // The handler takes itself off again when it is called, so each installation gets one
        // call.
        LevelMgr.Instance.onLoadingEnd += SpareCollections;
    }

    /// <summary>A collection would hold up the fight by some frames. The last one of the loading is over now.</summary>
    static void SpareCollections(string levelName)
    {
        LevelMgr.Instance.onLoadingEnd -= SpareCollections;
        World.LetGarbageGather(MOST_GARBAGE);
    }

    void Release()
    {
        // Unloading comes before Progress reaches 1, so whoever waits for 1 finds the bundles
        // given back and the cache unlocked.
        m_assets.UnloadUsedAssetBundles(m_requesterId);
        CharacterDef.UnlockCache();
        Progress = 1;
    }
}
