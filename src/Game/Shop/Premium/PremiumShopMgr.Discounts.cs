/*
 * Keeps the discounts that the server says are running and writes their prices into shop items.
 * SetDiscounts replaces the whole set and EndDiscount takes one out after its purchase; both keep
 * premiumDiscount and hidePackages in step. SetIapDiscountDetail is called for list rows and
 * details alike, after Describe has set the ordinary price, and shows either a running discount or
 * the worth of the contents.
 */
using System.Globalization;

namespace Quarnel;

public sealed partial class PremiumShopMgr
{
    readonly Dictionary<string, PremiumShopDiscount> premiumDiscount = [];
    readonly Dictionary<string, string> hidePackages = [];      // hidden package to the one that replaces it
    /// <summary>
    /// The second at which the last list with discounts arrived; each leftSecond counts down from
    /// here.
    /// </summary>
    int premiumDiscountUpdateTime;

    public PremiumShopDiscount? GetPremiumDiscount(string packageId) => premiumDiscount.GetValueOrDefault(packageId);

    /// <summary>
    /// A discount without a time limit is available for as long as it is listed.
    /// </summary>
    public bool CheckDiscountAvailable(string packageId) =>
        GetPremiumDiscount(packageId) is { } discount && (!discount.leftSecondSpecified || SecondsLeft(discount) >= 0);

    /// <summary>
    /// With discounts running, the packages they replace are hidden; with none, the discount
    /// packages themselves are.
    /// </summary>
    public bool HidePackage(string packageId) =>
        hidePackages.Count == 0 ? PremiumShopDiscountMgr.ShowHide(packageId) : hidePackages.ContainsKey(packageId);

    public void SetIapDiscountDetail(UIStoreItemPremiumInfo info, ResPremiumPackage package)
    {
        if (!info.isRealMoney) return;
        if (info.leftTime < 1 && package.DiscountProduct is { } product) ShowDiscount(info, package, product);
        else if (package.fakeDiscountParam > 1) ShowWorth(info, package);
    }

    /// <summary>
    /// With leftSecond 600 received at second 1000, 350 are left at second 1250. The result goes
    /// below zero once the time is over.
    /// </summary>
    int SecondsLeft(PremiumShopDiscount discount) => discount.leftSecond - (QUtility.NowSecond - premiumDiscountUpdateTime);

    void ShowDiscount(UIStoreItemPremiumInfo info, ResPremiumPackage package, QIap.Product product)
    {
        if (GetPremiumDiscount(package.packageId) is not { } discount) return;
        info.formattedDiscountPrice = product.formattedPrice;
        if (discount.leftSecondSpecified) info.discountLeftTime = SecondsLeft(discount) >= 1 ? SecondsLeft(discount) : -1;
        // The old price shown is that of the replaced package; if that is unknown, the package's
        // own stays.
        if (GetPremiumPackage(discount.hidePackageId) is { } replaced) info.formattedPrice = replaced.FormattedPrice;
    }

    /// <summary>What the contents would cost stands struck through beside the price.</summary>
    static void ShowWorth(UIStoreItemPremiumInfo info, ResPremiumPackage package)
    {
        var price = package.FormattedPrice;
        var worth = GameCore.Configuration.GetBool("EUROFakeDiscountEnabled", true)
            ? QUtility.GetFakeDiscount(price, package.fakeDiscountParam)
            : MultiplyPrice(price, package.fakeDiscountParam);
        if (worth is null) return;
        info.formattedPrice = worth;
        info.formattedDiscountPrice = price;
    }

    static string? MultiplyPrice(string price, float factor)
    {
        // "$1,299.99" gives the digits 1299.99. Times 2 that is 2599.98, and the price without
        // comma and digits leaves "$", so the result is "$2,599.98". The commas must go first, or
        // the digits would not be found in the price.
        var digits = string.Concat(price.Where(static letter => letter == '.' || char.IsAsciiDigit(letter)));
        if (Numbers.Float(digits) is not { } amount)
        {
            Log.Warn($"Parse Warning : \"{price}\" holds no number");
            return null;
        }
        amount *= factor;
        var currency = price.Replace(",", "").Replace(digits, "");
        // Whole amounts are written without decimals: "$5" times 2 gives "$10".
        return currency + amount.ToString(float.IsInteger(amount) ? "N0" : "N", CultureInfo.InvariantCulture);
    }

    void SetDiscounts(List<PremiumShopDiscount> discounts)
    {
        premiumDiscount.Clear();
        hidePackages.Clear();
        foreach (var discount in discounts)
        {
            premiumDiscount[discount.id] = discount;
            hidePackages[discount.hidePackageId] = discount.id;
        }
        if (discounts.Count > 0) premiumDiscountUpdateTime = QUtility.NowSecond;
    }

    void EndDiscount(string packageId)
    {
        if (!premiumDiscount.Remove(packageId)) return;
        // When nothing matches, the default entry has a null key, so the pattern also serves as
        // the check for not found.
        if (hidePackages.FirstOrDefault(entry => entry.Value == packageId).Key is { } hidden) hidePackages.Remove(hidden);
    }
}
