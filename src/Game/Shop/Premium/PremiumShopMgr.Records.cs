/*
 * Tracks what the player has bought in the premium shop and derives from it the time and stock
 * that are left. UpdateShop replaces records and discounts, then tells the listeners. CalcLeftTime
 * turns a record's time into the end of its period, and StockLeft subtracts purchases only while
 * that period runs: with 1 of 3 bought it gives 2, and 3 again afterwards.
 */
namespace Quarnel;

public sealed partial class PremiumShopMgr
{
    /// <summary>The time left of a period that never ends.</summary>
    public const int FOR_EVER = int.MaxValue;
    public const string DAILY_NOTICE = "DailyPackage";

    const int ENDLESS_YEARS = 51;

    readonly Dictionary<string, PremiumRecord> premiumRecords = [];
    bool m_shopDataUpdated;

    public void UpdateShop(List<PremiumRecord>? records, List<PremiumShopDiscount>? discounts)
    {
        premiumRecords.Clear();
        foreach (var record in records ?? []) premiumRecords[record.packageId] = record;
        SetDiscounts(discounts ?? []);
        m_shopDataUpdated = true;
        Log.Info("Premium Shop Data Updated.");
        // Listeners are told after records, discounts and the flag are in place, so they can read
        // the new values at once. In the Init state the ready signal and the preset package are
        // left out.
        if (m_sm.State != State.Init)
        {
            PremiumDataReady?.Invoke(true);
            OpenPreSetPackage();
        }
        PremiumUpdateRsp?.Invoke();
        QIap.UpdateStorePromotion();
    }

    public PremiumRecord? GetPremiumRecord(string packageId) => premiumRecords.GetValueOrDefault(packageId);

    public int GetCategoryAvailableCount(string category)
    {
        var sharing = GetPremiumPackages().FindAll(one => one.category == category && one.stockType == ShopStockType.ShopStockCategory);
        if (sharing.Count == 0) return 0;
        var bought = sharing.Sum(package => GetPremiumRecord(package.packageId)?.count ?? 0);
        // The packages share one stock, read from the last of them: with a stock of 5 and
        // purchases of 2 and 1, 2 are left.
        return Math.Max(0, sharing[^1].stock - bought);
    }

    /// <summary>Seconds until the package's period is over; below 0 afterwards.</summary>
    public static int CalcLeftTime(ResPremiumPackage premiumPackage, PremiumRecord? record)
    {
        if (record is null || record.time == 0) return 0;
        var periods = premiumPackage.refreshTime;
        if (premiumPackage.timeUnit == GameDate.Year && periods >= ENDLESS_YEARS) return FOR_EVER;
        var start = QUtility.MsToUserLocalTime(record.time).Date.AddMilliseconds(500);
        // Weeks, months and years end on calendar bounds: one week bought on a Wednesday gets 7 -
        // 3 = 4 days and ends on Sunday, and one month ends on the first of the next.
        DateTime? end = premiumPackage.timeUnit switch
        {
            GameDate.Day => start.AddDays(periods),
            GameDate.Week => start.AddDays(7 * periods - (int)start.DayOfWeek),
            GameDate.Month => new DateTime(start.Year, start.Month, 1).AddMonths(periods),
            GameDate.Year => new DateTime(start.Year, 1, 1).AddYears(periods),
            >= GameDate.Monday and <= GameDate.Sunday => start.AddDays(7 * periods),
            _ => null,
        };
        return end is null ? 0 : (int)(end.Value - QUtility.UserNow).TotalSeconds;
    }

    /// <summary>
    /// Without a local player the comparison with null is false, so only what is free can be
    /// afforded.
    /// </summary>
    public static bool CanAfford(int price, GameThing currency) => price <= 0 || PlayerMgr.GetLocalPlayer()?.GetAmount(currency) >= price;

    /// <summary>What was bought in a period that is over no longer counts.</summary>
    static int StockLeft(ResPremiumPackage package, PremiumRecord? record) =>
        package.stock >= 0 && CalcLeftTime(package, record) > 0 ? Math.Max(0, package.stock - record!.count) : package.stock;

    void OpenPreSetPackage()
    {
        if (m_preOpPackageId is not { Length: > 0 } packageId) return;
        // Cleared before the check, so the request is used up even if the package is unknown or
        // sold out.
        m_preOpPackageId = null;
        if (GetDetail(packageId) is { soldOut: false }) ShowDetail(packageId);
    }
}
