/*
 * Finds the army's abilities by slot and runs them. RunAbility sends the basic and the active one
 * through the state machine m_sm, while passive ones start directly. The active one passes through
 * a start state, where it may have to wait for the combat clock, before its own state starts it.
 * The entry, update and exit handlers of these states start the ability, watch for its end and
 * cancel or abort it when the army is torn away. An abort also gives the clock back.
 */
namespace Quarnel;

/// <summary>Its abilities by slot, and the states in which it runs the basic and the active one.</summary>
public sealed partial class Army
{
    const int DEFAULT_SLOT = (int)AbilitySlot.AS_Default, ACTIVE_SLOT = (int)AbilitySlot.AS_Active;

    Ability? m_defaultAbility;
    Ability? m_activeAbility;
    bool m_executedTriggerFired;

    /// <summary>In the line-up's order; null for an army that was made without one.</summary>
    public Dictionary<int, Ability>? Abilities { get; set; }
    public Ability? CurrentAbility { get; private set; }
    public ICombatObject? AbilityTarget { get; set; }
    public bool ActiveAbilityOff { get; private set; }
    public bool IsDefaultAttacking { get; private set; }

    /// <summary>
    /// Remembered once found, so a later change of Abilities is not seen here. A null result is not
    /// remembered and is looked up again.
    /// </summary>
    public Ability? DefaultAbility => m_defaultAbility ??= GetAbility(DEFAULT_SLOT);
    public Ability? ActiveAbility => m_activeAbility ??= GetAbility(ACTIVE_SLOT);
    public bool HasActiveAbility => ActiveAbility is not null;
    public bool IsActiveAbilityQueued => CombatMgr.Instance.IsActiveAbilityQueued(ArmyId);
    public bool ActiveAbilityInProgress => ArmyState is k_activeAbilityState or k_startActiveAbilityState;

    /// <summary>The basic or the active one.</summary>
    public Ability? GetAbility(int slot) => slot is DEFAULT_SLOT or ACTIVE_SLOT ? Abilities?.GetValueOrDefault(slot) : null;

    /// <summary>
    /// Null for slot 0 and for the basic and active slots, which GetAbility and the state machine
    /// serve.
    /// </summary>
    public Ability? GetPassiveAbility(int slot) =>
        slot is 0 or DEFAULT_SLOT or ACTIVE_SLOT ? null : Abilities?.GetValueOrDefault(slot);

    public Ability? GetDeployAbility() => Abilities?.Values.FirstOrDefault(ability => ability.IsDeployAbility);

    /// <summary>
    /// 0 means that the army has no ability of that name.
    /// </summary>
    public int GetAbilityLevel(string abilityName) =>
        Abilities?.Values.FirstOrDefault(ability => ability.Name == abilityName)?.Level ?? 0;

    public bool IsActiveAbility(string abilityName) => ActiveAbility?.AbilityData.Name == abilityName;

    public void GetAbilityParticipants(out int availableSoldiers, out int maxSoldiers)
    {
        availableSoldiers = m_soldiers.Count;
        maxSoldiers = m_soldiers.Count;
    }

    public void RunAbility(int slot)
    {
        // The target is held from here on, before any transition, because the entry handlers aim
        // at AbilityTarget and not at CurrentTarget.
        AbilityTarget = CurrentTarget;
        if (AbilityManager.DebugEnabled)
            Log.Info($"{m_clock.TotalTime} ({ArmyId}) Army.Runability, running ability in slot {slot}");
        if (slot == DEFAULT_SLOT) m_sm.Transition(k_defaultAbilityState);
        else if (slot == ACTIVE_SLOT) RunActiveAbility();
        else GetPassiveAbility(slot)?.StartPassive(this, ICO_Commander);
    }

    /// <summary>
    /// Goes through the combat manager for each passive slot instead of calling RunAbility
    /// directly.
    /// </summary>
    public void FirePassiveAbilities()
    {
        if (Abilities is null) return;
        foreach (var (slot, ability) in Abilities)
            if (ability.IsPassive) CombatMgr.Instance.FireAbility(ArmyId, slot);
    }

