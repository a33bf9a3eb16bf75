namespace Quarnel;

/// <summary>Walks towards the target until it is in range, and steers round armies that stand in the way.</summary>
sealed class AiActionMoveLosRangedAvoid : IAiActionMoveLos
{
    const string k_idleState = "IdleState", k_moveDirect = "MoveDirect", k_moveAvoid = "MoveAvoid";
    const float k_decisionTimeDirect = 1, k_decisionTimeAvoid = 2;
    const float SWERVE_DEGREES = 30;

    readonly ArmyAI myAi;
    readonly SimpleStateMachine m_sm;
    TargetInfo? m_moveTarget;
    Army? m_blockerArmy;
    Vector3 m_desiredDirection;
    float m_desiredDistance;
    float m_attackRangeAdjusted;
    float m_decisionTimer;
    bool wasMoving;

    public AiActionMoveLosRangedAvoid(ArmyAI ai)
    {
        myAi = ai;
        m_sm = SimpleStateMachine.CreateSSM(ai.Node, "RangedMovement");
        m_sm.AddState(new(k_idleState, OnEntryIdle));
        m_sm.AddState(new(k_moveDirect, OnEntryDirect, OnUpdateDirect));
        m_sm.AddState(new(k_moveAvoid, OnEntryAvoid, OnUpdateAvoid, OnExitAvoid));
        ai.AddBehaviorSM(m_sm);
    }

    public void Start()
    {
        m_moveTarget = myAi.CurrentTarget;
        Rest();
        wasMoving = false;
        m_attackRangeAdjusted = MathF.Max(myAi.Reach(), TargetSlots.k_slotDistance * 1.1f);
    }

    public TaskResult Update()
    {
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
        if (m_sm.IsState(k_idleState)) m_sm.Transition(k_moveDirect);
        return TaskResult.Running;
    }

    public void End()
    {
        Rest();
        if (wasMoving) myAi.PostStop();
    }

    void Rest()
    {
        if (!m_sm.IsState(k_idleState)) m_sm.Transition(k_idleState);
    }

    void OnEntryIdle(string previous)
    {
        if (myAi.DebugAi) Log.Info($"--- On Idle - Target: {m_moveTarget?.Target.MyArmy.Node.Name ?? "null"}");
    }

    void OnEntryDirect(string previous)
    {
        if (myAi.DebugAi) Log.Info($"--- On Move Direct {Clock.SinceLevel}");
        UpdateThings();
        MoveTowards(m_desiredDirection);
    }

    void OnUpdateDirect()
    {
        m_decisionTimer -= Clock.Delta;
        UpdateThings();
        if (m_decisionTimer <= 0 && m_blockerArmy is not null) m_sm.Transition(k_moveAvoid);
    }

    void OnEntryAvoid(string previous)
    {
        if (myAi.DebugAi) Log.Info($"--- On Move Avoid {Clock.SinceLevel}");
        m_decisionTimer = k_decisionTimeAvoid;
        UpdateThings();
        MoveTowards(m_blockerArmy is null ? m_desiredDirection : AwayFrom(m_blockerArmy));
    }

    void OnUpdateAvoid()
    {
        m_decisionTimer -= Clock.Delta;
        var before = m_blockerArmy;
        UpdateThings();
        if (m_blockerArmy is null) m_sm.Transition(k_moveDirect);
        else if (m_decisionTimer <= 0 && (m_blockerArmy != before || m_blockerArmy.IsMoving)) m_sm.Transition(k_moveAvoid);
    }

    void OnExitAvoid(string next)
    {
        m_blockerArmy = null;
        if (next == k_moveDirect) m_decisionTimer = k_decisionTimeDirect;
    }

    /// <summary>As far as the target is away.</summary>
    void MoveTowards(Vector3 direction)
    {
        wasMoving = true;
        CombatMgr.Instance.MoveToPoint(myAi.MyArmy.ArmyId, myAi.Position + direction * m_desiredDistance);
    }

    /// <summary>Of a blocker on the move it counts where it is heading.</summary>
    Vector3 AwayFrom(Army blocker)
    {
        var sidePoint = blocker.Position;
        if (blocker.IsMoving && Vector3.Distance(myAi.Position, sidePoint) > blocker.Width / 2)
            sidePoint += blocker.Forward * blocker.Width;
        var turnsRight = QUtility.IsRightOf(myAi.Position, m_desiredDirection, sidePoint);
        return m_desiredDirection.Yawed(turnsRight ? SWERVE_DEGREES : -SWERVE_DEGREES);
    }

    /// <summary>Takes the bearing of the target, and looks who is in the way.</summary>
    void UpdateThings()
    {
        m_blockerArmy = null;
        if (m_moveTarget is null || m_moveTarget.Target == null) return;
        var position = myAi.Position;
        var way = m_moveTarget.Target.Position - position;
        m_desiredDistance = way.Length();
        m_desiredDirection = way.Unit();
        if (m_desiredDistance < 1) return;

        var width = myAi.MyArmy.Width;
        TargetMgr.Instance.IsBlockedLOS(position, m_desiredDirection, width, 0.75f * width, out var army);
        if (army == null || !army.IsAlive || army == myAi.MyArmy || army == m_moveTarget.Target.MyArmy) return;
        if (QUtility.IsForwardOf(position, m_desiredDirection, army.Position)) m_blockerArmy = army;
    }
}
