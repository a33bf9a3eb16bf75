/*
 * Builds the list of running offers in a fixed order: road, timely, sale, special challenge,
 * notice and, if switched on, unit power-ups. GetBuffs refills one list and notes what it was
 * built from and when its first entry ends. MayHaveChanged compares both notes with the present,
 * so that the list is rebuilt only on a reason. InitConfig has to run first for the notice and the
 * purchase limit to follow the configuration.
 */
using System.Globalization;

namespace Quarnel;

public sealed partial class PromotionShopMgr
{
    /// <summary>What the list depends on, besides purchases and the ends of its entries.</summary>
    readonly record struct Sources(Player? Player, int RoadOffers, int PowerUps, SalePromotionNetwork? Sale, bool Challenge);

    /// <summary>
    /// Null differs from any Sources value, so clearing this field forces a rebuild at the next
    /// look.
    /// </summary>
    Sources? m_listedFor;
    /// <summary>
    /// The second at which the first entry ends; long.MaxValue when the list is empty, so that time
    /// alone causes no rebuild.
    /// </summary>
    long m_nextEnd;
    readonly List<UICommonBuffInfo> m_buffInfoListCache = [];
    string noticeUrl = "", startTimeStr = "", endTimeStr = "", iconMail = "icon_mail";
    /// <summary>
    /// How many of a unit's two packages may be bought before its offer leaves the list.
    /// </summary>
    int herpPromoPackageCount = 1;

    public void InitConfig()
    {
        var config = GameCore.Configuration;
        noticeUrl = config.Get("NoticeUrl", "");
        startTimeStr = config.Get("NoticeEventStartTime", "");
        endTimeStr = config.Get("NoticeEventEndTime", "");
        iconMail = config.Get("NoticeUrlIcon", "icon_mail");
        herpPromoPackageCount = config.GetInt("HerpPromoPackageCount", 1);
    }

    /// <summary>The same list each time.</summary>
    public List<UICommonBuffInfo> GetBuffs()
    {
        m_buffInfoListCache.Clear();
        // Noted before the check for a player, so an empty list without a player also counts as
        // built and is not tried again at each look.
        m_listedFor = CurrentSources();
        m_nextEnd = long.MaxValue;
        if (PlayerMgr.GetLocalPlayer() is not { } player) return m_buffInfoListCache;
        AddRoadOffers(player);
        AddTimelyOffers();
        AddSale();
        AddSpecialChallenge();
        AddNotice();
        if (RankItemPackageMgr.canBuyHeroPowerUpPack) AddPowerUpOffers(player);
        return m_buffInfoListCache;
    }

    public static bool ParseHasBuy(List<string> hasBuy, string recordId, string heroId) => hasBuy.Contains(recordId);

    /// <summary>Building the list leaves garbage, so a resting town does without.</summary>
    bool MayHaveChanged() => noticeUrl != "" || QUtility.NowSecond >= m_nextEnd || m_listedFor != CurrentSources();

    /// <summary>
    /// Triggers enter only as counts: a new one raises its count, which makes the record differ
    /// from the one noted.
    /// </summary>
    static Sources CurrentSources()
    {
        var player = PlayerMgr.GetLocalPlayer();
        return new(player, player?.CampaignFinishTriggers.Count ?? 0, Shop.m_chestPackageTriggers.Count, SalePromotionMgr.SalePromotion,
            SpecialChallengeMgr.ShowInTopLeft && !SpecialChallengeMgr.IsEnd);
    }

    /// <summary>
    /// A package or record that is missing counts as not sold out. With a stock of 2, a count of 2
    /// is sold out while CalcLeftTime gives 3600, but not once it gives 0.
    /// </summary>
    static bool IsSoldOut(string packageId) =>
        PremiumShopMgr.GetPremiumPackage(packageId) is { } package && Shop.GetPremiumRecord(packageId) is { } record
        && record.count >= package.stock && PremiumShopMgr.CalcLeftTime(package, record) > 0;

    UICommonPromotionInfo Add(string id, string icon, int leftTime, Action<string?> onTap)
    {
        var entry = new UICommonPromotionInfo { Id = id, icon = icon, leftTime = leftTime, enterCallback = onTap };
        m_buffInfoListCache.Add(entry);
        // At second 1000, an entry with 60 left moves the end to 1060 unless another ends earlier.
        // The cast to long keeps the sum from overflowing.
        m_nextEnd = Math.Min(m_nextEnd, (long)QUtility.NowSecond + leftTime);
        return entry;
    }

