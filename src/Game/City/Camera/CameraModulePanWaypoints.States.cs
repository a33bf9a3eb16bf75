/*
 * Runs the movement along the way as a state machine whose states prepare a pose in the m_update
 * fields, which Update then puts on the camera. Drags lead from Idle to Pan and, once they stop,
 * to PanSwipe and back. A requested building leads through AlignNFocus, or ForceFocus when forced,
 * to IdleFocus; once the request changes, LeaveFocus returns to the way and goes on to Idle or
 * ReleaseAlign. The states share m_dragLocation, the place on the way; m_requestedSelection is
 * what is wanted, m_focusName what is being shown.
 */
namespace Quarnel;

public sealed partial class CameraModulePanWaypoints
{
    enum AlignState { Focus, Forward, Backward }

    const string k_stateIdle = "Idle", k_statePan = "Pan", k_statePanSwipe = "PanSwipe", k_stateAlignNFocus = "AlignNFocus",
        k_stateForceFocus = "ForceFocus", k_stateIdleFocus = "IdleFocus", k_stateLeaveFocus = "LeaveFocus", k_stateReleaseAlign = "ReleaseAlign";

    const int RESTING_STEPS = 9;

    SimpleStateMachine? m_sm;
    int m_dragZeroCount;
    float m_dragVelocity;
    BuildingType m_focusName;
    AlignState m_alignState;
    float m_boundaryAnchor, m_focusAnchor, m_focusRatio, m_focusMoveDistance, m_focusRatioDistance;

    void BuildStates(Node node)
    {
        m_sm = SimpleStateMachine.CreateSSM(node, "CameraModulePanWaypointSM");
        m_sm.AddState(new(k_stateIdle, update: OnIdle));
        m_sm.AddState(new(k_statePan, _ => (m_dragZeroCount, m_dragVelocity) = (0, 0), OnPan));
        m_sm.AddState(new(k_statePanSwipe, update: OnPanSwipe));
        // The approach leaves m_dragLocation where it began, so the exit has to move it to the
        // building's waypoint, where LeaveFocus comes out.
        m_sm.AddState(new(k_stateAlignNFocus, OnEntryAlignNFocus, OnAlignNFocus, _ => m_dragLocation = m_focusAnchor));
        m_sm.AddState(new(k_stateForceFocus, OnEntryForceFocus, OnForceFocus));
        m_sm.AddState(new(k_stateIdleFocus, update: OnIdleFocus));
        m_sm.AddState(new(k_stateLeaveFocus, OnEntryLeaveFocus, OnLeaveFocus));
        m_sm.AddState(new(k_stateReleaseAlign, OnEntryReleaseAlign, OnReleaseAlign, _ => m_AlignToBuilding = BuildingType.BUILDING_NONE));
        m_sm.Transition(k_stateIdle);
    }

    void OnIdle()
    {
        // A request goes before a drag here, while in PanSwipe a new drag goes first.
        if (m_requestedSelection != BuildingType.BUILDING_NONE) m_sm!.Transition(k_stateAlignNFocus);
        else if (m_wasDrag) m_sm!.Transition(k_statePan);
    }

    void OnPan()
    {
        if (!m_wasDrag)
        {
            m_sm!.Transition(k_statePanSwipe);
            return;
        }
        var before = m_dragLocation;
        m_dragLocation -= m_dragMovement.X * m_waypointGroup.PanScale;
        UpdateCamera();
        // Compared after UpdateCamera, which brings the location back to the way's ends, so
        // pushing against an end counts as standing still. Nine such steps in a row wipe the
        // velocity; after fewer, the swipe goes on with the last one.
        if (m_dragLocation != before) (m_dragVelocity, m_dragZeroCount) = (m_dragLocation - before, 0);
        else if (++m_dragZeroCount >= RESTING_STEPS) m_dragVelocity = 0;
        // Taken back at each step, so that a step without a new OnDrag means that the drag has
        // stopped.
        m_wasDrag = false;
    }

    void OnPanSwipe()
    {
        if (m_wasDrag) m_sm!.Transition(k_statePan);
        else if (m_requestedSelection != BuildingType.BUILDING_NONE) m_sm!.Transition(k_stateAlignNFocus);
        else if (MathF.Abs(m_dragVelocity) > m_waypointGroup.SwipeVelocityThreshold)
        {
            m_dragLocation += m_dragVelocity;
            // With the group's default values, a velocity of 1 moves the camera for 90 steps
            // before it falls below 0.01.
            m_dragVelocity *= m_waypointGroup.SwipeVelocitySustain;
            UpdateCamera();
        }
        else m_sm!.Transition(k_stateIdle);
    }

    /// <summary>Slides as far as the waypoint before the building; the last stretch and the approach are one movement.</summary>
    void OnEntryAlignNFocus(string previous)
    {
        m_focusName = m_requestedSelection;     // first, for a door that opens a dialog takes the request back
        FocusBegin?.Invoke();
        Log.Info("CityCamera WayPoint OnEntryAlignNFocus!");
        m_alignState = AlignState.Focus;
        m_boundaryAnchor = m_focusAnchor = m_waypointGroup.GetDragPositionFor(m_focusName);
        // With waypoints at 0, 100, 200 and 300, a request for the one at 100 from 300 slides back
        // to 200 first. From 150 the next point, 200, is not behind the camera, so the approach
        // begins at once.
        if (m_focusAnchor < m_dragLocation)
        {
            m_boundaryAnchor = m_waypointGroup.GetNextDragPoint(m_focusName);
            if (m_boundaryAnchor < m_dragLocation) m_alignState = AlignState.Backward;
        }
        else if (m_focusAnchor > m_dragLocation)
        {
            m_boundaryAnchor = m_waypointGroup.GetPreviousDragPoint(m_focusName);
            if (m_boundaryAnchor > m_dragLocation) m_alignState = AlignState.Forward;
        }
        if (m_alignState == AlignState.Focus) m_focusMoveDistance = FocusDistance;
        (m_focusRatio, m_focusRatioDistance) = (0, 0);
    }

