using System.Diagnostics;
using Quarnel.Engine;
using Quarnel.Tests;
using Quarnel.Ui;

namespace Quarnel.Bench;

/// <summary>What the main thread does when a dialog opens: the first time, when its layout is made, and later.</summary>
static class DialogBench
{
    const int ROUNDS = 20, GAMES = 7;
    const float FRAME = 1 / 60f;

    /// <summary>The first game of the program pays for the compiler; of the others the middle one counts, because the machine may be busy.</summary>
    public static void Run()
    {
        Console.WriteLine($"  {"The program's first dialog",-60} {Measure()[0].First,8:N2} ms");
        foreach (var subject in Enumerable.Range(0, GAMES).SelectMany(_ => Measure()).GroupBy(measured => measured.Name))
            Console.WriteLine($"  {subject.Key,-60} {Middle(subject.Select(measured => measured.First)),8:N2} ms first {Middle(subject.Select(measured => measured.Again)),8:N3} ms again");
    }

    static double Middle(IEnumerable<double> times) => times.Order().ElementAt(times.Count() / 2);

    static List<(string Name, double First, double Again)> Measure()
    {
        var before = World.Enter(new World());
        Log.Output = TextWriter.Null;
        Screen.Resize(1920, 1080);
        TestFonts.Add();
        Layouts.Use(typeof(GameUI).Assembly);
        Scene.Load("UI", add: true, slowly: false);
        GameUI.Objects!.Run(GameUI.Objects.MakeDialogsAhead());
        for (var i = 0; i < 10; i++)
        {
            World.Current.Step(FRAME);
            DrawList.Compose();
        }
        var found = Subjects().Select(subject => (subject.Name, Open(subject.Name, subject.Passby),
            Middle([.. Enumerable.Range(0, ROUNDS).Select(_ => Open(subject.Name, subject.Passby))]))).ToList();
        World.Enter(before);
        return found;
    }

    static IEnumerable<(string Name, object Passby)> Subjects()
    {
        yield return ("Prompt", new UIPromptInfo { title = "Leaving already?", content = "We will keep the light on." });
        yield return ("MessageLarge", new UIMessageInfo { title = "News", content = string.Join(" ", Enumerable.Repeat("The bridge over the Wendle stands again.", 12)) });
        yield return ("PerfectPrompt", new UIPromptInfo { title = "Wake the old tower?", content = "It has slept for forty winters." });
        yield return ("Notification", new UINotificationsInfo { content1 = "The town sends word.", content2 = "Never at night." });
        yield return ("Rule", new UIRuleInfo { needLoc = false, title = "Rules", content = string.Join("\n", Enumerable.Repeat("Whoever is away does not fight, but learns on the road.", 30)) });
    }

    /// <summary>With the frame that draws it; then it is closed again.</summary>
    static double Open(string name, object passby)
    {
        var watch = Stopwatch.StartNew();
        GameUI.OpenDialog(name, passby);
        DrawList.Compose();
        var time = watch.Elapsed.TotalMilliseconds;
        GameUI.CloseDialog(name);
        for (var i = 0; i < 30; i++) World.Current.Step(FRAME);
        return time;
    }
}
