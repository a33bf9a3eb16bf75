using Quarnel.Content;

namespace Quarnel.Cli;

/// <summary>Builds the content beside the window, at the first start and after the program has changed.</summary>
sealed class FirstBuild : IDisposable
{
    const long ROOM = 400L << 20;       // the bundles, and what they are packed from

    static readonly TimeSpan TO_STOP = TimeSpan.FromMilliseconds(100);

    readonly CancellationTokenSource m_stop = new();
    readonly Task<ContentBuilder> m_builder;
    readonly Task m_build;

    public FirstBuild(string folder)
    {
        DataFolder.RequireRoom(folder, ROOM);
        m_builder = new(() => new(folder, ContentPlan.All) { CoresBesideGame = Math.Max(1, Environment.ProcessorCount / 2) });
        m_build = m_builder.ContinueWith(made => Build(made.Result), TaskScheduler.Default);
    }

    public BuildProgress Progress => m_builder.IsCompletedSuccessfully ? m_builder.Result.Progress : new(0, "", false, false);

    /// <summary>It takes every core, so the window shows its first picture before.</summary>
    public void Begin()
    {
        ThreadPool.GetMinThreads(out var workers, out var ports);
        // Jobs keep their threads for seconds, and the realm needs some too.
        ThreadPool.SetMinThreads(workers + Environment.ProcessorCount, ports);
        m_builder.Start(TaskScheduler.Default);
    }

    public async Task WhenReady(string bundle) => await (await m_builder).WhenReady(bundle);

    public void ThrowIfBroken()
    {
        if (m_build.IsFaulted) m_build.GetAwaiter().GetResult();
    }

    /// <summary>Nobody waits for a figure to be finished: files are whole or not there, and the next start goes on from them.</summary>
    public void Dispose()
    {
        m_stop.Cancel();
        Task.WaitAny([m_build], TO_STOP);
    }

    void Build(ContentBuilder builder)
    {
        builder.Build(m_stop.Token);
        // Carving leaves gigabytes behind, and a game that makes no garbage would never have them collected.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
