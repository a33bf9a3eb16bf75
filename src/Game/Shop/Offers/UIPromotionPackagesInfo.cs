namespace Quarnel;

/// <summary>The packages of a category that share one stock.</summary>
public sealed class UIPromotionInfo
{
    public string title = "";
    public int available;
    public string limitInfo = "";
    public List<UIStoreItemPremiumDetail> packages = [];
}

/// <summary>The packages of an offer that ends. Its owner fills it anew, and tells the dialog that shows it.</summary>
public sealed class UIPromotionPackagesInfo
{
    public string title = "";
    public List<UIStoreItemPremiumDetail> packages = [];
    public int endTimer = -1;       // seconds; -1 is no end
    public bool showLastTime = true;

    public event Action? onDataRefresh;

    public void TriggerRefresh() => onDataRefresh?.Invoke();

    /// <summary>Lists a package that ends with the offer; none if the shop does not know it.</summary>
    public UIStoreItemPremiumDetail? Add(string packageId, Action<string, string?> buy)
    {
        if (PremiumShopMgr.Instance.GetDetail(packageId, buy) is not { } detail) return null;
        detail.lastDayTimeStr = UIUtility.GetLocal("SHOP/PROMOTION_TIME_LEFT");
        detail.promotionLeftTime = endTimer;
        packages.Add(detail);
        return detail;
    }
}
