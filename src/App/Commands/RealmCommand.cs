using System.Runtime.InteropServices;
using Quarnel.Realm;

namespace Quarnel.Cli;

/// <summary>Runs the realm alone, for clients elsewhere, until it is told to stop.</summary>
sealed class RealmCommand : ICommand
{
    public int Run(Options options)
    {
        var port = options.Rest switch
        {
            [] => (int?)null,
            [var text] when ushort.TryParse(text, out var number) => number,
            _ => throw new UsageException("\"realm\" takes nothing, or a port."),
        };
        var realm = LocalRealm.Open(options);
        using var server = port is { } given ? new(realm, given) : OpenAtUsualPort(realm, Path.Combine(LocalRealm.FolderOf(options), "port.txt"));
        using var stop = new ManualResetEventSlim();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        Console.WriteLine($"The realm is open at {server.Address}");
        realm.ReadRobotsAhead();
        stop.Wait();
        return 0;

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stop.Set();
        }
    }

    /// <summary>Players keep their keys by the realm's address, so it opens where it did the first time, unless that port is taken.</summary>
    static RealmServer OpenAtUsualPort(RealmService realm, string note)
    {
        if (File.Exists(note) && ushort.TryParse(File.ReadAllText(note), out var usual))
        {
            try { return new(realm, usual); }
            catch (IOException)
            {
                Console.Error.WriteLine($"quarnel: The usual port {usual} is taken. At another one, players begin new towns.");
                return new(realm);
            }
        }
        var server = new RealmServer(realm);
        File.WriteAllText(note, new Uri(server.Address).Port.ToString());
        return server;
    }
}
