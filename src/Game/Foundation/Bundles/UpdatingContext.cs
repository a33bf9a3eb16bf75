namespace Quarnel;

/// <summary>One of the two sets of bundles: where its manifest lies, here and on the servers, and what is kept of it.</summary>
sealed class UpdatingContext
{
    /// <summary>The built-in one until a server has told its own.</summary>
    public string currentManifestCRC = "";
    public string buildinManifestCRC = "";
    public string serverAssetManifestCRCFileName = "";
    public bool needUpdate;

    public required string manifestCRCFile { get; init; }
    public required string manifestContentKey { get; init; }
    public required string manifestVersionKey { get; init; }
    public required string manifestCrcKey { get; init; }
    public required string manifestAssetName { get; init; }
    public required string buildinManifestName { get; init; }
    public required string buildinManifestFile { get; init; }
    public required bool clearAllAssets { get; init; }
    public bool continueOnError { get; init; }

    public static UpdatingContext Main() => new()
    {
        manifestCRCFile = "manifest_crc.txt",
        manifestContentKey = "ManifestContent",
        manifestVersionKey = "ManifestVersion",
        manifestCrcKey = "ManifestCRC",
        manifestAssetName = "android_manifest",
        buildinManifestName = "buildin_manifest",
        buildinManifestFile = "manifest.ab",
        clearAllAssets = true,
    };

    public static UpdatingContext Additional() => new()
    {
        manifestCRCFile = "add_manifest_crc.txt",
        manifestContentKey = "AddManifestContent",
        manifestVersionKey = "AddManifestVersion",
        manifestCrcKey = "AddManifestCRC",
        manifestAssetName = "android_add_manifest",
        buildinManifestName = "buildin_add_manifest",
        buildinManifestFile = "add_manifest.ab",
        clearAllAssets = false,
    };

    public void SetFormat(string format) => serverAssetManifestCRCFileName = format == "" ? manifestCRCFile : $"{format}_{manifestCRCFile}";
}
