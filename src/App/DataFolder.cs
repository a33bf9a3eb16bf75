using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>The folder for settings, content and the realm. What is wrong with it is told before any work begins.</summary>
static class DataFolder
{
    public const string ADVICE = "or name another folder: quarnel --data FOLDER.";

    public static DiskFiles Open(string folder)
    {
        try
        {
            var files = new DiskFiles(folder);
            KeepPrivate(folder);
            using var trial = File.Create(Path.Combine(folder, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose);
            return files;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException && !Trouble.IsDiskFull(e))
        {
            throw new IOException($"Quarnel can't write to the folder {folder}.\nMake it writable, {ADVICE}\nThe system says: {e.Message}");
        }
    }

    /// <summary>What the folder holds already counts as room.</summary>
    public static void RequireRoom(string folder, long bytes)
    {
        var held = Directory.CreateDirectory(folder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
        var (needed, free) = (bytes - held, FreeBytes(folder));
        if (needed > free) throw new IOException($"Quarnel needs {needed >> 20} MB more in {folder}, and only {free >> 20} MB are free.\nMake room, {ADVICE}");
    }

    /// <summary>It holds the keys of accounts. On Windows a user's own folders are private already; a folder that all share by design is left alone.</summary>
    static void KeepPrivate(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        var mode = File.GetUnixFileMode(folder);
        if (mode.HasFlag(UnixFileMode.StickyBit)) return;
        try { File.SetUnixFileMode(folder, mode & (UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute)); }
        catch (UnauthorizedAccessException) { Console.Error.WriteLine($"quarnel: {folder} belongs to somebody else, so others may be able to read it."); }
    }

    /// <summary>A drive that does not tell is given its chance.</summary>
    static long FreeBytes(string folder)
    {
        try { return new DriveInfo(folder).AvailableFreeSpace; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException) { return long.MaxValue; }
    }
}
