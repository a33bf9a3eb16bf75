namespace Quarnel;

public static partial class UIUtility
{
    sealed partial class Shared
    {
        public ObjectCache? s_textureCache;
        public readonly Dictionary<string, HashSet<string>> s_placeholderTextures = [];
    }

    public static Texture? GetUITexture(string? path) => GetUITexture(path, out _, out _);

    /// <summary>A texture from the bundles. Until its bundle is there a placeholder stands in.</summary>
    /// <param name="bundle">Where the real one lies.</param>
    public static Texture? GetUITexture(string? path, out bool isPlaceholder, out string? bundle)
    {
        S.s_textureCache ??= MakeTextureCache();
        return S.s_textureCache.Get(path, out isPlaceholder, out bundle, LoadUITexture) as Texture;
    }

    public static bool IsTextureIconExist(string? path) => GetUITexture(path) != null;

    /// <param name="placeholderAutoReplacement">Shows the real texture as soon as its bundle is there.</param>
    /// <returns>Whether the texture itself or its placeholder shows, not the default.</returns>
    public static bool SetTexture(Picture? texture, string? path, string? defaultPath = ICON_UNKNOWN, bool placeholderAutoReplacement = false)
    {
        if (texture == null) return false;
        if (texture.Node.Get<UITexturePlaceholder>() is { } waiting && waiting.assetName != path) Node.DestroyNow(waiting);      // a row of a list that shows something else now
        if (GetUITexture(path, out var isPlaceholder, out var bundle) is { } found)
        {
            texture.MainTexture = found;
            if (isPlaceholder && placeholderAutoReplacement) UITexturePlaceholder.Setup(texture, path, bundle, defaultPath);
            return true;
        }
        if (ResourceMgr.GetLoadedAssetBundle(CommonDef.AB_ICONS) is not null) Lack.Note("picture", path);
        if (GetUITexture(defaultPath) is { } usual) texture.MainTexture = usual;
        return false;
    }

    public static bool SetTexture(Picture? texture, string? path, bool placeholderAutoReplacement) => SetTexture(texture, path, null, placeholderAutoReplacement);

    /// <summary>Only the Chinese edition has pictures of its own.</summary>
    public static void SetChineseTexture(Picture? texture, string? path)
    {
        if (texture != null && GameCore.Configuration.Get("LocalOverride", "") != "") SetTexture(texture, path);
    }

    /// <summary>When memory runs short.</summary>
    public static void ShrinkCache()
    {
        Log.Info("UIUtility.ShrinkCache");
        if (S.s_textureCache?.Shrink() == true) LevelMgr.SetNeedUnloadUnusedAssets();
    }

    static ObjectCache MakeTextureCache()
    {
        var (config, memory) = (GameCore.Configuration, DeviceProbe.GetSystemMemoryClass());
        ResourceMgr.OnProgressChanged -= OnUITextureResMgrProgressChanged;
        ResourceMgr.OnProgressChanged += OnUITextureResMgrProgressChanged;
        return new("UITexture", config.GetInt($"TextureCacheSize_{memory}", 64), config.GetInt($"TextureCacheSizeMin_{memory}", 20),
            config.GetFloat($"TextureCacheSizeShrinkFactor_{memory}", 0.5f), config.GetInt("TextureCacheReportInterval", 100), UnloadUITexture, null);
    }

    static EngineObject? LoadUITexture(string path, out bool isPlaceholder, out string? bundle)
    {
        (isPlaceholder, bundle) = (false, null);
        if (ResourceMgr.GetAssetInfo(path, typeof(Texture)) is not { } asset)
            return ResourceMgr.Load(CommonDef.AB_ICONS, path, typeof(Texture), report: false) ?? BuiltIn.Load<Texture>(path);
        bundle = asset.bundle;
        var found = ResourceMgr.Load(asset.bundle, asset.name, typeof(Texture), ref isPlaceholder, report: true) ?? LoadPlaceholder(out isPlaceholder);
        if (isPlaceholder) MarkPlaceholderTexture(asset.bundle, asset.name);
        return found;
    }

    /// <summary>For textures that name no placeholder of their own.</summary>
    static EngineObject? LoadPlaceholder(out bool isPlaceholder)
    {
        var usual = ResourceMgr.GetAssetInfo("default", "ICON_DEFAULT", typeof(Texture));
        isPlaceholder = usual is { placeholderBundle: not "", placeholderName: not "" };
        return isPlaceholder ? ResourceMgr.Load(usual!.placeholderBundle, usual.placeholderName, typeof(Texture)) : null;
    }

    static void MarkPlaceholderTexture(string bundle, string name)
    {
        if (!S.s_placeholderTextures.TryGetValue(bundle, out var names)) S.s_placeholderTextures[bundle] = names = [];
        names.Add(name);
    }

    /// <summary>Forgets the placeholders of a bundle that has arrived, so that the next question finds the real textures.</summary>
    static void OnUITextureResMgrProgressChanged(string? bundle)
    {
        if (string.IsNullOrEmpty(bundle) || !S.s_placeholderTextures.Remove(bundle, out var names)) return;
        foreach (var name in names) S.s_textureCache?.Remove(name);
        Log.Info($"OnUITextureResMgrProgressChanged bundle={bundle}, {names.Count} placeholder textures removed from cache.");
    }

    static void UnloadUITexture(string path, EngineObject texture) => LevelMgr.SetNeedUnloadUnusedAssets();
}
