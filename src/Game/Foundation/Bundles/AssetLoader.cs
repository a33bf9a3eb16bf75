/*
 * Loads one asset over several frames, on a node made for that purpose. BeginLoad creates the node
 * and fills in the request; from the first frame on, LoadProcess loads the bundle, takes the
 * asset, lets go of the bundle, calls back and destroys the node.
 */
namespace Quarnel;

/// <summary>Loads one asset of a bundle and hands it over; it is gone when it has ended.</summary>
public sealed class AssetLoader : Component
{
    public delegate void LoadCallback(EngineObject? asset, object? passby);

    const string REASON = "AssetLoader";

    string bundleName = "", assetName = "";
    Type assetType = typeof(Node);
    LoadCallback? onLoaded;
    object? passby;

    public static Node BeginLoad(string bundleName, string assetName, LoadCallback? onLoaded, object? passby) => BeginLoad(bundleName, assetName, typeof(Node), onLoaded, passby);

    public static Node BeginLoad(string bundleName, string assetName, Type assetType, LoadCallback? onLoaded, object? passby)
    {
        var loader = Node.Kept($"AssetLoader: {assetName} ({bundleName})").Add<AssetLoader>();
        loader.bundleName = bundleName;
        loader.assetName = assetName;
        loader.assetType = assetType;
        loader.onLoaded = onLoaded;
        loader.passby = passby;
        return loader.Node;
    }

    /// <summary>
    /// Loading starts here and not on creation, because BeginLoad sets the fields only after Add
    /// has returned.
    /// </summary>
    protected override void OnFirstFrame() => Run(LoadProcess());

    IEnumerator<Wait> LoadProcess()
    {
        yield return Wait.For(Run(ResourceMgr.LoadAssetBundle(bundleName, REASON, 0)));
        var asset = ResourceMgr.Load(bundleName, assetName, assetType);
        // Gives back the bundle under the same REASON it was loaded with, after the asset has been
        // taken from it. If the bundle never loaded, there is nothing to give back.
        if (ResourceMgr.GetLoadedAssetBundle(bundleName) is not null) ResourceMgr.UnloadAssetBundle(bundleName, REASON);
        // Called after a failure too, so the callback must be ready for a null asset.
        onLoaded?.Invoke(asset, passby);
        Node.Destroy(Node);
    }
}
