/*
 * Finds the chat windows by type, follows the tabs and lays out the rows. OnTabFilterChanged turns
 * a tab into m_activeWindow, on which the layout, the input and the unread marks then depend.
 * Layout is asked for through ScheduleRepositionActiveWindow, and RepositionActiveWindow does it
 * later for whatever window is active by then.
 */
namespace Quarnel;

/// <summary>The windows with their tabs, and how they lie.</summary>
public sealed partial class GamePanelChat
{
    public ChatWindowCfg? GetWindow(ChatWindowType type) => Array.Find(windows, window => window.type == type);

    public void _Clear(ChatWindowType window)
    {
        if (GetWindow(window)?.messageRoot is not { } table) return;
        RecycleMessages(table.Node);
        ScheduleRepositionActiveWindow();
        RectChatPanel();
    }

    /// <summary>In the narrow panel a few rows stand at the top.</summary>
    public void UpdateScrollView(ChatWindowType type)
    {
        if (!isMini || GetWindow(type) is not { window: { } view, messageRoot: { } table } window) return;
        table.Reposition();     // the latest row is to be measured where it will stand
        // Scrolls back only while the rows fit: 250 of rows in a view of 400 do, 400 or more leave
        // the position alone.
        if (view.Clip.Height > Widgets.Bounds(table.Node).Size.Y) window.scrollView?.ResetPosition();
    }

    /// <summary>However often somebody asks, the rows are laid out once.</summary>
    public void ScheduleRepositionActiveWindow()
    {
        // Dropping the waiting call before queueing a new one leaves a single call, however many
        // requests came.
        CancelCalls(nameof(RepositionActiveWindow));
        Call(nameof(RepositionActiveWindow));
    }

    public void RepositionActiveWindow()
    {
        if (GetWindow(m_activeWindow) is not { } window) return;
        window.messageRoot?.Reposition();
        if (window.type == ChatWindowType.World && GameCore.Configuration.GetBool("NeedResetChatScrollWhenEnable", true)) window.scrollView?.ResetPosition();
        window.messageRoot?.RepositionNow = true;
    }

    public void RepositionActiveWindowNextFrame() => GetWindow(m_activeWindow)?.messageRoot?.RepositionNow = true;

    public void OnTabFilterChanged(string filter)
    {
        IdleDetector.Ping();
        btnChatOptions?.Node.Active = GameCore.Configuration.GetBool("ShowChatOptions", false);
        // Private stands for two windows, and the one whose root is visible wins, so the player
        // returns to the list or conversation he left. An unknown filter changes nothing.
        m_activeWindow = filter switch
        {
            "World" => ChatWindowType.World,
            "Private" => GetWindow(ChatWindowType.Sessions)?.root is { Active: true } ? ChatWindowType.Sessions : ChatWindowType.Session,
            "Alliance" => ChatWindowType.Alliance,
            "TV" => ChatWindowType.TV,
            _ => m_activeWindow,
        };
        SetInputWidth(filter switch { "Private" => INPUT_PRIVATE_LENGTH, "TV" => INPUT_MINI_NORMAL_LENGTH, _ => INPUT_WORLD_LENGTH });
        // Nothing can be written to the list of conversations. This reads m_activeWindow, so it
        // has to follow the choice above.
        inputRoot.Show(m_activeWindow != ChatWindowType.Sessions);
        GameDialogRemoteUserMenu.Close();
        GameDialogChatOptions.Close();
        HandleBtnCloseEmojiOnClick();
        ScheduleRepositionActiveWindow();
        UpdateCurrentMessageContainer();
    }

    void SetInputWidth(int width)
    {
        if (input.OrNone()?.Node.GetDown<Sprite>(inactiveToo: true) is { } background) background.Width = width;
    }

    void RectChatPanel() => chatPanelRectController.OrNone()?.RectPanel();
}
