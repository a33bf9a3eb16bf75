/*
 * Tree tasks that set one animator parameter and finish within the tick. The base class creates
 * the proxy in OnSetup, and each OnTick asks HasAnimator before it touches the proxy. The plain
 * setters fail without an animator, so their branch can react, while SetAnimTriggerIfNotState
 * succeeds either way.
 */
namespace Quarnel;

/// <summary>A task that drives the animation of the figure that its tree sits on.</summary>
public abstract class AnimAction : TreeTask
{
    /// <summary>Whether a figure without animation is worth a warning.</summary>
    public bool spam = true;

    protected AnimatorProxy animator = null!;

    protected override void OnSetup() => animator = new(Object);

    /// <summary>Looks again: the model may have come later than the tree.</summary>
    protected bool HasAnimator(bool warns)
    {
        if (!animator.IsValid) animator.FindAnimator(Object);
        // Comes after the second check, so a model that was found just now causes no warning.
        if (!animator.IsValid && warns) Log.Warn($"Animator is null: {Object.Name}");
        return animator.IsValid;
    }
}

public sealed class SetAnimBool : AnimAction
{
    public string variableName = "";
    /// <summary>
    /// Read in each tick, so the task sends what the shared variable holds at that moment.
    /// </summary>
    public Shared<bool> variableValue = new();

    protected override TaskResult OnTick()
    {
        if (!HasAnimator(spam)) return TaskResult.Failure;
        animator.SetBool(variableName, variableValue.Value);
        return TaskResult.Success;
    }
}

public sealed class SetAnimFloat : AnimAction
{
    public string variableName = "";
    public Shared<float> variableValue = new();

    protected override TaskResult OnTick()
    {
        if (!HasAnimator(spam)) return TaskResult.Failure;
        animator.SetFloat(variableName, variableValue.Value);
        return TaskResult.Success;
    }
}

public sealed class SetAnimTrigger : AnimAction
{
    public string triggerName = "";

    protected override TaskResult OnTick()
    {
        if (!HasAnimator(spam)) return TaskResult.Failure;
        animator.SetTrigger(triggerName);
        return TaskResult.Success;
    }
}

public sealed class SetAnimTriggerIfNotState : AnimAction
{
    public string triggerName = "";
    public string stateName = "";
    public int layer;

    protected override TaskResult OnTick()
    {
        // A missing animator, or a figure already in the state, only skips the trigger; the task
        // still succeeds and does not break a sequence.
        if (HasAnimator(spam) && !animator.IsState(stateName, layer)) animator.SetTrigger(triggerName);
        return TaskResult.Success;
    }
}
