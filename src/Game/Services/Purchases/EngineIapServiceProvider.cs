/*
 * Passes the store's calls on to one Purchaser, which Init creates. Init must come before Buy,
 * which otherwise fails on a null purchaser.
 */
namespace Quarnel;

/// <summary>The game's own store.</summary>
public sealed class EngineIapServiceProvider : QIap.ServiceProvider
{
    Purchaser? m_pruchaser;

    public bool CanMakePurchases => m_pruchaser is not null;
    public QIap.Type PurchaseType => QIap.Type.Engine;

    /// <summary>
    /// Matches the start of the message that Purchaser.Buy gives for an unknown product, so the two
    /// wordings must change together.
    /// </summary>
    public static bool IsIgnoreError(string? errorMsg) => errorMsg?.StartsWith("Unavailable product", StringComparison.Ordinal) ?? false;

    public void Init(QIap.Results results)
    {
        Log.Info("Init EngineIapServiceProvider begin");
        // A second Init keeps the first purchaser and its results, and only reports the products
        // again.
        m_pruchaser ??= new(results);
        m_pruchaser.CheckInitialized();
    }

    public void Buy(string product, string? throughCargo, object? data) => m_pruchaser!.Buy(product);
}
