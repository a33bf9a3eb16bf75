/*
 * Moves a node under gravity, spins it and reports when it has landed. Launch puts the component
 * on the node, or takes the one already there, and enables it. OnFrame then steps the flight until
 * TargetReached restores the rotation, disables the component and calls back.
 */
namespace Quarnel;

/// <summary>Carries a thrown figure along its arc, by the battle's clock, until it is down again.</summary>
public sealed class TrajectoryLaunchHelper : Component
{
    Action? m_completedCallback;
    Quaternion m_initialRotation;
    Vector3 m_velocity, m_angularVelocity, m_gravity;
    float m_groundHeight;
    bool m_targetHit;

    /// <param name="angularVelocity">Radians a second.</param>
    public static void Launch(Node obj, Vector3 launchVector, float speed, float gravity, Vector3 angularVelocity, float groundHeight,
        Action? completedCallback)
    {
        var flight = obj.GetOrAdd<TrajectoryLaunchHelper>();
        flight.m_completedCallback = completedCallback;
        flight.m_initialRotation = obj.Rotation;
        flight.m_velocity = launchVector.Unit() * speed;
        flight.m_angularVelocity = angularVelocity;
        flight.m_gravity = new(0, -gravity, 0);
        flight.m_groundHeight = groundHeight;
        flight.m_targetHit = false;
        flight.Enabled = true;
    }

    public void TargetReached()
    {
        if (m_targetHit) return;
        // Marked and disabled before the callback, so that a new Launch from within it is not
        // undone.
        m_targetHit = true;
        Node.Rotation = m_initialRotation;
        Enabled = false;
        m_completedCallback?.Invoke();
    }

    protected override void OnFrame()
    {
        var dt = CombatTimebase.Instance.DeltaTime;
        if (dt <= 0) return;
        // Position takes the old velocity. Rising at 5 under gravity 10, a step of 0.1 lifts it by
        // 0.5 - 0.05 = 0.45 and leaves a speed of 4.
        Node.Position += m_velocity * dt + m_gravity * (dt * dt / 2);
        m_velocity += m_gravity * dt;
        Node.Rotation = Quaternion.CreateFromAxisAngle(m_angularVelocity.Unit(), m_angularVelocity.Length() * dt) * Node.Rotation;
        // Must be falling, or a launch from the ground would end on its first frame.
        if (m_velocity.Y < 0 && Node.Position.Y <= m_groundHeight) TargetReached();
    }
}
