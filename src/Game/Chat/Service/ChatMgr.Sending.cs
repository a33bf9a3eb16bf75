namespace Quarnel;

public sealed partial class ChatMgr
{
    /// <summary>What was said in a room lately, against saying it over and over.</summary>
    sealed record MsgWithTime(string text, long time);

    sealed record PendingMsg(XmppMessage msg, float timeoutTime);

    readonly Queue<PendingMsg> pendingMessages = [];
    readonly Queue<MsgWithTime> m_sendWordMsgQueue = [], m_sendTVMsgQueue = [];
    long m_lastSendMsgTime;

    /// <summary>What was written first leaves first.</summary>
    bool CanSend => isWorking && !enterRooms && pendingMessages.Count == 0;

    static string DefaultSender => GameCore.Configuration["ChatSpecialSenderDefault"];

    /// <summary>The text of a link, which its readers take apart again.</summary>
    public static string ContructData(string typeName, string?[] parameters) =>
        $"<{typeName}{string.Concat(parameters.Select(parameter => $":{parameter?.Replace('>', '›')}"))}>";

    public void SendMsg(string userId, string text) => Send(XmppMessageType.Chat, GetUserJid(userId), new(text));

    public void SendSystemMsg(string userId, string text) => Send(XmppMessageType.Chat, GetUserJid(userId), new(text, DefaultSender));

    /// <returns>Whether it is on its way, or will be as soon as the chat is back.</returns>
    public bool SendAllianceMsg(string text)
    {
        if (AllianceId <= 0) return false;
        Send(XmppMessageType.GroupChat, GetAllianceRoomJid(AllianceId), new(text));
        return true;
    }

    /// <summary>In the game's name, if no sender is given.</summary>
    public void SendAllianceNotify(string text, string? sender)
    {
        if (AllianceId > 0) Send(XmppMessageType.GroupChat, GetAllianceRoomJid(AllianceId), NoticeOf(text, sender));
    }

    /// <inheritdoc cref="SendAllianceMsg"/>
    public bool SendWorldMsg(string text) => IsChannelValid(WorldChannel) && !ChatLevelLimit() && SendMsg(text, WorldRoomJid, m_sendWordMsgQueue, false);

    /// <summary>A call or a gift that the player's program writes for him: the limits of talk are not for these.</summary>
    public void SendWorldLink(string link)
    {
        if (IsChannelValid(WorldChannel) && !ChatLevelLimit()) Send(XmppMessageType.GroupChat, WorldRoomJid, new(link));
    }

    /// <inheritdoc cref="SendAllianceNotify"/>
    public void SendWorldNotify(string text, string? sender)
    {
        if (IsChannelValid(WorldChannel)) Send(XmppMessageType.GroupChat, WorldRoomJid, NoticeOf(text, sender));
    }

    /// <inheritdoc cref="SendAllianceMsg"/>
    /// <param name="disableSame">A heart or a find that the player's program tells of: the limits of talk are not for these.</param>
    public bool SendTVMsg(string text, bool disableSame, bool levelLimit) =>
        (!levelLimit || !ChatLevelLimit()) && SendMsg(text, TVRoomJid, m_sendTVMsgQueue, disableSame);

    /// <summary>Tells the player, if he is too young to talk.</summary>
    public static bool ChatLevelLimit()
    {
        var limit = GameCore.Configuration.GetInt("ChatLevelLimit", 5);
        if (PlayerMgr.LocalPlayerLevel >= limit) return false;
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("CHAT_LEVEL_LIMIT"), limit), GameUI.MessageType.Warning);
        return true;
    }

    public void SendPendingMessages()
    {
        if (!isWorking) return;
        var now = QUtility.realtimeSinceStartup;
        while (pendingMessages.TryDequeue(out var pending))
            if (now <= pending.timeoutTime) SendMessage(pending.msg);
    }

    static string GenUid() => Guid.NewGuid().ToString();

    static ChatBodyInfo NoticeOf(string text, string? sender) => new(text, string.IsNullOrEmpty(sender) ? DefaultSender : sender);

    bool SendMsg(string text, string roomJid, Queue<MsgWithTime> sendQueue, bool disableSame)
    {
        var config = GameCore.Configuration;
        var now = QUtility.NowMilliSec / QUtility.MISC_PER_SECOND;
        if (!disableSame && config.GetBool("EnableChatIntervalLimit", false))
        {
            if (now - m_lastSendMsgTime < config.GetFloat("ChatIntervalLimitSecond", 0))
            {
                GameUI.Warn("PROMO_CODE_REFUSED_USE");
                return false;
            }
            m_lastSendMsgTime = now;
        }
        var isCounted = config.GetBool("EnableChatLimit", false) && text.Length > config.GetInt("ChatSameMessageLength", 10);
        if (config.GetBool("EnableChatLimit", false) && sendQueue.Count >= config.GetInt("ChatSameMessageSendCount", 20)) sendQueue.TryDequeue(out _);
        if (isCounted && !disableSame && IsRepeated(text, now, sendQueue)) return false;
        var isSent = CanSend;
        Send(XmppMessageType.GroupChat, roomJid, new(text));
        if (isSent && isCounted) sendQueue.Enqueue(new(text, now));
        return true;
    }

    static bool IsRepeated(string text, long now, Queue<MsgWithTime> sendQueue)
    {
        var config = GameCore.Configuration;
        var lately = config.GetInt("ChatSameMessageTime", 300);
        return sendQueue.Count > 0 && sendQueue.Count(said => said.text == text && now - said.time < lately) >= config.GetInt("ChatSameMessageCount", 1);
    }

    void Send(XmppMessageType type, string to, ChatBodyInfo body)
    {
        var message = new XmppMessage(type, to, Json.Write(body)) { Id = GenUid() };
        if (CanSend) SendMessage(message);
        else PendingMessage(message);
    }

    void SendMessage(XmppMessage e) => xmppClient?.Send(e);

    void PendingMessage(XmppMessage msg)
    {
        var config = GameCore.Configuration;
        if (pendingMessages.Count > config.GetInt("ChatPendingMessageMax", 20)) pendingMessages.Dequeue();
        pendingMessages.Enqueue(new(msg, QUtility.realtimeSinceStartup + config.GetInt("ChatPendingMessageTimeOut", 900)));
    }
}
