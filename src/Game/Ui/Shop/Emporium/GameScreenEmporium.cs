/*
 * Keeps the market screen in step with one provider at a time, which supplies the goods and raises
 * the events that the screen listens to. Opening shows a waiting sign, which goes when the data
 * are ready, while the main view appears when the fly-in ends. m_type holds the current category
 * and decides which list, store or discount tag is shown; SetContent sets it silently, a tab's
 * message through OnTabFilterChanged. Item and resource news only raise dirty flags, which OnFrame
 * turns into one refresh.
 */
namespace Quarnel;

/// <summary>The market: the premium shop's tabs, and the stores of the merchants who stand in it.</summary>
public sealed partial class GameScreenEmporium : Component, IGameScreen<IStorePremiumInforProvider>, IGameResourceUpdate, ITabListener, IPremiumShelf
{
    const string MERCHANTS = "merchants", RESOURCES = "resources", GEMS = "gems", PACKAGES = "packages";
    const string SKINS = "skins";
    const float BLUR_DELAY = 0.5f;

    public UIGameResourcePanel? resPanel;
    public Label? title;
    public Button? btnClose, btnBackFromShip;
    public UIFlyItemHelper? flyItemHelper;
    public Node? mainViewRoot, updatingRoot, PremiumPanel;
    public Panel? gemItemPanel;
    public TabManager? tab1, tab2;      // without and with the merchants' tab
    public Label[] vipDicountTag = [];
    public Grid? resRoot;

    TabManager? tabMgr;
    IStorePremiumInforProvider? m_infoProvider;
    /// <summary>
    /// Kept so that OnDisabled unsubscribes from the player that OnEnabled subscribed to, even if
    /// the local player has changed.
    /// </summary>
    Player? m_listenedTo;
    string m_type = "";
    bool m_itemDirty, m_resourceDirty;

    public string Context { get; set; } = "";

    public void OnOpen(IStorePremiumInforProvider provider)
    {
        // A provider left from an earlier opening would keep its handlers, and opening with the
        // same one again would run each twice.
        DropProvider();
        Open(provider);
    }

