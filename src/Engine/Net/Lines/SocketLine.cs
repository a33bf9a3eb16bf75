using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Quarnel.Engine;

/// <summary>One line over TCP. It reads on only when the World has taken the last piece, so a flood waits at its sender.</summary>
sealed class SocketLine : ILine
{
    const int PIECE = 64 * 1024, PATIENCE_MS = 15_000;

    readonly World m_world;
    readonly ILineListener m_listener;
    readonly CancellationTokenSource m_stop = new();
    readonly Channel<byte[]> m_outgoing = Channel.CreateUnbounded<byte[]>();
    volatile Stream m_stream = Stream.Null;
    volatile string? m_secureFor;

    public SocketLine(string server, int port, ILineListener listener, World world)
    {
        m_world = world;
        m_listener = listener;
        _ = Task.Run(() => Live(server, port));
    }

    public bool IsLocal { get; private set; }

    public void Send(byte[] bytes) => m_outgoing.Writer.TryWrite(bytes);

    public void Secure(string server) => m_secureFor = server;

    /// <summary>What has been sent before still leaves.</summary>
    public void Dispose() => m_outgoing.Writer.TryComplete();

    async Task Live(string server, int port)
    {
        var error = "";
        try
        {
            using var socket = await Connect(server, port).ConfigureAwait(false);
            IsLocal = socket.Client.RemoteEndPoint is IPEndPoint { Address: var address } && IPAddress.IsLoopback(address);
            m_stream = socket.GetStream();
            await Tell(() => m_listener.Opened(this)).ConfigureAwait(false);
            var writing = Write();
            await Read().ConfigureAwait(false);
            m_outgoing.Writer.TryComplete();
            await writing.ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (m_stop.IsCancellationRequested) { }
        catch (Exception e) { error = e.Message; }
        finally { await m_stream.DisposeAsync().ConfigureAwait(false); }
        m_world.Post(() => m_listener.Closed(this, error));
    }

    static async Task<TcpClient> Connect(string server, int port)
    {
        var socket = new TcpClient { NoDelay = true };
        using var late = new CancellationTokenSource(PATIENCE_MS);
        try
        {
            await socket.ConnectAsync(server, port, late.Token).ConfigureAwait(false);
            return socket;
        }
        catch (Exception e)
        {
            socket.Dispose();
            throw new IOException($"{server}:{port} can't be reached: {e.Message}", e);
        }
    }

    async Task Read()
    {
        var piece = new byte[PIECE];
        while (await m_stream.ReadAsync(piece, m_stop.Token).ConfigureAwait(false) is > 0 and var length)
        {
            var received = piece[..length];
            await Tell(() => m_listener.Received(this, received)).ConfigureAwait(false);
            if (m_secureFor is { } server) await Encrypt(server).ConfigureAwait(false);
        }
    }

    async Task Write()
    {
        try
        {
            await foreach (var bytes in m_outgoing.Reader.ReadAllAsync(m_stop.Token).ConfigureAwait(false))
                await m_stream.WriteAsync(bytes, m_stop.Token).ConfigureAwait(false);
        }
        catch (IOException) { }     // the reading side tells why
        finally { await m_stop.CancelAsync().ConfigureAwait(false); }
    }

    async Task Encrypt(string server)
    {
        m_secureFor = null;
        var secured = new SslStream(m_stream);
        using var late = CancellationTokenSource.CreateLinkedTokenSource(m_stop.Token);
        late.CancelAfter(PATIENCE_MS);
        await secured.AuthenticateAsClientAsync(new SslClientAuthenticationOptions { TargetHost = server }, late.Token).ConfigureAwait(false);
        m_stream = secured;
        await Tell(() => m_listener.Secured(this)).ConfigureAwait(false);
    }

    Task Tell(Action what)
    {
        var heard = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        m_world.Post(() =>
        {
            try { what(); }
            finally { heard.TrySetResult(); }
        });
        return heard.Task.WaitAsync(m_stop.Token);
    }
}
