using Quarnel.Engine;
using Xunit;

namespace Quarnel.Tests;

/// <summary>A fresh World on the test's thread; an error that nobody expected fails the test.</summary>
public abstract class WorldTest : IDisposable
{
    const int MOST_ROUNDS = 20;

    readonly World? m_before;
    readonly List<string> m_errors = [];

    protected WorldTest()
    {
        World = new World();
        m_before = World.Enter(World);
        Log.Output = TextWriter.Null;
        Log.OnMessage += (text, stack, kind) => { if (kind >= LogKind.Error) m_errors.Add(kind == LogKind.Exception ? stack : text); };
    }

    protected World World { get; }

    protected void Step(int frames = 1, float delta = 0.1f)
    {
        for (var i = 0; i < frames; i++) World.Step(delta);
    }

    /// <summary>
    /// The bytes that a call leaves for the collector each time. What the runtime itself allocates now and then does not count;
    /// beside many other tests that can go on for some rounds.
    /// </summary>
    protected static long Garbage(Action call)
    {
        var least = long.MaxValue;
        for (var round = 0; round < MOST_ROUNDS && least > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            call();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }

    /// <summary>Where chance decides how often something is logged.</summary>
    protected void ForgetErrors(string part) => m_errors.RemoveAll(e => e.Contains(part));

    protected void Expect(string part) => Assert.Equal(1, m_errors.RemoveAll(e => e.Contains(part)));

    public virtual void Dispose()
    {
        World.Enter(m_before);
        Assert.True(m_errors.Count == 0, string.Join('\n', m_errors.Distinct()));
        GC.SuppressFinalize(this);
    }
}
