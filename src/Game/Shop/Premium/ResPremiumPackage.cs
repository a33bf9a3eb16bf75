/*
 * Describes one package of the premium shop, from its row in the design sheet to the price and
 * texts that the player sees. LoadFrom fills the fields from the sheet; Update and UpdateDiscount
 * later attach the store's products, and Update overwrites the sheet's price with the product's.
 * Shown prices and texts are worked out on each read from the product, the shared display switch
 * and the discount state in PremiumShopMgr.
 */
namespace Quarnel;

/// <summary>A bundle of things that the premium shop sells.</summary>
public sealed class ResPremiumPackage
{
    sealed class Shared { public bool s_displayStoreLoc; }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// A row without a price gets this one, since 0 would make the package free in
    /// PremiumShopMgr.CanAfford.
    /// </summary>
    const int UNAFFORDABLE = 999999;
    const string CONSUMABLE = "Consumable";

    public string packageId = "", icon = "", category = "";
    public int userVipLevel;
    public Requirement requirement;
    public string dialogName = "";
    public int displayOrder;
    public string name = "", qty = "", desc = "";
    public GameThing currency;
    public int price = UNAFFORDABLE, PriceTollet = UNAFFORDABLE;
    public string promotion = "";
    public ShopStockType stockType;
    public int stock;               // in each period; below 0 without end
    public int refreshTime;
    public GameDate timeUnit = GameDate.Year;
    public string appleProductId = "", googleProductId = "", steamProductId = "", facebookProductId = "";
    public string webglProductId = "", samsungProductId = "", amazonProductId = "", winStoreProductId = "";
    public List<GameThingInfo> things = [], allianceShares = [];
    public string appleProductType = CONSUMABLE, googleProductType = CONSUMABLE, steamProductType = CONSUMABLE;
    public string facebookProductType = CONSUMABLE, webglProductType = CONSUMABLE, gindrelProductType = CONSUMABLE;
    public string samsungProductType = CONSUMABLE, amazonProductType = CONSUMABLE;
    public string availabilityLocTag = "";
    public string? preBuyContext;
    public float fakeDiscountParam = 1;
    public bool enableFirstPurchase;
    /// <summary>
    /// Has to be 2 or more for HasFirstPurchaseBonus, so the default of 1 gives no bonus even when
    /// enableFirstPurchase is set.
    /// </summary>
    public int firstPurchaseParam = 1;

    QIap.Product? m_product, m_discountProduct;
    string? m_productStore;

    public static bool DisplayStoreLoc { set => S.s_displayStoreLoc = value; }

    public bool IsCash => currency == GameThing.GameCashCurrency;
    /// <summary>
    /// A package sold for game currency needs no store product, but a cash package cannot be used
    /// until Update has brought one.
    /// </summary>
    public bool IsValid => !IsCash || m_product is not null;
    public QIap.Product? Product => m_product;
    /// <summary>
    /// Stays set when the discount is no longer available; RealProduct asks for that on each read
    /// and tells what applies now.
    /// </summary>
    public QIap.Product? DiscountProduct => m_discountProduct;
    public string? Store => m_productStore;

    /// <summary>The product that a purchase would use now.</summary>
    public QIap.Product? RealProduct =>
        m_discountProduct is not null && PremiumShopMgr.Instance.CheckDiscountAvailable(packageId) ? m_discountProduct : m_product;

    public string FormattedPrice => PriceOf(m_product);
    /// <summary>
    /// Follows RealProduct and so shows the discount price while the discount is available, whereas
    /// FormattedPrice keeps to the regular product.
    /// </summary>
    public string RealFormattedPrice => PriceOf(RealProduct);
    public string LocalizedName => StoreTextOr(m_product?.title, name);
    public string LocalizedDesc => StoreTextOr(m_product?.description, desc);
    /// <summary>
    /// An empty tag gives an empty text and is not looked up.
    /// </summary>
    public string LocalizedQTY => qty == "" ? "" : UIUtility.GetLocal(qty);
    public bool IsHeroSkin => category == "skins";
    public bool IsVIP => category == "vip";
    public bool IsPromoPackage => category == "Promo";
    /// <summary>
    /// Looks at the first thing alone: a boost further down the list does not count, and an empty
    /// list gives false.
    /// </summary>
    public bool IsDailyBoost => things is [{ thing: GameThing.GameDailyBoost }, ..];

    /// <summary>Whether the local player would get its contents several times.</summary>
    public bool HasFirstPurchaseBonus =>
        enableFirstPurchase && firstPurchaseParam >= 2 && PlayerMgr.GetLocalPlayer() is { firstPurchase: true };

