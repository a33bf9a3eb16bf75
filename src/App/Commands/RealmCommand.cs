using System.Runtime.InteropServices;

namespace Quarnel.Cli;

/// <summary>Runs the realm alone, for clients elsewhere, until it is told to stop.</summary>
sealed class RealmCommand : ICommand
{
    public int Run(Options options)
    {
        var port = options.Rest switch
        {
            [] => 0,
            [var text] when ushort.TryParse(text, out var number) => number,
            _ => throw new UsageException("\"realm\" takes nothing, or a port."),
        };
        using var server = LocalRealm.Open(options, port);
        using var stop = new ManualResetEventSlim();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        Console.WriteLine($"The realm is open at {server.Address}");
        stop.Wait();
        return 0;

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stop.Set();
        }
    }
}
