/*
 * Leads into the private conversations and switches between their list and the open one.
 * UIPrivateTalks finds, begins and fills the conversations, while this code chooses the window to
 * show. Both ways end in ShowPrivate, which sets m_activeWindow and refreshes what depends on it.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>The way to the private conversations, which <see cref="UIPrivateTalks"/> keeps.</summary>
public sealed partial class GamePanelChat
{
    /// <summary>None beside a broadcast.</summary>
    public UIPrivateTalks? talks;

    public UIChatSession? GetPrivateSession(string? id) => talks?.Find(id);

    /// <summary>Opens the conversation with a player, the first one too.</summary>
    public void ChatToSomeone(string playerId, string name, int level, string? portrait, string? portraitFrame)
    {
        if (string.IsNullOrEmpty(playerId)) return;
        // A level already known for this player goes before the one passed in.
        var known = PlayerMgr.Instance.GetInfoById(playerId, true);
        var session = talks?.FindOrBegin(new()
        {
            sender = playerId, senderName = name, toLevel = known?.level ?? level, senderPortrait = portrait, senderPortraitFrame = portraitFrame,
        });
        if (session is null) return;
        windowTab?.defaultTabIndex = 1;
        windowTab?.SwitchToTab(1, sendMessage: true);
        // Comes after the tab change, because OnTabFilterChanged picks the list or the
        // conversation by what was visible before.
        SwitchToSession(session);
    }

    public void AppendToSession(ChatMsg msg, bool showSessionNotifications)
    {
        var session = talks?.Append(msg);
        if (showSessionNotifications) session?.sessionNotification.Show(true);
    }

    public void SwitchToSession(UIChatSession item)
    {
        talks?.Open(item);
        if (GetWindow(ChatWindowType.Session) is { } window) UpdateMessages(window);
        // Queued by name, so that the scroll view is reset after ShowPrivate has made the window
        // visible.
        Call(nameof(ForceUpdateSessionScrollView));
        ShowPrivate(ChatWindowType.Session);
    }

    public void SwitchToSessions() => ShowPrivate(ChatWindowType.Sessions);

    public void ForceUpdateSessionScrollView() => GetWindow(ChatWindowType.Session)?.scrollView?.ResetPosition();

    /// <summary>The list, or the open conversation.</summary>
    void ShowPrivate(ChatWindowType window)
    {
        IdleDetector.Ping();
        GetWindow(ChatWindowType.Sessions)?.root.Show(window == ChatWindowType.Sessions);
        GetWindow(ChatWindowType.Session)?.root.Show(window == ChatWindowType.Session);
        inputRoot.Show(window == ChatWindowType.Session);
        // Must be set before the two calls below, since both work on the active window.
        m_activeWindow = window;
        ScheduleRepositionActiveWindow();
        UpdateCurrentMessageContainer();
    }
}
