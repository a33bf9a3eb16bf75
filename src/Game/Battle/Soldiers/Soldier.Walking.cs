/*
 * Brings a soldier to his node in the formation and keeps him there. UpdateOccupation steps
 * through a small state machine that chooses MyFormationNode, UpdateMovePosition turns that node
 * into a goal, and BeginMove, UpdateMove and EndMove walk him there at a changing pace. Turning
 * runs apart from this: SetCurrentRotation stores a direction, and UpdateTurn works it off.
 */
using static Quarnel.CombatWords;

namespace Quarnel;

/// <summary>Which place he holds in the formation, and how he gets there: a little out of step with all the others.</summary>
public sealed partial class Soldier
{
    enum OccupyState { Idle, Attacking, OccupyNext, TestNext, FindSecond }

    const float k_lookDirectionMinAngle = 5;
    const float TURN_SPEED = 1080;
    /// <summary>
    /// Compared with a squared length, which saves the root: he counts as arrived within about 0.45
    /// of his goal.
    /// </summary>
    const float NEAR_ENOUGH_SQUARED = 0.2f;
    const float GOAL_REFRESH = 0.1f;

    struct MoveValues
    {
        public Vector3 m_movePosition;
        /// <summary>The share by which he is slower than his army; below 0 he is catching up.</summary>
        public float m_speedVariation;
        public float m_speedChangeSave, m_speedChangeTimer;
        public float m_dampTime, m_currentSpeed, m_speedVel;
    }

    MoveValues m_moveValues;
    /// <summary>
    /// Starts below zero, so the first update fetches a goal without waiting.
    /// </summary>
    float m_posUpdateDelay = -1;
    Vector3 m_lookDirection;
    bool m_updateLookDirection;
    OccupyState m_occupyState;
    float m_attackOccupyTimer, m_secondOccupyTimer;

    public Vector3 CachedForward { get; set; } = Vector3.UnitZ;

    /// <summary>Puts him in his place at once.</summary>
    public void Relocate(Quaternion rotation)
    {
        if (MyFormation is null) return;
        MyFormationNode = AskForNode(secondRandom: false, preview: false);
        if (MyFormationNode is null) return;
        Node.Position = MyFormationNode.GetPosition(MyArmy.Position);
        Node.Rotation = rotation;
        CachedForward = Node.Forward;
        m_lookDirection = CachedForward;
        // The goal moves along with him, or he would set off for his old one.
        m_moveValues.m_movePosition = Node.Position;
    }

    public void SetCurrentRotation(Vector3 direction)
    {
        // A zero vector has no direction, as when he stands exactly on his goal; he then keeps the
        // last one.
        if (direction.LengthSquared() <= float.Epsilon) return;
        m_lookDirection = direction.Flat();
        // A turn begins only above the least angle, but one under way is not broken off by a
        // smaller change. UpdateTurn clears the flag.
        m_updateLookDirection = m_updateLookDirection || CachedForward.AngleTo(m_lookDirection) > k_lookDirectionMinAngle;
    }

    void UpdateTurn(float dt)
    {
        if (!m_updateLookDirection) return;
        m_updateLookDirection = TurnTowards(m_lookDirection, TURN_SPEED * dt) > k_lookDirectionMinAngle;
        CachedForward = Node.Forward;
    }

    /// <summary>Against a troop he keeps to the line; a lone enemy he looks in the face.</summary>
    void FaceEnemy()
    {
        if (MyArmy == null) return;
        var target = MyArmy.CurrentTarget;
        // A target without soldiers counts as lone.
        var isLone = target != null && target.Soldiers.Count == 0;
        SetCurrentRotation(isLone ? (target!.Position - Node.Position).Unit() : MyArmy.CachedForward);
    }

    /// <summary>
    /// MyFormation must not be null here; Relocate and UpdateOccupation check it first. With
    /// preview the callers only look at the answer and don't store it.
    /// </summary>
    AttackFormationNode? AskForNode(bool secondRandom, bool preview) =>
        MyFormation!.GetMyNode(MyFormationNode, MyFormation.GetPreferredDirection(), isCommander: false, secondRandom, preview);

    void UpdateOccupation(float dt)
    {
        m_attackOccupyTimer -= dt;
        m_secondOccupyTimer -= dt;
        // Spreads the work over the ranks: at a permission of 12, soldiers 3 and 4 have their turn
        // and soldier 5 does not. Max keeps an id of 0 from dividing by zero. The timers above run
        // on regardless.
        var isHisTurn = MyArmy.SoldierIdPermission % (uint)Math.Max(SoldierId, 1) == 0;
        if (isHisTurn && MyFormation is not null) m_occupyState = UpdateOccupyNode(MyFormation);
    }

