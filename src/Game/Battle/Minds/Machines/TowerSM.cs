/*
 * Adds a default attack and a stun to the standing controller. Idle is the hub: each update
 * refreshes the target and then takes the first that applies of ending, stun, active ability and
 * default attack. The added states lead back to idle.
 */
namespace Quarnel;

/// <summary>A tower shoots at the closest enemy in reach whenever it can.</summary>
public sealed class TowerSM() : StandingSM("Tower SM")
{
    const string k_defaultAbilityState = "DefaultAbility", k_stunState = "Stun";

    DefaultAbilityState m_defaultAbilityState = null!;

    public override void Initialize(ArmyAI inAi)
    {
        base.Initialize(inAi);
        m_defaultAbilityState = new(inAi, SM, k_idleState);
        SM.AddState(k_defaultAbilityState, m_defaultAbilityState);
        SM.AddState(k_stunState, new StunState(inAi, SM, k_idleState));
        // UpdateTarget chooses the targets here, so the controller's own search is switched off.
        inAi.DisableSearch = true;
    }

    public override void BeginCombat()
    {
        base.BeginCombat();
        MyAI.MarchPhase = false;
    }

    public override void TriggerActive()
    {
        // Ends a running default attack, so that the machine returns to idle, where the raised
        // flag is read.
        if (MyAI.MyArmy.ActiveAbility is not null) m_defaultAbilityState.AbortAbility();
        base.TriggerActive();
    }

    protected override void OnUpdateIdle()
    {
        UpdateTarget();
        if (TryEnd()) return;
        // Returns before the active trigger is read, so a trigger raised during a stun waits until
        // it is over.
        if (MyAI.MyArmy.IsCombatStunned)
        {
            SM.Transition(k_stunState);
            return;
        }
        if (TryActiveAbility()) return;
        if (m_defaultAbilityState.IsReady() && MyAI.CurrentTarget is { IsValid: true } && !MyAI.Dummy)
            SM.Transition(k_defaultAbilityState);
    }

    protected override void DropTarget() => MyAI.ManualClearTarget();

    protected override void SetTarget(Army target) => MyAI.ManualSetTarget(target);
}
