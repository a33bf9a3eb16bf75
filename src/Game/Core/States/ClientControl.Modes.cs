/*
 * Moves the client between city, campaign and combat, and makes the first step into the game once
 * the data is loaded. ChangeGameMode maps a mode to a trigger, and the state machine then leaves
 * the old IClientState and enters the new one through m_currentState. The Idle entry actions start
 * the tutorial and chat and choose between a forced mode, a scene set by the tutorial and the
 * city. OnFrame calls ChooseSoundSnapshot, which follows m_gameMode on its own.
 */
namespace Quarnel;

public sealed partial class ClientControl
{
    /// <summary>
    /// m_prevGameMode is the mode the sound was last chosen for, not the previous mode told to
    /// listeners.
    /// </summary>
    GameMode m_gameMode, m_prevGameMode;
    /// <summary>
    /// Set by TutorialSetScene and read by MayEnterCity, which then leaves the city alone.
    /// </summary>
    bool m_gameModeSet;
    float m_nextVornelSnapshotTime;

    /// <summary>Raised with the mode that was left and the one entered.</summary>
    public event Action<GameMode, GameMode>? onGameModeChanged;

    /// <summary>City, campaign map or a kind of battle.</summary>
    public GameMode GameMode => m_gameMode;

    /// <summary>The mode's level is not there yet. Until it begins to load, the screen of the mode before still stands.</summary>
    public bool IsChangingMode { get; private set; }

    /// <summary>Answers whether the client is in that mode now. The callback runs once, after the mode's level has loaded.</summary>
    public bool ChangeGameMode(GameMode gameMode, bool save, Action? onChangedCallBack)
    {
        // Counts as success, but the callback is neither run nor stored.
        if (gameMode == m_gameMode)
        {
            Log.Warn($"Already in game mode {gameMode}");
            return true;
        }
        // The check relies on the enum's order, with the city first and TV last among the modes
        // that can be entered.
        if (gameMode is < GameMode.GAMEMODE_MANOR or > GameMode.GAMEMODE_TV)
        {
            Log.Warn($"Unexpected game mode {gameMode}");
            return false;
        }
        var trigger = gameMode switch
        {
            GameMode.GAMEMODE_MANOR => Trigger.GotoManor,
            GameMode.GAMEMODE_CAMPAIGN => Trigger.GotoCampaign,
            _ => Trigger.GotoCombat,
        };
        if (!m_sm.CanFire(trigger))
        {
            Log.Warn($"Can not change game mode to {gameMode} in state {m_sm.State}");
            return false;
        }
        var previous = m_gameMode;
        // Set before firing, because the entry action runs inside Fire and may already ask for
        // GameMode.
        m_gameMode = gameMode;
        IsChangingMode = true;
        m_sm.Fire(trigger);
        // Replaces any callback still waiting, even when the new one is null.
        S.s_onChangedCallback = onChangedCallBack;
        onGameModeChanged?.Invoke(previous, gameMode);
        return true;
    }

    /// <summary>Runs once, after the next level has loaded.</summary>
    public static void SetOnChangedCallback(Action? callback) => S.s_onChangedCallback = callback;

    /// <summary>Has the tutorial choose the first scene instead of the city.</summary>
    public void TutorialSetScene(GameMode inMode, string sceneName)
    {
        // The current state is left even when the mode asked for is then turned down.
        OnExitCurrentState();
        if (inMode is not (GameMode.GAMEMODE_MANOR or GameMode.GAMEMODE_BATTLE)) return;
        if (inMode == GameMode.GAMEMODE_MANOR) ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        m_gameModeSet = true;
    }

    void OnEntryIdleSkipLogin()
    {
        if (ForceGameMode != GameMode.GAMEMODE_NONE) ChangeGameMode(ForceGameMode, false, null);
    }

