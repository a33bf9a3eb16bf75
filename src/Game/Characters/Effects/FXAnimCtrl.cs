namespace Quarnel;

/// <summary>Whoever starts effects that have to stop when he is called off.</summary>
public interface IFXAnimControlOwner
{
    event Action? IAC_cancel;
}

/// <summary>Ends an effect once nothing of it moves any more, and pauses it with the battle.</summary>
public sealed class FXAnimCtrl : Component
{
    /// <summary>Without it the effect goes on while the battle stands still.</summary>
    public bool CanPause = true;

    readonly List<FXAnimWatcher> m_animWatchers = [];
    readonly List<ParticleSystem> m_particleSystems = [];
    readonly List<FXAnimPSCtrl> m_psCtrl = [];
    IFXInstance? m_fxInstance;
    IFXAnimControlOwner? m_owner;

    public bool Done { get; set; }

    public void RegisterOwner(IFXAnimControlOwner owner)
    {
        LeaveOwner();
        m_owner = owner;
        owner.IAC_cancel += Stop;
    }

    /// <summary>Lets the effect die down; it stops when that is over.</summary>
    public void EndFX()
    {
        foreach (var watcher in m_animWatchers) watcher.EndAnimator();
        foreach (var system in m_particleSystems) if (system != null) system.Emits = false;
    }

    /// <summary>Stops the effect at once; only parts that may outlast it burn out.</summary>
    public void Stop()
    {
        if (m_psCtrl.Count > 0) DetachParts();
        if (Live.Exists(m_fxInstance)) m_fxInstance.KillSelf(0);
        LeaveOwner();
    }

    public void Restart()
    {
        Done = false;
        foreach (var watcher in m_animWatchers) watcher.Restart();
        foreach (var system in m_particleSystems)
        {
            if (system == null) continue;
            system.Clear();
            system.Play();
        }
        LeaveOwner();
    }

    public void Pause()
    {
        if (!CanPause) return;
        foreach (var watcher in m_animWatchers) watcher.Pause();
        foreach (var system in m_particleSystems) if (system != null) system.Pause();
    }

    public void Resume()
    {
        foreach (var watcher in m_animWatchers) watcher.Unpause();
        foreach (var system in m_particleSystems) if (system != null && system.IsPaused) system.Play();
    }

    protected override void OnCreated()
    {
        Node.GetAllDown(m_animWatchers);
        Node.GetAllDown(m_particleSystems);
        Node.GetAllDown(m_psCtrl);
    }

    protected override void OnFirstFrame() => m_fxInstance = Node.Get<IFXInstance>();

    protected override void OnFrame()
    {
        if (Done) return;
        Done = !IsMoving();
        if (Done) Stop();
    }

    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) Stop();
    }

    /// <summary>What has left burns out by itself: the effect's next play must not light it again.</summary>
    void DetachParts()
    {
        foreach (var part in m_psCtrl) part.OrNone()?.Detach();
        m_psCtrl.Clear();
        m_particleSystems.RemoveAll(system => system == null || system.Node != Node && !system.Node.IsBelow(Node));
    }

    bool IsMoving()
    {
        foreach (var watcher in m_animWatchers) if (!watcher.Done) return true;
        foreach (var system in m_particleSystems) if (system != null && system.IsAlive() && (system.Emits || system.Count > 0)) return true;
        return false;
    }

    void LeaveOwner()
    {
        if (m_owner is not null) m_owner.IAC_cancel -= Stop;
        m_owner = null;
    }
}
