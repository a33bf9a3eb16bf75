/*
 * Listens to ResourceMgr from its creation until its own bundle is reported, then lets the
 * subclass put the asset in place and removes itself.
 */
namespace Quarnel;

/// <summary>Stands where an asset belongs whose bundle is still to come.</summary>
public abstract class AssetPlaceholder : Component
{
    public string bundleName = "", assetName = "";
    bool m_isRegistered;

    /// <summary>
    /// The flag keeps repeated calls from subscribing twice, which would run OnAssetReady twice.
    /// </summary>
    public void Register()
    {
        if (m_isRegistered) return;
        ResourceMgr.OnProgressChanged += OnProgressChanged;
        m_isRegistered = true;
    }

    public void Unregister()
    {
        if (!m_isRegistered) return;
        ResourceMgr.OnProgressChanged -= OnProgressChanged;
        m_isRegistered = false;
    }

    /// <summary>Puts the real asset in place.</summary>
    protected abstract void OnAssetReady();

    protected override void OnCreated() => Register();

    protected override void OnDestroyed() => Unregister();

    void OnProgressChanged(string? bundle)
    {
        if (bundle != bundleName) return;
        Guard.Call(OnAssetReady);
        // Stops listening first, so that another report can't start the replacement again.
        Unregister();
        // Destroys this component only; the node stays.
        Node.Destroy(this);
    }
}
