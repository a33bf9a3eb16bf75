/*
 * Compares the exact order in which a TreeRunner begins, asks and ends the tasks of a tree with
 * the order expected. Act and Asked write short marks into the shared m_log: + for a start, - for
 * an end, ? for a question. Run binds a tree to a new runner and empties the log; Tick steps the
 * world and hands back the marks written since. A case therefore calls Run first and then reads
 * its ticks in order, and a mark that is missing tells as much as one that is there.
 */
using static Quarnel.Engine.TreeWords;

namespace Quarnel.Tests;

/// <summary>Trees of named steps that write down what the runner does with them.</summary>
public sealed class TreeTests : WorldTest
{
    readonly List<string> m_log = [];
    TreeRunner m_tree = null!;

    /// <summary>Runs for some ticks, then ends as it is told.</summary>
    sealed class Act(List<string> log, string name, int ticks = int.MaxValue, bool fails = false) : TreeTask
    {
        int m_left;
        protected override void OnSetup() => log.Add("setup " + name);
        protected override void OnStart() { m_left = ticks; log.Add("+" + name); }
        protected override void OnEnd() => log.Add("-" + name);
        /// <summary>
        /// Counts down before it compares: with ticks 1 the first tick reaches 0 and ends, with 2
        /// the first runs on and the second ends. OnStart refills the count, so a task begun again
        /// lasts as long as before.
        /// </summary>
        protected override TaskResult OnTick() => --m_left > 0 ? TaskResult.Running : fails ? TaskResult.Failure : TaskResult.Success;
    }

    sealed class Asked(List<string> log, string variable) : TreeCondition
    {
        public Shared<bool> Flag = new Var(variable);
        protected override bool Holds() { log.Add("?" + variable); return Flag.Value; }
    }

    sealed class StopsTree : TreeTask
    {
        /// <summary>
        /// Success would take Steps on to its next task, so it is the stop alone that can hold that
        /// task back.
        /// </summary>
        protected override TaskResult OnTick() { Tree.Stop(); return TaskResult.Success; }
    }

    TreeTask Do(string name, int ticks = int.MaxValue, bool fails = false) => new Act(m_log, name, ticks, fails);
    TreeCondition Ask(string variable) => new Asked(m_log, variable);

    void Run(Func<TreeTask> build)
    {
        m_tree = new Node("Tree").Add<TreeRunner>();
        m_tree.Asset = new TreeAsset(build);
        m_tree.Set("Off", false);
        // Drops the setup marks written while the tree was bound; otherwise they would stand in
        // front of the first Tick's result.
        m_log.Clear();
    }

    string Tick(int frames = 1)
    {
        Step(frames);
        var all = string.Join(' ', m_log);
        m_log.Clear();
        return all;
    }

    [Fact]
    public void Steps_go_on_within_a_tick_and_a_finished_tree_begins_again_in_the_next_frame()
    {
        Run(() => Steps(Do("a", 1), Do("b", 2)));
        Assert.Equal("+a -a +b", Tick());
        Assert.Equal("-b", Tick());
        Assert.Equal("+a -a +b", Tick());
    }

    [Fact]
    public void A_branch_above_takes_over_and_the_old_one_ends_first()
    {
        Run(() => Watch(When(Ask("Death")).Do(Do("die")), When(Ask("March")).Do(Do("march")), When(Ask("Never")).Do(Do("idle"))));
        m_tree.Set("March", true);
        Assert.Equal("?Death ?March +march", Tick());
        Assert.Equal("?Death", Tick());                 // neither itself nor what lies below is asked
        // When is asked to let a branch begin, not to keep it: march runs on without its variable
        // until Death takes over.
        m_tree.Set("March", false);
        Assert.Equal("?Death", Tick());
        m_tree.Set("Death", true);
        Assert.Equal("?Death -march +die", Tick());
    }

    [Fact]
    public void While_asks_before_each_tick_and_a_no_goes_on_below_at_once()
    {
        // While is asked again as its branch runs, so ?Target also stands in the second tick,
        // where nothing begins or ends.
        Run(() => Watch(While(Ask("Target")).Do(Do("fight")), When().Do(Do("idle"))));
        m_tree.Set("Target", true);
        Assert.Equal("?Target +fight", Tick());
        Assert.Equal("?Target", Tick());
        m_tree.Set("Target", false);
        Assert.Equal("?Target -fight +idle", Tick());
    }

    [Fact]
    public void A_failed_branch_leaves_the_tick_to_those_below()
    {
        // The success of b settles the tick, so c is not begun although it has no condition.
        Run(() => Watch(When().Do(Do("a", 1, fails: true)), When().Do(Do("b", 1)), When().Do(Do("c"))));
        Assert.Equal("+a -a +b -b", Tick());
    }

    [Fact]
    public void First_tries_until_one_succeeds()
    {
        Run(() => First(Do("a", 1, fails: true), Do("b", 1), Do("c", 1)));
        Assert.Equal("+a -a +b -b", Tick());
    }

    [Fact]
    public void Helpers_keep_their_times()
    {
        // At 0.1 s a frame, 0.25 s is used up in the third frame, counting the one a helper begins
        // in. So long is cut off in frame 3, no is tried in frames 3, 4 and 5, and its failure
        // then ends Steps before never. Try keeps the cut-off of long from ending them earlier.
        Run(() => Steps(Try(AtMost(0.25f, Do("long"))), Insist(0.25f, Do("no", 1, fails: true)), Do("never")));
        Assert.Equal("+long", Tick(2));
        Assert.Equal("-long +no -no", Tick());
        Assert.Equal("+no -no +no -no", Tick(2));
        Assert.Equal("+long", Tick());                  // failed as a whole, begins again
    }

    [Fact]
    public void Switching_off_drops_the_run_without_its_end_and_keeps_the_variables()
    {
        Run(() => Watch(When(Is("Go")).Do(Do("a"))));
        m_tree.Set("Go", true);
        Assert.Equal("+a", Tick());
        m_tree.Node.Active = false;
        m_tree.Node.Active = true;
        // No -a stands before the +a, while Stop below does write one. That a begins at all shows
        // Go is still true.
        Assert.Equal("+a", Tick());
        m_tree.Stop();
        Assert.Equal("-a +a", Tick());
    }

    [Fact]
    public void A_tree_stopped_from_inside_begins_nothing_more_in_that_tick()
    {
        Run(() => Steps(new StopsTree(), Do("after")));
        Assert.Equal("", Tick(3));
    }

    [Fact]
    public void Each_binding_has_its_own_tasks_and_all_share_the_globals()
    {
        var built = 0;
        var asset = new TreeAsset(() => { built++; return Watch(When(Ask("Own")).Do(Copy<bool>("Own", "Own"))); });
        var one = new Node("one").Add<TreeRunner>();
        var two = new Node("two").Add<TreeRunner>();
        one.Asset = two.Asset = asset;
        one.Set("Own", true);
        // Own was set on one runner; the other knows the variable from its tree and still has it
        // false.
        Assert.Equal(false, two.Variable("Own")!.GetValue());
        // The factory ran once for each runner, not once for the asset they share.
        Assert.Equal(2, built);
        TreeVariables.Global.Set("ManorBoundary", 5);
        Assert.Equal(5, TreeVariables.Global.Find("ManorBoundary")!.GetValue());
    }
}
