/*
 * Collects log messages of kind Error and above in a bounded queue and passes them on to the
 * server. HandleLogMessage only enqueues; OnFrame sends, at most one report a frame, once the
 * core, the client control and the network client are there. A report goes out only when the one
 * before has been answered and the throttle has allowance left, so MessageComplete must be called
 * after each answer or the queue stands still. FatalError goes round queue and throttle alike.
 */
namespace Quarnel;

/// <summary>Tells the game server of errors that players meet, one at a time and not too many in a minute.</summary>
public sealed class LogReflector : Component
{
    const int QUEUE_LIMIT = 20;

    sealed class Shared { public LogReflector? s_instance; }

    sealed record LogInfo(float logTime, ClientErrorType logType, string logMessage, string logStack);

    readonly Queue<LogInfo> m_queue = [];
    /// <summary>
    /// m_messageFull is a latch: it closes at QUEUE_LIMIT waiting messages and opens only when the
    /// queue has been emptied, and what is logged meanwhile is dropped.
    /// </summary>
    bool m_running, m_messageSent, m_messageFull;
    int m_logsPerMinute;
    float m_logsPerSecond, m_throttleCount;

    public static LogReflector Instance => World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Make());

    public void Init() { }

    /// <summary>The server has taken the last report.</summary>
    public void MessageComplete() => m_messageSent = false;

    /// <summary>Reports at once, whatever waits.</summary>
    public static void FatalError(string inReason) =>
        Send(new() { timeSinceStart = Clock.Now, errorType = ClientErrorType.CLIENT_ERROR_TYPE_NONE, errorMessage = inReason, stackTrace = "" });

    protected override void OnCreated() => Log.OnMessage += HandleLogMessage;

    protected override void OnDisabled() => Log.OnMessage -= HandleLogMessage;

    protected override void OnFrame()
    {
        if (!m_running && !TryStart()) return;
        // Allowance grows with time up to one minute's worth. With 30 a minute it starts at 30 and
        // regains 0.5 a second; with the default of 0 it stays at 0 and nothing is sent.
        if (m_throttleCount < m_logsPerMinute) m_throttleCount = Math.Min(m_throttleCount + m_logsPerSecond * Clock.Delta, m_logsPerMinute);
        if (m_messageSent || m_queue.Count == 0 || m_throttleCount <= 1) return;
        m_messageSent = true;
        m_throttleCount--;
        // Dequeue runs before Report, so Report sees the count without this message.
        Send(Report(m_queue.Dequeue()));
    }

    static LogReflector Make()
    {
        var node = Node.Kept("LogReflector");
        if (GameCore.Instance is { } core) node.SetParent(core.Node, keepWorld: false);
        return node.Add<LogReflector>();
    }

    bool TryStart()
    {
        if (GameCore.Instance is not { IsReady: true } || ClientControl.Instance is not { IsReady: true } || QNetworkClient.Instance is null) return false;
        m_logsPerMinute = GameCore.Configuration.GetInt("LogReflector_LogsPerMinute", 0);
        m_logsPerSecond = m_logsPerMinute / 60f;
        m_throttleCount = m_logsPerMinute;
        m_running = true;
        return true;
    }

    void HandleLogMessage(string condition, string stackTrace, LogKind type)
    {
        if (m_messageFull || type < LogKind.Error) return;
        var kind = type switch
        {
            LogKind.Exception => ClientErrorType.CLIENT_ERROR_TYPE_EXCEPTION,
            LogKind.Assert => ClientErrorType.CLIENT_ERROR_TYPE_ASSERT,
            _ => ClientErrorType.CLIENT_ERROR_TYPE_ERROR,
        };
        m_queue.Enqueue(new(Clock.Now, kind, condition, stackTrace));
        m_messageFull = m_queue.Count >= QUEUE_LIMIT;
    }

    MsgClientError Report(LogInfo info)
    {
        // The last message of a queue that had filled up carries the mark that others were lost,
        // and reopens the queue.
        var tooMany = m_messageFull && m_queue.Count == 0;
        if (tooMany) m_messageFull = false;
        return new()
        {
            timeSinceStart = info.logTime,
            errorType = info.logType,
            errorMessage = info.logMessage.Replace("\n", ";  "),
            stackTrace = info.logStack == "" ? "Empty" : info.logStack.Replace("\n", " ==> ") + "Top",
            tooMany = tooMany,
        };
    }

    static void Send(MsgClientError report) => QNetworkClient.Ask(MessageId.MSG_CLIENT_ERROR, report);
}
