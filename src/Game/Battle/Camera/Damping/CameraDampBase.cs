/*
 * Holds the velocity and smoothing time that the damped values hand to Damp.Towards. A subclass
 * sets a target and m_active, picks a pace through SetSmoothOption, and moves its value in
 * UpdateValue until it is near enough to rest.
 */
namespace Quarnel;

/// <summary>A value that follows its target softly. A change of its pace starts it from rest.</summary>
public abstract class CameraDampBase
{
    public enum DampSpeed { Slow, Medium, MediumFast, Fast, Custom }

    protected bool m_active;
    protected float m_velocity;
    protected Vector3 m_velocityVector;
    /// <summary>
    /// Agrees with SlowTime's initial value, because the option starts as Slow and choosing Slow
    /// first returns early without reading that property.
    /// </summary>
    protected float m_smoothTime = 2;
    DampSpeed m_smoothOption = DampSpeed.Slow;

    public float FastTime { get; set; } = 0.05f;
    public float MediumFastTime { get; set; } = 0.1f;
    public float MediumTime { get; set; } = 0.5f;
    public float SlowTime { get; set; } = 2;

    public void SetSmoothOption(DampSpeed inSmoothOption)
    {
        // An unchanged pace keeps the velocity, so a target can be set in every frame without
        // stalling the motion. The time is read from its property only when the option changes.
        if (inSmoothOption == m_smoothOption) return;
        m_smoothTime = inSmoothOption switch
        {
            DampSpeed.Slow => SlowTime,
            DampSpeed.Medium => MediumTime,
            DampSpeed.MediumFast => MediumFastTime,
            _ => FastTime,
        };
        m_smoothOption = inSmoothOption;
        ResetDampVelocity();
    }

    public void SetSmoothOption(float smoothTime)
    {
        if (m_smoothOption == DampSpeed.Custom && smoothTime == m_smoothTime) return;
        m_smoothTime = smoothTime;
        m_smoothOption = DampSpeed.Custom;
        ResetDampVelocity();
    }

    public void ResetDampVelocity()
    {
        m_velocity = 0;
        m_velocityVector = default;
    }

    /// <summary>False while it rests.</summary>
    public abstract bool UpdateValue(float inDeltaTime);

    /// <summary>A side without length sets no limit.</summary>
    protected static Vector2 Clamp(Vector2 point, Rect boundary)
    {
        if (boundary.Width > 0) point.X = Math.Clamp(point.X, boundary.Left, boundary.Right);
        if (boundary.Height > 0) point.Y = Math.Clamp(point.Y, boundary.Bottom, boundary.Top);
        return point;
    }
}
