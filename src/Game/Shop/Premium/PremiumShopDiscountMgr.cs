/*
 * Reads the discount sheet into lists held in the World's shared state and answers lookups on
 * them. GetDiscounts loads on first use, and GetDiscount and GetPackageIdByProductId go through
 * it, so they need no set-up call. ShowHide answers from the ids that an earlier load has
 * collected. Whether a discount is running is not known here: PremiumShopMgr keeps that from the
 * server's list.
 */
namespace Quarnel;

/// <summary>A package that replaces another for a while, and the products that carry its lower price.</summary>
public sealed class ResPremiumShopDiscount
{
    public string packageId { get; set; } = "";
    public string hidePackageId { get; set; } = "";
    public string appleProductId { get; set; } = "";
    public string googleProductId { get; set; } = "";
    public string steamProductId { get; set; } = "";
    public string facebookProductId { get; set; } = "";
    public string webglbookProductId { get; set; } = "";
    public string samsungProductId { get; set; } = "";
    public string amazonProductId { get; set; } = "";
    public string winStoreProductId { get; set; } = "";
    public int price { get; set; }

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        var prefix = GameCore.Configuration.Get("ProductIdPrefix", "");
        // The prefix goes before the product columns alone. With a prefix of "Test " the Apple id
        // is read from "Test Discount Apple Product Id", while Package Id, HidePackage and Price
        // keep their plain names.
        string ProductId(string column) => sheet.GetString(tab, prefix + column, row, "");

        packageId = sheet.GetString(tab, "Package Id", row, "");
        hidePackageId = sheet.GetString(tab, "HidePackage", row, "");
        appleProductId = ProductId("Discount Apple Product Id");
        googleProductId = ProductId("Discount Google Product Id");
        steamProductId = ProductId("Discount Steam Product Id");
        facebookProductId = ProductId("Discount Facebook Product Id");
        webglbookProductId = ProductId("Discount webgl Product Id");
        samsungProductId = ProductId("Discount Samsung Product Id");
        amazonProductId = ProductId("Discount Amazon Product Id");
        winStoreProductId = ProductId("Discount WinStore Product Id");
        price = sheet.GetInt(tab, "Price", row, 99);
    }
}

/// <summary>The discounts that there can be. Which of them run, the server says.</summary>
public static class PremiumShopDiscountMgr
{
    sealed class Shared
    {
        /// <summary>
        /// Null means that the sheet has not been read; an empty list means that it was read and
        /// had no rows.
        /// </summary>
        public List<ResPremiumShopDiscount>? s_resDiscounts;
        public readonly List<string> s_discountPackages = [];
    }
    static Shared S => World.State<Shared>();

    const string SHEET = "PremiumShopDiscount";

    public static void LoadFromDesignSheet()
    {
        if (S.s_resDiscounts is not null) return;
        // Set before the rows are read, as this is the mark that makes later calls return at once
        // and keeps rows from being added twice.
        S.s_resDiscounts = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var discount = new ResPremiumShopDiscount();
            discount.LoadFrom(sheet, SHEET, row);
            S.s_resDiscounts.Add(discount);
            S.s_discountPackages.Add(discount.packageId);
        }
    }

    public static List<ResPremiumShopDiscount> GetDiscounts()
    {
        LoadFromDesignSheet();
        return S.s_resDiscounts!;
    }

    /// <summary>
    /// A package id that stands in two rows gives the first; an unknown one gives null.
    /// </summary>
    public static ResPremiumShopDiscount? GetDiscount(string packageId) => GetDiscounts().Find(row => row.packageId == packageId);

    public static string? GetPackageIdByProductId(string productId) =>
        GetDiscounts().Find(row => row.googleProductId == productId)?.packageId;

    public static bool ShowHide(string packageId) => S.s_discountPackages.Contains(packageId);
}
