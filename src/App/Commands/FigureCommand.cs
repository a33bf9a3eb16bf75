/*
 * Shows figures in a window, or paints them into a file when a path is given. Run checks the
 * words, completes the content, makes a world and a window the current ones, then steps the world
 * until the stage is ready. Play then runs in real time until the window closes, while Paint steps
 * by fixed frames. The world that was current before is entered again at the end, and the exit
 * code is 1 if no figure could be loaded.
 */
using System.Diagnostics;
using Quarnel.Content;
using Quarnel.Desktop;
using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>Shows one figure in its movements, looks and distances, or the whole cast, by the calls with which the game does.</summary>
sealed class FigureCommand : ICommand
{
    const string CAST = "cast";
    const int WIDTH = Root.CANVAS_WIDTH, HEIGHT = Root.CANVAS_HEIGHT;
    const int PLAYING_FRAMES = 13;      // the middle of most movements
    const float FRAME = 1 / 30f;

    public int Run(Options options)
    {
        if (options.Rest is not ([_] or [_, _])) throw new UsageException($"figure needs a rig's name, such as RIG_maren, or \"{CAST}\"; a file may follow.");
        var (rig, path) = (options.Rest[0], options.Rest.ElementAtOrDefault(1));
        // Checked before the build, so that a wrong name is told at once.
        if (rig != CAST && !FigureShows.Cast().Any(show => show.Rig == rig)) throw new UsageException($"Nobody is called {rig}; \"figure {CAST}\" shows who is.");
        if (path is null) Display.Require();        // said before minutes of carving
        else Display.DoWithout();
        var folder = Path.Combine(options.DataFolder, "content");
        new ContentBuilder(folder, ContentPlan.All).Build();
        var world = new World(TimeProvider.System) { Package = new BuiltFiles(folder) };
        var before = World.Enter(world);
        using var window = path is null ? new Window("Quarnel", 1280, 720) : new("Quarnel", WIDTH, HEIGHT);
        Host.Current = window;
        Log.Output = TextWriter.Null;
        // With the usual output silenced, only messages above Info still reach the error stream.
        Log.OnMessage += static (text, _, kind) => { if (kind > LogKind.Info) Console.Error.WriteLine(text); };
        Skin.Load(BuiltContent.Offer());

        var stage = new Node("Stage").Add<FigureStage>();
        stage.Open(rig == CAST ? FigureShows.Cast() : FigureShows.Of(rig));
        for (; !stage.IsReady; Thread.Sleep(1)) world.Step(FRAME);
        var isShown = stage.Count > 0;
        if (!isShown) Console.Error.WriteLine($"{rig} could not be loaded.");
        else if (path is null) Play(window);
        else Paint(window, path);
        world.Close();
        World.Enter(before);
        return isShown ? 0 : 1;
    }

    static void Play(Window window)
    {
        World.Current.Frame.On(Phase.Drawing, window.Draw);
        for (var last = Stopwatch.GetTimestamp(); !window.IsClosing; window.Present())
        {
            var seconds = (float)Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            window.Poll();
            // After a halt of two seconds the figures move on by a tenth of one, without a jump.
            World.Current.Step(Math.Min(seconds, .1f));
        }
    }

    /// <summary>Drawn once before, because figures that nobody has seen rest.</summary>
    static void Paint(Window window, string path)
    {
        Quality.Current.Samples = 4;
        for (var i = 0; i < PLAYING_FRAMES; i++) World.Current.Step(FRAME);
        window.Drawing.PaintAll(WIDTH, HEIGHT);
        // With the 13 steps before the first painting this makes 14, about 0.47 seconds of
        // movement.
        World.Current.Step(FRAME);
        PictureFile.Save(path, window.Drawing.PaintAll(WIDTH, HEIGHT), WIDTH, HEIGHT);
    }
}
