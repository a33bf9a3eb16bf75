/*
 * Drives the connection's life on its line: the callbacks start streams, feed bytes to the reader
 * and pass each whole stanza to Handle, while Watch looks for silence. A stream begins when the
 * line opens, again once it is secured, and again after sign-in. Each callback first compares its
 * line with m_line, so late news from a dropped line changes nothing. Every ending goes through
 * End.
 */
namespace Quarnel.Engine;

public sealed partial class XmppClient : ILineListener
{
    /// <summary>
    /// Seconds of silence allowed until the client is bound; from then on KeepAliveInterval counts.
    /// </summary>
    const float PATIENCE = 30;

    readonly StanzaReader m_reader = new();
    ILine? m_line;
    bool m_isSecure, m_isAsked;
    double m_nextSign;

    void ILineListener.Opened(ILine line)
    {
        if (line != m_line) return;
        m_state = State.Greeting;
        BeginStream();
    }

    void ILineListener.Secured(ILine line)
    {
        if (line != m_line) return;
        m_isSecure = true;
        BeginStream();
    }

    void ILineListener.Received(ILine line, byte[] piece)
    {
        if (line != m_line) return;
        HearSign();
        try
        {
            m_reader.Add(piece);
            // Handling a stanza may close the connection or open another, so the line is compared
            // again before each one.
            while (line == m_line && m_reader.TryNext(out var stanza))
            {
                OnReadXml?.Invoke(stanza.ToString());
                Handle(stanza);
            }
            if (line == m_line && m_reader.HasEnded) End();
        }
        catch (InvalidDataException e)
        {
            Log.Warn($"The chat server speaks in riddles: {e.Message}");
            Fail(OnStreamError);
        }
    }

    void ILineListener.Closed(ILine line, string error)
    {
        if (line != m_line) return;
        End();
        if (error != "") OnError?.Invoke(error);
    }

    void BeginStream()
    {
        m_reader.Restart();     // what came in the clear must not count as said under the seal
        Write($"<?xml version='1.0'?><stream:stream to='{Xmpp.Escape(Domain)}' xmlns='{Xmpp.CLIENT}' xmlns:stream='{Xmpp.STREAM}' version='1.0'>");
    }

    void Encrypt()
    {
        m_reader.Restart();
        m_line!.Secure(Domain);
    }

    void Write(string xml)
    {
        OnWriteXml?.Invoke(xml);
        m_line?.Send(Xmpp.ToBytes(xml));
    }

    void HearSign()
    {
        // With an interval of 60, a bound client asks after 60 silent seconds and gives up after
        // 120.
        m_isAsked = false;
        m_nextSign = World.Current.Time.RealNow + (m_state == State.Bound ? KeepAliveInterval : PATIENCE);
    }

    /// <summary>A line may be dead for hours before anybody tells.</summary>
    void Watch()
    {
        if (m_line is null || World.Current.Time.RealNow < m_nextSign) return;
        if (m_state == State.Bound && !m_isAsked)
        {
            Ask(new(Xmpp.PING + "ping"), Domain);
            HearSign();
            // Must follow HearSign, which clears the flag.
            m_isAsked = true;
            return;
        }
        End();
        OnError?.Invoke($"{Domain} does not answer.");
    }

    void Fail(Action? what)
    {
        End();
        what?.Invoke();
    }

    void End()
    {
        if (m_line is not { } line) return;
        var stood = m_state > State.Opening;
        // Cleared before Dispose and OnClose, so a nested call to End returns at once and a
        // handler may open a new connection.
        m_line = null;
        m_state = State.Closed;
        World.Current.Frame.Off(Phase.HandOver, Watch);
        line.Dispose();
        if (stood) OnClose?.Invoke();
    }
}
