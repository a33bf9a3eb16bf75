/*
 * Converts between message stanzas and an immutable record. Read takes what the server sent and
 * fills gaps with defaults, and ToStanza builds the element that the client sends. Both use the
 * same names from Xmpp, so a change to one side needs its match in the other.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Quarnel.Engine;

/// <summary>
/// The names, in lower case, are what ToStanza writes as the type, so renaming one changes what is
/// sent.
/// </summary>
public enum XmppMessageType { Normal, Chat, GroupChat, Headline, Error }

/// <summary>A message on its way to or from an XMPP server.</summary>
public sealed record XmppMessage(XmppMessageType Type, string To, string? Body)
{
    public string Id { get; init; } = "";

    /// <summary>Who has sent it, as the server says.</summary>
    public string From { get; init; } = "";

    /// <summary>When it was sent, if the server has kept it since.</summary>
    public DateTimeOffset? Stamp { get; init; }

    public static XmppMessage Read(XElement stanza)
    {
        var type = (string?)stanza.Attribute("type") switch
        {
            "chat" => XmppMessageType.Chat,
            "groupchat" => XmppMessageType.GroupChat,
            "headline" => XmppMessageType.Headline,
            "error" => XmppMessageType.Error,
            _ => XmppMessageType.Normal,
        };
        // A missing or unreadable stamp gives false and so a null Stamp; one without an offset
        // counts as UTC.
        var isStamped = DateTimeOffset.TryParse((string?)stanza.Element(Xmpp.DELAY + "delay")?.Attribute("stamp"), CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal, out var stamp);
        // Body stays null if the stanza has no body element.
        return new(type, (string?)stanza.Attribute("to") ?? "", (string?)stanza.Element(Xmpp.CLIENT + "body"))
        {
            Id = (string?)stanza.Attribute("id") ?? "",
            From = (string?)stanza.Attribute("from") ?? "",
            Stamp = isStamped ? stamp : null,
        };
    }

    public XElement ToStanza()
    {
        var stanza = new XElement(Xmpp.CLIENT + "message", new XAttribute("type", Type.ToString().ToLowerInvariant()), new XAttribute("to", To));
        if (From != "") stanza.Add(new XAttribute("from", From));
        if (Id != "") stanza.Add(new XAttribute("id", Id));
        // A null Body still writes an empty element, which reads back as "".
        stanza.Add(new XElement(Xmpp.CLIENT + "body", Body));
        if (Stamp is { } stamp)
        {
            // 14:00 at +02:00 is written as 12:00:00.000Z.
            var time = stamp.UtcDateTime.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture);
            stanza.Add(new XElement(Xmpp.DELAY + "delay", new XAttribute("stamp", time)));
        }
        return stanza;
    }

    public override string ToString() => Xmpp.Write(ToStanza());
}
