/*
 * Holds what a shop entry shows about one good, and derives its stock and payment states from
 * inStock and premiumType. Its Comparer gives lists their order.
 */
namespace Quarnel;

/// <summary>A good of the premium shop.</summary>
public class UIStoreItemPremiumInfo
{
    public string id = "";
    public GameThing premiumType;  // what is paid
    public string name = "", qty = "", icon = "";
    /// <summary>
    /// The default of 0 reads as sold out, so whoever fills in a good has to set this.
    /// </summary>
    public int inStock;  // -1 = without end
    public int price;
    public string priceIcon = "", formattedPrice = "";
    public bool canAfford;
    public string shopType = "", specialOffer = "";
    public Vector4 specialColor = new(0.8f, 0.27f, 0.25f, 1);
    public bool firstPurchase;
    public int leftTime;
    public string limitTimeStr = "";
    public int displayOrder;
    public string desc = "", availabilityLocTag = "", heroSkinModel = "", heroNameLocTag = "";
    public bool heroRequire;
    public string formattedDiscountPrice = "";
    public int discountLeftTime;
    public bool showEventIcon;
    public string eventIconStr = "";
    public bool noticfication;

    public bool isRealMoney => premiumType == GameThing.GameCashCurrency;
    public bool oneInStock => inStock == 1;
    public bool soldOut => inStock == 0;
    public bool unlimited => inStock == -1;
    public bool isDailyBoost => id == GameCore.Configuration.Get("DailyBoostPackageId", "res_daily_boost");

    /// <summary>By display order; packages that are sold out come last.</summary>
    public readonly struct Comparer : IComparer<UIStoreItemPremiumInfo>
    {
        public int Compare(UIStoreItemPremiumInfo? x, UIStoreItemPremiumInfo? y)
        {
            // Nulls go last: a null x against a good gives 1, the reverse -1, and two nulls 0.
            if (x is null || y is null) return (x is null ? 1 : 0) - (y is null ? 1 : 0);
            // Among packages, a sold-out one with order 1 comes after an available one with order
            // 9. Goods of other shop types go by display order alone, sold out or not.
            if (x.shopType == "packages" && x.soldOut != y.soldOut) return x.soldOut ? 1 : -1;
            return x.displayOrder.CompareTo(y.displayOrder);
        }
    }
}
