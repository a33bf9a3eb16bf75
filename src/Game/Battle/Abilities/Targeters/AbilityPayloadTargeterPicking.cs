namespace Quarnel;

/// <summary>Picks single armies, and has its location where the first of the latest pick stood.</summary>
public abstract class AbilityPayloadTargeterPicking : AbilityPayloadTargeter
{
    Vector3 m_currentTargetLocation;

    protected AbilityPayloadTargeterPicking(PayloadInfo info) : base(info) =>
        m_currentTargetLocation = GetInitialTargetLocation();

    public override Vector3 GetCurrentTargetLocation() => m_currentTargetLocation;

    protected abstract void Pick();

    protected sealed override void InternalGetTargets()
    {
        Pick();
        if (m_currentTargets.Count > 0) m_currentTargetLocation = PositionOf(m_currentTargets[0]);
    }
}
