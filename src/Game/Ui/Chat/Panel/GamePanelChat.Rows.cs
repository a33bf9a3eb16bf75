/*
 * Makes rows out of messages, keeps them in order and takes them away again. Append skips
 * duplicates, gets a row from NewMessage, fills it and lets the message's decorator act on the
 * rows of the same window. Rows that go are parked under cachedMessageRoot and queued in
 * m_messageCache, from where NewMessage takes them before it makes new ones. UpdateMessages
 * removes surplus and old rows, while the chat settings and the block list only hide or show rows
 * in place.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Messages become rows, which are used again and again.</summary>
public sealed partial class GamePanelChat
{
    /// <summary>
    /// Keeps the names at eleven digits, so that comparing them as text gives the order of time.
    /// </summary>
    const long ROW_NAME_BASE = 10_000_000_000;
    const int EXPIRE_TIME = 21600, MOST_ROWS = 300;

    public Node? cachedMessageRoot;
    public Template? messagePrefab;

    /// <summary>
    /// Inactive rows ready for use. TakeRecycled passes over those that have become null in the
    /// meantime.
    /// </summary>
    readonly Queue<UIChatMessage> m_messageCache = [];

    /// <summary>The latest first: names are moments.</summary>
    public static int SortByTimeStringName(Node a, Node b) => string.CompareOrdinal(b.Name, a.Name);

    public UIChatMessage? Append(ChatMsg msg, ChatWindowType window)
    {
        if (GetWindow(window) is not { messageRoot: { } table } || Append(msg, table.Node) is not { } row) return null;
        talks?.SortCurrent();
        row.isPrivate = window == ChatWindowType.Session;
        table.RepositionNow = true;
        // A burst of messages asks for the panel's layout only once, as long as that call is still
        // waiting.
        if (!IsPending(nameof(RectChatPanel))) Call(nameof(RectChatPanel));
        return row;
    }

    /// <returns>None for a message that is there already, or that does not show.</returns>
    public UIChatMessage? Append(ChatMsg msg, Node messageRoot)
    {
        // Only rows still under this root are compared; one that has been recycled no longer stops
        // its message from being added.
        foreach (var child in messageRoot.Children)
            if (child.Get<UIChatMessage>() is { Msg: { } known } && known.IsSameAs(msg)) return null;
        if (NewMessage(messageRoot, msg.time) is not { } row) return null;
        var decorator = row.SetMessage(msg, QUtility.realtimeSinceStartup, isMini, isBottom: false);
        // Null also when the decorator has removed or hidden the new row, so a caller never goes
        // on working with a row that has gone.
        return decorator is not null && ProcessMessageDecorator(messageRoot, row, decorator) ? null : row;
    }

    public UIChatMessage? NewMessage(Node root, float time)
    {
        if (TakeRecycled() is { } used)
        {
            used.Node.SetParent(root, keepWorld: false);
            used.Node.Name = ToSortableName(time);
            used.Node.Active = true;
            return used;
        }
        if (messagePrefab is null) return null;
        var node = messagePrefab.Make(root);
        node.Name = ToSortableName(time);
        // Only fresh rows get the handler. A recycled one still has it, and adding it again would
        // run each tap twice.
        foreach (var button in node.GetAllDown<Button>(inactiveToo: true)) button.OnClick.Add(OnChatMessageClick);
        return node.GetOrAdd<UIChatMessage>();
    }

    public void RecycleObject(Node row)
    {
        row.Get<UIChatMessageFadeout>()?.Forget();      // or it takes itself for overdue when the row is shown again
        // Moved out of its table, so that loops over the rows and the layout no longer meet it.
        row.SetParent(cachedMessageRoot, keepWorld: false);
        row.Active = false;
        if (row.Get<UIChatMessage>() is { } message) m_messageCache.Enqueue(message);
    }

    public void RecycleMessages(Node root)
    {
        // Runs backwards because RecycleObject takes the child out of the list, which shifts the
        // ones after it.
        for (var i = root.Children.Count - 1; i >= 0; i--) RecycleObject(root.Children[i]);
    }

    /// <summary>Lets a new message look at all rows of its window.</summary>
    /// <returns>Whether its own row has gone.</returns>
    public bool ProcessMessageDecorator(Node messageRoot, UIChatMessage sourceItem, ChatMessageDecorator decorator)
    {
        var isGone = false;
        for (var i = messageRoot.Children.Count - 1; i >= 0; i--)
        {
            // The new row is among those visited, so its own decorator can remove or hide it too.
            // Going backwards keeps the indices right when a row is recycled.
            if (messageRoot.Children[i].Get<UIChatMessage>() is not { Msg: not null } row) continue;
            switch (decorator(row))
            {
                case ChatMessageDecoratorAction.DoNothing:
                    break;
                case ChatMessageDecoratorAction.Remove:
                    RecycleObject(row.Node);
                    isGone |= row == sourceItem;
                    break;
                case ChatMessageDecoratorAction.Reposition:
                    ScheduleRepositionActiveWindow();
                    break;
                // Ends the pass at once: rows not yet visited stay as they are, and what was done
                // to the others stands.
                case ChatMessageDecoratorAction.KillMySelf:
                    RecycleObject(sourceItem.Node);
                    return true;
                case ChatMessageDecoratorAction.InVisible:
                    row.Node.Active = false;
                    isGone |= row == sourceItem;
                    break;
                case var other:
                    Log.Error($"Unhandled decorator action {other}");
                    break;
            }
        }
        return isGone;
    }

    public void UpdateMessages()
    {
        foreach (var window in windows) UpdateMessages(window);
    }

    /// <summary>Tells all ages anew, and drops what is too old or too much.</summary>
    public void UpdateMessages(ChatWindowCfg window)
    {
        if (window.messageRoot is not { } table) return;
        var now = QUtility.realtimeSinceStartup;
        var config = GameCore.Configuration;
        // Comes before the check of ages, so that rows already dropped are not looked at again.
        DropSurplus(table.Node, config.GetInt("ChatMessageCountMax", MOST_ROWS));
        // With now at 30000 and an expiry of 21600 this is 8400: a row from 8401 stays and one
        // from 8400 goes. Players' own messages are not recycled for their age, only as surplus.
        var oldest = now - config.GetInt("ChatMessageExpireTime", EXPIRE_TIME);
        for (var i = table.Node.Children.Count - 1; i >= 0; i--)
        {
            var child = table.Node.Children[i];
            // The children here are conversations and not messages; they get their time told anew
            // and do not expire.
            if (window.type == ChatWindowType.Sessions) child.Get<UIChatSession>()?.UpdateTime(now);
            else if (child.Get<UIChatMessage>() is not { } row) continue;
            else if (row.Msg is not { } msg || oldest < msg.time) row.UpdateTime(now);
            else if (msg.source != MessageSource.Player) RecycleObject(child);
        }
    }

    /// <summary>The player has changed which notices he wants to see.</summary>
    public void RefreshForChatSetting()
    {
        if (GetWindow(ChatWindowType.World) is { messageRoot: { } world } cfg)
        {
            ShowWanted(world.Node, isWorld: true);
            // Laid out at once, not just marked, so that the scroll view is reset against the new
            // height.
            world.Reposition();
            cfg.scrollView?.ResetPosition();
        }
        if (GetWindow(ChatWindowType.Alliance)?.messageRoot is { } alliance)
        {
            ShowWanted(alliance.Node, isWorld: false);
            alliance.RepositionNow = true;
        }
        if (GetWindow(ChatWindowType.TV)?.messageRoot is { } broadcast)
            foreach (var child in broadcast.Node.Children)
                if (child.Get<UIChatMessage>() is { MsgType: ChatMessageType.TVLike }) child.Active = false;
    }

    public void HandleOnBlockClick(string userId)
    {
        if (GetWindow(ChatWindowType.World)?.messageRoot is not { } table) return;
        if (talks?.Current?.Id == userId)
        {
            // SwitchToSessions makes the list the active window even if another tab is open.
            // Running the current tab's filter again afterwards puts m_activeWindow right.
            talks.RemoveCurrent();
            SwitchToSessions();
            if (windowTab?.currentTabFilter is { } tab) OnTabFilterChanged(tab);   // he may be reading something else
        }
        ShowRowsOf(userId, table.Node, isShown: false);
    }

    public void HandleOnRemoveBlackClick(string userId)
    {
        if (GetWindow(ChatWindowType.World)?.messageRoot is { } table) ShowRowsOf(userId, table.Node, isShown: true);
    }

    /// <summary>
    /// Tenths of a second on top of the base: 12.34 becomes 123 and the name "10000000123".
    /// Messages within the same tenth share a name.
    /// </summary>
    static string ToSortableName(float time) => ((long)(time * 10) + ROW_NAME_BASE).ToString("00000000000");

    UIChatMessage? TakeRecycled()
    {
        while (m_messageCache.TryDequeue(out var row))
            if (row != null) return row;
        return null;
    }

    void DropSurplus(Node root, int most)
    {
        // A limit below 1 means no limit.
        if (most < 1 || root.Children.Count <= most) return;
        // Sorts a copy, as recycling changes Children. With the latest first, 303 rows and a limit
        // of 300, indices 302 to 300 go, which are the three oldest.
        var rows = root.Children.ToList();
        rows.Sort(SortByTimeStringName);
        for (var i = rows.Count - 1; i >= most; i--) RecycleObject(rows[i]);
    }

    static void ShowWanted(Node root, bool isWorld)
    {
        var config = GameCore.Configuration;
        foreach (var child in root.Children)
        {
            if (child.Get<UIChatMessage>() is not { Msg: { } msg } row) continue;
            if (isWorld) row.ResetHeader();
            // Null means that no setting has a say, and the row keeps its present state. That is
            // also the result when the configuration switches a filter off, because the guard then
            // fails.
            bool? isWanted = row.MsgType switch
            {
                ChatMessageType.DailyChallenge => ChatSetting.IsDailyChallengeEnabled(),
                ChatMessageType.Recruit => ChatSetting.IsAllianceRecruitEnabled(),
                ChatMessageType.InstantReplay when config.GetBool("EnableVicotryMsgFilter", true) => ChatSetting.IsVictoryMessageEnabled(msg.msg),
                ChatMessageType.Hero when config.GetBool("EnableUnlockHeroMsgFilter", true) => ChatSetting.IsUnlockHeroMessageEnabled(),
                ChatMessageType.SpecialChallenge when isWorld => ChatSetting.IsVictoryMessageEnabled(msg.msg) && config.GetBool("DisplaySpecialChallengeVictoryMsg", true),
                _ => null,
            };
            if (isWanted is { } isShown) child.Active = isShown;
        }
    }

    void ShowRowsOf(string userId, Node root, bool isShown)
    {
        foreach (var child in root.Children)
            if (child.Get<UIChatMessage>()?.Msg?.sender == userId) child.Active = isShown;
        ScheduleRepositionActiveWindow();
    }
}
