/*
 * Loads one offer per unit class from the HeroPowerUpPackage sheet and runs its dialog for a
 * chosen unit. Init has to come first, because GetInfo does not load and gives null until the
 * sheet is read. A tap goes to LoadRankItemInfo, which fills the shared s_rankItemInfo and notes
 * the unit in s_heroId. A purchase takes the unit from there, and its reply fills the same object
 * again for the dialog.
 */
namespace Quarnel;

/// <summary>The two packages that a class of units is offered after its first new star.</summary>
public sealed class ResRankItemPackage
{
    public int id;
    public string PackageId1 = "", PackageId2 = "", title = "";
    public float activeHour;
    public string icon = "";
    public UnitClass packageType;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetInt(tab, "Id", row, 0);
        PackageId1 = sheet.GetString(tab, "Active Package Id 1", row, "");
        PackageId2 = sheet.GetString(tab, "Active Package Id 2", row, "");
        title = sheet.GetString(tab, "Title", row, "");
        activeHour = sheet.GetFloat(tab, "Package Life Time Hour", row, 0);
        icon = sheet.GetString(tab, "Icon", row, "");
        packageType = sheet.GetEnum(tab, "PackageType", row, UnitClass.UC_NONE);
    }
}

/// <summary>Shows and sells a unit's power-up offer.</summary>
public static class RankItemPackageMgr
{
    sealed class Shared
    {
        public Dictionary<UnitClass, ResRankItemPackage>? s_rankItemsDic;
        public bool canBuyHeroPowerUpPack;
        /// <summary>
        /// One object serves each showing, so TriggerRefresh reaches the dialog that was opened
        /// with it.
        /// </summary>
        public UIPromotionPackagesInfo s_rankItemInfo = new();
        public string s_heroId = "";
    }
    static Shared S => World.State<Shared>();

    const string SHEET = "HeroPowerUpPackage";

    public static bool canBuyHeroPowerUpPack => S.canBuyHeroPowerUpPack;
    public static bool IsActive => true;

    /// <summary>The unit whose offer was shown last.</summary>
    public static string s_heroId => S.s_heroId;

    public static void Init()
    {
        LoadFromDesignSheet();
        S.canBuyHeroPowerUpPack = GameCore.Configuration.GetBool("CanBuyHeroPowerUpPackage", false);
    }

    public static void LoadFromDesignSheet()
    {
        if (S.s_rankItemsDic is not null) return;
        S.s_rankItemsDic = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var offer = new ResRankItemPackage();
            offer.LoadFrom(sheet, SHEET, row);
            // The first row for a class holds; later rows for it are ignored without a warning.
            S.s_rankItemsDic.TryAdd(offer.packageType, offer);
        }
    }

    public static ResRankItemPackage? GetInfo(UnitClass uc) => S.s_rankItemsDic?.GetValueOrDefault(uc);

    /// <summary>
    /// The switch from the configuration is checked here, not in LoadRankItemInfo.
    /// </summary>
    public static void OnRankItemPackagClick(string? heroId)
    {
        if (canBuyHeroPowerUpPack) LoadRankItemInfo(heroId, open: true);
    }

    public static void LoadRankItemInfo(string? heroId, bool open)
    {
        // Without a known unit, the info and s_heroId stay as they were.
        if (string.IsNullOrEmpty(heroId) || HeroMgr.GetDef(heroId) is not { } unit) return;
        var info = S.s_rankItemInfo;
        var shop = PremiumShopMgr.Instance;
        info.title = UIUtility.Format(UIUtility.GetLocal("PREMIUM/HERO_POWER_UP_PACK"), UIUtility.GetLocal(unit.DisplayName));
        info.packages = [];
        // Kept because the buy callback receives no unit, yet BuyItem needs one.
        S.s_heroId = heroId;
        // Without an offer for the class or a chest record for the unit, no dialog opens and the
        // package list stays empty.
        if (GetInfo(unit.unitClass) is not { } offer || shop.GetChestPackageRecord(heroId) is not { } record) return;
        info.endTimer = PremiumShopMgr.GetChestPackageRecordLeftTime(shop.m_chestPackageTriggers[heroId], offer.activeHour);
        foreach (var packageId in (string[])[offer.PackageId1, offer.PackageId2])
        {
            // A package for which Add returns null is left out, and the other one is still
            // offered.
            if (info.Add(packageId, HandleHeroPowerItemBuy) is not { } detail) continue;
            // Each package is marked by itself: once PackageId1 is in the record it shows as sold
            // out, while PackageId2 stays unmarked.
            detail.hasSoldOut = record.packagePurchased.Contains(packageId);
            detail.heroId = heroId;
        }
        if (open) GameUI.OpenDialog("PromotionRankItem", info);
    }

    public static void HandleHeroPowerItemBuy(string id, string? context)
    {
        var shop = PremiumShopMgr.Instance;
        // Removing first keeps one subscription, however many purchases are started before a
        // reply.
        shop.PowerUpPackageBuyRsp -= OnBuyEnd;
        shop.PowerUpPackageBuyRsp += OnBuyEnd;
        shop.BuyItem(id, s_heroId);
    }

    public static void OnBuyEnd(bool success, string? packageId)
    {
        PremiumShopMgr.Instance.PowerUpPackageBuyRsp -= OnBuyEnd;
        // Reads the record again after either outcome, without opening a second dialog; only a
        // success refreshes the one on screen.
        LoadRankItemInfo(s_heroId, open: false);
        if (success) S.s_rankItemInfo.TriggerRefresh();
    }
}
