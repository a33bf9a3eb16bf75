/*
 * Runs the game in real time: each round steps the client, then presents its picture, until the
 * client is over.
 */
namespace Quarnel.Cli;

/// <summary>Plays the game in its window.</summary>
sealed class PlayCommand : ICommand
{
    public int Run(Options options)
    {
        OwnConsole.Close();
        using var client = new Client(options, hasWindow: true);
        while (!client.IsOver)
        {
            client.Step();
            client.Window!.Present();
        }
        return 0;
    }
}
