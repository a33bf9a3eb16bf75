namespace Quarnel;

/// <summary>
/// Decides for one army, by a behaviour tree or by a state machine, and keeps its pairing with a target current.
/// It never touches the army: what it wants, it posts to the battle.
/// </summary>
public sealed partial class ArmyAI : Component
{
    public const string k_myAI = "MyAI";
    public const string k_pause = "Pause";
    public const string k_activeAbility = "ActiveAbility";
    public const string k_retreat = "Retreat";
    public const string k_death = "Death";
    public const string k_victory = "Victory";

    const float k_interludeTime = 0.25f;
    const int m_deplyRowMin = 0, m_deployRowMax = 6, m_deplyColMin = -10, m_deployColMax = 3;

    public bool DebugAi;

    readonly List<SimpleStateMachine> m_behaviorSMs = [];
    TreeRunner? myBehaviorTree;
    CombatTimebase m_clock = null!;
    bool m_marchPhase;
    bool m_running;
    float m_interludeTimer;

    public Army MyArmy { get; private set; } = null!;
    public AISMBAse? MyAISM { get; private set; }
    /// <summary>Whom it follows on the march.</summary>
    public ArmyAI? DeployLeader { get; set; }

    /// <summary>It only stands there.</summary>
    public bool Dummy { get; set; }
    public bool IgnoresMarch { get; set; }
    public bool MarchInPlace { get; set; }
    /// <summary>Its pursuer is not handed to another army.</summary>
    public bool AmbushLock { get; set; }
    public bool HasEngagedEnemy { get; set; }
    public bool HadMarchTarget { get; set; }
    public bool InFindPath { get; set; }
    public bool InDeploy { get; set; }
    public bool HideIndicators { get; set; }
    /// <summary>Nobody chooses it as a target.</summary>
    public bool DisableTargeting { get; set; }
    public bool DisableSearch { get; set; }
    public bool DisableSearchStun { get; set; }

    public bool MarchPhase { get => m_marchPhase && !IgnoresMarch; set => m_marchPhase = value; }
    public bool IsRanged => MyArmy.IsRanged;
    public bool HasHP => MyArmy.Stats.CurrentHp > 0;
    public Ability? DefaultAbility => MyArmy.DefaultAbility;
    public bool IsInterlude => m_interludeTimer > 0;
    /// <summary>Outside the fight, the middle of the cell that the army is held over.</summary>
    public Vector3 Position => m_running ? MyArmy.Position : CombatMgr.Instance.GetGridAlignPos(MyArmy.Position, MyArmy.Team);
    public bool IsOnBattleField => PathUtility.IsOnGrid(Position);

    /// <summary>Whether it drives a thing that neither strikes nor walks.</summary>
    public static bool CheckSpeed(ArmyAI? inAi) =>
        inAi != null && inAi.DefaultAbility is null && (int)inAi.MyArmy.ArmySpeed < 1;

    public bool IsRunning() => m_running;

    public bool DeployedOnBattleField() =>
        MyArmy.DeployRow is >= m_deplyRowMin and <= m_deployRowMax && MyArmy.DeployColumn is >= m_deplyColMin and <= m_deployColMax;

    public string GetDebugDescription() => MyArmy.GetDebugDescription();

    /// <summary>The tree waits until the fight begins.</summary>
    public TreeRunner? Initialize(TreeAsset? tree, Army army)
    {
        MyArmy = army;
        DropTree();
        ClearBehaviorSMs();
        if (tree is not null)
        {
            myBehaviorTree = Node.Add<TreeRunner>();
            myBehaviorTree.Asset = tree;
            myBehaviorTree.RestartWhenDone = true;
            myBehaviorTree.Set(k_myAI, this);
            myBehaviorTree.Set(k_pause, true);
        }
        PathFinder.Instance.RegisterBlocker(army, army.PathAttributes);
        return myBehaviorTree;
    }

    public void Initialize(AISMBAse? aiSm, Army army)
    {
        MyArmy = army;
        DropTree();
        PathFinder.Instance.RegisterBlocker(army, army.PathAttributes);
        MyAISM = aiSm;
        aiSm?.Initialize(this);
    }

