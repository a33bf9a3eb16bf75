/*
 * Fly reads the target's position anew at each step, so the path bends after it. The callback
 * still receives the location given at the start, not the place of arrival.
 */
namespace Quarnel;

/// <summary>Chases a moving point at an even speed. If the point is gone, it has arrived.</summary>
public sealed class TrajectoryHelperHoming : Trajectory
{
    Node? m_target;
    float m_speed;

    public static void StartHoming(Node obj, Node target, float speed, Action<Vector3, int>? completedCallback,
        Vector3 param, int param2)
    {
        var flight = obj.GetOrAdd<TrajectoryHelperHoming>();
        flight.m_target = target;
        flight.m_speed = Math.Max(speed, SLOWEST);
        flight.Go(completedCallback, param, param2);
    }

    protected override bool Fly(float seconds)
    {
        if (m_target == null) return true;
        var goal = m_target.Position;
        var step = m_speed * seconds;
        // Measured before the move: at speed 10 and 0.1 seconds the step is 1, so a goal 0.8 away
        // is reached in this frame.
        var arrives = Vector3.Distance(Node.Position, goal) <= step;
        Node.LookAt(goal);
        Node.Position = Node.Position.MovedTowards(goal, step);
        return arrives;
    }
}
