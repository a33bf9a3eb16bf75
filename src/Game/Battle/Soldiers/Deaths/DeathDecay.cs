/*
 * Runs a death effect on the battle's clock: it waits out the start delay, fades in for m_fadein
 * seconds, then decays from 0 to 1 over m_duration. StartDeathFx arms it and OnFrame drives it
 * until Decay reaches 1. Subclasses change the look through the four virtual methods.
 */
namespace Quarnel;

/// <summary>The body crumbles away.</summary>
public class DeathDecay : DeathFxBase
{
    public bool m_defaultDecayTime = true;
    public float m_decayTime;

    /// <summary>Without one it holds, and never completes.</summary>
    protected float m_duration;
    protected float m_fadein;
    protected List<Renderer> m_rendererInfos = [];

    float m_elapsed;
    bool m_active;
    bool m_isCompleted;

    public override bool IsComplete => m_isCompleted;

    public override void StartDeathFx()
    {
        Restore();
        ResetDelayTimer();
        m_active = true;
        m_duration = m_defaultDecayTime ? GameCore.Configuration.GetFloat("DeathDecayDuration", 1.5f) : m_decayTime;
        // Comes last, so that an override can replace the duration just set.
        StartDecay();
    }

    public override void Restore()
    {
        m_active = false;
        m_isCompleted = false;
        m_elapsed = 0;
        // Must come before the list is cleared, because it resets the renderers in that list.
        EndDecay();
        m_rendererInfos.Clear();
    }

    protected virtual void StartDecay() => m_rendererInfos = CharacterDef.ModelRenderers(Node);

    protected virtual void EndDecay() => UpdateDecay(0);

    protected virtual void UpdateFadein(float fadein) { }

    protected virtual void UpdateDecay(float decay)
    {
        foreach (var renderer in m_rendererInfos) CharacterDef.SetDecay(renderer, decay);
    }

    protected override void OnFrame()
    {
        if (!m_active) return;
        var dt = CombatTimebase.Instance.DeltaTime;
        if (UpdateDelayTimer(dt)) return;
        m_elapsed += dt;
        // With no fade-in and a duration of 1.5, an elapsed 0.75 gives a share of 0.5. Min cuts a
        // late frame to exactly 1, which completes the effect.
        if (m_elapsed < m_fadein) UpdateFadein(m_elapsed / m_fadein);
        else if (m_duration > 0) Decay(Math.Min((m_elapsed - m_fadein) / m_duration, 1));
    }

    protected override void OnDestroyed() => Restore();

    void Decay(float share)
    {
        UpdateDecay(share);
        m_isCompleted = share >= 1;
        m_active = !m_isCompleted;
    }
}
