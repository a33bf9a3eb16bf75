using System.Diagnostics;

namespace Quarnel.Bench;

/// <summary>Runs a program with a window that nobody sees. A process of its own, because the driver reads its switches once.</summary>
static class Apart
{
    /// <summary>Mesa takes every call and every upload as always, and then draws nothing: what is left is what a graphics card would leave to us.</summary>
    const string NO_DRAWING = "GALLIUM_NOOP";

    static readonly TimeSpan LOOK = TimeSpan.FromMilliseconds(50);

    /// <summary>Stands before the one subject of a process that was started for it.</summary>
    public const string ALONE = "--alone";

    /// <summary>Answers the most memory that it held, in megabytes.</summary>
    public static long Run(string program, bool draws, params string[] args)
    {
        var start = new ProcessStartInfo(program, args) { Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy", [NO_DRAWING] = draws ? "false" : "true" } };
        using var process = Process.Start(start)!;
        var most = 0L;
        while (!process.WaitForExit(LOOK))
        {
            process.Refresh();
            try { most = Math.Max(most, process.PeakWorkingSet64); }
            catch (InvalidOperationException) { }       // it has ended in this moment
        }
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} ended with {process.ExitCode}.");
        return most >> 20;
    }

    /// <summary>Answers whether this process is one that draws as wished. If not, the subject has run in another.</summary>
    public static bool IsHere(string subject, bool draws)
    {
        if (Environment.GetCommandLineArgs() is [_, ALONE, ..]) return true;
        Run(Environment.ProcessPath!, draws, ALONE, subject);
        return false;
    }
}
