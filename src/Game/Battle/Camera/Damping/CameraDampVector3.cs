namespace Quarnel;

/// <summary>A point that follows its target softly. Its limit is a rectangle on the ground, which may be turned.</summary>
public sealed class CameraDampVector3 : CameraDampBase
{
    const float RESTING = 0.01f;

    Vector3 m_target, m_current;
    Rect m_boundary;
    float m_angle;

    public Vector3 GetValue() => m_current;
    public Vector3 GetTarget() => m_target;
    public Rect GetLimit() => m_boundary;

    /// <summary>Holds for later targets.</summary>
    public void SetLimit(Rect inRect) => m_boundary = inRect;

    public void SetAngle(float degrees) => m_angle = degrees;

    public void SetCurrent(Vector3 inValue)
    {
        AimAt(inValue);
        m_current = m_target;
        m_active = false;
        ResetDampVelocity();
    }

    public void AddTarget(Vector3 inValue, DampSpeed speed) => SetTarget(m_target + inValue, speed);

    public void AddTarget(Vector3 inValue, float smoothTime) => SetTarget(m_target + inValue, smoothTime);

    public void SetTarget(Vector3 inValue, DampSpeed speed)
    {
        AimAt(inValue);
        SetSmoothOption(speed);
    }

    public void SetTarget(Vector3 inValue, float smoothTime)
    {
        AimAt(inValue);
        SetSmoothOption(smoothTime);
    }

    public override bool UpdateValue(float inDeltaTime)
    {
        if (!m_active) return false;
        m_current = Damp.Towards(m_current, m_target, ref m_velocityVector, m_smoothTime, inDeltaTime);
        m_active = Vector3.DistanceSquared(m_current, m_target) >= RESTING;
        return true;
    }

    /// <summary>How far the target is from the rectangle's lower left corner, in diagonals.</summary>
    public float GetBoundaryRotationRate() => DiagonalsFrom(new(m_boundary.Left, m_boundary.Bottom));

    /// <summary>The same from its lower right corner.</summary>
    public float GetBoundaryDistanceRate() => DiagonalsFrom(new(m_boundary.Right, m_boundary.Bottom));

    /// <param name="rotation">Into the rectangle's frame, or else back out of it.</param>
    public Vector2 GetRotationResult(float x, float y, bool rotation)
    {
        var point = new Vector2(x, y);
        if (m_angle == 0) return point;
        var radians = float.DegreesToRadians(rotation ? m_angle : -m_angle);
        return Vector2.Transform(point, Matrix3x2.CreateRotation(radians, m_boundary.Centre));
    }

    float DiagonalsFrom(Vector2 corner) =>
        Vector2.Distance(GetRotationResult(m_target.X, m_target.Z, true), corner) / m_boundary.Size.Length();

    void AimAt(Vector3 point)
    {
        var inside = Clamp(GetRotationResult(point.X, point.Z, true), m_boundary);
        var ground = GetRotationResult(inside.X, inside.Y, false);
        m_target = new(ground.X, point.Y, ground.Y);
        m_active = true;
    }
}