    public bool BeginTransitionIn()
    {
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_SHOP);
        return false;
    }

    public void HandleResourceUpdate()
    {
        SetResource(isInit: false);
        ScreenStore?.HandleResourceUpdate();
    }

    public void SetResource(bool isInit)
    {
        resPanel?.SetResource(isInit);
        m_resourceDirty = true;
    }

    protected override void OnCreated()
    {
        flyItemHelper?.OnExitScreen += () => m_infoProvider?.TurnBack();
        flyItemHelper?.OnTweenComplete += HandleFlightEnd;
        btnClose?.OnClick.Add(HandleClose);
        btnBackFromShip?.OnClick.Add(() => BacktToMainView(m_type));
    }

    /// <summary>An offer wall would stand at the gem list's left.</summary>
    protected override void OnFirstFrame()
    {
        if (gemItemPanel == null) return;
        var hasOfferwall = GameCore.Configuration.GetBool("OfferwallEnabled", true);
        // Without the offer wall the width grows by 250 (1500 to 1750) and x falls by half of
        // that, 125 (350 to 225), so a region centred on its place keeps its right edge and grows
        // leftwards.
        gemItemPanel.Node.LocalPosition = new(hasOfferwall ? 350 : 225, 0, 0);
        gemItemPanel.ClipOffset = new(85, -73);
        gemItemPanel.Width = hasOfferwall ? 1500 : 1750;
        gemItemPanel.Height = 940;
    }

    protected override void OnEnabled()
    {
        m_listenedTo = PlayerMgr.GetLocalPlayer();
        m_listenedTo?.onUserVIPLevelChanged += HandleVipLevelChanged;
        // Removed before it is added, because OnDisabled can return without unsubscribing, and the
        // next enabling would then add a second handler.
        StoreMgr.Instance.NotifyTimeMerchantUpdate -= HandleMerchantsUpdate;
        StoreMgr.Instance.NotifyTimeMerchantUpdate += HandleMerchantsUpdate;
        DailyTimerMgr.Instance.onLocalDayChanged -= OnStoreItemUpdateReq;
        DailyTimerMgr.Instance.onLocalDayChanged += OnStoreItemUpdateReq;
        SetVipDicountTag();
        Call(nameof(Blur), BLUR_DELAY);
    }

    protected override void OnDisabled()
    {
        m_listenedTo?.onUserVIPLevelChanged -= HandleVipLevelChanged;
        EndBlur();
        // While the whole UI is hidden, or the game quits, the provider and the manager
        // subscriptions stay.
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        UpdatePackageNotification(isLeaving: m_type == PACKAGES);
        DropProvider();
        StoreMgr.Instance.NotifyTimeMerchantUpdate -= HandleMerchantsUpdate;
        DailyTimerMgr.Instance.onLocalDayChanged -= OnStoreItemUpdateReq;
    }

    protected override void OnFrame()
    {
        if (m_itemDirty || m_resourceDirty) RefreshItems();
        // Cleared after the refresh, so several updates in a frame cost one refresh, and a flag
        // raised during it is dropped.
        m_itemDirty = m_resourceDirty = false;
        UpdateTimer();
    }

    void Open(IStorePremiumInforProvider provider)
    {
        m_infoProvider = provider;
        updatingRoot.Show(true);
        mainViewRoot.Show(false);
        provider.UpdateItem += HandleUpdateItem;
        provider.PremiumDataReady += HandleDataReady;
        provider.OnOpenAirShip += HandleShowAirShipView;
        provider.TurnToPremiumView += BacktToMainView;
        SetTabManager();
        SetResource(isInit: true);
        ShowShelves();
        SetContent(provider.shopTypeStr);
        // SetResource has just raised m_resourceDirty, but SetContent has already shown the list,
        // so the first frame need not refresh it again.
        m_itemDirty = m_resourceDirty = false;
        UpdateAirshipList();
    }

    void DropProvider()
    {
        if (m_infoProvider is not { } provider) return;
        provider.UpdateItem -= HandleUpdateItem;
        provider.PremiumDataReady -= HandleDataReady;
        provider.OnOpenAirShip -= HandleShowAirShipView;
        provider.TurnToPremiumView -= BacktToMainView;
        m_infoProvider = null;
    }

    void SetContent(string category)
    {
        m_type = category;
        // No message is sent, so OnTabFilterChanged does not run and the list has to be shown from
        // here.
        tabMgr?.SwitchToTab(m_type, sendMessage: false);
        ShowCurrentList();
    }

    void HandleDataReady(bool ready)
    {
        if (!ready) return;
        updatingRoot.Show(false);
        if (ScreenStore is { Node.ActiveInScene: true }) return;
        PremiumPanel.Show(true);
        SetContent(m_type);     // news from the server leave the player on the tab that he has chosen
    }

    void HandleUpdateItem(UIStoreItemPremiumInfo item) => m_itemDirty = true;

    void HandleFlightEnd(bool isInside)
    {
        if (!isInside) return;
        mainViewRoot.Show(true);
        Call(nameof(FilterAndSortItems));
    }

    void HandleClose()
    {
        mainViewRoot.Show(false);
        EndBlur();
    }

    void Blur() => UIScreenBlur.Init(Node);

    void EndBlur()
    {
        // Leaving within BLUR_DELAY, half a second, would otherwise let the pending Blur start
        // after the end.
        CancelCalls(nameof(Blur));
        UIScreenBlur.Fini(Node);
    }

    void HandleVipLevelChanged(int from, int to) => SetVipDicountTag();

    /// <summary>Guests pay less for supplies alone.</summary>
    void SetVipDicountTag()
    {
        // An open store hides the tags even under RESOURCES. Having no VIP item counts as a
        // discount of 0, which hides them too.
        var isForSupplies = m_type == RESOURCES && ScreenStore is not { Node.Active: true };
        var discount = isForSupplies ? VIPManager.GetCurrentVIPItem()?.resourcesDiscount ?? 0 : 0;
        foreach (var tag in vipDicountTag)
        {
            tag.Show(discount > 0);
            tag.Text = VIPManager.GetDiscountDesc(discount);
        }
    }

    void BacktToMainView(string type) => tabMgr?.SwitchToTab(type, sendMessage: true);

    /// <summary>The day's package is news until the player leaves its tab.</summary>
    void UpdatePackageNotification(bool isLeaving)
    {
        if (m_infoProvider?.GetDailyPackage() is not { } daily) return;
        // A new package shows the notice while the player stays; leaving notes it and clears the
        // notice; one already noted clears it as well.
        var isNew = Told.IsNew(PremiumShopMgr.DAILY_NOTICE, daily.packageId);
        if (isNew && isLeaving) Told.Note(PremiumShopMgr.DAILY_NOTICE, daily.packageId);
        tabMgr?.SetNotice(PACKAGES, isNew && !isLeaving);
    }

    // What the widgets tell.

    public void OnTabFilterChanged(string filter)
    {
        if (m_infoProvider is null) return;
        var former = m_type;
        // Set before the branches, since OpenScheduledMerchant and what it calls choose their view
        // by m_type.
        m_type = filter;
        if (filter == MERCHANTS) OpenScheduledMerchant();
        else ShowShelves();
        ShowCurrentList();
        // m_type is read again instead of filter: with no merchant due and a shopTypeStr of
        // "packages", going from packages to merchants ends on packages, so the player has not
        // left.
        UpdatePackageNotification(isLeaving: former == PACKAGES && m_type != PACKAGES);
    }

    public void PremiumItemClick(string itemId) => m_infoProvider?.ShowDetail(itemId);

    public void PremiumBuySkinItemClick(string itemId) => m_infoProvider?.BuySkinItem(itemId);

    public void OnStoreItemUpdateReq() => m_infoProvider?.SendPremiumShopUpdateReq("");
}
