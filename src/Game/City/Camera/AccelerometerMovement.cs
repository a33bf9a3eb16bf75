namespace Quarnel;

/// <summary>Shifts its node a little as the player tilts the device, so that the picture gains depth.</summary>
public sealed class AccelerometerMovement : Component
{
    public float xMaxMovement = 60, yMaxMovement = 60, smoothTime = 0.1f, filter = 1;

    /// <summary>As the device feels it. A desktop has no sensor, so there it never changes.</summary>
    public Vector3 Acceleration { get; set; } = -Vector3.UnitY;

    bool m_enabled, m_resetNormalization;
    Vector3 m_basePosition, m_normalizedAcc;
    float m_xOffset, m_xVel, m_yOffset, m_yVel;

    protected override void OnCreated() => m_basePosition = Node.LocalPosition;

    /// <summary>However he holds it now is the rest.</summary>
    protected override void OnEnabled()
    {
        m_enabled = GameCore.Instance?.UserMgr.UseGyro == true;
        m_resetNormalization = true;
        m_xOffset = m_xVel = m_yOffset = m_yVel = 0;
    }

    protected override void OnDisabled() => Node.LocalPosition = m_basePosition;

    protected override void OnFrame()
    {
        if (!m_enabled) return;
        var reading = Acceleration;
        if (m_resetNormalization) m_normalizedAcc = reading;
        m_resetNormalization = false;
        var tilt = reading - m_normalizedAcc;
        m_xOffset = Follow(m_xOffset, AccelerationToRotation(tilt.X, xMaxMovement), ref m_xVel);
        m_yOffset = Follow(m_yOffset, AccelerationToRotation(tilt.Y, yMaxMovement), ref m_yVel);
        Node.LocalPosition = new(m_basePosition.X + m_xOffset, m_basePosition.Y + m_yOffset, Node.LocalPosition.Z);
    }

    float Follow(float offset, float target, ref float velocity) =>
        Damp.Towards(offset, MathF.Abs(target - offset) <= filter ? offset : target, ref velocity, smoothTime, Clock.Delta);

    /// <summary>Half of the earth's pull gives the full shift, away from the tilt.</summary>
    static float AccelerationToRotation(float delta, float max) => -max * Math.Clamp(2 * delta, -1, 1);
}
