namespace Quarnel;

/// <summary>
/// One hero's force on the field: a commander and, for a troop, its soldiers. It decides nothing. All that matters reaches it as
/// a recorded command, so that a battle and its replay make the same calls in the same order.
/// </summary>
public sealed partial class Army : Component, ICombatTimebaseOwner, IArmySoundEvents, ICombatObject, IDeployOccupier, IPathBlockOwner
{
    public const string k_hudAttachPointName = "HUD";

    readonly List<Soldier> m_soldiers = [];
    /// <summary>The flying and the dead too: some lie on the field until the army leaves it.</summary>
    readonly List<Soldier> m_musteredSoldiers = [];

    Team m_team;
    ArmyStats m_stats = null!;
    ArmyStatsCombat m_statsCombat = null!;
    CombatTimebase m_clock = null!;
    int m_maxSoldiers;
    bool m_immuneToStun;
    bool m_pathingIgnoresMovingUnit;

    public int ArmyId { get; set; }
    public string Name { get; set; } = "";
    public string Icon { get; set; } = "";
    public Hero MyHero { get; set; } = null!;
    public UnitType ArmyHeroType { get; set; }
    public UnitType unitType { get; set; }
    public Element m_element { get; private set; }
    /// <summary>Its hero's id in the line-up; null for an army that was made without one.</summary>
    public string? unitKey { get; set; }

    /// <summary>A spell's bot rides on it.</summary>
    public bool IsSpellUnit { get; set; }
    /// <summary>A spell's army that nobody can attack.</summary>
    public bool IsHideUnit { get; set; }
    public bool IsTroop { get; private set; }
    public bool NoSoldiers { get; set; }
    public bool IsBoss { get; set; }
    public bool IsBossPartner { get; set; }
    public bool IsRanged { get; set; }
    public bool IgnoresFaceTarget { get; set; }
    public bool IgnoresCameraWatcher { get; set; }
    public bool LogCombat { get; set; }
    /// <summary>The one bit by which path searches know it.</summary>
    public int PathAttributes { get; set; }

    public UnitType TroopUnitType { get; set; }
    public string? TroopRace { get; set; }
    public string? TroopOverrideName { get; set; }
    public int TroopOverrideLevel { get; set; }
    public int TroopOverrideStar { get; set; }
    public int TroopOverrideRandomAbility { get; set; }

    /// <summary>There from a successful creation until the army is removed.</summary>
    public Commander MyCommander { get; set; } = null!;
    public AttackFormation? MyFormation { get; set; }
    /// <summary>Those who stand and fight.</summary>
    public List<Soldier> Soldiers => m_soldiers;
    /// <summary>Counts frames; soldier n looks for a better place in every n-th.</summary>
    public uint SoldierIdPermission { get; private set; }

    public Team Team => m_team;
    public ArmyStats Stats => m_stats;
    public ArmyStatsCombat CombatStats => m_statsCombat;

    /// <summary>At least 1 until its death has been carried out.</summary>
    public int Health => IsAlive ? Math.Max(m_stats.CurrentHp, 1) : 0;
    public int MaxHp => m_stats.MaxHp;
    public int ExtendHp => (int)m_stats.DamageShield;
    public float ArmySpeed => m_stats.Speed;
    public bool IsCombatStunned => m_stats.IsStunned;
    public bool IsCombatTurtle => m_stats.IsTurtle;
    public bool ImmuneToStun { get => m_immuneToStun || m_stats.IsImmuneToStun; set => m_immuneToStun = value; }
    public bool ImmuneToDebuff => m_stats.IsImmuneToDebuff;
    public bool IsTower => !IsSpellUnit && MyHero.Def?.unitClass == UnitClass.STRUCTURE;
    public bool IsPlayerArmy => m_team == Team.TEAM_FRIEND;

    public int ICTO_Id => ArmyId;
    public Team ICTO_Team => m_team;
    public Vector3 IPBO_Position => Position;
    public bool IPBO_ShouldBlock => !(m_pathingIgnoresMovingUnit && IsMoving);

    /// <summary>Battles in which a boss and his partners share one bar.</summary>
    static bool IsBossBattle => CombatMgr.Instance.Kind.HasBossPartners;

    public bool IsEnemy(Team team) => team != m_team;

    public bool IsFriend(Team team) => team == m_team;

