/*
 * Steers a baked figure in the city: CityStates decides between standing and walking, and this
 * class supplies the clips and the trigger bits.
 */
namespace Quarnel;

public sealed class GIAnimatorControllerCity : GIAnimatorController
{
    /// <summary>
    /// INVALID takes bit 0, so an unknown name cannot set a real trigger.
    /// </summary>
    enum Index { INVALID, IDLE, WALK, ONETIMEIDLE }

    CityStates? m_states;

    public override string? State => m_states?.State;

    public override void OnAnimationFinished() => m_states?.OnAnimationFinished();

    protected override void Initialize(GIAnimationUnified? animator)
    {
        base.Initialize(animator);
        // The clips are looked up at each play, not when the states are built.
        m_states = new(this, () => Play(Config?.city.idle), () => Play(Config?.city.walk));
    }

    protected override void OnEnabled()
    {
        // Clears the old triggers before the walk begins.
        base.OnEnabled();
        m_states?.Enter(CityStates.STATE_WALK);
    }

    protected override int NameToIndex(string name) => (int)(name switch
    {
        CityStates.TRIGGER_IDLE => Index.IDLE,
        CityStates.TRIGGER_WALK => Index.WALK,
        CityStates.TRIGGER_ONETIMEIDLE => Index.ONETIMEIDLE,
        _ => Index.INVALID,
    });
}
