using Quarnel.Engine;
using Quarnel.Realm;

namespace Quarnel.Cli;

/// <summary>Plays a list of steps in the real window; a step that fails, or an error in the log, ends the program with its reason.</summary>
sealed class DriveCommand(string file) : ICommand
{
    /// <summary>The game, unless said otherwise.</summary>
    public IStage? Stage { get; init; }

    public int Run(Options options)
    {
        var steps = DriveStep.ReadAll(file);
        using var client = new Client(options, hasWindow: true, Stage);
        Strictness.Begin(RealmService.Knows);
        var fault = "";
        Log.OnMessage += (text, _, kind) =>
        {
            if (kind >= LogKind.Error && fault == "") fault = text;
        };
        using var driver = new Driver(client.Window!, steps).Frames().GetEnumerator();
        while (driver.MoveNext())
        {
            if (client.IsOver) throw new DriveException("The game ended before its steps did.");
            client.KeepsPicture = driver.Current is not null;
            client.Step();
            if (driver.Current is { } picture) client.Window!.Save(picture);
            client.Window!.Present();
            if (fault != "") throw new DriveException($"The game logged an error: {fault}");
        }
        return 0;
    }
}
