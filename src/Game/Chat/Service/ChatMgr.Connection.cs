/*
 * Keeps the chat connection alive. Initialize finds the server and makes the client once, Connect
 * opens it, and the client's events come back through the HandleOn methods. These do not reconnect
 * or enter rooms themselves: they set reconnect, reconnectTime and enterRooms, and
 * UpdateConnection acts on them, so it has to be called again and again with the current time. The
 * same call hands out the messages that have arrived.
 */
namespace Quarnel;

public sealed partial class ChatMgr
{
    XmppClient? xmppClient;
    string xmppDomain = "";
    bool isWorking, shutdown, reconnect, enterRooms;

    /// <summary>While a reconnect is asked for, how long it waits; afterwards when it is due, 0 if never.</summary>
    float reconnectTime;

    /// <summary>When the present series of attempts began.</summary>
    DateTime m_connectBeginTime = DateTime.MinValue;

    /// <summary>Raised with the new value of <see cref="IsWorking"/>.</summary>
    public event Action<bool>? OnChatWorkingChanged;

    /// <summary>Messages can be sent and rooms entered.</summary>
    public bool IsWorking
    {
        get => isWorking;
        private set
        {
            // Listeners hear only of changes, and the field is set before they are called, so they
            // read the new value.
            if (value == isWorking) return;
            isWorking = value;
            OnChatWorkingChanged?.Invoke(value);
        }
    }

    public float ReconnectInterval => GameCore.Configuration.GetFloat("ChatReconnectInterval", 20);
    public float ErrorReconnectInterval => GameCore.Configuration.GetFloat("ChatErrorReconnectInterval", 1);

    /// <summary>Connects, if a chat server is known.</summary>
    public void Initialize()
    {
        PlayerMgr.Instance.onNameCacheUpdated -= HandleOnNameCacheUpdated;
        PlayerMgr.Instance.onNameCacheUpdated += HandleOnNameCacheUpdated;      // a restart has made another one
        // A configured server goes before the one held in ChatServer. With neither, all that
        // follows is left undone.
        var server = GameCore.Configuration.Get(KEY_CHAT, "");
        if (server == "") server = ChatServer ?? "";
        if (server == "") return;
        // Without this, a close after an earlier Shutdown would not lead to a reconnect.
        shutdown = false;
        // Handlers are added only to a new client; adding them on each Initialize would handle
        // every event twice.
        if (xmppClient is null) Hear(xmppClient = new());
        Connect(server);
        Log.Info($"XMPPChatServer:{server}");
    }

    public void Connect(string domain)
    {
        if (string.IsNullOrEmpty(domain)) return;
        xmppDomain = domain;
        if (xmppClient is not { } client) return;
        var (network, config) = (QNetworkClient.Instance!, GameCore.Configuration);
        client.UserName = network.UserId;
        client.Domain = domain;
        client.Port = config.GetInt("ChatPort", Xmpp.USUAL_PORT);
        client.Password = network.SessionId;
        client.Status = "ready";
        client.Show = "chat";
        // With 0, the default, the client keeps its own interval.
        if (config.GetInt("ChatKeepAliveInterval", 0) is >= 1 and var interval) client.KeepAliveInterval = interval;
        // Later attempts leave the time as it is, so the trace covers the whole series: a first
        // try at 0 s and a login on the second at 22 s count as 22 s.
        if (m_connectBeginTime == DateTime.MinValue) m_connectBeginTime = QUtility.UserNow;
        client.Open();
        reconnect = false;          // opening closes what stood before, and that is no reason to begin a third time
        reconnectTime = 0;
        LogMsg($"XMPPOpen:{domain}");
    }

    /// <summary>Asks the game server where the chat is.</summary>
    public void RequestInfo() => SystemMessage.SendChatInfoReq();

    /// <summary>Also closes a connection that stands.</summary>
    /// <param name="interval">In seconds.</param>
    public void Reconnect(float interval)
    {
        LogMsg($"XMPPReconnect:{interval} working:{isWorking}");
        // Only notes the wish. Until UpdateConnection takes it up, a later call replaces the
        // interval of an earlier one.
        reconnect = true;
        reconnectTime = interval;
    }

    public void Close() => xmppClient?.Close();

    public void Shutdown()
    {
        // Has to come before Close, because HandleOnClose reads it to decide whether to reconnect.
        shutdown = true;
        Close();
    }

    /// <summary>From the next connection on.</summary>
    public void UpdateDomain(string domain)
    {
        if (!string.IsNullOrEmpty(domain)) xmppDomain = domain;
    }

    public static void TraceService(string name, DateTime beginTime, bool success)
    {
        if (S.s_needTraceService)
            QSm.TraceServiceMonitoring($"CHAT_{name}", success ? "200" : "400", (float)(QUtility.UserNow - beginTime).TotalSeconds, 0, 0);
    }

    void Hear(XmppClient client)
    {
        client.OnMessage += HandleOnMessage;
        client.OnLogin += HandleOnLogin;
        client.OnClose += HandleOnClose;
        client.OnReadXml += OnReceiveXmlWeb;
        client.OnWriteXml += OnSendXmlWeb;
        client.OnBind += HandleOnBind;
        client.OnStreamError += HandleOnStreamError;
        client.OnError += HandleOnError;
        client.OnAuthError += HandleOnAuthError;
    }

    void UpdateConnection(float now)
    {
        if (reconnect)
        {
            // A close reported during this call sets the flag again through HandleOnClose, so the
            // flag is cleared only afterwards.
            Close();
            // From a wait to a moment: an interval of 20 taken up at 100 is due once now has
            // passed 120.
            reconnectTime = now + reconnectTime;
            reconnect = false;
        }
        if (reconnectTime != 0 && !isWorking && now > reconnectTime)
        {
            // One attempt for each request; the next needs a new close or error.
            reconnectTime = 0;
            Connect(xmppDomain);
        }
        if (enterRooms)
        {
            EnterRooms();
            // Cleared last, so if EnterRooms throws, the next update tries again.
            enterRooms = false;
        }
        // Until such an update is over, messages stay in their queue.
        if (!QUtility.InRealtimeUpdateProgress) DispatchMessages(now);
    }

    void HandleOnLogin()
    {
        if (m_connectBeginTime != DateTime.MinValue) TraceService("CONNECT", m_connectBeginTime, true);
        m_connectBeginTime = DateTime.MinValue;
        LogMsg("XMPPLogin");
    }

    void HandleOnBind()
    {
        LogMsg("XMPPBind");
        IsWorking = true;
        enterRooms = true;
    }

    void HandleOnClose()
    {
        LogMsg("XMPPClose");
        // The rooms are left first, so whoever listens to IsWorking is told after that.
        ExitWorldRoom(true);
        ExitAllianceRoom(true);
        IsWorking = false;
        if (!shutdown) Reconnect(ReconnectInterval);
    }

    void HandleOnError(string message)
    {
        LogMsgError($"XMPPError:{message}");
        // Errors are retried after 1 second by default, closes and refused logins after 20.
        Reconnect(ErrorReconnectInterval);
    }

    void HandleOnStreamError()
    {
        LogMsgError("XMPPStreamError");
        Reconnect(ErrorReconnectInterval);
    }

    void HandleOnAuthError()
    {
        LogMsgError("XMPPAuthError");
        Reconnect(ReconnectInterval);
    }
}
