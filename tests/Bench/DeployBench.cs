using System.Diagnostics;
using Quarnel.Cli;

namespace Quarnel.Bench;

/// <summary>A player's way from the town into his first battle: how long he waits after the last click until he may move his armies.</summary>
static class DeployBench
{
    const string TO_THE_TEAM = """
        wait screen Manor 120
        click buttonBattle
        wait "The Lower Gate"
        click btnReady
        wait screen BattlePveSetup
        click btnEnterBattle
        wait screen BattlePveEditTeam
        wait 1
        click btnFight
        """;

    public static void Run()
    {
        if (!Apart.IsHere("deploy", draws: false)) return;
        using var data = new BenchData();
        using var client = new Client(data.Options, hasWindow: true);
        Faults.Watch(World.Current);
        Play(client, data, TO_THE_TEAM);
        var (watch, worked, queued) = (Stopwatch.StartNew(), ThreadTime.Now, ThreadTime.Queued);
        Play(client, data, "wait screen CombatDeploy 120");
        var (wall, busy) = (watch.Elapsed, ThreadTime.Queued - queued);
        Console.WriteLine($"  {"from the click to the deploy (aim: 1.5 s)",-50} {(wall - busy).TotalMilliseconds,9:N0} ms, {(ThreadTime.Now - worked).TotalMilliseconds:N0} ms of the main thread's work"
            + $" (and {busy.TotalMilliseconds:N0} ms in which other programs had the processors)");
    }

    static void Play(Client client, BenchData data, string steps)
    {
        var file = Path.Combine(data.Folder, "steps.txt");
        File.WriteAllText(file, steps);
        foreach (var _ in new Driver(client.Window!, DriveStep.ReadAll(file)).Frames())
        {
            client.Step();
            client.Window!.Present();
        }
    }
}
