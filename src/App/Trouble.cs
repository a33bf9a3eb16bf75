using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Quarnel.Cli;

/// <summary>Puts what ends the program into plain words: what is missing, and what to do about it.</summary>
static partial class Trouble
{
    // As Linux and macOS say it, with the quota of each, and as Windows does.
    static ReadOnlySpan<int> DISK_FULL => [28, 122, 69, unchecked((int)0x80070070), unchecked((int)0x80070027)];

    /// <summary>Null for a mistake of the program, whose stack is worth more than any words.</summary>
    public static string? Explain(Exception fault) => CauseOf(fault) switch
    {
        var cause when IsDiskFull(cause) => $"The disk is full.\nMake room, {DataFolder.ADVICE}\nWhat is built so far stays.\nThe system says: {cause.Message}",
        SqliteException { SqliteErrorCode: SQLITE_IOERR } cause =>        // so it says too when the last few kilobytes are gone
            $"The realm can't be saved: the disk is full, or it fails.\nMake room, {DataFolder.ADVICE}\nThe system says: {cause.Message}",
        SqliteException { SqliteErrorCode: SQLITE_CANTOPEN or SQLITE_READONLY or SQLITE_PERM } cause =>
            $"Quarnel can't write to the folder \"realm\" in its data folder.\nMake it writable, {DataFolder.ADVICE}\nThe system says: {cause.Message}",
        DllNotFoundException cause => MissingLibrary(cause.Message),
        var cause and (NotSupportedException or IOException or UnauthorizedAccessException or DriveException) => cause.Message,
        _ => null,
    };

    public static bool IsDiskFull(Exception fault) =>
        fault is IOException && DISK_FULL.Contains(fault.HResult) || fault is SqliteException { SqliteErrorCode: SQLITE_FULL };

    /// <summary>Of threads that fail together, the first speaks for all.</summary>
    static Exception CauseOf(Exception fault) => fault.InnerException is { } inner && fault is not (IOException or DriveException) ? CauseOf(inner) : fault;

    /// <summary>The runtime lists every place where it has looked. A library with a version in its name is the system's, which one of ours wants.</summary>
    static string MissingLibrary(string search) => SystemLibrary().Match(search) is { Success: true } wanted
        ? $"The library {wanted.Groups[1].Value} is missing.\nInstall the system's package that holds it, then start Quarnel again."
        : $"A library of the program is missing or does not fit this machine: {OwnLibrary().Match(search).Groups[1].Value}.\nBuild or install Quarnel again.";

    [GeneratedRegex(@"(lib[\w+-]+\.so\.\d+): cannot open")]
    private static partial Regex SystemLibrary();

    [GeneratedRegex("'([^']+)'")]
    private static partial Regex OwnLibrary();
}
