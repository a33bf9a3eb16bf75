/*
 * Checks the delayed calls of the shared Invoker: when they run, how they are cancelled and what a
 * failing one does to the rest.
 */
namespace Quarnel.Tests;

public sealed class InvokerTests : WorldTest
{
    readonly List<string> m_heard = [];

    [Fact]
    public void Calls_come_in_real_time_once_and_not_before_the_next_frame()
    {
        // Stops game time, so the calls can only come if their delay is measured in real time.
        Clock.Scale = 0;
        var entry = Invoker.Instance.Invoke(() => m_heard.Add("late"), 0.25f);
        Invoker.Instance.Invoke(() => m_heard.Add("soon"), 0);
        Assert.Empty(m_heard);
        Step();
        Assert.Equal(["soon"], m_heard);
        Step(5);
        Assert.Equal(["soon", "late"], m_heard);
        // An entry that has already run can no longer be cancelled.
        Assert.False(Invoker.Instance.CancelInvoke(entry));
    }

    [Fact]
    public void A_failing_call_does_not_stop_the_others()
    {
        // Queued first, so that the other call runs only if the exception is caught for each call.
        Invoker.Instance.Invoke(() => throw new InvalidOperationException("planted"), 0);
        Invoker.Instance.Invoke(() => m_heard.Add("other"), 0);
        var cancelled = Invoker.Instance.Invoke(() => m_heard.Add("cancelled"), 0);
        Assert.True(Invoker.Instance.CancelInvoke(cancelled));
        Step(2);
        Expect("planted");
        Assert.Equal(["other"], m_heard);
    }
}
