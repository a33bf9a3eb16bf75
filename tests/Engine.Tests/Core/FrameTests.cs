/*
 * Checks when and in which order the engine calls components during a frame, and what happens to
 * that order on faults, removal, switching and closing. The constructor puts a Diary on node A, so
 * its list begins with "created enabled" unless a test takes that away first. Tests then advance
 * the world with Step and compare the Diary's words or a string built by Puppets. Hooks set with
 * World.Frame.On look in between the phases of one frame.
 */
namespace Quarnel.Tests;

public sealed class FrameTests : WorldTest
{
    readonly Diary m_diary;

    public FrameTests() => m_diary = new Node("A").Add<Diary>();

    [Fact]
    public void A_component_lives_through_its_frames_in_order()
    {
        Assert.Equal("created enabled", m_diary.Take());
        Step(2);
        Assert.Equal("first frame late frame late", m_diary.Take());
        // Destroying a node waits for the removal at the end of a frame: the node is still there
        // on the next line, and its Diary gets one more "frame late" before "disabled destroyed".
        Node.Destroy(m_diary.Node);
        Assert.True(m_diary.Node != null);
        Step();
        Assert.Equal("frame late disabled destroyed", m_diary.Take());
        // The C# object outlives its component: comparing it with null is true by now, yet Take
        // still works on it. OrNone turns it into a real null.
        Assert.True(m_diary == null);
        Assert.Null(m_diary.OrNone());
    }

