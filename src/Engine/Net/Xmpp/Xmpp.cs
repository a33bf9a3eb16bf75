/*
 * Turns stanzas into the text and bytes that go over an XMPP line, and holds the namespaces and
 * address rules shared by the client, messages and rooms. An element passes through Write, which
 * cleans its texts and attributes with Plain, and then through ToBytes as UTF-8. The class keeps
 * no state of its own.
 */
using System.Security;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Quarnel.Engine;

/// <summary>The names and small forms of XMPP that both ends of a line use.</summary>
public static class Xmpp
{
    [ProcessWide("names, which never change")]
    public static readonly XNamespace CLIENT = "jabber:client", STREAM = "http://etherx.jabber.org/streams", TLS = "urn:ietf:params:xml:ns:xmpp-tls",
        SASL = "urn:ietf:params:xml:ns:xmpp-sasl", BIND = "urn:ietf:params:xml:ns:xmpp-bind", SESSION = "urn:ietf:params:xml:ns:xmpp-session",
        STANZAS = "urn:ietf:params:xml:ns:xmpp-stanzas", PING = "urn:xmpp:ping", DELAY = "urn:xmpp:delay", ROOM = "http://jabber.org/protocol/muc",
        ROOM_USER = ROOM.NamespaceName + "#user", ROOM_OWNER = ROOM.NamespaceName + "#owner", FORM = "jabber:x:data";

    public const int USUAL_PORT = 5222;

    /// <summary>How an element travels. What XML can't hold is left out, since one such sign would end the stream.</summary>
    public static string Write(XElement stanza)
    {
        // The caller's own element is changed here, not a copy.
        foreach (var text in stanza.DescendantNodes().OfType<XText>()) text.Value = Plain(text.Value);
        foreach (var attribute in stanza.DescendantsAndSelf().Attributes()) attribute.Value = Plain(attribute.Value);
        var written = new StringBuilder();
        // A stanza goes inside a stream that is already open, so it must not bring an XML
        // declaration.
        var settings = new XmlWriterSettings { OmitXmlDeclaration = true, ConformanceLevel = ConformanceLevel.Fragment };
        using (var writer = XmlWriter.Create(written, settings)) stanza.WriteTo(writer);
        return written.ToString();
    }

    /// <summary>For an attribute's value.</summary>
    public static string Escape(string text) => SecurityElement.Escape(text);

    public static byte[] ToBytes(string xml) => Encoding.UTF8.GetBytes(xml);

    /// <summary>The address without what follows "/".</summary>
    public static string Bare(string address) => address.IndexOf('/') is >= 0 and var end ? address[..end] : address;

    /// <summary>
    /// Returns the same string unless a sign is forbidden, and only then builds a new one: "a",
    /// U+0001, "b" becomes "ab".
    /// </summary>
    static string Plain(string text)
    {
        for (var i = 0; i < text.Length; i++)
        {
            var isPair = i + 1 < text.Length && XmlConvert.IsXmlSurrogatePair(text[i + 1], text[i]);
            if (isPair) i++;
            else if (!XmlConvert.IsXmlChar(text[i])) return string.Concat(text.EnumerateRunes().Where(IsAllowed));
        }
        return text;
    }

    /// <summary>
    /// EnumerateRunes turns a lone surrogate into U+FFFD, so refusing that sign drops broken
    /// halves.
    /// </summary>
    static bool IsAllowed(Rune sign) => sign != Rune.ReplacementChar && (sign.Value > char.MaxValue || XmlConvert.IsXmlChar((char)sign.Value));
}
