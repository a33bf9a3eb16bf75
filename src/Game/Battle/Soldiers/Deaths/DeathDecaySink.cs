/*
 * Lowers the node by up to SINK_DEPTH from the local position it had at StartDecay; EndDecay lifts
 * it back there before forgetting that position.
 */
namespace Quarnel;

/// <summary>The body sinks into the ground.</summary>
public sealed class DeathDecaySink : DeathDecay
{
    const float SINK_DEPTH = 1;

    Vector3? m_sinkInitPos;

    protected override void StartDecay() => m_sinkInitPos = Node.LocalPosition;

    protected override void EndDecay()
    {
        UpdateDecay(0);
        m_sinkInitPos = null;
    }

    protected override void UpdateDecay(float decay)
    {
        if (m_sinkInitPos is { } above) Node.LocalPosition = above - Vector3.UnitY * (SINK_DEPTH * decay);
    }
}