    void OnEntryIdleDataLoaded()
    {
        // From here on OnFrame updates the time, tutorial and sound.
        m_ready = true;
        if (ForceGameMode != GameMode.GAMEMODE_NONE)
        {
            // A forced mode skips friends, likes, tutorial, chat and the city.
            ChangeGameMode(ForceGameMode, false, null);
            return;
        }
        PrivateChatHistory.InitFriend();
        MgrLikeTwice.InitLikeList();
        if (GameUI.Common.OrNone() is { } common)
        {
            common.PlayerInfoProvider = PlayerSnapshot.Instance;
            common.Node.Active = true;
        }
        if (!MayEnterCity()) return;
        ClientContext.Instance.SwitchIn(ContextNodeType.Manor, new() { IgnoreIdle = true });       // a slow login leaves "Connecting" still fading
        MeasureCityEntry();
    }

    /// <summary>Begins tutorial and chat. A fault there does not keep the player out of the city.</summary>
    bool MayEnterCity()
    {
        try
        {
            TutorialMgr.Instance.StartTutorial();
            // Read after StartTutorial, so a scene chosen during that call counts. Chat is then
            // not initialized here.
            if (m_gameModeSet) return false;
            ChatMgr.Instance.Initialize();
            return !TutorialMgr.Instance.LoadingBlock;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return true;
        }
    }

    void MeasureCityEntry()
    {
        // Limits how often entries are measured. With the default of 600, an entry at 1000 blocks
        // the next ones up to and including 1600.
        if (m_nextVornelSnapshotTime >= Clock.RealNow) return;
        var config = GameCore.Configuration;
        m_nextVornelSnapshotTime = Clock.RealNow + config.GetInt("VornelSnapshot_CityEnter_Interval", 600);
        VornelMgr.StartTimedSnapshot(config.Get("VornelSnapshot_CityEnter_Name", "city_enter"), config.GetInt("VornelSnapshot_CityEnter_Duration", 10));
    }

    /// <summary>
    /// Runs when the first mode is entered, as no mode leads back to Idle. Empty lists in the
    /// configuration leave the detector's own lists as they are.
    /// </summary>
    void OnExitIdle()
    {
        if (GameCore.Instance is not { } core) return;
        var config = GameCore.Configuration;
        var detector = core.Node.GetOrAdd<IdleDetector>();
        detector.checkInterval = config.GetFloat("IdleCheckInterval", 30);
        detector.idleTimeout = config.GetFloat("IdleTimeout", 120);
        detector.idleFrameRate = config.GetInt("IdleFrameRate", 5);
        if (config["IdleScreens"] is { Length: > 0 } screens) detector.monitoredScreens = [.. screens.Split(',')];
        if (config["IdleIgnoredDialogs"] is { Length: > 0 } dialogs) detector.ignoredDialogs = [.. dialogs.Split(',')];
    }

    void OnEntryManor()
    {
        // The manager enters its state before the request is made of it.
        OnEntryCurrentState(ManorMgr.Instance);
        ManorMgr.Instance.Request(CustomTag, ManorMode.Manage);
    }

    void OnEntryCampaign()
    {
        OnEntryCurrentState(CampaignMgr.Instance);
        CampaignMgr.Requeset(CustomTag);
        CampaignBoard.Load();
    }

    void OnEntryCombat() => OnEntryCurrentState(CombatMgr.Instance);

    void OnEntryCurrentState(IClientState newState)
    {
        m_currentState = newState;
        newState.OnEnterState();
    }

    void OnExitCurrentState()
    {
        m_currentState.OrNone()?.OnExitState();
        // Cleared so that a second exit does nothing: after TutorialSetScene has left the state,
        // the machine's own exit action comes here again.
        m_currentState = null;
    }

    void ChooseSoundSnapshot()
    {
        // Called every frame, so the snapshot is set only when the mode has changed. A replay or
        // TV counts as battle through CombatMgr's own mode.
        if (m_gameMode == m_prevGameMode) return;
        m_prevGameMode = m_gameMode;
        var isBattle = m_gameMode == GameMode.GAMEMODE_BATTLE || CombatMgr.GetCombatMode() is GameMode.GAMEMODE_REPLAY or GameMode.GAMEMODE_TV;
        SoundMgr.SetSnapShotMode(!isBattle ? SoundMgr.SnapShotMode.City
            : CombatMgr.Instance.Kind.HasObjective ? SoundMgr.SnapShotMode.Combat_Realm : SoundMgr.SnapShotMode.Combat_Normal);
    }
}
