namespace Quarnel;

/// <summary>The chat: the line to its server, the rooms the player sits in, and what is said there and in private.</summary>
public sealed partial class ChatMgr : Component
{
    const string KEY_CHAT = "ChatServer";

    sealed class Shared
    {
        public ChatMgr? s_instance;
        public bool s_needTraceService;
        public HashSet<string>? s_specialSenderSet;
    }

    /// <summary>Write to the log what the chat does.</summary>
    [Authored] bool m_enableLogging;

    static Shared S => World.State<Shared>();

    public static ChatMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("ChatMgr").Add<ChatMgr>());

    public static bool Exists => S.s_instance.OrNone() is not null;

    /// <summary>Where the chat of the chosen game server is; null if it has named none.</summary>
    public static string? ChatServer
    {
        get => Settings.Has(KEY_CHAT) ? Settings.Text(KEY_CHAT) : null;
        set
        {
            Settings.Set(KEY_CHAT, value ?? "");
            Settings.Save();
        }
    }

    protected override void OnCreated()
    {
        if (GameCore.Instance.OrNone() is { } core) Node.SetParent(core.Node, keepWorld: false);
        S.s_needTraceService = GameCore.Configuration.GetBool("TraceRtmService", true);
        onMessageReceived += PrivateChatHistory.HandleOnMessageReceived;
        _ = ChatMessageMonitor.Instance;        // what has waited for the player comes before any button that could show it
    }

    protected override void OnFirstFrame() => PlayerMgr.Instance.onNameCacheUpdated += HandleOnNameCacheUpdated;

    protected override void OnFrame() => UpdateConnection(QUtility.realtimeSinceStartup);

    protected override void OnAppPaused(bool paused)
    {
        var config = GameCore.Configuration;
        if (paused || !config.GetBool("ChatReconnectFromAppPause", false)) return;
        Log.Info("XMPPPause:Reconnect");
        Reconnect(config.GetFloat("ChatAppPauseReconnectInterval", 0.5f));
    }

    protected override void OnQuit() => Shutdown();

    protected override void OnDestroyed()
    {
        Shutdown();
        if (PlayerMgr.Exists) PlayerMgr.Instance.onNameCacheUpdated -= HandleOnNameCacheUpdated;
        S.s_needTraceService = false;
        S.s_specialSenderSet = null;
    }

    void LogMsg(string text)
    {
        if (m_enableLogging) Log.Info(text);
    }

    void LogMsgError(string text)
    {
        if (m_enableLogging) Log.Error(text);
    }
}
