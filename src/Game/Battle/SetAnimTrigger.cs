namespace Quarnel;

/// <summary>Tells the figure's animation what comes next.</summary>
public sealed class SetAnimTrigger : TreeTask
{
    public string triggerName = "";

    AnimatorProxy? m_animator;

    protected override TaskResult OnTick()
    {
        m_animator ??= new(Object);
        if (!m_animator.IsValid) m_animator.FindAnimator(Object);
        m_animator.SetTrigger(triggerName);
        return TaskResult.Success;      // a figure without moves still walks
    }
}
