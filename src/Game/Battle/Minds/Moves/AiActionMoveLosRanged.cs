/*
 * Brings a ranged army into range through a chain of states: horizontal, vertical, diagonal,
 * direct, avoid, any way. Entering a state on a line sets a heading and a point, tests them, and
 * either orders the move or passes on to the next state. When a line no longer serves, or the last
 * resort has come to a halt, the machine drops to idle, and the base class's Update starts the
 * chain again. The heading and the point are shared fields, so Blocker looks along whichever
 * heading was set last.
 */
namespace Quarnel;

/// <summary>Walks along ranks and files, then aslant, and only then straight or by the pather's way.</summary>
sealed class AiActionMoveLosRanged : AiActionMoveLosRangedBase
{
    const string k_moveHorizontal = "MoveHorizontal", k_moveVertical = "MoveVertical", k_moveDiagonal = "MoveDiagonal",
        k_moveAnyWay = "MoveAnyWay";

    const float PATH_TIME = 4;
    /// <summary>Until the order has reached the army.</summary>
    const float ORDER_TIME = 0.25f;

    readonly Vector3 m_horzDirection, m_vertDirection;
    Vector3 m_moveDirection = Vector3.UnitZ, m_movePoint;
    NavPath? myPath;

    public AiActionMoveLosRanged(ArmyAI ai) : base(ai, k_moveHorizontal)
    {
        m_horzDirection = CombatMgr.Instance.GetMarchDirection(ai.MyArmy.Team);
        m_vertDirection = m_horzDirection.Yawed(90);
        AddLine(k_moveHorizontal, "Horizonal", () => Ahead(m_horzDirection), k_moveVertical);
        AddLine(k_moveVertical, "Verticle", () => Ahead(m_vertDirection), k_moveDiagonal);
        AddLine(k_moveDiagonal, "Diagonal", () => Aslant(TargetPosition), k_moveDirect);
        m_sm.AddState(new(k_moveDirect, OnEntryDirect, OnUpdateDirect, _ => Tell("On Exit Direct")));
        m_sm.AddState(new(k_moveAvoid, _ => Tell("On Move Avoid"), OnUpdateAvoid, _ => Tell("On Exit Avoid")));
        m_sm.AddState(new(k_moveAnyWay, OnEntryAnyWay, OnUpdateAnyWay, _ => Tell("On Exit Any Way")));
    }

    /// <summary>A target that has gone away is noticed at the next tick.</summary>
    Vector3 TargetPosition => m_moveTarget is { } pair && pair.Target != null ? pair.Target.Position : myAi.Position;

    float SightDistance => myAi.MyArmy.Width + 1;

    /// <summary>
    /// Measures from the planned end point, not from where the army stands. With range 10 and a
    /// target 30 ahead and 12 aside, the horizontal leg ends 12 away, the vertical 30 and the
    /// diagonal about 12.7, so all three pass on to direct; at 8 aside the horizontal would do.
    /// </summary>
    bool IsOnLine => Vector3.Distance(m_movePoint, TargetPosition) <= myAi.MyArmy.Stats.AttackRange;

    public override void End()
    {
        base.End();
        TargetPather.Instance.ClearPathFor(myAi);
    }

    /// <summary>A way that leads to a place from which the target is in range, as long as nobody stands in it.</summary>
    void AddLine(string state, string name, Func<Vector3> heading, string otherwise)
    {
        void OnEntry(string previous)
        {
            Tell($"On Move {name}");
            // Has to come before the tests, which read the point and the heading that it sets.
            Head(heading());
            if (!IsOnLine || Blocker() is not null) m_sm.Transition(otherwise);
            else MoveToPoint();
        }

        void OnUpdate()
        {
            // The point stays fixed while the target walks on. Once the target is out of range of
            // that point, idle lets a later Update choose a new line.
            if (Blocker() is not null) m_sm.Transition(otherwise);
            else if (!IsOnLine) m_sm.Transition(k_idleState);
        }

        void OnExit(string next)
        {
            Tell($"On Exit {name}");
            if (wasMoving) myAi.PostStop();
        }

        m_sm.AddState(new(state, OnEntry, OnUpdate, OnExit));
    }

    void OnEntryDirect(string previous)
    {
        Tell("On Move Direct");
        m_movePoint = TargetPosition;
        m_moveDirection = (m_movePoint - myAi.Position).Unit();
        if (Blocker() is not null) m_sm.Transition(k_moveAvoid);
        else MoveToPoint();
    }

    void OnUpdateDirect()
    {
        if (Blocker() is not null) m_sm.Transition(k_moveAvoid);
    }

    void OnUpdateAvoid()
    {
        var path = TargetPather.Instance.GetPath(m_moveTarget);
        // A missing path is not waited for, and the path followed last time is not taken twice;
        // either way the last resort takes over.
        if (path is null || path == myPath)
        {
            if (myAi.DebugAi) Log.Info("--- Unable to Path");
            m_sm.Transition(k_moveAnyWay);
            return;
        }
        myPath = path;
        wasMoving = true;
        CombatMgr.Instance.FollowPath(myAi.MyArmy.ArmyId, [.. path.Points]);
        m_sm.WaitTime = PATH_TIME;
        TargetPather.Instance.ClearPathFor(myAi);
    }

    void OnEntryAnyWay(string previous)
    {
        Tell("On Move Any WAy");
        // Blocker still looks along the direct heading here, because Head replaces it only after
        // its argument is worked out. Aslant takes no more than the side from the point it gets.
        Head(Aslant(Blocker() is { } blocker ? blocker.Position + m_moveDirection * SightDistance : TargetPosition));
        MoveToPoint();
        m_sm.WaitTime = ORDER_TIME;
    }

    void OnUpdateAnyWay()
    {
        if (!myAi.MyArmy.IsMoving) m_sm.Transition(k_idleState);
    }

    Army? Blocker() => FindBlocker(m_moveDirection, SightDistance, 0.5f * myAi.MyArmy.Width);

    Vector3 Ahead(Vector3 direction) => QUtility.IsForwardOf(myAi.Position, direction, TargetPosition) ? direction : -direction;

    /// <summary>
    /// The horizontal part is never flipped, so the diagonal keeps leaning along the march
    /// direction: (0,0,1) with side (1,0,0) gives about (0.71,0,0.71).
    /// </summary>
    Vector3 Aslant(Vector3 towards)
    {
        var side = QUtility.IsForwardOf(myAi.Position, m_vertDirection, towards) ? m_vertDirection : -m_vertDirection;
        return (m_horzDirection + side).Unit();
    }

    /// <summary>To where that line comes nearest to the target.</summary>
    void Head(Vector3 direction)
    {
        m_moveDirection = direction;
        m_movePoint = QUtility.ClosestPointOnRay(new(myAi.Position, direction), TargetPosition);
    }

    void MoveToPoint()
    {
        wasMoving = true;
        CombatMgr.Instance.MoveToPoint(myAi.MyArmy.ArmyId, m_movePoint);
    }
}