    /// <summary>What it promises comes in letters.</summary>
    public bool ComesByPost => things.Exists(static thing =>
        thing.thing is GameThing.GamePerpetualPackage or GameThing.GameMonthlyPackage || thing.key == MgrResLevelPackage.Item);

    public bool IsPerpetualPackage() => things.Exists(static thing => thing.thing == GameThing.GamePerpetualPackage);

    public void Update(QIap.Product? product, string store)
    {
        // A null product leaves the earlier product, store and price in place.
        if (product is null) return;
        m_product = product;
        m_productStore = store;
        price = product.price;
    }

    /// <summary>
    /// Null does not take a discount product away; the former one stays.
    /// </summary>
    public void UpdateDiscount(QIap.Product? discountProduct) => m_discountProduct = discountProduct ?? m_discountProduct;

    public override string ToString() => m_product is null
        ? UIUtility.Format("[PremiumPackage: {0}]", packageId)
        : UIUtility.Format("[PremiumPackage: {0} StoreId={1}({2})]", packageId, m_product.id, m_productStore);

    /// <summary>
    /// Call it once on a new object, because things are appended to both lists and a second load
    /// would double them. The prefix goes before the Apple and Google column names only.
    /// </summary>
    public void LoadFrom(Spreadsheet sheet, string tab, int row, string productIdPrefix)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");

        packageId = Text("Package Id");
        icon = Text("Icon");
        category = Text("Category");
        userVipLevel = sheet.GetInt(tab, "VIP Level", row, 0);
        requirement = sheet.GetEnum(tab, "Requirement", row, Requirement.NoRequirement);
        dialogName = Text("DialogName");
        displayOrder = sheet.GetInt(tab, "Display Order", row, 0);
        name = Text("LocTagName");
        qty = Text("LocTagQTY");
        desc = Text("LocTagDesc");
        currency = sheet.GetEnum(tab, "Currency", row, GameThing.GameNone);
        price = sheet.GetInt(tab, "Price", row, UNAFFORDABLE);
        PriceTollet = sheet.GetInt(tab, "Price Tollet", row, UNAFFORDABLE);
        promotion = Text("Promotion");
        stockType = sheet.GetEnum(tab, "Stock Type", row, ShopStockType.ShopStockPackage);
        stock = sheet.GetInt(tab, "Stock", row, 0);
        refreshTime = sheet.GetInt(tab, "Refresh Time", row, 0);
        timeUnit = sheet.GetEnum(tab, "Time Unit", row, GameDate.Year);
        appleProductId = Text(productIdPrefix + "Apple Product Id");
        googleProductId = Text(productIdPrefix + "Google Product Id");
        steamProductId = Text("Steam Product Id");
        facebookProductId = Text("Facebook Product Id");
        webglProductId = Text("Web Product Id");
        samsungProductId = Text("Samsung Product Id");
        amazonProductId = Text("Amazon Product Id");
        winStoreProductId = Text("WinStore Product Id");
        availabilityLocTag = Text("Availability");
        fakeDiscountParam = sheet.GetFloat(tab, "Fake Discount Param", row, 1);
        enableFirstPurchase = sheet.GetBool(tab, "EnableFirstPurchase", row, false);
        firstPurchaseParam = sheet.GetInt(tab, "FirstPurchaseParam", row, 1);

        // Lists the numbers of the things meant for the alliance: "2;3" sends Thing 2 and Thing 3
        // to allianceShares. Without the alliance requirement it is empty, and everything goes to
        // things.
        var shared = requirement == Requirement.InAlliance ? Text("Alliance Share").Split(';') : [];
        // Columns are counted from 1 until a heading is missing, so a gap in the numbering hides
        // the columns after it.
        for (var number = 1; sheet.ContainsHeading($"Thing {number}"); number++)
        {
            // A column that yields no thing is skipped but still counted, so the numbers in
            // Alliance Share mean columns and not places in the list.
            if (sheet.GetThing(tab, row, number, "Thing ", "Thing Id ", "Thing Count ") is not { } thing) continue;
            // A piece that is not a number matches no column and is passed over.
            var isShared = Array.Exists(shared, piece => int.TryParse(piece, out var listed) && listed == number);
            (isShared ? allianceShares : things).Add(thing);
        }
    }

    /// <summary>
    /// Covers both a missing product and a product without a formatted price.
    /// </summary>
    static string PriceOf(QIap.Product? product) => string.IsNullOrEmpty(product?.formattedPrice) ? "N/A" : product.formattedPrice;

    /// <summary>
    /// The store's text needs both the switch and a text that is not empty; otherwise the key is
    /// looked up in the game's own texts.
    /// </summary>
    static string StoreTextOr(string? storeText, string key) =>
        S.s_displayStoreLoc && !string.IsNullOrEmpty(storeText) ? storeText : UIUtility.GetLocal(key);
}
