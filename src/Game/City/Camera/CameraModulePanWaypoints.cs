/*
 * Takes the orders for the camera and keeps what the state machine works with. OnDrag and
 * ReleaseFocus just note a wish in fields, while SetFocus and ReleaseAlignToBuilding may also
 * switch the state at once. The states read these fields and prepare a pose, which Update copies
 * to the controller. ModuleActivate has to come before Update can move anything, for it brings the
 * controller and builds the states. FocusBegin tells listeners that the camera sets out for a
 * building, or that there is nothing to wait for.
 */
namespace Quarnel;

/// <summary>Leads the camera along the city's waypoints: by drags and swipes, and up to a building and back.</summary>
public sealed partial class CameraModulePanWaypoints : ICameraCtrlModule
{
    const float DEBUG_DRAG_END = 4000;

    sealed class Shared { public bool m_debugDragForGM; public float m_debugStepMoveStep = -2, m_debugDragStart; }

    static Shared S => World.State<Shared>();

    readonly CameraWaypointGroup m_waypointGroup;
    CameraModuleCtrl? MyCtrl;
    BuildingType m_requestedSelection, m_AlignToBuilding;
    float m_dragLocation;
    bool m_updateValid, m_wasDrag = true;
    Vector3 m_updatePosition;
    Quaternion m_updateRotation;
    float m_updateFOV;
    Vector2 m_dragMovement;

    public CameraModulePanWaypoints(CameraWaypointGroup group)
    {
        m_waypointGroup = group;
        m_dragLocation = group.GetStartingDistance();
    }

    public event Action? FocusBegin;

    /// <summary>Starts the developers' test drive along the city.</summary>
    public static void DebugDragForGM() => (S.m_debugDragForGM, S.m_debugDragStart) = (true, 0);

    public static void ChangeSpeed(float value)
    {
        S.m_debugStepMoveStep += value;
        Log.Info($"TestCity Cam Pan Speed: {S.m_debugStepMoveStep}");
    }

    public void ModuleActivate(CameraModuleCtrl ctrl)
    {
        MyCtrl = ctrl;
        m_updateValid = false;
        BuildStates(ctrl.Node);
        // Gives the first Update a pose at the starting place, before a state has prepared one.
        UpdateCamera();
    }

    public void ModuleDeactivate()
    {
        MyCtrl = null;
        SimpleStateMachine.RemoveSSM(ref m_sm);
    }

    public void Reset() { }
    public void OnPinch(float amount) { }
    public void OnDrag(Vector2 movement) => (m_wasDrag, m_dragMovement) = (true, movement);

    public void Update(float deltaTime)
    {
        if (m_updateValid && MyCtrl is { } ctrl)
        {
            ctrl.Position = m_updatePosition;
            ctrl.Rotation = m_updateRotation;
            ctrl.FOV = m_updateFOV;
            if (!ctrl.IsTutorialInited) ctrl.IsTutorialInited = IsState(k_stateIdle);
        }
        if (S.m_debugDragForGM) TestDrive();
    }

    public void SetFocus(BuildingType name, bool zoom, bool force)
    {
        Log.Info($"CityCamera WayPoint.SetFocus() state is:{m_sm?.State}");
        if (!m_waypointGroup.ContainsFocus(name))
        {
            // Without a near view there is nothing to go to, so listeners are told at once rather
            // than left waiting.
            FocusBegin?.Invoke();
            return;
        }
        // A repeated request stays silent, without FocusBegin. A caller that needs the event has
        // to call ReleaseFocus first, as the building selector does in UnSelect.
        if (name == m_requestedSelection) return;
        m_requestedSelection = name;
        if (name == m_focusName)
        {
            // It is there already, or on its way: whoever waits for it to set out would wait for ever.
            if (m_sm?.State is k_stateAlignNFocus or k_stateForceFocus or k_stateIdleFocus) FocusBegin?.Invoke();
        }
        else if (force)
        {
            // Set before the transition, since the entry of ForceFocus looks up the waypoint by
            // it.
            m_focusName = name;
            m_sm?.Transition(k_stateForceFocus);
        }
    }

    public void ReleaseFocus() => m_requestedSelection = BuildingType.BUILDING_NONE;

    public void ReleaseAlignToBuilding(BuildingType name)
    {
        m_AlignToBuilding = name;
        // From Idle the slide begins here; after a focus, OnLeaveFocus picks up the noted
        // building.
        if (IsState(k_stateIdle)) m_sm?.Transition(k_stateReleaseAlign);
    }

    public bool IsIdleFocus() => IsState(k_stateIdleFocus);
    public bool AllowsFXs() => m_sm?.State is k_stateIdle or k_statePan or k_statePanSwipe;

    bool IsState(string state) => m_sm?.IsState(state) ?? false;

    void UpdateCamera()
    {
        m_waypointGroup.GetCameraAtDrag(ref m_dragLocation, out m_updatePosition, out m_updateRotation, out m_updateFOV);
        m_updateValid = true;
    }

    void TestDrive()
    {
        var s = S;
        s.m_debugDragStart += s.m_debugStepMoveStep;
        // With the default step of -2 and the group's default pan scale, a call asks for 0.1 more
        // along the way, and the drive ends after 2000 calls.
        OnDrag(new(s.m_debugStepMoveStep, 0));
        Log.Info($"TestCity Cam Pan Process = {s.m_debugDragStart}");
        if (MathF.Abs(s.m_debugDragStart) < DEBUG_DRAG_END) return;
        s.m_debugDragForGM = false;
        Log.Info("TestCity Cam Pan End!");
    }
}