    void AddRoadOffers(Player player)
    {
        if (player.CampaignFinishTriggers.Count == 0) return;
        foreach (var (id, start) in player.CampaignFinishTriggers)
        {
            if (CampaignTriggerMgr.GetInfo(id) is not { } trigger) continue;
            // One package that can still be bought is enough to keep the offer.
            if (IsSoldOut(trigger.activePackageId1) && IsSoldOut(trigger.activePackageId2)) continue;
            var left = PremiumShopMgr.GetChestPackageRecordLeftTime(start, trigger.activeHour);
            // The prefix travels with the id, as in PVE_12, and HandlePveTapCallback takes it off
            // again.
            if (left > 0) Add(ROAD + id, trigger.icon, left, HandlePveTapCallback);
        }
    }

    void AddTimelyOffers()
    {
        foreach (var trigger in TimelyTriggerMgr.GetActives())
        {
            if (trigger.activePackage == "" || IsSoldOut(trigger.activePackage)) continue;
            var now = QUtility.UserNow;
            // Cuts the last day to the length of the month: a monthEnd of 31 counts as 30 in
            // April.
            var lastDay = Math.Min(trigger.monthEnd, DateTime.DaysInMonth(now.Year, now.Month));
            // Counts to the midnight after the last day. On 10 April with a last day of 12, three
            // days are added to today's date, which gives 13 April at 0:00. Types other than
            // monthly get 0.
            var left = trigger.type == "monthly" ? (int)(now.Date.AddDays(lastDay - now.Day + 1) - now).TotalSeconds : 0;
            Add(TIMELY + trigger.activePackage, trigger.icon, left, HandleTtTapCallback);
        }
    }

    void AddSale()
    {
        // The sale is listed only while it runs and the configuration places it in the promotion
        // shop.
        if (SalePromotionMgr.CurrentResSalePromotion is not { } sale || !SalePromotionMgr.ShowSalePromotionInPromotionShop) return;
        var entry = Add("SalePromotion", sale.icon, SalePromotionMgr.LeftTime, SalePromotionMgr.OnSalePromotionClick);
        entry.redDot = SalePromotionMgr.HasUnClaimedTask;
    }

    void AddSpecialChallenge()
    {
        if (!SpecialChallengeMgr.ShowInTopLeft || SpecialChallengeMgr.IsEnd) return;
        var icon = GameCore.Configuration.Get("SpecialChallengeIcon", "icon_hc056");
        Add("SpecialChallenge", icon, SpecialChallengeMgr.RemainTime, static _ => SpecialChallengeMgr.OpenSpecialChallenge());
    }

    void AddNotice()
    {
        // While a URL is set, MayHaveChanged is true at each look, so the notice appears when its
        // start comes, though nothing else has changed.
        if (noticeUrl == "") return;
        var start = SecondOf(startTimeStr, "Convert notice event start time fail!");
        var end = SecondOf(endTimeStr, "Convert notice event end time fail!");
        var now = QUtility.NowSecond;
        if (start < now && now < end) Add("NoticeEvent", iconMail, (int)(end - now), _ => WebUtility.LoadURL(noticeUrl));
    }

    /// <summary>
    /// Empty or unreadable text gives 0. As a start, this lets the notice begin at once; as an end,
    /// it keeps the notice hidden, since now is never below 0.
    /// </summary>
    static long SecondOf(string text, string warning)
    {
        if (text == "") return 0;
        // The invariant culture makes the text mean the same date whatever language the device
        // uses.
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time)) return QUtility.ToTimestamp(time);
        Log.Warn(warning);
        return 0;
    }

    void AddPowerUpOffers(Player player)
    {
        foreach (var (heroId, start) in Shop.m_chestPackageTriggers)
        {
            if (HeroMgr.GetDef(heroId) is not { } unit || !player.HeroMgr.IsHeroSummoned(heroId)) continue;
            if (RankItemPackageMgr.GetInfo(unit.unitClass) is not { } offer) continue;
            // Gives 0, 1 or 2. With a limit of 1, the first purchase hides the offer; with a limit
            // of 2, it takes both.
            var bought = (IsBought(heroId, offer.PackageId1) ? 1 : 0) + (IsBought(heroId, offer.PackageId2) ? 1 : 0);
            var left = PremiumShopMgr.GetChestPackageRecordLeftTime(start, offer.activeHour);
            if (bought >= herpPromoPackageCount || left < 1) continue;
            Add(heroId, unit.portrait, left, RankItemPackageMgr.OnRankItemPackagClick).showIconFrame = true;
        }
    }

    /// <summary>
    /// A unit without a chest record has bought nothing.
    /// </summary>
    static bool IsBought(string heroId, string packageId) =>
        Shop.GetChestPackageRecord(heroId) is { } record && ParseHasBuy(record.packagePurchased, packageId, heroId);
}
