/*
 * Runs one common soldier as a small state machine, stepped once a frame. OnFrame turns and places
 * him, updates the current state, then his ability. Idle waits out the attack pause and moves on
 * to Attack or Move. Attack starts MyAbility and the animation, whose ISAE_ events later run the
 * ability, its effects and the weapon trail. Enter is the way from state to state, since it cleans
 * up the old one first. OnBeginCombat must come before he will strike.
 */
using static Quarnel.CombatWords;

namespace Quarnel;

/// <summary>
/// One of a troop. He keeps his place in the formation and strikes in a rhythm of his own, but only for the eye:
/// what hurts is his commander's ability.
/// </summary>
public sealed partial class Soldier : BattleFigure, ISoldierAnimEvents
{
    enum State { Idle, Move, Attack, Throw, Stun, Turtle, Death, Victory, End }

    /// <summary>So long the formation stays as it was mustered.</summary>
    const float MAX_DELAY_TIME = 2;

    Trail? m_weaponTrail;
    State m_state;
    bool m_beginCombat;
    bool m_canMove;
    /// <summary>
    /// Seconds gathered by OnFrame. Once they reach MAX_DELAY_TIME, the formation's lock is lifted
    /// on each further frame.
    /// </summary>
    float m_delayTime;
    float m_minRange = 0.5f, m_maxRange = 1;
    /// <summary>
    /// Seconds left until he may strike again. It runs down in Idle alone, so the pause counts from
    /// the end of an attack and not from its start.
    /// </summary>
    float m_attackDelay;
    /// <summary>
    /// The animator may need a few frames to reach the attack after its trigger. Until it has been
    /// seen there, "not attacking" must not be taken for "finished".
    /// </summary>
    bool m_attackStateSeen;
    float m_victoryWait;

    public SoldierAbilityQuery SoldierAbilityQuery { get; set; } = null!;
    public AbilitySoldier? MyAbility { get; set; }
    public ICombatObject? MyTarget { get; set; }
    /// <summary>From 1.</summary>
    public int SoldierId { get; set; }
    /// <summary>An archer shoots once for each shot of his commander.</summary>
    public bool CommanderAttacked { get; set; }
    public float AttackSpeedRatio { get; set; } = 1;
    public bool IsAttacking { get; private set; }

    /// <summary>The pause between two attacks, in seconds.</summary>
    public void SetAttackDelayTime(float min, float max)
    {
        m_minRange = min;
        m_maxRange = max;
        // Drops a pause under way, so he may strike at his next idle frame. The new range counts
        // from the pause drawn as that attack starts.
        m_attackDelay = 0;
    }

    public void OnBeginCombat()
    {
        m_beginCombat = true;
        m_canMove = true;
    }

    /// <summary>
    /// Stops new attacks but leaves m_canMove set, so an idle soldier still walks to his place.
    /// </summary>
    public void OnEndCombat() => m_beginCombat = false;

    public bool IsInCombat() => m_beginCombat;

    /// <summary>
    /// Without a formation he is never active. An archer in one always is, while others depend on
    /// what the formation says of their node.
    /// </summary>
    public bool IsActiveAttack() => MyFormation is not null && (MyArmy.IsRanged || MyFormation.IsCombatActive(MyFormationNode));

    /// <summary>
    /// An archer waits for CommanderAttacked, which BeginAttack clears again, so one shot uses up
    /// the flag.
    /// </summary>
    public bool IsAttackReady() =>
        MyAbility is not null && m_beginCombat && (MyArmy.IsRanged ? CommanderAttacked : IsActiveAttack());

    public void BeginStun() => Enter(State.Stun);

    public void EndStun() => Enter(State.Idle);

    public void BeginTurtle() => Enter(State.Turtle);

    public void EndTurtle() => Enter(State.Idle);

    public void Victory() => Enter(State.Victory);

    public void DestroySoldier()
    {
        // Enabled doubles as the mark that this has been done, so a second call does nothing.
        if (!Enabled) return;
        Enabled = false;
        m_beginCombat = false;
        MyAbility?.DestroySelf();
        MyAbility = null;
        Dismiss();
    }

    public void ISAE_CastEvent(string? parma) => MyAbility?.PlayCastFX(null, null);

    public void ISAE_SwipeStartEvent() => ShowTrail(true);

    public void ISAE_SwipeEndEvent()
    {
        // The default attack plays its hit effect as the swing ends. The active ability's swing,
        // further down, ends the trail alone.
        ShowTrail(false);
        MyAbility?.PlayHitFX();
    }

    public void ISAE_ExecuteEvent() => MyAbility?.Execute();

    public void ISAE_CastEventActive() => ISAE_CastEvent(null);

    public void ISAE_SwipeStartEventActive() => ShowTrail(true);

    public void ISAE_SwipeEndEventActive() => ShowTrail(false);

