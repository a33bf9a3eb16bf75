using System.Collections.Concurrent;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>
/// Builds the game's asset bundles into a folder. What is built stays; a stopped build goes on where it was.
/// The player can start once the first chapter is there; the rest follows while he plays, and first of it what he waits for.
/// </summary>
public sealed class ContentBuilder
{
    const int FIRST_CHAPTER = 1;

    readonly string m_folder;
    readonly IReadOnlyList<BundlePlan> m_plans;
    readonly HashSet<BundlePlan> m_toPlay;
    readonly BuiltBundles m_bundles;
    readonly AssetCache m_cache;
    readonly float m_cost, m_costToPlay;
    float m_doneCost, m_doneCostToPlay;

    public ContentBuilder(string folder, IEnumerable<ContentJob> jobs)
    {
        BundleFolder = BundlesIn(folder);
        m_folder = folder;
        m_plans = [.. jobs.GroupBy(job => job.Bundle).Select(group => new BundlePlan(group.Key, group))];
        m_bundles = new(BundleFolder);
        m_cache = new(Path.Combine(folder, "cache"));
        m_toPlay = [.. m_plans.Where(plan => plan.Chapter <= FIRST_CHAPTER || plan.IsMissedAtOnce && m_bundles.HadBefore(plan))];
        m_cost = m_plans.Sum(plan => plan.Cost);
        m_costToPlay = m_toPlay.Sum(plan => plan.Cost);
        TakeOverBuilt();
    }

    public string BundleFolder { get; }
    public BuildProgress Progress { get; private set; } = new(0, "", false, false);

    /// <summary>Cores that go on building once the game can be played.</summary>
    public int CoresBesideGame { get; init; } = Environment.ProcessorCount;

    public static string BundlesIn(string folder) => Path.Combine(folder, "bundles");

    /// <summary>Whether a folder holds everything this program would build, each file as it was written.</summary>
    public static bool IsComplete(string folder) => File.Exists(StampIn(folder)) && File.ReadAllText(StampIn(folder)) == StampOf(folder);

    /// <summary>Ends when a bundle's file is there, or fails with the build. Whoever asks has it built next.</summary>
    public Task WhenReady(string bundle)
    {
        if (m_plans.FirstOrDefault(plan => plan.Name == bundle) is not { } plan) return Task.CompletedTask;
        plan.IsWanted = true;
        return plan.Ready;
    }

    public void Build(CancellationToken stop = default)
    {
        try { Build(new BuildContext(stop)); }
        catch (Exception why)
        {
            foreach (var plan in m_plans) plan.SetFailed(why);      // whoever waits for a bundle learns it too
            throw;
        }
    }

    void Build(BuildContext context)
    {
        using var turn = FolderTurn.Take(m_folder, context.Stop);
        m_bundles.ReadList();       // whoever had the turn before may have done the work
        TakeOverBuilt();

        BuildAll(m_toPlay, Environment.ProcessorCount, context);
        m_bundles.WriteManifests(m_plans);
        lock (m_plans) Progress = Progress with { IsPlayable = true };

        BuildAll(m_plans.Where(plan => !m_toPlay.Contains(plan)), CoresBesideGame, context);
        m_bundles.KeepOnly(m_plans);
        m_bundles.WriteManifests(m_plans);
        m_cache.KeepOnly(m_plans.SelectMany(plan => plan.Jobs).Select(pair => pair.Key).ToHashSet());
        WholeFile.Write(StampIn(m_folder), StampOf(m_folder));
        Progress = new(1, "", true, true) { ShareToPlay = 1 };
    }

    void TakeOverBuilt()
    {
        foreach (var plan in m_plans.Where(plan => m_bundles.Has(plan) && !plan.Ready.IsCompleted))
        {
            plan.SetReady();
            Count(plan, plan.Cost);
        }
    }

    /// <summary>First what an earlier build has left, then letters and title for whoever watches this one; the chapters wait for them.</summary>
    void BuildAll(IEnumerable<BundlePlan> plans, int cores, BuildContext context)
    {
        var jobs = plans.Where(plan => !m_bundles.Has(plan)).SelectMany(plan => plan.Jobs.Select(pair => (plan, pair.Job, pair.Key)))
            .OrderBy(one => !m_cache.Has(one.Key)).ThenBy(one => one.plan.Name != ContentPlan.BUILT_IN).ThenBy(one => one.Job.Chapter).ThenByDescending(one => one.Job.Cost);

        var options = new ParallelOptions { MaxDegreeOfParallelism = cores, CancellationToken = context.Stop };
        foreach (var wave in jobs.GroupBy(one => one.Job.Chapter > 0 && !m_cache.Has(one.Key)).ToList())
            Parallel.ForEach(Partitioner.Create(WantedFirst([.. wave]), EnumerablePartitionerOptions.NoBuffering), options, one => BuildOne(one.Plan, one.Job, one.Key, context));
    }

    static IEnumerable<(BundlePlan Plan, ContentJob Job, string Key)> WantedFirst(List<(BundlePlan Plan, ContentJob Job, string Key)> jobs)
    {
        while (jobs.Count > 0)
        {
            var at = Math.Max(0, jobs.FindIndex(static one => one.Plan.IsWanted));
            var next = jobs[at];
            jobs.RemoveAt(at);
            yield return next;
        }
    }

    void BuildOne(BundlePlan plan, ContentJob job, string key, BuildContext context)
    {
        lock (m_plans) Progress = Progress with { Name = job.Name, Bundle = plan.Name };
        if (!m_cache.IsWhole(key)) m_cache.Write(key, Make(job, context));
        if (plan.FinishJob())
        {
            m_bundles.Write(plan, m_cache);
            plan.SetReady();
        }
        Count(plan, job.Cost);
    }

    void Count(BundlePlan plan, float cost)
    {
        lock (m_plans)
        {
            m_doneCost += cost;
            if (m_toPlay.Contains(plan)) m_doneCostToPlay += cost;
            Progress = Progress with { Share = m_doneCost / m_cost, ShareToPlay = m_costToPlay > 0 ? m_doneCostToPlay / m_costToPlay : 1 };
        }
    }

    static BundleEntry[] Make(ContentJob job, BuildContext context)
    {
        try { return job.Make(context); }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            throw new InvalidOperationException($"{job.Bundle}/{job.Name} cannot be built: {fault.Message}", fault);
        }
    }

    static string StampIn(string folder) => Path.Combine(folder, "stamp.txt");

    /// <summary>The program's identity, which covers the tables and the code that reads them, and the checksum of every file that it has made.</summary>
    static string StampOf(string folder)
    {
        var files = Directory.CreateDirectory(BundlesIn(folder)).GetFiles().AsParallel().Select(file => $"{file.Name} {WholeFile.CrcOf(file.FullName)}");
        var program = $"{typeof(ContentBuilder).Module.ModuleVersionId} {typeof(World).Module.ModuleVersionId}";
        return string.Join('\n', [program, .. files.ToList().Order(StringComparer.Ordinal)]);
    }
}
