/*
 * Hands the list of offers to the common UI and runs the dialog for offers of the road. Launch
 * subscribes to the shop and, if there is a player, asks for its data; after the first reply
 * OnFrame looks for changes every 1.5 seconds. A tap on a road offer leads through OpenPveShop and
 * a shop update to HandlePveUpdateEnd, which opens the dialog. Until then m_focusId carries the
 * chosen offer, and later refreshes build the same m_info from it.
 */
namespace Quarnel;

/// <summary>Keeps the town's list of running offers, and opens those that the road has brought.</summary>
public sealed partial class PromotionShopMgr : Component, IUICommonPromotionInfoProvider
{
    sealed class Shared { public PromotionShopMgr? s_instance; }
    static Shared S => World.State<Shared>();

    const float LOOK_AGAIN_AFTER = 1.5f;
    const string ROAD = "PVE_", TIMELY = "TT_";

    readonly UIPromotionPackagesInfo m_info = new();
    bool m_firstTimeInit, m_showLastTime = true;
    /// <summary>
    /// The id of the road offer opened last, or -1 after a timely offer, which keeps OnBuyEnd from
    /// rebuilding the road's dialog.
    /// </summary>
    int m_focusId;
    float m_nextLook;
    Player? m_listenedTo;
    /// <summary>
    /// The shop that Launch subscribed to, kept so that StopListening detaches from that same
    /// object even if Shop returns another by then.
    /// </summary>
    PremiumShopMgr? m_shop;

    public event Action? OnBuffInfoUpdate;

