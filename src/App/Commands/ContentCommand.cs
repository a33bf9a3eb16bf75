/*
 * Builds the content folder in the background while the calling thread tells its progress, or
 * draws one of three sheets into a file. Run picks the way by the words that follow; others end in
 * a UsageException. A build stopped by Ctrl+C answers 1.
 */
using Quarnel.Content;
using Quarnel.Content.Pictures;

namespace Quarnel.Cli;

/// <summary>Builds the game's content into its cache, or completes what is there. "content sheet cast|icons|places OUT.png" draws it.</summary>
sealed class ContentCommand : ICommand
{
    static readonly TimeSpan TELLING = TimeSpan.FromSeconds(1);

    public int Run(Options options)
    {
        switch (options.Rest)
        {
            case []: return Build(options);
            case ["sheet", "icons", var file]: ContactSheet.DrawIcons(file); return 0;
            case ["sheet", "cast", var file]: using (var sheet = new WorldSheet(options.DataFolder)) sheet.DrawCast(file); return 0;
            case ["sheet", "places", var file]: using (var sheet = new WorldSheet(options.DataFolder)) sheet.DrawPlaces(file); return 0;
            default: throw new UsageException("\"content\" takes nothing, or: sheet cast|icons|places OUT.png.");
        }
    }

    static int Build(Options options)
    {
        var folder = Path.Combine(options.DataFolder, "content");
        using var stop = new CancellationTokenSource();
        // e.Cancel keeps the process alive, so that the build can end by its token and the message
        // below is still written.
        Console.CancelKeyPress += (_, e) => { e.Cancel = true; stop.Cancel(); };
        var builder = new ContentBuilder(folder, ContentPlan.All);
        var build = Task.Run(() => builder.Build(stop.Token));
        while (Task.WaitAny([build], TELLING) < 0) Console.WriteLine($"{builder.Progress.Share,4:P0} {builder.Progress.Name}");
        // A build that was done before the token reached it still counts as a success.
        if (stop.IsCancellationRequested && !build.IsCompletedSuccessfully)
        {
            Console.Error.WriteLine("Stopped; the next build goes on from here.");
            return 1;
        }
        // Rethrows the build's own exception; WaitAny above throws nothing for a failed task.
        build.GetAwaiter().GetResult();
        Console.WriteLine($"The content is in {folder}.");
        return 0;
    }
}
