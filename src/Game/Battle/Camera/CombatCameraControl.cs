/*
 * Runs the battle camera as a set of modules, of which ActiveModule alone places the camera, and a
 * queue of those that follow it. OnCreated builds the modules, OnEnabled resets them for a battle,
 * and OnFrame reads the camera settings until that succeeds, then updates the active module, adds
 * shake, light and effects, and moves on when the module is finished. With an empty queue it goes
 * back to the normal module by way of the transition. The framing and presentation methods share
 * these modules and the watcher.
 */
namespace Quarnel;

/// <summary>The battle's camera. One module at a time moves it; when that is finished, it glides back to the normal one.</summary>
public sealed partial class CombatCameraControl : Component
{
    const float RETURN_TIME = 0.5f;

    sealed class Shared { public CombatCameraControl? m_instance; }

    public Camera? targetCamera;

    /// <summary>What the normal camera looks at before it has seen an army.</summary>
    public Vector3 target = new(0, 5, 15);

    readonly Queue<CombatCameraModuleBase> m_cameraModuleQueue = [];
    CombatCameraModuleNormal m_normalModule = null!;
    CombatCameraModuleTransition m_transitionModule = null!;
    CombatCameraModuleWalk m_deployModule = null!;
    bool m_initialized;
    /// <summary>
    /// True from the start of a flyover until its end or until the component is disabled; meanwhile
    /// SetPresentation ignores requests.
    /// </summary>
    bool m_inSurroundFlyoverProcess;

    /// <summary>None outside a battle's scene.</summary>
    public static CombatCameraControl? Instance => World.State<Shared>().m_instance.OrNone();

    /// <summary>
    /// Null if no camera was found, in which case OnCreated destroys this component and the modules
    /// are not built.
    /// </summary>
    public Camera MyCamera => targetCamera!;
    public CombatCameraModuleBase ActiveModule { get; private set; } = null!;
    public List<ICameraFx> FxCtrls { get; set; } = [];

    /// <summary>Lets a developer fly the camera by keys.</summary>
    public static void SetMarketingCamera()
    {
        if (Instance is { } control) control.SetDebugCamera(new CombatCameraModuleMarketing(control.MyCamera));
    }

    public void SetDebugCamera(CombatCameraModuleBase? debugModule)
    {
        // Passing null does no more than empty the queue; the module in charge stays.
        ClearModuleQueue();
        if (debugModule is null) return;
        SetCameraModule(debugModule);
        TouchControlEnabled = true;
    }

    public void SetCameraModule(CombatCameraModuleBase? module)
    {
        if (module is null) return;
        // The old module is let go before the new one starts, so that it can give back what it
        // holds. There is none yet when OnCreated sets the first.
        ActiveModule?.OnDeactivate();
        ActiveModule = module;
        module.OnActivate();
    }

    public void QueueCameraModule(CombatCameraModuleBase module) => m_cameraModuleQueue.Enqueue(module);

    /// <summary>
    /// False means that nothing was waiting and the active module is unchanged, which OnFrame takes
    /// as the sign to return to normal.
    /// </summary>
    public bool MoveNextQueue()
    {
        if (!m_cameraModuleQueue.TryDequeue(out var next)) return false;
        SetCameraModule(next);
        return true;
    }

    public void ClearModuleQueue() => m_cameraModuleQueue.Clear();

    /// <summary>
    /// Cuts over at once, without the glide, and does not activate the normal module again if it is
    /// already in charge.
    /// </summary>
    public void SetNormalCamera()
    {
        ClearModuleQueue();
        if (ActiveModule != m_normalModule) SetCameraModule(m_normalModule);
    }

    /// <summary>Flies along the path and stays at its end for the deploy. False if the scene has no such path.</summary>
    public bool BeginDeploy(string inWalkName, Vector3 overrideEndPoint, bool ingoreEndData, Action? onWalkEnd,
        Action? onWalkAlmostDone, bool ignoreSpeed)
    {
        // The automatic framing is reset even if the path turns out to be missing; in that case
        // the active module is kept.
        ResetWatcher();
        if (!m_deployModule.BeginWalk(inWalkName, overrideEndPoint, ingoreEndData, onWalkEnd, onWalkAlmostDone, ignoreSpeed)) return false;
        SwitchTo(m_deployModule);
        return true;
    }

    public void EndDeploy()
    {
        // The normal camera is framed before the walk is completed, so that ReturnToNormal glides
        // to the armies. If the watcher has no centre, the former framing stands.
        if (m_watcher.GetCenter(out var center, out var width, out var height)) m_normalModule.Frame(center, width, height);
        m_deployModule.SetComplete();
        // Sizing the view to the battle begins 3 seconds after the deploy and turns fast after 6;
        // ResetWatcher cancels both.
        Invoker.Instance.Invoke(m_enableBattleSizeWatcher);
        Invoker.Instance.Invoke(m_enableBattleSizeFast);
    }

    /// <summary>
    /// Borrows the deploy module for the flight but, unlike BeginDeploy, leaves the watcher and the
    /// player's overrides alone. A missing path changes neither the active module nor the flag.
    /// </summary>
    public void SurroundFlyover(string inWalkName, Vector3 overrideEndPoint, bool ingoreEndData, bool ignoreSpeed)
    {
        if (!m_deployModule.BeginWalk(inWalkName, overrideEndPoint, ingoreEndData, onSurroundFlyoverEnd, null, ignoreSpeed)) return;
        SwitchTo(m_deployModule);
        m_inSurroundFlyoverProcess = true;
    }