    /// <summary>
    /// Creates the component on first use, and again if OrNone finds nothing usable in the kept
    /// one.
    /// </summary>
    public static PromotionShopMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("PromotionShopMgr").Add<PromotionShopMgr>());

    static PremiumShopMgr Shop => PremiumShopMgr.Instance;

    public void Launch()
    {
        // Launch may run again: OnFrame then pauses until a new reply, and the old handlers go
        // before new ones are added.
        m_firstTimeInit = false;
        StopListening();
        m_shop = Shop;
        m_shop.PremiumBuyRsp += OnTotalBuyEnd;
        m_shop.PremiumUpdateRsp += HandleFirstTimeInit;
        // Sent after subscribing, so that the reply finds its handler.
        if (PlayerMgr.GetLocalPlayer() is not null) PlayerMessage.SendPremiumShopUpdateReq("");
        InitConfig();
    }

    public void HandlePveTapCallback(string? id) => HandlePveTapCallback(id, showLastTime: true);

    public void HandlePveTapCallback(string? id, bool showLastTime)
    {
        // Both "PVE_12" and a plain "12" give 12; null or other text ends in the error.
        if (int.TryParse(id?.Replace(ROAD, ""), out var number)) OpenPveShop(number, showLastTime);
        else Log.Error($"\"{id}\" names no offer of the road: it should be {ROAD} and the id of a row of CampaignFinishTrigger.");
    }

    public void HandleTtTapCallback(string? id)
    {
        m_focusId = -1;
        Shop.PremiumDataReady -= HandlePveUpdateEnd;        // an offer of the road that is still on its way is no longer wanted
        if (id is not null) Shop.ShowDetail(id.Replace(TIMELY, ""));
    }

    public void OpenPveShop(int id, bool showLastTime)
    {
        m_focusId = id;
        m_showLastTime = showLastTime;
        Shop.PreOpenPromotionShop();
        // Removing first leaves a single subscription when a second offer is tapped before the
        // first reply. The dialog then shows the offer tapped last.
        Shop.PremiumDataReady -= HandlePveUpdateEnd;
        Shop.PremiumDataReady += HandlePveUpdateEnd;
        PlayerMessage.SendPremiumShopUpdateReq("pve_node_tap");
    }

    public void UpdateBuffsCommon()
    {
        ListenTo(PlayerMgr.GetLocalPlayer());
        GameUI.Common.OrNone()?.SetCommonPromotion(this);
    }

    public static void HandleFirstValueOnClick() => GameUI.Message(UIUtility.GetLocal("PROMOTION/FIRST_VALUE_PACK_INFO"));

    public static void HandleNewHeroDialog(Hero hero, UIHeroSummonedInfo info) => GameUI.OpenHeroSummonedDialog(info);

    /// <summary>
    /// Timely offers depend on the calendar, which Sources does not hold, so a new day has to force
    /// the rebuild.
    /// </summary>
    protected override void OnCreated() => DailyTimerMgr.Instance.onLocalDayChanged += () => m_listedFor = null;

    protected override void OnFrame()
    {
        if (!m_firstTimeInit || QUtility.realtimeSinceStartup < m_nextLook) return;
        m_nextLook = QUtility.realtimeSinceStartup + LOOK_AGAIN_AFTER;
        if (MayHaveChanged()) UpdateBuffsCommon();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        ListenTo(null);
    }

    void StopListening()
    {
        m_shop?.PremiumBuyRsp -= OnTotalBuyEnd;
        m_shop?.PremiumUpdateRsp -= HandleFirstTimeInit;
    }

    /// <summary>Each login makes a new player.</summary>
    void ListenTo(Player? player)
    {
        // For the same player nothing is done, so UpdateBuffsCommon can call this each time
        // without adding a second handler.
        if (player == m_listenedTo) return;
        m_listenedTo?.OnCampaignTrigger -= OnPveRefresh;
        m_listenedTo = player;
        player?.OnCampaignTrigger += OnPveRefresh;
    }

    void HandleFirstTimeInit()
    {
        m_firstTimeInit = true;
        UpdateBuffsCommon();
    }

    void OnTotalBuyEnd(bool val, string? packageId)
    {
        // Sources does not cover purchases. Zero makes the next frame look at once, and the null
        // below makes that look find a change.
        m_nextLook = 0;
        m_listedFor = null;
    }

    void HandlePveUpdateEnd(bool ready)
    {
        // Unsubscribes first, whatever the outcome, so that later shop updates do not open the
        // dialog again.
        Shop.PremiumDataReady -= HandlePveUpdateEnd;
        if (QNetworkClient.IsAskerGone) return;
        if (!ready)
        {
            GameUI.Message(UIUtility.GetLocal("SHOP/NOT_UPDATED_DATA"), GameUI.MessageType.Error);
            return;
        }
        BuildPveInfo();
        m_info.showLastTime = m_showLastTime;
        // The first package chooses the dialog; the pattern also covers an empty list, which gets
        // PromotionNew.
        var showsHero = m_info.packages is [var first, ..] && first.IsShowHero();
        GameUI.OpenDialog(showsHero ? "PromotionHero" : "PromotionNew", m_info);
    }

    void BuildPveInfo()
    {
        // Set before the lookup, so an unknown id leaves a general title and no packages instead
        // of those of the previous offer.
        m_info.title = "SHOP/TITLE_PROMOTION_PACKAGES";
        m_info.packages = [];
        if (CampaignTriggerMgr.GetInfo(m_focusId) is not { } trigger)
        {
            Log.Error($"Res Build PVE trigger promotion not exist:{m_focusId}");
            return;
        }
        m_info.title = trigger.title;
        m_info.endTimer = PlayerMgr.GetLocalPlayer() is { } player && player.CampaignFinishTriggers.TryGetValue(trigger.id, out var start)
            ? PremiumShopMgr.GetChestPackageRecordLeftTime(start, trigger.activeHour)
            : 0;
        m_info.Add(trigger.activePackageId1, HandlePveBuyItem);
        m_info.Add(trigger.activePackageId2, HandlePveBuyItem);
    }

    void HandlePveBuyItem(string id, string? context)
    {
        // Removed before it is added, so that several taps on buy still lead to one call of
        // OnBuyEnd.
        Shop.PremiumBuyRsp -= OnBuyEnd;
        Shop.PremiumBuyRsp += OnBuyEnd;
        Shop.BuyItem(id, null);
    }

    void OnBuyEnd(bool success, string? packageId)
    {
        Shop.PremiumBuyRsp -= OnBuyEnd;
        if (m_focusId >= 0) RefreshPveInfo();       // after a refused order, this may be the reply to a timely offer
    }

    void OnPveRefresh(int id, long timeMs)
    {
        // Only a trigger for the offer in focus rebuilds the dialog's data, while listeners to the
        // list hear of each one.
        if (id == m_focusId) RefreshPveInfo();
        OnBuffInfoUpdate?.Invoke();
    }

    void RefreshPveInfo()
    {
        BuildPveInfo();
        m_info.TriggerRefresh();
    }
}
