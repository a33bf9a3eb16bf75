/*
 * Turns the bytes of one connection into XMPP stanzas and acts on each inside ChatHouse.Serve, so
 * under the house's lock and in one turn. Received feeds the reader, and Handle passes each stanza
 * on by its name. A program must sign in, then bind, which puts it on the house's list, and then
 * enter rooms by presence. What players say goes into the realm's file through Rooms; the house
 * later brings it out through the two Tell methods.
 */
using System.Text;
using System.Xml.Linq;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>One program's line to the chat: who has signed in there, and where he sits. The server's word for who speaks is always the true one.</summary>
sealed class ChatGuest(ChatHouse house, Action<byte[]?> send) : ILineEnd
{
    const int MOST_BYTES = 8 * 1024, MOST_ROOMS = 5, LONGEST_NUMBER = 64;

    readonly StanzaReader m_reader = new(MOST_BYTES);
    readonly string m_resource = Secret.New();
    DateTimeOffset m_since;
    bool m_isGone;

    /// <summary>Empty before he has signed in.</summary>
    public string Id { get; private set; } = "";
    public HashSet<string> Seats { get; } = [];

    string Address => $"{Id}@{ChatHouse.DOMAIN}/{m_resource}";

    public void Received(byte[] piece)
    {
        try
        {
            // One piece may hold several stanzas or only part of one. The flag is asked before
            // each, because a stanza may itself end the line.
            m_reader.Add(piece);
            while (!m_isGone && m_reader.TryNext(out var stanza)) house.Serve(turn => Handle(turn, stanza));
            if (m_reader.HasEnded) Leave();
        }
        catch (InvalidDataException)
        {
            Leave();
        }
    }

    public void Closed()
    {
        m_isGone = true;
        house.SendAway(this);
    }

    /// <summary>Something said in a room.</summary>
    public void Tell(string room, ChatLine line, bool isHistory) =>
        Send(new XmppMessage(XmppMessageType.GroupChat, Address, BodyOf(line))
        {
            From = $"{AddressOf(room)}/{line.Sender}", Id = line.Stanza, Stamp = isHistory ? line.Time : null,
        }.ToStanza());

    /// <summary>Something said to him alone.</summary>
    public void Tell(ChatLine line) =>
        Send(new XmppMessage(XmppMessageType.Chat, Address, BodyOf(line))
        {
            From = $"{line.Sender}@{ChatHouse.DOMAIN}", Id = line.Stanza, Stamp = line.Time < m_since ? line.Time : null,
        }.ToStanza());

    public void PutOut(string room)
    {
        if (Seats.Remove(room)) Send(PresenceIn(room, "unavailable"));
    }

    void Handle(Turn turn, XElement stanza)
    {
        // Opening a stream and signing in are all that is allowed before he has an Id; anything
        // else then ends the line. Later, unknown stanzas are passed over.
        if (stanza.Name == Xmpp.STREAM + "stream") Greet();
        else if (stanza.Name == Xmpp.SASL + "auth") SignIn(turn, stanza.Value);
        else if (Id == "") Leave();
        else if (stanza.Name == Xmpp.CLIENT + "iq") Answer(turn, stanza);
        else if (stanza.Name == Xmpp.CLIENT + "presence") Move(turn, stanza);
        else if (stanza.Name == Xmpp.CLIENT + "message") Speak(turn, XmppMessage.Read(stanza));
    }

    void Greet()
    {
        // Comes twice on a good line: first to offer PLAIN, then, after signing in, to offer
        // binding.
        var features = new XElement(Xmpp.STREAM + "features", Id == ""
            ? new XElement(Xmpp.SASL + "mechanisms", new XElement(Xmpp.SASL + "mechanism", "PLAIN"))
            : new XElement(Xmpp.BIND + "bind"));
        send(Xmpp.ToBytes($"<?xml version='1.0'?><stream:stream from='{ChatHouse.DOMAIN}' id='{m_resource}' xmlns='{Xmpp.CLIENT}' xmlns:stream='{Xmpp.STREAM}' version='1.0'>"));
        Send(features);
    }

    /// <summary>The password is that of the player's present session in the game.</summary>
    void SignIn(Turn turn, string proof)
    {
        var bytes = new byte[proof.Length];
        // PLAIN joins three parts with zero bytes: a name to act for, which is ignored here, the
        // player and his secret. Bad Base64 gives no parts and so fails like a wrong secret.
        var parts = Convert.TryFromBase64String(proof, bytes, out var length) ? Encoding.UTF8.GetString(bytes, 0, length).Split('\0') : [];
        if (Id != "" || parts is not [_, var player, var secret] || new Sessions(turn.Records).Find(secret, player) is null)
        {
            Send(new XElement(Xmpp.SASL + "failure", new XElement(Xmpp.SASL + "not-authorized")));
            Leave();
            return;
        }
        Id = player;
        m_since = turn.Now;
        // XMPP starts a new stream after success, so the reader must be ready for a second opening
        // tag.
        m_reader.Restart();
        Send(new XElement(Xmpp.SASL + "success"));
    }

