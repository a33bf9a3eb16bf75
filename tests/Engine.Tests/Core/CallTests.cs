/*
 * Checks calls that a component books by method name and that come in a later frame. The
 * constructor switches the diary off and empties it, so that Take returns only what the booked
 * calls wrote. Step moves the clock, by 0.1 s a frame unless told otherwise.
 */
namespace Quarnel.Tests;

public sealed class CallTests : WorldTest
{
    readonly Diary m_diary;

    public CallTests()
    {
        m_diary = new Node("A").Add<Diary>();
        m_diary.Enabled = false;
        m_diary.Take();
    }

    [Fact]
    public void A_call_without_delay_comes_in_the_next_frame_though_time_stands_still_and_the_node_is_off()
    {
        Clock.Scale = 0;
        m_diary.Call("Ring");
        m_diary.Node.Active = false;
        Assert.Equal("", m_diary.Take());
        Step();
        Assert.Equal("ring", m_diary.Take());
        Step();
        Assert.Equal("", m_diary.Take());
    }

    [Fact]
    public void What_a_call_arms_waits_for_the_frame_after()
    {
        m_diary.Call("Chain");
        Step();
        Assert.Equal("chain", m_diary.Take());
        // Chain books Ring while the calls of a frame are being made; Ring must not slip into that
        // same frame.
        Step();
        Assert.Equal("ring", m_diary.Take());
    }

    [Fact]
    public void Calls_of_one_frame_come_by_their_times()
    {
        m_diary.Call("Ring", 0.3f);
        m_diary.Call("Ding", 0.2f);
        m_diary.Call("Ring", 0.1f);
        Step(delta: 0.5f);
        Assert.Equal("ring ding ring", m_diary.Take());
    }

    [Fact]
    public void A_name_may_wait_several_times_and_is_cancelled_at_once()
    {
        m_diary.Call("Ring", 0.1f);
        m_diary.Call("Ring", 0.2f);
        m_diary.Call("Ding", 0.2f);
        Step(delta: 0.1f);
        Assert.True(m_diary.IsPending("Ring"));
        // The first Ring has come at 0.1 s. Cancelling removes the second but leaves Ding, which
        // is due at the same time.
        m_diary.CancelCalls("Ring");
        Assert.False(m_diary.IsPending("Ring"));
        Step(3);
        Assert.Equal("ring ding", m_diary.Take());
    }

    [Fact]
    public void Destruction_ends_them()
    {
        m_diary.Call("Ring", 0.1f);
        Node.DestroyNow(m_diary.Node);
        Assert.False(m_diary.IsPending("Ring"));
        // Throws away whatever the destruction itself wrote.
        m_diary.Take();
        Step(3);
        Assert.Equal("", m_diary.Take());
    }

    [Fact]
    public void A_name_without_a_method_is_an_error()
    {
        m_diary.Call("Rign");
        Step();
        Expect("no method \"Rign\"");
    }
}
