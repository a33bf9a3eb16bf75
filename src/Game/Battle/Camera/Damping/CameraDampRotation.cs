/*
 * Damps an angle whose targets are wrapped to run from 0 up to 360. UpdateValue first shifts the
 * current angle so that the damping runs the short way, then wraps the result.
 */
namespace Quarnel;

/// <summary>An angle in degrees that takes the shorter way round to its target.</summary>
public sealed class CameraDampRotation : CameraDampBase
{
    const float RESTING = 0.1f;

    float m_target, m_current;

    public bool IsActive => m_active;

    /// <summary>
    /// The remainder keeps the sign of the angle, hence the added turn: -30 gives 330, and 725
    /// gives 5.
    /// </summary>
    public static float NormalizeRotation(float angle) => (angle % 360 + 360) % 360;

    public float GetValue() => m_current;
    public float GetTarget() => m_target;

    public void SetCurrent(float angle)
    {
        m_target = m_current = angle;
        m_active = false;
        ResetDampVelocity();
    }

    public void AddTarget(float offset, DampSpeed speed) => SetTarget(m_target + offset, speed);

    public void SetTarget(float angle, DampSpeed speed)
    {
        m_target = NormalizeRotation(angle);
        m_active = true;
        SetSmoothOption(speed);
    }

    public override bool UpdateValue(float inDeltaTime)
    {
        if (!m_active) return false;
        var way = m_target - m_current;
        // From 350 to 10 the way is -340, so 350 becomes -10 and the damping covers 20 degrees,
        // not 340.
        if (Math.Abs(way) > 180) m_current += 360 * Math.Sign(way);
        m_current = Math.Abs(m_target - m_current) > RESTING
            ? NormalizeRotation(Damp.Towards(m_current, m_target, ref m_velocity, m_smoothTime, inDeltaTime))
            : m_target;
        m_active = Math.Abs(m_current - m_target) >= RESTING;
        return true;
    }
}
