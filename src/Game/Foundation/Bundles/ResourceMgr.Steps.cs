namespace Quarnel;

public sealed partial class ResourceMgr
{
    float m_checkManifestTimeout, m_downloadABZeroSpeedTimeout;
    int m_checkManifestTryCount = 1, m_downloadABTryCount = 2;
    bool m_downloadABCheckInternetReachability;
    string[] m_essentialAssets = [], m_preloadBundles = [];

    /// <summary>Whether nothing newer than what came with the program is in use.</summary>
    public bool IsBuiltinResUpToDate =>
        UseBuiltinRes || m_assetBaseURLs.Length == 0 || m_mainContext.currentManifestCRC == m_mainContext.buildinManifestCRC;

    /// <summary>A server has newer bundles than those in use.</summary>
    public static bool NeedUpdate => Instance is { } manager && (manager.m_mainContext.needUpdate || manager.m_addContext.needUpdate);

    /// <summary>Scenes that are started on their own call it; they need nothing from here.</summary>
    public static void StandAloneInitialize() { }

    public void Init(float checkManifestTimeout, int checkManifestTryCount, float downloadABZeroSpeedTimeout, int downloadABTryCount,
        bool downloadABCheckInternetReachability, bool checkExistingWWW, string[] essentialAssets)
    {
        (m_checkManifestTimeout, m_checkManifestTryCount) = (checkManifestTimeout, checkManifestTryCount);
        (m_downloadABZeroSpeedTimeout, m_downloadABTryCount) = (downloadABZeroSpeedTimeout, downloadABTryCount);
        (m_downloadABCheckInternetReachability, m_checkExistingWWW) = (downloadABCheckInternetReachability, checkExistingWWW);
        m_essentialAssets = essentialAssets;
        TryFire(Trigger.Init, "init");
    }

    /// <param name="assetVersionAddresses">Where each server keeps its checksum files.</param>
    /// <param name="assetAddresses">Where the same servers keep their bundles.</param>
    public void BeginUpdate(string[]? assetVersionAddresses, string[]? assetAddresses)
    {
        (m_assetVersionBaseURLs, m_assetBaseURLs) = (assetVersionAddresses ?? [], assetAddresses ?? []);
        m_mainContext.SetFormat(GetAssetFormat());
        m_addContext.SetFormat(GetAssetFormat());
        if (assetVersionAddresses is not null && assetAddresses is not null && assetVersionAddresses.Length != assetAddresses.Length)
        {
            Log.Error($"assetVersionAddresses.Length({m_assetVersionBaseURLs.Length}) does not match assetAddress.Length({m_assetBaseURLs.Length})");
            m_assetVersionBaseURLs = m_assetBaseURLs = [];
        }
        if (UseBuiltinRes || m_assetBaseURLs.Length == 0) Skip();
        else TryFire(Trigger.BeginUpdate, "begin update");
    }

    /// <summary>Passes all built-in bundles through the cache, once for each build of the program.</summary>
    public void BeginInitialize()
    {
        var isDone = Settings.Text(RESOURCE_INITIALIZED) == m_mainContext.buildinManifestCRC;
        if (m_sm.CanFire(Trigger.BeginInitializing)) m_sm.Fire(isDone ? Trigger.DoneInitializing : Trigger.BeginInitializing);
        else Log.Warn($"ResourceMgr can not begin initializing in state {CurrentState}");
    }

    public void BeginPreload(string[] preloadBundles)
    {
        if (m_sm.CanFire(Trigger.BeginPreloading)) m_preloadBundles = preloadBundles;
        TryFire(Trigger.BeginPreloading, "begin preloading");
    }

    /// <summary>Brings the additional bundles up to date while the game already runs; answers whether a server is asked.</summary>
    public bool BeginAddUpdate()
    {
        if (!UseBuiltinRes && m_assetBaseURLs.Length > 0) return TryFire(Trigger.BeginAddUpdate, "begin add updating");
        if (m_sm.CanFire(Trigger.SkipAddUpdate)) m_sm.Fire(Trigger.SkipAddUpdate);
        return false;
    }

    /// <summary>Notes whether a server has newer bundles by now.</summary>
    public static IEnumerator<Wait> CheckForUpdate() => Instance is { UseBuiltinRes: false } manager ? manager.Check(manager.m_mainContext) : Nothing();

    /// <summary>Tells the game server which tables this client plays by.</summary>
    public string? GetEssentialAssetsVersion()
    {
        if (m_essentialAssets.Length == 0) return null;
        var sum = 0u;
        foreach (var name in m_essentialAssets)
            if (GetAssetEntry(name) is { version: > 0 } entry) sum += entry.crc;
        return sum.ToString();
    }

    IEnumerator<Wait> StartUp()
    {
        var main = HttpCall.Get(GetFullLocalPath(m_mainContext.manifestCRCFile));
        yield return Wait.For(main);
        if (main.Error != "")
        {
            ReportError($"Buildin asset manifest CRC open error: \"{main.Error}\" URL[ {main.Address} ]");
            FireErrorLater();
            yield break;
        }
        m_mainContext.buildinManifestCRC = main.Text.Trim();

        var additional = HttpCall.Get(GetFullLocalPath(m_addContext.manifestCRCFile));
        yield return Wait.For(additional);
        if (additional.Error != "") Log.Error($"Buildin add asset manifest CRC open error: \"{additional.Error}\" URL[ {additional.Address} ]");
        m_addContext.buildinManifestCRC = additional.Text.Trim();
        m_sm.Fire(Trigger.Started);
    }

    IEnumerator<Wait> Check(UpdatingContext context)
    {
        RefeshUrlVersion();
        yield return Wait.For(Run(ProbeNetwork(GetCrcUrls(context), m_checkManifestTimeout, m_assetURLIndex, promptRetry: false, m_checkManifestTryCount)));
        if (m_probeUrlIndex == NO_SERVER)
        {
            Log.Warn("Asset manifest CRC download (ProbeNetwork) error.");
            yield break;
        }
        m_assetURLIndex = m_probeUrlIndex;
        if (m_probeUrlContent != context.currentManifestCRC) context.needUpdate = true;
    }
}
