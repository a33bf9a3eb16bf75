/*
 * Looks up assets in bundles that are already loaded. The Load overloads all end in the private
 * one, which asks ExternalLoader, then the loaded bundle, and for a missing bundle follows the
 * placeholder named in the asset's info. LoadAll asks its own external source first and knows no
 * placeholders; GetAssetNames looks only at the loaded bundle. A miss gives null, so callers must
 * check.
 */
namespace Quarnel;

/// <summary>May answer instead of the bundles; answers whether it does.</summary>
public delegate bool AssetSource(string bundle, string name, Type type, out EngineObject? asset);

/// <summary>
/// The same for a whole bundle: true makes its answer final, even if assets is null.
/// </summary>
public delegate bool AllAssetsSource(string bundle, Type[] types, out EngineObject[]? assets);

public sealed partial class ResourceMgr
{
    /// <summary>
    /// How many placeholders one lookup may follow before it gives up.
    /// </summary>
    const int MOST_PLACEHOLDERS = 8;

    public static AssetSource? ExternalLoader { get => S.ExternalLoader; set => S.ExternalLoader = value; }
    public static AllAssetsSource? ExternalLoaderAll { get => S.ExternalLoaderAll; set => S.ExternalLoaderAll = value; }

    public static EngineObject? Load(string bundle, string name) => Load(bundle, name, typeof(EngineObject));

    public static EngineObject? Load(string bundle, string name, Type type) => Load(bundle, name, type, report: true);

    public static EngineObject? Load(string bundle, string name, Type type, bool report)
    {
        var isPlaceholder = false;
        return Load(bundle, name, type, ref isPlaceholder, report);
    }

    /// <summary>An asset of a loaded bundle. While the bundle is missing, the asset's placeholder stands in, if it has one.</summary>
    public static EngineObject? Load(string bundle, string name, Type type, ref bool isPlaceholder, bool report) =>
        Load(bundle, name, type, ref isPlaceholder, report, MOST_PLACEHOLDERS);

    /// <param name="hops">Placeholders have placeholders; sheets may lead them in a circle.</param>
    static EngineObject? Load(string bundle, string name, Type type, ref bool isPlaceholder, bool report, int hops)
    {
        // Asked before Instance is checked, so it works without a manager. Its true is final, even
        // with a null asset.
        if (ExternalLoader is { } external && external(bundle, name, type, out var own)) return own;
        if (Instance is null) return null;
        if (GetLoadedAssetBundle(bundle) is { } loaded)
        {
            var asset = loaded.Load(name, type);
            // A loaded bundle that lacks the asset leads to no placeholder; those are only for
            // missing bundles. Without report the miss is silent.
            if (asset != null || !report) return asset;
            Log.Warn($"Asset \"{name}\" of type \"{type.Name}\" not found in bundle \"{bundle}\".");
            Lack.Note(type.Name, name);
            return null;
        }
        Log.Warn($"AssetBundle not loaded: \"{bundle}\" while trying to load \"{name}\"");
        // Both placeholder names must be filled in. With 8 hops at the start, the asset itself and
        // then up to eight placeholders are looked up; at 0 the chain ends, which also breaks a
        // circle.
        if (GetAssetInfo(bundle, name, type) is not { placeholderBundle: not "", placeholderName: not "" } info || hops == 0)
        {
            if (report) Lack.Note(type.Name, name);
            return null;
        }
        Log.Info($"Load placeholder asset: \"{info.placeholderName}\", from \"{info.placeholderBundle}\" instead.");
        // Set but never cleared here, so the caller must pass in false. It stays true even if the
        // placeholder turns out to be missing too.
        isPlaceholder = true;
        return Load(info.placeholderBundle, info.placeholderName, type, ref isPlaceholder, report, hops - 1);
    }

    public static EngineObject[]? LoadAll(string bundle, Type[] types, bool report)
    {
        if (ExternalLoaderAll is { } external && external(bundle, types, out var own)) return own;
        if (Instance is null) return null;
        if (GetLoadedAssetBundle(bundle) is not { } loaded)
        {
            Log.Warn($"AssetBundle not loaded: \"{bundle}\" while trying to load all assets");
            return null;
        }
        // An empty bundle counts as a miss and gives null, not an empty array.
        if (loaded.LoadAll() is { Length: > 0 } assets) return assets;
        if (report) Log.Warn($"Assets not found in bundle \"{bundle}\".");
        return null;
    }

    public static IReadOnlyList<string>? GetAssetNames(string bundle)
    {
        if (GetLoadedAssetBundle(bundle) is { } loaded) return loaded.Names;
        Log.Warn($"AssetBundle not loaded: \"{bundle}\" while trying to list assets.");
        return null;
    }
}
