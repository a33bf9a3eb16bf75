/*
 * Answers whether a buff's condition holds. CreateTrigger picks the class and the fighter to
 * watch, and TriggerActive joins the on-off switch, the retrigger rule and the subclass's own
 * test. The buff calls Update before it asks, Disable once its payload is armed, and Reset with
 * Enable once that was used. OnComplete must come last, since some subclasses subscribe to events.
 */
using static net.quarnel.proto.AbilityBuffTriggerType;

namespace Quarnel;

/// <summary>The condition on which a buff switches, or arms its extra payload. It watches the caster or the carrier.</summary>
public abstract class BuffTrigger(ICombatObject monitoredArmy)
{
    bool m_enabled = true;
    bool m_isRetriggerable;
    /// <summary>
    /// Never goes back to false, so a trigger that is not retriggerable can hold only until its
    /// first Reset.
    /// </summary>
    bool m_hasBeenReset;

    protected ICombatObject MonitoredArmy => monitoredArmy;
    protected int Health => monitoredArmy.ICO_Stats.CurrentHp;
    protected float HealthPercent => PercentOfHealth(Health);

    public static BuffTrigger CreateTrigger(AbilityBuffTriggerType type, ICombatObject initiator, ICombatObject target,
        int payloadId, float param, string paramString, bool isRetriggerable)
    {
        // The type decides what param means: a count, cut to a whole number so that 3.7 becomes 3,
        // or a percentage. Types that do not pass it on ignore it.
        BuffTrigger trigger = type switch
        {
            ABTT_None => new BuffTriggerStub(target),
            ABTT_OwnerTakesDamage => new BuffTriggerTakesDamage(initiator),
            ABTT_TargetTakesDamage => new BuffTriggerTakesDamage(target),
            ABTT_OnExitTargetRadius => new BuffTriggerOnExitTargetRadius(target, payloadId),
            ABTT_CountBasicAttacks => new BuffTriggerCountBasicAttacks(target, (int)param),
            ABTT_CountActiveAttacks => new BuffTriggerCountActiveAttacks(target, (int)param),
            ABTT_HealthLessThanPct => new BuffTriggerHealthLessThan(initiator, param),
            ABTT_EnemyDeath => new BuffTriggerEnemyDeath(initiator),
            ABTT_AllyDeath => new BuffTriggerAllyDeath(initiator),
            ABTT_ActiveKilledTarget => new BuffTriggerActiveKilledTarget(initiator),
            ABTT_OwnerFiresActive => new BuffTriggerCountActiveAttacks(initiator, 1),
            ABTT_PercentChance => new BuffTriggerPercentChance(target, param),
            ABTT_HealthGTPctOrOwnerDies => new BuffTriggerHealthGTPctOrOwnerDies(target, initiator, param),
            ABTT_IsNotExistObject => new BuffTriggerIsNotExistObject(initiator, paramString),
            ABTT_HealthDrop => new BuffTriggerHealthDrop(initiator, param),
            ABTT_OwnerExecutesActive => new BuffTriggerOwnerExecutesActive(initiator),
            ABTT_OwnerCrits => new BuffTriggerOwnerCrits(target),
            ABTT_CumulativeHealthLostPct => new BuffTriggerCumulativeHealthLostPct(target, param),
            _ => Invalid(type, target),
        };
        trigger.m_isRetriggerable = isRetriggerable;
        return trigger;
    }

    /// <summary>
    /// The subclass is asked last because asking can change it: BuffTriggerHealthDrop moves its
    /// mark and BuffTriggerPercentChance draws. A disabled or spent trigger must not do either.
    /// </summary>
    public bool TriggerActive() => m_enabled && AllowRetrigger() && InternalTriggerActive();

    public bool AllowRetrigger() => m_isRetriggerable || !m_hasBeenReset;

    public void Enable() => m_enabled = true;

    public void Disable() => m_enabled = false;

    public virtual void Update() { }

    /// <summary>Its payload was used: it begins to watch anew.</summary>
    public virtual void Reset()
    {
        m_hasBeenReset = true;
        // A reset includes the rearming, so a trigger by chance draws anew after its payload was
        // used too.
        Rearm();
    }

    /// <summary>An attack went by without its payload.</summary>
    public virtual void Rearm() { }

    public virtual void OnComplete() { }

    protected abstract bool InternalTriggerActive();

    /// <summary>Multiplied first, so that 300 of 1000 are exactly 30.</summary>
    protected float PercentOfHealth(float hitPoints) => hitPoints * 100 / monitoredArmy.ICO_Stats.MaxHp;

    /// <summary>
    /// Logs the error and still returns a trigger, so the buff need not check for null. The stub
    /// holds at all times, and Buff sorts out ABTT_Invalid before asking it.
    /// </summary>
    static BuffTriggerStub Invalid(AbilityBuffTriggerType type, ICombatObject target)
    {
        Log.Error($"Attempt to create buff trigger with invalid type {type}");
        return new(target);
    }
}

public sealed class BuffTriggerStub(ICombatObject army) : BuffTrigger(army)
{
    protected override bool InternalTriggerActive() => true;
}

/// <summary>Draws once, and stands by its answer until the next attack.</summary>
public sealed class BuffTriggerPercentChance(ICombatObject army, float percentChance) : BuffTrigger(army)
{
    /// <summary>
    /// Null means not drawn yet. A stored false is an answer too and stands until Rearm.
    /// </summary>
    bool? m_triggerState;

    public override void Rearm() => m_triggerState = null;

    /// <summary>
    /// With a chance of 25 it holds for draws from 0 to 24. The answer is kept because the buff
    /// asks in every frame, and a fresh draw each time would soon succeed.
    /// </summary>
    protected override bool InternalTriggerActive() => m_triggerState ??= percentChance > Rand.Int(0, 100);
}
