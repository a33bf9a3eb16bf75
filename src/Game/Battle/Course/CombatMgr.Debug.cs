namespace Quarnel;

/// <summary>Battles for developers. No server hears of them.</summary>
public sealed partial class CombatMgr
{
    const string SURROUND_FLYOVER = "SurroundFlyover";

    static readonly Vector4 FRIEND_CAPTION = new(0, 1, 0, 1), ENEMY_CAPTION = new(1, 0, 0, 1);

    readonly List<ArmyProxy> m_friendProxies = [], m_enemyProxies = [];

    /// <summary>Writes name, level and hit points above each army.</summary>
    public bool DisplayDebugInfo { get; set; }

    public void RegisterArmyProxy(ArmyProxy proxy) => (proxy.m_team == Team.TEAM_ENEMY ? m_enemyProxies : m_friendProxies).Add(proxy);

    public bool RequestEncounterUIStart() => m_debugLoad;

    /// <summary>On the field that is loaded: a battle of its markers, or the stream that was saved last.</summary>
    public void StartDebug(bool replay)
    {
        GoTo(k_idleState);
        m_debugLoad = true;
        DebugReplayMode = replay;
        BattleMgr.Open(new() { mode = BattleMode.BATTLE_MODE_CAMPAIGN, scene = SceneName });
        CombatObjMgr.Instance.Clear();
        GoTo(replay ? k_debugReplayState : k_debugState);
    }

    /// <summary>A battle of any two line-ups, deployed and fought like a real one. It ends on the field, without a report.</summary>
    public void LoadDebugBattle(MsgCombatInitRsp battle)
    {
        HandleLoadBattle(battle);
        m_debugLoad = true;
        DebugReplayMode = false;
    }

    public void SetDebugRealm(string realmId)
    {
        BattleMgr.Open(new() { battleId = BattleId, mode = BattleMode.BATTLE_MODE_DUNGEON, scene = SceneName, realmId = realmId });
    }

    /// <summary>As the field says: see <see cref="DebugCombatUI"/>.</summary>
    public void RestartDebug() => StartDebug(DebugReplayMode);

    /// <summary>Flies once around the field.</summary>
    public void TestCameraWalk(bool hideUI)
    {
        Node.DestroyNow(Root.Child(SURROUND_FLYOVER));
        if (BuiltIn.Load<Node>(SURROUND_FLYOVER) is not { } path)
        {
            Log.Error("Load camera path failed!");
            return;
        }
        var copy = path.Copy(Root);
        copy.Name = SURROUND_FLYOVER;
        CameraPathMgr.Instance.AddCameraPath(SURROUND_FLYOVER, copy.Get<PathPlayer>()!);
        BattleCamera?.SurroundFlyover(SURROUND_FLYOVER, Vector3.Zero, true, true);
        GameUI.Common?.panelDebug.Show(false);
        if (hideUI) GameUI.ChangeUIStatus(false);
    }

    static void DrawCaption(Army army)
    {
        var hero = army.MyHero.info;
        DebugText.Instance.SetText($"{army.ICO_Name}({army.ArmyId}): Lvl: {hero.level}, Star {hero.star}, HP {army.Stats.CurrentHp}",
            army.ICO_Commander_Transform.Position + Vector3.UnitY, 0, army.Team == Team.TEAM_FRIEND ? FRIEND_CAPTION : ENEMY_CAPTION);
    }

    void OnEntryDebug(string previous)
    {
        NotifyDeployFinished();
        m_sm.WaitTime = 3;
    }

    void OnUpdateDebug()
    {
        Factory.FireProxies(m_enemyProxies);
        Factory.FireProxies(m_friendProxies);
        CommandRunner.Instance.CombatInitData = CreateDebugBattleData();
        GoTo(k_battleState);
    }

    void OnExitDebug(string next)
    {
        RunDeployTargeting();
        BattleCamera?.SetNormalCamera();
        EnableAbilities(true);
    }

    void OnEntryDebugReplay(string previous)
    {
        NotifyDeployFinished();
        HandleDebugReplay();
    }
}
