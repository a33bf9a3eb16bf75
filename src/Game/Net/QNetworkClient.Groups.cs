namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>What may stand anywhere in an address.</summary>
    const string URI_MARKS = ";/?:@&=+$,#[]!*'()";

    string m_gmResult = "";
    bool m_gmHasError;

    /// <summary>The last command's answer, or why there is none.</summary>
    public string GMResult => m_gmResult;
    public bool GMHasError => m_gmHasError;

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

    /// <summary>Sends a developer's command to the server. Who asks looks at <see cref="GMResult"/> later.</summary>
    public void RequestGm(string gmCmd, string gmParam)
    {
        var end = m_serverAddr.LastIndexOf("game", StringComparison.Ordinal);
        if (end < 0) Log.Warn($"\"{m_serverAddr}\" has no address for commands.");
        else Run(WaitForGm($"{m_serverAddr[..end]}gm/{gmCmd}/{EscapeLoosely(gmParam)}"));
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

    IEnumerator<Wait> WaitForGm(string address)
    {
        using var request = HttpCall.Get(address, m_headers);
        while (!request.Done) yield return Wait.Frame;
        m_gmHasError = request.Error != "";
        m_gmResult = m_gmHasError ? request.Error : request.Text;
        if (m_gmHasError)
        {
            Log.Warn(m_secrets.Hide($"[FINAL] \"{address}\": {request.Error}"));
            yield break;
        }
        CheckAndSetCookie(request);
        Log.Info($"Execute gm command and get result:{m_secrets.Hide(request.Text)}");
    }

    static string EscapeLoosely(string text) =>
        string.Concat(text.EnumerateRunes().Select(letter => URI_MARKS.Contains(letter.ToString()) ? letter.ToString() : Uri.EscapeDataString(letter.ToString())));
}
