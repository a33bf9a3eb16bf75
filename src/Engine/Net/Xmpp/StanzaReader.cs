using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Quarnel.Engine;

/// <summary>
/// Cuts what comes over an XMPP line, in pieces of any size, into stanzas. The stream's own first tag comes as an element without content.
/// A stanza that is too long is passed over.
/// </summary>
public sealed class StanzaReader(int mostBytes = StanzaReader.MOST_BYTES)
{
    public const int MOST_BYTES = 64 * 1024;

    [ProcessWide("nobody changes it")]
    static readonly XmlReaderSettings SETTINGS = new() { ConformanceLevel = ConformanceLevel.Fragment, DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    readonly Queue<XElement> m_found = [];
    readonly MemoryStream m_bytes = new();
    int m_depth;
    bool m_isInTag, m_isTooLong;
    byte m_quote, m_first, m_last;

    /// <summary>The other side has closed its stream.</summary>
    public bool HasEnded { get; private set; }

    /// <exception cref="InvalidDataException">This is no XMPP.</exception>
    public void Add(ReadOnlySpan<byte> piece)
    {
        foreach (var letter in piece) Add(letter);
    }

    public bool TryNext(out XElement stanza) => m_found.TryDequeue(out stanza!);

    /// <summary>For a new stream on the same line: what has come since the last stanza does not count.</summary>
    public void Restart()
    {
        m_found.Clear();
        m_depth = 0;
        m_isInTag = HasEnded = false;
        Forget();
    }

    void Add(byte letter)
    {
        if (!m_isInTag && letter != '<')
        {
            if (m_depth > 1) Keep(letter);      // between stanzas there is only the sign of life
            return;
        }
        Keep(letter);
        if (!m_isInTag)
        {
            m_isInTag = true;
            m_quote = m_first = m_last = 0;
            return;
        }
        if (m_first == 0) m_first = letter;
        if (m_quote != 0)
        {
            if (letter == m_quote) m_quote = 0;
        }
        else if (letter is (byte)'"' or (byte)'\'') m_quote = letter;
        else if (letter == '>')
        {
            m_isInTag = false;
            EndTag();
        }
        m_last = letter;
    }

    void EndTag()
    {
        switch (m_first)
        {
            case (byte)'?' when m_depth == 0:
                Forget();
                return;
            case (byte)'?' or (byte)'!': throw new InvalidDataException("Comments, instructions and definitions are no part of XMPP.");
            case (byte)'/':
                m_depth--;
                break;
            default:
                if (m_last != '/') m_depth++;
                if (m_depth != 1 || m_last == '/') break;
                m_bytes.SetLength(Math.Max(0, m_bytes.Length - 1));
                foreach (var letter in "/>"u8) Keep(letter);
                Finish();
                return;
        }
        if (m_depth == 1) Finish();
        else if (m_depth <= 0)
        {
            HasEnded = true;
            Forget();
        }
    }

    void Keep(byte letter)
    {
        m_isTooLong |= m_bytes.Length >= mostBytes;
        if (!m_isTooLong) m_bytes.WriteByte(letter);
    }

    void Finish()
    {
        if (!m_isTooLong) m_found.Enqueue(Parse());
        Forget();
    }

    void Forget()
    {
        m_bytes.SetLength(0);
        m_isTooLong = false;
    }

    XElement Parse()
    {
        var names = new XmlNamespaceManager(new NameTable());
        names.AddNamespace("", Xmpp.CLIENT.NamespaceName);
        names.AddNamespace("stream", Xmpp.STREAM.NamespaceName);
        m_bytes.Position = 0;
        try
        {
            using var reader = XmlReader.Create(m_bytes, SETTINGS, new XmlParserContext(null, names, null, XmlSpace.None, Encoding.UTF8));
            reader.MoveToContent();
            return (XElement)XNode.ReadFrom(reader);
        }
        catch (XmlException e) { throw new InvalidDataException($"A stanza can't be read: {e.Message}", e); }
    }
}
