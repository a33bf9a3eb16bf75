/*
 * StartBallisticVariG works out gravity and flight time, resets the reused component and hands the
 * callback to Go. Fly then adds up the time and places the node by formula from its start, so
 * uneven frames do not bend the arc.
 */
namespace Quarnel;

/// <summary>
/// Flies an arc whose gravity is chosen so that it ends at its target. It arrives by the clock, not by contact.
/// </summary>
public sealed class TrajectoryHelper : Trajectory
{
    const float STEEPEST = 80, NO_DISTANCE = 0.0001f, HIT_MARGIN_SQUARED = 1;

    Vector3 m_start, m_targetPos;
    float m_gravity, m_costTime, m_elapsedTime;
    bool m_isHeld;

    public static void StartBallisticVariG(Node obj, Vector3 targetPos, float angle, float speed,
        Action<Vector3, int>? completedCallback, Vector3 param, int param2)
    {
        var flight = obj.GetOrAdd<TrajectoryHelper>();
        flight.m_start = obj.Position;
        flight.m_targetPos = targetPos;
        var distance = Vector3.Distance(obj.Position, targetPos);
        // At 90 degrees the sine of twice the angle is zero and no gravity would bring the throw
        // down, hence the limit.
        flight.m_gravity = CalcGravity(distance, Math.Clamp(angle, 0, STEEPEST), Math.Max(speed, SLOWEST),
            out flight.m_costTime);
        flight.m_elapsedTime = 0;
        flight.m_isHeld = false;
        flight.Go(completedCallback, param, param2);
        flight.Place(0);
    }

    /// <summary>The gravity under which a throw at that angle and speed comes down after that distance.</summary>
    public static float CalcGravity(float distance, float angle, float speed, out float costTime)
    {
        // Kept above zero, because Place divides by it.
        costTime = NO_DISTANCE;
        if (distance < NO_DISTANCE) return 0;
        var radians = float.DegreesToRadians(angle);
        var gravity = speed * speed * MathF.Sin(2 * radians) / distance;
        // Distance 10 at 45 degrees and speed 10 gives gravity 10 and about 1.41 seconds. A flat
        // throw has no gravity to divide by, so it takes distance over speed.
        costTime = angle > 0 ? 2 * speed * MathF.Sin(radians) / gravity : distance / speed;
        return gravity;
    }

    protected override bool Fly(float seconds)
    {
        m_elapsedTime += seconds;
        if (!m_isHeld) Place(Math.Min(m_elapsedTime, m_costTime));
        // Once this near, the node stays put while the clock runs out.
        m_isHeld = Vector3.DistanceSquared(Node.Position, m_targetPos) <= HIT_MARGIN_SQUARED;
        return m_elapsedTime >= m_costTime;
    }

    void Place(float time)
    {
        var straight = (m_targetPos - m_start) / m_costTime;
        // Zero at both ends of the flight and highest halfway; the straight part already covers
        // any difference in height.
        var height = m_gravity * time * (m_costTime - time) / 2;
        var climb = m_gravity * (m_costTime / 2 - time);
        Node.Position = m_start + straight * time + Vector3.UnitY * height;
        var velocity = straight + Vector3.UnitY * climb;
        if (velocity != Vector3.Zero) Node.Rotation = Turn.Towards(velocity);
    }
}
