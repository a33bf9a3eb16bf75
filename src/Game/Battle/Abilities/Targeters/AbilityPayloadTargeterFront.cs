namespace Quarnel;

/// <summary>
/// A front that runs over the field with the target effect on it, and is done when that has died down at its end.
/// </summary>
public abstract class AbilityPayloadTargeterFront : AbilityPayloadTargeter
{
    protected Vector3 m_startPosition, m_direction, m_front;
    /// <summary>It has run its length.</summary>
    protected bool m_donePending;
    Node? m_fxObject;

    protected AbilityPayloadTargeterFront(PayloadInfo info) : base(info) => m_done = false;

    protected abstract string HelperName { get; }
    protected abstract float Speed { get; }
    protected abstract float Length { get; }

    public override Vector3 GetAttackDirection() => m_direction;

    public override Vector3 GetCurrentTargetLocation() => m_front;

    public override void Update()
    {
        if (m_done || !m_info.IsCommander) return;
        m_front += m_direction * CombatTimebase.Instance.DeltaTime * Speed;
        if (m_fxObject != null) m_fxObject.Position = m_front;
        if (!m_donePending && Vector3.DistanceSquared(m_front, m_startPosition) >= Length * Length)
        {
            m_donePending = true;
            m_fx.End();
        }
        m_done = m_donePending && !m_fx.IsPlaying;
    }

    public override void FireFX()
    {
        if (TargetFX is not { } effect || m_donePending) return;
        m_fxObject = new(HelperName) { Position = m_front, Rotation = Turn.Towards(m_direction) };
        m_fx = PlayedFX.Under(m_fxObject, effect, m_info.RenderLayer);
    }

    public override void OnComplete()
    {
        m_fx.Stop();
        Node.Destroy(m_fxObject);
    }

    /// <summary>Heads along the owner's gaze where the way is none, or the front would never reach its end.</summary>
    protected Vector3 OrForward(Vector3 direction) => direction.Flat().Unit() == Vector3.Zero ? OwnerForward : direction;

    /// <summary>As seen from a place on its way: z is ahead, x to the right.</summary>
    protected Vector3 SeenFrom(Vector3 place, Vector3 point) =>
        Vector3.Transform(point - place, Quaternion.Conjugate(Turn.Towards(m_direction)));
}
