/*
 * Makes a figure from its rig name: Create finds the bundle, takes its assets from the Bundles
 * cache or loads them, copies the template, fills in its CharacterDef and runs Setup. Each copy
 * adds one to the count of its CharacterAssets, and the cache uses that count to decide whether a
 * bundle may be discarded, unless the configuration turns the check off.
 */
namespace Quarnel;

public sealed partial class CharacterDef
{
    /// <summary>
    /// Built at first use, so the sizes and the other settings are read once, at that moment.
    /// </summary>
    static ObjectCache Bundles => S.s_assetCache ??= new("CharacterAsset", Sized("CharacterAssetCacheSize_", 0), Sized("CharacterAssetCacheSizeMin_", 5),
        GameCore.Configuration.GetFloat("CharacterAssetCacheSizeShrinkFactor_" + MemoryClass, 0.5f), GameCore.Configuration.GetInt("CharacterAssetCacheReportInterval", 20),
        UnloadAllCharacterAssets, GameCore.Configuration.GetBool("CharacterAssetCacheCheckRefCount", true) ? CanCharacterAssetsDiscard : null);

    static Node? Create(string rigName, LoadType loadType)
    {
        if (QUtility.GetCharacterAssetBundleName(rigName) is not { } bundle)
        {
            Log.Error($"Bad rig name \"{rigName}\".");
            return null;
        }
        if (LoadAllCharacterAssets(bundle) is not { } assets)
        {
            Log.Error($"Failed to load all assets of character assetbundle \"{bundle}\".");
            return null;
        }
        if (assets.Get(rigName) is not Node template)
        {
            Log.Error($"Failed to load rig  \"{rigName}\" from all assets of character assetbundle \"{bundle}\".");
            return null;
        }
        var model = template.Copy();
        model.Name = ToCacheKey(rigName, loadType);
        var def = model.GetOrAdd<CharacterDef>();
        // The assets and the load type must be set before Setup, because the search for
        // controllers and configs looks in these assets, first for a name that ends in the load
        // type.
        def.assets = assets;
        def.loadType = loadType;
        def.prefabName = rigName;
        def.originalScale = model.LocalScale;
        assets.AddRef();
        Setup(model, def);
        // SetupBaked destroys the node where GPU instancing is not supported, so a model that has
        // not survived Setup is returned as null.
        return model.OrNone();
    }

    /// <summary>A bundle that can't be read now is asked for again the next time.</summary>
    static CharacterAssets? LoadAllCharacterAssets(string bundle)
    {
        if (Bundles.TryGet(bundle, out EngineObject? known)) return known as CharacterAssets;
        if (ResourceMgr.LoadAll(bundle, [typeof(Node), typeof(AnimatorOverride), typeof(MeshAnimatorConfig), typeof(Material)], report: true)
            is not { Length: > 0 } loaded) return null;
        Log.Info($"LoadAllCharacterAssets path={bundle} loadedObjs.Length={loaded.Length}");
        var assets = new CharacterAssets(loaded);
        Bundles.Add(bundle, assets);
        return assets;
    }

    /// <summary>
    /// A count of 1 or more holds the bundle back; at 0, or for null, it may go.
    /// </summary>
    static bool CanCharacterAssetsDiscard(string bundle, EngineObject? assets) => assets is not CharacterAssets { RefCount: > 0 };

    static void UnloadAllCharacterAssets(string bundle, EngineObject assets)
    {
        // Figures that still stand keep their meshes and movements; the collector takes those after the last of them.
        if (assets is CharacterAssets { RefCount: 0 } unused) unused.Unload(S.s_destroyAssetsOnUnload);
        LevelMgr.SetNeedUnloadUnusedAssets();
    }
}
