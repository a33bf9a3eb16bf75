namespace Quarnel.Cli;

/// <summary>Runs the game without a window, at thirty steps a second, until it quits.</summary>
sealed class HeadlessCommand : ICommand
{
    static readonly TimeSpan STEP = TimeSpan.FromSeconds(1 / 30.0);

    public int Run(Options options)
    {
        using var client = new Client(options, hasWindow: false);
        using var stop = new CancellationTokenSource();
        Console.CancelKeyPress += (_, e) => { e.Cancel = true; stop.Cancel(); };
        while (!client.IsOver && !stop.Token.WaitHandle.WaitOne(STEP)) client.Step();
        return 0;
    }
}
