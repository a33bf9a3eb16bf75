/*
 * Runs a thief's army as a state machine. Idle and gather alternate by themselves as his default
 * ability becomes ready and ends, while a walk begins only by an order from the objective.
 * RealmGatherSM puts his active ability before an ordinary walk and returns to idle unless the
 * stop was the last; the one walk of RealmRandomGatherSM ends in the pause. An order must set
 * MovePosition before it calls GoTo, because entering the move state reads it. Death locks the
 * machine, and later orders are dropped.
 */
namespace Quarnel;

/// <summary>What drives a thief: he fills his sack whenever he can, walks where he is told, and stops there for good.</summary>
public abstract class GatherSM : AISMBAse
{
    protected const string k_pauseState = "Pause", k_idleState = "Idle", k_gatherState = "Gather", k_moveState = "Move", k_deathState = "Death";

    /// <summary>
    /// Only noted by TriggerDeath and acted on in Update, so a death that MayDie holds back is not
    /// lost.
    /// </summary>
    bool m_triggerDeath;

    protected Vector3 MovePosition { get; set; }

    /// <summary>He has arrived at his last place.</summary>
    public bool IsShutDown => SM.IsState(k_pauseState);

    /// <summary>
    /// Who has reached the pause is no longer moved to the death state.
    /// </summary>
    protected virtual bool MayDie => !IsShutDown;

    public override void Initialize(ArmyAI inAi)
    {
        base.Initialize(inAi);
        SM.AddState(new(k_pauseState));
        SM.AddState(new(k_idleState, update: OnUpdateIdle));
        // The ability cannot be null here, because only OnUpdateIdle leads to this state, and only
        // after it has found the ability ready.
        SM.AddState(new(k_gatherState, _ => inAi.FireDefault(inAi.DefaultAbility!), OnUpdateGather));
        SM.AddState(new(k_moveState, OnEntryMove, OnUpdateMove));
        SM.AddState(new(k_deathState, OnEntryDeath));
        SM.Transition(k_idleState);
        inAi.DisableSearch = true;
    }

    /// <summary>What was ordered before the battle is not in its stream and may never be carried out, so nobody waits for it.</summary>
    public override void BeginCombat() => MyAI.DefaultAbility?.AiEnd();

    public override void EndCombat()
    {
        // The lock means that he has died, and the end of the battle must not take him out of that
        // state.
        if (!SM.Lock) SM.Transition(k_pauseState);
    }

    public override void Update()
    {
        if (MayDie && !SM.Lock && (!MyAI.HasHP || m_triggerDeath)) SM.Transition(k_deathState);
    }

    public override void TriggerActive() { }

    public override void TriggerVictory() { }

    public override void TriggerDeath() => m_triggerDeath = true;

    protected void GoTo(string state)
    {
        // After death the order has no effect, though MovePosition has already been overwritten by
        // then.
        if (!SM.Lock) SM.Transition(state);
    }

    protected virtual void OnEntryMove(string previous)
    {
        MyAI.DisableTargeting = true;
        CombatMgr.Instance.MoveToPoint(MyAI.MyArmy.ArmyId, MovePosition);
    }

    protected virtual void OnArrived()
    {
        // For the base machine an arrival is final: the pause state has no update, and IsShutDown
        // is true from here on.
        MyAI.CommandVictory();
        SM.Transition(k_pauseState);
    }

    void OnUpdateIdle()
    {
        if (MyAI.DefaultAbility?.IsReady() == true) SM.Transition(k_gatherState);
    }

    void OnUpdateGather()
    {
        // Both are awaited, since the ability may be done while the army is still busy.
        if (MyAI.DefaultAbility!.IsDone() && MyAI.MyArmy.IsIdle) SM.Transition(k_idleState);
    }

    void OnUpdateMove()
    {
        if (MyAI.IsAt(MovePosition)) OnArrived();
    }

    void OnEntryDeath(string previous)
    {
        MyAI.CommandDied();
        // Keeps Update from entering this state again, and closes GoTo and EndCombat.
        SM.Lock = true;
    }
}

/// <summary>Goes from one place to the next, and can be struck while he gathers there.</summary>
public sealed class RealmGatherSM : GatherSM
{
    const string k_activeAbilityState = "Active";

    /// <summary>
    /// Set with each order, and read both when the walk begins and when it ends.
    /// </summary>
    bool m_stopAfterMove;

    public RealmGatherSM() => SMName = "Realm Gather SM";

    /// <summary>
    /// A death during the active ability waits. The flag or the missing health is still there when
    /// the state changes, and Update then acts on it.
    /// </summary>
    protected override bool MayDie => base.MayDie && !SM.IsState(k_activeAbilityState);

    public override void Initialize(ArmyAI inAi)
    {
        base.Initialize(inAi);
        SM.AddState(new(k_activeAbilityState, OnEntryActive, OnUpdateActive, OnExitActive));
    }

    /// <summary>His active ability first, if he has one.</summary>
    public void ActivateMoveSequence(Vector3 position, bool stop)
    {
        MovePosition = position;
        m_stopAfterMove = stop;
        GoTo(k_activeAbilityState);
    }

    public void RetreatToPosition(Vector3 position)
    {
        // A retreat goes straight to the walk and leaves out the active ability.
        MovePosition = position;
        m_stopAfterMove = true;
        GoTo(k_moveState);
    }

    public override void TriggerActive() => CombatMgr.Instance.AbortActiveAbility(MyAI.MyArmy.ArmyId);

    protected override void OnEntryMove(string previous)
    {
        if (m_stopAfterMove) MyAI.MyArmy.IgnoresCameraWatcher = true;
        base.OnEntryMove(previous);
    }

    protected override void OnArrived()
    {
        if (m_stopAfterMove)
        {
            base.OnArrived();
            return;
        }
        // Undoes what the walk has set, so that he can be targeted again at the new place.
        MyAI.DisableTargeting = false;
        SM.Transition(k_idleState);
    }

    void OnEntryActive(string previous)
    {
        // Without an active ability he walks at once, which is why OnUpdateActive may take the
        // ability for granted.
        if (MyAI.MyArmy.ActiveAbility is { } ability) MyAI.FireActive(ability);
        else SM.Transition(k_moveState);
    }

    void OnUpdateActive()
    {
        if (MyAI.MyArmy.ActiveAbility!.IsDone() && MyAI.MyArmy.IsIdle) SM.Transition(k_moveState);
    }

    void OnExitActive(string next)
    {
        MyAI.DisableTargeting = true;
        TargetMgr.Instance.CancelTargetFor(MyAI);
    }
}

/// <summary>Stays where he is until he has to run for a hole.</summary>
public sealed class RealmRandomGatherSM : GatherSM
{
    public RealmRandomGatherSM() => SMName = "Realm Random Gather SM";

    public void Escape(Vector3 targetPos)
    {
        MovePosition = targetPos;
        GoTo(k_moveState);
    }

    protected override void OnEntryMove(string previous)
    {
        MyAI.MyArmy.IgnoresCameraWatcher = true;
        base.OnEntryMove(previous);
    }
}
