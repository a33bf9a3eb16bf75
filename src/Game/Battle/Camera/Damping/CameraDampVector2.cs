/*
 * Damps a 2D point towards a target. Both forms of SetTarget clamp the point in AimAt and then
 * choose a pace, and UpdateValue moves the value until it rests. SetCurrent jumps, and takes its
 * point as given, without the limits.
 */
namespace Quarnel;

/// <summary>A point that follows its target softly, within limits.</summary>
public sealed class CameraDampVector2 : CameraDampBase
{
    /// <summary>
    /// Compared with a squared distance, so the point rests within 0.01 of its target.
    /// </summary>
    const float RESTING = 0.0001f;

    Vector2 m_target, m_current;
    Rect m_boundary;

    public float MaxSpeed { get; set; } = float.PositiveInfinity;

    public Vector2 GetValue() => m_current;
    public Vector2 GetTarget() => m_target;
    public Rect GetLimit() => m_boundary;

    /// <summary>Holds for later targets.</summary>
    public void SetLimit(Rect inRect) => m_boundary = inRect;

    public void SetCurrent(Vector2 inValue)
    {
        m_target = m_current = inValue;
        m_active = false;
        ResetDampVelocity();
    }

    /// <summary>
    /// Adds to the clamped target, not to the current value, so quick steps add up and nothing past
    /// the edge is stored: at a right edge of 5, +3 stays at 5 and -1 then gives 4.
    /// </summary>
    public void AddTarget(Vector2 inValue, DampSpeed speed) => SetTarget(m_target + inValue, speed);

    public void AddTarget(Vector2 inValue, float smoothTime) => SetTarget(m_target + inValue, smoothTime);

    public void SetTarget(Vector2 inValue, DampSpeed speed)
    {
        AimAt(inValue);
        SetSmoothOption(speed);
    }

    public void SetTarget(Vector2 inValue, float smoothTime)
    {
        AimAt(inValue);
        SetSmoothOption(smoothTime);
    }

    public override bool UpdateValue(float inDeltaTime)
    {
        if (!m_active) return false;
        // Runs in three dimensions with z at 0, because the base keeps its velocity as a Vector3.
        var next = Damp.Towards(new(m_current, 0), new Vector3(m_target, 0), ref m_velocityVector, m_smoothTime, inDeltaTime, MaxSpeed);
        m_current = new(next.X, next.Y);
        m_active = Vector2.DistanceSquared(m_current, m_target) >= RESTING;
        return true;
    }

    void AimAt(Vector2 point)
    {
        m_target = Clamp(point, m_boundary);
        m_active = true;
    }
}
