using System.Diagnostics;

namespace Quarnel.Cli;

/// <summary>
/// Loading counts its waits in frames, some hundred of them. So that they don't each last as long as a picture,
/// the time between two pictures is filled with frames that nobody sees.
/// </summary>
sealed class Hurry
{
    static readonly TimeSpan BETWEEN_PICTURES = TimeSpan.FromMilliseconds(8);
    static readonly TimeSpan SLOW_PICTURE = TimeSpan.FromMilliseconds(25);
    static readonly TimeSpan LONGEST = TimeSpan.FromMilliseconds(100);

    long m_begun, m_drawn = Stopwatch.GetTimestamp();
    TimeSpan m_allowed;

    /// <summary>The last frame had no picture.</summary>
    public bool IsOn { get; private set; }

    /// <summary>How long the game has worked since its last picture was shown.</summary>
    public TimeSpan SincePicture => Stopwatch.GetElapsedTime(m_begun);

    /// <summary>The last picture is shown. Where that takes long, as without a graphics card, pictures get no more than half of the time.</summary>
    public void Begin()
    {
        m_begun = Stopwatch.GetTimestamp();
        var picture = Stopwatch.GetElapsedTime(m_drawn, m_begun);
        if (picture < SLOW_PICTURE) m_allowed = BETWEEN_PICTURES;
        else m_allowed = picture < LONGEST ? picture : LONGEST;
    }

    /// <summary>Asked where a frame would draw.</summary>
    public bool SkipsPicture(bool isLoading)
    {
        IsOn = isLoading && SincePicture < m_allowed;
        if (!IsOn) m_drawn = Stopwatch.GetTimestamp();
        return IsOn;
    }
}
