/*
 * Fetches the server status on a node that lives for one check. CheckWithRetry stores its callback
 * in the shared state and calls Check, which creates the node; the first frame starts
 * GetServerStatus, which waits for an answer or the timeout, has it parsed into m_status and
 * destroys the node. OnDestroyed then hands m_status to the callback. OnCheckerCallback lets the
 * player in or opens the maintenance dialog, which receives the stored callback.
 */
namespace Quarnel;

/// <summary>Asks whether the game's servers are open. Only a clear no keeps the player out; whatever else goes wrong lets him pass.</summary>
public sealed class ServerStatusChecker : Component
{
    const string SERVER_ON = "on";

    /// <param name="status">Null when there is no address or no readable answer.</param>
    public delegate void CheckCallback(string? status);

    /// <param name="isReconnectted">The servers have opened only after the player tried again.</param>
    public delegate void ShowCallback(bool isReconnectted);

    sealed class Shared { public ShowCallback? s_showCallback; }

    string url = "";
    CheckCallback? callback;
    string? m_status;
    float m_beginTime;

    static Shared S => World.State<Shared>();

    public static void CheckWithRetry(ShowCallback? callback)
    {
        S.s_showCallback = callback;
        Check(OnCheckerCallback);
    }

    public static void Check(CheckCallback? callback)
    {
        var address = GameCore.Configuration["ServerStatusAddress"];
        // Without an address the callback gets null within this call, and OnCheckerCallback takes
        // that as leave to go on.
        if (address == "")
        {
            callback?.Invoke(null);
            return;
        }
        // The address and callback are filled in after Add; the request that needs them starts
        // only in the first frame.
        var checker = new Node("ServerChecker").Add<ServerStatusChecker>();
        (checker.url, checker.callback) = (address, callback);
    }

    /// <summary>
    /// The comparison is exact: "On" does not count, nor does null, which OnCheckerCallback
    /// therefore tests for itself.
    /// </summary>
    public static bool IsServerOn(string? status) => status == SERVER_ON;

    protected override void OnFirstFrame()
    {
        m_beginTime = QUtility.realtimeSinceStartup;
        Log.Info("Server status check begin");
        Run(GetServerStatus());
    }

    protected override void OnDestroyed()
    {
        var text = $"Server status is \"{m_status}\", cost={QUtility.realtimeSinceStartup - m_beginTime:f2}s";
        if (IsServerOn(m_status)) Log.Info(text);
        else Log.Warn(text);
        // Reporting here gives a timeout, an error and an answer the same way out. If the node is
        // destroyed early, m_status is still null and the player passes.
        callback?.Invoke(m_status);
    }

    static void OnCheckerCallback(string? status)
    {
        if (status is null || IsServerOn(status)) S.s_showCallback?.Invoke(false);
        else GameUI.OpenDialog("Maintenance", new GameDialogServerMaintenance.Info { mode = GameDialogServerMaintenance.Mode.Maintenance, callback = S.s_showCallback });
    }

    IEnumerator<Wait> GetServerStatus()
    {
        using var request = HttpCall.Get(QUtility.AntiCacheRandomize(url));
        var expiry = DebugUtility.Now + GameCore.Configuration.GetFloat("ServerStatusTimeout", 10);
        while (!request.Done && DebugUtility.Now < expiry) yield return Wait.Frame;
        if (!request.Done) Log.Warn($"Request server status timeout, url={url}");
        else if (request.Error != "") Log.Warn($"Request server status error({request.Error}), url={url}");
        else ParseResponse(request.Text);
        Node.Destroy(Node);
    }

    void ParseResponse(string response)
    {
        // A FormatException leaves m_status null, so a malformed answer ends like a missing one.
        try { m_status = Read(response); }
        catch (FormatException e) { Log.Error($"Exception parsing response: {e.Message}"); }
        if (m_status is null) Log.Warn($"Invalid server response \"{response}\"");
        else Log.Info($"Server status is \"{m_status}\"");
    }

    /// <summary>
    /// {"status":"on"} gives "on", and {"status":1} gives null because the value is no text. An
    /// object without the member, or a document that is no object, throws.
    /// </summary>
    static string? Read(string response)
    {
        if (response == "" || Json.Read(response) is not { } document) return null;
        return document is Dictionary<string, object?> members && members.TryGetValue("status", out var status) ? status as string
            : throw new FormatException("There is no member \"status\".");
    }
}
