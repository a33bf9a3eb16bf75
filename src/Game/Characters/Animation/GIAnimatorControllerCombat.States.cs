/*
 * Builds the battle state machine and holds the rules by which its states follow one another.
 * Entering a state plays its clip; its update then looks for triggers, which are used up, and
 * flags, which stay until they are reset. States without an update are left when their clip ends,
 * through OnAnimationFinished. The figure is told when locomotion begins and when an ability or
 * default attack gives way to another state.
 */
namespace Quarnel;

public sealed partial class GIAnimatorControllerCombat
{
    SimpleStateMachine CreateStateMachine()
    {
        var machine = SimpleStateMachine.CreateSSM(Node, "AnimatorController");
        void Add(string state, Action<string> entry, Action? update, Action<string>? exit = null) => machine.AddState(new(state, entry, update, exit));

        Add(STATE_IDLE, _ => Play(Clips?.idle), Wait);
        Add(STATE_COMBATREADY, _ => Play(Clips?.combatReady), Wait);
        Add(STATE_LOCOMOTION, EnterLocomotion, UpdateLocomotion);
        // The exit callback gets the name of the next state, so an ability that follows itself
        // does not report an end.
        Add(STATE_ABILITY, _ => Play(Clips?.ability), () => CheckForCommonTriggers(), next => { if (next != STATE_ABILITY) Figure?.ANM_ActiveAbilityExit(); });
        Add(STATE_DEFAULTATTACK, _ => EnterDefaultAttack(), () => CheckForCommonTriggers(), next => { if (next != STATE_DEFAULTATTACK) Figure?.ANM_DefaultAbilityExit(); });
        Add(STATE_STUN, _ => Play(Clips?.stun), UpdateStun);
        // A model without a valid clip for coming round goes straight on to combat ready, as no
        // clip would end to lead him there.
        Add(STATE_STUNTOIDLE, _ => PlayOrEnter(Clips?.stunToIdle, STATE_COMBATREADY), UpdateStunToIdle);
        Add(STATE_THROWAIR, _ => Play(Clips?.throwAir), UpdateThrowAir);
        Add(STATE_THROWDOWN, _ => Play(Clips?.throwDown), null);
        Add(STATE_DOWN, _ => Play(Clips?.down), () => EnterOn(Index.STANDUP, STATE_STANDUPDOWN));
        Add(STATE_STANDUPDOWN, _ => Play(Clips?.standUpDown), null);
        Add(STATE_DIE, _ => Play(Clips?.die), () => EnterOn(Index.RESET, STATE_IDLE));
        Add(STATE_DEAD, _ => Play(Clips?.dead), () => EnterOn(Index.RESET, STATE_IDLE));
        Add(STATE_TOVICTORY, _ => PlayOrEnter(Clips?.toVictory, STATE_VICTORY), null);
        Add(STATE_VICTORY, _ => Play(Clips?.victory), () => EnterOn(Index.RESET, STATE_IDLE));
        return machine;
    }

    void Enter(string state) => m_sm!.Transition(state);

    bool EnterOn(Index trigger, string state)
    {
        if (!CheckTrigger((int)trigger)) return false;
        Enter(state);
        return true;
    }

    bool IsSet(Index index) => GetBool((int)index);

    /// <summary>What interrupts a soldier, the most urgent first.</summary>
    bool CheckForCommonTriggers()
    {
        // The chain stops at the first trigger that waits; the later ones stay set. With Die and
        // MoveStart both waiting he dies now, and MoveStart is still there for a later state that
        // asks.
        if (EnterOn(Index.DIE, STATE_DIE) || EnterOn(Index.THROW, STATE_THROWAIR) || EnterOn(Index.ABILITY, STATE_ABILITY)
            || EnterOn(Index.MOVE, STATE_LOCOMOTION) || EnterOn(Index.ATTACKDEFAULT, STATE_DEFAULTATTACK)) return true;
        // Stun and turtle are flags and remain set, so without the check of the state he would
        // enter stun again at every update.
        if (State == STATE_STUN || !IsSet(Index.IS_STUN) && !IsSet(Index.IS_TURTLE)) return false;
        Enter(STATE_STUN);
        return true;
    }

    void Wait() => WaitOrCelebrate();

    bool WaitOrCelebrate() => CheckForCommonTriggers() || EnterOn(Index.VICTORY, STATE_TOVICTORY);

    void EnterLocomotion(string previous)
    {
        Play(GetLocomotionAnimation(GetFloat(SPEED_RATIO)));
        // Told only on coming from another state, not on entering locomotion again.
        if (previous != STATE_LOCOMOTION) Figure?.ANM_LocomotionEnter();
    }

    void UpdateLocomotion()
    {
        if (WaitOrCelebrate()) return;
        // The clip is compared with the current one so that an unchanged gait is not started
        // afresh at every update.
        if (!IsSet(Index.IS_MOVE)) Enter(STATE_COMBATREADY);
        else if (GetLocomotionAnimation(GetFloat(SPEED_RATIO)) is { } clip && clip != m_animator?.Current) Play(clip);
    }

    void EnterDefaultAttack()
    {
        // Without any attack clips he goes to combat ready at once instead of waiting for the end
        // of a strike that never plays.
        if (Clips?.defaultAttacks is { Length: > 0 } attacks) Play(attacks[Rand.Int(0, attacks.Length)]);
        else Enter(STATE_COMBATREADY);
    }

    void UpdateStun()
    {
        if (!WaitOrCelebrate() && !IsSet(Index.IS_STUN) && !IsSet(Index.IS_TURTLE)) Enter(STATE_STUNTOIDLE);
    }

    void UpdateStunToIdle()
    {
        // Only a throw or a new stun interrupts coming round; other triggers wait until the state
        // that follows.
        if (!EnterOn(Index.THROW, STATE_THROWAIR) && (IsSet(Index.IS_STUN) || IsSet(Index.IS_TURTLE))) Enter(STATE_STUN);
    }

    /// <summary>Whoever dies in the air still comes down.</summary>
    void UpdateThrowAir()
    {
        // Both triggers are checked in one update. If both wait, both are used up and ThrowDown is
        // entered last.
        EnterOn(Index.DIE, STATE_DIE);
        EnterOn(Index.THROWDOWN, STATE_THROWDOWN);
    }

    void PlayOrEnter(GIAnimationClip? clip, string next)
    {
        if (clip is { IsValid: true }) Play(clip);
        else Enter(next);
    }

    /// <summary>
    /// With four gaits a ratio of 0.5 gives index 2, and a ratio of 1 gives 4, which is clamped to
    /// 3. Ratios below 0 give the first gait.
    /// </summary>
    GIAnimationClip? GetLocomotionAnimation(float speedRatio) =>
        Clips?.locomotions is { Length: > 0 } clips ? clips[Math.Clamp((int)MathF.Floor(clips.Length * speedRatio), 0, clips.Length - 1)] : null;
}
