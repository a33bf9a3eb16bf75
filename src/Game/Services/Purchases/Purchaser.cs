namespace Quarnel;

/// <summary>
/// Sells the cash packages for acorns. The realm takes them and gives the goods in one step, and success is reported
/// only after that, so nothing is ever paid and not granted, and nothing needs restoring.
/// </summary>
public sealed class Purchaser(QIap.Results results)
{
    public const string ACORN = "Acorn";

    const string NO_CURRENCY = "XXX";
    const int HUNDREDTHS = 100;

    public void CheckInitialized() => results.OnInitializeSuccess?.Invoke(AttachProducts(), developmentMode: false);

    public void Buy(string product)
    {
        if (PremiumShopMgr.GetPackageOfProduct(product) is not { } package)
        {
            results.OnPurchaseError?.Invoke(new(1, $"Unavailable product {product}", UIUtility.GetLocal("PREMIUM/INVALID_ITEM")));
            return;
        }
        PlayerMessage.SendPremiumShopBuyReq(package.packageId, error =>
        {
            if (error == ErrorCode.NONE) results.OnPurchaseSuccess?.Invoke(product, null);
            else results.OnPurchaseError?.Invoke(new(1, "Refused by the realm"));      // the player has been told why
        });
    }

    static List<QIap.Product> AttachProducts()
    {
        var products = new List<QIap.Product>();
        foreach (var package in PremiumShopMgr.GetPremiumPackages().Where(static package => package.IsCash))
        {
            products.Add(ProductOf(package, package.googleProductId, package.price));
            package.Update(products[^1], "google");
            if (PremiumShopDiscountMgr.GetDiscount(package.packageId) is not { } discount) continue;
            products.Add(ProductOf(package, discount.googleProductId, discount.price));
            package.UpdateDiscount(products[^1]);
        }
        return products;
    }

    static QIap.Product ProductOf(ResPremiumPackage package, string id, int price)
    {
        var acorns = price / HUNDREDTHS;
        var text = UIUtility.Format(UIUtility.GetLocal(acorns == 1 ? "PREMIUM/ONE_ACORN" : "PREMIUM/ACORNS"), acorns);
        return QIap.Product.For(package, id, price, text, NO_CURRENCY);
    }
}