    public void EnableSoldierAbility()
    {
        foreach (var soldier in m_soldiers) soldier.CommanderAttacked = true;
    }

    public void SetSoldierAttackRatio(float attackSpeedRatio)
    {
        foreach (var soldier in m_soldiers) soldier.AttackSpeedRatio = attackSpeedRatio;
    }

    void UpdateAbilities()
    {
        if (Abilities is null) return;
        foreach (var ability in Abilities.Values) ability.Update();
    }

    void RunActiveAbility()
    {
        // A basic attack still under way gives way first: it is cancelled and the army goes idle
        // before the start state is asked for.
        if (DefaultAbility is { } basic && !basic.IsDone())
        {
            basic.Cancel();
            if (AbilityManager.DebugEnabled)
                Log.Warn($"({ArmyId}) Army.RunAbility, cancelling ability {basic.AbilityData.Name}");
            m_sm.Transition(k_idleState);
        }
        // The transition may not take hold. The check after it keeps the health cost from being
        // paid for an ability that did not get into its start state.
        m_sm.Transition(k_startActiveAbilityState);
        // Hit points change inside commands alone, or a replay would come to others.
        if (!m_sm.IsState(k_startActiveAbilityState)) return;
        ActiveAbility?.RemoveHealthCost();
        // When a broadcast catches up, the recorded arrow follows in this very frame.
        if (TVMgr.Instance.TvIsSyncing) OnUpdateStartActiveAbility();
    }

    void OnUpdateStartActiveAbility()
    {
        // Asks for the clock at each update until it is granted. An ability that needs no control
        // of the clock goes on at once, and so does a missing one, which the entry handler of the
        // active state then sends to idle.
        if (ActiveAbility?.RequiresTimebaseControl() != true || m_clock.RequestOwn(this)) m_sm.Transition(k_activeAbilityState);
    }

    void OnExitStartActiveAbility(string next)
    {
        // Going on to the active state is the one normal way out; any other means that the ability
        // never started, so it is aborted.
        if (next == k_activeAbilityState) return;

        // A blow or the battle's end may well reach an army that still waits for the clock.
        if (next is not (k_deathState or k_stunState or k_turtleState or k_victoryState))
            CombatMgr.LogOutOfStep($"OnExitStartActiveAbility - exit active ability start is not going to active state.  Aborting ability. ({next})");
        AbortActiveAbility();
    }

