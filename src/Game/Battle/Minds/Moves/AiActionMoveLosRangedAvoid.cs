/*
 * Switches between a straight run at the target and a run turned aside while another army blocks
 * the way. Both states refresh bearing, distance and blocker through UpdateThings before they use
 * them. A move order goes out only on entering a state, so the heading holds until the next
 * transition, and the shared decision timer limits how soon that may come.
 */
namespace Quarnel;

/// <summary>Walks straight towards the target, and steers round armies that stand in the way.</summary>
sealed class AiActionMoveLosRangedAvoid : AiActionMoveLosRangedBase
{
    const float k_decisionTimeDirect = 1, k_decisionTimeAvoid = 2;
    const float SWERVE_DEGREES = 30;

    Army? m_blockerArmy;
    Vector3 m_desiredDirection;
    float m_desiredDistance;
    float m_decisionTimer;

    public AiActionMoveLosRangedAvoid(ArmyAI ai) : base(ai, k_moveDirect)
    {
        m_sm.AddState(new(k_moveDirect, OnEntryDirect, OnUpdateDirect));
        m_sm.AddState(new(k_moveAvoid, OnEntryAvoid, OnUpdateAvoid, OnExitAvoid));
    }

    /// <summary>
    /// The floor keeps a short reach from falling below the slot spacing: with a slot distance of
    /// 3, a reach of 2 becomes 3.3.
    /// </summary>
    protected override float RangeAdjusted => MathF.Max(myAi.Reach(), TargetSlots.k_slotDistance * 1.1f);

    void OnEntryDirect(string previous)
    {
        Tell("On Move Direct");
        UpdateThings();
        MoveTowards(m_desiredDirection);
    }

    void OnUpdateDirect()
    {
        m_decisionTimer -= Clock.Delta;
        UpdateThings();
        // Only leaving avoid for direct sets this timer to 1 second, which stops the army from
        // swerving again at once. A first run starts with it at zero, so a blocker diverts it
        // immediately.
        if (m_decisionTimer <= 0 && m_blockerArmy is not null) m_sm.Transition(k_moveAvoid);
    }

    void OnEntryAvoid(string previous)
    {
        Tell("On Move Avoid");
        m_decisionTimer = k_decisionTimeAvoid;
        UpdateThings();
        MoveTowards(m_blockerArmy is null ? m_desiredDirection : AwayFrom(m_blockerArmy));
    }

    void OnUpdateAvoid()
    {
        m_decisionTimer -= Clock.Delta;
        var before = m_blockerArmy;
        UpdateThings();
        // A clear way ends the detour without waiting. After 2 seconds a new or moving blocker
        // calls for a fresh swerve, while the same one standing still leaves the course as it is.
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
        // A blocker 4 wide and 3 away counts as 4 further along its facing; at 1.5 away, within
        // half its width, its own position counts.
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
        if (FindBlocker(m_desiredDirection, width, 0.75f * width) is { } army
            && QUtility.IsForwardOf(position, m_desiredDirection, army.Position)) m_blockerArmy = army;
    }
}
