/*
 * Triggers that look at the field around a fighter. Those built on BuffTriggerOnArmies gather a
 * list of armies once and test it whenever asked, so they need no events, and armies that come
 * later are seen only after Reset. BuffTriggerOnExitTargetRadius follows a payload's circle
 * instead, by measuring the distance in Update and by listening for the payload's end.
 */
namespace Quarnel;

/// <summary>Watches the armies that were there when it was made or last reset.</summary>
public abstract class BuffTriggerOnArmies(ICombatObject army) : BuffTrigger(army)
{
    protected readonly List<Army> m_armies = [];

    public override void Reset()
    {
        base.Reset();
        // Emptied before gathering, since BuffTriggerIsNotExistObject adds to the list and would
        // otherwise hold its armies twice.
        m_armies.Clear();
        Gather();
    }

    protected abstract void Gather();
}

public sealed class BuffTriggerEnemyDeath : BuffTriggerOnArmies
{
    public BuffTriggerEnemyDeath(ICombatObject army) : base(army) => Gather();

    protected override void Gather() => TargetMgr.Instance.GetAllTargets(MonitoredArmy.ICO_Team, TargetMgr.TargetEnemies, m_armies);

    /// <summary>
    /// A death is found by state, so it keeps the trigger on until a Reset gathers the list again.
    /// Only heroes whose definition carries the flag count.
    /// </summary>
    protected override bool InternalTriggerActive() =>
        m_armies.Exists(static enemy => !enemy.IsAlive && enemy.MyHero is { Def.triggerEnemyDeathBuff: true });
}

public sealed class BuffTriggerAllyDeath : BuffTriggerOnArmies
{
    public BuffTriggerAllyDeath(ICombatObject army) : base(army) => Gather();

    protected override void Gather() => TargetMgr.Instance.GetAllTargets(MonitoredArmy.ICO_Team, TargetMgr.TargetFriends, m_armies);

    protected override bool InternalTriggerActive() => m_armies.Exists(static ally => !ally.IsAlive);
}

/// <summary>Holds when no army of that unit is alive.</summary>
public sealed class BuffTriggerIsNotExistObject : BuffTriggerOnArmies
{
    readonly string m_objectName;

    public BuffTriggerIsNotExistObject(ICombatObject army, string objectName) : base(army)
    {
        // Gather reads the name, so it must be set first. This is why the constructors call Gather
        // themselves and the base class does not.
        m_objectName = objectName;
        Gather();
    }

    protected override void Gather()
    {
        // Without a name the list stays empty, and the trigger holds at once, just as when no army
        // matches.
        if (string.IsNullOrEmpty(m_objectName)) return;
        m_armies.AddRange(CombatObjMgr.Instance.GetAllArmies().Where(army => army.MyHero?.info.id == m_objectName));
    }

    protected override bool InternalTriggerActive() => !m_armies.Exists(static army => army.IsAlive);
}

/// <summary>Holds once the carrier has left the circle of the payload that buffed it, or the circle is gone.</summary>
public sealed class BuffTriggerOnExitTargetRadius(ICombatObject army, int payloadId) : BuffTrigger(army)
{
    IAbilityPayloadQuery? m_payload;
    /// <summary>
    /// Once true it stays true until Reset, even if the carrier walks back into the circle.
    /// </summary>
    bool m_active;

    public override void Update()
    {
        if (m_active) return;
        if (m_payload is null) FetchPayload();
        // A payload that cannot be found counts as a circle that is gone.
        m_active = m_payload is null || IsOutside(m_payload);
    }

    public override void Reset()
    {
        base.Reset();
        ReleasePayload();
        m_active = false;
    }

    public override void OnComplete() => ReleasePayload();

    protected override bool InternalTriggerActive() => m_active;

    bool IsOutside(IAbilityPayloadQuery payload)
    {
        var radius = payload.IPQ_targetRadius;
        // Compares squares, which spares the root: at radius 5 a distance of 6 gives 36 against 25
        // and is outside. Exactly on the edge is still inside.
        return Vector3.DistanceSquared(MonitoredArmy.ICO_Commander_Transform.Position, payload.IPQ_TargetPoint) > radius * radius;
    }

    void FetchPayload()
    {
        m_payload = AbilityManager.Instance.GetPayload(payloadId);
        if (m_payload is null) return;
        m_payload.IPQ_onPayloadEnd += OnCircleGone;
        m_payload.IPQ_onTargetInactive += OnCircleGone;
    }

    void ReleasePayload()
    {
        // Makes a second release harmless, as when OnComplete follows OnCircleGone.
        if (m_payload is null) return;
        m_payload.IPQ_onPayloadEnd -= OnCircleGone;
        m_payload.IPQ_onTargetInactive -= OnCircleGone;
        m_payload = null;
    }

    void OnCircleGone()
    {
        ReleasePayload();
        m_active = true;
    }
}
