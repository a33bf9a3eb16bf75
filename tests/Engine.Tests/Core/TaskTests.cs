/*
 * Checks tasks, which are iterators that a component runs and that yield what they wait for. The
 * constructor takes the Diary past its first frame and empties it, so a Step alone adds "frame
 * late". Tests start a task with Run, advance with Step, and see from where its notes fall between
 * "frame" and "late" at which point of the frame it went on.
 */
namespace Quarnel.Tests;

public sealed class TaskTests : WorldTest
{
    readonly Diary m_diary;

    public TaskTests()
    {
        m_diary = new Node("A").Add<Diary>();
        Step();
        m_diary.Take();
    }

    /// <summary>
    /// Leaves out the frames in which nothing came between "frame" and "late". Tests that care
    /// about the point within a frame use Take itself.
    /// </summary>
    string Taken => m_diary.Take().Replace("frame late", "").Trim();

    /// <summary>
    /// Notes a word, then waits, for each pair in turn, and notes "end" after the last wait.
    /// Without pairs it is over on its first step.
    /// </summary>
    IEnumerator<Wait> Steps(params (string Note, Wait Then)[] steps)
    {
        foreach (var (note, then) in steps)
        {
            m_diary.Note(note);
            yield return then;
        }
        m_diary.Note("end");
    }

    [Fact]
    public void Its_first_step_runs_at_once_and_each_wait_keeps_its_time()
    {
        var task = m_diary.Run(Steps(("one", Wait.Seconds(0.15f)), ("two", Wait.FrameEnd), ("three", Wait.Frame)));
        Assert.Equal("one", Taken);
        Step();
        Assert.Equal("", Taken);
        Step();
        // One step is too short for 0.15 s, two are enough. Timed waits go on between "frame" and
        // "late", FrameEnd after "late", and the wait for a frame begun there ends in the next
        // one.
        Assert.Equal("frame two late three", m_diary.Take());
        Step();
        Assert.Equal("frame end late", m_diary.Take());
        Assert.True(task.Done);
    }

    [Fact]
    public void Game_time_stands_still_with_its_scale_and_real_time_does_not()
    {
        Clock.Scale = 0;
        // A wait of 0 s ends in the next frame even though game time stands still.
        m_diary.Run(Steps(("game", Wait.Seconds(0))));
        m_diary.Run(Steps(("real", Wait.RealSeconds(0.15f))));
        Assert.Equal("game real", Taken);
        Step();
        Assert.Equal("frame end late", m_diary.Take());
        Step();
        Assert.Equal("frame end late", m_diary.Take());
    }

    [Fact]
    public void An_inactive_node_ends_its_tasks_for_good_but_a_disabled_component_does_not()
    {
        m_diary.Run(Steps(("one", Wait.Frame)));
        m_diary.Enabled = false;
        Step();
        // The disabled component gets no more frames, yet its task ends.
        Assert.Equal("one disabled end", m_diary.Take());
        var task = m_diary.Run(Steps(("one", Wait.Frame)));
        m_diary.Node.Active = false;
        Assert.True(task.Done);
        m_diary.Node.Active = true;
        Step(3);
        // The component is still disabled, so the node's return brings no word; the task that was
        // cut off doesn't come back either.
        Assert.Equal("one", m_diary.Take());
    }

    [Fact]
    public void A_task_that_switches_its_own_node_off_and_on_ends_with_that_step()
    {
        IEnumerator<Wait> Blink()
        {
            m_diary.Node.Active = false;
            m_diary.Node.Active = true;
            yield return Wait.Frame;
            m_diary.Note("never");
        }
        // The node is active again by the time of the yield, so a look at its state there wouldn't
        // do: switching off has ended the task already.
        Assert.True(m_diary.Run(Blink()).Done);
        Step(2);
        Assert.DoesNotContain("never", m_diary.Take());
    }

    [Fact]
    public void On_an_inactive_node_none_starts()
    {
        m_diary.Node.Active = false;
        Assert.True(m_diary.Run(Steps(("one", Wait.Frame))).Done);
        Expect("can't start a task");
        // Not even the first step runs, or "one" would be here. Run still returns a handle, and it
        // is done.
        Assert.Equal("disabled", m_diary.Take());
    }

    [Fact]
    public void What_is_over_already_is_not_waited_for()
    {
        var over = m_diary.Run(Steps());
        m_diary.Run(Steps(("two", Wait.For(over))));
        // All of this happens without a Step.
        Assert.Equal("end two end", Taken);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_waits_for_a_task_goes_on_in_the_frame_in_which_it_ends(bool innerFirst)
    {
        IEnumerator<Wait> Outer(TaskHandle? inner)
        {
            yield return Wait.Frame;
            // With an inner task given, it was started before the outer one; otherwise it starts
            // here, after it. The outer one must go on in the frame of the inner one's "end" in
            // either order.
            yield return Wait.For(inner ?? m_diary.Run(Steps(("in", Wait.Frame))));
            m_diary.Note("out");
        }
        m_diary.Run(Outer(innerFirst ? m_diary.Run(Steps(("in", Wait.Seconds(0.15f)))) : null));
        Step(2);
        // The Replace swaps the first frame's words: "in" comes before that frame if the inner
        // task is already running, or within it if the outer one starts it.
        Assert.Equal("in frame late frame end out late".Replace("in frame late", innerFirst ? "in frame late" : "frame in late"), m_diary.Take());
    }

    [Fact]
    public void A_nested_task_that_fails_counts_as_over()
    {
        IEnumerator<Wait> Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("on purpose");
        }
        m_diary.Run(Steps(("one", Wait.For(m_diary.Run(Fail())))));
        Step();
        Expect("on purpose");
        // The failure is logged and the waiting task goes on in the same frame.
        Assert.Equal("one frame end late", m_diary.Take());
    }

    [Fact]
    public void Whoever_waits_for_the_frames_end_finds_destroyed_objects_gone()
    {
        var doomed = new Node("B");
        IEnumerator<Wait> Watch()
        {
            Node.Destroy(doomed);
            // Destroy waits for the removal, so "there" is right now and "gone" after the frame's
            // end; "early" would mean a removal too soon.
            m_diary.Note(doomed == null ? "early" : "there");
            yield return Wait.FrameEnd;
            m_diary.Note(doomed == null ? "gone" : "late");
        }
        m_diary.Run(Watch());
        Step();
        Assert.Equal("there frame late gone", m_diary.Take());
    }

    [Fact]
    public void A_stopped_task_leaves_through_its_finally()
    {
        IEnumerator<Wait> Guarded()
        {
            try { yield return Wait.Seconds(10); }
            finally { m_diary.Note("left"); }
        }
        m_diary.Run(Guarded()).Stop();
        // Stop leaves the iterator at its yield and runs the finally before it returns, with no
        // Step needed.
        Assert.Equal("left", m_diary.Take());
    }
}