    public void SetAsBoss() => IsBoss = true;

    public void SetAsBossPartner() => IsBossPartner = true;

    /// <summary>Colours, HUD and formation stay those of the side that it was made for.</summary>
    public void ForceSetTeam(Team team) => m_team = team;

    public Soldier? FindSoldier(Node? node) => node == null ? null : m_soldiers.Find(soldier => soldier.Node == node);

    public string GetDebugDescription() =>
        $" {ArmyId} {Name} {(IsPlayerArmy ? "Friend" : "Enemy")} Deployed at: C{DeployColumn} R{DeployRow}";

    public void OnBeginCombat()
    {
        RemoveDeployIndicators();
        FirePassiveAbilities();
        foreach (var soldier in m_soldiers) soldier.OnBeginCombat();
        m_statsCombat.Reset();
    }

    public void OnEndCombat()
    {
        ICO_OnEndCombat?.Invoke();
        foreach (var soldier in m_soldiers) soldier.OnEndCombat();
    }

    public void OnReplayStart()
    {
        foreach (var soldier in m_soldiers) soldier.OnBeginCombat();
    }

    public void OnReplayEnd()
    {
        foreach (var soldier in m_soldiers) soldier.OnEndCombat();
    }

    /// <summary>The commander who has stopped the clock goes on with his ability.</summary>
    public void OnPause()
    {
        if (!m_clock.IsOwner(this))
        {
            m_stats.Paused = true;
            MyCommander.OrNone()?.OnPause();
        }
        foreach (var soldier in m_musteredSoldiers) soldier.OrNone()?.OnPause();
    }

    public void OnUnpause()
    {
        m_stats.Paused = false;
        MyCommander.OrNone()?.OnUnpause();
        foreach (var soldier in m_musteredSoldiers) soldier.OrNone()?.OnUnpause();
        if (m_clock.IsOwner(this)) m_clock.ReleaseOwn(this);
    }

    public void RemoveArmy()
    {
        DisposeArmyHud();
        DestroyFigures();
        m_sm.Enabled = false;
        Enabled = false;
        Node.Destroy(Node);
    }

    protected override void OnCreated()
    {
        m_clock = CombatTimebase.Instance;
        m_collider = Node.Get<BoxCollider>();
        CombatArmySoundObject.Initialize(Node);
        CombatArmyEmoteSoundObject.Initialize(Node);
        CombatArmyCommanderSoundObject.Initialize(Node);
        MovementSoundObject.Initialize(Node);
        if (m_collider != null) Width = Math.Max(m_collider.Bounds.Size.X, m_collider.Bounds.Size.Z);
        CreateStateMachine();
    }

    protected override void OnFirstFrame()
    {
        TroopMovementSoundMgr.Instance.Register(this);
        // A trap may have gone into hiding before its first frame.
        if (!IsHidden) TargetMgr.Instance.Register(this);
        m_clock.OnPause += OnPause;
        m_clock.OnUnpause += OnUnpause;
    }

    protected override void OnFrame()
    {
        SoldierIdPermission++;
        UpdateHud();
        UpdateAbilities();
        UpdateUICombatArmyInfo();
        UpdateThrowers();
        UpdateAttackFormation();
        CachedPosition = Node.Position;
        CachedForward = Node.Forward;
    }

    protected override void OnDestroyed()
    {
        if (GameCore.IsQuiting) return;
        DisposeArmyHud();
        if (m_deathWait is not null) Invoker.Instance.CancelInvoke(m_deathWait);
        m_clock.OnPause -= OnPause;
        m_clock.OnUnpause -= OnUnpause;
        DestroyFigures();
        if (TroopMovementSoundMgr.InstanceValid) TroopMovementSoundMgr.Instance.UnRegister(this);
        if (TargetMgr.Exists) TargetMgr.Instance.UnRegister(this);
        if (Abilities is null) return;
        foreach (var ability in Abilities.Values) ability.CancelPresentation();
    }

    void DestroyFigures()
    {
        // At once: it hangs on a model that somebody else will wear.
        m_stunFx.Stop();
        MyCommander.OrNone()?.DestroyCommander();
        MyCommander = null!;
        foreach (var soldier in m_musteredSoldiers) soldier.OrNone()?.DestroySoldier();
        m_musteredSoldiers.Clear();
        m_soldiers.Clear();
    }
}
