using Quarnel.Content;
using Quarnel.Desktop;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Draws one figure in its movements, looks and distances, by the calls with which the game shows it.</summary>
sealed class FigureCommand : ICommand
{
    const int WIDTH = 2400, HEIGHT = 1350;
    const float FRAME = 1 / 30f;

    public int Run(Options options)
    {
        if (options.Rest is not [var rig, var path]) throw new UsageException("figure needs a rig's name, such as RIG_maren, and a file.");
        var folder = Path.Combine(options.DataFolder, "content");
        new ContentBuilder(folder, ContentPlan.All).Build();
        var world = new World(TimeProvider.System) { Package = new BuiltFiles(folder) };
        var before = World.Enter(world);
        using var window = new Window("Quarnel", WIDTH, HEIGHT);
        Host.Current = window;
        Quality.Current.Samples = 4;
        world.Frame.On(Phase.Drawing, window.Draw);

        var stage = new Node("Stage").Add<FigureStage>();
        stage.Open(rig);
        while (!stage.IsOver) world.Step(FRAME);
        if (stage.IsEmpty) Console.Error.WriteLine($"Nobody is called {rig}.");
        else PictureFile.Save(path, window.Drawing.PaintAll(WIDTH, HEIGHT), WIDTH, HEIGHT);
        world.Close();
        World.Enter(before);
        return stage.IsEmpty ? 1 : 0;
    }
}
