using System.Xml.Linq;

namespace Quarnel.Engine;

/// <summary>A client's way into the rooms of a chat server.</summary>
public sealed class XmppRooms(XmppClient client)
{
    /// <summary>The server sends what has been said there last.</summary>
    public void Enter(string room, string nickname) =>
        client.Send(new XElement(Xmpp.CLIENT + "presence", new XAttribute("to", $"{room}/{nickname}"), new XElement(Xmpp.ROOM + "x")));

    public void Leave(string room, string nickname) =>
        client.Send(new XElement(Xmpp.CLIENT + "presence", new XAttribute("type", "unavailable"), new XAttribute("to", $"{room}/{nickname}")));

    /// <summary>Opens a room that did not exist, as it is. Everybody but its first guest is refused, which does no harm.</summary>
    public void RequestInstantRoom(string room) =>
        client.Ask(new(Xmpp.ROOM_OWNER + "query", new XElement(Xmpp.FORM + "x", new XAttribute("type", "submit"))), room);
}
