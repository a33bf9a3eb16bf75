namespace Quarnel;

/// <summary>
/// Walks a battle from its loading to its report. The states are in CombatMgr.States.cs; each concern beside them is a class
/// of its own, and CombatMgr.Field.cs passes the fighters' questions on to it.
/// </summary>
public sealed partial class CombatMgr : Component, IClientState
{
    public const float HIGH_ZMAX = 21, HIGH_ZMIN = -21, WITH_XMAX = 40, WITH_XMIN = -40;
    public const float k_targetBehindTolerance = -0.3f, k_activeRangeTolerance = 1, k_moveRangeTolerance = 0.001f;
    public const string CombatUIName = "CombatNew";

    sealed class Shared
    {
        public CombatMgr? s_instance;
        public Node? m_root;
        public int s_maxHp;
        public float s_pvpTimeout;
        public bool s_pvpTimerEnabled, s_allianceWarTimerEnabled, s_tournamentTimerEnabled;
    }

    static Shared S => World.State<Shared>();

    EnemyBot m_enemyBot = null!, m_friendBot = null!;

    public CombatMgr()
    {
        Loans = new(this);
        Factory = new(this);
        Defence = new(this);
        Report = new(this);
        m_installer = new(this);
    }

    public static CombatMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("CombatMgr").Add<CombatMgr>());

    /// <summary>The parent of all that a battle makes. It ends with the field.</summary>
    public static Node Root => S.m_root.OrNone() ?? (S.m_root = new Node("CombatRoot"));

    /// <summary>The hit points of the strongest who is no boss. Health bars scale their marks by it.</summary>
    public static int s_maxHp { get => S.s_maxHp; set => S.s_maxHp = value; }

    /// <summary>A recorded battle is shown: a replay or a broadcast.</summary>
    public static bool IsPlayback => GetCombatMode() is GameMode.GAMEMODE_REPLAY or GameMode.GAMEMODE_TV;

    public Battlefield Field { get; } = new();
    public BattleEnergy Energy { get; } = new();
    public ActiveAbilityQueue AbilityQueue { get; } = new();
    public SpellPlacement SpellPlacement { get; } = new();
    public SpellBots Spells { get; } = new();
    public BattleSounds Sounds { get; } = new();
    public BattleLoans Loans { get; }
    public ArmyFactory Factory { get; }
    public DefenderPlacement Defence { get; }
    public BattleReport Report { get; }

    public KeyValueLoader CombatInfo { get; } = new();
    public CameraInfo CameraSettings { get; } = new();

    public static void Init()
    {
        Instance.Awake();
        var config = GameCore.Configuration;
        S.s_pvpTimeout = config.GetFloat("PvpTimer", 0);
        S.s_pvpTimerEnabled = config.GetBool("PvpTimerEnabled", false);
        S.s_allianceWarTimerEnabled = config.GetBool("AllianceWarTimerEnable", false);
        S.s_tournamentTimerEnabled = config.GetBool("TournamentTimerEnable", false);
    }

    public static void DestroyRoot()
    {
        Node.Destroy(S.m_root.OrNone());
        S.m_root = null;
    }

    public static GameMode GetCombatMode()
    {
        if (S.s_instance.OrNone() is not { m_debugLoad: true } battle) return ClientControl.Instance?.GameMode ?? GameMode.GAMEMODE_NONE;
        return battle.DebugReplayMode ? GameMode.GAMEMODE_REPLAY : GameMode.GAMEMODE_BATTLE;
    }

    public void OnEnterState() { }

    /// <summary>Nobody fights on a field that the player has left, whichever way he went.</summary>
    public void OnExitState()
    {
        if (State is k_idleState or k_awakeState) return;
        if (GameCore.IsPaused()) GameCore.Resume();
        AbortCombat();
        CombatObjMgr.Instance.Clear();
        Loans.Return();
    }

    protected override void OnCreated()
    {
        LoadStateMachine();
        m_enemyBot = Node.Add<EnemyBot>();
        m_enemyBot.SetTeam(Team.TEAM_ENEMY);
        m_enemyBot.EnableCombat();
        m_friendBot = Node.Add<EnemyBot>();
        m_friendBot.SetTeam(Team.TEAM_FRIEND);
        onArmyDied += HandleCampaignUnitDied;
    }

    protected override void OnFrame()
    {
        CombatObjMgr.Instance.UpdateProtectedLists();
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            if (army == null) continue;
            ForceArmyUpdateStatus(army);
            if (DisplayDebugInfo) DrawCaption(army);
        }
    }

    void Awake()
    {
        CombatInfo.LoadData("CombatInfo");
        CameraSettings.LoadFromSpreadsheet();
        Sounds.LoadArmySoundSize();
        m_sm.Transition(k_awakeState);
    }
}
