namespace Quarnel;

/// <summary>A city camera that moves over a fan of paths: drags across choose between them, drags up and down go along them.</summary>
public sealed partial class CityCamera : Component, ICityCamera
{
    /// <summary>The paths for one shape of screen.</summary>
    public sealed class Settings
    {
        public string name = "";

        /// <summary>The widest screen that it serves.</summary>
        public float WHRatio;
        public CameraPath[] paths = [];
    }

    /// <summary>From the narrowest screen to the widest.</summary>
    public Settings[] settings = [];

    /// <summary>From -1 on the first path to 1 on the last, and from 0 to 1 along them.</summary>
    public float xOffset, yOffset;
    public Vector2 defaultOffset;
    public float dragDampSmoothTime = 0.15f, focusDampSmoothTime = 0.25f, maxSpeed = 10;

    readonly CameraDampVector2 m_damp = new();
    Settings? m_settings;
    CombatCameraModuleBase? m_debugModule;
    bool m_forceCamera;

    public Camera MyCamera { get; set; } = null!;

    public bool IsCameraEnabled
    {
        get => MyCamera.OrNone() is { Enabled: true };
        set
        {
            if (MyCamera.OrNone() is not { } camera) return;
            if (value) Log.Info("Set CityCamera Enabled true!");
            camera.Enabled = value;
        }
    }

    // It knows no waypoints, so it neither faces a building nor comes to rest before one.
    public bool IsCameracIdleFocus => false;
    public bool IsTutorialInited { get => false; set { } }
    public void FocusTo(BuildingType buildingType) { }
    public void ReleaseFocusToBuilding(BuildingType buildingType) { }
    public void SetCameraModule(ICameraCtrlModule? ctrlModule) { }

    /// <summary>Lets a developer fly the city's camera by keys.</summary>
    public static void SetMarketingCamera()
    {
        if (GameCore.CityCamera is { } city) city.SetDebugCamera(new CombatCameraModuleMarketing(city.MyCamera));
    }

    public void MoveCamera(Vector2 delta) => m_damp.AddTarget(delta, dragDampSmoothTime);
    public void FocusTo(Vector2 cameraOffset) => m_damp.SetTarget(cameraOffset, focusDampSmoothTime);

    /// <summary>Holds it where it is, whatever the player does.</summary>
    public void ForceCamera() => m_forceCamera = true;
    public void CancelForceCamera() => m_forceCamera = false;

    public void SetDebugCamera(CombatCameraModuleBase? debugModule)
    {
        m_debugModule = debugModule;
        debugModule?.OnActivate();
    }

    public void ResetCamera()
    {
        m_debugModule = null;
        m_damp.SetCurrent(defaultOffset);
        UpdateCamera();
    }

    protected override void OnCreated()
    {
        MyCamera ??= Node.Get<Camera>()!;
        m_damp.SetLimit(new(-1, 0, 2, 1));
        m_damp.MaxSpeed = maxSpeed;
        var ratio = (float)Screen.Width / Screen.Height;
        m_settings = Array.Find(settings, shape => shape.WHRatio >= ratio) ?? settings.LastOrDefault();
    }

    protected override void OnEnabled()
    {
        GameCore.CityCamera = this;
        ResetCamera();
        Gestures.Filter = static (_, position) => !UiInput.IsOverUi(position);
    }

    protected override void OnDisabled()
    {
        if (ReferenceEquals(GameCore.CityCamera, this)) GameCore.CityCamera = null;
    }

    protected override void OnLateFrame()
    {
        if (m_debugModule is { } module) module.Update(Clock.Delta);
        else if (m_isFocusOnLegion) Fly(Clock.Delta);
        else if (!m_forceCamera && m_damp.UpdateValue(Clock.Delta)) UpdateCamera();
    }

    void UpdateCamera()
    {
        (xOffset, yOffset) = (m_damp.GetValue().X, m_damp.GetValue().Y);
        if (MyCamera.OrNone() is not { } camera || m_settings?.paths is not [_, ..] paths) return;
        var across = Math.Clamp((xOffset + 1) / 2, 0, 1) * (paths.Length - 1);
        var (one, next, share) = (paths[(int)across], paths[Math.Min((int)across + 1, paths.Length - 1)], across % 1);
        camera.Node.Position = Vector3.Lerp(one.Position(yOffset), next.Position(yOffset), share);
        camera.Node.Rotation = Quaternion.Lerp(one.Rotation(yOffset), next.Rotation(yOffset), share);
        camera.FieldOfView = float.Lerp(one.FieldOfView(yOffset), next.FieldOfView(yOffset), share);
    }
}
