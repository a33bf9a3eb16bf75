namespace Quarnel;

/// <summary>Goes off when a commander of one side comes near, and at once if that side has nobody.</summary>
public abstract class SpellTriggerEnterRadius(ICombatObject initiator, float radius, bool isRetriggerable)
    : SpellTrigger(isRetriggerable)
{
    protected readonly ICombatObject m_initiator = initiator;
    List<Army>? m_watched;
    bool m_active;

    public override void Update()
    {
        if (m_active) return;
        // Not before the fight: a trap is set while the armies of its battle are still being made.
        m_watched ??= FindSide().FindAll(static army => !army.IsSpellUnit);
        m_active = m_watched.Count == 0;
        var centre = m_initiator.ICO_Commander_Transform.Position;
        foreach (var army in m_watched)
        {
            if (army == null || !army.ICO_IsAlive) continue;
            if (Vector3.DistanceSquared(centre, army.ICO_Commander_Transform.Position) > radius * radius) continue;
            m_active = true;
            OnEntered();
            return;
        }
    }

    public override void Reset()
    {
        base.Reset();
        m_active = false;
    }

    protected abstract List<Army> FindSide();

    protected virtual void OnEntered() { }

    protected override bool InternalTriggerActive() => m_active;
}

public sealed class SpellTriggerFriendEnterRadius(ICombatObject initiator, float radius, bool isRetriggerable)
    : SpellTriggerEnterRadius(initiator, radius, isRetriggerable)
{
    protected override List<Army> FindSide() =>
        TargetMgr.Instance.GetAllTargets(m_initiator.ICO_Team, TargetMgr.TargetFriends);
}

public sealed class SpellTriggerEnemyEnterRadius(ICombatObject initiator, float radius, bool isRetriggerable)
    : SpellTriggerEnterRadius(initiator, radius, isRetriggerable)
{
    protected override List<Army> FindSide() =>
        TargetMgr.Instance.GetAllTargets(m_initiator.ICO_Team, TargetMgr.TargetEnemies);

    /// <summary>A sprung trap says what it was.</summary>
    protected override void OnEntered()
    {
        if (m_initiator is not Army army) return;
        army.ArmyHud?.ShowNumbers();
        army.AddUnitHud(army.ICO_UnitId);
    }
}
