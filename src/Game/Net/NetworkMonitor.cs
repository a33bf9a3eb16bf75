namespace Quarnel;

/// <summary>Tells the player that the game waits for the network, once that takes longer than it should.</summary>
public sealed class NetworkMonitor
{
    public const int INVALID_REQ_ID = 0;

    const char PARSE_SEPARATOR = ',';
    const string DIALOG = "Connecting";

    sealed record RequestInfo(int id, MessageId msg, string? info, float beginTime);

    readonly List<RequestInfo> m_requests = [];
    readonly HashSet<int> m_ignoredMessages = [];
    readonly float m_tolerance;
    int m_sid;
    bool m_displaying, m_dialogOpened;

    public NetworkMonitor(float tolerance)
    {
        m_tolerance = tolerance;
        foreach (var id in GameCore.Configuration["IgnoredMessages"].Split(PARSE_SEPARATOR, StringSplitOptions.RemoveEmptyEntries))
            if (Numbers.Int(id) is { } number) m_ignoredMessages.Add(number);
    }

    public bool InConnectDisplay() => m_displaying;

    /// <summary>Answers the number with which the wait is ended.</summary>
    /// <param name="info">What the dialog says meanwhile.</param>
    /// <param name="instant">The player is told at once.</param>
    public int BeginRequest(MessageId msg, string? info, bool instant)
    {
        if (m_ignoredMessages.Contains((int)msg)) return INVALID_REQ_ID;
        var request = new RequestInfo(++m_sid, msg, info, instant ? 0 : QUtility.realtimeSinceStartup);
        m_requests.Insert(instant ? 0 : m_requests.Count, request);
        return request.id;
    }

    public void EndRequest(int id)
    {
        if (id == INVALID_REQ_ID) return;
        var at = m_requests.FindIndex(request => request.id == id);
        if (at < 0) Log.Warn($"Request not found: {id}");
        else m_requests.RemoveAt(at);
    }

    /// <summary>Once a frame. Only the first request counts: the latest instant one, else the oldest.</summary>
    public void Update()
    {
        var isTooLong = m_requests.Count > 0 && QUtility.realtimeSinceStartup - m_requests[0].beginTime > m_tolerance;
        if (isTooLong == m_displaying) return;
        m_displaying = isTooLong;
        if (isTooLong && ScreenUpdatingState.instance?.Connecting() != true) Open(m_requests[0].info);
        else Close();
    }

    void Open(string? info)
    {
        var result = GameUI.OpenDialog(DIALOG, new UIConnectingInfo { text = info });
        m_dialogOpened |= result is GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued;
    }

    void Close()
    {
        if (m_dialogOpened) GameUI.CloseDialog(DIALOG);
        m_dialogOpened = false;
    }
}
