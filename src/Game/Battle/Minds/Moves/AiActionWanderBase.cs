/*
 * Makes one trip per start: seek asks the subclass for points, find path searches towards them
 * together, and follow path walks the shortest result. OnTick gives no orders; it turns the
 * machine's state into a task result, and a newly gained target ends the trip as a success.
 * Arriving and running out of time both lead to the success state, which halts the army.
 */
namespace Quarnel;

/// <summary>An army without a target walks for a while towards the nearest of some points where it may find one.</summary>
public abstract class AiActionWanderBase() : AiActionWander("AIWander")
{
    const string k_successState = "SuccessState", k_failState = "FailState";

    public float k_repathTime = 3;

    List<Vector3> m_wanderPoints = [];
    float m_repathTimer;

    /// <summary>
    /// Asked once on each entry to seek. An empty list fails the task without a search.
    /// </summary>
    protected abstract List<Vector3> GetWanderPoints(ArmyAI inAi);

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (ai.CurrentTarget is not null) return TaskResult.Success;
        return m_sm.IsState(k_failState) ? TaskResult.Failure : RunningUntil(m_sm.State is k_successState or k_idleState);
    }

    protected override void InitializeStateMachine()
    {
        m_sm.AddState(new(k_seekState, OnEntrySeek));
        m_sm.AddState(new(k_findPathState, OnEntryFindPath, OnUpdateFindPath, OnExitFindPath));
        m_sm.AddState(new(k_followPathState, OnEntryFollowPath, OnUpdateFollowPath, OnExitFollowPath));
        m_sm.AddState(new(k_successState, _ => StopIfMoving()));
        m_sm.AddState(new(k_failState, _ => StopIfMoving()));
    }

    void OnEntrySeek(string previous)
    {
        m_wanderPoints = GetWanderPoints(AI);
        m_sm.Transition(m_wanderPoints.Count == 0 ? k_failState : k_findPathState);
    }

    void OnEntryFindPath(string previous)
    {
        Search(m_wanderPoints);
        AI.InFindPath = true;
    }

    void OnUpdateFindPath()
    {
        if (m_multiPath is { IsDone: true }) m_sm.Transition(TakeClosestPath() is null ? k_failState : k_followPathState);
    }

    /// <summary>
    /// Runs on an interrupted search too, since OnEnd sends the machine to idle, so neither the
    /// flag nor the search outlives this state.
    /// </summary>
    void OnExitFindPath(string next)
    {
        AI.InFindPath = false;
        ReleaseSearch(next);
    }

    void OnEntryFollowPath(string previous)
    {
        // Tested before the reservation, so an army already at the point reserves nothing and gets
        // no order.
        if (AI.IsAt(m_wanderPoint))
        {
            m_sm.Transition(k_successState);
            return;
        }
        TargetMgr.Instance.ReserveWanderPoint(AI, m_wanderPoint);
        CombatMgr.Instance.FollowPath(AI.MyArmy.ArmyId, m_currentPath);
        m_repathTimer = k_repathTime;
    }

    void OnUpdateFollowPath()
    {
        m_repathTimer -= Clock.Delta;
        // With the default of 3 seconds, a walk that would take 10 is cut short after 3, and a new
        // start then searches from the place reached.
        if (AI.IsAt(m_wanderPoint) || m_repathTimer <= 0) m_sm.Transition(k_successState);
    }

    void OnExitFollowPath(string next) => TargetMgr.Instance.ReleaseWanderPoint(AI);
}

public sealed class AiActionWanderEnemy : AiActionWanderBase
{
    protected override List<Vector3> GetWanderPoints(ArmyAI inAi) => TargetMgr.Instance.GetEnemyWanderPoints(inAi);
}

public sealed class AiActionWanderFriend : AiActionWanderBase
{
    protected override List<Vector3> GetWanderPoints(ArmyAI inAi) => TargetMgr.Instance.GetFriendWanderPoints(inAi);
}

public sealed class AiActionWanderNeedy : AiActionWanderBase
{
    protected override List<Vector3> GetWanderPoints(ArmyAI inAi) => TargetMgr.Instance.GetMostNeededWanderPoints(inAi);
}
