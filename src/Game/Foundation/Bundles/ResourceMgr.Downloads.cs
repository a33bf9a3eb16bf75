/*
 * Downloads one bundle, trying several times and then asking the player whether to go on. In
 * SmartDownload each try starts in BeginTry, is followed frame by frame by m_meter and a
 * DownloadWatch, and is judged by Accept, which files a success under its url. The caller waits
 * for SmartDownload and then collects the request with RetrieveDownloadResult. The error text, the
 * retry answer and the meter are single fields, so they serve one download at a time.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    const float WAIT_BETWEEN_TRIES = 1;

    enum RetryState { None, Prompting, DoRetry, NoRetry }

    /// <summary>
    /// Successful requests by url until RetrieveDownloadResult takes them out; whoever takes one
    /// has to dispose of it.
    /// </summary>
    readonly Dictionary<string, BundleCall> m_downloadedWWWs = [];
    string m_downloadError = "";
    RetryState m_downloadRetryState;

    /// <summary>In a battle nobody may be asked: downloads try on by themselves.</summary>
    public bool IsPreventRetryPrompt { get; set; }

    /// <summary>Fetches a bundle, with several tries and then the player's word for more. <see cref="RetrieveDownloadResult"/> has the outcome.</summary>
    IEnumerator<Wait> SmartDownload(string? asset, string url, int version, uint crc, float timeout, float zeroSpeedTimeout,
        bool promptRetry, int tryCount, bool checkInternetReachability)
    {
        while (!BundleCache.IsReady) yield return Wait.Frame;
        // Each turn is a full round of tries. It ends on success, when no prompt is wanted, or
        // when the player doesn't agree to more.
        while (true)
        {
            // A tryCount of 0 or less still gives one try.
            for (var i = 1; i <= Math.Max(tryCount, 1); i++)
            {
                // If an earlier request for this asset was released, a frame passes before the new
                // one begins.
                if (asset is not null && ReleaseRequest(asset)) yield return Wait.Frame;
                var request = BeginTry(asset, url, version, crc);
                // Made anew for each try, so that both time limits start again.
                var watch = new DownloadWatch(timeout, zeroSpeedTimeout, checkInternetReachability);
                while (!request.Done)
                {
                    m_meter.Measure();
                    // No frame is awaited after a fault: the loop tests Done again at once, so
                    // disposing must leave the request done or this would spin within one frame.
                    if (watch.FindFault(m_meter.BytesPerSecond) is { Length: > 0 } fault) EndTry(request, fault);
                    else yield return Wait.Frame;
                }
                if (Accept(asset, url, request)) yield break;
                Log.Warn($"SmartDownload Error. URL=\"{url}\", Error=\"{m_downloadError}\", Try[{i}/{tryCount}].");
                yield return Wait.RealSeconds(WAIT_BETWEEN_TRIES);
            }
            if (!promptRetry) yield break;
            // Starts the next round without a question, and so on until a try succeeds or the flag
            // is cleared.
            if (IsPreventRetryPrompt) continue;
            yield return Wait.For(Run(PromptRetry(url, m_downloadError)));
            if (!TakeRetryAnswer()) yield break;
        }
    }

    /// <summary>The finished request, once; null when the download failed.</summary>
    BundleCall? RetrieveDownloadResult(string url) => m_downloadedWWWs.Remove(url, out var request) ? request : null;

    BundleCall BeginTry(string? asset, string url, int version, uint crc)
    {
        // Emptied first, so that Accept can tell a fault of this try from one left by the last.
        m_downloadError = "";
        var request = Request(asset, url, version, crc);
        m_meter.BeginTry(request);
        return request;
    }

    void EndTry(BundleCall request, string fault)
    {
        // Set before the request is disposed of, so that this reason is reported and not whatever
        // error the disposal leaves.
        m_downloadError = fault;
        request.Dispose();
    }

    bool Accept(string? asset, string url, BundleCall request)
    {
        m_meter.EndTry();
        // The try is over whether it succeeded or not, so the asset no longer has a running
        // request.
        if (asset is not null) S.s_wwws.Remove(asset);
        if (request.Error == "")
        {
            m_downloadedWWWs[url] = request;
            return true;
        }
        // A fault found by the watch takes precedence over the request's own error.
        if (m_downloadError == "") m_downloadError = request.Error;
        return false;
    }

    /// <summary>Asks the player whether to go on trying, and waits for the answer.</summary>
    IEnumerator<Wait> PromptRetry(string url, string error)
    {
        var answer = GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal("AUTO_UPDATE_PROMPT_RETRY_DLG_MSG"), error, url),
            UIUtility.GetLocal("AUTO_UPDATE_PROMPT_RETRY_DLG_TITLE"), UIUtility.GetLocal("AUTO_UPDATE_PROMPT_RETRY_DLG_YES"), OnRetryPrompt, false);
        // Waits only if the box is shown or queued. Otherwise no answer could come, so the state
        // is None and TakeRetryAnswer says no.
        m_downloadRetryState = answer is GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued ? RetryState.Prompting : RetryState.None;
        while (m_downloadRetryState == RetryState.Prompting) yield return Wait.Frame;
    }

    void OnRetryPrompt() => m_downloadRetryState = RetryState.DoRetry;

    /// <summary>
    /// Reads the answer and resets it, so that an old yes can't count for a later prompt.
    /// </summary>
    bool TakeRetryAnswer()
    {
        var again = m_downloadRetryState == RetryState.DoRetry;
        m_downloadRetryState = RetryState.None;
        return again;
    }
}
