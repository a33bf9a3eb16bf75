/*
 * Moves a city model between idle and walk through CityStates, which gets one callback for each;
 * Initialize builds the states, and enabling the component after that goes back to idle.
 */
namespace Quarnel;

public sealed class MeshAnimatorControllerCity : MeshAnimatorController
{
    CityStates? m_states;

    public override string? State => m_states?.State;

    MeshAnimatorConfigCity? m_realConfig => m_config as MeshAnimatorConfigCity;

    public override void Initialize(MeshAnimatorAdapter adapter)
    {
        base.Initialize(adapter);
        m_states = new(this, () => Play(m_realConfig?.idle), () => Play(m_realConfig?.walk));
    }

    public override void OnAnimationFinished() => m_states?.OnAnimationFinished();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_states?.Enter(CityStates.STATE_IDLE);
    }
}
