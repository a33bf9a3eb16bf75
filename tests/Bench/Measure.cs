using System.Diagnostics;
using System.Runtime;

namespace Quarnel.Bench;

/// <summary>Prints what one call of each subject takes: the median time of its runs, and the memory it allocates.</summary>
static class Measure
{
    const int FEWEST_RUNS = 5;
    static readonly TimeSpan RUN = TimeSpan.FromMilliseconds(4), ALL_RUNS = TimeSpan.FromSeconds(1), SETTLED = TimeSpan.FromMilliseconds(500);

    /// <summary>The subjects take turns, so that a busy machine is as unkind to one as to the other.</summary>
    public static void Print(params (string Name, Action Call)[] subjects)
    {
        foreach (var (_, call) in subjects) WarmUp(call);
        var calls = subjects.Select(subject => Math.Max(1, (int)(RUN.TotalMicroseconds / TimeOf(1, subject.Call)))).ToList();
        var times = subjects.Select(_ => new List<double>()).ToList();
        for (var watch = Stopwatch.StartNew(); times[0].Count < FEWEST_RUNS || watch.Elapsed < ALL_RUNS;)
            for (var i = 0; i < subjects.Length; i++) times[i].Add(TimeOf(calls[i], subjects[i].Call));

        for (var i = 0; i < subjects.Length; i++)
            Console.WriteLine($"  {subjects[i].Name,-60} {times[i].Order().ElementAt(times[i].Count / 2),12:N1} µs {MemoryOf(subjects[i].Call),12:N1} KB");
    }

    /// <summary>Calls until the compiler has had nothing to improve for a while.</summary>
    static void WarmUp(Action call)
    {
        var compiled = 0L;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < SETTLED; call())
        {
            if (JitInfo.GetCompiledMethodCount() == compiled) continue;
            compiled = JitInfo.GetCompiledMethodCount();
            watch.Restart();
        }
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
