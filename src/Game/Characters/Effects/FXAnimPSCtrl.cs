/*
 * Lets particles outlive their effect: Detach stops the emission and notes the time, then OnFrame
 * destroys the node when they are spent or time is up.
 */
namespace Quarnel;

/// <summary>Particles that burn out where they are when their effect stops.</summary>
public sealed class FXAnimPSCtrl : Component
{
    ParticleSystem? m_particleSystem;
    bool m_detached;
    int time;

    public void Detach()
    {
        if (m_particleSystem.OrNone() is { } system) system.Emits = false;
        if (Node.Parent is { ActiveInScene: true }) Node.SetParent(null, keepWorld: true);
        m_detached = true;
        time = QUtility.NowSecond;
    }

    protected override void OnFirstFrame() => m_particleSystem = Node.Get<ParticleSystem>();

    protected override void OnFrame()
    {
        if (!m_detached) return;
        var longest = GameCore.s_fxDestoryTime;
        var burns = m_particleSystem.OrNone() is { Count: > 0 } system && system.IsAlive();
        // A limit of 0 means none. With a limit of 5, particles detached at second 100 may stay
        // through 105 and go at 106.
        if (!burns || longest != 0 && QUtility.NowSecond - time > longest) Node.Destroy(Node);
    }
}
