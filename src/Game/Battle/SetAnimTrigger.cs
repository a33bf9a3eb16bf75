namespace Quarnel;

/// <summary>Tells the figure's animation what comes next.</summary>
public sealed class SetAnimTrigger : TreeTask
{
    public string triggerName = "";

    Animator? m_animator;

    protected override TaskResult OnTick()
    {
        m_animator = m_animator.OrNone() ?? Object.GetDown<Animator>();
        if (m_animator is null) return TaskResult.Success;      // a figure without moves still walks
        m_animator.SetTrigger(triggerName);
        return TaskResult.Success;
    }
}
