/*
 * Holds the headers that requests share, the session's cookie among them, and reads a reply's
 * status for the service trace. CheckAndSetCookie takes the cookie from a reply into m_headers,
 * from where later requests send it, and ClearCookie drops it when a login is redirected.
 * GetStatusCode answers with the server's number, or with a fixed word or an empty string when
 * there is none.
 */
namespace Quarnel;

public sealed partial class QNetworkClient
{
    const string HEADER_KEY_SET_COOKIE = "SET-COOKIE", HEADER_KEY_COOKIE = "COOKIE", HEADER_KEY_STATUS = "STATUS";
    const string TIMEOUT_STATUS_CODE = "manual_timeout", NETWORK_NOT_REACHABLE_STATUS_CODE = "no_network", UNKNOWN_STATUS_CODE = "";

    readonly Dictionary<string, string> m_headers = [];

    /// <summary>
    /// The order counts: an unfinished request is a timeout whatever its headers say, and
    /// reachability is asked only if a finished one has no status.
    /// </summary>
    public static string GetStatusCode(HttpCall? request)
    {
        if (request is null) return UNKNOWN_STATUS_CODE;
        if (!request.Done) return TIMEOUT_STATUS_CODE;
        if (request.Headers.TryGetValue(HEADER_KEY_STATUS, out var status)) return GetStatusCode(status);
        if (!Device.IsReachable) return NETWORK_NOT_REACHABLE_STATUS_CODE;
        Log.Warn("Failed to find STATUS from responseHeaders.");
        return UNKNOWN_STATUS_CODE;
    }

    /// <summary>The number in a reply's first line.</summary>
    public static string GetStatusCode(string statusString)
    {
        // Needs at least three parts: "HTTP/1.1 404 Not Found" gives "404", while "HTTP/1.1 200"
        // is logged as invalid.
        if (statusString.Split(' ') is [_, var code, _, ..]) return code;
        Log.Warn($"Invalid response status: {statusString}");
        return UNKNOWN_STATUS_CODE;
    }

    /// <summary>The session's cookie goes back to the server as it came.</summary>
    public void CheckAndSetCookie(HttpCall request)
    {
        if (!request.Headers.TryGetValue(HEADER_KEY_SET_COOKIE, out var cookie)) return;
        m_secrets.Keep(cookie);
        if (!m_headers.TryGetValue(HEADER_KEY_COOKIE, out var earlier)) Log.Info("COOKIE set");
        else if (earlier != cookie) Log.Warn("COOKIE changed");
        m_headers[HEADER_KEY_COOKIE] = cookie;
    }

    public void ClearCookie()
    {
        m_headers.Remove(HEADER_KEY_COOKIE);
        Log.Warn("COOKIE cleared");
    }

    public void PrintResponseHeaders(HttpCall request)
    {
        // The cookie is masked whole, whether or not m_secrets has been given it yet.
        foreach (var (name, value) in request.Headers) Log.Info($"{name}: {(name == HEADER_KEY_SET_COOKIE ? Secrets.MASK : m_secrets.Hide(value))}");
    }

    static void TraceService(string serviceName, string httpUrl, string httpStatus, float beginTime)
    {
        if (S.s_traceServiceEnabled) QSm.TraceServiceMonitoring(serviceName, httpUrl, httpStatus, Now - beginTime, 0, 0);
    }

    /// <summary>MSG_PLAYER_DATA_REQ is the service PLAYER_DATA.</summary>
    static string ServiceName(MessageId id) => id.ToString()[4..^4];
}
