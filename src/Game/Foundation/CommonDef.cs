using System.Collections.Immutable;

namespace Quarnel;

/// <summary>What bundles, their lists and their sheets are called. The realm serves them by the same names.</summary>
public static class CommonDef
{
    public const string PLATFORM = "android", ASSET_BUNDLE_EXTENTION = ".ab", CFG_KEY_ASSET_FORMAT = "AssetFormat";

    /// <summary>Before the name of all that may come after the game has begun.</summary>
    public const string ADD_PREFIX = "add_";

    public const string AB_CHAOS = "chaos", AB_DESIGN = "design", AB_FXS = "fxs", AB_ICONS = "icons", AB_LOCALS = "locals", AB_SHADERS = "shaders",
        AB_SOUNDS = "sounds", AB_CHAR_SHARED = "char_shared", AB_FX_SHARED = "fx_shared", AB_SCENE_SHARED = "scene_shared";
    public const string AB_PREFIX_SCENE = "scene_", AB_PREFIX_CHARACTER = "char_", AB_PREFIX_ADD_CHARACTER = ADD_PREFIX + AB_PREFIX_CHARACTER;
    public const int SOUND_HASH_GROUP_NUM = 10;

    public const string AB_ASSET_MANIFEST = "manifest", AB_ADD_ASSET_MANIFEST = ADD_PREFIX + AB_ASSET_MANIFEST;
    public const string ASSET_MANIFEST_CRC = AB_ASSET_MANIFEST + "_crc.txt", ADD_ASSET_MANIFEST_CRC = ADD_PREFIX + ASSET_MANIFEST_CRC;
    public const string ASSET_MANIFEST_NAME = $"{PLATFORM}_{AB_ASSET_MANIFEST}", ADD_ASSET_MANIFEST_NAME = $"{PLATFORM}_{AB_ADD_ASSET_MANIFEST}";
    public const string BUILDIN_ASSET_MANIFEST_NAME = "buildin_" + AB_ASSET_MANIFEST, BUILDIN_ADD_ASSET_MANIFEST_NAME = "buildin_" + AB_ADD_ASSET_MANIFEST;

    public const string ASSET_SHEET_MAIN = "Asset", ASSET_SHEET_SOUND = "AssetSound", ASSET_SHEET_ICON = "AssetIcon", ASSET_SHEET_FX = "AssetFX",
        ASSET_SHEET_SCENE = "AssetScene";

    /// <summary>A figure, a thing, a weapon.</summary>
    public static readonly ImmutableArray<string> CHARACTER_PREFAB_PREFIXES = ["RIG_", "PFB_", "WEP_"];
    public static readonly ImmutableArray<string> ESSENTIAL_ASSETBUNDLES = [AB_DESIGN];
}
