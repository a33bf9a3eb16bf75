/*
 * Triggers that compare a fighter's hit points with a limit. Two of them only read the present
 * percentage, while the others keep a mark or a sum between calls. BuffTriggerTakesDamage and
 * BuffTriggerCumulativeHealthLostPct depend on Update being called before the question, or they
 * miss changes in between.
 */
namespace Quarnel;

/// <summary>Holds while the hit points are below the highest seen since the last reset.</summary>
public sealed class BuffTriggerTakesDamage(ICombatObject army) : BuffTrigger(army)
{
    int m_targetHp = army.ICO_Stats.CurrentHp;

    public override void Update() => m_targetHp = Math.Max(m_targetHp, Health);

    public override void Reset()
    {
        base.Reset();
        m_targetHp = Health;
    }

    protected override bool InternalTriggerActive() => Health < m_targetHp;
}

public sealed class BuffTriggerHealthLessThan(ICombatObject army, float percent) : BuffTrigger(army)
{
    protected override bool InternalTriggerActive() => HealthPercent <= percent;
}

public sealed class BuffTriggerHealthGTPctOrOwnerDies(ICombatObject army, ICombatObject owner, float percent) : BuffTrigger(army)
{
    /// <summary>
    /// The percentage is the watched army's, but a dead or hidden owner satisfies the trigger
    /// whatever that percentage is.
    /// </summary>
    protected override bool InternalTriggerActive() => HealthPercent >= percent || !owner.ICO_IsAlive || owner.ICO_IsHidden;
}

/// <summary>Fires once for each further step that the hit points fall.</summary>
public sealed class BuffTriggerHealthDrop : BuffTrigger
{
    readonly float m_healthTargetDec;
    float m_targetHealth;

    public BuffTriggerHealthDrop(ICombatObject army, float percent) : base(army)
    {
        // Without a step both fields stay 0, so the trigger holds only at 0 hit points or below.
        if (percent <= 0) return;
        m_healthTargetDec = army.ICO_Stats.MaxHp * percent / 100;
        m_targetHealth = Health - m_healthTargetDec;
    }

    protected override bool InternalTriggerActive()
    {
        if (Health > m_targetHealth) return false;
        // One step is used up per question. With 1000 hit points and 10 percent the marks are 900,
        // 800 and so on; a fall to 750 answers true twice, then waits at 700.
        m_targetHealth -= m_healthTargetDec;
        return true;
    }
}

/// <summary>Adds up all losses; healing takes nothing off.</summary>
public sealed class BuffTriggerCumulativeHealthLostPct(ICombatObject army, float percent) : BuffTrigger(army)
{
    int m_lastHealth = army.ICO_Stats.CurrentHp;
    float m_totalHealthLost;

    public override void Update()
    {
        // Falling from 1000 to 800, healing to 900 and falling to 850 adds 200, 0 and 50. That
        // makes 250 lost, or 25 percent of 1000.
        m_totalHealthLost += Math.Max(m_lastHealth - Health, 0);
        m_lastHealth = Health;
    }

    public override void Reset()
    {
        base.Reset();
        m_lastHealth = Health;
        m_totalHealthLost = 0;
    }

    protected override bool InternalTriggerActive() => PercentOfHealth(m_totalHealthLost) >= percent;
}