    public void ISAE_ExecuteEventActive() => MyAbility?.Execute();

    public void ISAE_FootstepEvent() { }

    public void ISAE_LocomotionEnter() { }

    public void ISAE_DefaultAbilityExit() { }

    public void ISAE_ActiveAbilityExit() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_weaponTrail = Node.GetDown<Trail>();
        ShowTrail(false);
    }

    protected override void OnFrame()
    {
        var dt = m_clock.DeltaTime;
        if (!IsDead)
        {
            UpdateTurn(dt);
            UpdateOccupation(dt);
        }
        // Runs for the dead too, because Death has an update of its own.
        UpdateState(dt);
        // The state update may have disabled him, as DestroySoldier does. The ability and the
        // formation are then left alone.
        if (!Enabled) return;
        MyAbility?.Update();
        m_animSpeedCtrl.UpdateSpeed();
        if (m_delayTime < MAX_DELAY_TIME) m_delayTime += dt;
        else MyFormation?.SetLock(false);
    }

    void ShowTrail(bool on) => m_weaponTrail.OrNone()?.Emits = on;

    void Enter(State next)
    {
        // The old state is undone before the new one begins. From Attack to Stun, EndAttack first
        // clears the trigger and the trail, and then the stun flag is set.
        Leave();
        m_state = next;
        switch (next)
        {
            case State.Move: BeginMove(); break;
            case State.Attack: BeginAttack(); break;
            case State.Throw: m_animator.SetTrigger(TRIGGER_THROW); break;
            case State.Stun: m_animator.SetBool(BOOL_STUN, true); break;
            case State.Turtle: m_animator.SetBool(BOOL_TURTLE, true); break;
            case State.Death: BeginDeath(); break;
            case State.Victory: m_victoryWait = Rand.Value; break;
        }
    }

    void Leave()
    {
        switch (m_state)
        {
            case State.Move: EndMove(); break;
            case State.Attack: EndAttack(); break;
            case State.Stun: m_animator.SetBool(BOOL_STUN, false); break;
            case State.Turtle: m_animator.SetBool(BOOL_TURTLE, false); break;
        }
    }

    void UpdateState(float dt)
    {
        switch (m_state)
        {
            case State.Idle: UpdateIdle(dt); break;
            case State.Move: UpdateMove(dt); break;
            case State.Attack: UpdateAttack(); break;
            case State.Death: UpdateDeath(dt); break;
            case State.Victory: UpdateVictory(); break;
        }
    }

    /// <summary>
    /// The pause for the next attack is drawn as this one starts. With 0.7 drawn from the usual 0.5
    /// to 1, he strikes again 0.7 seconds after he is back in Idle, if he is ready by then.
    /// </summary>
    void UpdateIdle(float dt)
    {
        FaceEnemy();
        if (m_attackDelay > 0) m_attackDelay -= dt;
        if (m_attackDelay <= 0 && IsAttackReady())
        {
            m_attackDelay = Rand.Float(m_minRange, m_maxRange);
            Enter(State.Attack);
            // Without this return, the movement check below could replace the attack just begun.
            return;
        }
        if (!m_canMove) return;
        UpdateMovePosition(dt);
        if (RequiresMove()) Enter(State.Move);
    }

    void BeginAttack()
    {
        m_animator.SetTrigger(TRIGGER_ATTACKDEFAULT);
        m_attackStateSeen = false;
        CommanderAttacked = false;
        // In the front line he may be ready before his commander has struck at all.
        MyTarget = MyArmy.AbilityTarget ?? MyArmy.CurrentTarget;
        // MyAbility is there, since UpdateIdle enters Attack only after IsAttackReady has checked
        // it.
        MyAbility!.Start(SoldierAbilityQuery, MyTarget);
        IsAttacking = true;
        m_animSpeedCtrl.AbilityState = true;
    }

    void UpdateAttack()
    {
        // Copied each frame, so a change of speed tells in the middle of a swing.
        m_animSpeedCtrl.AbilitySpeedRatio = AttackSpeedRatio;
        if (m_animator.IsInDefaultAttack) m_attackStateSeen = true;
        else if (m_attackStateSeen) Enter(State.Idle);
    }

    void EndAttack()
    {
        // An attack cut short may leave its trigger unused, and it would set off a swing later on.
        m_animator.ResetTrigger(TRIGGER_ATTACKDEFAULT);
        m_animSpeedCtrl.AbilityState = false;
        IsAttacking = false;
        ShowTrail(false);
    }

    /// <summary>Each cheers at a moment of his own.</summary>
    void UpdateVictory()
    {
        m_victoryWait -= Clock.Delta;
        if (m_victoryWait > 0) return;
        m_animator.SetTrigger(TRIGGER_VICTORY);
        // End has no update, so the cheer is triggered once.
        Enter(State.End);
    }
}
