/*
 * Changes whom an army is aimed at, through TargetMgr, with tasks that finish in one tick. One
 * drops targets, one looks for a target and one forces it. They differ when the army already has a
 * target: the selective search counts that as success, the forced one as failure.
 */
namespace Quarnel;

public sealed class AiActionClearTarget : ArmyTask
{
    /// <summary>Every pair of the battle, not only this army's.</summary>
    public bool clearAllTargets;

    protected override TaskResult WithoutController => TaskResult.Success;

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (clearAllTargets) TargetMgr.Instance.ClearAllTargets();
        else TargetMgr.Instance.CancelTargetFor(ai);
        return TaskResult.Success;
    }
}

public sealed class AiActionFindSelectiveTarget : ArmyTask
{
    /// <summary>
    /// A target in hand is kept; the search runs only without one.
    /// </summary>
    protected override TaskResult OnTick(ArmyAI ai) =>
        (ai.CurrentTarget ?? TargetMgr.Instance.FindSelectiveTargetFor(ai)) is null ? TaskResult.Failure : TaskResult.Success;
}

/// <summary>Succeeds even when nobody was found.</summary>
public sealed class AiActionForceTarget : ArmyTask
{
    protected override TaskResult WithoutController => TaskResult.Success;

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (ai.CurrentTarget is not null) return TaskResult.Failure;
        Log.Info($"----- Action Force Target for {ai.GetDebugDescription()}");
        TargetMgr.Instance.ForceTargetFor(ai);
        return TaskResult.Success;
    }
}
