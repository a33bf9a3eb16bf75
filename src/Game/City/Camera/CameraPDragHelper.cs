/*
 * Classifies a two-finger gesture from successive measurements. SetGesture passes the first two
 * fingers to SetFingers, which compares them with the last measurement in m_currentInfo and stores
 * the change in m_deltaInfo. The first measurement only moves Idle to Undecided; from the second
 * on, Judge looks for a turn, then a change of distance, then a movement of the middle. The deltas
 * mean something only when IsDeltaReady holds, as the first is taken against whatever was measured
 * before the gesture.
 */
namespace Quarnel;

/// <summary>Tells what two fingers mean: to tilt a camera, to move it, to bring it nearer or to turn it. The first clear movement decides.</summary>
public sealed class CameraPDragHelper
{
    public enum CameraState { Idle, Undecided, Tilt, PanZoomRotate, Zoom, Rotate, Pan }

    /// <summary>What is measured at two fingers, or how that has changed.</summary>
    public sealed class Info
    {
        const float TREMBLING = 0.5f;

        public Vector2 m_fingerPos, m_midPoint;
        public float m_distance, m_angle;

        /// <summary>From one measurement to the next; what closes or falls counts as positive.</summary>
        public void Delta(Info currentInfo, Info nextInfo)
        {
            m_fingerPos = currentInfo.m_fingerPos - nextInfo.m_fingerPos;
            m_midPoint = currentInfo.m_midPoint - nextInfo.m_midPoint;
            // Fingers that go from 200 to 180 apart give +20.
            m_distance = currentInfo.m_distance - nextInfo.m_distance;
            // A turn from 170 to -170 degrees differs by 340, which becomes -20.
            var angle = MathF.IEEERemainder(currentInfo.m_angle - nextInfo.m_angle, 360);       // the shorter way round
            m_angle = MathF.Abs(angle) < TREMBLING ? 0 : angle;
        }

        public void DebugDisplay() => Log.Info($" Distance: {m_distance} Angle: {m_angle} Finger X: {m_fingerPos.X} Y: {m_fingerPos.Y}");
    }

    /// <summary>
    /// The turn and the steep limits are degrees, and LEAST_MOVE is held against a squared length.
    /// The least values apply to the change between two neighbouring measurements, not to the sum
    /// since the start.
    /// </summary>
    const float LEAST_TURN = 4, LEAST_ZOOM = 15, LEAST_MOVE = 1, STEEP_FROM = 70, STEEP_TO = 110;

    readonly Info m_deltaInfo = new();
    Info m_currentInfo = new();
    CameraState m_cameraState;

    /// <summary>Only what was decided counts, instead of moving, zooming and turning together.</summary>
    public bool ExclusiveZoomRotate { get; set; }
    public bool LockRotation { get; set; }

    public bool IsIdle => m_cameraState == CameraState.Idle;
    public bool IsTilt => m_cameraState == CameraState.Tilt;
    public bool IsZoom => m_cameraState is CameraState.PanZoomRotate or CameraState.Zoom;
    public bool IsRotate => !LockRotation && m_cameraState is CameraState.PanZoomRotate or CameraState.Rotate;
    /// <summary>
    /// Relies on the order of CameraState: what stands from Tilt on is decided.
    /// </summary>
    public bool IsDeltaReady => m_cameraState >= CameraState.Tilt;

    public Vector2 GetFingerPosition() => m_currentInfo.m_fingerPos;
    public Vector2 GetMidPoint() => m_currentInfo.m_midPoint;
    public Vector2 GetDeltaFingerPosition() => m_deltaInfo.m_fingerPos;
    public Vector2 GetDeltaMidPoint() => m_deltaInfo.m_midPoint;
    public float GetDeltaDistance() => m_deltaInfo.m_distance;
    public float GetDeltaAngle() => m_deltaInfo.m_angle;

    public void Clear() => m_cameraState = CameraState.Idle;

    public void SetGesture(Gesture gesture)
    {
        if (gesture.Fingers.Count < 2) return;
        SetFingers(gesture.State, gesture.Fingers[0].Place, gesture.Fingers[1].Place, gesture.Place);
    }

    public bool TestForRotation() => MathF.Abs(m_deltaInfo.m_angle) > LEAST_TURN && Decide(CameraState.Rotate);

    public bool TestForZoom() => MathF.Abs(m_deltaInfo.m_distance) > LEAST_ZOOM && Decide(CameraState.Zoom);

    /// <summary>The same without a recogniser.</summary>
    public void SetFingers(GestureState state, Vector2 first, Vector2 second, Vector2 middle)
    {
        // A state other than InProgress drops the former decision, so a gesture that starts does
        // not inherit it.
        if (state != GestureState.InProgress) m_cameraState = CameraState.Idle;
        if (state == GestureState.Ended) return;
        var line = first - second;
        var next = new Info { m_fingerPos = line, m_midPoint = middle, m_distance = line.Length(), m_angle = MathF.Atan2(line.Y, line.X) * 180 / MathF.PI };
        m_deltaInfo.Delta(m_currentInfo, next);
        switch (m_cameraState)
        {
            case CameraState.Idle: m_cameraState = CameraState.Undecided; break;
            case CameraState.Undecided: Judge(); break;
            // A decided pan can still become a turn or a zoom; the other decisions hold until the
            // state goes back to Idle.
            case CameraState.Pan: if (!TestForRotation()) TestForZoom(); break;
        }
        // Stored after judging, since Judge reads the former angle.
        m_currentInfo = next;
    }

    void Judge()
    {
        m_deltaInfo.DebugDisplay();
        if (TestForRotation() || TestForZoom()) return;
        var move = m_deltaInfo.m_midPoint;
        if (move.LengthSquared() <= LEAST_MOVE) return;
        // Fingers one above the other, say at 90 degrees, do not tilt: their upward movement
        // counts as a pan.
        var isSteep = MathF.Abs(m_currentInfo.m_angle) is >= STEEP_FROM and <= STEEP_TO;
        if (!isSteep && MathF.Abs(move.Y) > MathF.Abs(move.X)) m_cameraState = CameraState.Tilt;
        else Decide(CameraState.Pan);
    }

    bool Decide(CameraState alone)
    {
        m_cameraState = ExclusiveZoomRotate ? alone : CameraState.PanZoomRotate;
        return true;
    }
}
