/*
 * Shows one partner of the player in the conversation list: name, portrait, alliance, unread marks
 * and presence. SetInfo fills the row when the session is made, and SetMessage then replaces the
 * latest message, from which Id is read. UpdateOnlineOrOffline later overwrites header, portrait
 * and alliance with what the shared cache knows of the partner. It also renames the node after the
 * last activity, and the table that holds the rows must be laid out again after that.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>A private conversation in the list: with whom, and when he was last there. Its rows rest below it while it is closed.</summary>
public sealed class UIChatSession : Component
{
    const int SECONDS_PER_MINUTE = 60;
    const float QUIET_AGE = 60;

    sealed class Shared { public Dictionary<string, IdNameMapping> m_seeionIdNameCache = []; }

    public Label? labelHeader, labelTime, allianceName, offlineTime;
    public Node? messageRoot, notification, onlineTrans, offlineTrans;
    public Sprite? sessionNotification;
    public Picture? playerIcon, portraitFrame;

    /// <summary>In milliseconds.</summary>
    public long lastActiveTime;

    /// <summary>All players of whom something is known.</summary>
    public static Dictionary<string, IdNameMapping> m_seeionIdNameCache
    {
        get => World.State<Shared>().m_seeionIdNameCache;
        set => World.State<Shared>().m_seeionIdNameCache = value;
    }

    /// <summary>The latest message of the conversation.</summary>
    public ChatMsg? Msg { get; private set; }

    /// <summary>The other player.</summary>
    public string? Id => string.IsNullOrEmpty(Msg?.sender) ? Msg?.to : Msg.sender;

    public static string AllianceLine(string? name) => string.IsNullOrEmpty(name) ? "" : UIUtility.Format(UIUtility.GetLocal("CHAT_SENDER_INFO"), "", name).Trim();

    public void SetInfo(ChatMsg msg)
    {
        Msg = msg;
        if (!msg.special && !string.IsNullOrEmpty(msg.sender)) ShowPortrait(msg);
        var level = msg.toLevel != 0 ? msg.toLevel : msg.senderLevel;
        // A message without a sender name gets the general chat header instead of level and name.
        labelHeader.Write(string.IsNullOrEmpty(msg.senderName) ? UIChatMessage.GetHeader(msg, false) : Header(level, msg.senderName));
        // The alliance known for the player goes before the one named in the message.
        var alliance = PlayerMgr.Instance.GetAllianceNameById(msg.sender);
        allianceName.Write(AllianceLine(string.IsNullOrEmpty(alliance) ? msg.toAllianceName : alliance));
    }

    /// <summary>
    /// Leaves header and portrait as SetInfo made them.
    /// </summary>
    public void SetMessage(ChatMsg msg)
    {
        Msg = msg;
        // The sender's alliance is shown only if the message names no recipient and the sender has
        // one; otherwise the recipient's is used.
        var isOwn = !string.IsNullOrEmpty(msg.to) || string.IsNullOrEmpty(msg.senderAllianceName);
        allianceName.Write(AllianceLine(isOwn ? msg.toAllianceName : msg.senderAllianceName));
    }

    /// <summary>
    /// The clock of now must be that of msg.time. Up to an age of 60 the label stays blank; at 61
    /// the elapsed time appears.
    /// </summary>
    public void UpdateTime(float now)
    {
        if (Msg is not { } msg) return;
        var elapsed = msg.time == 0 ? 0 : now - msg.time;       // nobody has said anything yet
        labelTime.Write(elapsed > QUIET_AGE ? UIUtility.Format(UIUtility.GetLocal("CHAT_ELAPSED_TIME"), QUtility.GetFriendlyTimeString(elapsed, true)) : "");
    }

    public void UpdateNotification()
    {
        var isUnread = Id is { } id && ChatMessageMonitor.Instance.HasUnread(ChatMessageMonitor.GetPrivateContainerName(id));
        notification.Show(isUnread);
        sessionNotification.Show(isUnread);
    }

    /// <summary>Asks about all partners now and then, and shows what is known of this one.</summary>
    public void UpdateOnlineOrOffline()
    {
        // Without a cache entry nothing changes, so a new row shows neither online nor offline
        // until one arrives.
        if (Id is not { } id || !m_seeionIdNameCache.TryGetValue(id, out var info)) return;
        var config = GameCore.Configuration;
        // The last request time is shared by all rows, so the first row that finds it overdue asks
        // for everyone and the others skip it. A setting of 5 asks once more than 300 whole
        // seconds have passed.
        if ((int)(QUtility.UserNow - PrivateChatHistory.s_privateLastUpdateTime).TotalSeconds > config.GetInt("PrivateChatUpdatePlayerActiveTime", 0) * SECONDS_PER_MINUTE)
        {
            PrivateChatHistory.s_privateLastUpdateTime = QUtility.UserNow;
            PlayerMessage.SendIdNameMappingReq(UIPrivateTalks.Partners);
        }
        var away = (int)((QUtility.NowMilliSec - info.activetime) / QUtility.MISC_PER_SECOND);
        // With a setting of 10, a player last active 599 s ago is there and one at 600 s is not.
        var isThere = away < config.GetInt("PrivateChatUpdatePlayerRefreshTime", 0) * SECONDS_PER_MINUTE;
        onlineTrans.Show(isThere);
        offlineTrans.Show(!isThere);
        offlineTime.Write(isThere ? "" : QUtility.GetFriendlyTimeString(away));
        if (info.activetime != lastActiveTime)
        {
            lastActiveTime = info.activetime;
            // The new name alone moves nothing; the caller compares lastActiveTime before and
            // after to see whether the table needs a new layout.
            Node.Name = ToSortablePrivateName(lastActiveTime);
        }
        if (!string.IsNullOrEmpty(info.portraitFrame)) UIUtility.SetTexture(portraitFrame, info.portraitFrame, UIUtility.ICON_UNKNOWN);
        if (!string.IsNullOrEmpty(info.portrait)) UIUtility.SetTexture(playerIcon, info.portrait, UIUtility.ICON_UNKNOWN);
        allianceName.Write(AllianceLine(info.allianceName));
        labelHeader.Write(Header(info.level, info.userName));
    }

    /// <summary>Names sort the list.</summary>
    public static string ToSortablePrivateName(long time) => (time / (double)QUtility.MISC_PER_SECOND).ToString("0000000000.0");

    protected override void OnCreated()
    {
        onlineTrans.Show(false);
        offlineTrans.Show(false);
        sessionNotification.Show(false);
    }

    void ShowPortrait(ChatMsg msg)
    {
        var info = PlayerMgr.Instance.GetInfoById(msg.sender, true);
        if (!string.IsNullOrEmpty(info?.portrait))
        {
            // Writes the default frame into the record itself, not just into this row.
            if (string.IsNullOrEmpty(info.portraitFrame)) info.portraitFrame = PlayerMgr.DEFAULT_FRAME_ICON;
            UIUtility.SetTexture(playerIcon, info.portrait, placeholderAutoReplacement: true);
            UIUtility.SetTexture(portraitFrame, info.portraitFrame, UIUtility.ICON_UNKNOWN);
            // A known portrait settles it; the pictures carried by the message are only for
            // players without one.
            return;
        }
        if (!string.IsNullOrEmpty(msg.senderPortrait)) UIUtility.SetTexture(playerIcon, msg.senderPortrait, UIUtility.ICON_UNKNOWN);
        if (!string.IsNullOrEmpty(msg.senderPortraitFrame)) UIUtility.SetTexture(portraitFrame, msg.senderPortraitFrame, UIUtility.ICON_UNKNOWN);
    }

    static string Header(int level, string? name) => UIUtility.Format(UIUtility.GetLocal("CHAT_PRIVATE_HEADER"), level, name);
}
