using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Quarnel.Desktop;

/// <summary>Keeps pictures apart where the screen itself does not make the program wait.</summary>
sealed unsafe class Pace
{
    const int WITHOUT_SCREEN = 60;
    const int SLOW = 30;
    const int UNSEEN = 20;

    long m_due;

    public int Wished { get; set; }

    public void Wait(SDL_Window* window, bool isHidden)
    {
        var rate = Wished > 0 ? Wished : ScreenRate(window);
        if (isHidden) rate = Math.Min(rate, UNSEEN);
        var now = Stopwatch.GetTimestamp();
        m_due = Math.Max(m_due + (long)(Stopwatch.Frequency / rate), now - Stopwatch.Frequency / 10);
        var left = Stopwatch.GetElapsedTime(now, m_due);
        if (left <= TimeSpan.Zero) return;
        if (rate >= SLOW) SDL_DelayPrecise((ulong)left.TotalNanoseconds);
        else if (SDL_WaitEventTimeout(null, (int)left.TotalMilliseconds)) m_due = Stopwatch.GetTimestamp();     // an idle game wakes at once
    }

    /// <summary>A little faster than the screen, which then sets the pace.</summary>
    static float ScreenRate(SDL_Window* window)
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        return mode != null && mode->refresh_rate > 0 ? mode->refresh_rate * 1.05f : WITHOUT_SCREEN;
    }
}
