/*
 * Holds the city's view together: gestures go to the selector and to the movement module, and once
 * a frame the selector, the module and then the effects have their turn. OnCreated starts with a
 * free module, which CameraWaypointGroup replaces in its first frame through GameCore.CityCamera.
 * The selector reaches the module through ModuleCtrl, so either can be exchanged while the city
 * runs. While a debug module is set, it alone is updated.
 */
namespace Quarnel;

/// <summary>The city's camera: one module moves it, a selector answers taps, effects come on top.</summary>
public sealed class CameraModuleCtrl : Component, ICityCamera
{
    public int SelectionLayer;

    bool m_isTutorialInited;
    CombatCameraModuleBase? m_debugModule;

    public ICameraCtrlModule? ModuleCtrl { get; private set; }
    public ICameraCtrlSelector? SelectorCtrl { get; private set; }
    public List<ICameraFx> FxCtrls { get; } = [];
    public Camera MyCamera { get; private set; } = null!;

    public Vector3 Position { get => MyCamera.Node.Position; set => MyCamera.Node.Position = value; }
    public Quaternion Rotation { get => MyCamera.Node.Rotation; set => MyCamera.Node.Rotation = value; }
    public Vector3 Euler { get => MyCamera.Node.Angles; set => MyCamera.Node.Angles = value; }
    public float FOV { get => MyCamera.FieldOfView; set => MyCamera.FieldOfView = value; }

    public bool IsCameracIdleFocus => ModuleCtrl?.IsIdleFocus() ?? false;
    public bool IsCameraEnabled { get => MyCamera is { Enabled: true }; set => MyCamera.Enabled = value; }
    public bool IsTutorialInited { get => m_isTutorialInited; set => m_isTutorialInited = value; }

    public void FocusTo(BuildingType buildingType) => ModuleCtrl?.SetFocus(buildingType, zoom: true, force: true);

    /// <summary>
    /// Asks the module without the selector, so IsSelection does not change by it. Unforced,
    /// CameraModulePanWaypoints takes the request up from its idle or swipe state, whereas FocusTo
    /// jumps to the building's waypoint.
    /// </summary>
    public void SetSelection(Node? selectedObj)
    {
        if (selectedObj.OrNone()?.Get<BuildingSelectHelper>() is { } helper) ModuleCtrl?.SetFocus(helper.buildingType, zoom: true, force: false);
    }

    public bool IsSelection(Node? selectedObj) => selectedObj.OrNone()?.Get<BuildingSelectHelper>() is { } helper && SelectorCtrl?.MySelection == helper;

    public void ResetSelection() => SelectorCtrl?.UnSelect();

    public void SetDebugCamera(CombatCameraModuleBase? debugModule)
    {
        m_debugModule = debugModule;
        debugModule?.OnActivate();
    }

    public void ResetCamera()
    {
        m_debugModule = null;
        SelectorCtrl?.Reset();
        ModuleCtrl?.Reset();
    }

    public void ReleaseFocusToBuilding(BuildingType buildingType) => ModuleCtrl?.ReleaseAlignToBuilding(buildingType);

    public void SetCameraModule(ICameraCtrlModule? ctrlModule)
    {
        // The former module lets go first, so that CameraModulePanWaypoints removes its state
        // machine before the next module sets up its own on the same node.
        ModuleCtrl?.ModuleDeactivate();
        ModuleCtrl = ctrlModule;
        ctrlModule?.ModuleActivate(this);
    }

    public void SetCameraSelector(ICameraCtrlSelector? ctrlSelector, int selectionMask)
    {
        SelectorCtrl?.SelectorDeactivate();
        SelectorCtrl = ctrlSelector;
        ctrlSelector?.SelectorActivate(this, selectionMask);
    }

    protected override void OnCreated()
    {
        MyCamera = Node.Get<Camera>()!;
        SetCameraModule(new CameraModuleFreePanZoom());
        SetCameraSelector(new CameraModuleSelectBuilding(), SelectionLayer);
        var config = GameCore.Configuration;
        FxCtrls.Add(new CameraFxGyro(config.GetFloat("GyroCityPitch", 0), config.GetFloat("GyroCityYaw", 0), smoothOnDisable: true));
    }

    /// <summary>A city that rests in the level cache is switched off, not destroyed: then it has no say either.</summary>
    protected override void OnEnabled()
    {
        GameCore.CityCamera = this;
        ResetCamera();
        Gestures.Filter = (finger, position) => SelectorCtrl?.TouchFilter(finger, position) ?? false;
        foreach (var fx in FxCtrls) fx.Activate();
    }

    protected override void OnDisabled()
    {
        // Ends a wait for the camera, which would otherwise leave the screen masked.
        SelectorCtrl?.Reset();
        foreach (var fx in FxCtrls) fx.Deactivate();
        // Another city may have registered itself by now, and its entry must stay.
        if (ReferenceEquals(GameCore.CityCamera, this)) GameCore.CityCamera = null;
    }

    protected override void OnLateFrame()
    {
        var delta = Clock.Delta;
        if (m_debugModule is { } free)
        {
            free.Update(delta);
            return;
        }
        SelectorCtrl?.Update(delta);
        ModuleCtrl?.Update(delta);
        // Comes last, so that the effects find the pose which the module has just written. The
        // waypoint module denies them while it approaches, shows or leaves a building.
        CombatCameraModuleBase.ApplyFxs(FxCtrls, MyCamera, ModuleCtrl?.AllowsFXs() ?? true);
    }

    void OnDrag(Gesture gesture)
    {
        SelectorCtrl?.OnDrag(gesture);        // also of an end that comes when another screen has opened
        if (GameUI.IsReady && !GameUI.IsRootScreen) return;
        if (!TutorialMgr.IsRequireTapBuilding) ModuleCtrl?.OnDrag(gesture.Move);
    }

    void OnTap(Gesture gesture) => SelectorCtrl?.OnTap(gesture);

    void OnPinch(Gesture gesture)
    {
        // The sign turns round: a Delta of 8 reaches the free module as -8 and, with its default
        // scale, moves the camera by -2 along z.
        if (gesture.Delta != 0) ModuleCtrl?.OnPinch(-gesture.Delta);
    }
}
