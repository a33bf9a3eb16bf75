/*
 * Handles the opening advance, in which armies march ahead or hold their ground until
 * ai.MarchPhase is cleared. The marching tasks share one loop and differ in when an army may break
 * away for its deploy target; an army of the other kind gets no order and fails on the first tick.
 * The guard's task clears the phase when an attacker is near, or when it has none, and then runs
 * on through a pause.
 */
namespace Quarnel;

/// <summary>Marches ahead in the army's row until it is time to fight, or until it has stood still for too long.</summary>
public abstract class AiActionMarch(bool forRanged) : ArmyTask
{
    public float k_marchWatchdogTime = 2;

    float m_marchWatchdogTimer;

    /// <summary>Whether the army can leave the line for its deploy target.</summary>
    protected abstract bool BreaksFor(ArmyAI ai, TargetInfo target);

    protected override void OnStart(ArmyAI ai)
    {
        m_marchWatchdogTimer = k_marchWatchdogTime;
        ai.FindDeployLeader();
        if (ai.IsRanged == forRanged) CombatMgr.Instance.March(ai.MyArmy.ArmyId);
    }

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (ai.IsRanged != forRanged) return TaskResult.Failure;
        if (!HasArrived(ai) && !HasStalled(ai)) return TaskResult.Running;
        ai.MarchPhase = false;
        ai.PostStop();
        return TaskResult.Success;
    }

    bool HasArrived(ArmyAI ai)
    {
        if (TargetMgr.Instance.GetDeployTargetFor(ai) is { } target && BreaksFor(ai, target)) return true;
        if (CombatMgr.Instance.EvenWithEnemy(ai)) return true;
        // Having no leader does not end the march here, but a leader who has engaged, has died or
        // compares equal to null does.
        return ai.DeployLeader is { } leader && (leader == null || leader.HasEngagedEnemy || !leader.MyArmy.IsAlive);
    }

    bool HasStalled(ArmyAI ai)
    {
        // Refilled before the subtraction, so only standing still adds up. With ticks of 0.5
        // seconds the last moving tick leaves 1.5, and the third standing one reaches zero.
        if (ai.MyArmy.IsMoving) m_marchWatchdogTimer = k_marchWatchdogTime;
        m_marchWatchdogTimer -= Clock.Delta;
        return m_marchWatchdogTimer <= 0;
    }
}

public sealed class AiActionMarchMelee() : AiActionMarch(forRanged: false)
{
    /// <summary>
    /// More than a test: a yes also sets AmbushLock, which AiActionAbility clears when it starts.
    /// </summary>
    protected override bool BreaksFor(ArmyAI ai, TargetInfo target)
    {
        if (ai.DeployLeader != null) return false;
        ai.AmbushLock = true;
        return true;
    }
}

public sealed class AiActionMarchRanged() : AiActionMarch(forRanged: true)
{
    protected override bool BreaksFor(ArmyAI ai, TargetInfo target) =>
        ai.DeployLeader == null || ai.IsWithin(ai.Reach(), target.SlotPosition);
}

/// <summary>A guard holds its ground until one of those who set out against it comes within reach.</summary>
public sealed class AiActionMarchInPlace : ArmyTask
{
    public float k_noTargetPauseTime = 3;

    List<TargetInfo>? m_targets;
    float m_noTargetPauseTimer;

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (!ai.MarchInPlace) return TaskResult.Failure;
        if (!ai.MarchPhase)
        {
            m_noTargetPauseTimer -= CombatTimebase.Instance.DeltaTime;
            return RunningUntil(m_noTargetPauseTimer <= 0);
        }

        m_targets ??= TargetMgr.Instance.GetDeployAttackersFor(ai);
        if (m_targets.Count == 0) EndMarch(ai, pause: k_noTargetPauseTime);
        foreach (var attack in m_targets)
            if (attack.Owner != null && IsInReach(ai, attack.Owner)) EndMarch(ai, pause: 0);
        return TaskResult.Running;
    }

    static bool IsInReach(ArmyAI ai, ArmyAI attacker)
    {
        // A melee guard 4 wide reacts at 8. Against archers with a reach of 12 it reacts at 12,
        // before they can stand off and shoot unanswered.
        var reach = ai.IsRanged ? ai.Reach() : 2 * ai.MyArmy.Width;
        if (attacker.IsRanged) reach = MathF.Max(reach, attacker.Reach());
        return ai.IsWithin(reach, attacker.Position);
    }

    void EndMarch(ArmyAI ai, float pause)
    {
        ai.MarchPhase = false;
        m_noTargetPauseTimer = pause;
    }
}
