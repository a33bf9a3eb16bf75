namespace Quarnel.Engine;

public enum TaskResult { Failure, Success, Running }

/// <summary>Anything that stands in a behaviour tree. Its fields stay from run to run.</summary>
public abstract class TreeTask
{
    bool m_isRunning;

    protected TreeRunner Tree { get; private set; } = null!;

    /// <summary>The node that carries the tree.</summary>
    protected Node Object => Tree.Node;

    /// <summary>Once, when the tree is bound; its variables are not written yet.</summary>
    protected virtual void OnSetup() { }
    /// <summary>Before the first tick of a run, in the same frame.</summary>
    protected virtual void OnStart() { }
    protected abstract TaskResult OnTick();
    /// <summary>Once for each <see cref="OnStart"/>: after the last tick, or when something else takes over.</summary>
    protected virtual void OnEnd() { }

    protected virtual ReadOnlySpan<TreeTask> Below => [];

    internal void Bind(TreeRunner tree)
    {
        Tree = tree;
        tree.BindFields(this);
        foreach (var task in Below) task.Bind(tree);
        OnSetup();
    }

    internal TaskResult Tick()
    {
        if (!m_isRunning)
        {
            m_isRunning = true;
            OnStart();
        }
        var result = OnTick();
        if (!m_isRunning) return TaskResult.Running;    // stopped from inside: nothing after it may begin in this tick
        if (result != TaskResult.Running) Stop();
        return result;
    }

    internal void Stop()
    {
        if (!m_isRunning) return;
        m_isRunning = false;
        OnEnd();
    }

    /// <summary>Forgets the run without its <see cref="OnEnd"/>.</summary>
    internal void Drop()
    {
        m_isRunning = false;
        foreach (var task in Below) task.Drop();
    }
}

/// <summary>Answers at once and is only ever asked, at most once in a tick: it may remember or count time.</summary>
public abstract class TreeCondition : TreeTask
{
    protected abstract bool Holds();

    protected sealed override TaskResult OnTick() => Holds() ? TaskResult.Success : TaskResult.Failure;

    internal bool Ask() => Holds();
}
