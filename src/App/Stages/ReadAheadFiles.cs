using System.Collections.Concurrent;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Files of which some are read before anybody asks. Each of those is handed out once, and after that read as all others.</summary>
sealed class ReadAheadFiles(FileStore files, IEnumerable<string> soon) : FileStore
{
    readonly ConcurrentDictionary<string, Lazy<byte[]?>> m_ahead = new(soon.Select(path => KeyValuePair.Create(path, new Lazy<byte[]?>(() => files.Read(path)))));

    public override string Address => files.Address;

    /// <summary>Work for another thread.</summary>
    public void ReadAhead()
    {
        foreach (var (_, file) in m_ahead) _ = file.Value;
    }

    public override byte[]? Read(string path) => m_ahead.TryRemove(path, out var file) ? file.Value : files.Read(path);

    public override bool Has(string path) => files.Has(path);
    public override void Write(string path, ReadOnlySpan<byte> content) => files.Write(path, content);
    public override void Delete(string path) => files.Delete(path);
    public override IReadOnlyList<string> List(string folder = "") => files.List(folder);
}