    /// <summary>A machine that a task has made on this node; it goes with the tree.</summary>
    public void AddBehaviorSM(SimpleStateMachine machine) => m_behaviorSMs.Add(machine);

    public void ClearBehaviorSMs()
    {
        foreach (var machine in m_behaviorSMs) Node.Destroy(machine);
        m_behaviorSMs.Clear();
    }

    /// <summary>The nearest of those who stand ahead of it in its row.</summary>
    public void FindDeployLeader()
    {
        DeployLeader = null;
        foreach (var other in CombatObjMgr.Instance.GetAllAIs())
        {
            var army = other.MyArmy;
            if (army.Team != MyArmy.Team || army.DeployRow != MyArmy.DeployRow || army.DeployColumn >= MyArmy.DeployColumn) continue;
            if (!other.IsOnBattleField || army.IsMine()) continue;
            if (DeployLeader == null || army.DeployColumn > DeployLeader.MyArmy.DeployColumn) DeployLeader = other;
        }
    }

    public void StartInterlude() => m_interludeTimer = k_interludeTime;

    public void BeginCombat()
    {
        m_running = true;
        if (!Dummy) myBehaviorTree?.Set(k_pause, false);
        PathFinder.Instance.EnableBlocker(MyArmy);
        MyAISM?.BeginCombat();
    }

    public void EndCombat()
    {
        myBehaviorTree?.Set(k_pause, true);
        myBehaviorTree?.Stop();
        CurrentTarget = null;
        MyAISM?.EndCombat();
    }

    public void TriggerActiveAbility()
    {
        if (!Signal(k_activeAbility)) MyAISM?.TriggerActive();
    }

    public void Victory()
    {
        if (!Signal(k_victory)) MyAISM?.TriggerVictory();
    }

    public void Retreat() => Signal(k_retreat);

    public void KillArmy()
    {
        TargetMgr.Instance.CancelTargetFor(this);
        if (!Signal(k_death)) MyAISM?.TriggerDeath();
    }

    public void CommandVictory()
    {
        CombatMgr.Instance.Victory(MyArmy.ArmyId);
        m_running = false;
    }

    public void CommandDied()
    {
        m_running = false;
        TargetMgr.Instance.UnRegister(this);
        PathFinder.Instance.UnRegisterBlocker(MyArmy);
        CombatMgr.Instance.Die(MyArmy.ArmyId);
    }

    public void HasRetreat() => m_running = false;

    protected override void OnCreated() => m_clock = CombatTimebase.Instance;

    protected override void OnFirstFrame()
    {
        TargetMgr.Instance.Register(this);
        m_targetWatcher = GameCore.Configuration.GetBool("AiTargetWatcherEnabled", false);
    }

    protected override void OnFrame()
    {
        // A removed army has lost its figures, though its node lasts to the frame's end.
        if (!MyArmy.Enabled) return;
        if (m_running && !m_clock.CombatPaused)
        {
            if (m_interludeTimer > 0) m_interludeTimer -= m_clock.DeltaTime;
            UpdateTarget();
            UpdateActiveAbilityStatus();
            MyAISM?.Update();
        }
        else if (InDeploy && !HideIndicators) UpdateDeployIndicator();

        if (m_running && MyAISM is null) UpdateWatchdog();
        if (m_running) UpdateTargetWatcher();
    }

    protected override void OnDestroyed()
    {
        if (GameCore.IsQuiting) return;
        if (TargetMgr.Exists) TargetMgr.Instance.UnRegister(this);
        if (PathFinder.Exists) PathFinder.Instance.UnRegisterBlocker(MyArmy);
    }

    /// <summary>False if there is no tree to hear it.</summary>
    bool Signal(string variable)
    {
        myBehaviorTree?.Set(variable, true);
        return myBehaviorTree is not null;
    }

    /// <summary>Its tasks end now: at the frame's end, their last orders would undo the next tree's first.</summary>
    void DropTree()
    {
        if (myBehaviorTree is null) return;
        myBehaviorTree.Stop();
        myBehaviorTree.Enabled = false;
        Node.Destroy(myBehaviorTree);
        myBehaviorTree = null;
    }
}
