/*
 * States that code-driven controllers plug into a SimpleStateMachine through AddState. Entering a
 * state posts its command to the battle, updating watches for the end, and leaving releases what
 * was held. The ability and stun states go back to the idle state named by their owner, whereas
 * death and victory lock the machine and have no way back.
 */
namespace Quarnel;

/// <summary>A state that several of the code-driven controllers have.</summary>
public interface IAiState
{
    void IAS_OnEnter(string previousState);
    void IAS_OnUpdate() { }
    void IAS_OnExit(string nextState) { }
}

public static class AiStates
{
    public static void AddState(this SimpleStateMachine machine, string name, IAiState state) =>
        machine.AddState(new(name, state.IAS_OnEnter, state.IAS_OnUpdate, state.IAS_OnExit));
}

public sealed class DefaultAbilityState(ArmyAI myAI, SimpleStateMachine mySM, string m_idleState) : IAiState
{
    /// <summary>
    /// m_active is true between entry and exit. m_abort remembers a request until the next update
    /// reads it.
    /// </summary>
    bool m_active, m_abort;

    /// <summary>
    /// Does not ask whether the target is still valid; the caller checks that. Entry relies on the
    /// target and ability found here.
    /// </summary>
    public bool IsReady() =>
        myAI.CurrentTarget is not null && myAI.DefaultAbility?.IsReady() == true && !CombatTimebase.Instance.CombatPaused;

    /// <summary>Only heard while the state is the current one.</summary>
    public void AbortAbility() => m_abort = m_active;

    public void IAS_OnEnter(string previousState)
    {
        m_active = true;
        TargetMgr.Instance.TargetHasBeenEngaged(myAI.CurrentTarget);
        myAI.FireDefault(myAI.DefaultAbility!);
    }

    public void IAS_OnUpdate()
    {
        // The ability and the army must both be finished, or the state would leave while the army
        // is still busy with the blow.
        var isDone = myAI.DefaultAbility!.IsDone() && myAI.MyArmy.IsIdle;
        if (isDone || ShouldAbort()) mySM.Transition(m_idleState);
    }

    public void IAS_OnExit(string nextState)
    {
        m_active = false;
        m_abort = false;
        // Runs on each way out, a finished blow as well as an abort, because FireDefault keeps the
        // ability held until AiEnd.
        myAI.DefaultAbility!.AiEnd();
    }

    bool ShouldAbort() => !myAI.HasHP || myAI.MyArmy.IsCombatStunned || m_abort;
}

/// <summary>Only for armies that have an active ability.</summary>
public sealed class ActiveAbilityState(ArmyAI myAI, SimpleStateMachine mySM, string m_idleState) : IAiState
{
    /// <summary>
    /// Entering without an active ability would fail here; StandingSM.TriggerActive sets its flag
    /// only when there is one.
    /// </summary>
    Ability Active => myAI.MyArmy.ActiveAbility!;

    public void IAS_OnEnter(string previousState)
    {
        // On false the order has already been called off, so only the way back to idle is left.
        if (!myAI.TryFireActive(Active)) mySM.Transition(m_idleState);
    }

    public void IAS_OnUpdate()
    {
        if (myAI.HasFinishedActive(Active)) mySM.Transition(m_idleState);
    }

    public void IAS_OnExit(string nextState) => Active.AiEnd();
}

public sealed class StunState(ArmyAI myAI, SimpleStateMachine mySM, string m_idleState) : IAiState
{
    public void IAS_OnEnter(string previousState) => CombatMgr.Instance.StunArmy(myAI.MyArmy.ArmyId, true);

    public void IAS_OnUpdate()
    {
        if (!ShouldStun()) mySM.Transition(m_idleState);
    }

    public void IAS_OnExit(string nextState) => CombatMgr.Instance.StunArmy(myAI.MyArmy.ArmyId, false);

    /// <summary>
    /// Lost hit points end the stun too, so that idle can move on to death.
    /// </summary>
    bool ShouldStun() => myAI.MyArmy.IsCombatStunned && myAI.HasHP;
}

public sealed class DeathState(ArmyAI myAI, SimpleStateMachine mySM) : IAiState
{
    public bool ShouldDie() => !myAI.HasHP;

    public void IAS_OnEnter(string previousState)
    {
        myAI.CommandDied();
        // StandingSM reads this lock: TryEnd returns it, and EndCombat leaves a locked machine as
        // it is.
        mySM.Lock = true;
    }
}

public sealed class VictoryState(ArmyAI myAI, SimpleStateMachine mySM) : IAiState
{
    public void IAS_OnEnter(string previousState)
    {
        myAI.CommandVictory();
        mySM.Lock = true;
    }
}
