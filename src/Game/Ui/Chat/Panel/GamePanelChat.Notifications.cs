/*
 * Keeps the unread marks in step with ChatMessageMonitor. UpdateCurrentMessageContainer first
 * tells the monitor what is being looked at and then calls UpdateNotifications, which OnFrame also
 * calls whenever m_updateNotificationTime has passed.
 */
namespace Quarnel;

/// <summary>What is unread.</summary>
public sealed partial class GamePanelChat
{
    public Node? notificationInPrivate;

    /// <summary>What the player sees he has read.</summary>
    public void UpdateCurrentMessageContainer()
    {
        // A hidden panel must not claim a container, or messages would count as seen unread.
        if (Node.ActiveInScene) ChatMessageMonitor.Instance.CurrentContainer = ContainerOf(m_activeWindow);
        UpdateNotifications();
    }

    public void UpdateNotifications()
    {
        var hasHouse = PlayerMgr.GetLocalPlayer() is { allianceId: > 0 };
        // A player without an alliance cannot stay in its window, so he is moved before the marks
        // are worked out.
        if (!hasHouse && m_activeWindow == ChatWindowType.Alliance) windowTab?.SwitchToTab(nameof(ChatWindowType.World), sendMessage: true);
        var monitor = ChatMessageMonitor.Instance;
        if (!hasHouse) monitor.MarkAsRead(ChatMessageMonitor.CONTAINER_ALLIANCE);       // its talk stays behind
        foreach (var window in windows)
            if (window.notification != null && ContainerOf(window.type) is { Length: > 0 } container) window.notification.Active = monitor.HasUnread(container);
        notificationInPrivate.Show(m_activeWindow is ChatWindowType.World or ChatWindowType.Alliance && monitor.HasUnreadPrivate());
        tabAlliance?.Enabled = hasHouse;
        if (m_activeWindow == ChatWindowType.Sessions) talks?.UpdateList();
        else if (m_activeWindow == ChatWindowType.Session) talks?.ShowHeader();
        // Sets the next due time. HandleOnMessageReceived puts it back to 0 to have the marks
        // redone on the next frame.
        m_updateNotificationTime = QUtility.realtimeSinceStartup + S.s_notificationUpdateInterval;
    }

    /// <summary>
    /// An empty name means no container, as for a conversation window with nobody in it;
    /// UpdateNotifications then leaves that mark alone.
    /// </summary>
    string ContainerOf(ChatWindowType window) => window switch
    {
        ChatWindowType.World => ChatMessageMonitor.CONTAINER_WORLD,
        ChatWindowType.Sessions => ChatMessageMonitor.CONTAINER_PRIVATE,
        ChatWindowType.Alliance => ChatMessageMonitor.CONTAINER_ALLIANCE,
        ChatWindowType.Session when talks?.Current is { Id: { } id } => ChatMessageMonitor.GetPrivateContainerName(id),
        ChatWindowType.TV => ChatMessageMonitor.CONTAINER_TV_PREFIX,
        _ => "",
    };
}
