namespace Quarnel;

/// <summary>Runs the time before a battle, in which the player looks at the armies and moves his own over their grid.</summary>
public sealed partial class DeployMgr : Component, ICombatDefendDeployInfoProvider, ICombatSpellStateMachineProvider
{
    const string TEMPLATE = "Game/DeployMgr";

    sealed class Shared { public DeployMgr? s_instance; }

    static Shared S => World.State<Shared>();

    /// <summary>The grid on which the player deploys; none outside a deploy.</summary>
    public DeployAreaArmy? armyDeployArea;
    public Camera? targetCamera;

    /// <summary>What a touch picks: at rest, and during a drag.</summary>
    public int deployableLayer, armyDeployAreaLayer;

    /// <summary>The tint of an army that may be dropped where it is, or may not.</summary>
    public Vector4 objectColorValid = Vector4.One, objectColorInvalid = new(1, 0, 0, 1);

    bool m_interactionEnabled = true;

    public static DeployMgr Instance => S.s_instance.OrNone() ?? Create();

    /// <summary>Makes none, for those who clean up while everything ends.</summary>
    public static DeployMgr? Existing => S.s_instance.OrNone();

    public DeployAreaArmy? AttackDeployArea { get => field.OrNone(); private set; }
    public DeployAreaArmy? DefendDeployArea { get => field.OrNone(); private set; }
    public DeployAreaSpell? SpellDeployArea { get => field.OrNone(); private set; }

    /// <summary>A deploy is running.</summary>
    public bool IsIdle => m_sm.State is not (State.Init or State.Done);

    [Template(TEMPLATE)]
    static void Template(Node node)
    {
        var mgr = node.Add<DeployMgr>();
        mgr.deployableLayer = Layers.Mask("Unit");
        mgr.armyDeployAreaLayer = Layers.Mask("Helper");
        node.Add<FingerDetector>();
        node.Add<DragRecogniser>();
        node.Add<TapRecogniser>().Mask = 0;     // the manager picks for itself
    }

    static DeployMgr Create()
    {
        var template = BuiltIn.Load<Node>(TEMPLATE)!;
        var node = template.Copy();
        node.Name = template.Name;
        node.Keep();
        return node.Get<DeployMgr>()!;
    }

    protected override void OnCreated()
    {
        S.s_instance = this;
        InitStateMachine();
    }

    protected override void OnFrame()
    {
        if (m_armyPress) CombatMgr.Instance.PulseDeployIndicators();
    }

    protected override void OnDestroyed() => S.s_instance = null;

    public void SetDeployArea(DeployAreaArmy inArea, Team inTeam)
    {
        if (inTeam == Team.TEAM_ENEMY) DefendDeployArea = inArea;
        if (inTeam != Team.TEAM_FRIEND) return;
        AttackDeployArea = inArea;
        inArea.SetMarchDirections();
    }

    public void SetSpellArea(DeployAreaSpell inArea, Team inTeam) => SpellDeployArea = inArea;

    public bool DeployAreasLoaded() => AttackDeployArea != null && DefendDeployArea != null;

    public void Init(bool defend)
    {
        armyDeployArea = defend ? DefendDeployArea : AttackDeployArea;
        (defend ? AttackDeployArea : DefendDeployArea).Show(false);
        if (armyDeployArea == null)
        {
            Log.Error("can not find deploy area.");
            return;
        }
        armyDeployArea.Show(true);
        PutSpellAreaAway();
        if (targetCamera == null) targetCamera = Camera.Main;
    }

    public void Begin()
    {
        if (Fire(Trigger.Start)) UpdateAllDeployAbilityTexts(initialize: true);
    }

    public void Clear() => Fire(Trigger.Reset);

    public void TriggerDeployFinished() => Fire(Trigger.Finish);

    /// <summary>Off while a list on the screen is scrolled, so that the field under it stays still.</summary>
    public void SetInteractionEanbled(bool enabled)
    {
        if (enabled == m_interactionEnabled) return;
        m_interactionEnabled = enabled;
        foreach (var recogniser in Node.GetAll<Recogniser>()) recogniser.Enabled = enabled;
        SetCameraTouch(enabled);
    }

    void PutSpellAreaAway()
    {
        SpellDeployArea?.Reset();
        SpellDeployArea.Show(false);
    }

    static void SetCameraTouch(bool enabled)
    {
        if (CombatCameraControl.Instance.OrNone() is { } camera) camera.TouchControlEnabled = enabled;
    }
}
