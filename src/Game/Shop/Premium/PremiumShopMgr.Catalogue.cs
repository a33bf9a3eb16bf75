/*
 * Holds the catalogue of packages and finds them by package id, store product id, VIP level or
 * weekday. LoadDesignSheet turns each sheet row into one package and PackageStorage.Add enters it
 * in the indexes, while s_packages keeps the loaded storages and says through GetDataSet which one
 * applies. The indexes share the package objects, so a change made through one lookup, such as
 * preBuyContext, is seen through the others. Entries keep the order of the sheet, which settles
 * the searches that can match several packages.
 */
using Packages = System.Collections.Generic.OrderedDictionary<string, Quarnel.ResPremiumPackage>;

namespace Quarnel;

public sealed partial class PremiumShopMgr
{
    /// <summary>One variant of the catalogue, by package id and by each store's product id.</summary>
    public sealed class PackageStorage
    {
        public readonly Packages resPremiumPackages = [], resGooglePremiumPackages = [], resApplePremiumPackages = [];
        public readonly Packages resSteamPremiumPackages = [], resFacebookPremiumPackages = [], reswebglPremiumPackages = [];
        public readonly Packages resSamsungPremiumPackages = [], resAmazonPremiumPackages = [], resWinStorePremiumPackages = [];

        /// <summary>The first package of an id keeps it.</summary>
        public void Add(ResPremiumPackage package)
        {
            // TryAdd leaves the earlier entry alone, and each index decides for itself. If two
            // rows share a package id but have Google ids a and b, the package id finds the first
            // row and b still finds the second.
            resPremiumPackages.TryAdd(package.packageId, package);
            AddTo(resGooglePremiumPackages, package.googleProductId);
            AddTo(resApplePremiumPackages, package.appleProductId);
            AddTo(resSteamPremiumPackages, package.steamProductId);
            AddTo(resFacebookPremiumPackages, package.facebookProductId);
            AddTo(reswebglPremiumPackages, package.webglProductId);
            AddTo(resSamsungPremiumPackages, package.samsungProductId);
            AddTo(resAmazonPremiumPackages, package.amazonProductId);
            AddTo(resWinStorePremiumPackages, package.winStoreProductId);

            void AddTo(Packages store, string productId)
            {
                // An empty id means no product in that store. Entered, the first such package
                // would claim the empty key.
                if (productId != "") store.TryAdd(productId, package);
            }
        }
    }

    /// <summary>
    /// Asked anew at each use, so that a change of data set takes effect at the next lookup.
    /// </summary>
    static PackageStorage Catalogue => S.s_packages.GetDataSet();

    public static void LoadPremiumShopFromDesignSheets() => S.s_packages.Load("PremiumShop", LoadDesignSheet);

    public static PackageStorage LoadDesignSheet(string filename)
    {
        var storage = new PackageStorage();
        var prefix = GameCore.Configuration.Get("ProductIdPrefix", "");
        Spreadsheet.ReadRows(filename, (sheet, tab, row) =>
        {
            var package = new ResPremiumPackage();
            package.LoadFrom(sheet, tab, row, prefix);
            storage.Add(package);
        });
        return storage;
    }

    /// <summary>
    /// A new list at each call, which callers may sort or filter without disturbing the catalogue;
    /// the packages in it are the shared ones.
    /// </summary>
    public static List<ResPremiumPackage> GetPremiumPackages() => [.. Catalogue.resPremiumPackages.Values];
    public static List<ResPremiumPackage> GetPremiumPackageListWebgl() => [.. Catalogue.reswebglPremiumPackages.Values];

    /// <summary>
    /// Null and unknown ids both give null, so callers can pass on the result of another lookup
    /// unchecked, as GetPackageOfProduct does.
    /// </summary>
    public static ResPremiumPackage? GetPremiumPackage(string? packageId) => Find(Catalogue.resPremiumPackages, packageId);
    public static ResPremiumPackage? GetPremiumPackageGoogle(string id) => Find(Catalogue.resGooglePremiumPackages, id);
    public static ResPremiumPackage? GetPremiumPackageApple(string id) => Find(Catalogue.resApplePremiumPackages, id);
    public static ResPremiumPackage? GetPremiumPackageSteam(string id) => Find(Catalogue.resSteamPremiumPackages, id);
    public static ResPremiumPackage? GetPremiumPackageFacebook(string id) => Find(Catalogue.resFacebookPremiumPackages, id);
    public static ResPremiumPackage? GetPremiumPackageWebgl(string id) => Find(Catalogue.reswebglPremiumPackages, id);
    public static ResPremiumPackage? GetPremiumPackageSamsung(string id) => Find(Catalogue.resSamsungPremiumPackages, id);
    public static ResPremiumPackage? GetPremiumPackageAmazon(string id) => Find(Catalogue.resAmazonPremiumPackages, id);
    public static ResPremiumPackage? GetPremiumPackageWinStore(string id) => Find(Catalogue.resWinStorePremiumPackages, id);

    public static ResPremiumPackage? GetPremiumPackageByVip(int userVipLevel) =>
        GetPremiumPackages().Find(package => package.IsVIP && package.userVipLevel == userVipLevel);

    public ResPremiumPackage? GetDailyPackage() => GetPremiumPackages().Find(static package => IsForToday(package) && IsDaily(package));

    /// <summary>
    /// Compared by name, so the two enums need not number their days alike. Units such as Day or
    /// Month match no weekday and give false.
    /// </summary>
    static bool IsForToday(ResPremiumPackage package) => package.timeUnit.ToString() == QUtility.UserNow.DayOfWeek.ToString();

    /// <summary>
    /// The case counts: an id with "Daily" is not matched.
    /// </summary>
    static bool IsDaily(ResPremiumPackage package) => package.packageId.Contains("daily");

    static ResPremiumPackage? Find(Packages packages, string? id) => id is null ? null : packages.GetValueOrDefault(id);
}
