using System.Security.Cryptography;
using System.Text;

namespace Quarnel.Content;

/// <summary>One bundle to be: its jobs in the order of the file, and a key that changes when any of them does.</summary>
sealed class BundlePlan
{
    const int FORMAT = 1;   // raise it to have everything built anew

    readonly TaskCompletionSource m_ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    int m_open;

    public BundlePlan(string name, IEnumerable<ContentJob> jobs)
    {
        Name = name;
        Jobs = [.. jobs.OrderBy(job => job.Name, StringComparer.Ordinal).ThenBy(job => job.Kind)];
        Keys = [.. Jobs.Select(KeyOf)];
        Key = Hash(string.Concat(Keys));
        m_open = Jobs.Length;
        if (Jobs.Zip(Jobs.Skip(1)).FirstOrDefault(two => two.First.Name == two.Second.Name && two.First.Kind == two.Second.Kind) is (var twin, not null))
            throw new InvalidOperationException($"Bundle {name} gets {twin.Name} twice.");
    }

    public string Name { get; }
    public ContentJob[] Jobs { get; }
    public string[] Keys { get; }
    public string Key { get; }
    public int Chapter => Jobs.Min(job => job.Chapter);
    public Task Ready => m_ready.Task;

    /// <summary>Tells that one more asset lies in the cache; true for the last one.</summary>
    public bool IsLastAsset() => Interlocked.Decrement(ref m_open) == 0;
    public void SetReady() => m_ready.TrySetResult();

    static string KeyOf(ContentJob job) =>
        Hash($"{FORMAT}\n{job.Name}\n{job.Kind}\n{job.Inputs}\n{BuilderCode.HashOf(job.Code)}");

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];
}
