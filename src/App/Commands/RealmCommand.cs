/*
 * Opens the realm and serves it until SIGINT or SIGTERM, or, with "recover" and a player's number,
 * prints a code for that player and ends. Run blocks on an event that the signal handlers set; its
 * using declarations then close the server. Without a given port, OpenAtUsualPort goes by the one
 * noted in port.txt.
 */
using System.Runtime.InteropServices;
using Quarnel.Realm;

namespace Quarnel.Cli;

/// <summary>Runs the realm alone, for clients elsewhere, until it is told to stop.</summary>
sealed class RealmCommand : ICommand
{
    const string RECOVER = "recover";

    public int Run(Options options)
    {
        if (options.Rest is [RECOVER, var player]) return Recover(options, player);
        // Null means that none was given; ushort keeps the number within 0 to 65535, so 70000 is a
        // usage error.
        var port = options.Rest switch
        {
            [] => (int?)null,
            [var text] when ushort.TryParse(text, out var number) => number,
            _ => throw new UsageException("\"realm\" takes nothing, a port, or \"recover\" and a player's number."),
        };
        var realm = LocalRealm.Open(options);
        // A given port neither reads nor changes the note.
        using var server = port is { } given ? new(realm, given) : OpenAtUsualPort(realm, Path.Combine(LocalRealm.FolderOf(options), "port.txt"));
        using var stop = new ManualResetEventSlim();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        Console.WriteLine($"The realm is open at {server.Address}");
        Console.WriteLine("Its owner's town is in it already: for that one, start the game without --realm.");
        realm.ReadRobotsAhead();
        stop.Wait();
        return 0;

        void Stop(PosixSignalContext signal)
        {
            // Without this the default handling of the signal would end the process before the
            // server is disposed.
            signal.Cancel = true;
            stop.Set();
        }
    }

    /// <summary>Also while the realm is open: it reads the same file.</summary>
    static int Recover(Options options, string player)
    {
        using var realm = LocalRealm.Open(options);
        if (realm.Recover(player) is not { } code) throw new UsageException($"Nobody here plays under the number {player}.");
        Console.WriteLine($"{code}\nWhoever types this within a day, when he is not let in or in the settings under \"Find a lost town\", plays the town of {realm.NameOf(player)}.");
        Console.WriteLine("All other keys to it end then.");
        return 0;
    }

    /// <summary>Players keep their keys by the realm's address, so it opens where it did the first time, unless that port is taken.</summary>
    static RealmServer OpenAtUsualPort(RealmService realm, string note)
    {
        // A note that is missing or holds no port number leads to a new port, which is then noted.
        if (File.Exists(note) && ushort.TryParse(File.ReadAllText(note), out var usual))
        {
            try { return new(realm, usual); }
            catch (IOException)
            {
                Console.Error.WriteLine($"quarnel: The usual port {usual} is taken. At another one, players begin new towns.");
                // The note is left as it is, so the next start tries the usual port again.
                return new(realm);
            }
        }
        var server = new RealmServer(realm);
        File.WriteAllText(note, new Uri(server.Address).Port.ToString());
        return server;
    }
}
