namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>What may stand anywhere in an address.</summary>
    const string URI_MARKS = ";/?:@&=+$,#[]!*'()";

    /// <summary>A command on its way, and what the server says to it.</summary>
    public sealed class GmCall
    {
        public bool HasEnded, HasError;

        /// <summary>The answer, or why there is none.</summary>
        public string Result = "";
    }

    /// <summary>Asks which groups of servers there are; <see cref="ServerGroupMgr"/> gets the answer.</summary>
    public void RequestGroup(string? id, string? key, string? authProvider, string? snsId, string? service)
    {
        m_secrets.Keep(key);
        var address = new QueryText(m_serverAddr + "group");
        address.Add("username", id);
        address.Add("key", key);
        address.Add("service", service);
        address.AddIfAny("auth_provider", authProvider);
        address.AddIfAny("snsid", snsId);
        Run(WaitForGroup(address.ToString()));
    }

    /// <summary>Sends a developer's command to the server, of whose answer only the log tells.</summary>
    public void RequestGm(string gmCmd, string? gmParam) => WaitForGm(gmCmd, gmParam);

    /// <summary>Sends a developer's command to the server. Several may be on their way at once.</summary>
    public GmCall WaitForGm(string gmCmd, string? gmParam)
    {
        var call = new GmCall();
        var end = m_serverAddr.LastIndexOf("game", StringComparison.Ordinal);
        if (end >= 0) Run(WaitForGm(call, $"{m_serverAddr[..end]}gm/{EscapeLoosely(gmCmd)}/{EscapeLoosely(gmParam ?? "")}"));
        else
        {
            call.Result = $"\"{m_serverAddr}\" has no address for commands.";
            call.HasEnded = call.HasError = true;
            Log.Warn(call.Result);
        }
        return call;
    }

    IEnumerator<Wait> WaitForGroup(string address)
    {
        using var request = HttpCall.Get(address, m_headers);
        while (!request.Done) yield return Wait.Frame;
        if (request.Error != "")
        {
            Log.Warn(m_secrets.Hide($"[FINAL] \"{address}\": {request.Error}"));
            ServerGroupMgr.Instance.HandleNoGroups();
            yield break;
        }
        CheckAndSetCookie(request);
        Log.Info($"Getting server group result:{m_secrets.Hide(request.Text)}");
        ServerGroupMgr.Instance.OpenServerGroups(request.Text);
    }

    IEnumerator<Wait> WaitForGm(GmCall call, string address)
    {
        var headers = new Dictionary<string, string>(m_headers) { ["Session"] = m_sessionId };
        using var request = HttpCall.Get(address, headers);
        while (!request.Done) yield return Wait.Frame;
        call.HasError = request.Error != "";
        call.Result = m_secrets.Hide(call.HasError ? request.Error : request.Text);
        call.HasEnded = true;
        if (call.HasError)
        {
            Log.Warn(m_secrets.Hide($"[FINAL] \"{address}\": {request.Error}"));
            yield break;
        }
        CheckAndSetCookie(request);
        Log.Info($"Execute gm command and get result:{call.Result}");
    }

    static string EscapeLoosely(string text) =>
        string.Concat(text.EnumerateRunes().Select(letter => URI_MARKS.Contains(letter.ToString()) ? letter.ToString() : Uri.EscapeDataString(letter.ToString())));
}
