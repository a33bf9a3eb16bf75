/*
 * Plays a store without contacting one. Init hands over products built from the premium packages;
 * Buy creates a StandaloneIapServiceHelper, which later calls OnPurchaseSuccess or OnPurchaseError
 * here. These pass the outcome to the results kept by Init, so without Init nothing is reported.
 */
namespace Quarnel;

/// <summary>A store for development: every purchase succeeds after a second, and grants nothing.</summary>
public sealed class StandaloneIapServiceProvider(bool allowPurchase) : QIap.ServiceProvider
{
    QIap.Results? m_results;
    StandaloneIapServiceHelper? m_purchaseHelper;

    /// <summary>
    /// False before Init and while a helper is pending; Buy does not test it, so the caller has to
    /// ask first.
    /// </summary>
    public bool CanMakePurchases => m_results is not null && m_purchaseHelper == null;
    public QIap.Type PurchaseType => QIap.Type.Standalone;

    public void Init(QIap.Results results)
    {
        if (m_results is not null) return;
        Log.Info("Init StandaloneIapServiceProvider begin");
        m_results = results;
        results.OnInitializeSuccess?.Invoke(allowPurchase ? AttachProducts() : [], developmentMode: true);
    }

    public void Buy(string product, string? throughCargo, object? data)
    {
        m_purchaseHelper = new Node("StandaloneIapServiceHelper").Add<StandaloneIapServiceHelper>();
        // The helper starts its work in its first frame, so its fields can still be set after Add.
        m_purchaseHelper.m_service = this;
        m_purchaseHelper.m_product = product;
    }

    public void OnPurchaseSuccess(string sku)
    {
        // Cleared before the report so that a handler already finds CanMakePurchases true and can
        // buy again.
        m_purchaseHelper = null;
        m_results?.OnPurchaseSuccess?.Invoke(sku, null);
    }

    public void OnPurchaseError(QError error)
    {
        m_purchaseHelper = null;
        m_results?.OnPurchaseError?.Invoke(error);
    }

    static List<QIap.Product> AttachProducts()
    {
        var products = new List<QIap.Product>();
        foreach (var package in PremiumShopMgr.GetPremiumPackages().Where(static package => package.IsCash))
        {
            products.Add(QIap.Product.For(package, package.packageId, package.price, Dollars(package.price), "USD"));
            package.Update(products[^1], "google");
            if (PremiumShopDiscountMgr.GetDiscount(package.packageId) is not { } discount) continue;
            products.Add(QIap.Product.For(package, "discount_" + package.packageId, package.price, Dollars(discount.price), "USD"));
            package.UpdateDiscount(products[^1]);
        }
        return products;
    }

    /// <summary>
    /// The decimal divisor keeps the cents: 499 becomes 4.99, where a whole-number division would
    /// give 4.
    /// </summary>
    static string Dollars(int hundredths) => UIUtility.Format("${0:N}", hundredths / 100m);
}
