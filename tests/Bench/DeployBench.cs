/*
 * Plays a script of clicks from the town to the team screen and starts its clocks once the last
 * click is played. From there Await steps and presents the client until a condition holds, first
 * for the battlefield, then for the deploy screen. Both calls read the same three clocks, so the
 * second row includes the first. Time spent queued for a processor is taken off the wall time and
 * printed separately.
 */
using System.Diagnostics;
using Quarnel.Cli;

namespace Quarnel.Bench;

/// <summary>A player's way from the town into his first battle: how long he looks at the loading screen after the last click, and when he may place his armies.</summary>
static class DeployBench
{
    const string TO_THE_TEAM = """
        wait screen Manor 120
        click buttonBattle
        wait "The Lower..."
        click btnReady
        wait screen BattlePveSetup
        click btnEnterBattle
        wait screen BattlePveEditTeam
        wait 1
        click btnFight
        """;

    static readonly TimeSpan PATIENCE = TimeSpan.FromMinutes(2);

    public static void Run()
    {
        if (!Apart.IsHere("deploy", draws: false)) return;
        using var data = new BenchData();
        using var client = new Client(data.Options, hasWindow: true);
        Faults.Watch(World.Current);
        Play(client, data, TO_THE_TEAM);
        var (watch, worked, queued) = (Stopwatch.StartNew(), ThreadTime.Now, ThreadTime.Queued);
        Await("from the click to the field (aim: 1.5 s)", () => CombatMgr.Instance.IsInDeploy && GameUI.IsSwitchingScreens);
        Await("to the deploy, with half of the flight over it", () => GameUI.CurrentScreen == "CombatDeploy");

        void Await(string name, Func<bool> isOver)
        {
            while (!isOver())
            {
                // The limit runs from the last click as well, so both waits share the two minutes.
                if (watch.Elapsed > PATIENCE) throw new TimeoutException($"It never came {name}.");
                Show(client);
            }
            var busy = ThreadTime.Queued - queued;
            Console.WriteLine($"  {name,-50} {(watch.Elapsed - busy).TotalMilliseconds,9:N0} ms, {(ThreadTime.Now - worked).TotalMilliseconds:N0} ms of the main thread's work"
                + $" (and {busy.TotalMilliseconds:N0} ms in which other programs had the processors)");
        }
    }

    static void Play(Client client, BenchData data, string steps)
    {
        var file = Path.Combine(data.Folder, "steps.txt");
        File.WriteAllText(file, steps);
        // Frames advances the script bit by bit, and the game must step after each bit, or the
        // screens that the script waits for would not come.
        foreach (var _ in new Driver(client.Window!, DriveStep.ReadAll(file)).Frames()) Show(client);
    }

    static void Show(Client client)
    {
        client.Step();
        client.Window!.Present();
    }
}
