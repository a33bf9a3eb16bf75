namespace Quarnel;

/// <summary>Waits until the figure has entered one of some states, or has been in one and left them.</summary>
public class ActionWaitAnimState : AnimAction
{
    public enum Success { SuccessOnEnter, SuccessOnExit }

    public string[] stateNames = [];
    public Success successCondition = Success.SuccessOnExit;
    public int layer;

    bool stateSeen;

    protected override void OnStart() => stateSeen = false;

    protected override TaskResult OnTick()
    {
        if (!HasAnimator(warns: false)) return TaskResult.Failure;
        var isInState = false;
        foreach (var name in stateNames) isInState |= animator.IsState(name, layer);
        stateSeen |= isInState;
        var isDone = stateSeen && (successCondition == Success.SuccessOnEnter || !isInState);
        return isDone ? TaskResult.Success : TaskResult.Running;
    }
}

/// <summary>Sets a trigger first.</summary>
public sealed class ActionPlayAnimState : ActionWaitAnimState
{
    public string triggerName = "";

    protected override void OnStart()
    {
        base.OnStart();
        if (HasAnimator(warns: true)) animator.SetTrigger(triggerName);
    }
}

/// <summary>Holds while the figure is in a state, or once each time that it has left it.</summary>
public sealed class ConditionWaitAnimState : TreeCondition
{
    public enum Success { SuccessOnEnter, SuccessOnExit }

    public string stateName = "";
    public Success successCondition = Success.SuccessOnExit;
    public int layer;

    AnimatorProxy animator = null!;
    bool stateSeen;

    protected override void OnSetup() => animator = new(Object);

    protected override bool Holds()
    {
        if (!animator.IsValid) animator.FindAnimator(Object);
        var wasInState = stateSeen;
        stateSeen = animator.IsState(stateName, layer);
        return successCondition == Success.SuccessOnEnter ? stateSeen : wasInState && !stateSeen;
    }
}