    void Answer(Turn turn, XElement question)
    {
        if ((string?)question.Attribute("type") is not ("get" or "set")) return;
        var isBinding = question.Element(Xmpp.BIND + "bind") is not null;
        var isKnown = isBinding || question.Element(Xmpp.PING + "ping") is not null || question.Element(Xmpp.ROOM_OWNER + "query") is not null;
        var answer = new XElement(Xmpp.CLIENT + "iq", new XAttribute("type", isKnown ? "result" : "error"), new XAttribute("id", (string?)question.Attribute("id") ?? ""));
        if (isBinding) answer.Add(new XElement(Xmpp.BIND + "bind", new XElement(Xmpp.BIND + "jid", Address)));
        if (!isKnown) answer.Add(new XElement(Xmpp.CLIENT + "error", new XAttribute("type", "cancel"), new XElement(Xmpp.STANZAS + "service-unavailable")));
        Send(answer);
        if (!isBinding) return;
        // Taken off first, so that binding twice does not list him twice and bring him each line
        // double.
        house.SendAway(this);
        house.Welcome(turn, this);
    }

    /// <summary>Into a room, or out of it.</summary>
    void Move(Turn turn, XElement presence)
    {
        if (RoomOf((string?)presence.Attribute("to")) is not { } room) return;
        if ((string?)presence.Attribute("type") == "unavailable") PutOut(room);
        else if (Seats.Contains(room)) return;
        else if (Seats.Count >= MOST_ROOMS || !((string?)presence.Attribute("to"))!.EndsWith($"/{Id}") || !ChatHouse.MayEnter(turn, Id, room))
            Send(PresenceIn(room, "error"));
        else
        {
            Send(PresenceIn(room, null));
            // He is seated only after the history. TellHistory first brings new lines to those who
            // sit there; were he among them, he would hear these lines twice.
            house.TellHistory(turn, this, room);
            Seats.Add(room);
        }
    }

    void Speak(Turn turn, XmppMessage message)
    {
        if (message.Body is not { } body || message.Id.Length > LONGEST_NUMBER) return;
        if (message.Type == XmppMessageType.GroupChat && RoomOf(message.To) is { } room && Seats.Contains(room))
        {
            // Asked again at each line, since he may have left the alliance after sitting down.
            // The name written is the signed-in Id, not what the message claims.
            if (ChatHouse.MayEnter(turn, Id, room)) Rooms.Say(turn, room, Id, body, message.Id);
            else PutOut(room);
        }
        else if (message.Type == XmppMessageType.Chat && message.To.Split('@') is [var reader, var domain] && Xmpp.Bare(domain) == ChatHouse.DOMAIN)
            Whisper(turn, reader, body, message.Id);
    }

    void Whisper(Turn turn, string reader, string body, string number)
    {
        // A robot's number is tried before a player's. The number is written anew, so that 007
        // reaches the door of player 7. An unknown reader is passed over without a word.
        if (Robots.Card(turn, reader) is { } robot) TownTalk.Answer(turn, robot, Id);
        else if (long.TryParse(reader, out var player) && turn.Records.Row("SELECT id FROM players WHERE id = $0", player) is not null)
            Rooms.Whisper(turn, player.ToString(), Id, body, number);
    }

    void Send(XElement stanza)
    {
        if (!m_isGone) send(Xmpp.ToBytes(Xmpp.Write(stanza)));
    }

    public void Leave()
    {
        if (m_isGone) return;
        // Sets the flag before null goes out, so a second Leave returns early and the line is
        // ended only once.
        Closed();
        send(null);
    }

    XElement PresenceIn(string room, string? type)
    {
        var presence = new XElement(Xmpp.CLIENT + "presence", new XAttribute("from", $"{AddressOf(room)}/{Id}"), new XAttribute("to", Address));
        if (type is not null) presence.Add(new XAttribute("type", type));
        presence.Add(new XElement(Xmpp.ROOM_USER + "x", new XElement(Xmpp.ROOM_USER + "status", new XAttribute("code", "110"))));
        return presence;
    }

    static string AddressOf(string room) => $"{room}@{ChatHouse.ROOMS}";

    static string? RoomOf(string? address) =>
        address?.Split('@') is [var room, var domain] && Xmpp.Bare(domain) == ChatHouse.ROOMS ? room : null;

    /// <summary>
    /// The realm's notices lie in the file as bare text and are wrapped here; other lines are
    /// bodies already.
    /// </summary>
    static string BodyOf(ChatLine line) => line.Sender == Rooms.Crier ? TownTalk.BodyOf(line.Text) : line.Text;
}
