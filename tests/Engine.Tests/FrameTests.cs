/*
 * Checks what a component hears and in which order, by having Diary write one word for each
 * callback. The constructor of FrameTests puts a Diary on a new node, so "created enabled" is
 * noted before a test body begins. Tests drive frames with Step and read the words through Take,
 * which also clears them; a Take whose result is dropped only removes what came before the part
 * under test.
 */
namespace Quarnel.Tests;

public sealed class Diary : Component
{
    public readonly List<string> Lines = [];
    protected override void OnCreated() => Lines.Add("created");
    protected override void OnEnabled() => Lines.Add("enabled");
    protected override void OnFirstFrame() => Lines.Add("first");
    protected override void OnFrame() => Lines.Add("frame");
    protected override void OnLateFrame() => Lines.Add("late");
    protected override void OnDisabled() => Lines.Add("disabled");
    protected override void OnDestroyed() => Lines.Add("destroyed");

    /// <summary>
    /// Passes the name of Ring, not a delegate, so Ring is found by its name although it is
    /// private.
    /// </summary>
    public void Later(float delay) => Call(nameof(Ring), delay);
    void Ring() => Lines.Add("ring");
    public TaskHandle Do(IEnumerator<Wait> steps) => Run(steps);
    /// <summary>
    /// The two overloads differ in their parameter's type alone, so the argument of the message has
    /// to choose between them.
    /// </summary>
    void OnItem(string text) => Lines.Add("text " + text);
    void OnItem(int number) => Lines.Add("number " + number);
    void OnBroken() => throw new InvalidOperationException("broken on purpose");
}

public sealed class FrameTests : WorldTest
{
    readonly Diary m_diary;

    public FrameTests() => m_diary = new Node("A").Add<Diary>();

    string Take()
    {
        var all = string.Join(' ', m_diary.Lines);
        m_diary.Lines.Clear();
        return all;
    }

    [Fact]
    public void A_component_lives_through_its_frames_in_order()
    {
        Assert.Equal("created enabled", Take());
        Step(2);
        Assert.Equal("first frame late frame late", Take());
        // Destroy takes effect during the next Step. Until then the node does not equal null and
        // its component still gets a whole frame; afterwards m_diary equals null although its list
        // can still be read.
        Node.Destroy(m_diary.Node);
        Assert.True(m_diary.Node != null);
        Step();
        Assert.Equal("frame late disabled destroyed", Take());
        Assert.True(m_diary == null);
    }

    [Fact]
    public void Switching_off_and_on_within_a_frame_runs_it_once()
    {
        Step();
        Take();
        // Both callbacks come at once, and the two steps then give two "frame late" pairs, so
        // switching back on must not enter the component twice. "first" is not repeated.
        m_diary.Enabled = false;
        m_diary.Enabled = true;
        Step(2);
        Assert.Equal("disabled enabled frame late frame late", Take());
    }

    [Fact]
    public void A_delayed_call_waits_for_the_next_frame_and_runs_on_an_inactive_node()
    {
        Clock.Scale = 0;
        m_diary.Later(0);
        // Take below drops "disabled"; had the call rung at once, "ring" would be lost there too.
        m_diary.Node.Active = false;
        Take();
        Step();
        Assert.Equal("ring", Take());
    }

    [Fact]
    public void A_task_runs_its_first_step_at_once_and_ends_with_its_node()
    {
        IEnumerator<Wait> Steps()
        {
            m_diary.Lines.Add("one");
            yield return Wait.Seconds(0.15f);
            m_diary.Lines.Add("two");
            yield return Wait.FrameEnd;
            m_diary.Lines.Add("three");
            yield return Wait.Frame;
            m_diary.Lines.Add("never");
        }
        Step();
        Take();
        // With steps of 0.1 s the wait of 0.15 s is over in the second one: "two" falls between
        // frame and late, "three" after late. The last wait would end in a third frame, but the
        // node is inactive by then.
        var task = m_diary.Do(Steps());
        Assert.Equal("one", Take());
        Step();
        Assert.Equal("frame late", Take());
        Step();
        Assert.Equal("frame two late three", Take());
        m_diary.Node.Active = false;
        Step();
        Assert.True(task.Done);
        Assert.Equal("disabled", Take());
    }

    [Theory]
    [InlineData("x", "text x")]
    [InlineData(3, "number 3")]
    [InlineData(2.5f, "")]
    public void A_message_finds_the_fitting_overload(object arg, string heard)
    {
        Take();
        // The message starts at a child without a Diary and has to climb to the parent. 2.5f fits
        // neither overload and is dropped silently.
        new Node("below", m_diary.Node).SendUp("OnItem", arg);
        Assert.Equal(heard, Take());
    }

    [Fact]
    public void A_fault_in_one_component_is_logged_and_the_frame_goes_on()
    {
        // The exception must not get out of Send, or the test would end here.
        m_diary.Node.Send("OnBroken");
        Step();
        Expect("broken on purpose");
    }

    [Fact]
    public void Worlds_run_side_by_side()
    {
        Parallel.For(0, 32, i =>
        {
            var world = new World();
            var before = World.Enter(world);
            var diary = new Node("N" + i).Add<Diary>();
            for (var f = 0; f < 100; f++) world.Step(0.1f);
            // 203 is created, enabled and first, plus 100 times frame and late.
            Assert.Equal(203, diary.Lines.Count);
            // Thread pool threads are used again, so the world that was current before is put
            // back.
            World.Enter(before);
        });
    }
}