    /// <summary>
    /// Throws on writing a line, so the log's output fails while a fault is being reported.
    /// </summary>
    sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? line) => throw new IOException("no room");
    }

    [Fact]
    public void Frames_go_on_after_a_fault_also_when_the_log_finds_no_room()
    {
        Log.Output = new FullDisk();
        World.Frame.On(Phase.Input, () => throw new InvalidOperationException("broken step"));
        Step();
        Expect("broken step");
        Assert.Equal("created enabled first frame late", m_diary.Take());
    }

    [Fact]
    public void On_an_inactive_node_everything_waits_for_the_first_activation()
    {
        // Add on an inactive node calls nothing, not even OnCreated; the first activation makes up
        // for it at once, without a Step.
        var node = new Node("off") { Active = false };
        var diary = node.Add<Diary>();
        Step();
        Assert.Equal("", diary.Take());
        node.Active = true;
        Assert.Equal("created enabled", diary.Take());
        Step();
        Assert.Equal("first frame late", diary.Take());
    }

    [Fact]
    public void Switching_off_and_on_within_a_frame_runs_it_once()
    {
        Step();
        m_diary.Take();
        m_diary.Enabled = false;
        m_diary.Enabled = true;
        Step(2);
        // Switching back on brings "enabled" but no second "first", and the component isn't lined
        // up twice: two steps give two pairs of "frame late".
        Assert.Equal("disabled enabled frame late frame late", m_diary.Take());
    }

    [Fact]
    public void Whoever_is_made_in_a_frame_starts_in_the_next()
    {
        Diary? made = null;
        // The ??= makes the Diary in the first frame and leaves it alone in later ones. It is
        // created and enabled at once, but its first frame waits for the next Step.
        new Node("maker").Add<Puppet>().Framed = _ => made ??= new Node("made").Add<Diary>();
        Step();
        Assert.Equal("created enabled", made!.Take());
        Step();
        Assert.Equal("first frame late", made.Take());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_lines_up_anew_comes_last_from_the_next_frame_on(bool restsMeanwhile)
    {
        var order = "";
        Puppet Make(string name)
        {
            var puppet = new Node(name).Add<Puppet>();
            puppet.Framed = _ => order += name;
            return puppet;
        }
        var first = Make("a");
        Make("b");
        Step();
        // The new place counts from this call on: a goes behind b but stays ahead of c, which is
        // made afterwards. If a rests in the second step, that gives "bc" instead of "bac"; the
        // third gives "bac" either way, so resting doesn't cost the place.
        first.LineUpAnew();
        first.Enabled = !restsMeanwhile;
        Make("c");
        Step();
        first.Enabled = true;
        Step();
        Assert.Equal("ab" + (restsMeanwhile ? "bc" : "bac") + "bac", order);
    }

    [Fact]
    public void All_late_frames_follow_all_frames_and_calls_run_between()
    {
        var second = new Node("B").Add<Diary>();
        Step();
        m_diary.Take();
        second.Take();
        var order = new List<string>();
        // Take empties the diaries, so each hook sees just what came since the one before. Both
        // frames are noted when the Frames hook runs, "ring" arrives by the Calls hook, and both
        // late frames by the Removal hook.
        World.Frame.On(Phase.Frames, () => order.Add(m_diary.Take() + "/" + second.Take()));
        World.Frame.On(Phase.Calls, () => order.Add(m_diary.Take()));
        World.Frame.On(Phase.Removal, () => order.Add(m_diary.Take() + "/" + second.Take()));
        m_diary.Call("Ring");
        Step();
        Assert.Equal(["frame/frame", "ring", "late/late"], order);
    }

    [Fact]
    public void Fixed_steps_follow_game_time_however_long_the_frames_are()
    {
        var steps = 0;
        World.Frame.On(Phase.FixedStep, () => steps++);
        // 100 frames of 0.005 s are 0.5 s of game time, which at 0.02 s a step makes 25. The
        // single long frame of 0.5 s has to catch up with 25 more. The ranges leave room for one
        // step lost to rounding.
        Step(frames: 100, delta: 0.005f);
        Assert.InRange(steps, 24, 25);
        Step(frames: 1, delta: 0.5f);
        Assert.InRange(steps, 49, 50);
        // With the scale at 0 game time stands still, so ten further frames add no fixed step.
        Clock.Scale = 0;
        Step(frames: 10);
        Assert.InRange(steps, 49, 50);
    }

    [Fact]
    public void A_component_destroyed_by_itself_is_neither_called_nor_found_any_more()
    {
        var node = m_diary.Node;
        Step();
        m_diary.Take();
        // Unlike a destroyed node, a component destroyed by itself gets no further frame: Get
        // passes over it at once and finds the heir, and the Step brings just "disabled
        // destroyed".
        Node.Destroy(m_diary);
        var heir = node.Add<Diary>();
        Assert.Same(heir, node.Get<Diary>());
        Step();
        Assert.Equal("disabled destroyed", m_diary.Take());
        Assert.Same(heir, Assert.Single(node.Components));
    }

    [Fact]
    public void A_component_may_remove_itself_while_it_is_created()
    {
        // The node must be inactive here, or OnCreated would have run inside Add, before the
        // delegate could be set.
        var node = new Node("N") { Active = false };
        var puppet = node.Add<Puppet>();
        puppet.Created = Node.DestroyNow;
        var diary = node.Add<Diary>();
        node.Active = true;
        Assert.True(puppet == null);
        // The Diary comes after the Puppet that vanishes during activation; it must not be skipped
        // when the list of components shrinks.
        Assert.Equal("created enabled", diary.Take());
    }

    [Fact]
    public void A_fault_in_one_component_is_logged_and_the_frame_goes_on()
    {
        new Node("bad").Add<Puppet>().Framed = _ => throw new InvalidOperationException("first fault");
        // Added after the faulty component, so its words prove that the calls went on past the
        // exception.
        var after = new Node("after").Add<Diary>();
        after.Take();
        Step();
        Expect("first fault");
        Assert.Equal("first frame late", after.Take());
    }

    [Fact]
    public void Reversed_order_turns_the_calls_round()
    {
        var order = "";
        // The first step calls a, b, c and the second c, b, a, which makes "abccba".
        foreach (var name in new[] { "a", "b", "c" }) new Node(name).Add<Puppet>().Framed = puppet => order += puppet.Node.Name;
        Step();
        World.ReverseOrder = true;
        Step();
        Assert.Equal("abccba", order);
    }

    [Fact]
    public void What_other_threads_hand_over_runs_here_at_the_next_frames_start()
    {
        var seen = new List<string>();
        new Node("N").Add<Puppet>().Framed = _ => seen.Add("frame");
        var other = new Thread(() =>
        {
            World.Post(() => throw new InvalidOperationException("handed over"));
            World.Post(() => { seen.Add(Scene.Find("N")!.Name); World.Post(() => seen.Add("again")); });
        });
        other.Start();
        // Joining makes sure both actions are handed over before the first Step.
        other.Join();
        Step(2);
        Expect("handed over");
        // The exception in the first action doesn't hold up the second. What an action posts while
        // it runs waits for the next frame, hence "again" after the first "frame" and before the
        // second.
        Assert.Equal(["N", "frame", "again", "frame"], seen);
    }

    [Fact]
    public void Closing_lets_everybody_hear_of_the_end_first_and_then_ends_all()
    {
        var other = new Node("B").Add<Diary>();
        other.Take();
        m_diary.Take();
        World.Close();
        // Both diaries are read after closing. Each has "quit" ahead of "disabled destroyed".
        Assert.Equal("quit disabled destroyed", m_diary.Take());
        Assert.Equal("quit disabled destroyed", other.Take());
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void Steady_frames_make_no_garbage()
    {
        HttpCall.Get("file:///nowhere");
        Scene.Load("Test city", add: true, slowly: true);
        // The Diary has to go, since its list grows with every frame and would allocate.
        Node.DestroyNow(m_diary.Node);
        for (var i = 0; i < 100; i++) new Node("N").Add<Steady>();
        // Lets the world settle before the measuring, so that what is allocated once at the start
        // doesn't count.
        Step(200);
        Assert.Equal(0, Garbage(() => Step(100)));
    }

    /// <summary>
    /// Keeps a task, a call that renews itself, a message and a move going, so the measured frames
    /// have work of these kinds to do.
    /// </summary>
    sealed class Steady : Component
    {
        protected override void OnCreated() { Run(Steps()); Again(); }
        protected override void OnFrame() => Node.SendUp("OnTap");
        void Again() => Call(nameof(Again), 0.15f);
        void OnTap() => Node.LocalPosition += new System.Numerics.Vector3(Node.Position.X + 1);
        static IEnumerator<Wait> Steps() { while (true) yield return Wait.Seconds(0.15f); }
    }

    [Fact]
    public void Worlds_run_side_by_side()
    {
        Parallel.For(0, 32, i =>
        {
            var world = new World();
            // Enter returns the world that was current before; it is put back at the end because
            // the pool's threads serve several rounds.
            var before = World.Enter(world);
            var diary = new Node("N" + i).Add<Diary>();
            for (var f = 0; f < 100; f++)
            {
                Settings.Set("frame", f);
                // The message goes to the copy, whose Diary is its own, so it adds no word to the
                // first one.
                diary.Node.Copy().Send("OnItem", i);
                world.Step(0.1f);
            }
            // Three words for "created enabled first" and 100 times "frame late" make 203. The
            // root holds the first node and its 100 copies.
            Assert.Equal(203, diary.Take().Split(' ').Length);
            Assert.Equal(99, Settings.Int("frame"));
            Assert.Equal(101, world.Root.Children.Count);
            World.Enter(before);
        });
    }
}
