/*
 * Keeps the last sale reply and the second it came, and works out from these whether the sale runs
 * and for how long. LeftTime, Tasks, CurrentResSalePromotion and Theme ask IsActive, so they turn
 * to 0 or null without a timer when the time is up. HandleSalePromotionRsp replaces the sale,
 * while HandleSalePromotionReward only deals with what was claimed.
 */
namespace Quarnel;

/// <summary>The running sale, in which buying and spending gems count for tasks.</summary>
public static class SalePromotionMgr
{
    sealed class Shared
    {
        public SalePromotionNetwork? SalePromotion;
        /// <summary>
        /// Stays 0 until the first reply, and IsActive rejects anything below 1.
        /// </summary>
        public int s_updateTime;
        public Action? OnSalePromotionUpdated;
    }
    static Shared S => World.State<Shared>();

    const string SALE_PROMOTION_THEME_KEY = "SalePromotionTheme";

    /// <summary>
    /// The handlers are kept in the World's state, along with the sale they are told about.
    /// </summary>
    public static event Action? OnSalePromotionUpdated { add => S.OnSalePromotionUpdated += value; remove => S.OnSalePromotionUpdated -= value; }

    public static SalePromotionNetwork? SalePromotion { get => S.SalePromotion; set => S.SalePromotion = value; }

    /// <summary>
    /// A sale with 600 seconds left that came at second 1000 runs through 1599; at 1600 it is over.
    /// It also needs a row in the sheet.
    /// </summary>
    public static bool IsActive =>
        SalePromotion is { } sale && S.s_updateTime >= 1 && SecondsPassed < sale.leftTime && MgrResSalePromotion.Get(sale.id) is not null;

    /// <summary>
    /// For that same sale, second 1200 gives 600 - 200 = 400.
    /// </summary>
    public static int LeftTime => IsActive ? SalePromotion!.leftTime - SecondsPassed : 0;
    public static List<SalePromotionTaskData>? Tasks => IsActive ? SalePromotion!.tasks : null;
    /// <summary>
    /// False when no sale runs, since Tasks is null then.
    /// </summary>
    public static bool HasUnClaimedTask => Tasks?.Exists(static task => task.state == SalePromotionTaskState.SPT_COMPLETE) ?? false;
    public static ResSalePromotion? CurrentResSalePromotion => IsActive ? MgrResSalePromotion.Get(SalePromotion!.id) : null;
    public static bool ShowSalePromotionInEventArea => Place == "EventArea";
    public static bool ShowSalePromotionInPromotionShop => Place == "PromotionShop";

    public static string? Theme => IsActive && Settings.Has(SALE_PROMOTION_THEME_KEY) ? Settings.Text(SALE_PROMOTION_THEME_KEY) : null;

    static int SecondsPassed => QUtility.NowSecond - S.s_updateTime;
    static string Place => GameCore.Configuration.Get("WhereIsSalePromotion", "");

    public static void DeleteTheme() => Settings.Delete(SALE_PROMOTION_THEME_KEY);

    public static void HandleSalePromotionRsp(MsgSalePromotionRsp? rsp)
    {
        // A null reply clears the sale; listeners are still told, and the saved theme is deleted
        // below.
        SalePromotion = rsp?.salePromotion;
        S.s_updateTime = QUtility.NowSecond;
        S.OnSalePromotionUpdated?.Invoke();
        // Only a sale with a row and a theme that is not empty saves one; otherwise the theme of
        // an earlier sale is removed.
        if (SalePromotion is { } sale && MgrResSalePromotion.Get(sale.id) is { theme: not "" } row)
        {
            Settings.Set(SALE_PROMOTION_THEME_KEY, row.theme);
            Settings.Save();
        }
        else DeleteTheme();
    }

    public static void HandleSalePromotionReward(MsgSalePromotionClaimRsp? rsp)
    {
        if (rsp is null) return;
        var gains = new UIGameThingGainsSnapshot
        {
            title = "SALE_PROMOTION_REWARD_CONFIRM_TITLE",
            desc = "SALE_PROMOTION_REWARD_CONFIRM_DESC",
            items = [.. rsp.rewards.Select(static reward => UIGameThingGainInfo.Of(reward, playerIsUpdated: true))],
        };
        var units = new List<UIChestItemInfo>();
        foreach (var reward in rsp.rewards)
        {
            // Rewards without a unit appear only in the gains dialog; units are also enlisted and
            // go to ChestGetRewards.
            if (reward.unit is null) continue;
            HeroMgr.Enlist(reward);
            // The empty entry goes in first, and the next call fills it in place through
            // units[^1].
            units.Add(new());
            SnapshotUtility.GtToCombatReward(reward, units[^1]);
        }
        if (units.Count > 0) ItemMgr.ChestGetRewards(units);
        GameUI.OpenDialog("GameThingGains", gains);
    }

    public static void OnSalePromotionClick(string? str = null)
    {
        if (IsActive) GameUI.OpenDialog("SalePromotion");
        else Log.Warn("Try to trigger sale promotion but it is not actived.");
    }
}
