using System.Security.Cryptography;
using System.Text;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>One bundle to be: its jobs with their keys, and a key of its own that changes when any of them does.</summary>
sealed class BundlePlan
{
    const int FORMAT = 2;   // raise it to have everything built anew

    readonly TaskCompletionSource m_ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    int m_open;

    public BundlePlan(string name, IEnumerable<ContentJob> jobs)
    {
        Name = name;
        Jobs = [.. jobs.Select(job => (job, KeyOf(job))).OrderBy(pair => pair.job.Name, StringComparer.Ordinal)];
        Key = Hash(string.Concat(Jobs.Select(pair => pair.Key)) + BundleWriter.MARK);
        m_open = Jobs.Length;
    }

    public string Name { get; }
    public (ContentJob Job, string Key)[] Jobs { get; }
    public string Key { get; }
    public int Chapter => Jobs.Min(pair => pair.Job.Chapter);
    public float Cost => Jobs.Sum(pair => pair.Job.Cost);
    public Task Ready => m_ready.Task;
    public bool IsMissedAtOnce => Jobs.Any(pair => pair.Job.IsMissedAtOnce);

    /// <summary>Somebody waits for it. Any thread may say so.</summary>
    public volatile bool IsWanted;

    /// <summary>Notes that one more job is done; true for the last one.</summary>
    public bool FinishJob() => Interlocked.Decrement(ref m_open) == 0;
    public void SetReady() => m_ready.TrySetResult();
    public void SetFailed(Exception why) => m_ready.TrySetException(why);

    static string KeyOf(ContentJob job) => Hash($"{FORMAT}\n{job.Name}\n{job.Inputs}\n{BuilderCode.HashOf(job.Code)}");

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];
}
