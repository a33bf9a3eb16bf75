/*
 * Accepts connections on the loopback address and joins each to a ChatGuest. Two loops run until
 * Dispose: Accept hands each connection it has room for to a Serve task, and Tick beats the house.
 * Serve reads bytes into the guest, while Write sends what the guest has put into a channel, so
 * that a slow reader does not hold up the house's lock. Dispose waits for the two loops only; open
 * connections end through the shared stop token.
 */
using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Opens the chat to programs on this machine, and keeps its clock going.</summary>
sealed class ChatServer : IDisposable
{
    /// <summary>Pieces that wait for a reader. One who falls further behind has stopped reading.</summary>
    const int MOST_WAITING = 2000;
    const int MOST_LINES = 200, PIECE = 16 * 1024;
    /// <summary>There is room for so many lines only: one on which nobody has signed in by then is closed.</summary>
    static readonly TimeSpan PATIENCE = TimeSpan.FromSeconds(10);
    static readonly TimeSpan TICK = TimeSpan.FromMilliseconds(250);

    readonly ChatHouse m_house;
    readonly TcpListener m_listener;
    readonly CancellationTokenSource m_stop = new();
    readonly Task m_work;
    /// <summary>
    /// Changed by Accept and by many Serve tasks at once, hence only through Interlocked.
    /// </summary>
    int m_lines;

    /// <exception cref="IOException">The port is taken.</exception>
    public ChatServer(ChatHouse house, int port)
    {
        m_house = house;
        m_listener = new(IPAddress.Loopback, port) { ExclusiveAddressUse = true };
        try { m_listener.Start(); }
        catch (SocketException e) { throw new IOException($"The chat's port {port} is taken.", e); }
        m_work = Task.WhenAll(Task.Run(Accept), Task.Run(Tick));
    }

    public int Port => ((IPEndPoint)m_listener.LocalEndpoint).Port;

    public void Dispose()
    {
        // Cancelled before the listener stops: Accept swallows the error that stopping causes and
        // would otherwise go round again.
        m_stop.Cancel();
        m_listener.Stop();
        m_work.GetAwaiter().GetResult();
    }

    async Task Tick()
    {
        while (!m_stop.IsCancellationRequested)
        {
            Guard.Call(m_house.Beat);
            await Task.Delay(TICK, m_stop.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    async Task Accept()
    {
        while (!m_stop.IsCancellationRequested)
        {
            try
            {
                var line = await m_listener.AcceptTcpClientAsync(m_stop.Token).ConfigureAwait(false);
                // Counted before the test, so the 201st is closed; Close takes its count back.
                if (Interlocked.Increment(ref m_lines) > MOST_LINES) Close(line);
                else _ = Task.Run(() => Serve(line));
            }
            catch (Exception e) when (e is OperationCanceledException or SocketException or ObjectDisposedException) { }
        }
    }

    async Task Serve(TcpClient line)
    {
        // Ends reading and writing alike: when the server stops, when nobody has signed in in
        // time, or when too much waits.
        using var over = CancellationTokenSource.CreateLinkedTokenSource(m_stop.Token);
        var outgoing = Channel.CreateUnbounded<byte[]>();
        var guest = m_house.Open(piece =>
        {
            // Null only completes the channel; what already waits is still written.
            if (piece is null) outgoing.Writer.TryComplete();
            else if (outgoing.Reader.Count >= MOST_WAITING) over.Cancel();
            else outgoing.Writer.TryWrite(piece);
        });
        line.NoDelay = true;
        var stream = line.GetStream();
        var writing = Write(stream, outgoing.Reader, over.Token);
        over.CancelAfter(PATIENCE);
        try
        {
            var piece = new byte[PIECE];
            while (!writing.IsCompleted && await stream.ReadAsync(piece, over.Token).ConfigureAwait(false) is > 0 and var length)
            {
                // The range copies the bytes, so the buffer can be filled again.
                guest.Received(piece[..length]);
                if (guest.Id != "") over.CancelAfter(Timeout.InfiniteTimeSpan);
            }
        }
        catch (Exception e) when (e is IOException or OperationCanceledException) { }
        catch (Exception e) { Log.Exception(e); }
        // The order matters: off the house's list first, so that it queues nothing more, then the
        // channel is completed, and the writer has 250 milliseconds for the rest before it is cut
        // off.
        guest.Closed();
        outgoing.Writer.TryComplete();
        over.CancelAfter(TICK);
        await writing.ConfigureAwait(false);
        Close(line);
    }

    /// <summary>Until there is no more to write, or nobody who reads.</summary>
    static async Task Write(NetworkStream stream, ChannelReader<byte[]> outgoing, CancellationToken over)
    {
        try
        {
            await foreach (var piece in outgoing.ReadAllAsync(over).ConfigureAwait(false)) await stream.WriteAsync(piece, over).ConfigureAwait(false);
            // Reached only when the channel is completed and empty, so the other side sees the end
            // after the last piece.
            stream.Socket.Shutdown(SocketShutdown.Send);
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException) { }
    }

    void Close(TcpClient line)
    {
        line.Dispose();
        Interlocked.Decrement(ref m_lines);
    }
}