    /// <summary>In the front he holds his place for a while; behind it he moves up as places come free, or shifts about.</summary>
    OccupyState UpdateOccupyNode(AttackFormation formation)
    {
        switch (m_occupyState)
        {
            case OccupyState.Idle when IsActiveAttack():
                m_attackOccupyTimer = Rand.Float(3, 5);
                return OccupyState.Attacking;
            // Cases are tried from the top, so an attack goes before this. The timer set here
            // holds back the next try for 2 to 3 seconds.
            case OccupyState.Idle when m_secondOccupyTimer <= 0 && formation.GetPreferredDirection() > 0 && m_beginCombat:
                m_secondOccupyTimer = Rand.Float(2, 3);
                return OccupyState.TestNext;
            case OccupyState.Idle:
                return OccupyState.OccupyNext;
            case OccupyState.Attacking when IsActiveAttack():
                // Once his 3 to 5 seconds are up he may look for another place even in mid-fight.
                // If the attack ends sooner, the default case leads back to Idle.
                return m_attackOccupyTimer <= 0 ? OccupyState.OccupyNext : OccupyState.Attacking;
            case OccupyState.OccupyNext:
                var better = AskForNode(secondRandom: false, preview: false);
                if (better != MyFormationNode) m_secondOccupyTimer = Rand.Float(2, 3);
                MyFormationNode = better;
                return OccupyState.Idle;
            case OccupyState.TestNext:
                // If the preview finds a place in active combat, he goes back to Idle, from where
                // OccupyNext can take it. Otherwise FindSecond asks for a random one.
                return formation.IsCombatActive(AskForNode(secondRandom: false, preview: true)) ? OccupyState.Idle : OccupyState.FindSecond;
            case OccupyState.FindSecond:
                MyFormationNode = AskForNode(secondRandom: true, preview: false);
                return OccupyState.Idle;
            default:
                return OccupyState.Idle;
        }
    }

    void UpdateMovePosition(float dt)
    {
        m_posUpdateDelay -= dt;
        if (m_posUpdateDelay > 0) return;
        // A random wait of up to 0.1 s keeps the soldiers from all refreshing their goals in the
        // same frame.
        m_posUpdateDelay = Rand.Float(0, GOAL_REFRESH);
        // Without a node his goal is where he stands, so RequiresMove is false.
        m_moveValues.m_movePosition = MyFormationNode?.GetPosition(MyArmy.CachedPosition) ?? Node.Position;
    }

    bool RequiresMove() => (m_moveValues.m_movePosition - Node.Position).Flat().LengthSquared() > NEAR_ENOUGH_SQUARED;

    void BeginMove()
    {
        m_animator.SetBool(BOOL_MOVE, true);
        m_animator.SetTrigger(TRIGGER_MOVE);
        IsMoving = true;
        ChoosePace();
        // Each walk starts from rest, and Damp brings him up to speed over the damp time that
        // ChoosePace has drawn.
        m_moveValues.m_currentSpeed = 0;
        m_moveValues.m_speedVel = 0;
        m_animSpeedCtrl.MoveState = true;
    }

    void UpdateMove(float dt)
    {
        ref var move = ref m_moveValues;
        UpdateMovePosition(dt);
        if (!RequiresMove()) Enter(State.Idle);
        var from = Node.Position.Flat();
        var goal = move.m_movePosition.Flat();
        UpdatePace(dt);
        // At an army speed of 5, a variation of 0.3 gives 3.5, and one of -0.06 gives 5.3.
        var speed = MyArmy.ArmySpeed * (1 - move.m_speedVariation);
        m_animSpeedCtrl.MoveSpeed = speed;
        move.m_currentSpeed = Damp.Towards(move.m_currentSpeed, speed, ref move.m_speedVel, move.m_dampTime, Clock.Delta);
        var next = from.MovedTowards(goal, move.m_currentSpeed * dt);
        // A goal that is not a finite number would spoil his position for good, so such a step is
        // dropped.
        if (float.IsFinite(next.X + next.Z)) Node.Position = OnGround(next);
        SetCurrentRotation((goal - from).Unit());
    }

    void EndMove()
    {
        m_animSpeedCtrl.MoveState = false;
        m_animator.SetBool(BOOL_MOVE, false);
        // A trigger not yet used up could otherwise start the walk again after he has stopped.
        m_animator.ResetTrigger(TRIGGER_MOVE);
        IsMoving = false;
    }

    /// <summary>He lags for a while, then runs for as long to catch up.</summary>
    void UpdatePace(float dt)
    {
        ref var move = ref m_moveValues;
        move.m_speedChangeTimer -= dt;
        if (move.m_speedChangeTimer > 0) return;
        // Zero or less means that a run has just ended, so a new lag is drawn.
        if (move.m_speedVariation <= 0)
        {
            ChoosePace();
            return;
        }
        move.m_speedChangeTimer = move.m_speedChangeSave;
        // The negative factor turns lag into haste: 0.3 times -0.2 is -0.06, so he runs 6 percent
        // faster than the army for as long as he lagged.
        move.m_speedVariation *= Rand.Float(-0.3f, -0.1f);
        move.m_dampTime = 0.3f;
    }

    void ChoosePace()
    {
        ref var move = ref m_moveValues;
        move.m_speedVariation = Rand.Float(0.1f, 0.4f);
        move.m_dampTime = Rand.Float(0.1f, 0.3f);
        move.m_speedChangeSave = Rand.Float(0.9f, 1.7f);
        move.m_speedChangeTimer = move.m_speedChangeSave;
    }
}
