/*
 * Runs a commander as a state machine in which each state sets up its animation on entry and takes
 * it down on leaving. Orders come in through the public methods and go to GoState, which acts at
 * once, or to QueueState and PriorityQueue, which may keep them in a single slot until he is idle
 * again. UpdateState then watches the animator for the states that end by themselves: a walk that
 * has arrived, an attack, a death or a victory. Stun, turtle and vanish last until another call
 * ends them.
 */
using System.Collections.Immutable;
using static Quarnel.CombatWords;

namespace Quarnel;

/// <summary>What he is doing. An order that comes during an attack waits for its end, unless it is urgent.</summary>
public sealed partial class Commander
{
    enum State { Idle, Move, DefaultAttack, ActiveAttack, Stun, Turtle, Vanish, Death, Victory, End }

    /// <summary>
    /// How long he may be in Move without the walking clip before the watchdog steps in.
    /// </summary>
    const float k_movementWatchdogInterval = 3;
    /// <summary>The last of the way he closes without a step; waiting for it, he would tread on the spot.</summary>
    const float ARRIVED = 0.1f;
    const float LONGEST_VICTORY_WAIT = 0.5f;

    static readonly ImmutableArray<string> REPORTED_STATES =
    [
        STATE_LOCOMOTION, STATE_IDLE, STATE_DEFAULTATTACK, STATE_ATTACK_1, STATE_ATTACK_2, STATE_ATTACK_3,
        STATE_ABILITY, STATE_DIE, STATE_VICTORY, "Trans-Victory", STATE_STUN,
    ];

    State m_state;
    /// <summary>
    /// Holds one order only; a later one replaces it.
    /// </summary>
    State? m_queueState;
    float m_moveSpeed;
    /// <summary>
    /// The frame of the last EnabledMove.
    /// </summary>
    int m_moveAskedIn;
    /// <summary>
    /// Kept for the watchdog's message alone.
    /// </summary>
    string m_entryState = "";
    float m_movementWatchdogTimer;
    /// <summary>
    /// Whether the attack's clip has been seen playing since the attack began.
    /// </summary>
    bool m_attackSeen;
    bool m_complete;
    float m_victoryWait;

    public bool IsIdle => m_state == State.Idle;

    bool IsAttacking => m_state is State.DefaultAttack or State.ActiveAttack;
    bool HasArrived => CombatMgr.IsWithinRange(Node.Position, m_movePosition, ARRIVED);
    /// <summary>The army waits for his first step before it gives him a way to go, and its frame may come before or after his.</summary>
    bool IsAskedToMove => Clock.Frame - m_moveAskedIn <= 1;

    /// <summary>In each frame in which the army walks.</summary>
    public void EnabledMove(float speed)
    {
        // Noted in each call, even when he walks already or the order has to wait, so that speed
        // and frame stay fresh.
        m_moveSpeed = speed;
        m_moveAskedIn = Clock.Frame;
        if (m_state != State.Move) QueueState(State.Move);
    }

    public void DisableMove()
    {
        if (!IsIdle) GoState(State.Idle);
    }

    public void StartDefaultAbility(float attackSpeedRatio)
    {
        m_animSpeedCtrl.AbilitySpeedRatio = attackSpeedRatio;
        QueueState(State.DefaultAttack);
    }

    /// <summary>
    /// Cuts into whatever he is doing, a default attack included.
    /// </summary>
    public void StartActiveAbility() => GoState(State.ActiveAttack);

    public void BeginStun() => GoState(State.Stun);

    public void EndStun() => GoState(State.Idle);

    public void BeginTurtle() => GoState(State.Turtle);

    public void EndTurtle() => GoState(State.Idle);

    public void BeginHide() => GoState(State.Vanish);

    public void EndHide() => GoState(State.Idle);

    /// <summary>
    /// Waits only for an attack to end; a stun or a walk is broken off.
    /// </summary>
    public void Victory() => PriorityQueue(State.Victory);

    public void Die()
    {
        GoState(State.Death);
        IsDead = true;
        SetTeamColor(Vector4.Zero);
    }

