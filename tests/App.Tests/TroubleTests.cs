/*
 * Checks the words a user gets when the program can't start or can't save. Some tests start the
 * real program in a bare environment and read its error output and exit code; others pass made-up
 * or provoked exceptions to Trouble.Explain. The rest try the data folder's permissions and its
 * check for free room.
 */
using System.Diagnostics;
using Quarnel.Cli;

namespace Quarnel.Tests;

/// <summary>What a new user is told when something is missing.</summary>
public sealed class TroubleTests : IDisposable
{
    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel-trouble").FullName;

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Theory]
    [InlineData("data", "", "neither DISPLAY nor WAYLAND_DISPLAY is set")]
    [InlineData("data", "SDL_VIDEO_DRIVER=dummy", "needs OpenGL 3.3")]
    [InlineData("file/data", "SDL_VIDEO_DRIVER=dummy", "can't write to the folder")]
    public void The_program_ends_with_the_reason(string data, string setting, string reason)
    {
        // With a graphics device the program might start after all, and there would be no reason
        // to read.
        Assert.SkipUnless(OperatingSystem.IsLinux() && !Directory.Exists("/dev/dri"), "There may be a display.");
        // A plain file in the place of a folder: "file/data" can't be created below it, whatever
        // rights the user has.
        File.WriteAllText(Path.Combine(m_folder, "file"), "");
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "quarnel"), ["--data", Path.Combine(m_folder, data)]) { RedirectStandardError = true };
        // The child inherits the environment of the test run, so the variables that lead to a
        // display are taken out before the case sets its own.
        foreach (var name in (string[])["DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR", "SDL_VIDEO_DRIVER"]) start.Environment.Remove(name);
        // An empty setting splits into one piece, does not match the pattern and sets nothing.
        if (setting.Split('=') is [var key, var value]) start.Environment[key] = value;

        using var program = Process.Start(start)!;
        // A program that hangs is ended after a minute, so that the reading below comes to an end;
        // its exit code then fails the test.
        if (!program.WaitForExit(TimeSpan.FromMinutes(1))) program.Kill();

        Assert.Contains(reason, program.StandardError.ReadToEnd());
        Assert.Equal(1, program.ExitCode);
    }

    [Fact]
    public void The_data_folder_is_its_owners_alone()
    {
        if (OperatingSystem.IsWindows()) return;
        var folder = Path.Combine(m_folder, "data");
        DataFolder.Open(folder);
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
    }

    [Fact]
    public void A_full_disk_is_named_however_deep_it_was_met()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "Only Linux has a disk that is always full.");
        // Parallel.Invoke wraps what its actions throw in an AggregateException, so the
        // explanation has to look inside for the cause.
        var fault = Assert.ThrowsAny<AggregateException>(() => Parallel.Invoke(Write, Write));

        Assert.StartsWith("The disk is full.", Trouble.Explain(fault));

        static void Write() => File.WriteAllText("/dev/full", "more");
    }

    /// <summary>
    /// The message is the same in each case, so the differing words must come from the error code.
    /// </summary>
    [Theory]
    [InlineData(SQLitePCL.raw.SQLITE_FULL, "The disk is full.")]
    [InlineData(SQLitePCL.raw.SQLITE_IOERR, "the disk is full, or it fails")]
    [InlineData(SQLitePCL.raw.SQLITE_CANTOPEN, "can't write to the folder \"realm\"")]
    public void A_realm_that_cannot_be_saved_is_told(int error, string words) =>
        Assert.Contains(words, Trouble.Explain(new AggregateException(new Microsoft.Data.Sqlite.SqliteException("disk I/O error", error))));

    /// <summary>
    /// 2 to the power of 60 bytes, about a billion gigabytes, is more than the disk of a test
    /// machine has free.
    /// </summary>
    [Fact]
    public void Too_little_room_is_told_before_anything_is_built() =>
        Assert.Contains("MB are free", Assert.Throws<IOException>(() => DataFolder.RequireRoom(m_folder, 1L << 60)).Message);

    /// <summary>
    /// In the first text the loader names another library that was not found, and that one must be
    /// reported rather than the one asked for. In the second nothing else is named, so the library
    /// itself is blamed.
    /// </summary>
    [Theory]
    [InlineData("Unable to load shared library 'libSkiaSharp'.\nlibstdc++.so.6: cannot open shared object file\n/app/libSkiaSharp.so: cannot open", "The library libstdc++.so.6 is missing.")]
    [InlineData("Unable to load shared library 'SDL3'.\n/app/libSDL3.so: cannot open shared object file", "does not fit this machine: SDL3.")]
    public void A_missing_library_is_named(string search, string words) =>
        Assert.Contains(words, Trouble.Explain(new TypeInitializationException("Some", new DllNotFoundException(search))));

    /// <summary>
    /// Null means that there is no plain explanation, which tells such a fault apart from trouble
    /// the user can mend.
    /// </summary>
    [Fact]
    public void A_mistake_of_the_program_keeps_its_stack() => Assert.Null(Trouble.Explain(new InvalidOperationException()));
}
