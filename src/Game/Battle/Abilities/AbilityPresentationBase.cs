namespace Quarnel;

public interface IAbilityPresentationCallback
{
    void IAPC_OnCameraControlDone();
}

/// <summary>The moment for which an ability has the stage to itself.</summary>
public abstract class AbilityPresentationBase(Ability parent, ICombatObject owner, float presentationTime,
    float focusPointOffset)
    : IAbilityPresentationCallback
{
    protected readonly Ability m_parent = parent;
    protected readonly ICombatObject m_myArmy = owner;
    protected readonly float m_presentationTime = presentationTime, m_focusPointOffset = focusPointOffset;
    protected bool m_running;
    CombatCameraControl? m_cameraControl;

    public CombatCameraControl? CameraControl
    {
        get
        {
            if (m_cameraControl != null || BattleCamera is not { } camera) return m_cameraControl.OrNone();
            m_cameraControl = camera.Node.Get<CombatCameraControl>();
            if (m_cameraControl != null) return m_cameraControl;
            Log.Warn("[Missing component]: CombatCameraControl is not exist. " + camera.Node.Name);
            m_cameraControl = CombatCameraControl.Instance;
            return m_cameraControl.OrNone();
        }
    }

    /// <summary>An ability that waited for another may begin while the game is paused, and the camera rests behind the dialog.</summary>
    protected static Camera? BattleCamera => Camera.Main.OrNone() ?? CombatCameraControl.Instance?.MyCamera;

    public bool IsRunning() => m_running;

    public virtual void IAPC_OnCameraControlDone() { }

    public abstract void Start(List<ICombatObject> targets);

    public abstract void OnAbilityExecute();

    public abstract void Update();

    /// <summary>Leaves the battle's clock as it is.</summary>
    public abstract void Cancel();

    /// <summary>The blow will not fall: the battle goes on.</summary>
    public abstract void Abort();
}
