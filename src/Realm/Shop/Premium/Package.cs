using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>A row of the premium shop's catalogue.</summary>
sealed record Package(SheetRow Row)
{
    const int HUNDREDTHS = 100;

    public static IEnumerable<Package> All => Design.Rows("PremiumShop").Select(row => new Package(row));

    public string Id => Row["Package Id"];
    public string Category => Row["Category"];
    public GameThing Currency => Enum.Parse<GameThing>(Row["Currency"]);
    public bool IsCash => Currency == GameThing.GameCashCurrency;
    public int Stock => Row.Int("Stock");
    public bool SharesStock => Row["Stock Type"] == nameof(ShopStockType.ShopStockCategory);
    public GameDate TimeUnit => Enum.Parse<GameDate>(Row["Time Unit"]);
    public int Rank => Row.Int("VIP Level");

    /// <summary>Its row of the discounts, if it is only sold as one.</summary>
    public SheetRow? Discount => Design.Find("PremiumShopDiscount", Id);

    public int Acorns => (Discount ?? Row).Int("Price") / HUNDREDTHS;

    public IEnumerable<GameThingInfo> Things => ThingsOf(Row, slot => !IsShared(slot));
    public IEnumerable<GameThingInfo> Shares => ThingsOf(Row, IsShared);

    /// <exception cref="Refusal">There is none.</exception>
    public static Package Of(string id) => new(Design.Find("PremiumShop", id) ?? throw new Refusal(ErrorCode.PREMIUM_SHOP_PACKAGE_NOT_FOUND));

    /// <summary>What stands in a row's columns "Thing 1", "Thing Id 1", "Thing Count 1" and so on.</summary>
    public static IEnumerable<GameThingInfo> ThingsOf(SheetRow row, Func<int, bool>? isWanted = null) =>
        Loot.RewardsOf(row, "Thing ", "Thing Id ", "Thing Count ", isWanted);

    /// <summary>The day on which the stock returns that was first touched on that day.</summary>
    public DateOnly EndOfPeriod(DateOnly start)
    {
        var periods = Row.Int("Refresh Time");
        return TimeUnit switch
        {
            GameDate.Day => start.AddDays(periods),
            GameDate.Week => start.AddDays(Calendar.WEEK * periods - (int)start.DayOfWeek),
            GameDate.Month => new DateOnly(start.Year, start.Month, 1).AddMonths(periods),
            GameDate.Year => new DateOnly(start.Year, 1, 1).AddYears(periods),
            _ => start.AddDays(Calendar.WEEK * periods),
        };
    }

    bool IsShared(int slot) => Row["Requirement"] == nameof(Requirement.InAlliance) && Row.List("Alliance Share").Contains($"{slot}");
}
