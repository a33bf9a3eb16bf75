/*
 * Listens to ResourceMgr from its creation until the bundle named in bundleName is reported, then
 * lets the subclass put the asset in place through OnAssetReady and destroys itself.
 */
namespace Quarnel;

/// <summary>Stands in for an asset until its bundle has arrived, puts the real one in its place, and goes.</summary>
public abstract class AssetPlaceholder : Component
{
    public string bundleName = "", assetName = "";

    bool m_isRegistered;

    protected abstract void OnAssetReady();

    public void Register()
    {
        // The flag keeps a repeated Register from adding a second handler.
        if (!m_isRegistered) ResourceMgr.OnProgressChanged += HandleProgress;
        m_isRegistered = true;
    }

    public void Unregister()
    {
        if (m_isRegistered) ResourceMgr.OnProgressChanged -= HandleProgress;
        m_isRegistered = false;
    }

    protected override void OnCreated() => Register();

    protected override void OnDestroyed() => Unregister();

    void HandleProgress(string? bundle)
    {
        if (bundle != bundleName) return;
        try { OnAssetReady(); }
        catch (Exception e)
        {
            Log.Error($"AssetPlaceholder exception calling OnAssetReady() asset={assetName} bundle={bundleName}");
            Log.Exception(e);
        }
        // Reached after an exception too, so a failed replacement is logged and not tried again.
        Unregister();
        Node.Destroy(this);
    }
}
