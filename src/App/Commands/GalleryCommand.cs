using System.Globalization;
using Quarnel.Content;
using Quarnel.Desktop;
using Quarnel.Engine;
using Quarnel.Ui;
using Quarnel.Ui.Testing;

namespace Quarnel.Cli;

/// <summary>Draws a screen or dialog with sample data into a file, at any shape of the screen.</summary>
sealed class GalleryCommand : ICommand
{
    const int HEIGHT = 1080, SETTLING_FRAMES = 45;      // lists fill and fades end within a second and a half
    const float FRAME = 1 / 30f;
    const string ICONS = "icons";

    public int Run(Options options)
    {
        if (options.Rest is not ([_, _] or [_, _, _])) throw new UsageException("gallery needs a name and a file, and perhaps a shape such as 4:3.");
        var (name, path) = (options.Rest[0], options.Rest[1]);
        var width = (int)MathF.Round(HEIGHT * ShapeOf(options.Rest.ElementAtOrDefault(2) ?? "16:9"));
        var world = new World(TimeProvider.System);
        var before = World.Enter(world);
        using var window = new Window("Quarnel", width, HEIGHT);
        Host.Current = window;
        Quality.Current.Samples = 4;
        world.Frame.On(Phase.Drawing, window.Draw);
        Layouts.Use(typeof(GameCore).Assembly);
        ShowContent(options.DataFolder);
        if (name == "Demo") DemoScene.Open();
        else if (!Gallery.Open(name)) throw new UsageException($"There is no view \"{name}\". There are: Demo, {string.Join(", ", Gallery.Names)}.");
        for (var i = 0; i < SETTLING_FRAMES; i++) world.Step(FRAME);
        PictureFile.Save(path, window.Drawing.PaintAll(window.Width, window.Height), window.Width, window.Height);
        world.Close();
        World.Enter(before);
        return 0;
    }

    static float ShapeOf(string text) =>
        text.Split(':') is [var wide, var high] && float.TryParse(wide, CultureInfo.InvariantCulture, out var w) && float.TryParse(high, CultureInfo.InvariantCulture, out var h) && w / h is > 0.2f and < 5
            ? w / h : throw new UsageException($"\"{text}\" is no shape such as 4:3.");

    /// <summary>Fonts, texts, the interface's pictures and icons, built at the first call.</summary>
    static void ShowContent(string dataFolder)
    {
        var builder = new ContentBuilder(Path.Combine(dataFolder, "gallery"), ContentPlan.All.Where(static job => job.Bundle is ContentPlan.BUILT_IN or ICONS));
        builder.Build();
        var (builtIn, icons) = (Open(ContentPlan.BUILT_IN), Open(ICONS));
        Skin.Load(builtIn);
        builtIn.Load<Node>("Localization")?.Copy();
        ResourceMgr.ExternalLoader = (string _, string name, Type type, out EngineObject? asset) => (asset = icons.Load(name, type)) is not null;

        Bundle Open(string name) => new(name, File.ReadAllBytes(Directory.GetFiles(builder.BundleFolder, name + ".*").Single()));
    }
}
