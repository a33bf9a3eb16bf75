/*
 * Fetches a small JSON file that names the game and chat server, and hands the result to a
 * callback once. Locate makes a node of its own for the search; ProbeProcess asks for the file of
 * this version, then for the common one, and repeats the pair after a wait until the tries are
 * used up. Fetch fills an Answer, Deliver parses it, and DoCallback reports and destroys the node.
 */
namespace Quarnel;

/// <summary>Asks the asset servers which game and chat server this version of the client belongs to.</summary>
public sealed class ServerLocator : Component
{
    public delegate void CompleteCallback(string? error, string url, string? gameAddr, string? chatAddr, bool isDefault);

    string m_baseUrl = "", m_clientVersion = "";
    int m_tryCount = 1;
    float m_timeout, m_retryWait = 1;
    CompleteCallback? m_callback;

    static float Now => Clock.RealNow;

    public static void Locate(string baseUrl, string clientVersion, int tryCount, float retryWait, float timeout, CompleteCallback callback)
    {
        // The fields are filled after Add, and the probe reads them, so it must not begin before
        // OnFirstFrame.
        var locator = new Node("ServerLocator").Add<ServerLocator>();
        locator.m_baseUrl = baseUrl.EndsWith('/') ? baseUrl : baseUrl + "/";
        (locator.m_clientVersion, locator.m_tryCount) = (clientVersion, tryCount);
        (locator.m_retryWait, locator.m_timeout) = (retryWait, timeout);
        locator.m_callback = callback;
    }

    protected override void OnFirstFrame() => Run(ProbeProcess());

    IEnumerator<Wait> ProbeProcess()
    {
        var begin = Now;
        for (var attempt = 1; ; attempt++)
        {
            var tries = $"[{attempt}/{m_tryCount}]";
            // Version 1.2 asks for server_1.2.json first and for server.json only if that fails.
            // Three tries thus make up to six requests with two waits between.
            var own = new Answer($"{m_baseUrl}server_{m_clientVersion}.json");
            yield return Wait.For(Run(Fetch(own)));
            if (own.error == "")
            {
                Deliver(own, begin, tries, isDefault: false);
                yield break;
            }
            Log.Info($"Failed to retrive \"{own.url}\": \"{own.error}\". Will try to retrive default instead. {tries}");

            var common = new Answer($"{m_baseUrl}server.json");
            yield return Wait.For(Run(Fetch(common)));
            if (common.error == "")
            {
                Deliver(common, begin, tries, isDefault: true);
                yield break;
            }
            Log.Warn($"Failed to retrive \"{common.url}\": \"{common.error}\". {tries}");
            // Checked after the requests, so a try count of 0 still makes one attempt.
            if (attempt >= m_tryCount)
            {
                DoCallback(common.error, common.url, null, null, false);
                yield break;
            }
            yield return Wait.Seconds(m_retryWait);
        }
    }

    IEnumerator<Wait> Fetch(Answer answer)
    {
        using var request = HttpCall.Get(answer.url);
        var deadline = Now + m_timeout;
        while (!request.Done)
        {
            yield return Wait.Frame;
            // A timeout of 0 or less means no limit. Done is looked at again so that an answer
            // which came during this frame beats the deadline.
            if (m_timeout <= 0 || Now <= deadline || request.Done) continue;
            answer.error = "Manual Timeout";
            yield break;
        }
        (answer.error, answer.text) = (request.Error, request.Text);
    }

    /// <summary>
    /// A file that arrives but can't be read ends the search with an error; neither the common file
    /// nor another try follows.
    /// </summary>
    void Deliver(Answer answer, float begin, string tries, bool isDefault)
    {
        Log.Info($"Server info retrived \"{answer.url}\": {answer.text}, cost={Now - begin:0.000}s. {tries}");
        try
        {
            if (answer.text != "" && Json.Read(answer.text) is Dictionary<string, object?> info)
                DoCallback(null, answer.url, QUtility.GetStringFromDict(info, "game"), QUtility.GetStringFromDict(info, "chat"), isDefault);
            else DoCallback("Invalid server info format.", answer.url, null, null, false);
        }
        catch (FormatException e) { DoCallback($"Invalid server info format. Exception \"{e.Message}\".", answer.url, null, null, false); }
    }

    void DoCallback(string? error, string url, string? gameAddr, string? chatAddr, bool isDefault)
    {
        if (m_callback is null) return;
        // The guard keeps a failing callback from stopping the removal of the node.
        Guard.Call(() => m_callback(error, url, gameAddr, chatAddr, isDefault));
        Node.Destroy(Node);
    }

    /// <summary>
    /// Carries the result out of Fetch, since an iterator can't have ref or out parameters.
    /// </summary>
    sealed class Answer(string url)
    {
        public readonly string url = url;
        public string error = "", text = "";
    }
}
