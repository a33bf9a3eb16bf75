/*
 * Finds an asset server that answers by asking several at once. ProbeNetwork starts one
 * ProbeThread for each address and waits; the first to succeed writes its index and text to
 * m_probeUrlIndex and m_probeUrlContent, which ends the wait and makes the others give up. The
 * result is read from these fields once the coroutine has ended, and NO_SERVER there means
 * failure. As the fields are shared, runs must not overlap.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    const int NO_SERVER = -1;

    int m_probeUrlIndex = NO_SERVER;
    string m_probeUrlContent = "";
    float m_probeLastTime;

    /// <summary>Asks all servers at once and takes the first that answers; one that answered lately is asked alone.</summary>
    IEnumerator<Wait> ProbeNetwork(string[] urls, float timeout, int currentIndex, bool promptRetry, int tryCount)
    {
        // Reset before the check for addresses, so that an empty list also reads as failure.
        m_probeUrlIndex = NO_SERVER;
        if (urls.Length == 0)
        {
            Log.Warn("ProbeNetwork invalid URLs.");
            yield break;
        }
        var skip = HasAnsweredLately(currentIndex);
        Log.Info($"ProbeNetwork(skip={skip}) started.");
        while (true)
        {
            for (var i = 1; i <= Math.Max(tryCount, 1); i++)
            {
                var start = QUtility.realtimeSinceStartup;
                var probes = BeginProbes(urls, timeout, skip ? currentIndex : NO_SERVER);
                // With a timeout the clock alone ends a wait without an answer, even if all probes
                // have failed; with 0 it ends once all are done.
                while (m_probeUrlIndex == NO_SERVER && (timeout > 0 ? QUtility.realtimeSinceStartup - start < timeout : probes.Exists(probe => !probe.Done)))
                    yield return Wait.Frame;
                if (m_probeUrlIndex == NO_SERVER)
                {
                    Log.Warn($"ProbeNetwork(skip={skip}) timeout({timeout}), Try[{i}/{tryCount}].");
                    if (m_downloadError == "") m_downloadError = "Manual timeout.";
                    yield return Wait.RealSeconds(WAIT_BETWEEN_TRIES);
                }
                // Asked again because a late probe can still answer during the wait.
                if (m_probeUrlIndex == NO_SERVER) continue;
                m_probeLastTime = QUtility.realtimeSinceStartup;
                Log.Info($"ProbeNetwork(skip={skip}) done, index={m_probeUrlIndex}, content=\"{m_probeUrlContent}\".");
                yield break;
            }
            if (promptRetry) yield return Wait.For(Run(PromptRetry(urls[0], m_downloadError)));
            if (TakeRetryAnswer()) continue;
            Log.Error($"ProbeNetwork(skip={skip}) failed after {tryCount} retries.");
            yield break;
        }
    }

    List<TaskHandle> BeginProbes(string[] urls, float timeout, int onlyIndex)
    {
        m_downloadError = "";
        var probes = new List<TaskHandle>();
        for (var index = 0; index < urls.Length; index++)
            if (onlyIndex is NO_SERVER || index == onlyIndex) probes.Add(Run(ProbeThread(urls[index], timeout, index)));
        return probes;
    }

    IEnumerator<Wait> ProbeThread(string url, float timeout, int index)
    {
        var start = QUtility.realtimeSinceStartup;
        using var request = HttpCall.Get(url);
        Log.Info($"ProbeThread_{index} ({url}) started.");
        while (!request.Done)
        {
            yield return Wait.Frame;
            // Looked at before the request itself, so when two finish in one frame the first to
            // run wins and the other is dropped.
            if (m_probeUrlIndex != NO_SERVER)
            {
                Log.Info($"ProbeThread_{index} ({url}) abort.");
                yield break;
            }
            if (request.Done || timeout <= 0 || QUtility.realtimeSinceStartup - start < timeout) continue;
            Log.Warn($"ProbeThread_{index} ({url}) timeout({timeout}).");
            yield break;
        }
        if (request.Error != "")
        {
            Log.Warn($"ProbeThread_{index} ({url}) error: {request.Error}.");
            m_downloadError = request.Error;
            yield break;
        }
        (m_probeUrlContent, m_probeUrlIndex) = (request.Text.Trim(), index);
        Log.Info($"ProbeThread_{index} ({url}) done, cost {QUtility.realtimeSinceStartup - start:f3}s.");
    }

    /// <summary>
    /// The time is that of the last success. With 600 seconds and an answer at 100, a probe at 650
    /// asks the current server alone, one at 700 asks all.
    /// </summary>
    bool HasAnsweredLately(int index) => index != NO_SERVER && m_probeLastTime > 0
        && QUtility.realtimeSinceStartup - m_probeLastTime < GameCore.Configuration.GetFloat("AssetNetworkProbeInterval", 600);
}
