namespace Quarnel.Engine;

/// <summary>Fetched bundles, by file name, version and checksum. The address does not count: it changes for unchanged bundles.</summary>
public static class BundleCache
{
    const string FOLDER = "bundles";

    /// <summary>The cache can be used from the start.</summary>
    public static bool IsReady => true;

    public static void Clear()
    {
        foreach (var path in World.Current.Files.List(FOLDER)) World.Current.Files.Delete(path);
    }

    internal static string NameIn(string url) => Uri.EscapeDataString(Uri.UnescapeDataString(url.Split('?', '#')[0].Split('/')[^1]));

    internal static string PathOf(string name, int version, uint crc) => $"{FOLDER}/{name}/{version}_{crc:x8}";

    /// <summary>A new version takes the place of the older ones.</summary>
    internal static void Store(FileStore files, string name, string path, byte[] file)
    {
        files.Write(path, file);
        foreach (var older in files.List($"{FOLDER}/{name}")) if (older != path) files.Delete(older);
    }
}
