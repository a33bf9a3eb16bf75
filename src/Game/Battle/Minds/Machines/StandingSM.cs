/*
 * Common base for controllers of armies that stand still. Initialize registers the states and
 * parks the machine in Pause, BeginCombat moves it to Idle, and EndCombat returns it to Pause
 * unless it is locked. The Trigger methods mostly just raise flags, which the subclass reads in
 * OnUpdateIdle by calling UpdateTarget, TryEnd and TryActiveAbility. How a target is set or
 * dropped is left to the subclass.
 */
namespace Quarnel;

/// <summary>What drives an army that never moves: it keeps the closest enemy in reach as its target and waits for triggers.</summary>
public abstract class StandingSM : AISMBAse
{
    protected const string k_pauseState = "Pause", k_idleState = "Idle", k_activeAbilityState = "Active";
    const string k_deathState = "Death", k_victoryState = "Victory";

    /// <summary>
    /// One list serves all searches, which saves allocating a new one each time.
    /// </summary>
    readonly List<Army> m_candidates = [];
    readonly TargetMgr.TargetFilter m_enemyFilter;
    DeathState m_deathState = null!;
    float m_attackRange;
    bool m_triggerDeath, m_triggerVictory, m_triggerActiveAbility;

    protected StandingSM(string name)
    {
        SMName = name;
        m_enemyFilter = EnemyFilter;
    }

    public override void Initialize(ArmyAI inAi)
    {
        base.Initialize(inAi);
        m_deathState = new(inAi, SM);
        SM.AddState(new(k_pauseState));
        SM.AddState(new(k_idleState, OnEntryIdle, OnUpdateIdle));
        SM.AddState(k_activeAbilityState, new ActiveAbilityState(inAi, SM, k_idleState));
        SM.AddState(k_deathState, m_deathState);
        SM.AddState(k_victoryState, new VictoryState(inAi, SM));
        SM.Transition(k_pauseState);
        inAi.HideIndicators = false;
        // Read once, so a later change to the army's attack range does not alter the reach used
        // here.
        m_attackRange = inAi.Reach();
    }

    public override void BeginCombat() => SM.Transition(k_idleState);

    public override void EndCombat()
    {
        if (!SM.Lock) SM.Transition(k_pauseState);
    }

    /// <summary>The machine steps itself.</summary>
    public override void Update() { }

    public override void TriggerActive()
    {
        // Without an ability the request is called off at once, since no state would ever answer
        // it.
        if (MyAI.MyArmy.ActiveAbility is not null) m_triggerActiveAbility = true;
        else CombatMgr.Instance.AbortActiveAbility(MyAI.MyArmy.ArmyId);
    }

    public override void TriggerVictory() => m_triggerVictory = true;

    public override void TriggerDeath() => m_triggerDeath = true;

    protected virtual void OnEntryIdle(string previous) { }
    protected abstract void OnUpdateIdle();
    protected abstract void DropTarget();
    protected abstract void SetTarget(Army target);

    /// <summary>Goes to death or victory when it is time, and answers whether it did.</summary>
    protected bool TryEnd()
    {
        // Death is asked first, so an army with both triggers dies. The returned lock is set by
        // the entered state itself.
        if (m_deathState.ShouldDie() || m_triggerDeath) SM.Transition(k_deathState);
        else if (m_triggerVictory) SM.Transition(k_victoryState);
        return SM.Lock;
    }

    protected bool TryActiveAbility()
    {
        if (!m_triggerActiveAbility) return false;
        // Lowered before the transition, so one trigger leads to one attempt, even if the ability
        // is called off.
        m_triggerActiveAbility = false;
        SM.Transition(k_activeAbilityState);
        return true;
    }

    protected void UpdateTarget()
    {
        if (MyAI.CurrentTarget is { } pair)
        {
            // A valid target in reach is kept even when another enemy comes closer. Otherwise it
            // is dropped and the search follows in the same call.
            if (pair.IsValid && MyAI.IsWithin(m_attackRange, pair.Target.Position)) return;
            DropTarget();
        }
        TargetMgr.Instance.GetAllTargets(MyAI.MyArmy.Team, m_enemyFilter, m_candidates);
        if (CombatMgr.Instance.GetClosestTarget(m_candidates, MyAI.MyArmy.Position) is { } closest) SetTarget(closest);
    }

    /// <summary>
    /// True means leave out: an object beyond the reach gives true. The range is only asked when
    /// TargetEnemies gave false, so the order of the two matters.
    /// </summary>
    bool EnemyFilter(Team myTeam, ICombatObject? other) =>
        TargetMgr.TargetEnemies(myTeam, other)
        || !CombatMgr.IsWithinRange(MyAI.MyArmy.Position, other!.ICO_Position, m_attackRange);
}
