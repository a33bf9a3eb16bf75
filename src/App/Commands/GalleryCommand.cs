using Quarnel.Desktop;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Draws one view with sample data into a file.</summary>
sealed class GalleryCommand : ICommand
{
    const int SETTLING_FRAMES = 90;     // lists fill and fades end within a second and a half

    public int Run(Options options)
    {
        if (options.Rest is not [var name, var path]) throw new UsageException("gallery needs a name and a file.");
        if (name != "Demo") throw new UsageException($"There is no view \"{name}\".");
        using var client = new Client(options, hasWindow: true);
        Quality.Current.Samples = 4;
        for (var i = 0; i < SETTLING_FRAMES; i++) client.Step(1 / 60f);
        var (width, height) = (client.Window!.Width, client.Window.Height);
        PictureFile.Save(path, client.Window.Drawing.PaintAll(width, height), width, height);
        return 0;
    }
}
