using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quarnel.Bench;

/// <summary>How long this thread has had a processor, which a busy machine hardly changes. Outside Linux it is the clock on the wall.</summary>
static partial class ThreadTime
{
    const int THIS_THREAD = 3;

    public static TimeSpan Now => OperatingSystem.IsLinux() && clock_gettime(THIS_THREAD, out var time) == 0
        ? TimeSpan.FromTicks(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick)
        : Stopwatch.GetElapsedTime(0);

    /// <summary>How long this thread has been ready to run while others had the processors.</summary>
    public static TimeSpan Queued => OperatingSystem.IsLinux() ? TimeSpan.FromMicroseconds(long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[1]) / 1000) : default;

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment time);

    struct Moment { public nint Seconds, Nanoseconds; }
}
