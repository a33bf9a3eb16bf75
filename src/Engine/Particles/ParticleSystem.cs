/*
 * Keeps the clock of one playing effect and hands its pictures to the renderer. Move advances
 * m_time, and Billboards has ParticleMoment fill m_pieces when first read in a frame. Play, Pause,
 * StopEmitting and Clear only change flags and times, for this system and, if wanted, for those
 * below its node. IsPlaying stays true after the last piece has died, so IsAlive is the way to
 * learn that an effect is over.
 */
namespace Quarnel.Engine;

/// <summary>
/// Plays an effect of small pictures. Where each one stands follows from the time alone, so an effect that nobody draws
/// costs next to nothing and still ends when its last piece has lived.
/// </summary>
public sealed class ParticleSystem : BillboardRenderer, IMover
{
    public bool PlaysOnEnable = true;
    public float Speed = 1;

    [Authored] ParticleAsset? m_effect;
    Billboard[] m_pieces = [];
    /// <summary>
    /// The frame for which m_pieces was filled; later changes in that frame show in the next one.
    /// </summary>
    int m_drawnIn = -1;
    int m_drawn;
    double m_time;
    double m_emitFrom, m_emitTo = double.PositiveInfinity;      // pieces are born between these moments
    /// <summary>
    /// The frame of the last Restart, in which Move does not advance the time, so that the effect
    /// is first seen at 0.
    /// </summary>
    int m_playedIn;

    static Phase IMover.Phase => Phase.Particles;

    public ParticleAsset? Effect
    {
        get => m_effect.OrNone();
        set
        {
            m_effect = value;
            if (value?.Material is { } material) Shared = [material];
        }
    }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>Switched off, no more pieces are born; those that are out live on.</summary>
    public bool Emits
    {
        get => m_emitTo == double.PositiveInfinity;
        set
        {
            // Without this, switching off twice, at 1 and at 3, would let the pieces born in
            // between appear.
            if (value == Emits) return;
            // Births that fell into the silent time must not show up afterwards.
            if (value) m_emitFrom = m_time;
            m_emitTo = value ? double.PositiveInfinity : m_time;
        }
    }

    /// <summary>The pieces that are out now.</summary>
    public int Count => IsPlaying && Effect is { } effect ? ParticleMoment.Count(effect, m_time, m_emitFrom, m_emitTo) : 0;

    /// <summary>
    /// A cube that holds for the whole effect, whatever the time.
    /// </summary>
    public override Bounds LocalBounds => Effect is { } effect ? new(new(-effect.Reach), new(effect.Reach)) : Bounds.None;

    public override ReadOnlySpan<Billboard> Billboards
    {
        get
        {
            if (m_drawnIn != Clock.Frame) Draw();
            return m_pieces.AsSpan(0, m_drawn);
        }
    }

    /// <summary>Begins from the start, or goes on after a pause.</summary>
    public void Play(bool withChildren = true) => Each(withChildren, static system =>
    {
        // Only a paused system goes on; one that is already playing starts over.
        if (!system.IsPaused) system.Restart();
        system.IsPaused = false;
    });

    /// <summary>
    /// A system that is not playing must not be marked as paused, or the next Play would skip
    /// Restart.
    /// </summary>
    public void Pause(bool withChildren = true) => Each(withChildren, static system => system.IsPaused = system.IsPlaying);

    public void StopEmitting(bool withChildren = true) => Each(withChildren, static system => system.Emits = false);

    /// <summary>Takes away all pieces at once.</summary>
    public void Clear(bool withChildren = true) => Each(withChildren, static system => system.IsPlaying = system.IsPaused = false);

    /// <summary>Whether pieces are out or still to come.</summary>
    public bool IsAlive(bool withChildren = true)
    {
        // While it emits, a loop always has more to come, and a single round does until LastBirth;
        // after that only living pieces count.
        if (IsPlaying && Effect is { } effect && (Emits && (effect.Loops || m_time < effect.LastBirth) || Count > 0)) return true;
        if (!withChildren) return false;
        return IsAnyAliveBelow(Node);
    }

    protected internal override void OnCreated()
    {
        Movers<ParticleSystem>.Add(this);
        // Goes through the setter so that the authored effect's material reaches Shared.
        Effect = m_effect;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysOnEnable) Restart();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        IsPlaying = IsPaused = false;
    }

    void IMover.Move(float delta)
    {
        if (IsPlaying && !IsPaused && m_playedIn != Clock.Frame) m_time += delta * Speed;
    }

    static bool IsAnyAliveBelow(Node node)
    {
        for (var i = 0; i < node.Children.Count; i++)
        {
            var child = node.Children[i];
            // IsAlive searches below its own node itself, so the walk goes deeper here only where
            // a child has no system.
            if (child.ActiveInScene && (child.Get<ParticleSystem>()?.IsAlive() ?? IsAnyAliveBelow(child))) return true;
        }
        return false;
    }

    void Restart()
    {
        m_time = 0;
        m_emitFrom = double.NegativeInfinity;
        m_emitTo = double.PositiveInfinity;
        m_playedIn = Clock.Frame;
        IsPlaying = true;
    }

    void Each(bool withChildren, Action<ParticleSystem> what)
    {
        what(this);
        if (withChildren) EachOther(Node, what);
    }

    void EachOther(Node node, Action<ParticleSystem> what)
    {
        // Other systems on the starting node are reached too; this one has already had its turn in
        // Each.
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is ParticleSystem { IsLeaving: false } system && system != this) what(system);
        for (var i = 0; i < node.Children.Count; i++) EachOther(node.Children[i], what);
    }

    void Draw()
    {
        m_drawnIn = Clock.Frame;
        m_drawn = 0;
        if (!IsPlaying || Effect is not { } effect) return;
        var count = Count;
        // Grows at least twofold: 10 places and a need of 12 make 20. Nothing is copied, since
        // Write fills the pieces anew.
        if (m_pieces.Length < count) m_pieces = new Billboard[Math.Max(count, m_pieces.Length * 2)];
        m_drawn = ParticleMoment.Write(effect, m_time, m_emitFrom, m_emitTo, Node.ToWorld, m_pieces);
    }
}
