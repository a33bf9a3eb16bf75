namespace Quarnel;

public sealed partial class ResourceMgr
{
    const string ADDITIONAL = CommonDef.ADD_PREFIX, ENDING = CommonDef.ASSET_BUNDLE_EXTENTION, ASSET_FORMAT = CommonDef.CFG_KEY_ASSET_FORMAT;

    readonly UpdatingContext m_mainContext = UpdatingContext.Main(), m_addContext = UpdatingContext.Additional();
    readonly OrderedDictionary<string, AssetManifestEntry> m_buildinAssets = [], m_allAssets = [];
    string[] m_assetVersionBaseURLs = [], m_assetBaseURLs = [];
    int m_assetURLIndex;
    string m_urlVersion = "";

    /// <summary>Plays with the bundles that came with the program and asks no server.</summary>
    public bool UseBuiltinRes { get; set; }

    /// <summary>Where the bundles of the server in use lie; null without a server.</summary>
    public static string? AssetBaseUrl => Instance is { } manager ? manager.m_assetBaseURLs.ElementAtOrDefault(manager.m_assetURLIndex) : null;

    public static int AssetUrlIndex => Instance?.m_assetURLIndex ?? 0;

    public static bool IsBuildin(string name) => Instance?.m_buildinAssets.ContainsKey(name) ?? false;

    public static int GetAssetVersion(string name, out uint crc)
    {
        var entry = Instance?.GetAssetEntry(name);
        crc = entry?.crc ?? 0;
        return entry?.version ?? 0;
    }

    /// <summary>Where to load a bundle from now, with the version and checksum to ask for.</summary>
    public static string GetAssetUrl(string name, out int version, out uint crc)
    {
        version = GetAssetVersion(name, out crc);
        var file = name + ENDING;
        if (Instance is not { } manager) return GetFullLocalPath(file);
        if (manager.GetAssetEntry(name)?.url is { Length: > 0 } own) return own;
        if (manager.UseBuiltinRes || IsBuildin(name) || manager.m_assetBaseURLs.Length == 0) return GetFullLocalPath(file);
        var context = name.StartsWith(ADDITIONAL, StringComparison.Ordinal) ? manager.m_addContext : manager.m_mainContext;
        return manager.GetFullURL(manager.m_assetBaseURLs[manager.m_assetURLIndex], file, context.currentManifestCRC);
    }

    /// <summary>A prefix of the servers' checksum files, for trying out other bundles.</summary>
    public static string GetAssetFormat() =>
        Settings.Text(ASSET_FORMAT) is { Length: > 0 } stored ? stored : GameCore.Configuration.Get(ASSET_FORMAT, "");

    public static void OverrideAssetFormat(string format)
    {
        if (format == "") Settings.Delete(ASSET_FORMAT);
        else Settings.Set(ASSET_FORMAT, format);
        Settings.Save();
    }

    /// <summary>The new entries that are not among the old ones as they are.</summary>
    public static AssetManifestEntry[]? CompareManifest(AssetManifestEntry[]? old, AssetManifestEntry[]? now)
    {
        var known = new Dictionary<string, AssetManifestEntry>();
        foreach (var entry in old ?? []) known[entry.asset] = entry;
        return now?.Where(entry => !known.TryGetValue(entry.asset, out var before) || !before.IsSameAs(entry)).ToArray();
    }

    /// <summary>Of the server's manifest once there is one, else of the built-in one.</summary>
    public AssetManifestEntry? GetAssetEntry(string name) => (m_allAssets.Count > 0 ? m_allAssets : m_buildinAssets).GetValueOrDefault(name);

    static string GetFullLocalPath(string obj)
    {
        var path = $"{App.PackageFolder}/{obj}";
        return (path.Contains("://") ? path : "file://" + path).Replace(" ", "%20");
    }

    /// <summary>An address without a version's folder would be answered from caches on the way: a stamp makes it new.</summary>
    string GetFullURL(string urlPrefix, string obj, string versionDir)
    {
        var prefix = urlPrefix.StartsWith("http://") || urlPrefix.StartsWith("https://") ? urlPrefix : "http://" + urlPrefix;
        if (!prefix.EndsWith('/')) prefix += "/";
        return versionDir == "" ? $"{prefix}{obj}?v={m_urlVersion}" : $"{prefix}{versionDir}/{obj}";
    }

    string[] GetCrcUrls(UpdatingContext context) => [.. m_assetVersionBaseURLs.Select(server => GetFullURL(server, context.serverAssetManifestCRCFileName, ""))];

    void RefeshUrlVersion() => m_urlVersion = Clock.Date.ToFileTime().ToString();
}
