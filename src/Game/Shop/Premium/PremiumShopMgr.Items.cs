/*
 * Turns catalogue packages into what the shop shows: rows for lists, details for dialogs and the
 * contents of promotions. CreatePremiumItem and GetDetail both begin with Describe, which sets
 * texts, stock and ordinary price, and then let SetIapDiscountDetail replace the prices. The later
 * steps overwrite fields set by earlier ones, so their order matters. A null result means that the
 * package is not to be shown, and the callers leave it out.
 */
namespace Quarnel;

public sealed partial class PremiumShopMgr
{
    static readonly Vector4 EVENT_COLOUR = new(0.24f, 0.58f, 0.77f, 1);

    /// <summary>
    /// An empty shopType takes in all categories. Even a valid package whose requirement is met can
    /// still be dropped by CreatePremiumItem, for example on the wrong weekday.
    /// </summary>
    public List<UIStoreItemPremiumInfo> GetStorePremiumItems(string shopType)
    {
        var items = new List<UIStoreItemPremiumInfo>();
        foreach (var package in GetPremiumPackages())
        {
            if (shopType != "" && shopType != package.category) continue;
            if (!package.IsValid || !MeetsRequirement(package)) continue;
            if (CreatePremiumItem(package, GetPremiumRecord(package.packageId)) is { } item) items.Add(item);
        }
        items.Sort(new UIStoreItemPremiumInfo.Comparer());
        return items;
    }

    /// <summary>None for a package that is not to be listed.</summary>
    public UIStoreItemPremiumInfo? CreatePremiumItem(ResPremiumPackage? package, PremiumRecord? record)
    {
        if (package is null) return null;
        var item = new UIStoreItemPremiumInfo { shopType = package.category, displayOrder = package.displayOrder };
        Describe(item, package, record);
        // The quantity text has a gap for the count of the first content. A package without
        // contents keeps the text as it is.
        if (item.qty != "" && package.things is [var first, ..]) item.qty = UIUtility.Format(item.qty, UIUtility.StatsFormat(first.count));
        // Must come before SetIapDiscountDetail, which shows a running discount only while
        // leftTime is below 1.
        if (package.stock >= 0) item.leftTime = CalcLeftTime(package, record);
        // Overrides the price and affordability that Describe has just worked out from the sheet.
        if (!package.IsCash && IsFreePackage(package.packageId))
        {
            item.price = 0;
            item.canAfford = true;
        }
        if (package.IsHeroSkin)
        {
            if (DescribeSkin(item, package) is not { } skin) return null;
            // True when a unit of the skin's hero is found for the player, not when one is
            // lacking.
            item.heroRequire = HeroMgr.GetUnit(skin.heroId, create: false) is not null;
        }
        SetIapDiscountDetail(item, package);
        // Relies on the weekdays standing next to each other in GameDate. A Tuesday package gives
        // no row on a Wednesday, and the notice is for daily packages not yet seen.
        if (package.timeUnit is >= GameDate.Monday and <= GameDate.Sunday)
        {
            if (!IsForToday(package)) return null;
            item.noticfication = IsDaily(package) && Told.IsNew(DAILY_NOTICE, package.packageId);
        }
        // Uses inStock, so it has to follow DescribeSkin, which replaces the stock of skins.
        if (PeriodKey(package) is { } period) item.limitTimeStr = UIUtility.Format(UIUtility.GetLocal(period), item.inStock, package.refreshTime);
        MarkEventCurrency(item, package);
        item.firstPurchase = package.HasFirstPurchaseBonus;
        return item;
    }

    /// <param name="buyCb">What buys it; without one, the shop itself.</param>
    public UIStoreItemPremiumDetail? GetDetail(string itemId, Action<string, string?>? buyCb = null)
    {
        if (GetPremiumPackage(itemId) is not { } package) return null;
        var detail = new UIStoreItemPremiumDetail { userVipLevel = package.userVipLevel, isFree = IsFreePackage(itemId) };
        // A given callback takes the place of BuyItem; the two are never both attached.
        detail.OnBuyConfirm += buyCb ?? BuyItem;
        Describe(detail, package, GetPremiumRecord(itemId));
        SetIapDiscountDetail(detail, package);
        // Fills itemList, so it must run before MultiplyContents, which works on the finished
        // lines.
        ListContents(detail, package);
        if (package.IsHeroSkin && DescribeSkin(detail, package) is null) return null;
        if (package.HasFirstPurchaseBonus) MultiplyContents(detail.itemList, package);
        return detail;
    }

