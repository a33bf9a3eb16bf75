using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Plays a list of steps in the real window; a step that fails ends the program with its reason.</summary>
sealed class DriveCommand(string file) : ICommand
{
    /// <summary>The game, unless said otherwise.</summary>
    public IStage? Stage { get; init; }

    public int Run(Options options)
    {
        var steps = DriveStep.ReadAll(file);
        using var client = new Client(options, hasWindow: true, Stage);
        var fault = "";
        Log.OnMessage += (text, _, kind) =>
        {
            if (kind == LogKind.Exception && fault == "") fault = text;
        };
        using var driver = new Driver(client, steps).Frames().GetEnumerator();
        while (driver.MoveNext() && !client.IsOver)
        {
            client.Step();
            if (driver.Current is { } picture) client.Window!.Save(picture);
            client.Window!.Present();
            if (fault != "") throw new DriveException($"The game met an exception: {fault}");
        }
        return 0;
    }
}
