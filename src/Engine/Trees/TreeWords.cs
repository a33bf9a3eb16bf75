namespace Quarnel.Engine;

/// <summary>The words in which trees are written; take them in with "using static".</summary>
public static class TreeWords
{
    /// <summary>Branches by rank: those above the running one are asked in every tick and may take over.</summary>
    public static TreeTask Watch(params TreeBranch[] branches) => new TreeWatch(branches);
    /// <summary>A branch whose conditions let it begin.</summary>
    public static TreeBranch When(params TreeCondition[] conditions) => new(conditions, asksToStay: false);
    /// <summary>A branch whose conditions are asked before each further tick as well.</summary>
    public static TreeBranch While(params TreeCondition[] conditions) => new(conditions, asksToStay: true);

    /// <summary>One after the other; a failure ends it.</summary>
    public static TreeTask Steps(params TreeTask[] children) => new TreeSequence(TaskResult.Failure, children);
    /// <summary>One after the other until one succeeds.</summary>
    public static TreeTask First(params TreeTask[] children) => new TreeSequence(TaskResult.Success, children);

    public static TreeCondition Is(string variable) => new IsTask { Variable = new Var(variable) };
    public static TreeCondition Not(TreeCondition condition) => new NotTask(condition);
    public static TreeCondition Any(params TreeCondition[] conditions) => new AnyTask(conditions);

    public static TreeTask Set(string variable, bool value) => new SetTask(value) { Variable = new Var(variable) };
    public static TreeTask Copy<T>(string to, string from) => new CopyTask<T> { To = new Var(to), From = new Var(from) };

    /// <summary>Lasts between so many seconds.</summary>
    public static TreeTask Wait(float least, float most) => new WaitTask(least, most);
    /// <summary>Succeeds however the child ends.</summary>
    public static TreeTask Try(TreeTask child) => new TryTask(child);
    /// <summary>Ends the child and fails when the time is over.</summary>
    public static TreeTask AtMost(float seconds, TreeTask child) => new AtMostTask(seconds, child);
    /// <summary>Begins the child anew in each tick while it fails, for so long; never cuts it off.</summary>
    public static TreeTask Insist(float seconds, TreeTask child) => new InsistTask(seconds, child);

    sealed class IsTask : TreeCondition
    {
        public Shared<bool> Variable = new();
        protected override bool Holds() => Variable.Value;
    }

    sealed class NotTask(TreeCondition child) : TreeCondition
    {
        readonly TreeTask[] m_below = [child];
        protected override ReadOnlySpan<TreeTask> Below => m_below;
        protected override bool Holds() => !child.Ask();
    }

    sealed class AnyTask(TreeCondition[] children) : TreeCondition
    {
        protected override ReadOnlySpan<TreeTask> Below => children;

        protected override bool Holds()
        {
            foreach (var child in children) if (child.Ask()) return true;
            return false;
        }
    }

    sealed class SetTask(bool value) : TreeTask
    {
        public Shared<bool> Variable = new();

        protected override TaskResult OnTick()
        {
            Variable.Value = value;
            return TaskResult.Success;
        }
    }

    sealed class CopyTask<T> : TreeTask
    {
        public Shared<T> To = new(), From = new();

        protected override TaskResult OnTick()
        {
            To.Value = From.Value;
            return TaskResult.Success;
        }
    }

    sealed class WaitTask(float least, float most) : TreeTask
    {
        float m_left;
        protected override void OnStart() => m_left = Rand.Float(least, most);
        protected override TaskResult OnTick() => (m_left -= Tree.Delta) > 0 ? TaskResult.Running : TaskResult.Success;
    }

    abstract class Wrapper(TreeTask child) : TreeTask
    {
        readonly TreeTask[] m_below = [child];
        protected TreeTask Child => child;
        protected override ReadOnlySpan<TreeTask> Below => m_below;
        protected override void OnEnd() => child.Stop();
    }

    sealed class TryTask(TreeTask child) : Wrapper(child)
    {
        protected override TaskResult OnTick() => Child.Tick() == TaskResult.Running ? TaskResult.Running : TaskResult.Success;
    }

    sealed class AtMostTask(float seconds, TreeTask child) : Wrapper(child)
    {
        float m_left;
        protected override void OnStart() => m_left = seconds;
        protected override TaskResult OnTick() => (m_left -= Tree.Delta) > 0 ? Child.Tick() : TaskResult.Failure;
    }

    sealed class InsistTask(float seconds, TreeTask child) : Wrapper(child)
    {
        float m_left;
        protected override void OnStart() => m_left = seconds;

        protected override TaskResult OnTick()
        {
            var result = Child.Tick();
            m_left -= Tree.Delta;
            return result == TaskResult.Failure && m_left > 0 ? TaskResult.Running : result;
        }
    }
}
