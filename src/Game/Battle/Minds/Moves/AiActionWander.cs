namespace Quarnel;

/// <summary>What both ways of wandering share: a small machine that seeks, searches a path and follows it.</summary>
public abstract class AiActionWander(string machineName) : ArmyTask
{
    protected const string k_idleState = "IdleState", k_seekState = "SeekState";
    protected const string k_findPathState = "FindPathState", k_followPathState = "FollowPathState";

    protected SimpleStateMachine m_sm = null!;
    protected MultiPath? m_multiPath;
    protected List<Vector3> m_currentPath = [];
    protected Vector3 m_wanderPoint;

    protected ArmyAI AI => myAI.Value!;

    protected abstract void InitializeStateMachine();

    protected override void OnStart(ArmyAI ai)
    {
        if (m_sm == null)
        {
            m_sm = SimpleStateMachine.CreateSSM(Object, machineName);
            ai.AddBehaviorSM(m_sm);
            m_sm.AddState(new(k_idleState));
            InitializeStateMachine();
            m_sm.Transition(k_idleState);
        }
        m_sm.Transition(k_seekState);
    }

    protected override void OnEnd(ArmyAI ai) => m_sm.Transition(k_idleState);

    /// <summary>The destinations get the ids 0, 1, 2 and so on.</summary>
    protected void Search(IEnumerable<Vector3> destinations)
    {
        m_multiPath = MultiPath.Create();
        foreach (var (id, point) in destinations.Index()) m_multiPath.AddPathPoint(point, id, id);
        m_multiPath.Go(AI.Position, AI.MyArmy.PathAttributes);
    }

    /// <summary>Makes the shortest path of the finished search the current one, and answers its destination.</summary>
    protected MultiPath.PathInfo? TakeClosestPath()
    {
        if (m_multiPath?.GetClosestPathInfo() is not { m_path.Points: [.., var last] points } closest) return null;
        m_currentPath = [.. points];
        m_wanderPoint = last;
        return closest;
    }

    protected void ReleaseSearch(string next)
    {
        m_multiPath?.Release();
        m_multiPath = null;
    }

    protected void StopIfMoving()
    {
        if (AI.MyArmy.IsMoving) AI.PostStop();
    }
}
