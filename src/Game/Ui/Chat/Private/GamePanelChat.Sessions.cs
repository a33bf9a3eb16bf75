/*
 * Keeps one list row for each conversation partner, found by player id in m_sessionDict, while a
 * single Session window shows the open conversation. Message rows of closed conversations rest
 * under their own session; SwitchToSession moves them into the window and puts the former ones
 * back. AppendToSession sends each message to the right place and creates the session if need be.
 * Removing and evicting must also clear the window, because the rows of the open conversation are
 * not below its session node.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Private conversations. Each keeps its rows to itself while another one is open.</summary>
public sealed partial class GamePanelChat
{
    const string MAIL_PANEL = "chat_panel_menu_mail";

    public Template? sessionPrefab;
    public Button? buttonSessionBack;
    public Label? labelSessionName, sessionAllianceName;
    public Picture? labelSessionPlayerPortrait, labelSessionPlayerPortraitFrame;

    readonly Dictionary<string, UIChatSession> m_sessionDict = [];
    UIChatSession? m_currentSession;

    public UIChatSession? GetPrivateSession(string? id) => string.IsNullOrEmpty(id) ? null : m_sessionDict.GetValueOrDefault(id).OrNone();

    /// <summary>Opens the conversation with a player, the first one too.</summary>
    public void ChatToSomeone(string playerId, string name, int level, string? portrait, string? portraitFrame)
    {
        if (string.IsNullOrEmpty(playerId)) return;
        var known = PlayerMgr.Instance.GetInfoById(playerId, true);
        // A first conversation has no message yet, so this one stands in with the partner as its
        // sender, which is where the session takes its Id from.
        var session = GetPrivateSession(playerId) ?? NewPrivateSession(new()
        {
            sender = playerId, senderName = name, toLevel = known?.level ?? level, senderPortrait = portrait, senderPortraitFrame = portraitFrame,
        });
        if (session is null) return;
        windowTab?.defaultTabIndex = 1;
        windowTab?.SwitchToTab(1, sendMessage: true);
        // Comes after the tab change, so that the conversation and not the tab's own choice of
        // window is what stays open.
        SwitchToSession(session);
    }

    public void InitUserFriends(SaveFriendInfo info)
    {
        // A partner who already has a row is skipped, so the same friend may be passed in
        // repeatedly.
        if (GetPrivateSession(info.uid) is null) NewPrivateSession(new() { sender = info.uid, senderName = info.uName, toLevel = info.ulv });
    }

    /// <summary>
    /// Callers look for an existing session first: a second one for the same id would take over its
    /// entry in m_sessionDict and leave the old row in the table.
    /// </summary>
    public UIChatSession? NewPrivateSession(ChatMsg msg)
    {
        // NewSession is tried last, so that no row is made when the id or the table is missing.
        if (string.IsNullOrEmpty(msg.sender) || GetWindow(ChatWindowType.Sessions) is not { messageRoot: { } table } || NewSession(table.Node) is not { } session) return null;
        m_sessionDict[msg.sender] = session;
        if (!S.s_userList.Contains(msg.sender)) S.s_userList.Add(msg.sender);
        // Must come before SortByActivity, which looks the player up by the Id that this message
        // supplies.
        session.SetInfo(msg);
        SortByActivity(session);
        table.RepositionNow = true;
        // Many sessions made in a row share one pending call.
        if (!IsPending(nameof(RectChatPanel))) Call(nameof(RectChatPanel));
        return session;
    }

    /// <summary>The oldest conversation makes room when there are too many.</summary>
    public UIChatSession? NewSession(Node root)
    {
        if (sessionPrefab is null) return null;
        var node = sessionPrefab.Make(root);
        var most = GameCore.Configuration.GetInt("PrivateMaxCount", 0);
        // The new node is already counted: with a limit of 3 and three older rows there are 4
        // children, so the one at index 2 goes and 3 remain. A limit of 0, the default, means
        // none.
        if (most >= 1 && root.Children.Count > most && S.s_userList.Count >= most) Evict(root.Children[most - 1]);
        node.SiblingIndex = 0;
        // Every button in the row opens the conversation except the one named "portrait", so
        // renaming that node in the template changes what a tap does.
        foreach (var button in node.GetAllDown<Button>(inactiveToo: true))
            button.OnClick.Add(button.Node.Name == "portrait" ? OnChatSessionPortraitClick : OnChatSessionClick);
        return node.GetOrAdd<UIChatSession>();
    }

    public void AppendToSession(ChatMsg msg, bool showSessionNotifications)
    {
        // The player's own messages carry no sender, only a recipient, and then the conversation
        // is looked up by the recipient.
        var isOwn = string.IsNullOrEmpty(msg.sender) && !string.IsNullOrEmpty(msg.to);
        var session = GetPrivateSession(isOwn ? msg.to : msg.sender) ?? NewPrivateSession(isOwn ? PartnerOf(msg) : msg);
        if (session is null) return;
        session.SetMessage(msg);
        // An open conversation gets its row in the window, a closed one under its own node, to be
        // moved over when it is opened. Without such a node no row is made.
        var row = session == m_currentSession ? Append(msg, ChatWindowType.Session) : session.messageRoot is { } hidden ? Append(msg, hidden) : null;
        row?.isPrivate = true;
        if (showSessionNotifications) session.sessionNotification.Show(true);
    }

    public void SwitchToSession(UIChatSession item)
    {
        if (GetWindow(ChatWindowType.Sessions) is not { } list || GetWindow(ChatWindowType.Session) is not { messageRoot: { } table } window) return;
        IdleDetector.Ping();
        list.root.Show(false);
        window.root.Show(true);
        inputRoot.Show(true);
        m_activeWindow = ChatWindowType.Session;
        // The rows of the same conversation are still in the window, because SwitchToSessions only
        // hides it.
        if (item != m_currentSession)
        {
            // Needs the former session to give it back its rows, so m_currentSession changes only
            // afterwards.
            ExchangeRows(table.Node, m_currentSession.OrNone(), item);
            ShowHeader(item);
            m_currentSession = item;
            UpdateMessages(window);
            Call(nameof(ForceUpdateSessionScrollView));
        }
        ScheduleRepositionActiveWindow();
        // Last, because the container is found from the active window and the current session,
        // both set above.
        UpdateCurrentMessageContainer();
    }

    public void SwitchToSessions()
    {
        if (GetWindow(ChatWindowType.Sessions) is not { } list || GetWindow(ChatWindowType.Session) is not { } window) return;
        IdleDetector.Ping();
        window.root.Show(false);
        list.root.Show(true);
        inputRoot.Show(false);
        m_activeWindow = ChatWindowType.Sessions;
        ScheduleRepositionActiveWindow();
        UpdateCurrentMessageContainer();
    }

    public void ForceUpdateSessionScrollView() => GetWindow(ChatWindowType.Session)?.scrollView?.ResetPosition();

    public void OnButtonSessionHeaderBackClick() => SwitchToSessions();

    public void HandleOnRemoveClick() =>
        GameUI.Prompt(UIUtility.GetLocal("CHAT_PRIVATE_REMOVE_CONTEXT"), UIUtility.GetLocal("CHAT_PRIVATE_REMOVE"), RemoveClick);

    public void RemoveClick(UIPromptInfo.CallbackDetail detail)
    {
        if (detail == UIPromptInfo.CallbackDetail.Yes) HandleOnRemoveConfirmClick();
    }

    public void HandleOnRemoveConfirmClick()
    {
        // Nothing is removed without a current session that has an id and an entry; the list is
        // shown either way.
        if (m_currentSession.OrNone() is { Id: { Length: > 0 } id } session && m_sessionDict.Remove(id))
        {
            // These rows lie in the window that all conversations share, and destroying the
            // session node would not take them along.
            if (GetWindow(ChatWindowType.Session)?.messageRoot is { } table) RecycleMessages(table.Node, 0);
            Node.DestroyNow(session.Node);
            Forget(id);
            // Only a partner on the friend list needs a request to the server; others are just
            // dropped here.
            if (PlayerMgr.GetLocalPlayer()?.FriendList.Contains(id) == true) PlayerMessage.sendRemoveFriendReq(id);
        }
        SwitchToSessions();
    }

    /// <summary>
    /// Makes the recipient the sender, because NewPrivateSession files a conversation under the
    /// sender and refuses a message without one.
    /// </summary>
    static ChatMsg PartnerOf(ChatMsg own) => new()
    {
        sender = own.to, senderName = own.toName, toAllianceName = own.toAllianceName, toLevel = own.toLevel,
        senderPortrait = own.senderPortrait, senderPortraitFrame = own.senderPortraitFrame,
    };

    static void Forget(string id)
    {
        PrivateChatHistory.UpdateHistory(id);
        PrivateChatHistory.RemoveFriend(id);
    }

    void Evict(Node oldest)
    {
        // A node without a session or an id is left in place. The id is read here, before the node
        // is destroyed, as the steps below need it.
        if (oldest.Get<UIChatSession>() is not { Id: { Length: > 0 } id } session) return;
        // The evicted conversation may be the open one, whose rows are in the window and would
        // stay behind.
        if (session == m_currentSession && GetWindow(ChatWindowType.Session)?.messageRoot is { } table) RecycleMessages(table.Node, 0);
        S.s_userList.Remove(id);
        m_sessionDict.Remove(id);
        Node.DestroyNow(oldest);
        Forget(id);
    }

    void ExchangeRows(Node table, UIChatSession? before, UIChatSession now)
    {
        if (before?.messageRoot is { } hidden) Move(table, hidden);
        else RecycleMessages(table, 0);
        if (now.messageRoot is { } rows) Move(rows, table);

        static void Move(Node from, Node to)
        {
            // Walks over a copy, since every SetParent takes a row out of the children being
            // listed.
            foreach (var row in from.Children.ToArray()) row.SetParent(to, keepWorld: false);
        }
    }

    /// <summary>
    /// Stores the activity time as well as the name, so that the row is renamed later only when
    /// that time changes. A partner without a record gets "0".
    /// </summary>
    static void SortByActivity(UIChatSession session) =>
        session.Node.Name = PlayerMgr.Instance.GetInfoById(session.Id, true) is { } info ? UIChatSession.ToSortablePrivateName(session.lastActiveTime = info.activetime) : "0";

    void OnChatSessionClick()
    {
        // All rows share this handler, so the session is found upwards from the button that was
        // pressed.
        if (UiInput.CurrentButton?.Node.GetUp<UIChatSession>() is { } session) SwitchToSession(session);
    }

    void OnChatSessionPortraitClick()
    {
        if (UiInput.CurrentButton?.Node is not { } button || button.GetUp<UIChatSession>() is not { Msg: not null, Id: { } id }) return;
        // The menu needs the player's record; without one the tap does nothing.
        if (PlayerMgr.Instance.GetInfoById(id, true) is not { } info) return;
        GameDialogRemoteUserMenu.Open(new()
        {
            UserId = id, UserName = info.userName, UserInfo = UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level, UserLevel = info.level, MailPanel = MAIL_PANEL,
            MenuPosition = button.Position, IsChatting = true, UserFrame = info.portraitFrame, UserPortrait = info.portrait, UserBeLiked = info.beLikedTwice,
        }, true);
    }
}
