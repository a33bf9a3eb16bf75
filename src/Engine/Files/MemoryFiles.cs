/*
 * Holds files as byte arrays in a sorted map, under one lock that each access takes. Arrays are
 * copied on the way in and out, so a caller who changes its own leaves the stored one alone.
 */
namespace Quarnel.Engine;

/// <summary>Files that end with their World, for tests. Safe from every thread, as those on a disk are.</summary>
public sealed class MemoryFiles : FileStore
{
    readonly SortedDictionary<string, byte[]> m_files = new(StringComparer.Ordinal);

    public override string Address => LocalFiles.PACKAGE;

    public override bool Has(string path) { lock (m_files) return m_files.ContainsKey(Checked(path)); }

    public override byte[]? Read(string path) { lock (m_files) return m_files.TryGetValue(Checked(path), out var content) ? [.. content] : null; }

    public override void Write(string path, ReadOnlySpan<byte> content) { lock (m_files) m_files[Checked(path)] = content.ToArray(); }

    public override void Delete(string path) { lock (m_files) m_files.Remove(Checked(path)); }

    public override IReadOnlyList<string> List(string folder = "")
    {
        // The slash keeps "a" from matching "ab/c". The list is filled before the lock is
        // released.
        lock (m_files) return [.. m_files.Keys.Where(path => folder == "" || path.StartsWith(Checked(folder) + "/"))];
    }
}
