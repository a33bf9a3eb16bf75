using System.Globalization;

namespace Quarnel.Cli;

/// <summary>Draws screens and dialogs with sample data into files: one of them, or all with contact sheets.</summary>
sealed class GalleryCommand : ICommand
{
    const int HEIGHT = 1080;
    const string WIDE = "16:9";

    /// <summary>A language's name or code, or that of a stand-in for one; without one it is the player's.</summary>
    public string? Language { get; set; }

    /// <summary>When the picture is taken. Lists fill and fades end within a second and a half.</summary>
    public string Seconds { get; set; } = "1.5";

    /// <summary>Takes the pictures of all views.</summary>
    public string? Folder { get; set; }

    public int Run(Options options)
    {
        var (name, path, shape) = (Folder, options.Rest) switch
        {
            (null, [var one, var file]) => (one, file, WIDE),
            (null, [var one, var file, var wished]) => (one, file, wished),
            (not null, []) => ("", "", WIDE),
            (not null, [var wished]) => ("", "", wished),
            (null, _) => throw new UsageException("gallery needs a name and a file, and perhaps a shape such as 4:3."),
            _ => throw new UsageException("gallery --all needs a folder, and perhaps a shape such as 4:3."),
        };
        var studio = new GalleryStudio(options.DataFolder, (int)MathF.Round(HEIGHT * ShapeOf(shape)), HEIGHT, SecondsOf(Seconds), Language);
        if (Folder is null) studio.Draw(name, path);
        else DrawAll(studio, Folder);
        return 0;
    }

    static void DrawAll(GalleryStudio studio, string folder)
    {
        using var sheets = new ContactSheets(folder, studio.Width, studio.Height);
        foreach (var name in studio.Names) sheets.Add(name, studio.Draw(name, Path.Combine(folder, name + ".png")));
    }

    static float ShapeOf(string text) =>
        text.Split(':') is [var wide, var high] && Number(wide) / Number(high) is > 0.2f and < 5 and var shape
            ? shape : throw new UsageException($"\"{text}\" is no shape such as 4:3.");

    static float SecondsOf(string text) =>
        Number(text) is >= 0 and <= 600 and var seconds ? seconds : throw new UsageException($"\"{text}\" is no time in seconds such as 0.5.");

    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : float.NaN;
}
