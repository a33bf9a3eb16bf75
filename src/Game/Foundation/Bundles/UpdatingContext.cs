/*
 * Carries one update run of ResourceMgr: the init-only properties fix file names, Settings keys
 * and behaviour, while the fields take what differs from run to run. Main and Additional make the
 * two sets, and SetFormat picks the name of the CRC file.
 */
namespace Quarnel;

/// <summary>One of the two sets of bundles: where its manifest lies, here and on the servers, and what is kept of it.</summary>
sealed class UpdatingContext
{
    /// <summary>The built-in one until a server has told its own.</summary>
    public string currentManifestCRC = "";
    /// <summary>
    /// Update needs an unsigned number in this text; with anything else, a run that has reached a
    /// server ends in FireErrorLater.
    /// </summary>
    public string buildinManifestCRC = "";
    public string serverAssetManifestCRCFileName = "";
    public bool needUpdate;

    public required string manifestCRCFile { get; init; }
    /// <summary>
    /// The two sets need different keys, or one would overwrite what the other has stored.
    /// </summary>
    public required string manifestContentKey { get; init; }
    public required string manifestVersionKey { get; init; }
    public required string manifestCrcKey { get; init; }
    public required string manifestAssetName { get; init; }
    public required string buildinManifestName { get; init; }
    public required string buildinManifestFile { get; init; }
    /// <summary>
    /// True empties m_allAssets before the server's entries go in, so a main set taken after the
    /// additional one would wipe its entries.
    /// </summary>
    public required bool clearAllAssets { get; init; }
    /// <summary>
    /// Both factories leave it false, and then the first bundle that fails ends the download.
    /// </summary>
    public bool continueOnError { get; init; }

    public static UpdatingContext Main() => new()
    {
        manifestCRCFile = CommonDef.ASSET_MANIFEST_CRC,
        manifestContentKey = "ManifestContent",
        manifestVersionKey = "ManifestVersion",
        manifestCrcKey = "ManifestCRC",
        manifestAssetName = CommonDef.ASSET_MANIFEST_NAME,
        buildinManifestName = CommonDef.BUILDIN_ASSET_MANIFEST_NAME,
        buildinManifestFile = CommonDef.AB_ASSET_MANIFEST + CommonDef.ASSET_BUNDLE_EXTENTION,
        clearAllAssets = true,
    };

    public static UpdatingContext Additional() => new()
    {
        manifestCRCFile = CommonDef.ADD_ASSET_MANIFEST_CRC,
        manifestContentKey = "AddManifestContent",
        manifestVersionKey = "AddManifestVersion",
        manifestCrcKey = "AddManifestCRC",
        manifestAssetName = CommonDef.ADD_ASSET_MANIFEST_NAME,
        buildinManifestName = CommonDef.BUILDIN_ADD_ASSET_MANIFEST_NAME,
        buildinManifestFile = CommonDef.AB_ADD_ASSET_MANIFEST + CommonDef.ASSET_BUNDLE_EXTENTION,
        clearAllAssets = false,
    };

    /// <summary>
    /// For the main set the format "etc" gives "etc_manifest_crc.txt", and an empty one
    /// "manifest_crc.txt".
    /// </summary>
    public void SetFormat(string format) => serverAssetManifestCRCFileName = format == "" ? manifestCRCFile : $"{format}_{manifestCRCFile}";
}
