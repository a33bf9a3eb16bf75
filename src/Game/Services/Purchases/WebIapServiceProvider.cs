/*
 * Fits WebPurchaser to the provider interface. The first Init creates the purchaser; a later one
 * makes it check again with the results it already holds, or reports an error if it is gone.
 */
namespace Quarnel;

/// <summary>The publisher's web store. Only an edition for the publisher's page registers it.</summary>
public sealed class WebIapServiceProvider : QIap.ServiceProvider
{
    WebPurchaser? m_pruchaser;
    bool m_initialized;

    public bool CanMakePurchases => m_initialized && WebPurchaser.IsInitialized();
    public QIap.Type PurchaseType => QIap.Type.Webgl;

    public void Init(QIap.Results results)
    {
        Log.Info("Init WebIapServiceProvider begin");
        if (!m_initialized)
        {
            // Set before the purchaser starts, because that may report success within the call,
            // and handlers may then ask CanMakePurchases.
            m_initialized = true;
            m_pruchaser = WebPurchaser.Init(results);
        }
        else if (m_pruchaser != null) m_pruchaser.CheckInitialized();
        else results.OnInitializeError?.Invoke(new(1, "initialized but no purchaser", "WebIapServiceProvider initialized failed with no purchaser"));
    }

    public void Buy(string product, string? throughCargo, object? data) => WebPurchaser.BuyProduct(product);

    public void RestorePurchase() => Log.Info($"RestorePurchases FAIL. Not supported on this platform. Current = {Environment.OSVersion.Platform}");
}
