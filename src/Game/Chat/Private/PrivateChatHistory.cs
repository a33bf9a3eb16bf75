namespace Quarnel;

/// <summary>The player's private conversations and those he has them with, kept on this machine.</summary>
public static partial class PrivateChatHistory
{
    /// <summary>Of each conversation. Whoever writes to the player decides how much it is.</summary>
    const int KEPT_LINES = 300;

    const int ID_PREFIX = 5;

    sealed class Shared
    {
        /// <summary>Null before the login.</summary>
        public string? savePath, saveFriendPath;
        public int linesSinceShortened;
        public DateTime s_privateLastUpdateTime = QUtility.UserNow;

        /// <summary>What the server had kept and delivered since the start: it is shown as a new message.</summary>
        public HashSet<string> historyUid = [];

        /// <summary>Ids in the friend file, and those written there since the start.</summary>
        public HashSet<string> localUsers = [], m_friends = [];
    }

    static Shared S => World.State<Shared>();

    /// <summary>When the partners' last active times were new.</summary>
    public static DateTime s_privateLastUpdateTime { get => S.s_privateLastUpdateTime; set => S.s_privateLastUpdateTime = value; }

    static long Now => QUtility.NowMilliSec / QUtility.MISC_PER_SECOND;

    /// <summary>What was kept under the account's id moves to the player's.</summary>
    public static void Init(string puid, string userid)
    {
        var s = S;
        var owner = string.IsNullOrEmpty(userid) ? puid : userid;
        s.savePath = ChatFile.NameFor(owner, "_chat_history.json");
        s.saveFriendPath = ChatFile.NameFor(owner, "_friend_list.json");
        ChatFile.Move(ChatFile.NameFor(puid, "_chat_history.json"), s.savePath);
        ChatFile.Move(ChatFile.NameFor(puid, "_friend_list.json"), s.saveFriendPath);
    }

    public static void HandleOnMessageReceived(ChatMgr.MsgInfo? msg)
    {
        if (msg is not { source: MessageSource.Player, special: false, sender: { Length: > 0 } sender }) return;
        if (msg.history && !string.IsNullOrEmpty(msg.uid)) S.historyUid.Add(msg.uid);
        var details = PlayerMgr.Instance.GetInfoById(sender, true);
        if (details is not null)
        {
            msg.senderPortrait = details.portrait;
            msg.senderPortraitFrame = details.portraitFrame;
        }
        // A full disk must not keep the message from the screen.
        Guard.Call(() =>
        {
            SaveReceiveMessage(msg.uid, sender, msg.msg, Now, msg.senderName, msg.senderLevel, msg.vip, msg.senderAllianceName, details?.portrait, details?.portraitFrame);
            if (details is null) SaveFriend(sender);
            else SaveFriend(details);
        });
    }

    /// <param name="time">Unix seconds.</param>
    public static void SaveReceiveMessage(string? uid, string senderId, string msg, long time, string? sendername, int sendlevel, int sendVip,
        string? senderalliancename, string? senderPortrait, string? senderPortraitFrame)
    {
        var hasPortrait = !string.IsNullOrEmpty(senderPortrait) && !string.IsNullOrEmpty(senderPortraitFrame);
        Save(new()
        {
            msg = msg, time = time, uid = uid ?? "", fromid = senderId, fromname = sendername ?? "", fromlv = sendlevel, fromVip = sendVip,
            fromaname = senderalliancename ?? "", toIcon = hasPortrait ? senderPortrait! : "", toIconF = hasPortrait ? senderPortraitFrame! : "",
        });
    }

    /// <param name="senderId">Empty for the player himself.</param>
    /// <param name="time">Unix seconds.</param>
    public static void SaveSendMessage(string? uid, string? senderId, long time, string msgto, string msg, string? sendername, string? toName,
        string? toPortrait, string? toPortraitFrame, string? toAllianceName, int toLv)
    {
        var isKnown = !(string.IsNullOrEmpty(toPortrait) && string.IsNullOrEmpty(toPortraitFrame) && string.IsNullOrEmpty(toAllianceName));
        var hasPortrait = !string.IsNullOrEmpty(toPortrait) && !string.IsNullOrEmpty(toPortraitFrame);
        Save(new()
        {
            msg = msg, time = time, uid = uid ?? "", fromid = senderId ?? "", fromname = sendername ?? "", toid = msgto, toname = toName ?? "",
            toaname = toAllianceName ?? "", tolv = isKnown ? toLv : 0, toIcon = hasPortrait ? toPortrait! : "", toIconF = hasPortrait ? toPortraitFrame! : "",
        });
    }

    /// <summary>Shows all that was said in earlier runs.</summary>
    public static void ParesHistoryFromJson()
    {
        S.s_privateLastUpdateTime = QUtility.UserNow;
        if (Shorten() is not { } lines || GameUI.Common.OrNone()?.panelChat.OrNone() is not { } panel) return;
        foreach (var saved in lines.Select(SaveChatMsg.CreateFromJSON).OfType<SaveChatMsg>())
            if (!S.historyUid.Contains(saved.uid) && IsOfThisServer(saved.PartnerId)) panel.AppendToSession(ToMessage(saved), false);
    }

    /// <summary>Forgets a conversation.</summary>
    public static void UpdateHistory(string userId) =>
        ChatFile.Remove(S.savePath, line => SaveChatMsg.CreateFromJSON(line) is { } saved && (saved.toid == userId || saved.fromid == userId));

    static void Save(SaveChatMsg saved)
    {
        if (S.savePath is not { } path) return;
        Files.AppendLine(path, Json.Write(saved));
        if (++S.linesSinceShortened >= KEPT_LINES) Shorten();
    }

    static List<string>? Shorten()
    {
        S.linesSinceShortened = 0;
        return ChatFile.Tidy(S.savePath, NewestOfEach);
    }

    /// <summary>So many of each conversation stay.</summary>
    static List<string> NewestOfEach(List<string> lines)
    {
        var partners = lines.ConvertAll(static line => SaveChatMsg.CreateFromJSON(line)?.PartnerId ?? "");
        var surplus = partners.CountBy(static partner => partner).ToDictionary(static talk => talk.Key, static talk => talk.Value - KEPT_LINES);
        return [.. lines.Where((_, i) => surplus[partners[i]]-- <= 0)];
    }

    /// <summary>The first signs of an id tell the server; short ids tell nothing.</summary>
    static bool IsOfThisServer(string partnerId)
    {
        var own = PlayerMgr.GetLocalPlayer()?.m_userId ?? "";
        return own.Length < ID_PREFIX || partnerId.Length < ID_PREFIX || partnerId[..ID_PREFIX] == own[..ID_PREFIX];
    }

    static ChatMgr.MsgInfo ToMessage(SaveChatMsg saved)
    {
        var hasPortrait = !string.IsNullOrEmpty(saved.toIcon) && !string.IsNullOrEmpty(saved.toIconF);
        return new()
        {
            source = MessageSource.Player,
            uid = saved.uid,
            msg = saved.msg,
            from = saved.fromid,
            to = saved.toid,
            sender = saved.fromid,
            senderName = saved.fromname,
            toName = saved.toname,
            senderLevel = saved.fromlv,
            toLevel = saved.tolv,
            senderAllianceName = saved.fromaname,
            vip = saved.fromVip,
            senderPortrait = hasPortrait ? saved.toIcon : null,
            senderPortraitFrame = hasPortrait ? saved.toIconF : null,
            toAllianceName = saved.toaname,
            time = QUtility.realtimeSinceStartup - (Now - saved.time),
        };
    }
}
