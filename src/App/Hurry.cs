using System.Diagnostics;

namespace Quarnel.Cli;

/// <summary>
/// Loading counts its waits in frames, some hundred of them. So that they don't each last as long as a picture,
/// the time between two pictures is filled with frames that nobody sees.
/// </summary>
sealed class Hurry
{
    static readonly TimeSpan BETWEEN_PICTURES = TimeSpan.FromMilliseconds(8), LONGEST = TimeSpan.FromMilliseconds(100);

    long m_begun, m_ended = Stopwatch.GetTimestamp();
    TimeSpan m_allowed;

    /// <summary>The frame that runs now has no picture.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Where pictures are slow, as without a graphics card, they get no more than half of the time.</summary>
    public void Begin()
    {
        m_begun = Stopwatch.GetTimestamp();
        var picture = Stopwatch.GetElapsedTime(m_ended, m_begun);
        m_allowed = picture < BETWEEN_PICTURES * 3 ? BETWEEN_PICTURES : picture < LONGEST ? picture : LONGEST;
    }

    /// <summary>Whether another frame fits. Between two of them the threads that read and answer get the processor.</summary>
    public bool HasTime()
    {
        if (Stopwatch.GetElapsedTime(m_begun) >= m_allowed) return false;
        if (IsOn) Thread.Sleep(1);
        return IsOn = true;
    }

    public void End() => (IsOn, m_ended) = (false, Stopwatch.GetTimestamp());
}
