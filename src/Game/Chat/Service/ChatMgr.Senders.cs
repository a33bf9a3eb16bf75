namespace Quarnel;

public sealed partial class ChatMgr
{
    /// <summary>Seconds for which a message waits for its sender's name.</summary>
    const float INFO_QUERY_TIMEOUT = 10;

    enum QueryingState { Querying, Queried, Invalid }

    sealed class QueryingMsg(MsgInfo msg, float timeoutTime)
    {
        public readonly MsgInfo msg = msg;
        public readonly float timeoutTime = timeoutTime;
        public QueryingState state;
    }

    readonly List<QueryingMsg> queryingMessages = [];

    /// <summary>Those who speak for the game itself.</summary>
    public static bool IsSpecialSender(string? sender) => sender is not null && SpecialSenders.Contains(sender);

    public static string? GetSpecialSender() => SpecialSenders.FirstOrDefault();

    static HashSet<string> SpecialSenders => S.s_specialSenderSet ?? LoadSpecialSenders();

    public static HashSet<string> LoadSpecialSenders()
    {
        var senders = GameCore.Configuration["ChatSpecialSenders"];
        S.s_specialSenderSet = senders == "" ? [] : [.. senders.Split(',')];
        return S.s_specialSenderSet;
    }

    /// <summary>For a message that is shown already, but came without its sender's name.</summary>
    public bool TryRefillSenderInfo(MsgInfo msg)
    {
        if (!string.IsNullOrEmpty(msg.senderName) || IsSpecialSender(msg.sender)) return false;
        if (PlayerMgr.Instance.GetInfoById(msg.sender, false) is not { } info) return false;
        FillSenderInfo(msg, info);
        return true;
    }

    /// <summary>Answers false if the sender has to be asked for first.</summary>
    static bool GetSenderInfo(MsgInfo msg)
    {
        msg.special = IsSpecialSender(msg.sender);
        if (msg.special) return true;
        if (PlayerMgr.Instance.GetInfoById(msg.sender, true) is not { } info) return false;
        FillSenderInfo(msg, info);
        if (msg.IsSelf || !IsTooYoung(msg) && !PlayerMgr.Instance.IsOutdated(msg.sender!)) return true;
        // He may have grown since he was last seen, or have left his house.
        msg.senderAllianceName = null;
        PlayerMgr.Instance.AskAnew(msg.sender!);
        return false;
    }

    /// <summary>Nobody hears the very young. Their own programs tell them.</summary>
    static bool IsTooYoung(MsgInfo msg) => !msg.gm && !msg.special && msg.senderLevel < GameCore.Configuration.GetInt("ChatLevelLimit", 5);

    static void FillSenderInfo(MsgInfo msg, IdNameMapping info)
    {
        var gmName = info.tagSpecified && info.tag is { Length: > 0 } tag ? SenderTagInfo.CreateFromJSON(tag)?.gmName : null;
        msg.gm = !string.IsNullOrEmpty(gmName);
        msg.senderName = msg.gm ? gmName : info.userName;
        msg.senderLevel = info.level;
        msg.vip = info.userVip;
        if (info.allianceNameSpecified) msg.senderAllianceName = info.allianceName;
    }

    void HandleOnNameCacheUpdated(ICollection<IdNameMapping> names)
    {
        foreach (var info in names)
            foreach (var waiting in queryingMessages.Where(waiting => waiting.msg.sender == info.userId))
            {
                FillSenderInfo(waiting.msg, info);
                waiting.state = QueryingState.Queried;
            }
    }

    /// <summary>Those whose senders are known by now, or will hardly be any more.</summary>
    void DispatchQueried(float now)
    {
        for (var i = 0; i < queryingMessages.Count; i++)
        {
            var waiting = queryingMessages[i];
            if (waiting.state == QueryingState.Querying && waiting.timeoutTime > now) continue;
            waiting.state = QueryingState.Invalid;
            Guard.Call(waiting.msg, DispatchMessage);
        }
        queryingMessages.RemoveAll(static waiting => waiting.state == QueryingState.Invalid);
    }
}
