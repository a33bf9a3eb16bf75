/*
 * Builds the header text of a message from localized patterns. GetHeader picks the pattern:
 * special senders first, then game masters, then ordinary players with or without level. GetInfo
 * adds the alliance to the name that GetName supplies, and VipMark appends the VIP level to the
 * full header only.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Who speaks, as it stands above a line.</summary>
public sealed partial class UIChatMessage
{
    public static string GetHeader(ChatMsg msg, bool displayAlliance)
    {
        if (msg.special) return UIUtility.GetLocal($"CHAT_SENDER_HEADER_{msg.sender}");
        if (msg.gm) return Filled("CHAT_SENDER_HEADER_GM", GetName(msg));
        var info = GetInfo(msg, displayAlliance);
        // A level of 0 or less counts as unknown, and then alliance and VIP mark are left out too.
        if (info == "" || msg.senderLevel <= 0) return Filled("CHAT_SENDER_HEADER_NO_INFO", GetName(msg));
        return Filled("CHAT_SENDER_HEADER", msg.senderLevel, info) + VipMark(msg);
    }

    public static string GetName(ChatMsg msg)
    {
        // The player's own name comes from his current data and not from the message.
        if (msg.IsSelf) return Filled("CHAT_SELF_SENDER", PlayerMgr.LocalPlayerName);
        return string.IsNullOrEmpty(msg.senderName) ? Filled("CHAT_OTHER_SENDER_NO_NAME", msg.sender) : Filled("CHAT_OTHER_SENDER", msg.senderName);
    }

    public static string GetInfo(ChatMsg msg, bool displayAlliance)
    {
        if (msg.gm) return UIUtility.GetLocal("CHAT_SENDER_INFO_GM");
        if (!displayAlliance || string.IsNullOrEmpty(msg.senderAllianceName)) return Filled("CHAT_SENDER_INFO_NO_GUILD", GetName(msg));
        return Filled("CHAT_SENDER_INFO", GetName(msg), msg.senderAllianceName);
    }

    /// <summary>The player's own is his to show.</summary>
    static string VipMark(ChatMsg msg)
    {
        var player = PlayerMgr.GetLocalPlayer();
        var isOwn = msg.from is { } from && player is not null && from.Trim() == player.m_userId.Trim();
        // A VIP level of 3 gives "VIP3" behind a colour code. On the player's own message it is
        // left out if his VipChatDisplayTag is below 1.
        return msg.vip < 1 || isOwn && player is { VipChatDisplayTag: < 1 } ? "" : $" [FFF700FF]VIP{msg.vip}";
    }

    static string Filled(string key, params object?[] arguments) => UIUtility.Format(UIUtility.GetLocal(key), arguments);
}
