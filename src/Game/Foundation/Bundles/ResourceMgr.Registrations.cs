/*
 * Keeps a registry, read from spreadsheets, of which bundle holds an asset and which bundles load
 * by themselves. LoadInfo clears and refills three dictionaries in S, and the lookups answer from
 * them, with null for what is not registered. PreloadAdditional asks IsAutoLoad for each name, so
 * LoadInfo has to run before it.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    /// <summary>Where an asset lies, and what stands in for it until its bundle is there.</summary>
    public sealed class AssetInfo
    {
        public string name = "", bundle = "", placeholderName = "", placeholderBundle = "";
        public Type type = typeof(EngineObject);
    }

    public sealed class BundleInfo
    {
        public string bundle = "";
        /// <summary>Loaded as soon as it is on the device.</summary>
        public bool autoLoad;
    }

    public static AssetInfo? GetAssetInfo(string bundle, string name, Type type) => S.s_assetFullDict.GetValueOrDefault((bundle, name, type));

    public static AssetInfo? GetAssetInfo(string name, Type type) => S.s_assetNameTypeDict.GetValueOrDefault((name, type));

    public static BundleInfo? GetBundleInfo(string bundle) => S.s_bundleInfos.GetValueOrDefault(bundle);

    /// <summary>
    /// A bundle without a row counts as not loading by itself.
    /// </summary>
    public static bool IsAutoLoad(string bundle) => GetBundleInfo(bundle)?.autoLoad ?? false;

    /// <summary>Reads which bundles load by themselves and where the assets lie.</summary>
    public static void LoadInfo()
    {
        var s = S;
        s.s_bundleInfos.Clear();
        Spreadsheet.ReadRows("Bundle", (sheet, tab, row) =>
        {
            var info = new BundleInfo { bundle = sheet.GetString(tab, "BundleName", row, ""), autoLoad = sheet.GetBool(tab, "AutoLoad", row, false) };
            // A repeated name replaces the earlier row.
            s.s_bundleInfos[info.bundle] = info;
        });

        s.s_assetFullDict.Clear();
        s.s_assetNameTypeDict.Clear();
        string[] sheets = [CommonDef.ASSET_SHEET_SOUND, CommonDef.ASSET_SHEET_ICON, CommonDef.ASSET_SHEET_FX, CommonDef.ASSET_SHEET_SCENE, CommonDef.ASSET_SHEET_MAIN];
        foreach (var name in sheets)
            Spreadsheet.ReadRows(name, (sheet, tab, row) =>
            {
                var info = ReadAssetInfo(sheet, tab, row);
                s.s_assetFullDict[(info.bundle, info.name, info.type)] = info;
                // The bundle is not part of this key, so of two assets with the same name and type
                // in different bundles the later read wins; the main sheet is read last.
                s.s_assetNameTypeDict[(info.name, info.type)] = info;
            });
    }

    static AssetInfo ReadAssetInfo(Spreadsheet sheet, string tab, int row) => new()
    {
        name = sheet.GetString(tab, "AssetName", row, ""),
        bundle = sheet.GetString(tab, "AssetBundle", row, ""),
        placeholderName = sheet.GetString(tab, "PlaceholderAssetName", row, ""),
        placeholderBundle = sheet.GetString(tab, "PlaceholderAssetBundle", row, ""),
        type = TypeOf(sheet.GetString(tab, "AssetType", row, "Object")),
    };

    /// <summary>
    /// The result is part of both lookup keys and must match exactly: a Texture2D row is found
    /// under Texture, not under EngineObject. Names are case-sensitive, and an unknown one, like
    /// the default Object, gives EngineObject.
    /// </summary>
    static Type TypeOf(string kind) => kind switch
    {
        "Audio" or "AudioClip" => typeof(Sound),
        "Texture" or "Texture2D" => typeof(Texture),
        "Material" => typeof(Material),
        "GameObject" => typeof(Node),
        "FX" => typeof(FXConfig),
        "FXPacks" => typeof(AbilityFXPack),
        "FXPacksPayloads" => typeof(AbilityFXPackPayload),
        _ => typeof(EngineObject),
    };
}
