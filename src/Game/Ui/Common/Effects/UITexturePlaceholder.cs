namespace Quarnel;

/// <summary>Shows a picture as soon as its bundle has arrived.</summary>
public sealed class UITexturePlaceholder : AssetPlaceholder
{
    public Picture? texture;
    public string? defaultTextureName;

    /// <summary>Asks for the bundle to come first. A picture waits for one thing at a time.</summary>
    public static UITexturePlaceholder? Setup(Picture? texture, string? textureName, string? textureBundle, string? defaultTextureName)
    {
        if (texture == null || string.IsNullOrEmpty(textureName) || string.IsNullOrEmpty(textureBundle)) return null;
        var waiting = texture.Node.GetOrAdd<UITexturePlaceholder>();
        if (waiting.bundleName != textureBundle) ResourceMgr.Prioritize(textureBundle);
        waiting.texture = texture;
        waiting.assetName = textureName;
        waiting.bundleName = textureBundle;
        waiting.defaultTextureName = defaultTextureName;
        waiting.Register();
        Log.Info($"UITexturePlaceholder texture={textureName} bundle={textureBundle} setup");
        return waiting;
    }

    protected override void OnAssetReady() => UIUtility.SetTexture(texture, assetName, defaultTextureName, placeholderAutoReplacement: false);
}
