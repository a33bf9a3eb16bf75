/*
 * Decides when a spell on the field may go off. CreateTrigger picks the kind; its owner then calls
 * Update, asks TriggerActive, and calls Reset once it has acted. The base class keeps the enabled
 * and used states, and the subclasses supply the condition.
 */
using static net.quarnel.proto.SpellTriggerType;

namespace Quarnel;

/// <summary>What a spell on the field waits for.</summary>
public abstract class SpellTrigger(bool isRetriggerable)
{
    /// <summary>
    /// The first Reset sets m_hasBeenReset for good, which is what limits a trigger that is not
    /// retriggerable to one use.
    /// </summary>
    bool m_hasBeenReset, m_enabled = true;

    /// <param name="param">A radius, or a time in seconds.</param>
    public static SpellTrigger CreateTrigger(SpellTriggerType type, ICombatObject initiator, float param,
        bool isRetriggerable)
    {
        switch (type)
        {
            case STT_OnFriendEnterRadius: return new SpellTriggerFriendEnterRadius(initiator, param, isRetriggerable);
            case STT_OnEnemyEnterRadius: return new SpellTriggerEnemyEnterRadius(initiator, param, isRetriggerable);
            case STT_IsTimeUp: return new SpellTriggerTimeUp(param, isRetriggerable);
        }
        // STT_None passes without an error, but either way the stub is active at once, so an armed
        // spell goes off at its first check.
        if (type != STT_None) Log.Error($"Attempt to create spell trigger with invalid type {type}");
        return new SpellTriggerStub(isRetriggerable);
    }

    public bool TriggerActive() => m_enabled && AllowRetrigger() && InternalTriggerActive();

    public bool AllowRetrigger() => isRetriggerable || !m_hasBeenReset;

    public void Enable() => m_enabled = true;

    public void Disable() => m_enabled = false;

    public virtual void Update() { }

    public virtual void Reset() => m_hasBeenReset = true;

    protected abstract bool InternalTriggerActive();
}

/// <summary>Waits for nothing.</summary>
public sealed class SpellTriggerStub(bool isRetriggerable) : SpellTrigger(isRetriggerable)
{
    protected override bool InternalTriggerActive() => true;
}

/// <summary>Counts the battle's time. A timer of 0 never goes off.</summary>
public sealed class SpellTriggerTimeUp(float timer, bool isRetriggerable) : SpellTrigger(isRetriggerable)
{
    float m_deltTime;

    public override void Update()
    {
        if (CombatTimebase.InstanceValid) m_deltTime += CombatTimebase.Instance.DeltaTime;
    }

    public override void Reset()
    {
        base.Reset();
        m_deltTime = 0;
    }

    /// <summary>
    /// With a timer of 5, a count of 4.9 is too early and 5 is enough.
    /// </summary>
    protected override bool InternalTriggerActive() => timer > 0 && timer <= m_deltTime;
}
