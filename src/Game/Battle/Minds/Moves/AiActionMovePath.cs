namespace Quarnel;

/// <summary>Follows the pather's way to the target, and gives the target up when there is none. It never succeeds.</summary>
public sealed class AiActionMovePath : ArmyTask
{
    public float k_nullPathTimeMin = 2, k_nullPathTimeMax = 4;

    NavPath? myPath;
    bool m_allowSpam = true;
    bool m_isFollowingPathing;
    bool m_hasFailed;
    float m_nullPathTimer;

    protected override void OnStart(ArmyAI ai) => m_hasFailed = false;

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (ai.CurrentTarget is not { } pair) return TaskResult.Failure;
        var pather = TargetPather.Instance;
        var path = pather.GetPath(pair);
        if (path is not null && path != myPath) Follow(ai, path);
        myPath = path;

        // The pather tells of a failure for one frame and then tries again: the wait has to run on meanwhile.
        m_hasFailed = path is null && (m_hasFailed || pather.HasPathFailed(pair));
        if (!m_hasFailed) return TaskResult.Running;

        StopFollowing(ai);
        m_nullPathTimer -= Clock.Delta;
        if (m_nullPathTimer > 0) return TaskResult.Running;
        if (m_allowSpam) Log.Info("-------------------------   AI could not path to target, canceling current target");
        m_allowSpam = false;
        TargetMgr.Instance.CancelTargetFor(ai);
        return TaskResult.Failure;
    }

    protected override void OnEnd(ArmyAI ai)
    {
        StopFollowing(ai);
        TargetPather.Instance.ClearPathFor(ai);
    }

    void Follow(ArmyAI ai, NavPath path)
    {
        m_isFollowingPathing = true;
        CombatMgr.Instance.FollowPath(ai.MyArmy.ArmyId, [.. path.Points]);
        m_allowSpam = true;
        m_nullPathTimer = Rand.Float(k_nullPathTimeMin, k_nullPathTimeMax);
    }

    void StopFollowing(ArmyAI ai)
    {
        if (m_isFollowingPathing) ai.PostStop();
        m_isFollowingPathing = false;
    }
}