    public string GetAnimState()
    {
        // The first match in the list's order is the answer.
        foreach (var state in REPORTED_STATES)
            if (m_animator.IsState(state, 0)) return state;
        return "Uknown";
    }

    void GoState(State state)
    {
        Transition(state);
        // Emptied only after the transition, because entering Idle looks into the slot. Emptying
        // it first would lose the waiting order.
        m_queueState = null;
    }

    void QueueState(State state)
    {
        // In any other state, a stun as much as an attack, the order waits until he comes back to
        // Idle.
        if (m_state is State.Idle or State.Move) GoState(state);
        else m_queueState = state;
    }

    void PriorityQueue(State state)
    {
        if (IsAttacking) m_queueState = state;
        else GoState(state);
    }

    void Transition(State next)
    {
        // Leave goes by the old state and BeginAttack by the new one, so m_state has to change
        // between the two.
        Leave();
        m_state = next;
        switch (next)
        {
            // A waiting order is taken up here. If a move was queued during an attack, the
            // attack's end enters Idle, and this goes on to Move in the same call and empties the
            // slot.
            case State.Idle when m_queueState is { } queued: GoState(queued); break;
            case State.Move: BeginMove(); break;
            case State.DefaultAttack: BeginAttack(TRIGGER_ATTACKDEFAULT); break;
            case State.ActiveAttack: BeginAttack(TRIGGER_ABILITY); break;
            case State.Stun: m_animator.SetBool(BOOL_STUN, true); break;
            case State.Turtle: m_animator.SetBool(BOOL_TURTLE, true); break;
            case State.Vanish: SetVanished(true); break;
            case State.Death: BeginDeath(); break;
            case State.Victory: BeginVictory(); break;
        }
    }

    /// <summary>A trigger that the model has not taken yet is withdrawn: it would break into his next deed.</summary>
    void Leave()
    {
        switch (m_state)
        {
            case State.Move: EndMove(); break;
            case State.DefaultAttack: EndAttack(TRIGGER_ATTACKDEFAULT); break;
            case State.ActiveAttack: EndAttack(TRIGGER_ABILITY); break;
            case State.Stun: m_animator.SetBool(BOOL_STUN, false); break;
            case State.Turtle: m_animator.SetBool(BOOL_TURTLE, false); break;
            case State.Vanish: SetVanished(false); break;
            case State.Death: EndDeath(); break;
        }
    }

    void UpdateState(float dt)
    {
        switch (m_state)
        {
            case State.Move: UpdateMove(dt); break;
            case State.DefaultAttack: UpdateDefaultAttack(); break;
            case State.ActiveAttack: UpdateActiveAttack(); break;
            // Going to End runs EndDeath, which hides him and restores the model.
            case State.Death when m_deathFXs.IsComplete: GoState(State.End); break;
            case State.Victory: UpdateVictory(); break;
        }
    }

    void BeginMove()
    {
        m_animator.SetBool(BOOL_MOVE, true);
        m_animator.SetTrigger(TRIGGER_MOVE);
        m_animSpeedCtrl.MoveState = true;
        m_movementWatchdogTimer = k_movementWatchdogInterval;
        m_entryState = GetAnimState();
    }

    void UpdateMove(float dt)
    {
        m_animSpeedCtrl.MoveSpeed = m_moveSpeed;
        // With no valid animator he counts as moving too; an army that waits for his first step
        // would otherwise stand forever.
        if (m_animator.IsState(STATE_LOCOMOTION, 0) || !m_animator.IsValid)
        {
            IsMoving = true;
            m_movementWatchdogTimer = k_movementWatchdogInterval;
            return;
        }
        // Runs down only while the walking clip is missing; each frame with the clip sets it back
        // to 3.
        m_movementWatchdogTimer -= dt;
        if (m_movementWatchdogTimer > 0) return;
        // He stands where he was sent, within 0.1, so the missing clip is no fault and he just
        // stops.
        if (HasArrived)
        {
            DisableMove();
            return;
        }
        Log.Error($"Commander Watchdog - Movement restart: {m_entryState} to {GetAnimState()} Commander: {MyArmy.OrNone()?.Name}");
        // Leaves Move and enters it again, which withdraws the old trigger, sets a new one and
        // restarts the timer.
        Transition(State.Move);
    }

