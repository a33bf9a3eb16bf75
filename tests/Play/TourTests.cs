using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Quarnel.Tests;

/// <summary>The program itself, led through its real window by the drive files beside this one. Pictures and logs stay in out/play.</summary>
public sealed class TourTests
{
    const string OUT = "out/play", DATA = $"{OUT}/data", PLAYERS = $"{DATA}/realm/players.db";

    /// <summary>It builds all content and draws every frame, so it runs only when asked: tests/Play/tour.</summary>
    [Fact(Explicit = true)]
    public void The_lessons_a_first_evening_a_second_start_and_every_place()
    {
        Directory.SetCurrentDirectory(Repository());
        Drive("first-lessons", "--intro");
        Directory.Delete($"{DATA}/realm", recursive: true);
        File.Delete($"{DATA}/settings.json");
        Drive("first-evening");
        Drive("second-start");
        Veteran.WinTheRoad(PLAYERS);
        Drive("every-place");
    }

    static string Repository([CallerFilePath] string thisFile = "") => Path.GetFullPath("../../..", thisFile);

    static void Drive(string steps, params string[] options)
    {
        string[] arguments = [.. options, "--data", DATA, "--drive", $"tests/Play/{steps}.txt"];
        using var program = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "quarnel"), arguments) { RedirectStandardError = true })!;
        var said = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, $"{steps} ended with {program.ExitCode}:\n{string.Join('\n', said.Split('\n').TakeLast(12))}");
        File.Copy($"{DATA}/log.txt", $"{OUT}/{steps}.log", overwrite: true);
    }
}
