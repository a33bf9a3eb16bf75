namespace Quarnel.Engine;

/// <summary>A line of bytes to a server.</summary>
public interface ILine : IDisposable
{
    /// <summary>The other end is on this machine, so nobody can listen on the way.</summary>
    bool IsLocal { get; }

    void Send(byte[] bytes);

    /// <summary>Goes on encrypted, with a server that proves to be the one of this name. Nothing may be sent until the listener hears of it.</summary>
    void Secure(string server);
}

/// <summary>Hears what happens to a line, on the main thread at a frame's start.</summary>
public interface ILineListener
{
    void Opened(ILine line);
    void Secured(ILine line);

    /// <summary>Bytes in pieces of any size.</summary>
    void Received(ILine line, byte[] piece);

    /// <summary>The last that is heard of a line.</summary>
    /// <param name="error">Empty if the other end has closed it in order.</param>
    void Closed(ILine line, string error);
}

/// <summary>Opens a World's lines.</summary>
public interface ILineTransport
{
    /// <summary>Answers at once; the listener hears whether the server was reached.</summary>
    ILine Open(string server, int port, ILineListener listener);
}