    /// <summary>
    /// Opens the dialog that the package itself names. False means that nothing was opened.
    /// </summary>
    public bool ShowDetail(string itemId)
    {
        if (GetDetail(itemId) is not { } detail || GetPremiumPackage(itemId) is not { } package) return false;
        Log.Info($"shop item detail :{detail.icon} {detail.name} {package.dialogName}");
        GameUI.OpenDialog(package.dialogName, detail);
        return true;
    }

    public UIPromotionInfo GetPromotionInfo(string category)
    {
        // Starts the purchase service if it is not running yet; in the other states the trigger is
        // passed over.
        PreOpenPromotionShop();
        // The category "gems" gives the keys "STORE/GEMS_PROMOTION_TITLE" and
        // "STORE/GEMS_PROMOTION_INFO". Packages that have a row but no detail are left out of the
        // list.
        var keyStart = "STORE/" + category.ToUpperInvariant();
        return new()
        {
            available = GetCategoryAvailableCount(category),
            title = UIUtility.GetLocal(keyStart + "_PROMOTION_TITLE"),
            limitInfo = UIUtility.GetLocal(keyStart + "_PROMOTION_INFO"),
            packages = [.. GetStorePremiumItems(category).Select(item => GetDetail(item.id)).OfType<UIStoreItemPremiumDetail>()],
        };
    }

    /// <summary>What the local player pays for a package that is sold for a currency of the game.</summary>
    public static int PriceOf(ResPremiumPackage package) =>
        package.category == "resources" ? VIPManager.GetResourcesPrice(package.price) : package.price;

    /// <summary>
    /// A package without a requirement passes even when there is no local player; one with a
    /// requirement then fails, as null is not NONE.
    /// </summary>
    static bool MeetsRequirement(ResPremiumPackage package) =>
        package.requirement == Requirement.NoRequirement || PlayerMgr.GetLocalPlayer()?.CheckRequirement(package.requirement) == ErrorCode.NONE;

    /// <summary>
    /// Holds until the tutorial lesson is completed, and only while the configuration switches it
    /// on.
    /// </summary>
    public static bool IsFirstFoodFree =>
        GameCore.Configuration.GetBool("FreeBuyPackageOn", false) && !TutorialMgr.Instance.IsLessonCompleted("FIRST_FREE_BUY_FOOD_PACKAGE");

    static bool IsFreePackage(string packageId) => packageId == GameCore.Configuration.Get("FreeBuyPackage", "") && IsFirstFoodFree;

    static bool IsEventCurrency(GameThingInfo thing) =>
        thing.thing == GameThing.GameItem && ItemMgr.GetInfo(thing.key) is { IsEventCurrency: true };

    /// <summary>
    /// Event currency is worth showing only while the mini event runs. Other things are never out
    /// of season.
    /// </summary>
    static bool IsOutOfSeason(GameThingInfo thing) => IsEventCurrency(thing) && !MiniBossMgr.Instance.MiniEventActived;

    /// <summary>What the list and the detail have in common, so that they never disagree on price or stock.</summary>
    static void Describe(UIStoreItemPremiumInfo item, ResPremiumPackage package, PremiumRecord? record)
    {
        item.id = package.packageId;
        item.name = package.LocalizedName;
        item.qty = package.LocalizedQTY;
        item.desc = package.LocalizedDesc;
        item.icon = package.icon;
        item.availabilityLocTag = package.availabilityLocTag;
        item.inStock = StockLeft(package, record);
        item.premiumType = package.currency;
        if (package.promotion != "") item.specialOffer = UIUtility.GetLocal(package.promotion);
        if (package.IsCash)
        {
            // What is in the player's purse has no bearing on a cash price, so it counts as
            // affordable. The return leaves price and priceIcon at their defaults.
            item.canAfford = true;
            item.formattedPrice = package.FormattedPrice;
            return;
        }
        item.priceIcon = package.currency == GameThing.GameGemCurrency
            ? UIUtility.GetGemIcon()
            : SnapshotUtility.GetIconStrFromGameThing(package.currency);
        // The same figure is shown and checked against the purse, so a VIP price for resources
        // counts in both.
        item.price = PriceOf(package);
        item.canAfford = CanAfford(item.price, package.currency);
    }

    /// <summary>
    /// The skin is taken from the first content; null if there is none or its key is no skin. A
    /// skin the player owns has stock 0, any other 1, whatever the record says.
    /// </summary>
    static HeroSkinDef? DescribeSkin(UIStoreItemPremiumInfo item, ResPremiumPackage package)
    {
        if (package.things is not [var first, ..] || HeroMgr.GetSkinDef(first.key) is not { } skin) return null;
        item.heroSkinModel = skin.prefab;
        item.inStock = PlayerMgr.GetLocalPlayer()?.GetItem(skin.id) is { number: > 0 } ? 0 : 1;
        item.heroNameLocTag = HeroMgr.GetDef(skin.heroId)?.DisplayName ?? "";
        return skin;
    }