    void EndMove()
    {
        m_animator.SetBool(BOOL_MOVE, false);
        m_animator.ResetTrigger(TRIGGER_MOVE);
        m_animSpeedCtrl.MoveState = false;
        IsMoving = false;
    }

    void BeginAttack(string trigger)
    {
        m_animator.SetTrigger(trigger);
        // True for the default attack only, whose speed follows the ratio given to
        // StartDefaultAbility.
        m_animSpeedCtrl.AbilityState = m_state == State.DefaultAttack;
        m_attackSeen = false;
        m_complete = false;
    }

    void EndAttack(string trigger)
    {
        m_animator.ResetTrigger(trigger);
        m_animSpeedCtrl.AbilityState = false;
    }

    /// <summary>
    /// A late report about the other kind of attack is ignored, so it cannot end the one now
    /// running.
    /// </summary>
    void NoteAttackOver(State attack) => m_complete |= m_state == attack;

    /// <summary>A clip that is cut short tells nobody, and the whole battle may be waiting for him.</summary>
    bool IsAttackOver(bool isPlaying)
    {
        // In the first frames the clip has not started, and not playing does not yet mean over.
        // Seen as no, yes, yes, no, the attack ends at the fourth. A report, or an animator that
        // is not valid, ends it at once.
        m_attackSeen |= isPlaying;
        return m_complete || m_attackSeen && !isPlaying || !m_animator.IsValid;
    }

    void UpdateDefaultAttack()
    {
        if (!IsAttackOver(m_animator.IsInDefaultAttack)) return;
        // A blow that waits in the queue has a swing of its own to come.
        if (m_queueState != State.DefaultAttack && DefaultAbility?.IsDone() == false) DefaultAbility.Execute();
        Transition(State.Idle);
    }

    void UpdateActiveAttack()
    {
        if (!IsAttackOver(m_animator.IsState(STATE_ABILITY, 0))) return;
        // Made good as with the default attack, but reported, and whatever waits in the queue.
        if (ActiveAbility?.IsDone() == false)
        {
            Log.Error("Commander - missing active ability execute event: " + MyArmy.OrNone()?.Name);
            ActiveAbility.Execute();
        }
        Transition(State.Idle);
    }

    void SetVanished(bool vanished)
    {
        // Called with true on entering Vanish and with false on leaving it, so any way out, even
        // death, shows him again.
        m_animator.SetBool(BOOL_VANISH, vanished);
        ShowBody(!vanished);
        foreach (var effects in m_hideFXs)
            if (vanished) effects.PlayVanishFXs();
            else effects.PlayAppearFXs();
    }

    void BeginDeath()
    {
        m_animator.SetTrigger(TRIGGER_DIE);
        HideBlobShadow();
        SetLeaderMark(Node, false);
        PlayVoice(m_deathSound);
        m_deathFXs.Start();
        // Frees his place in the attack formation at once, without waiting for the death effects
        // to end.
        MyFormationNode?.ClearOccupied();
    }

    void EndDeath()
    {
        Node.Active = false;
        m_deathFXs.Restore();
    }

    void BeginVictory()
    {
        // Drawn anew for each commander, so a winning side does not raise its arms in one and the
        // same frame. The voice does not wait.
        m_victoryWait = Rand.Float(0, LONGEST_VICTORY_WAIT);
        PlayVoice(m_victorySound);
    }

    void UpdateVictory()
    {
        m_victoryWait -= Clock.Delta;
        if (m_victoryWait > 0) return;
        // Leave has no case for Victory, so this trigger outlives the step to End and the clip can
        // still start.
        m_animator.SetTrigger(TRIGGER_VICTORY);
        GoState(State.End);
    }
}
