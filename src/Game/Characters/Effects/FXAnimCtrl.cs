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
        foreach (var part in m_psCtrl) part.Detach();
        m_psCtrl.Clear();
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

/// <summary>An animated part of an effect, whose animation tells when it is over.</summary>
public sealed class FXAnimWatcher : Component
{
    const string kEndTrigger = "End";

    Animator? m_animator;

    public bool Done { get; private set; }

    public void FXEndEvent() => Done = true;

    public void EndAnimator() => m_animator.OrNone()?.SetTrigger(kEndTrigger);

    public void Pause() => SetSpeed(QUtility.ANIMATION_PAUSED_SPEED);

    public void Unpause() => SetSpeed(1);

    public void Restart()
    {
        Done = false;
        if (m_animator.OrNone() is not { Initialised: true } animator) return;
        animator.Play(animator.State(0).Hash);
        animator.Evaluate(0);
    }

    protected override void OnCreated() => m_animator = Node.Get<Animator>();

    void SetSpeed(float speed)
    {
        if (m_animator.OrNone() is { } animator) animator.Speed = speed;
    }
}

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
        if (!burns || longest != 0 && QUtility.NowSecond - time > longest) Node.Destroy(Node);
    }
}
