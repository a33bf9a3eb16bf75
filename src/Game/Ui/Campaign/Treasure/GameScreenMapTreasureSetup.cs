/*
 * Shows the treasure's things with the prices for one and for all, and leaves the screen when the
 * time is up. OnOpen stores the provider and draws everything; while enabled, treasure and player
 * updates both lead to CheckForRefresh, which redraws things, prices and resources. Buying is left
 * to the provider, which gets HandleOnBuyFinish to call for the chest's opening.
 */
namespace Quarnel;

/// <summary>The open chest: what is in it, what it costs and how long it stays. It closes with its time.</summary>
public sealed class GameScreenMapTreasureSetup : UIReportLootBaseView, IGameScreen<IMapTreasureSetupProvider>
{
    const string COLOR_VALUE = "[FF0000]";

    public Label? labelGem, labelAllGem, activeTime;
    public Button? btnClose, btnCostOne, btnRefresh, btnCostAll;
    public UIGameResourcePanel? resPanel;
    public Picture? mapTexutre;

    IMapTreasureSetupProvider? m_infoProvider;
    GameTimer? m_gameTimer;

    public string Context { get; set; } = "";

    public void OnOpen(IMapTreasureSetupProvider provider)
    {
        // Stored first, since the three calls below work from it.
        m_infoProvider = provider;
        SetContent();
        SetActiveTime();
        SetResource();
    }

    public override void OnItemPress(IUIRewardItem? item)
    {
        // Only a tile whose id belongs to a unit of class HERO opens the hero preview, at its
        // default stars; other items get the base treatment.
        if (item is UIInventoryItemAll tile && HeroMgr.GetDef(tile.Id) is { unitClass: UnitClass.HERO } hero)
            GameUI.OpenHeroPreviewDialog(hero.id, hero.defaultStarRating);
        else base.OnItemPress(item);
    }

    protected override void OnFirstFrame()
    {
        btnClose?.OnClick.Add(HandleCloseScreen);
        // The provider is looked up at the click, so the handler also serves one that is set
        // later.
        btnCostOne?.OnClick.Add(() => m_infoProvider?.OnBuyOneClick());
        btnCostAll?.OnClick.Add(() => m_infoProvider?.OnBuyAllClick());
        btnRefresh?.OnClick.Add(MapTreasureMgr.RefreshTreasure);
    }

    protected override void OnEnabled()
    {
        activeTime.Write("");
        // Before the first OnOpen there is no provider and this changes nothing; on a later
        // enabling it starts the countdown afresh from the provider's time.
        SetActiveTime();
        MapTreasureMgr.s_showNotification = false;
        MapTreasureMgr.Instance.onMapTreasureUpdated += CheckForRefresh;
        // Without a local player nothing is subscribed here, and the screen then follows only the
        // treasure updates.
        PlayerMgr.GetLocalPlayer()?.OnPlayerDataChanged += HandleOnPlayerDataChanged;
    }

    protected override void OnDisabled()
    {
        MapTreasureMgr.Instance.onMapTreasureUpdated -= CheckForRefresh;
        PlayerMgr.GetLocalPlayer()?.OnPlayerDataChanged -= HandleOnPlayerDataChanged;
    }

    protected override void OnFrame()
    {
        if (m_gameTimer is null || QUtility.InRealtimeUpdateProgress || !m_gameTimer.Update()) return;
        var left = m_gameTimer.Remaining;
        SetupCountdown.WriteTimeLeft(activeTime, left);
        if (left > 0) return;
        // Dropped before leaving, so that later frames do not switch out again.
        m_gameTimer = null;
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
    }

    static void HandleCloseScreen() => ClientContext.Instance.SwitchOutParam(new() { BI = "screen_map_treasure_btn_back" });

    void HandleOnPlayerDataChanged(Player player) => CheckForRefresh();

    void CheckForRefresh()
    {
        if (m_infoProvider is not null) UpdateUI(m_infoProvider.GetTreasureInfos());
        SetResource();
    }

    void SetContent()
    {
        if (m_infoProvider is not { } treasure) return;
        treasure.SetBuyFinishHandler(HandleOnBuyFinish);
        UpdateUI(treasure.GetTreasureInfos());
        UIUtility.SetTexture(mapTexutre, treasure.regionMapTexture);
        mapTexutre?.Cover();
    }

    void UpdateUI(List<UITreasureThingInfo>? things)
    {
        btnRefresh.Show(MapTreasureMgr.Instance.CanRefresh());
        // Without a list the tiles and prices stay, and only the refresh button has been updated.
        if (things is null || m_infoProvider is not { } treasure) return;
        // Merging stays off because MarkBought matches tiles to things by position; joined tiles
        // would put the marks on the wrong ones.
        CreateRewards([.. things], rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true, quantityActive: true,
            boxColider: true, showIndex: false, merge: false);
        MarkBought(things);
        labelGem.Write(PriceText(treasure.PriceBuyOne, treasure.EnoughBuyOne));
        labelAllGem.Write(PriceText(treasure.PriceBuyAll, treasure.EnoughBuyAll));
        btnCostOne?.Enabled = !treasure.SellOut;
        btnCostAll?.Enabled = !treasure.SellOut;
    }

    void MarkBought(List<UITreasureThingInfo> things)
    {
        // The second child takes isBuy from the second thing, and pairing ends with the shorter of
        // the two.
        foreach (var (tile, thing) in (rewardItemRoot?.Children ?? []).Zip(things))
            if (tile.Get<UIInventoryItemAll>() is { } item) item.Selected = thing.isBuy;
    }

    /// <summary>
    /// A price of 50 reads "50" when affordable, otherwise "[FF0000]50".
    /// </summary>
    static string PriceText(int price, bool isAffordable) => isAffordable ? $"{price}" : $"{COLOR_VALUE}{price}";

    /// <summary>
    /// Without a provider the present timer is kept.
    /// </summary>
    void SetActiveTime() => m_gameTimer = m_infoProvider is { } treasure ? new(treasure.GetActiveTime(), 1) : m_gameTimer;

    void SetResource() => resPanel?.SetResource(true);

    void HandleOnBuyFinish() => Node.Get<UI3DTreasurePreviewer>()?.OpenTreasure();
}
