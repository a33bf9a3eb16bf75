/*
 * Keeps a number of unread messages for each container: world, alliance, and one for each private
 * partner. ChatMgr.onMessageReceived feeds Count from the first frame on, and Count skips the
 * container named by CurrentContainer. Whoever shows a chat window must therefore set
 * CurrentContainer, which also clears that container's number. HasUnread answers for one
 * container, or for all private ones together.
 */
namespace Quarnel;

/// <summary>Counts what has not been read yet.</summary>
public sealed class ChatMessageMonitor : Component
{
    public const string
        CONTAINER_WORLD = "world",
        CONTAINER_ALLIANCE = "alliance",
        CONTAINER_PRIVATE = "private",
        CONTAINER_PRIVATE_PREFIX = "private_",
        CONTAINER_TV_PREFIX = "tv";

    sealed class Shared { public ChatMessageMonitor? s_instance; }

    /// <summary>
    /// Ordered, so that HasUnreadPrivate can walk and remove by index. An entry appears with the
    /// first unread message and falls back to 0 when read.
    /// </summary>
    readonly OrderedDictionary<string, int> m_containers = [];
    string m_currentContainer = "";

    /// <summary>
    /// Made on first use on a kept node and then remembered in World.State.
    /// </summary>
    public static ChatMessageMonitor Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("ChatMessageMonitor").Add<ChatMessageMonitor>());

    /// <summary>What the player is reading.</summary>
    public string CurrentContainer
    {
        get => m_currentContainer;
        set
        {
            // An empty name means that nothing is being read, so every message counts as unread
            // then. Setting the same name again does nothing.
            if (value == m_currentContainer) return;
            m_currentContainer = value;
            if (value != "") MarkAsRead(value);
        }
    }

    public static string GetPrivateContainerName(string from) => CONTAINER_PRIVATE_PREFIX + from;

    public void MarkAsRead(string container)
    {
        if (m_containers.ContainsKey(container)) m_containers[container] = 0;
    }

    public bool HasUnread(string container) => container == CONTAINER_PRIVATE ? HasUnreadPrivate() : m_containers.GetValueOrDefault(container) > 0;

    /// <summary>What a player has said whom one no longer hears is forgotten here.</summary>
    public bool HasUnreadPrivate()
    {
        for (var i = 0; i < m_containers.Count; i++)
        {
            var (name, count) = m_containers.GetAt(i);
            // Passes over read entries and those of world and alliance. For "private_42" the part
            // after the prefix, "42", is the id checked against the blocked players.
            if (count < 1 || !name.StartsWith(CONTAINER_PRIVATE_PREFIX, StringComparison.Ordinal)) continue;
            if (!PlayerMgr.Instance.HasBlocked(name[CONTAINER_PRIVATE_PREFIX.Length..])) return true;
            m_containers.RemoveAt(i);
            return false;
        }
        return false;
    }

    protected override void OnCreated()
    {
        if (GameCore.Instance.OrNone() is { } core) Node.SetParent(core.Node, keepWorld: false);
    }

    protected override void OnFirstFrame() => ChatMgr.Instance.onMessageReceived += Count;

    void Count(ChatMgr.MsgInfo msg)
    {
        // Only an ordinary player message is private; a special one counts for the world. A
        // private message without a sender goes under the bare prefix, and other sources are not
        // counted.
        var isPrivate = msg is { source: MessageSource.Player, special: false };
        var container = msg.source switch
        {
            MessageSource.Player when isPrivate => GetPrivateContainerName(msg.sender ?? ""),
            MessageSource.Player or MessageSource.World => CONTAINER_WORLD,
            MessageSource.Alliance => CONTAINER_ALLIANCE,
            _ => "",
        };
        if (container == "") return;
        var isRead = container == m_currentContainer;
        // Private messages alone make a sound, a different one when their window is the one being
        // read.
        if (isPrivate) SoundMgr.PlayUISound(isRead ? "chat_message_received_current_window" : "chat_message_received_another_window");
        if (!isRead) m_containers[container] = m_containers.GetValueOrDefault(container) + 1;
    }
}
