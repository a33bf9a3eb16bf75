/*
 * Keeps one session per partner, found by the partner's id, while a single window shows the rows
 * of the session that is open. Append is the way in for messages: it finds or begins the session,
 * hands it the message, and puts the row either in the window or under the session's own
 * messageRoot. Open swaps the two sets of rows, and m_currentSession tells whose rows the window
 * holds, so it may change only once the rows have moved. UpdateList and ShowHeader refresh what is
 * shown from the player records. Remove takes a session out again, on the player's wish or when
 * Begin needs room.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>The player's private conversations: their list, and the one that is open. Each keeps its rows to itself while another one is open.</summary>
public sealed class UIPrivateTalks : Component
{
    /// <summary>
    /// Held through World.State and not in the component, so the static Partners can reach it
    /// without an instance.
    /// </summary>
    sealed class Shared { public List<string> s_userList = []; }

    public Template? sessionPrefab;
    public Button? buttonSessionBack, removeBtn;
    public Label? labelSessionName, sessionAllianceName;
    public Picture? labelSessionPlayerPortrait, labelSessionPlayerPortraitFrame;
    public Node? noTalks;

    /// <summary>
    /// The key is the partner's id, as Begin finds it in the sender field. Remove drops the entry
    /// and destroys the node together.
    /// </summary>
    readonly Dictionary<string, UIChatSession> m_sessionDict = [];
    /// <summary>
    /// Remove leaves this set, so code that needs the session's members goes through Current.
    /// </summary>
    UIChatSession? m_currentSession;

    /// <summary>All with whom the player has ever talked in private.</summary>
    public static List<string> Partners => World.State<Shared>().s_userList;

    /// <summary>The one that is open, or was last.</summary>
    public UIChatSession? Current => m_currentSession.OrNone();

    GamePanelChat Panel => Node.GetUp<GamePanelChat>(inactiveToo: true)!;

    Table? ListRows => Panel.GetWindow(ChatWindowType.Sessions)?.messageRoot;

    Table? OpenRows => Panel.GetWindow(ChatWindowType.Session)?.messageRoot;

    /// <summary>
    /// The check for null comes first because a dictionary throws on a null key.
    /// </summary>
    public UIChatSession? Find(string? id) => string.IsNullOrEmpty(id) ? null : m_sessionDict.GetValueOrDefault(id).OrNone();

    /// <summary>Nobody need have said anything yet.</summary>
    /// <param name="partner">A record in his name.</param>
    public UIChatSession? FindOrBegin(ChatMsg partner) => Find(partner.sender) ?? Begin(partner);

    /// <returns>The conversation to which it belongs.</returns>
    public UIChatSession? Append(ChatMsg msg)
    {
        // The player's own message has no sender but a recipient. With sender empty and to "77" it
        // belongs to session 77, and so does a message whose sender is "77".
        var isOwn = string.IsNullOrEmpty(msg.sender) && !string.IsNullOrEmpty(msg.to);
        var session = Find(isOwn ? msg.to : msg.sender) ?? Begin(isOwn ? PartnerOf(msg) : msg);
        if (session is null) return null;
        session.SetMessage(msg);
        // The open session's rows stand in the window and not under its messageRoot, so the row's
        // place depends on which session is open.
        if (session == m_currentSession) Panel.Append(msg, ChatWindowType.Session);
        else if (session.messageRoot is { } hidden) Panel.Append(msg, hidden)?.isPrivate = true;
        return session;
    }

    /// <summary>Brings its rows into the window.</summary>
    public void Open(UIChatSession session)
    {
        // The rows of the open session are already in the table, so opening it again must not move
        // them.
        if (session == m_currentSession || OpenRows is not { } table) return;
        // The old rows have to leave before the new ones arrive, or two conversations would mix.
        // Current must still name the old session here. If that gives no place to keep the rows,
        // the panel recycles them.
        if (Current?.messageRoot is { } hidden) Move(table.Node, hidden);
        else Panel.RecycleMessages(table.Node);
        if (session.messageRoot is { } rows) Move(rows, table.Node);
        m_currentSession = session;
        ShowHeader();

        static void Move(Node from, Node to)
        {
            // SetParent changes the list of children, so the loop runs over a copy.
            foreach (var row in from.Children.ToArray()) row.SetParent(to, keepWorld: false);
        }
    }

    /// <summary>Throws the open one away.</summary>
    public void RemoveCurrent()
    {
        // A session that has already been removed is no longer in the dictionary, so a second call
        // does nothing.
        if (Current is { Id: { Length: > 0 } id } session && m_sessionDict.ContainsKey(id)) Remove(session, id);
    }

    /// <summary>Somebody has spoken in the open one: its partner is there.</summary>
    public void SortCurrent()
    {
        if (Current is { } session) SortByActivity(session);
    }

    public void UpdateList()
    {
        if (ListRows is not { } table) return;
        noTalks.Show(table.Node.Children.Count == 0);
        var hasChanged = false;
        foreach (var child in table.Node.Children)
        {
            if (child.Get<UIChatSession>() is not { } session) continue;
            session.UpdateNotification();
            // The time is compared before and after the update, so the table is laid out again
            // only if at least one session's time has changed.
            var before = session.lastActiveTime;
            session.UpdateOnlineOrOffline();
            hasChanged |= session.lastActiveTime != before;
        }
        if (hasChanged) table.Reposition();
    }

    /// <summary>The partner's name may have come since.</summary>
    public void ShowHeader()
    {
        if (Current is not { Msg: { } msg } session) return;
        var known = PlayerMgr.Instance.GetInfoById(session.Id, true);
        // Level and name come from the same source, either the player record or the message. The
        // pictures below fall back one by one instead: an empty portrait in the record still gives
        // way to the message's.
        var (level, name) = known is not null ? (known.level, known.userName) : NameIn(msg);
        labelSessionName.Write(UIUtility.Format(UIUtility.GetLocal("CHAT_PRIVATE_HEADER"), level, name));
        UIUtility.SetTexture(labelSessionPlayerPortrait, NotEmpty(known?.portrait, msg.senderPortrait), UIUtility.ICON_UNKNOWN);
        UIUtility.SetTexture(labelSessionPlayerPortraitFrame, NotEmpty(known?.portraitFrame, msg.senderPortraitFrame) ?? PlayerMgr.DEFAULT_FRAME_ICON, UIUtility.ICON_UNKNOWN);
        sessionAllianceName.Write(UIChatSession.AllianceLine(known is not null ? known.allianceName : msg.toAllianceName));
    }

    protected override void OnCreated()
    {
        removeBtn?.OnClick.Add(AskToRemove);
        buttonSessionBack?.OnClick.Add(() => Panel.SwitchToSessions());
    }

    void AskToRemove() => GameUI.Prompt(UIUtility.GetLocal("CHAT_PRIVATE_REMOVE_CONTEXT"), UIUtility.GetLocal("CHAT_PRIVATE_REMOVE"), (bool isSure) =>
    {
        if (!isSure) return;
        RemoveCurrent();
        Panel.SwitchToSessions();
    });

    /// <summary>The oldest conversation makes room when there are too many.</summary>
    UIChatSession? Begin(ChatMsg msg)
    {
        // The sender is the key of the new session, so a record without one cannot begin a
        // conversation.
        if (string.IsNullOrEmpty(msg.sender) || sessionPrefab is null || ListRows is not { } table) return null;
        // The default 0 means no limit. With a limit of 50 and 50 children, the last child goes
        // before the new one is made. It counts as the oldest because new sessions enter at index
        // 0.
        var most = GameCore.Configuration.GetInt("PrivateMaxCount", 0);
        if (most >= 1 && table.Node.Children.Count >= most && table.Node.Children[^1].Get<UIChatSession>() is { Id: { } oldest } surplus)
        {
            // Remove does not touch Partners, so the id is taken off the list here.
            Partners.Remove(oldest);
            Remove(surplus, oldest);
        }
        var session = sessionPrefab.Make<UIChatSession>(table.Node);
        session.Node.SiblingIndex = 0;
        // Hidden buttons get their handler too, since they may be shown later. The node name
        // "portrait" decides between the player's menu and opening the conversation.
        foreach (var button in session.Node.GetAllDown<Button>(inactiveToo: true))
            button.OnClick.Add(button.Node.Name == "portrait" ? OnChatSessionPortraitClick : OnChatSessionClick);
        m_sessionDict[msg.sender] = session;
        // A partner may already be listed when his session is begun, and must not be listed twice.
        if (!Partners.Contains(msg.sender)) Partners.Add(msg.sender);
        session.SetInfo(msg);
        SortByActivity(session);
        table.RepositionNow = true;
        return session;
    }

    /// <summary>Here and with the server, which would bring him back at the next start.</summary>
    void Remove(UIChatSession session, string id)
    {
        // The open session's rows hang in the window, where destroying the session's node would
        // not reach them.
        if (session == m_currentSession && OpenRows is { } table) Panel.RecycleMessages(table.Node);
        m_sessionDict.Remove(id);
        Node.DestroyNow(session.Node);
        PrivateChatHistory.UpdateHistory(id);
        PrivateChatHistory.RemoveFriend(id);
        if (PlayerMgr.GetLocalPlayer()?.FriendList.Contains(id) == true) PlayerMessage.sendRemoveFriendReq(id);
    }

    void OnChatSessionClick()
    {
        // One handler serves all sessions, and the pressed button's ancestors tell which is meant.
        if (UiInput.CurrentButton?.Node.GetUp<UIChatSession>() is { } session) Panel.SwitchToSession(session);
    }

    static void OnChatSessionPortraitClick()
    {
        // The menu needs a session with a message and an id, and then a known player record.
        // Without them the tap does nothing.
        if (UiInput.CurrentButton?.Node is not { } button || button.GetUp<UIChatSession>() is not { Msg: not null, Id: { } id }) return;
        if (PlayerMgr.Instance.GetInfoById(id, true) is not { } info) return;
        GameDialogRemoteUserMenu.Open(new()
        {
            UserId = id, UserName = info.userName, UserInfo = UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level, UserLevel = info.level, MailPanel = GamePanelChat.MAIL_PANEL,
            MenuPosition = button.Position, IsChatting = true, UserFrame = info.portraitFrame, UserPortrait = info.portrait, UserBeLiked = info.beLikedTwice,
        }, true);
    }

    /// <summary>
    /// Puts the recipient in the sender's place, because Begin takes the session's key from there:
    /// an own message to "77" gives a record whose sender is "77".
    /// </summary>
    static ChatMsg PartnerOf(ChatMsg own) => new()
    {
        sender = own.to, senderName = own.toName, toAllianceName = own.toAllianceName, toLevel = own.toLevel,
        senderPortrait = own.senderPortrait, senderPortraitFrame = own.senderPortraitFrame,
    };

    /// <summary>
    /// The order is carried by the node's name, made from the record's activity time, which is also
    /// stored in lastActiveTime. A player without a record gets "0".
    /// </summary>
    static void SortByActivity(UIChatSession session) =>
        session.Node.Name = PlayerMgr.Instance.GetInfoById(session.Id, true) is { } info ? UIChatSession.ToSortablePrivateName(session.lastActiveTime = info.activetime) : "0";

    /// <summary>As far as the conversation itself tells.</summary>
    static (int Level, string? Name) NameIn(ChatMsg msg)
    {
        // A level of 0 counts as not given: toLevel 0 and senderLevel 12 give 12. The name falls
        // back likewise, from toName to senderName and at last to the bare id.
        var level = msg.toLevel != 0 ? msg.toLevel : msg.senderLevel;
        return (level, NotEmpty(msg.toName, msg.senderName) ?? msg.sender);
    }

    /// <summary>
    /// Empty counts as missing, and the result is null if both are, so callers can add a further
    /// fallback with ??.
    /// </summary>
    static string? NotEmpty(string? first, string? second) => !string.IsNullOrEmpty(first) ? first : !string.IsNullOrEmpty(second) ? second : null;
}