    float FocusDistance
    {
        get
        {
            var near = m_waypointGroup.GetFocusDistanceFromAnchor(m_focusName);
            // The rest of the way lengthens the approach, but only under the root: a near view 30
            // off and 350 still to go give the root of 900 + 700, which is 40.
            return MathF.Sqrt(near * near + 2 * MathF.Abs(m_dragLocation - m_focusAnchor));
        }
    }

    void OnAlignNFocus()
    {
        if (m_alignState == AlignState.Focus) Approach();
        else if (Slide())
        {
            m_alignState = AlignState.Focus;
            m_focusMoveDistance = FocusDistance;
        }
    }

    /// <summary>Answers whether the boundary is reached. It may be the way's end, beyond which the camera does not go.</summary>
    bool Slide()
    {
        var step = Clock.Delta * m_waypointGroup.AlignDPS;
        m_dragLocation += m_alignState == AlignState.Backward ? -step : step;
        UpdateCamera();
        return m_alignState == AlignState.Backward ? m_dragLocation <= m_boundaryAnchor : m_dragLocation >= m_boundaryAnchor;
    }

    void Approach()
    {
        m_focusRatioDistance += Clock.Delta * m_waypointGroup.AlignDPS * FocusScale;
        m_focusRatio = ShareOfFocus;
        // The pose on the way moves to the building's waypoint while the same share blends it into
        // the near view. The local value keeps m_dragLocation, the start of the movement,
        // unchanged.
        var at = float.Lerp(m_dragLocation, m_focusAnchor, m_focusRatio);
        m_waypointGroup.GetCameraAtDrag(ref at, out m_updatePosition, out m_updateRotation, out m_updateFOV);
        m_waypointGroup.GetCameraAtFocusFromPosition(m_focusName, m_focusRatio, ref m_updatePosition, ref m_updateRotation, ref m_updateFOV);
        m_updateValid = true;
        if (m_focusRatio >= 1) m_sm!.Transition(k_stateIdleFocus);
    }

    /// <summary>
    /// A scale of zero would never let the approach end, so it counts as 1.
    /// </summary>
    float FocusScale => m_waypointGroup.GetFocusScale(m_focusName) is > float.Epsilon and var scale ? scale : 1;

    /// <summary>A building without a way to its near view is there at once.</summary>
    float ShareOfFocus => m_focusMoveDistance > 0 ? Math.Clamp(m_focusRatioDistance / m_focusMoveDistance, 0, 1) : m_focusRatioDistance > 0 ? 1 : 0;

    void OnEntryForceFocus(string previous)
    {
        FocusBegin?.Invoke();
        m_dragLocation = m_waypointGroup.GetDragPositionFor(m_focusName);
        UpdateCamera();
        m_focusMoveDistance = m_waypointGroup.GetFocusDistanceFromAnchor(m_focusName);
        (m_focusRatio, m_focusRatioDistance) = (0, 0);
    }

    void OnForceFocus()
    {
        m_focusRatioDistance += Clock.Delta * m_waypointGroup.AlignDPS;
        m_focusRatio = ShareOfFocus;
        m_updateValid = m_waypointGroup.GetCameraAtFocus(m_focusName, m_focusRatio, out m_updatePosition, out m_updateRotation, out m_updateFOV);
        if (m_focusRatio >= 1) m_sm!.Transition(k_stateIdleFocus);
    }

    void OnIdleFocus()
    {
        // A release and a request for another building both differ from m_focusName, so either
        // starts the way back; the other building then gets its turn from Idle.
        if (m_requestedSelection != m_focusName) m_sm!.Transition(k_stateLeaveFocus);
    }

    void OnEntryLeaveFocus(string previous)
    {
        if (!m_waypointGroup.ContainsFocus(m_focusName))
        {
            m_sm!.Transition(k_stateIdle);
            return;
        }
        // Starts at the full distance and counts down. The plain distance is enough here, as the
        // location already lies at the waypoint.
        m_focusMoveDistance = m_focusRatioDistance = m_waypointGroup.GetFocusDistanceFromAnchor(m_focusName);
        m_focusRatio = 1;
    }

    void OnLeaveFocus()
    {
        m_focusRatioDistance -= Clock.Delta * m_waypointGroup.AlignDPS * FocusScale;
        m_focusRatio = ShareOfFocus;
        if (m_waypointGroup.GetCameraAtFocus(m_focusName, m_focusRatio, out m_updatePosition, out m_updateRotation, out m_updateFOV))
        {
            m_updateValid = true;
            if (m_focusRatio > 0) return;
        }
        m_sm!.Transition(m_AlignToBuilding != BuildingType.BUILDING_NONE ? k_stateReleaseAlign : k_stateIdle);
    }

    void OnEntryReleaseAlign(string previous)
    {
        m_boundaryAnchor = m_focusAnchor = m_waypointGroup.GetDragPositionFor(m_AlignToBuilding);
        if (m_focusAnchor == m_dragLocation) m_sm!.Transition(k_stateIdle);
        else m_alignState = m_focusAnchor < m_dragLocation ? AlignState.Backward : AlignState.Forward;
    }

    void OnReleaseAlign()
    {
        if (Slide()) m_sm!.Transition(k_stateIdle);
    }
}
