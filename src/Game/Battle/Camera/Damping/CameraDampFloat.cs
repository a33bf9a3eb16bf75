/*
 * Damps one number towards a target, within limits once SetLimits has been called. SetTarget and
 * AddTarget move the goal, UpdateValue moves the value after it, and SetCurrent jumps without
 * motion. UpdateValue has to run while the value rests too, because it also counts down the delay
 * behind IsActive.
 */
namespace Quarnel;

/// <param name="deltaMin">Nearer to its target than this, it rests.</param>
public sealed class CameraDampFloat(float deltaMin) : CameraDampBase
{
    const float LEAST_FREE_TARGET = 0.5f;
    const float AFTERGLOW = 0.1f;

    float m_target, m_current;
    float m_min, m_max;
    float m_distanceActiveDelay;

    public bool IgnoreLimits { get; set; } = true;

    /// <summary>Still true for a moment after it has come to rest.</summary>
    public bool IsActive => m_active || m_distanceActiveDelay > 0;

    public float GetValue() => m_current;
    public float GetTarget() => m_target;
    public float GetRatio() => RatioOf(m_current);
    public float GetTargetRatio() => RatioOf(m_target);

    public void SetLimits(float min, float max)
    {
        IgnoreLimits = false;
        m_min = min;
        // A max below min is raised to min, as Math.Clamp throws on a reversed range: 30 and 20
        // become 30 and 30.
        m_max = Math.Max(min, max);
        m_target = Limited(m_target);
        // The current value isn't clamped here, so it glides into the new limits.
        m_active = true;
    }

    public void SetCurrent(float value)
    {
        m_target = m_current = Limited(value);
        m_active = false;
        ResetDampVelocity();
    }

    public void SetTarget(float value, DampSpeed speed)
    {
        m_target = IgnoreLimits ? Math.Max(value, LEAST_FREE_TARGET) : Limited(value);
        // A tiny change doesn't wake a resting value, but it doesn't stop a moving one either.
        if (Math.Abs(m_current - m_target) > deltaMin) m_active = true;
        SetSmoothOption(speed);
    }

    public void AddTarget(float offset, DampSpeed speed)
    {
        m_target = Limited(m_target + offset);
        m_active = true;
        SetSmoothOption(speed);
    }

    public override bool UpdateValue(float inDeltaTime)
    {
        m_distanceActiveDelay = Math.Max(m_distanceActiveDelay - inDeltaTime, 0);
        if (!m_active) return false;
        m_current = Damp.Towards(m_current, m_target, ref m_velocity, m_smoothTime, inDeltaTime);
        if (Math.Abs(m_current - m_target) < deltaMin)
        {
            m_distanceActiveDelay = AFTERGLOW;
            m_active = false;
        }
        return true;
    }

    float Limited(float value) => IgnoreLimits ? value : Math.Clamp(value, m_min, m_max);

    /// <summary>
    /// With limits 20 and 30, a value of 25 gives 0.5. The ratio can leave 0 to 1 while the value
    /// still glides into new limits.
    /// </summary>
    float RatioOf(float value) => m_max > m_min ? (value - m_min) / (m_max - m_min) : 0;
}
