/*
 * Works out which message container the player is looking at, and from it the unread marks, the
 * partners' presence and the header of the open conversation. UpdateCurrentMessageContainer
 * reports the container to the monitor and then refreshes the marks; UpdateNotifications does only
 * the second part. Both depend on m_activeWindow and m_currentSession, so a change of window must
 * set these first.
 */
namespace Quarnel;

/// <summary>What is unread, who is there, and the head of the open conversation.</summary>
public sealed partial class GamePanelChat
{
    public Node? notificationInPrivate;

    /// <summary>What the player sees he has read.</summary>
    public void UpdateCurrentMessageContainer()
    {
        // A panel that is not visible must not claim a container, or messages would count as seen
        // that nobody saw.
        if (Node.ActiveInScene) ChatMessageMonitor.Instance.CurrentContainer = ContainerOf(m_activeWindow);
        UpdateNotifications();
    }

    public void UpdateNotifications()
    {
        var monitor = ChatMessageMonitor.Instance;
        // Windows without a container keep their mark as it is.
        foreach (var window in windows)
            if (window.notification != null && ContainerOf(window.type) is { Length: > 0 } container) window.notification.Active = monitor.HasUnread(container);
        // Points to private messages only from the world and alliance windows.
        notificationInPrivate.Show(m_activeWindow is ChatWindowType.World or ChatWindowType.Alliance && monitor.HasUnreadPrivate());
        tabAlliance?.Enabled = PlayerMgr.GetLocalPlayer() is { allianceId: > 0 };
        if (m_activeWindow == ChatWindowType.Sessions)
        {
            UpdateSessionNotifications();
            UpdateSessionOnlienOffline();
        }
        else if (m_activeWindow == ChatWindowType.Session && m_currentSession.OrNone() is { } session) ShowHeader(session);     // his name may have come
        // Counted from this call, so a refresh made out of turn also puts off the next regular
        // one.
        m_updateNotificationTime = QUtility.realtimeSinceStartup + S.s_notificationUpdateInterval;
    }

    /// <summary>
    /// An empty string means that there is nothing to ask the monitor about, as for a Session
    /// window while no conversation with an id is open.
    /// </summary>
    string ContainerOf(ChatWindowType window) => window switch
    {
        ChatWindowType.World => ChatMessageMonitor.CONTAINER_WORLD,
        ChatWindowType.Sessions => ChatMessageMonitor.CONTAINER_PRIVATE,
        ChatWindowType.Alliance => ChatMessageMonitor.CONTAINER_ALLIANCE,
        ChatWindowType.Session when m_currentSession.OrNone() is { Id: { } id } => ChatMessageMonitor.GetPrivateContainerName(id),
        ChatWindowType.TV => ChatMessageMonitor.CONTAINER_TV_PREFIX,
        _ => "",
    };

    void UpdateSessionNotifications()
    {
        if (GetWindow(ChatWindowType.Sessions)?.messageRoot is not { } table) return;
        foreach (var child in table.Node.Children) child.Get<UIChatSession>()?.UpdateNotification();
    }

    /// <summary>
    /// Rows sort by node name, and a changed activity time renames the row. The table is therefore
    /// laid out once after the loop, and only if some time has changed.
    /// </summary>
    void UpdateSessionOnlienOffline()
    {
        if (GetWindow(ChatWindowType.Sessions)?.messageRoot is not { } table) return;
        var hasChanged = false;
        foreach (var child in table.Node.Children)
        {
            if (child.Get<UIChatSession>() is not { } session) continue;
            var before = session.lastActiveTime;
            session.UpdateOnlineOrOffline();
            hasChanged |= session.lastActiveTime != before;
        }
        if (hasChanged) table.Reposition();
    }

    void ShowHeader(UIChatSession session)
    {
        if (session.Msg is not { } msg) return;
        // Level and name come from the player's record if there is one and else from the message;
        // portrait, frame and alliance go the other way, message first.
        var known = PlayerMgr.Instance.GetInfoById(session.Id, true);
        var (level, name) = known is not null ? (known.level, known.userName) : NameIn(msg);
        labelSessionName.Write(UIUtility.Format(UIUtility.GetLocal("CHAT_PRIVATE_HEADER"), level, name));
        UIUtility.SetTexture(labelSessionPlayerPortrait, NotEmpty(msg.senderPortrait, known?.portrait), UIUtility.ICON_UNKNOWN);
        UIUtility.SetTexture(labelSessionPlayerPortraitFrame, NotEmpty(msg.senderPortraitFrame, known?.portraitFrame) ?? PlayerMgr.DEFAULT_FRAME_ICON, UIUtility.ICON_UNKNOWN);
        sessionAllianceName.Write(UIChatSession.AllianceLine(NotEmpty(msg.toAllianceName, known?.allianceName)));
    }

    /// <summary>As far as the conversation itself tells.</summary>
    static (int Level, string? Name) NameIn(ChatMgr.MsgInfo msg)
    {
        // Level 0 counts as not given: toLevel 0 with senderLevel 12 gives 12.
        var level = msg.toLevel != 0 ? msg.toLevel : msg.senderLevel;
        return (level, NotEmpty(msg.toName, msg.senderName) ?? msg.sender);
    }

    /// <summary>
    /// Turns an empty text into null, so that callers can go on with ??.
    /// </summary>
    static string? NotEmpty(string? first, string? second) => !string.IsNullOrEmpty(first) ? first : !string.IsNullOrEmpty(second) ? second : null;
}
