using System.Diagnostics;

namespace Quarnel.Bench;

/// <summary>Prints what one call of each subject takes: the median time of its runs, and the memory it allocates.</summary>
static class Measure
{
    const int RUNS = 25;
    static readonly TimeSpan WARM_UP = TimeSpan.FromMilliseconds(700), RUN = TimeSpan.FromMilliseconds(15);

    /// <summary>The subjects take turns, so that a busy machine is as unkind to one as to the other.</summary>
    public static void Print(params (string Name, Action Call)[] subjects)
    {
        var calls = subjects.Select(subject => Math.Max(1, (int)(CallsWithin(WARM_UP, subject.Call) * (RUN / WARM_UP)))).ToList();
        var times = subjects.Select(_ => new List<double>()).ToList();
        for (var run = 0; run < RUNS; run++)
            for (var i = 0; i < subjects.Length; i++) times[i].Add(TimeOf(calls[i], subjects[i].Call));

        for (var i = 0; i < subjects.Length; i++)
            Console.WriteLine($"  {subjects[i].Name,-60} {times[i].Order().ElementAt(RUNS / 2),12:N1} µs {MemoryOf(subjects[i].Call),12:N1} KB");
    }

    static int CallsWithin(TimeSpan time, Action call)
    {
        var calls = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < time; calls++) call();
        return calls;
    }

    static double TimeOf(int calls, Action call)
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < calls; i++) call();
        return watch.Elapsed.TotalMicroseconds / calls;
    }

    static double MemoryOf(Action call)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        call();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 1024.0;
    }
}
