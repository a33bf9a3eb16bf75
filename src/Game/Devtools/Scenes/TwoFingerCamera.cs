/*
 * Lets two fingers move, turn, tilt and zoom a camera about a point on the ground. Gestures from
 * OnDrag and the made-up ones from Play both go into Helper, and Follow then turns what Helper has
 * recognised into target, yaw, pitch and distance. OnLateFrame places the camera from those four.
 */
namespace Quarnel;

/// <summary>Goes round the middle of a test scene as two fingers say.</summary>
public sealed class TwoFingerCamera : Component
{
    const float PAN = 0.02f, TILT = 0.15f, ZOOM = 0.03f, LOW = 10, HIGH = 80, NEAR = 6, FAR = 40, STEP = 0.03f;
    const int STEPS = 20;
    static readonly GuiStyle STYLE = new(Colours.White, 24);

    public readonly CameraPDragHelper Helper = new();

    Vector3 m_target;
    float m_yaw, m_pitch = 27, m_distance = 18;

    /// <summary>A gesture of its own, in pixels and degrees for each step.</summary>
    /// <param name="line">From the second finger to the first.</param>
    public void Play(Vector2 line, Vector2 move, float turn, float spread) => Run(PlaySteps(line, move, turn, spread));

    protected override void OnCreated() => Node.Add<DragRecogniser>().FingerCount = 2;

    protected override void OnLateFrame()
    {
        // With yaw 0, pitch 27 and distance 18 the camera stands about 8.2 above the target and 16
        // away along z.
        Node.Position = m_target + Vector3.Transform(new(0, 0, m_distance), Turn.By(new(-m_pitch, m_yaw, 0)));
        Node.LookAt(m_target);
        DevGui.Label(DevGui.At(20, 20, 600, 40), Helper.IsIdle ? "" : Helper.IsTilt ? "Tilt" : Helper is { IsZoom: true, IsRotate: true } ? "Move, turn, fetch"
            : Helper.IsRotate ? "Turn" : Helper.IsZoom ? "Fetch" : Helper.IsDeltaReady ? "Move" : "?", STYLE);
    }

    void OnDrag(Gesture gesture)
    {
        Helper.SetGesture(gesture);
        Follow();
    }

    IEnumerator<Wait> PlaySteps(Vector2 line, Vector2 move, float turn, float spread)
    {
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        for (var step = 0; step <= STEPS; step++)
        {
            // Twenty-one reports, 0 to 20: the first starts the gesture and the last ends it. The
            // fingers move after each report, so the first shows them where they began.
            var state = step == 0 ? GestureState.Started : step == STEPS ? GestureState.Ended : GestureState.InProgress;
            Helper.SetFingers(state, middle + line / 2, middle - line / 2, middle);
            Follow();
            middle += move;
            line = Vector2.Transform(line, Matrix3x2.CreateRotation(float.DegreesToRadians(turn))) * spread;
            yield return Wait.Seconds(STEP);
        }
    }

    void Follow()
    {
        if (!Helper.IsDeltaReady) return;
        var move = Helper.GetDeltaMidPoint();
        // A tilt shuts out the rest. Zoom and turn may come together, and the target moves along
        // with either.
        if (Helper.IsTilt)
        {
            m_pitch = Math.Clamp(m_pitch + move.Y * TILT, LOW, HIGH);
            return;
        }
        if (Helper.IsZoom) m_distance = Math.Clamp(m_distance + Helper.GetDeltaDistance() * ZOOM, NEAR, FAR);
        if (Helper.IsRotate) m_yaw += Helper.GetDeltaAngle();
        // Turned by the yaw alone, so a drag follows the view while the target keeps its height.
        m_target += Vector3.Transform(new(move.X * PAN, 0, -move.Y * PAN), Turn.By(new(0, m_yaw, 0)));
    }
}
