using System.Diagnostics;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Tells the log when each step of the start was over, counted from the birth of the process, and how long a picture had to wait at most.</summary>
sealed class StartTimes
{
    readonly Queue<(string Name, Func<bool> IsOver, Action? Then)> m_awaited = [];
    readonly TimeSpan m_beforeMain;
    readonly long m_begun = Stopwatch.GetTimestamp();
    TimeSpan m_last, m_longest;
    int m_frames;

    public StartTimes()
    {
        using var process = Process.GetCurrentProcess();
        m_beforeMain = DateTime.Now - process.StartTime - Stopwatch.GetElapsedTime(m_begun);
    }

    /// <summary>A step that is over now.</summary>
    public void Tell(string step) => Tell(step, m_beforeMain + Stopwatch.GetElapsedTime(m_begun));

    /// <summary>What the runtime did before it called the program.</summary>
    public void TellRuntime() => Tell("runtime", m_beforeMain);

    /// <summary>A step that takes frames. Steps end in the order in which they are awaited.</summary>
    public void Await(string step, Func<bool> isOver, Action? then = null) => m_awaited.Enqueue((step, isOver, then));

    public void CountFrame(TimeSpan sincePicture)
    {
        m_frames++;
        if (sincePicture > m_longest) m_longest = sincePicture;
        while (m_awaited.TryPeek(out var step) && step.IsOver())
        {
            Tell(m_awaited.Dequeue().Name);
            step.Then?.Invoke();
        }
    }

    void Tell(string step, TimeSpan now)
    {
        var frames = m_frames == 0 ? "" : $", {m_frames} frames, longest hitch {m_longest.TotalMilliseconds:0} ms";
        Log.Info($"Start: {step} at {now.TotalMilliseconds:0} ms, took {(now - m_last).TotalMilliseconds:0} ms{frames}");
        m_last = now;
        m_longest = TimeSpan.Zero;
        m_frames = 0;
    }
}
