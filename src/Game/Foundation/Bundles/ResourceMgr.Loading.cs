/*
 * Loads asset bundles by coroutine and shares each among its users by counting references.
 * LoadAssetBundle first tries to share, then waits while another requester loads the same name,
 * then requests the bundle itself; the coroutine returns no bundle, so it is fetched with
 * GetLoadedAssetBundle afterwards. Each load that succeeded needs one UnloadAssetBundle.
 * m_loadingAssetBundles marks loads under way with their requester, and S.s_wwws keeps the
 * requests until their bundle is closed.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    public sealed class LoadedAssetBundleEntry(Bundle bundle)
    {
        public readonly Bundle bundle = bundle;
        /// <summary>
        /// Starts at 1 for the load that made the entry; Share adds one. After one load and two
        /// shares it is 3, and the third unload closes the bundle.
        /// </summary>
        public int refCount = 1;
    }

    readonly Dictionary<string, LoadedAssetBundleEntry> m_loadedAssetBundles = [];
    readonly Dictionary<string, int> m_loadingAssetBundles = [];
    /// <summary>
    /// While true, Request files its calls in S.s_wwws, where ReleaseRequest and UnloadAll find
    /// them.
    /// </summary>
    bool m_checkExistingWWW = true;

    /// <summary>Loads a bundle, or shares it when it is there: each use has to be ended by <see cref="UnloadAssetBundle"/>. One that the running update still has to bring is not loaded.</summary>
    public static IEnumerator<Wait> LoadAssetBundle(string bundle, string reason, int requesterId) =>
        Instance is { } manager ? manager.LoadAssetBundle(bundle, reason, requesterId, checkUpdating: true) : Nothing();

    public static void UnloadAssetBundle(string bundle, string reason)
    {
        if (Instance?.m_loadedAssetBundles.GetValueOrDefault(bundle) is not { } entry)
        {
            Log.Warn($"AssetBundle not loaded, can not be unload: {bundle}");
            return;
        }
        if (--entry.refCount > 0) return;
        Instance.m_loadedAssetBundles.Remove(bundle);
        entry.bundle.Close();
        ReleaseRequest(bundle);
    }

    public static Bundle? GetLoadedAssetBundle(string bundle) => Instance?.m_loadedAssetBundles.GetValueOrDefault(bundle)?.bundle;

    public static bool IsLoadingAssetBundle(string bundle) => Instance?.m_loadingAssetBundles.ContainsKey(bundle) ?? false;

    public static int GenerateRequesterId() => ++S.s_requesterSid;

    /// <summary>For a requester that gives up before its load has ended; others' loads go on.</summary>
    public static void ClearLoadingAssetBundle(string bundle, int requesterId)
    {
        // A load also calls this for itself at its end. If its requester has given up by then, the
        // mark is gone or belongs to another, whose mark must stay.
        if (Instance is not { } manager || !manager.m_loadingAssetBundles.TryGetValue(bundle, out var loading)) return;
        if (loading == requesterId) manager.m_loadingAssetBundles.Remove(bundle);
        else Log.Warn($"ClearLoadingAssetBundle {bundle} current id({loading}) != requesterId({requesterId})");
    }

    /// <summary>Closes all bundles; what was taken from them lives on.</summary>
    public void UnloadAll()
    {
        foreach (var entry in m_loadedAssetBundles.Values) entry.bundle.Close();
        m_loadedAssetBundles.Clear();
        foreach (var request in S.s_wwws.Values) request.Dispose();
        S.s_wwws.Clear();
    }

    IEnumerator<Wait> LoadAssetBundle(string bundle, string reason, int requesterId, bool checkUpdating)
    {
        if (RestartMgr.IsRestarting || Share(bundle)) yield break;
        // Sharing comes first, so a bundle already loaded is handed out even while its update is
        // pending.
        if (checkUpdating && GetAssetEntry(bundle) is { isUpdating: true }) yield break;
        while (m_loadingAssetBundles.ContainsKey(bundle))
        {
            yield return Wait.Frame;
            if (RestartMgr.IsRestarting) yield break;
        }
        // The load waited for may have brought the bundle; if it failed, this requester goes on to
        // load it.
        if (Share(bundle)) yield break;

        m_loadingAssetBundles.Add(bundle, requesterId);
        while (!BundleCache.IsReady)
        {
            yield return Wait.Frame;
            if (RestartMgr.IsRestarting) yield break;
        }
        // A request still filed under this name is disposed of, and a frame passes, before a new
        // one starts.
        if (ReleaseRequest(bundle)) yield return Wait.Frame;

        var url = GetAssetUrl(bundle, out var version, out var crc);
        // Version 0, as for a name without an entry, goes with checksum 0.
        var request = Request(bundle, url, version, version == 0 ? 0 : crc);
        yield return Wait.For(request);
        ClearLoadingAssetBundle(bundle, requesterId);
        // On success the request stays filed until the last unload; on failure or restart it is
        // released now.
        if (!Take(bundle, request)) ReleaseRequest(bundle);
        if (request.Error != "" && !RestartMgr.IsRestarting)
            ReportError($"Failed to load AssetBundle \"{url}\"\nError: \"{request.Error}\"\nRequester={requesterId}\nReason={reason}");
    }

    static IEnumerator<Wait> Nothing() { yield break; }

    bool Share(string bundle)
    {
        if (!m_loadedAssetBundles.TryGetValue(bundle, out var entry)) return false;
        entry.refCount++;
        return true;
    }

    BundleCall Request(string? bundle, string url, int version, uint crc)
    {
        var request = new BundleCall(url, version, crc);
        if (m_checkExistingWWW && bundle is not null) S.s_wwws[bundle] = request;
        return request;
    }

    /// <summary>What arrives while the game restarts is let go at once.</summary>
    bool Take(string name, BundleCall request)
    {
        if (request.Bundle is not { } bundle) return false;
        if (RestartMgr.IsRestarting) bundle.Close();
        else m_loadedAssetBundles.Add(name, new(bundle));
        return !RestartMgr.IsRestarting;
    }

    static bool ReleaseRequest(string bundle)
    {
        if (!S.s_wwws.Remove(bundle, out var request)) return false;
        request.Dispose();
        return true;
    }
}
