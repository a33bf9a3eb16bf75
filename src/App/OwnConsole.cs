using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Quarnel.Cli;

/// <summary>The console that Windows opens for a program without one, such as a game that is started by a click.</summary>
static partial class OwnConsole
{
    const uint INPUT = unchecked((uint)-10), OUTPUT = unchecked((uint)-11), ERROR = unchecked((uint)-12);

    /// <summary>A console with other programs on it belongs to the player and stays.</summary>
    public static void Close()
    {
        if (!OperatingSystem.IsWindows() || Console.IsInputRedirected || Console.IsOutputRedirected || Console.IsErrorRedirected) return;
        Span<uint> users = stackalloc uint[2];
        if (GetConsoleProcessList(users, users.Length) != 1 || !FreeConsole()) return;
        foreach (var stream in (ReadOnlySpan<uint>)[INPUT, OUTPUT, ERROR]) SetStdHandle(stream, 0);      // the next file may get the same numbers
    }

    [LibraryImport("kernel32"), SupportedOSPlatform("windows")]
    private static partial int GetConsoleProcessList(Span<uint> users, int length);

    [LibraryImport("kernel32"), SupportedOSPlatform("windows")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool FreeConsole();

    [LibraryImport("kernel32"), SupportedOSPlatform("windows")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SetStdHandle(uint stream, nint handle);
}
