/*
 * Runs two spans that begin together in Start and end apart: m_running for the overlay and camera,
 * m_holdsClock for the pause and speedup. Update ends the first through Disable, OnAbilityExecute
 * the second through ReleaseClock. Cancel ends only the picture, Abort both. The owner's events
 * stay bound until both spans are over.
 */
namespace Quarnel;

/// <summary>
/// Dims the field, sends the camera to the caster and holds the battle's clock. The picture ends after its time,
/// the hold when the blow falls; either may come first. Both teams use it.
/// </summary>
public sealed class AbilityPresentationEnemy(Ability parent, ICombatObject owner, float presentationTime,
    float focusPointOffset)
    : AbilityPresentationBase(parent, owner, presentationTime, focusPointOffset)
{
    const float FADE_SHARE = 0.25f, FOCUS_HEIGHT = 2;

    /// <summary>
    /// With a presentation time of 2 the overlay's intensity rises over the first 0.5.
    /// </summary>
    readonly float m_fadeTime = presentationTime * FADE_SHARE;
    ScreenOverlay? m_screenOverlay;
    float m_runTime;
    bool m_holdsClock;

    public ScreenOverlay? Overlay =>
        m_screenOverlay = m_screenOverlay.OrNone() ?? BattleCamera?.Node.GetOrAdd<ScreenOverlay>();

    bool SpeedsUp => m_parent.AbilityData.EnablePresentationSpeedup;

    public override void Start(List<ICombatObject> targets)
    {
        // The one before may still be fading out, and its end would take the camera from this one.
        var manager = AbilityManager.Instance;
        // Comes before m_running is set: if the one on stage is this same object, a later Cancel
        // would end the new run.
        manager.OnStage?.Cancel();
        manager.OnStage = this;
        m_runTime = 0;
        m_running = true;
        StartOverlay();
        StartCamera();
        m_holdsClock = true;
        CombatTimebase.Instance.PauseCombat();
        manager.PresentationStarted();
        if (SpeedsUp)
            CombatTimebase.Instance.RequestSpeedup(GameCore.Configuration.GetFloat("AbilitySpeedupFactor", 1),
                use2XInBattle: false);
        // The ability's own death handler cancels the firing but leaves the presentation; these
        // bindings end it and free the clock.
        m_myArmy.ICO_OnDeath += OnDeathEvent;
        m_myArmy.ICO_OnEndCombat += Abort;
    }

    public override void Update()
    {
        if (!m_running) return;
        // Counted apart from CombatTimebase, which Start has paused.
        m_runTime += Clock.Delta;
        if (m_runTime < m_fadeTime && Overlay is { } overlay) overlay.Intensity = m_runTime / m_fadeTime;
        if (m_runTime >= m_presentationTime) Disable();
    }

    public override void OnAbilityExecute()
    {
        // Must come first: the report may let the next ability fire, and releasing afterwards
        // could undo the pause that its presentation has just set.
        ReleaseClock();
        m_parent.OnPresentationFinish();
    }

    public override void Cancel() => Disable();

    public override void Abort()
    {
        ReleaseClock();
        Disable();
    }

    void StartOverlay()
    {
        if (Overlay is not { } overlay)
        {
            Log.Error("[AbilityPresentationEnemy] Overlay object is null!");
            return;
        }
        overlay.Intensity = 0;
        overlay.Enabled = true;
    }

    void StartCamera()
    {
        if (CameraControl is not { } control)
        {
            Log.Error("[AbilityPresentationEnemy] CameraControl object is null!");
            return;
        }
        var focus = m_myArmy.ICO_Commander_PresentationFocusPoint;
        var distance = control.EnemyAbilityZoomDistance + (m_parent.AbilityData.FXPack?.m_presentationZoomOffset ?? 0);
        control.SetPresentation(focus.Position + Vector3.UnitY * FOCUS_HEIGHT, distance, m_myArmy.ICO_GameObject, focus,
            m_focusPointOffset, [], m_presentationTime, this, isHeroType: false);
    }

    /// <summary>Once for each start: after the blow the clock may be held by the next caster.</summary>
    void ReleaseClock()
    {
        if (!m_holdsClock) return;
        m_holdsClock = false;
        var clock = CombatTimebase.Instance;
        if (clock.CombatPaused) clock.UnpauseCombat();
        if (SpeedsUp) clock.SpeedupFinish(finish2XInBattle: false);
        UnbindWhenOver();
    }

    void Disable()
    {
        if (!m_running) return;
        m_running = false;
        // The field is read, not Overlay, which could create an overlay just to turn it off.
        if (m_screenOverlay != null)
        {
            m_screenOverlay.Intensity = 0;
            m_screenOverlay.Enabled = false;
        }
        CameraControl?.FinishPresentation();
        AbilityManager.Instance.PresentationComplete();
        UnbindWhenOver();
    }

    void UnbindWhenOver()
    {
        // Reached at the end of each span, and only the later one gets past: with the blow at 1
        // and a presentation time of 2, ReleaseClock leaves the handlers bound and Disable removes
        // them.
        if (m_running || m_holdsClock) return;
        m_myArmy.ICO_OnDeath -= OnDeathEvent;
        m_myArmy.ICO_OnEndCombat -= Abort;
    }

    void OnDeathEvent(ICombatObject publisher) => Abort();
}
