/*
 * Runs the chat panel from its creation to its end. OnCreated wires the buttons and prepares the
 * windows, OnFirstFrame loads the private history, and each OnEnabled subscribes, catches up on
 * messages missed while hidden and refreshes the view. HandleOnMessageReceived sends each message,
 * live or caught up, to its window by source. OnFrame renews ages and unread marks when their
 * times are due. The last instance and the intervals are shared through World.State.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>The chat as the player reads and writes it: the world, his alliance and private conversations, or beside a broadcast its viewers.</summary>
public sealed partial class GamePanelChat : Component, ITabListener
{
    const float MESSAGE_UPDATE_INTERVAL_DEFAULT = 30, NOTIFICATION_UPDATE_INTERVAL_DEFAULT = 0.5f;
    const int INPUT_WORLD_LENGTH = 700, INPUT_PRIVATE_LENGTH = 580, INPUT_MINI_NORMAL_LENGTH = 600;

    sealed class Shared
    {
        public GamePanelChat? s_instance;
        public float s_messageUpdateInterval = MESSAGE_UPDATE_INTERVAL_DEFAULT, s_notificationUpdateInterval = NOTIFICATION_UPDATE_INTERVAL_DEFAULT;
    }

    /// <summary>Narrow, beside a broadcast.</summary>
    public bool isMini;
    public ChatWindowCfg[] windows = [];
    public TabManager? windowTab;
    public Button? tabAlliance, buttonSend, buttonToggle;
    public Node? inputRoot;
    public TextInput? input;
    public AutoRectPanel? chatPanelRectController;

    ChatWindowType m_activeWindow = ChatWindowType.World;
    /// <summary>
    /// The id of the message handled last; ResumeMessages asks for the log from the next one on.
    /// </summary>
    int m_lastMsgId;
    /// <summary>
    /// Moments at which the next update is due. Both start at 0, so the first frame does both.
    /// </summary>
    float m_updateMessageTime, m_updateNotificationTime;
    /// <summary>
    /// The first guards against subscribing twice to the block events. The second tells
    /// AppendAndSavePrivateMsg that it must add the player's words to the conversation itself.
    /// </summary>
    bool m_hearsOfBlocks, m_hasHistory;

    static Shared S => World.State<Shared>();

    /// <summary>The one that was shown last.</summary>
    public static GamePanelChat? Instance => S.s_instance.OrNone();

    /// <summary>
    /// Until this has run, the default intervals hold.
    /// </summary>
    public static void Init()
    {
        S.s_messageUpdateInterval = GameCore.Configuration.GetFloat("ChatMessageUpdateInterval", MESSAGE_UPDATE_INTERVAL_DEFAULT);
        S.s_notificationUpdateInterval = GameCore.Configuration.GetFloat("ChatNotificationUpdateInterval", NOTIFICATION_UPDATE_INTERVAL_DEFAULT);
    }

    public static void Clear(ChatWindowType window) => GameUI.Common?.panelChat.OrNone()?._Clear(window);

    public void OnClose() => GameUI.Common?.SetChatPanel(false);

    protected override void OnCreated()
    {
        buttonSend?.OnClick.Add(OnInputSubmit);
        buttonToggle?.OnClick.Add(OnClose);
        btnChatOptions?.OnClick.Add(OnChatOptionsClick);
        btnEmoji?.OnClick.Add(HandleBtnEmojiOnClick);
        btnCloseEmoji?.OnClick.Add(HandleBtnCloseEmojiOnClick);
        if (input != null)
        {
            input.OnSubmit.Add(OnInputSubmit);
            input.OnChange.Add(OnInputChange);
            input.Validate = CharacterValidator.OnInputValidateCommon;
        }
        foreach (var window in windows) Prepare(window);
    }

    protected override void OnFirstFrame()
    {
        // Without private conversations no history is loaded, and m_hasHistory stays false.
        if (talks is null) return;
        foreach (var friend in PrivateChatHistory.InitFriendList() ?? []) talks.FindOrBegin(new() { sender = friend.uid, senderName = friend.uName, toLevel = friend.ulv });
        PrivateChatHistory.ParesHistoryFromJson();
        m_hasHistory = true;
    }

    protected override void OnEnabled()
    {
        S.s_instance = this;
        Subscribe();
        // News that waited may put the chat away at once.
        ResumeMessages();
        ScheduleRepositionActiveWindow();
        UpdateCurrentMessageContainer();
    }

    protected override void OnDisabled()
    {
        // Asks first whether the manager exists, so that Instance is not touched when it has gone.
        if (ChatMgr.Exists)
        {
            ChatMgr.Instance.onMessageReceived -= HandleOnMessageReceived;
            ChatMgr.Instance.OnChatSettingChanged -= RefreshForChatSetting;
        }
        if (GameCore.IsQuiting) return;
        S.s_instance = null;
        if (ClientControl.Instance is { } client) client.onGameModeChanged -= HandleOnGameModeChanged;
        ChatMessageMonitor.Instance.CurrentContainer = "";
        GameDialogRemoteUserMenu.Close();
        GameDialogChatOptions.Close();
    }

    protected override void OnDestroyed()
    {
        // Removed only here and not in OnDisabled, so a hidden panel still follows changes to the
        // block list.
        GameDialogRemoteUserMenu.onBlockClick -= HandleOnBlockClick;
        UIBlackListItem.onRemoveClick -= HandleOnRemoveBlackClick;
    }

    protected override void OnFrame()
    {
        var now = QUtility.realtimeSinceStartup;
        if (now >= m_updateMessageTime)
        {
            m_updateMessageTime = now + S.s_messageUpdateInterval;
            UpdateMessages();
        }
        // UpdateNotifications sets its own next time, unlike the messages above.
        if (now >= m_updateNotificationTime) UpdateNotifications();
    }

    void Subscribe()
    {
        ChatMgr.Instance.onMessageReceived += HandleOnMessageReceived;
        ChatMgr.Instance.OnChatSettingChanged += RefreshForChatSetting;
        if (ClientControl.Instance is { } client) client.onGameModeChanged += HandleOnGameModeChanged;
        // OnEnabled comes here at each showing, but these two handlers stay until the panel is
        // destroyed. Without the flag they would pile up and run several times for one click.
        if (m_hearsOfBlocks) return;
        m_hearsOfBlocks = true;
        GameDialogRemoteUserMenu.onBlockClick += HandleOnBlockClick;
        UIBlackListItem.onRemoveClick += HandleOnRemoveBlackClick;
    }

    static void Prepare(ChatWindowCfg window)
    {
        if (window.messageRoot is { } table)
        {
            // Goes through a copy, because destroying a row changes Children.
            foreach (var row in table.Node.Children.ToArray()) Node.DestroyNow(row);
            table.Sorting = window.tableSorting;
            // Conversations stand with the latest first; in the other windows the arguments are
            // swapped, so the oldest row comes first and new ones are added at the end.
            table.Custom = window.type == ChatWindowType.Sessions ? SortByTimeStringName : static (a, b) => SortByTimeStringName(b, a);
        }
        // Must come before the next line only in the sense that both read the same panel: a root
        // that is already set is kept, while scrollView is always looked up anew.
        window.scrollView = window.window.OrNone()?.Node.Get<ScrollView>();
        window.root ??= window.window.OrNone()?.Node;
    }

    /// <summary>What has come while nobody looked.</summary>
    void ResumeMessages()
    {
        foreach (var msg in ChatMgr.Instance.GetMessageLog(m_lastMsgId + 1) ?? []) HandleOnMessageReceived(msg);
    }

    public void HandleOnMessageReceived(ChatMsg msg)
    {
        switch (msg.source)
        {
            // An ordinary message from a player is private. A special one fails this guard and
            // falls to the next case, which puts it among the world's rows.
            case MessageSource.Player when !msg.special:
                AppendToSession(msg, true);
                PlayerMgr.Instance.UpdateIdNameCacheLastActive(msg.sender, QUtility.NowMilliSec);
                break;
            case MessageSource.Player or MessageSource.World:
                Append(msg, ChatWindowType.World);
                break;
            case MessageSource.Alliance:
                Append(msg, ChatWindowType.Alliance);
                break;
            case MessageSource.TV:
                Append(msg, ChatWindowType.TV);
                UpdateScrollView(ChatWindowType.TV);
                break;
        }
        // Moves on even if no window took the message, so it is not fetched again at the next
        // showing.
        m_lastMsgId = msg.id;
        // Makes the unread marks due on the next frame instead of after the interval.
        m_updateNotificationTime = 0;
    }

    /// <summary>The panel stays open at home and beside a broadcast.</summary>
    public void HandleOnGameModeChanged(GameMode previous, GameMode next)
    {
        if (next is not (GameMode.GAMEMODE_MANOR or GameMode.GAMEMODE_TV)) OnClose();
    }
}
