/*
 * Puts the visiting merchant's figure in the town and takes it away when his stay ends.
 * RegistCityTroop hands over the setup that later calls write into, and RefreshScheduleMerchant
 * then picks a merchant who is there. LoadMerchantObject asks CityTroopVisual for the figure,
 * SetHeroObj receives it and launches the ship, and SetLeaveTime starts the countdown that
 * UpdateLeaveTime checks from OnFrame. Until a setup is registered, nothing can be shown or timed.
 */
namespace Quarnel;

// The town has one mooring, so it shows one merchant at a time.
public sealed partial class StoreMgr
{
    const float DEBUG_STAY = 60;

    GameTimer? m_gameTimer;
    (string Merchant, long Arrival) m_flownIn;

    public static CityTroopVisual.SetupSelectedParam? citySetupParam => S.s_citySetupParam;

    public static void RegistCityTroop(CityTroopVisual.SetupSelectedParam param)
    {
        S.s_citySetupParam = param;
        RefreshScheduleMerchant();
    }

    public static void SetHeroObj(Node figure, CityTroopVisual.SetupParam param)
    {
        DestroyCityHero();      // one who took long to load may have been asked for twice
        S.s_cityHeroObj = figure;
        if (param is not CityTroopVisual.SetupSelectedParam { id: var name }) return;
        // A visit is the merchant plus his arrival, so a figure rebuilt during one stay is
        // launched with isArriving false, while the same merchant with a later autoRefreshTime
        // flies in again.
        var visit = (name, Instance.merchantList.GetValueOrDefault(name)?.autoRefreshTime ?? 0);
        MerchantShips.Launch(figure, name, isArriving: visit != Instance.m_flownIn);
        Instance.m_flownIn = visit;
    }

    public static bool HasOtherFigureThan(Node figure) => S.s_cityHeroObj != null && S.s_cityHeroObj != figure;

    public static void DestroyCityHero()
    {
        var figure = S.s_cityHeroObj;
        // Cleared before the node is destroyed, so the field does not point at a dying figure.
        S.s_cityHeroObj = null;
        if (figure != null) Node.Destroy(figure);
    }

    public static void RefreshScheduleMerchant()
    {
        var stores = Instance;
        // Rows keep the sheet's order and the last merchant in town wins; a row without a record
        // yields null, which IsMerchantWork turns down.
        var last = S.s_resStoreInfos.Values
            .Where(static row => row.IsAirship && row.storeName != NORMAL_MERCHANT_NAME)
            .Select(row => stores.merchantList.GetValueOrDefault(row.storeName))
            .LastOrDefault(stores.IsMerchantWork);
        if (last is not null) stores.ShowForHisStay(last);
    }

    public bool LoadMerchantObject(string storeName)
    {
        if (citySetupParam is not { } setup || GetResStoreInfo(storeName) is not { } row) return false;
        if (merchantList.TryGetValue(storeName, out var store))
        {
            if (!IsMerchantWork(store)) return false;
            // The same prefab already stands there, so true lets the caller renew the leave time
            // without a rebuild.
            if (S.s_cityHeroObj != null && setup.character == row.prefab) return true;
            DestroyCityHero();
        }
        CreateFigure(setup, row);
        return true;
    }

    public void SetLeaveTime(float time)
    {
        if (citySetupParam is not { } setup) return;
        setup.leaveTime = time;
        m_gameTimer = new(time, 1);
    }

    /// <summary>Seconds until the figure in the town goes; none without a stay.</summary>
    public float? RemainingStay => m_gameTimer?.Remaining;

    public void UpdateLeaveTime()
    {
        if (m_gameTimer is null || QUtility.InRealtimeUpdateProgress || m_gameTimer.Remaining > 0) return;
        // Cleared first, so one expiry sends him off once.
        m_gameTimer = null;
        if (citySetupParam is not { } setup) return;
        setup.leaveTime = 0;
        MerchantLeave(setup.id);
    }

    public void MerchantLeave(string shopName)
    {
        if (merchantList.ContainsKey(shopName) && IsShown(shopName)) DestroyCityHero();
    }

    /// <summary>False: the ship is not kept for later.</summary>
    public bool NotifyMerchantShipDisable(string shopName)
    {
        if (IsShown(shopName)) DestroyCityHero();
        return false;
    }

    public void DebugFlyMerchant(string storeName)
    {
        if (!merchantList.ContainsKey(storeName) || citySetupParam is not { } setup || GetResStoreInfo(storeName) is not { } row) return;
        // A first call shows him for 60 seconds; a repeat for the same id cuts that to 1.
        var isShown = setup.id == storeName;
        if (!isShown) CreateFigure(setup, row);
        SetLeaveTime(isShown ? 1 : DEBUG_STAY);
    }

    public void DebugReViewMerchant()
    {
        if (!IsInCity) return;
        foreach (var store in merchantList.Values) ShowForHisStay(store);
    }

    /// <summary>
    /// Goes by the id CreateFigure last wrote, which stays set after the figure is destroyed.
    /// </summary>
    static bool IsShown(string shopName) => shopName != "" && citySetupParam?.id == shopName;

    static void CreateFigure(CityTroopVisual.SetupSelectedParam setup, ResStoreInfo row)
    {
        setup.id = row.storeName;
        setup.character = row.prefab;
        setup.localScaleAdd = Vector3.One;
        setup.colliderCenter = Vector3.Zero;
        setup.colliderSize = Vector3.Zero;
        setup.strategy = CharacterLoader.AssetStrategy.Wait;
        CityTroopVisual.Instance?.CreateCharacter(setup);
    }

    void ShowForHisStay(Store store)
    {
        if (LoadMerchantObject(store.name)) SetLeaveTime(GetMerchantLeaveTime(store));
    }
}
