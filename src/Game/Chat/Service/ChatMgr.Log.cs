/*
 * Remembers the messages shown last, up to a configured number, and apart from them the one with
 * the highest id, which outlasts trimming and clearing.
 */
namespace Quarnel;

public sealed partial class ChatMgr
{
    readonly List<MsgInfo> messageLog = [];
    MsgInfo? m_lastMessage;

    public MsgInfo? GetLastMessageLog() => m_lastMessage;

    /// <summary>What has been received since, in that order; null if that is nothing.</summary>
    public MsgInfo[]? GetMessageLog(int beginId)
    {
        // A message that waited for its sender's details is logged after newer ones, so the order
        // of ids must be restored before the search.
        messageLog.Sort(static (a, b) => a.id.CompareTo(b.id));
        return messageLog.FindIndex(msg => msg.id >= beginId) is >= 0 and var first ? [.. messageLog[first..]] : null;
    }

    public void ClearMessagesBySource(MessageSource source)
    {
        messageLog.RemoveAll(msg => msg.source == source);
        GamePanelChat.Clear(ChatWindowType.Alliance);
    }

    void LogMessage(MsgInfo msg)
    {
        if (m_lastMessage is null || msg.id > m_lastMessage.id) m_lastMessage = msg;
        messageLog.Add(msg);
        var surplus = messageLog.Count - GameCore.Configuration.GetInt("ChatMessageMaxLog", 100);
        if (surplus > 0) messageLog.RemoveRange(0, surplus);
    }
}
