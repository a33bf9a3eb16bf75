/*
 * Eases a point towards a target, step by step. SetTarget or AddTarget wakes it, and UpdateValue
 * then moves m_current nearer through Damp.Towards until the two lie less than 0.01 apart; from
 * there it rests until a new target comes. SetCurrent instead places it at once, at rest and
 * without regard to the limit.
 */
namespace Quarnel;

/// <summary>A point that follows its target softly, within limits.</summary>
public sealed class CameraDampVector2
{
    const float RESTING = 0.0001f;

    Vector2 m_target, m_current, m_velocityVector2;
    Rect m_boundary;
    float m_smoothTime = 2;
    bool m_active;

    public float MaxSpeed { get; set; } = float.PositiveInfinity;

    public Vector2 GetValue() => m_current;

    /// <summary>Holds for later targets. A side without length sets no limit.</summary>
    public void SetLimit(Rect inRect) => m_boundary = inRect;

    public void SetCurrent(Vector2 inValue) => (m_target, m_current, m_velocityVector2, m_active) = (inValue, inValue, default, false);

    /// <summary>
    /// Adds to the target, not to the current value, so several calls between two updates sum up.
    /// </summary>
    public void AddTarget(Vector2 inValue, float smoothTime) => SetTarget(m_target + inValue, smoothTime);

    public void SetTarget(Vector2 inValue, float smoothTime)
    {
        if (m_boundary.Width > 0) inValue.X = Math.Clamp(inValue.X, m_boundary.Left, m_boundary.Right);
        if (m_boundary.Height > 0) inValue.Y = Math.Clamp(inValue.Y, m_boundary.Bottom, m_boundary.Top);
        if (smoothTime != m_smoothTime) m_velocityVector2 = default;
        (m_target, m_smoothTime, m_active) = (inValue, smoothTime, true);
    }

    /// <summary>False while it rests.</summary>
    public bool UpdateValue(float inDeltaTime)
    {
        if (!m_active) return false;
        m_current = Damp.Towards(m_current, m_target, ref m_velocityVector2, m_smoothTime, inDeltaTime, MaxSpeed);
        m_active = Vector2.DistanceSquared(m_current, m_target) >= RESTING;
        // The step that reaches rest still answers true, since it moved the value.
        return true;
    }
}