    /// <summary>
    /// Day with a refreshTime of 0 gives the text for one day, with 3 the text for several.
    /// Weekdays and other units give null, and the row then has no limit text.
    /// </summary>
    static string? PeriodKey(ResPremiumPackage package) => package.timeUnit switch
    {
        GameDate.Day => package.refreshTime <= 0 ? "PREMIUM/PER_DAY" : "PREMIUM/PER_DAYS",
        GameDate.Week => package.refreshTime <= 0 ? "PREMIUM/PER_WEEK" : "PREMIUM/PER_WEEKS",
        GameDate.Month => package.refreshTime <= 1 ? "PREMIUM/PER_MONTH" : "PREMIUM/PER_MONTHS",
        GameDate.Year => package.refreshTime <= 0 ? "PREMIUM/PER_YEAR" : "PREMIUM/PER_YEARS",
        _ => null,
    };

    static void MarkEventCurrency(UIStoreItemPremiumInfo item, ResPremiumPackage package)
    {
        if (!MiniBossMgr.Instance.MiniEventActived || package.things.Find(IsEventCurrency) is not { } currency) return;
        item.showEventIcon = true;
        // Replaces the promotion text that Describe may have set: during the event its own label
        // goes first.
        item.specialOffer = UIUtility.GetLocal("PREMIUM/EVENT");
        item.specialColor = EVENT_COLOUR;
        item.eventIconStr = ItemMgr.GetInfo(currency.key)?.icon ?? "";
    }

    static void ListContents(UIStoreItemPremiumDetail detail, ResPremiumPackage package)
    {
        foreach (var thing in package.things.Where(static thing => !IsOutOfSeason(thing)))
        {
            // A package that pays out over time has no line of its own. One with three rewards
            // adds three lines, each with the same text on its duration.
            if (OverTimeText(thing) is not { } overTime) AddLine(detail, thing);
            else foreach (var reward in ItemMgr.GetTotalRewardsOfMonthlyPackage(thing.key)) AddLine(detail, reward).overTimeStr = overTime;
        }
        // Shares for the alliance come after the buyer's own contents and are marked as such.
        foreach (var thing in package.allianceShares.Where(static thing => thing.thing != GameThing.GameMonthlyPackage))
            AddLine(detail, thing).shareStr = UIUtility.GetLocal("SHOP/SHARE_TO_ALLIES");
    }

    static string? OverTimeText(GameThingInfo thing) => thing.thing switch
    {
        GameThing.GameMonthlyPackage => UIUtility.Format(UIUtility.GetLocal("SHOP/MONTHLY_OVER_USE"), ItemMgr.GetMonthlyPackageDay(thing.key)),
        GameThing.GamePerpetualPackage => UIUtility.GetLocal("SHOP/PERPETUAL_DAY"),
        _ => null,
    };

    static UIPackageItemInfo AddLine(UIStoreItemPremiumDetail detail, GameThingInfo thing)
    {
        var line = SnapshotUtility.Shown<UIPackageItemInfo>(thing);
        // Taken before the line is added, when the count equals its coming position. Of several
        // heroes or skins the last is remembered.
        if (line.itemType == UIItemType.HeroSkin) detail.heroSkinIndex = detail.itemList.Count;
        if (line.itemType == UIItemType.Hero) detail.heroItemIndex = detail.itemList.Count;
        detail.itemList.Add(line);
        return line;
    }

    static void MultiplyContents(List<UIGameThingInfo> lines, ResPremiumPackage package)
    {
        // Dialogs of this kind show one larger count. In the others the gifts are repeated as
        // extra lines instead.
        if (package.dialogName.Contains("StoreItem"))
        {
            foreach (var line in lines) line.count *= package.firstPurchaseParam;
            return;
        }
        // Collected before the loop, so that each round adds the same gifts and not the ones just
        // added. With a parameter of 3, one line of gems and one of VIP points become three of
        // gems and one of points. Adding at the end keeps heroItemIndex and heroSkinIndex right.
        var gifts = lines.FindAll(static line => line.itemType != UIItemType.vipPoints).ConvertAll(static line => line.WithCount(line.count));
        foreach (var gift in gifts.OfType<UIPackageItemInfo>()) gift.shareStr = UIUtility.GetLocal("SHOP/FIRST_PURCHASE");
        for (var times = 1; times < package.firstPurchaseParam; times++) lines.AddRange(gifts);
    }
}
