namespace Quarnel.Engine;

/// <summary>The children one after the other, going on within the tick, until one ends with the result that stops them all.</summary>
sealed class TreeSequence(TaskResult stop, TreeTask[] children) : TreeTask
{
    int m_at;

    protected override ReadOnlySpan<TreeTask> Below => children;

    protected override void OnStart() => m_at = 0;

    protected override TaskResult OnTick()
    {
        for (; m_at < children.Length; m_at++)
        {
            var result = children[m_at].Tick();
            if (result == TaskResult.Running || result == stop) return result;
        }
        return stop == TaskResult.Failure ? TaskResult.Success : TaskResult.Failure;
    }

    protected override void OnEnd()
    {
        if (m_at < children.Length) children[m_at].Stop();
    }
}

/// <summary>
/// Branches by rank. Every tick goes through them from the top: a branch above the running one whose conditions hold
/// takes over; when the running one fails, the branches below it are asked in the same tick.
/// </summary>
sealed class TreeWatch(TreeBranch[] branches) : TreeTask
{
    int m_at = -1;

    protected override ReadOnlySpan<TreeTask> Below => branches;

    protected override void OnStart() => m_at = -1;

    protected override TaskResult OnTick()
    {
        for (var i = 0; i < branches.Length; i++)
        {
            var branch = branches[i];
            if ((i != m_at || branch.AsksToStay) && !branch.Ask())
            {
                if (i == m_at) OnEnd();
                continue;
            }
            if (i != m_at) OnEnd();
            m_at = i;
            var result = branch.Tick();
            if (result != TaskResult.Running) m_at = -1;
            if (result != TaskResult.Failure) return result;
        }
        return TaskResult.Failure;
    }

    protected override void OnEnd()
    {
        var last = m_at;
        m_at = -1;
        if (last >= 0) branches[last].Stop();
    }
}

/// <summary>Steps behind conditions: asked to begin and, when it says so, also to stay.</summary>
public sealed class TreeBranch : TreeTask
{
    readonly TreeCondition[] m_conditions;
    TreeTask m_body = new TreeSequence(TaskResult.Failure, []);
    TreeTask[] m_below;

    internal TreeBranch(TreeCondition[] conditions, bool asksToStay)
    {
        m_below = m_conditions = conditions;
        AsksToStay = asksToStay;
    }

    internal bool AsksToStay { get; }
    protected override ReadOnlySpan<TreeTask> Below => m_below;

    public TreeBranch Do(params TreeTask[] steps)
    {
        m_body = steps.Length == 1 ? steps[0] : new TreeSequence(TaskResult.Failure, steps);
        m_below = [.. m_conditions, m_body];
        return this;
    }

    internal bool Ask()
    {
        foreach (var condition in m_conditions) if (!condition.Ask()) return false;
        return true;
    }

    protected override TaskResult OnTick() => m_body.Tick();
    protected override void OnEnd() => m_body.Stop();
}
