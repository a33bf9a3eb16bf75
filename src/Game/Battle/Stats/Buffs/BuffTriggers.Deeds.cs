/*
 * Triggers that count what a fighter does. Each subclass subscribes to an event in its
 * constructor, lets Count raise the number, and unsubscribes in OnComplete.
 * BuffTriggerActiveKilledTarget listens to the deaths of enemies instead and finds out who struck
 * last.
 */
namespace Quarnel;

/// <summary>Holds once the fighter has done something so many times since the last reset.</summary>
public abstract class BuffTriggerCount(ICombatObject army, int goal) : BuffTrigger(army)
{
    int m_count;

    public override void Reset()
    {
        base.Reset();
        m_count = 0;
    }

    protected void Count() => m_count++;

    /// <summary>
    /// With a goal of 3 it holds from the third deed on and stays so until Reset. A goal of 0 or
    /// less holds at once.
    /// </summary>
    protected override bool InternalTriggerActive() => m_count >= goal;
}

public sealed class BuffTriggerCountBasicAttacks : BuffTriggerCount
{
    public BuffTriggerCountBasicAttacks(ICombatObject army, int goal) : base(army, goal) => army.ICO_OnBasicAbilityFired += Count;

    public override void OnComplete() => MonitoredArmy.ICO_OnBasicAbilityFired -= Count;
}

public sealed class BuffTriggerCountActiveAttacks : BuffTriggerCount
{
    public BuffTriggerCountActiveAttacks(ICombatObject army, int goal) : base(army, goal) => army.ICO_OnActiveAbilityFired += OnFired;

    public override void OnComplete() => MonitoredArmy.ICO_OnActiveAbilityFired -= OnFired;

    /// <summary>
    /// Drops the name that the event passes. Being a named method, it can be removed again in
    /// OnComplete.
    /// </summary>
    void OnFired(string abilityName) => Count();
}

public sealed class BuffTriggerOwnerExecutesActive : BuffTriggerCount
{
    public BuffTriggerOwnerExecutesActive(ICombatObject army) : base(army, 1) => army.ICO_OnActiveAbilityExecuted += Count;

    public override void OnComplete() => MonitoredArmy.ICO_OnActiveAbilityExecuted -= Count;
}

public sealed class BuffTriggerOwnerCrits : BuffTriggerCount
{
    public BuffTriggerOwnerCrits(ICombatObject army) : base(army, 1) => army.ICO_OnCrit += Count;

    public override void OnComplete() => MonitoredArmy.ICO_OnCrit -= Count;
}

public sealed class BuffTriggerActiveKilledTarget : BuffTriggerCount
{
    /// <summary>
    /// Those subscribed to at present. OnComplete needs the same list to unsubscribe.
    /// </summary>
    readonly List<Army> m_enemies = [];

    public BuffTriggerActiveKilledTarget(ICombatObject army) : base(army, 1) => WatchEnemies();

    public override void Reset()
    {
        base.Reset();
        WatchEnemies();
    }

    public override void OnComplete()
    {
        foreach (ICombatObject enemy in m_enemies) enemy.ICO_OnDeath -= OnEnemyDeath;
        m_enemies.Clear();
    }

    void WatchEnemies()
    {
        // The old subscriptions go first, or an enemy found twice would count its death twice.
        // Gathering again also takes in enemies that have come since.
        OnComplete();
        TargetMgr.Instance.GetAllTargets(MonitoredArmy.ICO_Team, TargetMgr.TargetEnemies, m_enemies);
        foreach (ICombatObject enemy in m_enemies) enemy.ICO_OnDeath += OnEnemyDeath;
    }

    void OnEnemyDeath(ICombatObject enemy)
    {
        // Only a last blow by this fighter with something other than a basic attack counts.
        // Without attack data the comparison is false.
        if (enemy.ICO_LastAttacker == MonitoredArmy.ICO_Id && enemy.ICO_LastAttackData?.IsBasicAttack == false) Count();
    }
}
