/*
 * Takes a message from the connection to the screen in two stages. HandleOnMessage settles who is
 * speaking, and AddMessages puts the result into a queue. DispatchMessages empties the queue on an
 * update, drops stale history and sets aside messages whose sender is not yet known.
 * DispatchMessage then applies the player's own filters, raises onMessageReceived, logs the
 * message and lets ChatNotices act on it.
 */
namespace Quarnel;

public sealed partial class ChatMgr
{
    readonly Queue<MsgInfo> messages = [];
    int m_sid;

    /// <summary>Every message that the player is to see, before it enters the log.</summary>
    public event Action<MsgInfo>? onMessageReceived;

    public event Action? OnChatSettingChanged;

    public void NotifyChatSettingChanged() => OnChatSettingChanged?.Invoke();

    /// <summary>Who speaks says the server. A message's own word for it counts only where the game itself is to speak, and only from those who may let it.</summary>
    void HandleOnMessage(XmppMessage message)
    {
        if (m_enableLogging) Log.Info($"XMPPMessage:{message}");
        if (message.Body is null) return;
        // Null if the body can't be read as a record; the whole body is then the text.
        var body = ChatBodyInfo.CreateFromJSON(message.Body);
        var text = body is null ? message.Body : body.msg ?? "";
        var claimed = string.IsNullOrEmpty(body?.sender) ? null : body.sender;
        switch (message.Type)
        {
            case XmppMessageType.Normal when message.From == xmppDomain:
                // TryParse takes any number, so IsDefined is needed to turn unknown sources into
                // World.
                var source = Enum.TryParse<MessageSource>(body?.to, out var named) && Enum.IsDefined(named) ? named : MessageSource.World;
                AddMessages(source, null, claimed, text, message.Id, message.Stamp);
                break;
            case XmppMessageType.GroupChat when IsJoined(Xmpp.Bare(message.From)) && GetJidResource(message.From) is { Length: > 0 } nickname:
                // A special nickname may speak under the name the message claims; other nicknames
                // go through the checks for players.
                if (IsSpecialSender(nickname)) AddMessages(GetGroupMessageSource(message.From), nickname, claimed ?? nickname, text, message.Id, message.Stamp);
                else AddFromPlayer(GetGroupMessageSource(message.From), nickname, claimed, text, message);
                break;
            // The address must equal the one built from its own user id, and special ids are not
            // accepted in private chat.
            case XmppMessageType.Chat when Xmpp.Bare(message.From) == GetUserJid(GetUserId(message.From)) && !IsSpecialSender(GetUserId(message.From)):
                AddFromPlayer(MessageSource.Player, GetUserId(message.From), claimed, text, message);
                break;
        }
    }

    /// <summary>
    /// An empty address must not match a room field that is empty.
    /// </summary>
    bool IsJoined(string room) => room != "" && (room == worldRoom || room == allianceRoom || room == tvRoom);

    void AddFromPlayer(MessageSource source, string from, string? claimed, string text, XmppMessage message)
    {
        // Comes before the comparison below, which needs the exact text.
        text = PlayerText.Clean(text);
        var isKick = text == $"{ChatCommand.QuitAlliance}#LOC_ALLIANCE/MSG_KICK";
        if (isKick && !MayKick(from)) return;
        // The claimed name counts only if it is a special one and the text is a notice or a
        // permitted kick; otherwise the player speaks as himself.
        var isNotice = IsSpecialSender(claimed) && (PlayerText.IsNotice(text) || isKick);
        AddMessages(source, from, isNotice ? claimed : from, PlayerText.Disarm(text), message.Id, message.Stamp);
    }

    /// <summary>Only those who lead the player's alliance can put him out.</summary>
    static bool MayKick(string player) =>
        AllianceMgr.Instance.PositionOf(player) is AlliancePosition.AlliancePosLeader or AlliancePosition.AlliancePosOfficer;

    /// <summary>
    /// Ids follow the order of arrival. For now time holds an age in seconds, 0 without a stamp;
    /// DispatchMessages turns it into a moment.
    /// </summary>
    void AddMessages(MessageSource source, string? from, string? sender, string msg, string sid, DateTimeOffset? time) => messages.Enqueue(new()
    {
        id = ++m_sid,
        source = source,
        from = from,
        sender = sender,
        uid = sid,
        msg = PlayerText.Cut(msg, GameCore.Configuration.GetInt("ChatMessageMaxCharacter", 300)),
        time = time is { } stamp ? (QUtility.NowMilliSec - stamp.ToUnixTimeMilliseconds()) / (float)QUtility.MISC_PER_SECOND : 0,
        history = time is not null,
    });

    void DispatchMessages(float now)
    {
        DispatchQueried(now);
        while (messages.TryDequeue(out var msg))
        {
            // With now at 500, an age of 90 becomes 410, and an age of 0 becomes 500.
            msg.time = Math.Abs(msg.time) > 0.000001f ? now - msg.time : now;
            if (msg.history && IsStale(msg, now)) continue;
            // Has a deadline, so that the wait for the sender's details can end without an answer.
            if (!GetSenderInfo(msg)) queryingMessages.Add(new(msg, now + INFO_QUERY_TIMEOUT));
            else if (msg.source != MessageSource.Alliance || BelongsToAlliance(msg)) Guard.Call(msg, DispatchMessage);
        }
    }

    /// <summary>What was written to the player alone waits for him, however long he is away.</summary>
    bool IsStale(MsgInfo msg, float now)
    {
        // By default six hours; a message of exactly that age is already old.
        var isOld = msg.source != MessageSource.Player && now - msg.time >= GameCore.Configuration.GetInt("ChatMessageExpireTime", 21600);
        // History that the log already holds is dropped as well, private messages included.
        return isOld || messageLog.FindLast(logged => logged.IsSameAs(msg)) is not null;
    }

    /// <summary>Nobody wants to hear again who has left long ago.</summary>
    bool BelongsToAlliance(MsgInfo msg) => AllianceId > 0 && !(msg.history && msg.special && msg.msg.Contains("ALLIANCE/MSG_LEAVE"));

    void DispatchMessage(MsgInfo msg)
    {
        var players = PlayerMgr.Instance;
        // Both are checked because a notice carries a special name as sender while from still
        // holds the player who sent it.
        if (players.HasBlocked(msg.sender) || players.HasBlocked(msg.from)) return;
        if (IsTooYoung(msg)) return;
        if (ChatNotices.ComesTooLate(msg)) return;
        // An exception in a listener leaves the message out of the log and its notice undone.
        onMessageReceived?.Invoke(msg);
        LogMessage(msg);
        ChatNotices.Act(msg);
    }
}
