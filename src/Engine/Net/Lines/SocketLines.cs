namespace Quarnel.Engine;

/// <summary>Real lines, over TCP.</summary>
public sealed class SocketLines : ILineTransport
{
    public ILine Open(string server, int port, ILineListener listener) => new SocketLine(server, port, listener, World.Current);
}
