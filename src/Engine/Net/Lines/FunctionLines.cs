namespace Quarnel.Engine;

/// <summary>The server's end of a line that leads to an object in this process.</summary>
public interface ILineEnd
{
    void Received(byte[] piece);

    /// <summary>The client has hung up.</summary>
    void Closed();
}

/// <summary>Leads lines to a function instead of a server: what it sends is there at the next frame's start.</summary>
/// <param name="answer">Gets the way back to the client, on which null ends the line; throws if there is nobody.</param>
public sealed class FunctionLines(Func<Action<byte[]?>, ILineEnd> answer) : ILineTransport
{
    public ILine Open(string server, int port, ILineListener listener) => new FunctionLine(answer, listener, World.Current);

    sealed class FunctionLine : ILine
    {
        readonly ILineEnd? m_end;
        volatile bool m_isClosed;

        public FunctionLine(Func<Action<byte[]?>, ILineEnd> answer, ILineListener listener, World world)
        {
            try
            {
                world.Post(() => listener.Opened(this));
                m_end = answer(piece => world.Post(() => Hear(piece)));
            }
            catch (IOException e) { world.Post(() => Close(e.Message)); }

            void Hear(byte[]? piece)
            {
                if (m_isClosed) return;
                if (piece is null) Close("");
                else listener.Received(this, piece);
            }

            void Close(string error)
            {
                m_isClosed = true;
                listener.Closed(this, error);
            }
        }

        public bool IsLocal => true;

        public void Send(byte[] bytes)
        {
            if (!m_isClosed) m_end?.Received(bytes);
        }

        public void Secure(string server) => throw new NotSupportedException("Nobody can listen to this line.");

        public void Dispose()
        {
            if (m_isClosed) return;
            m_isClosed = true;
            m_end?.Closed();
        }
    }
}
