/*
 * Runs one effect and passes pausing and restarting on to the FXAnimCtrl beside it, which Init
 * must have looked up first. Endings go through FXMgr by Id, and a recycled instance can be played
 * again.
 */
namespace Quarnel;

/// <summary>Sits on the top node of each effect.</summary>
public sealed class FXInstance : Component, IFXInstance
{
    FXAnimCtrl? m_animCtrl;
    int m_endingId;

    public int Id { get; internal set; }
    public int Tid { get; internal set; }
    public bool Reusable { get; internal set; }
    public FXConfig? Config { get; set; }
    public bool IsLoop { get; internal set; }

    Trail? WeaponTrail => Node.GetDown<Trail>();

    public void Init() => m_animCtrl = Node.Get<FXAnimCtrl>();

    public void Hide() => Node.Active = false;

    public void Show(float delay)
    {
        Hide();
        Call(nameof(OnShow), delay);
    }

    public void KillSelf(float delay)
    {
        // Remembers which play is to end. If Id goes from 7 to 8 before the delay is over,
        // OnKillSelf finds 7 and leaves the new play alone.
        m_endingId = Id;
        Call(nameof(OnKillSelf), delay);
    }

    public void Play()
    {
        // Drops a delayed show or ending left over from before.
        CancelCalls();
        Node.Active = true;
        m_animCtrl.OrNone()?.Restart();
        EnableWeaponTrail();
    }

    public bool Recycle()
    {
        if (WeaponTrail is { } trail) trail.Emits = false;
        Node.Active = false;
        // Undoes a pause, since a restart does not set the animators' speed back.
        Resume();
        return true;
    }

    public void Pause() => m_animCtrl.OrNone()?.Pause();

    public void Resume() => m_animCtrl.OrNone()?.Resume();

    public void OnPause() => Pause();

    public void OnUnpause() => Resume();

    public void Dispose() => Node.Destroy(Node);

    public override string ToString() => $"[FXInstance: Id={Id} {Node.Name}]";

    protected override void OnDestroyed()
    {
        if (!GameCore.IsQuiting) FXMgr.OnFXDestroyed(this);
    }

    void EnableWeaponTrail()
    {
        if (WeaponTrail is not { } trail) return;
        trail.Reset();
        trail.Emits = true;
    }

    void OnShow() => Node.Active = true;

    /// <summary>Meant for the play in which it was asked for.</summary>
    void OnKillSelf()
    {
        if (m_endingId == Id) FXMgr.StopFX(Id);
    }
}
