namespace Quarnel;

/// <summary>
/// Every figure on the screen. <see cref="Load"/> makes one by its rig's name for a purpose; <see cref="Unload"/> takes it back and
/// keeps it for the next time. The component itself sits on each figure's top node.
/// </summary>
public sealed partial class CharacterDef : Component
{
    /// <summary>What a figure is for; it decides about scale, helpers and movement.</summary>
    public enum LoadType { Invalid, Combat, Viewer, City, TOC, Summoned, Statue, CampaignStatue, Icon, Preview, Count }

    const string CACHED_OBJECT_ROOT = "CharacterRoot";

    sealed class Shared
    {
        public readonly Dictionary<string, Info> s_infoDict = [];
        public GameObjectCache? s_modelCache;
        public ObjectCache? s_assetCache;
        public Node? s_modelRoot;
        public bool s_destroyAssetsOnUnload = true;
        public bool? s_useGiaFallback;
    }

    static Shared S => World.State<Shared>();

    public LoadType loadType { get; private set; }
    /// <summary>The rig's name.</summary>
    public string prefabName { get; private set; } = "";
    /// <summary>The awakening whose look it shows.</summary>
    public string? awakeningType { get; private set; }
    /// <summary>What it was made of; it keeps that from being dropped.</summary>
    public CharacterAssets? assets { get; private set; }
    /// <summary>As its template has it, so that scales never pile up.</summary>
    public Vector3 originalScale { get; private set; } = Vector3.One;

    public string baseName => prefabName[4..];

    public static int DefaultLayer => Math.Max(0, Layers.Find("Default"));

    static GameObjectCache Models => S.s_modelCache ??= new("CharacterModel", Sized("CharacterObjectCacheSize_", 0), Sized("CharacterObjectCacheSizeMin_", 5),
        GameCore.Configuration.GetFloat("CharacterObjectCacheSizeShrinkFactor_" + MemoryClass, 0.5f), Sized("CharacterObjectInstanceSize_", 0),
        GameCore.Configuration.GetInt("CharacterObjectCacheReportInterval", 100));

    static string MemoryClass => DeviceProbe.GetSystemMemoryClass().ToString();

    /// <summary>Whether soldiers are shown by their leaders' models, because many like models can't be drawn at once here.</summary>
    public static bool UseGiaFallback =>
        S.s_useGiaFallback ??= !DeviceProbe.IsGpuInstancingSupported && GameCore.Configuration.GetBool("GpuInstancingNotSupportedFallbackEnabled", false);

    public static void Init()
    {
        LoadInfo();
        S.s_destroyAssetsOnUnload = GameCore.Configuration.GetBool("DestroyCharacterAssetsOnUnload", true);
        RefreshMeshAnimFrameGenerateInterval();
    }

    /// <param name="giaFallback">A leader's model stands for a soldier.</param>
    /// <param name="forCombat">The caller places the figure himself.</param>
    public static Node? Load(string rigName, LoadType loadType, string? awakeningType, bool giaFallback, bool forCombat)
    {
        var model = Models.Get(ToCacheKey(rigName, loadType), _ => Create(rigName, loadType));
        if (model.OrNone()?.Get<CharacterDef>() is not { } def) return null;
        if (!forCombat)
        {
            var info = GetInfo(rigName);
            model!.Angles = info.modelDefaultRotation;
            model.LocalPosition = info.modelDefaultPosition;
        }
        SetupScale(model, def, giaFallback);
        model!.Active = true;
        foreach (var part in model.GetAllDown<Component>()) part.LineUpAnew();
        SetupAwakening(model, def, awakeningType);
        return model;
    }

    public static void Unload(Node? model)
    {
        if (model.OrNone() is null) return;
        SetupAwakening(model, null);        // switched off, its effect would end and not come back
        model!.SetLayer(DefaultLayer);
        model.Active = false;
        model.SetParent(ModelRoot, keepWorld: false);
        (model.LocalRotation, model.LocalPosition) = (Quaternion.Identity, default);
        S.s_modelCache?.Return(model.Name, model);
    }

    public static string ToCacheKey(string rigName, LoadType loadType) => $"{loadType}_{rigName}";

    public static bool IsPrefabCached(string prefabName) => QUtility.GetCharacterAssetBundleName(prefabName) is { } bundle && IsBundleCached(bundle);

    public static bool IsBundleCached(string abName) => S.s_assetCache?.Has(abName) ?? false;

    public static void RemoveCached(string rigName, LoadType loadType) => S.s_modelCache?.Remove(ToCacheKey(rigName, loadType));

    public static void RemoveCached(string rigName)
    {
        for (var type = LoadType.Combat; type <= LoadType.Count; type++) RemoveCached(rigName, type);
    }

    public static void RemoveCachedContains(string text) => S.s_modelCache?.RemoveAllContains(text);

    public static void ClearCache()
    {
        S.s_modelCache?.Clear();
        S.s_assetCache?.Clear();
    }

    /// <summary>While a battle is set up, nothing that it has loaded may go.</summary>
    public static void LockCache() => SetLocked(true);

    public static void UnlockCache() => SetLocked(false);

    /// <summary>Has the viewers give back the figures of stages that nobody looks at.</summary>
    public static void TryUnload()
    {
        Log.Info("CharacterDef.TryUnload");
        if (HeroGroupViewer.IsExist) HeroGroupViewer.Instance!.TryUnload();
        if (HeroIconPortraitViewer.IsExist) HeroIconPortraitViewer.Instance!.TryUnload();
        if (HeroPreviewerMgr.IsExist) HeroPreviewerMgr.Instance!.TryUnload();
    }

    public static void ShrinkCache()
    {
        Log.Info("CharacterDef.ShrinkCache");
        if (S.s_modelCache?.Shrink() == true) LevelMgr.SetNeedUnloadUnusedAssets();
        if (S.s_assetCache?.Shrink() == true) LevelMgr.SetNeedUnloadUnusedAssets();
    }

    protected override void OnDestroyed()
    {
        assets.OrNone()?.DelRef();
        (assets, awakeningType) = (null, null);
    }

    static Node ModelRoot
    {
        get
        {
            if (S.s_modelRoot.OrNone() is { } known) return known;
            var root = S.s_modelRoot = Node.Kept(CACHED_OBJECT_ROOT);
            if (GameCore.Instance.OrNone() is { } core) root.SetParent(core.Node, keepWorld: false);
            return root;
        }
    }

    static int Sized(string key, int other) => GameCore.Configuration.GetInt(key + MemoryClass, other);

    static void SetLocked(bool locked)
    {
        if (S.s_assetCache is { } cache) cache.Locked = locked;
    }
}
