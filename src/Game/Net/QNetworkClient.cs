namespace Quarnel;

/// <summary>
/// The game's line to its server. What the features ask leaves in batches; what comes back is handled in the order in which the server counts it.
/// </summary>
public sealed partial class QNetworkClient : Component
{
    const string LOG_ENABLED_PREF_KEY = "NetworkLogEnabled";

    readonly List<MsgProto> m_requestMessages = [];
    readonly Secrets m_secrets = new();
    readonly string m_guid = Guid.NewGuid().ToString();
    string m_userId = "", m_sessionId = "", m_sessionKey = "", m_serverAddr = "";
    bool m_stopped, m_serverGroupEnable, m_logEnabled;
    int m_messageIndex;
    float m_requestTime;
    string? m_askedFrom;        // by the last of those that wait

    /// <summary>A batch failed: its first request, and why.</summary>
    public event Action<MessageId, string>? onError;

    /// <summary>Raised with the new address, while the old one still stands.</summary>
    public event Action<string>? onServerChanged;

    /// <summary>Null before the core scene is there.</summary>
    public static QNetworkClient? Instance => S.s_instance.OrNone();

    public string UserId { get => m_userId; set => m_userId = value; }
    public string SessionId => m_sessionId;
    public string SessionKey => m_sessionKey;
    public string ServerAddr => m_serverAddr;

    /// <summary>The player chooses a group of servers before the login.</summary>
    public bool ServerGroupEnable => m_serverGroupEnable;

    public NetworkMonitor Monitor { get; private set; } = null!;

    public bool LogEnabled
    {
        get => m_logEnabled;
        set
        {
            if (m_logEnabled == value) return;
            m_logEnabled = value;
            Settings.Set(LOG_ENABLED_PREF_KEY, value ? "True" : "False");
            Settings.Save();
        }
    }

    static float Now => QUtility.realtimeSinceStartup;

    public bool IsLogin() => m_userId != "" && m_sessionId != "";

    public bool InConnectDisplay() => Monitor?.InConnectDisplay() ?? false;

    public bool ReqNeedLog(MessageId messageId) => m_logEnabled;

    public bool RspNeedLog(MessageId messageId) => m_logEnabled;

    public void SetServerAddress(string addr)
    {
        if (addr == m_serverAddr) return;
        onServerChanged?.Invoke(addr);
        m_serverAddr = addr;
    }

    /// <summary>While it is stopped, requests pile up and stay.</summary>
    public void StopAllRequest(bool stop) => m_stopped = stop;

    protected override void OnCreated()
    {
        S.s_instance = this;
        Node.Keep();
        var config = GameCore.Configuration;
        m_logEnabled = bool.TryParse(Settings.Text(LOG_ENABLED_PREF_KEY, IS_DEBUG_BUILD ? "True" : "False"), out var isLogging) && isLogging;
        m_serverGroupEnable = config.GetBool("ServerGroupSelectionEnabled", false);
        m_serverAddr = GameDialogSelectServer.GetServer() ?? config["GameServer"];
        Monitor = new(config.GetFloat("NetworkDelayTolerance", 1));
    }

    protected override void OnFirstFrame() => m_messageIndex = 0;

    protected override void OnFrame()
    {
        Monitor.Update();
        UpdateRequest();
    }

    protected override void OnAppPaused(bool paused)
    {
        if (paused || m_requestMessages.Count == 0 || !GameCore.Configuration.GetBool("NetworkRequestFromAppPause", false)) return;
        m_requestTime = Now;
        Run(WaitForRequest());
    }

    protected override void OnQuit() => S.s_instance = null;

    void UpdateRequest()
    {
        var now = Now;
        if (Math.Abs(now - m_requestTime) <= S.s_networkRequestInterval) return;
        m_requestTime = now;
        if (m_requestMessages.Count > 0) Run(WaitForRequest());
    }
}
