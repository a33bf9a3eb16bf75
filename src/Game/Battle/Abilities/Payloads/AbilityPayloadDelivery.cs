namespace Quarnel;

/// <summary>Brings a payload to its targets. By itself it stands in for an unusable design, and never arrives.</summary>
public class AbilityPayloadDelivery(PayloadInfo info)
{
    protected readonly PayloadInfo m_info = info;
    protected bool m_active, m_isDone;

    public bool IsDone() => m_isDone && !m_active;

    public virtual void Start(List<ICombatObject> targets) => m_active = true;

    public virtual void Update() { }

    /// <summary>The battle is over: nothing arrives any more.</summary>
    public virtual void BreakOff() { }

    public virtual void OnProjectileFired(int initiatorId, int targetId) =>
        CombatMgr.LogOutOfStep("This delivery type does not support the firing of projectiles.");
}

public sealed class AbilityPayloadDeliveryInstant(PayloadInfo info) : AbilityPayloadDelivery(info)
{
    public override void Start(List<ICombatObject> targets)
    {
        m_isDone = true;
        if (!m_info.PayloadData.HasDamageBehavior()) return;
        foreach (var target in targets) target.ICO_PlayGetHitSound();
    }
}
