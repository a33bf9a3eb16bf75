namespace Quarnel;

/// <summary>Carries an army's controller into its tree.</summary>
public sealed class SharedAI : Shared<ArmyAI?>
{
    /// <summary>For a task's field: the controller that the tree is bound to.</summary>
    public static SharedAI Own => new() { Wanted = new(ArmyAI.k_myAI) };

    public override string ToString() => Value?.ToString() ?? "null";
}

/// <summary>A task of an army's tree. It never moves the army itself, but posts commands into the battle's stream.</summary>
public abstract class ArmyTask : TreeTask
{
    public SharedAI myAI = SharedAI.Own;

    protected virtual TaskResult WithoutController => TaskResult.Failure;

    protected virtual void OnStart(ArmyAI ai) { }
    protected abstract TaskResult OnTick(ArmyAI ai);
    protected virtual void OnEnd(ArmyAI ai) { }

    protected static TaskResult RunningUntil(bool isDone) => isDone ? TaskResult.Success : TaskResult.Running;

    protected sealed override void OnStart()
    {
        if (myAI.Value.OrNone() is { } ai) OnStart(ai);
    }

    protected sealed override TaskResult OnTick() => myAI.Value.OrNone() is { } ai ? OnTick(ai) : WithoutController;

    protected sealed override void OnEnd()
    {
        if (myAI.Value.OrNone() is { } ai) OnEnd(ai);
    }
}

/// <summary>A question about an army. Without a controller the answer is no.</summary>
public abstract class ArmyCondition : TreeCondition
{
    public SharedAI myAI = SharedAI.Own;

    protected abstract bool Holds(ArmyAI ai);

    protected sealed override bool Holds() => myAI.Value.OrNone() is { } ai && Holds(ai);
}
