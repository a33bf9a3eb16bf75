/*
 * Keeps a store's files below one folder on the disk. Write fills a side file and renames it over
 * the target, the constructor sweeps up old side files, and List hides these and the lock files.
 * AppendLine changes a file in place and so takes the turn for its path first.
 */
using System.Text;

namespace Quarnel.Engine;

public sealed class DiskFiles : FileStore
{
    const string UNFINISHED = ".unfinished", TURN = ".lock";
    const int MOST_PAUSES = 50;
    static readonly TimeSpan ABANDONED = TimeSpan.FromHours(1), PAUSE = TimeSpan.FromMilliseconds(10);

    readonly string m_root;

    /// <summary>Makes the folder when it is missing; throws when it can't be made.</summary>
    public DiskFiles(string root)
    {
        m_root = Path.GetFullPath(root);
        Directory.CreateDirectory(m_root);
        Sweep();
    }

    public override string Address => m_root;

    public override bool Has(string path) => File.Exists(Full(path));

    public override byte[]? Read(string path)
    {
        try { return File.ReadAllBytes(Full(path)); }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { return null; }
    }

    public override Stream? Open(string path)
    {
        // Without this wide sharing, Windows would refuse others who want to write or delete the
        // file while the stream is open.
        try { return new FileStream(Full(path), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete); }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { return null; }
    }

    public override void Write(string path, ReadOnlySpan<byte> content)
    {
        var full = Full(path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        // It lies beside its target, so that the move is a rename within one folder; the Guid
        // keeps two writers of one path apart.
        var unfinished = $"{full}.{Guid.NewGuid():N}{UNFINISHED}";
        try
        {
            using (var file = new FileStream(unfinished, FileMode.CreateNew, FileAccess.Write))
            {
                file.Write(content);
                // The bytes must reach the disk before the rename, or a power cut could leave the
                // new name without its content.
                file.Flush(flushToDisk: true);
            }
            File.Move(unfinished, full, overwrite: true);
        }
        catch { File.Delete(unfinished); throw; }
    }

    /// <summary>
    /// The system ends the turn of a program that is killed. The lock is only read, for it may belong to somebody else: to root, who has played here once.
    /// </summary>
    public override IDisposable TakeTurn(string path)
    {
        var held = Full(path) + TURN;
        Directory.CreateDirectory(Path.GetDirectoryName(held)!);
        for (var pauses = 0; ; pauses++)
        {
            // The open handle is the turn, and the file stays behind when it ends. After 50 pauses
            // of 10 ms, or at once if no lock file exists, the IOException goes to the caller.
            try { return new FileStream(held, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None); }
            catch (IOException) when (File.Exists(held) && pauses < MOST_PAUSES) { Thread.Sleep(PAUSE); }
        }
    }

    public override void AppendLine(string path, string line)
    {
        // Whoever calls this must not hold the turn for the same path, for the handle shuts out
        // its own process too.
        using var turn = TakeTurn(path);
        using var file = new FileStream(Full(path), FileMode.OpenOrCreate, FileAccess.ReadWrite);
        if (file.Length > 0)
        {
            file.Seek(-1, SeekOrigin.End);
            // Reading the last byte brings the position back to the end: "a\nb" and the line "c"
            // give "a\nb\nc\n".
            if (file.ReadByte() != '\n') line = "\n" + line;
        }
        file.Write(Encoding.UTF8.GetBytes(line + "\n"));
    }

    public override void Move(string path, string newPath) => File.Move(Full(path), Full(newPath), overwrite: true);

    public override void Delete(string path)
    {
        var full = Full(path);
        // File.Delete puts up with a missing file but throws when the folder is missing.
        if (File.Exists(full)) File.Delete(full);
    }

    public override IReadOnlyList<string> List(string folder = "")
    {
        var full = folder == "" ? m_root : Full(folder);
        if (!Directory.Exists(full)) return [];
        return [.. Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(UNFINISHED) && !file.EndsWith(TURN))
            .Select(file => Path.GetRelativePath(m_root, file).Replace(Path.DirectorySeparatorChar, '/')).Order(StringComparer.Ordinal)];
    }

    /// <summary>
    /// Path.Combine would drop m_root before a rooted path; Checked throws on those first.
    /// </summary>
    string Full(string path) => Path.Combine(m_root, Checked(path));

    /// <summary>Removes what a killed program left half written; another one may be writing right now, so only old files go.</summary>
    void Sweep()
    {
        foreach (var file in Directory.EnumerateFiles(m_root, "*" + UNFINISHED, SearchOption.AllDirectories))
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > ABANDONED) File.Delete(file);
    }
}
