/*
 * Splits a ranged approach in two: Update judges target and range at each tick, while a state
 * machine handed to the army's AI does the walking. Idle is both the resting state and the restart
 * point, since Update sends an idle machine to the first move as long as the target is out of
 * range. Start must run first, because it takes the target and works out the range.
 */
namespace Quarnel;

/// <summary>Walks until the target is in range. By which way, its states decide.</summary>
abstract class AiActionMoveLosRangedBase : IAiActionMoveLos
{
    protected const string k_idleState = "IdleState", k_moveDirect = "MoveDirect", k_moveAvoid = "MoveAvoid";

    protected readonly ArmyAI myAi;
    protected readonly SimpleStateMachine m_sm;
    protected TargetInfo? m_moveTarget;
    /// <summary>Since the start.</summary>
    protected bool wasMoving;

    readonly string m_firstMove;
    float m_attackRangeAdjusted;

    /// <summary>
    /// Adds idle only; the subclass has to add the state named by firstMove before the first
    /// Update.
    /// </summary>
    protected AiActionMoveLosRangedBase(ArmyAI ai, string firstMove)
    {
        myAi = ai;
        m_firstMove = firstMove;
        m_sm = SimpleStateMachine.CreateSSM(ai.Node, "RangedMovement");
        m_sm.AddState(new(k_idleState, OnEntryIdle));
        ai.AddBehaviorSM(m_sm);
    }

    protected virtual float RangeAdjusted => myAi.Reach();

    public void Start()
    {
        m_moveTarget = myAi.CurrentTarget;
        // Comes before the flag is cleared, so the exit code of a state left here still sees
        // whether orders were given.
        Rest();
        wasMoving = false;
        m_attackRangeAdjusted = RangeAdjusted;
    }

    public TaskResult Update()
    {
        // A missing snapshot is no failure: the live target is adopted below.
        if (myAi.CurrentTarget is not { } pair || (m_moveTarget is not null && m_moveTarget != pair))
        {
            m_moveTarget = null;
            m_sm.Transition(k_idleState);
            return TaskResult.Failure;
        }
        m_moveTarget = pair;
        if (myAi.IsWithin(m_attackRangeAdjusted, pair.SlotPosition))
        {
            Rest();
            return TaskResult.Success;
        }
        if (m_sm.IsState(k_idleState)) m_sm.Transition(m_firstMove);
        return TaskResult.Running;
    }

    public virtual void End()
    {
        Rest();
        if (wasMoving) myAi.PostStop();
    }

    protected void Tell(string what)
    {
        if (myAi.DebugAi) Log.Info($"--- {what} {Clock.SinceLevel}");
    }

    /// <summary>Answers the army that a look ahead meets, if the way to the target leads round it.</summary>
    protected Army? FindBlocker(Vector3 direction, float distance, float width)
    {
        TargetMgr.Instance.IsBlockedLOS(myAi.Position, direction, distance, width, out var army);
        // Leaving out the target's own army keeps the approach from steering round its goal.
        return army == null || !army.IsAlive || army == myAi.MyArmy || army == m_moveTarget?.Target.MyArmy ? null : army;
    }

    void Rest()
    {
        if (!m_sm.IsState(k_idleState)) m_sm.Transition(k_idleState);
    }

    void OnEntryIdle(string previous)
    {
        if (myAi.DebugAi) Log.Info($"--- On Idle - Target: {m_moveTarget?.Target.MyArmy.Node.Name ?? "null"}");
    }
}