    public void onSurroundFlyoverEnd()
    {
        m_inSurroundFlyoverProcess = false;
        GameUI.ChangeUIStatus(true);
        GameUI.Common?.panelDebug.Show(true);
    }

    /// <summary>
    /// False while the settings have no battle row yet, and OnFrame then tries again on the next
    /// frame.
    /// </summary>
    public bool InitializeFromData()
    {
        if (CombatMgr.Instance.CameraSettings?.GetBattleInfo() is not { } row) return false;
        MyCamera.FieldOfView = row.FOV;
        // The row and target must be set before AlignCamera, which places the camera from them.
        m_normalModule.SetInfo(row, target);
        FriendAbilityZoomDistance = row.FriendAbilityDistance;
        EnemyAbilityZoomDistance = row.EnemyAbilityDistance;
        m_normalModule.AlignCamera();
        return true;
    }

    public void UpdateFxs(bool enabled) => CombatCameraModuleBase.ApplyFxs(FxCtrls, MyCamera, enabled);

    protected override void OnCreated()
    {
        targetCamera = targetCamera.OrNone() ?? Node.Get<Camera>();
        if (targetCamera is null)
        {
            // Destroyed here, the component may still be enabled or updated, so the other
            // callbacks check targetCamera before they touch the modules.
            Node.Destroy(this);
            return;
        }
        m_tapRecon = Node.Get<TapRecogniser>();
        // Tweened in place of the camera, so that a shake does not fight with the module that sets
        // the camera's position.
        m_cameraShaker = new Node("CameraShaker", Node.Parent) { Position = Vector3.Zero };
        m_watcher = Node.Add<CombatCameraWatcher2>();

        m_normalModule = new(MyCamera) { NormalizeOnActivate = true };
        m_presentationModuleHero = new(MyCamera);
        m_presentationModuleEnemy = new(MyCamera);
        m_transitionModule = new(MyCamera);
        m_deployModule = new(MyCamera);
        m_presentationModule = m_presentationModuleHero;
        SetCameraModule(m_normalModule);

        Node.Parent?.GetOrAdd<BattleScene>();
        // The two entries are made once and kept, since ResetWatcher needs the same objects to
        // cancel what EndDeploy scheduled.
        m_enableBattleSizeWatcher = new(EnableBattleSizeWatcher, SLOW_FRAMING_AFTER);
        m_enableBattleSizeFast = new(EnableBattleSizeFast, FAST_FRAMING_AFTER);

        var config = GameCore.Configuration;
        // With both limits at their default of 0 the gyro turns nothing.
        FxCtrls = [new CameraFxGyro(config.GetFloat("GyroCombatPitch", 0), config.GetFloat("GyroCombatYaw", 0), smoothOnDisable: false)];
    }

    protected override void OnEnabled()
    {
        if (targetCamera is null) return;
        World.State<Shared>().m_instance = this;
        // A field is kept for the next battle, which must not begin with this one's zoom.
        m_initialized = false;
        TapEnabled = false;
        TouchControlEnabled = false;
        SetNormalCamera();
        ResetWatcher();
        foreach (var fx in FxCtrls) fx.Activate();
    }

    /// <summary>
    /// Undoes what would outlast the battle: the effects, the walker, the flyover flag and the
    /// dimmed light. Clearing the flag matters because a flyover cut short here might not reach its
    /// end callback, and close-ups would stay blocked.
    /// </summary>
    protected override void OnDisabled()
    {
        if (targetCamera is null) return;
        m_watcher.EnableCenter = false;
        m_watcher.EnableBattleSize = false;
        m_watcher.Fast = false;
        foreach (var fx in FxCtrls) fx.Deactivate();
        m_deployModule.ReleaseWalker();
        m_inSurroundFlyoverProcess = false;
        RestoreLights();
    }

    protected override void OnFrame()
    {
        if (targetCamera is null) return;
        if (!m_initialized)
        {
            m_initialized = InitializeFromData();
            return;
        }
        var delta = Clock.Delta;
        // At a delta of zero the module is still updated, but shake, module changes, lights and
        // effects wait until time runs again.
        ActiveModule.Update(delta);
        if (delta == 0) return;

        // Added after the module has placed the camera, and before the effects, which work on the
        // shaken position.
        MyCamera.Node.Position += m_cameraShaker.Position;
        // When a close-up ends with an empty queue, ReturnToNormal starts the transition and
        // leaves the normal module waiting; when the transition ends, MoveNextQueue brings that
        // in.
        if (ActiveModule.IsFinished() && !MoveNextQueue()) ReturnToNormal();
        UpdatePresentation(delta);
        UpdateFxs(ActiveModule.AllowsFXs && !GameCore.IsPaused());
    }

    /// <summary>
    /// Emptying the queue first keeps modules that were waiting, such as the normal one behind a
    /// transition, from cutting in after the new module.
    /// </summary>
    void SwitchTo(CombatCameraModuleBase module)
    {
        ClearModuleQueue();
        SetCameraModule(module);
    }

    void ReturnToNormal()
    {
        var normal = m_normalModule;
        // The glide's goal is read here, at its start, and RETURN_TIME gives it half a second to
        // get there.
        m_transitionModule.SetTransition(normal.GetTargetCameraPosition(), normal.GetFocusDirection(), normal.GetFOV(), RETURN_TIME);
        QueueCameraModule(m_transitionModule);
        QueueCameraModule(normal);
        MoveNextQueue();
    }
}
