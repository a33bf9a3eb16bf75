using Quarnel.Content;
using Quarnel.Content.Pictures;

namespace Quarnel.Cli;

/// <summary>Builds the game's content into its cache, or draws what it is made of: "content sheet icons OUT.png".</summary>
sealed class ContentCommand : ICommand
{
    static readonly TimeSpan BETWEEN_LINES = TimeSpan.FromSeconds(1);

    public int Run(Options options)
    {
        switch (options.Rest)
        {
            case []: Build(ContentIn(options.DataFolder)); return 0;
            case ["sheet", "icons", var file]: ContactSheet.DrawIcons(file); return 0;
            default: throw new UsageException("\"content\" takes nothing, or: sheet icons OUT.png.");
        }
    }

    public static string ContentIn(string dataFolder) => Path.Combine(dataFolder, "content");

    static void Build(string folder)
    {
        if (ContentBuilder.IsComplete(folder)) return;
        var builder = new ContentBuilder(folder, ContentPlan.All);
        using var stop = new CancellationTokenSource();
        Console.CancelKeyPress += (_, e) =>
        {
            e.Cancel = true;        // the next call goes on from here
            stop.Cancel();
        };
        using var teller = new Timer(_ => Console.WriteLine($"{builder.Progress.Share,4:P0} {builder.Progress.Name}"), null, BETWEEN_LINES, BETWEEN_LINES);
        builder.Build(stop.Token);
    }
}
