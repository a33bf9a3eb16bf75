using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>The folder of finished bundles as what came with the program. Whoever asks for a bundle that is still being built gets it when it is done.</summary>
public sealed class BuiltFiles(string folder, Func<string, Task>? whenReady = null) : FileStore
{
    readonly DiskFiles m_files = new(ContentBuilder.BundlesIn(folder));

    /// <summary>Sends every reader through this store instead of to the folder itself.</summary>
    public override string Address => "package://";

    /// <summary>What an older program has left does not count: reading it would wait for the new one.</summary>
    public override bool Has(string path) => Ready(path).IsCompleted && m_files.Has(path);

    public override byte[]? Read(string path)
    {
        Ready(path).GetAwaiter().GetResult();
        return m_files.Read(path);
    }

    public override Stream? Open(string path)
    {
        Ready(path).GetAwaiter().GetResult();
        return m_files.Open(path);
    }

    public override void Write(string path, ReadOnlySpan<byte> content) => throw Closed();
    public override void Delete(string path) => throw Closed();
    public override IReadOnlyList<string> List(string folder = "") => m_files.List(folder);

    Task Ready(string path) => whenReady is not null && path.EndsWith(BuiltBundles.ENDING) ? whenReady(Path.GetFileNameWithoutExtension(path)) : Task.CompletedTask;

    static NotSupportedException Closed() => new("What came with the program does not change.");
}
