/*
 * Leads text reports from outside into the handlers that the XmppClient's events use, so both ways
 * obey the same rules. States go through OnStateChaged to the login, bind, close and error
 * handlers, messages through OnMessageWeb to HandleOnMessage. The two Xml methods also listen to
 * the client itself.
 */
using System.Globalization;

namespace Quarnel;

/// <summary>The way in for a transport outside the program, which reports all as text.</summary>
public sealed partial class ChatMgr
{
    enum OutsideState { ERROR, CONNECTING, CONNFAIL, AUTHENTICATING, AUTHFAIL, CONNECTED, DISCONNECTED, DISCONNECTING, ATTACHED, REDIRECT, CONNTIMEOUT }

    static readonly FrozenDictionary<string, OutsideState> OUTSIDE_STATES = Enum.GetValues<OutsideState>().ToFrozenDictionary(state => $"{state}");

    public void OnStateChaged(string? state)
    {
        LogMsg($"XMPPSTATE:{state}");
        // Names must match exactly, case included; others are only logged.
        if (state is null || !OUTSIDE_STATES.TryGetValue(state, out var known)) return;
        // Known states without a case, such as CONNECTING, change nothing.
        switch (known)
        {
            case OutsideState.ERROR:
                HandleOnError("");
                break;
            case OutsideState.AUTHFAIL:
                HandleOnAuthError();
                break;
            case OutsideState.CONNECTED:
                // One report stands for two events: login ends the timing of the attempt, bind
                // then sets IsWorking and asks for the rooms.
                HandleOnLogin();
                HandleOnBind();
                break;
            case OutsideState.DISCONNECTED:
                HandleOnClose();
                break;
        }
    }

    public void OnSendXmlWeb(string text)
    {
        if (m_enableLogging) Log.Info($"XMPPSendXml:{text}");
    }

    public void OnReceiveXmlWeb(string text)
    {
        if (m_enableLogging) Log.Info($"XMPPReceiveXml:{text}");
    }

    /// <summary>A message as a <see cref="ChatMessageEntry"/>.</summary>
    public void OnMessageWeb(string data)
    {
        LogMsg($"XMPPMessage:{data}");
        if (string.IsNullOrEmpty(data) || ChatRecords.Read<ChatMessageEntry>(data) is not { } entry) return;
        // Stricter than HandleOnMessage, which also takes a body of plain text.
        if (ChatBodyInfo.CreateFromJSON(entry.body) is not { msg: not ("" or null) }) return;
        // A group message from "room/nick" passes; one from "room" alone names no speaker and
        // becomes Error, which HandleOnMessage ignores.
        var type = entry.type switch
        {
            "groupchat" when entry.from.Contains('/') => XmppMessageType.GroupChat,
            "chat" => XmppMessageType.Chat,
            "Normal" => XmppMessageType.Normal,
            _ => XmppMessageType.Error,
        };
        // A time without a zone is read as UTC. An unreadable one leaves the stamp null, and the
        // message counts as new, not as history.
        var isStamped = DateTimeOffset.TryParse(entry.timestamp, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var stamp);
        HandleOnMessage(new(type, "", entry.body) { From = entry.from, Id = entry.id, Stamp = isStamped ? stamp : null });
    }
}