    void OnEntryActiveAbility(string previous)
    {
        if (ActiveAbility is not { } ability)
        {
            Log.Warn("Army - OnEntryActiveAbility, but ability is null");
            m_sm.Transition(k_idleState);
            return;
        }
        CurrentAbility = ability;
        // Cleared for each run, or the executed event would fire only for the first.
        m_executedTriggerFired = false;
        FaceTarget(AbilityTarget);
        ICO_OnActiveAbilityFired?.Invoke(ability.Name);
        DefaultAbility?.CancelFX();
        // After a failed start the ability is aborted and the clock given back, and neither the
        // commander nor the soldiers are set going.
        if (!ability.Start(ICO_Commander, AbilityTarget))
        {
            Log.Warn("Army.StartAbility - Active ability failed to start: " + ability.Name);
            AbortActiveAbility();
            return;
        }
        FaceOverrideTarget(ability);
        MyCommander.StartActiveAbility();
        EnableSoldierAbility();
        if (IsPlayerArmy) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.HeroAbilityCast);
        if (AbilityManager.DebugEnabled) Log.Info($"({ArmyId}) Army.StartActiveAbility, Started ability {ability.Name}");
    }

    void OnUpdateActiveAbility()
    {
        FaceTarget(AbilityTarget);
        if (!ActiveAbility!.IsDone()) return;
        // The ability can be done for several updates while the commander is still finishing his
        // movement. The flag makes the event fire at the first of them, and the army goes idle
        // only when he is idle too.
        if (!m_executedTriggerFired)
        {
            m_executedTriggerFired = true;
            ICO_OnActiveAbilityExecuted?.Invoke();
        }
        if (MyCommander.IsIdle) m_sm.Transition(k_idleState);
    }

    void OnExitActiveAbility(string next)
    {
        // Nothing is left to abort when the ability is missing or done, since a missing one gives
        // null, which also differs from false. Death and victory leave without an abort from here.
        if (ActiveAbility?.IsDone() != false || next is k_deathState or k_victoryState) return;
        // Whoever lies in wait hides again at a retreat, whatever he was doing.
        if (next != k_hideState) CombatMgr.LogOutOfStep("OnExitActiveAbility called when active ability is not done! Next State: " + next);
        // The blow that would let the clock go on will never fall.
        ActiveAbility.AbortPresentation();
        AbortActiveAbility();
    }

    void AbortActiveAbility()
    {
        CombatMgr.Instance.AbortActiveAbility(ArmyId);
        GiveClockBack();
    }

    /// <summary>
    /// Each step has its own check, so an army that does not own the clock releases nothing, and a
    /// running clock is not unpaused.
    /// </summary>
    void GiveClockBack()
    {
        if (m_clock.CombatPaused) m_clock.UnPauseCombat(this);
        if (m_clock.IsOwner(this)) m_clock.ReleaseOwn(this);
    }

    void OnEntryDefaultAbility(string previous)
    {
        if (DefaultAbility is not { } ability)
        {
            Log.Warn("Army - OnEntryDefaultAbility, but ability is null");
            m_sm.Transition(k_idleState);
            return;
        }
        CurrentAbility = ability;
        FaceTarget(AbilityTarget);
        ICO_OnBasicAbilityFired?.Invoke();
        // Read before the start, and then given alike to the commander and the soldiers so that
        // their blows keep the same pace.
        var ratio = GetAttackSpeedRatio();
        // When the start fails, IsDefaultAttacking stays false and nobody is set moving.
        if (!ability.Start(ICO_Commander, AbilityTarget)) return;
        IsDefaultAttacking = true;
        MyCommander.StartDefaultAbility(ratio);
        SetSoldierAttackRatio(ratio);
        EnableSoldierAbility();
        if (AbilityManager.DebugEnabled)
            Log.Info($"{m_clock.TotalTime} ({ArmyId}) Army.StartDefaultAbility, Started ability {ability.Name}");
        FaceOverrideTarget(ability);
    }

    void OnUpdateDefaultAbility()
    {
        FaceTarget(AbilityTarget);
        if (DefaultAbility!.IsDone() && MyCommander.IsIdle) m_sm.Transition(k_idleState);
    }

    void OnExitDefaultAbility(string next)
    {
        IsDefaultAttacking = false;
        // Only an attack that is cut short needs cancelling; a finished one is left as it is.
        if (DefaultAbility is not { } ability || ability.IsDone()) return;
        if (AbilityManager.DebugEnabled) Log.Info($"Ability {ability.Name} cancelled in OnExitDefaultAbility.");
        ability.Cancel();
    }

    float GetAttackSpeedRatio()
    {
        // A base speed of 0 or less counts as a ratio of 1, which avoids dividing by zero. A speed
        // of 2 over a base of 1 gives 2, and a preemptive strike doubles it to 4, which the
        // default upper bound brings down to 3.
        var ratio = m_stats.BasicAttackSpeedBase > 0 ? m_stats.BasicAttackSpeed / m_stats.BasicAttackSpeedBase : 1;
        if (GetFlankBonus() == FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE) ratio *= 2;
        // Bounds of 0 would freeze every blow in mid-air.
        var slowest = GameCore.Configuration.GetFloat("DefaultAttackSlowdownClamp", 0.5f);
        var fastest = GameCore.Configuration.GetFloat("DefaultAttackSpeedupClamp", 3);
        // The lower bound is applied last, so it wins if the configured bounds cross.
        return Math.Max(slowest, Math.Min(ratio, fastest));
    }

    void FaceOverrideTarget(Ability ability)
    {
        // Replaces AbilityTarget as well as turning the army, or the next update would turn it
        // back to the old target.
        if (ability.GetOverrideTarget() is not { } target) return;
        AbilityTarget = target;
        FaceTarget(target);
    }
}
