/*
 * Keeps the table of ranks read from a design sheet and answers questions about a given level or
 * the local player's own. The switch and the single instance live in the World's shared state.
 * While Enable is false Instance is null, and the static lookups fall back to null or a neutral
 * number. Enable therefore has to be set before Init, or no sheet is read.
 */
namespace Quarnel;

/// <summary>What the guests' ranks mean. The rank itself is the server's.</summary>
public sealed class VIPManager : Component
{
    sealed class Shared
    {
        public bool Enable;
        public VIPManager? s_instance;
    }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// The order by level matters: GetMaxVipItem takes the last entry, and GetClaimedVip walks up
    /// from the lowest.
    /// </summary>
    readonly SortedDictionary<int, ResVIPItem> resVIPDic = [];

    public static bool Enable { get => S.Enable; set => S.Enable = value; }

    public static VIPManager? Instance => Enable ? S.s_instance.OrNone() ?? Node.Kept("VIPManager").Add<VIPManager>() : null;

    static int CurrentLevel => PlayerMgr.GetLocalPlayer()?.UserVipLevel ?? 0;

    public static void Init() => Instance?.LoadDesignSheet("VIP");

    public void LoadDesignSheet(string name) => Spreadsheet.ReadRows(name, (sheet, tab, row) =>
    {
        var item = new ResVIPItem();
        item.LoadFrom(sheet, tab, row);
        // The first row of a level wins; a later duplicate, or a second load, changes nothing.
        resVIPDic.TryAdd(item.level, item);
    });

    public ResVIPItem? GetVIPItemByLevel(int level) => resVIPDic.GetValueOrDefault(level);

    public static ResVIPItem? GetVIPItem(int level) => Instance?.GetVIPItemByLevel(level);

    public static ResVIPItem? GetNextVIPItem(int level) => GetVIPItem(level + 1);

    public static ResVIPItem? GetCurrentVIPItem() => GetVIPItem(CurrentLevel);

    public static ResVIPItem? GetMaxVipItem() => Instance?.resVIPDic.Values.LastOrDefault();

    /// <summary>The lowest rank whose gift still waits, or else the player's own.</summary>
    public static ResVIPItem? GetClaimedVip() =>
        Instance?.resVIPDic.Values.FirstOrDefault(static item => item.level == CurrentLevel || item.CanClaim());

    public static float GetRuneUnbindDiscount() => GetCurrentVIPItem()?.runeUnbindDiscount ?? 1;

    /// <summary>
    /// The discount is the share still paid: 200 at 0.9 costs 180. A share of 0 or less means no
    /// discount. Halves round to the even number, so 2.5 becomes 2.
    /// </summary>
    public static int GetResourcesPrice(int price) =>
        GetCurrentVIPItem() is { resourcesDiscount: > 0 } item ? (int)MathF.Round(price * item.resourcesDiscount) : price;

    public static int GetFoodLimitTimes(int vipLevel) => GetVIPItem(vipLevel)?.foodLimitAdded ?? 0;

    public static int GetTreasureFreshTimes() => GetCurrentVIPItem()?.treasureFreshTimes ?? 0;

    /// <summary>
    /// The match is exact, so a discount has to be the very float written here; a value slightly
    /// off gives an empty text.
    /// </summary>
    public static string GetDiscountDesc(float discount) => discount switch
    {
        0.8f => UIUtility.GetLocal("PREMIUM/EIGHT_PERCENT_OFF"),
        0.85f => UIUtility.GetLocal("PREMIUM/EIGHTFIVE_PERCENT_OFF"),
        0.9f => UIUtility.GetLocal("PREMIUM/TEN_PERCENT_OFF1"),
        0.95f => UIUtility.GetLocal("PREMIUM/NINEFIVE_PERCENT_OFF"),
        _ => "",
    };

    public static void ShowVipInfoDialogs() => GameUI.OpenDialog("DialogVIP");

    public static void OnSalePromotionClick(string? text) => GameUI.OpenDialog("SalePromotion");

    /// <summary>
    /// Makes the next read of Instance find this component instead of adding another.
    /// </summary>
    protected override void OnCreated() => S.s_instance = this;
}
