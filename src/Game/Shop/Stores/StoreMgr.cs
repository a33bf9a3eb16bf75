/*
 * Opens stores, shows their goods and sends purchases and refreshes to the realm. Init must have
 * filled the sheet's rows before a store can be found. OpenStore checks access, points uiStoreInfo
 * at the store with items null and sends a request; UpdateStore takes the reply, sets activeStore
 * and fills the view, and from then on clicks are answered. OnFrame polls for overdue merchants
 * and outdated goods and ends a visitor's stay. The rows, the town's setup and its figure live in
 * Shared, while the records and the open view belong to the component.
 */
namespace Quarnel;

/// <summary>The stores that sell for the game's currencies, and the merchants who visit the town.</summary>
public sealed partial class StoreMgr : Component
{
    public const string S_SCHEDULED_MERCHANT1_NAME = "ScheduledMerchant1", S_SCHEDULED_MERCHANT2_NAME = "ScheduledMerchant2";
    public const string S_VIP_MERCHANT_NAME = "VIPStore", S_PVE_MERCHANT_NAME = "CampaignTriggerMerchant";
    public const string S_ROL_MERCHAN_NAME = "RoLTriggerMerchant", S_PVP_MERCHAN_NAME = "PvPTriggerMerchant";
    public const string S_PVP_STORE_NAME = "BattleStore", ALLIANCE_STORE_NAM = "AllianceStore", TOC_STORE_NAME = "ChampionStore";
    public const string EVENT_STORE_NAME = "EventStore", NORMAL_MERCHANT_NAME = "ItemStore";
    public const string SPECIAL_CHALLENGE_STORE = "SpecialChallengeStore";
    public const string MINI_BOSS_STORE_NAME = "MiniBossStore", MINI_EVENT_STORE_NAME = "MiniEventStore";
    public const string EARTH_STORE_NAME = "EarthMerchant", AIR_STORE_NAME = "AirMerchant", WATER_STORE_NAME = "WaterMerchant";
    public const string FIRE_STORE_NAME = "FireMerchant", VOID_STORE_NAME = "VoidMerchant";

    sealed class Shared
    {
        public StoreMgr? s_instance;
        /// <summary>
        /// A row is entered under its storeName and its UUID, in sheet order, which the lists and
        /// RefreshScheduleMerchant take over.
        /// </summary>
        public OrderedDictionary<string, ResStoreInfo> s_resStoreInfos = [];
        public List<int> s_resManualRefreshCosts = [];
        public float S_UPDATE_INTERVAL = 10;
        public CityTroopVisual.SetupSelectedParam? s_citySetupParam;
        public Node? s_cityHeroObj;
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// The last record of a merchant by store name; it stays after he has left, so LookOutFor can
    /// still find him.
    /// </summary>
    public readonly Dictionary<string, Store> merchantList = [];
    /// <summary>
    /// Null from OpenStore until the reply, so a click cannot buy from the previous store's goods.
    /// </summary>
    Store? activeStore;
    UIStoreInfo? uiStoreInfo;
    float updateTime;
    DateTime m_toldAt;      // of the open store's goods

    public static StoreMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("StoreMgr").Add<StoreMgr>());

    static bool IsInCity => ClientControl.Instance?.GameMode == GameMode.GAMEMODE_MANOR;

    /// <summary>The market can also be entered from a battle's report.</summary>
    static bool IsAtCounter => GameUI.CurrentScreen is { } screen && Place.Of(screen) is { IsStore: true };

    /// <summary>
    /// Whether the realm would sell what the player sees. He chooses by place, and from its hour on other goods lie there.
    /// If the realm has said since that they are still the same, its clock is the one that counts.
    /// </summary>
    bool IsCounterCurrent => uiStoreInfo is { } view && (view.autoRefreshTime <= m_toldAt || view.autoRefreshTime > QUtility.UserNow)
        && !QNetworkClient.IsAwaited<MsgStoreUpdateReq>(request => request.name == view.name);

    public static void Init()
    {
        Spreadsheet.ReadRows("StoreInfo", static (sheet, tab, row) =>
        {
            var store = new ResStoreInfo();
            store.LoadFrom(sheet, tab, row);
            // The first row of a name is the fallback, while a UUID leads to its own row. Two rows
            // named ItemStore with different UUIDs: the plain name gives the first, the second is
            // reached by UUID.
            S.s_resStoreInfos.TryAdd(store.storeName, store);
            S.s_resStoreInfos[store.UUID] = store;
        });
        foreach (var entry in GameCore.Configuration.Get("StoreManualRefreshCost", "").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (int.TryParse(entry, out var cost)) S.s_resManualRefreshCosts.Add(cost);
            else Log.Error($"StoreManualRefreshCost: \"{entry}\" is no whole number of gems.");
        }
        S.S_UPDATE_INTERVAL = GameCore.Configuration.GetInt("ScheduleMerchantUpdateInterval", 5);
    }

    public static ResStoreInfo? GetResStoreInfo(string name) =>
        S.s_resStoreInfos.GetValueOrDefault(ResStoreInfo.GetUUID(name, AbTestMgr.LocalAbId)) ?? S.s_resStoreInfos.GetValueOrDefault(name);

    public int GetResManualRefreshCost(int times)
    {
        // With costs 10, 20 and 50, times 0 gives 10, times 2 gives 50 and times 7 also 50, as the
        // last price holds from there on; an empty list gives 0.
        var costs = S.s_resManualRefreshCosts;
        return times >= 0 && times < costs.Count ? costs[times] : costs.LastOrDefault();
    }

    /// <returns>Whether it is open; if not, the player has been told why.</returns>
    public bool OpenStore(string storeName, string context)
    {
        if (GetResStoreInfo(storeName) is not { } row)
        {
            Log.Error("Can't find store from design sheets");
            return false;
        }
        if (!IsOpenToPlayer(row))
        {
            TellWhyClosed(row);
            return false;
        }
        // Opening the same store again keeps its view object, so a screen that holds it still gets
        // the updates.
        if (uiStoreInfo?.name != storeName)
        {
            uiStoreInfo = new()
            {
                resStore = row, name = storeName,
                itemClickedCallback = OnItemClicked, refreshClickedCallback = OnRefreshClicked, turnBack = OnStoreTurnBack,
            };
        }
        // Marks the view as waiting; UpdateStore reads this null as just opened.
        uiStoreInfo.items = null;
        var greeting = "airship_" + row.storeName.ToLowerInvariant();
        if (SoundMgr.GetUISound(greeting) is not null) SoundMgr.PlayUISound(greeting);
        GoTo(row, uiStoreInfo, context);
        activeStore = null;
        PlayerMessage.SendStoreUpdateReq(storeName, context);
        return true;
    }

    public void UpdateStore(Store? store, bool refresh)
    {
        if (store is null || GetResStoreInfo(store.name) is not { } row) return;
        // Comes before the name check, since a merchant's coming and going counts whichever store
        // is open.
        if (row.IsTimeMerchant) UpdateTimeMerchant(store);
        if (uiStoreInfo is not { } view || view.name != store.name) return;

        // Has to be read before items is filled below.
        var isJustOpened = view.items is null;
        activeStore = store;
        m_toldAt = QUtility.UserNow;
        view.items = [.. store.goods.Select(static (goods, index) => ToUIItem(goods, index.ToString()))];
        // The record's milliseconds become the player's local time, because the result is compared
        // with QUtility.UserNow.
        view.autoRefreshTime = row.NextRefreshAfter(QUtility.MsToUserLocalTime(store.autoRefreshTime));
        view.keepTime = GetMerchantLeaveTime(store);
        view.refreshedCount = store.manualRefreshTimes;
        view.refreshCost = GetResManualRefreshCost(store.manualRefreshTimes);
        view.refreshTime = store.refreshTime;
        view.adState = store.watchAdStateSpecified ? store.watchAdState : WatchAdState.NOT_WATCHED;
        view.TriggerItemUpdated(refresh);
        if (isJustOpened) PremiumShopMgr.Instance.NotifyOpenAirShip(view);      // new goods fetch nobody back from the shelves
    }

    /// <summary>The realm has refused: the screen stops waiting and shows what it knew.</summary>
    public void KeepGoods()
    {
        if (uiStoreInfo is null) return;
        // An empty list in place of null ends the wait, so a later UpdateStore does not count as
        // an opening.
        uiStoreInfo.items ??= [];
        uiStoreInfo.TriggerItemUpdated([]);
    }

    public void Buy(string storeName, int index)
    {
        if (uiStoreInfo is not { } view || view.name != storeName) return;
        // index is the position that the item's id carries; one outside the goods, or a missing
        // activeStore, ends the call without a message.
        if (activeStore?.goods.ElementAtOrDefault(index) is not { } goods) return;
        if (VIPManager.Enable && goods.purchaseTimes < goods.purchaseTimesLimit) goods.purchaseTimes++;
        var item = ToUIItem(goods, index.ToString());
        // Set on the view's item alone: goods.sold is unchanged here, so ToUIItem may still have
        // said 1.
        item.inStock = 0;
        view.TriggerItemUpdated([item]);
        var thanks = UIUtility.Format(UIUtility.GetLocal("STORE/ITEM_PURCHASED_MSG"), UIUtility.GetLocal(item.name), item.count);
        GameUI.Message(thanks, GameUI.MessageType.Success);
    }

    public void OnItemClicked(UIStoreItemInfo? item)
    {
        if (activeStore is null || !int.TryParse(item?.id, out var index))
        {
            Log.Error("Store is null when item clicked!");
            return;
        }
        // Refresh at 12:00 and goods told at 11:50: a click at 11:59 buys, one at 12:01 fetches
        // the goods anew. Had the realm answered at 12:01 with 12:00 still in the view, the click
        // would buy, unless another update is awaited.
        if (!IsCounterCurrent)
        {
            GameUI.Warn("STORE/ITEM_SOLD_OUT");
            AskForTimeAndStore(activeStore.name);
            return;
        }
        PlayerMessage.SendStoreBuyReq(activeStore.name, index, LookAgain);
        // The card pays for this one only, and the next may be chosen before the reply is here.
        if (uiStoreInfo is { resStore.adsBuy: true, adState: WatchAdState.WATCHED } view) view.adState = WatchAdState.REWARDED;
    }

    public void OnRefreshClicked()
    {
        if (activeStore is null) return;
        // After the hour there are others, and they cost nothing.
        if (!IsCounterCurrent) AskForTimeAndStore(activeStore.name);
        else PlayerMessage.SendStoreRefreshReq(activeStore.name, error =>
        {
            if (error == ErrorCode.STORE_GOODS_NOT_FOUND) LookAgain(error);
        });
    }

    public void OnStoreTurnBack() => ClientContext.Instance.SwitchOut(ContextNodeType.None);

    public void DelayToOpenStoreView()
    {
        // Runs through Call after GoTo has entered the Emporium, and shows whichever store is open
        // by then.
        if (uiStoreInfo is not null) PremiumShopMgr.Instance.NotifyOpenAirShip(uiStoreInfo);
    }

    public void CheckActiveStore()
    {
        // Until the reply has set activeStore the names differ, so a store still loading is not
        // asked for twice.
        if (uiStoreInfo is not { } view || view.name != activeStore?.name) return;
        if (GetResStoreInfo(view.name) is not { autoRefreshable: true, IsTimeMerchant: false } row) return;
        // Who has left his house since would hear every few seconds that its store is closed to him.
        if (ClosedBecause(row) != ErrorCode.NONE) return;
        if (view.autoRefreshTime < QUtility.UserNow) AskForTimeAndStore(view.name);
    }

    /// <summary>Other goods are free once a day.</summary>
    protected override void OnCreated() => DailyTimerMgr.Instance.onLocalDayChanged += () =>
    {
        if (IsAtCounter && activeStore is { } store) AskForTimeAndStore(store.name);
    };

    protected override void OnFrame()
    {
        var now = QUtility.realtimeSinceStartup;
        // updateTime starts at 0, so the first frame in town or at a counter polls at once; the
        // leave timer below is checked on each frame regardless.
        if (now >= updateTime && (IsInCity || IsAtCounter))
        {
            if (IsInCity) LookOutForMerchants();
            CheckActiveStore();
            updateTime = now + S.S_UPDATE_INTERVAL;
        }
        UpdateLeaveTime();
    }

    void LookOutForMerchants()
    {
        LookOutFor(S_SCHEDULED_MERCHANT1_NAME);
        LookOutFor(S_SCHEDULED_MERCHANT2_NAME);
        var mystery = PlayerMgr.GetLocalPlayer()?.GetMysteryMerchant() ?? "";
        if (mystery != "" && GameCore.Configuration.GetBool("EnableMysteryMerchant", false)) LookOutFor(mystery);
        if (S.s_cityHeroObj == null && HasMerchantInTown()) RefreshScheduleMerchant();      // a ship that was hidden has sailed for good
    }

    /// <summary>After a refusal: the realm knows what there is to buy, and whether the clerk's card is still good.</summary>
    void LookAgain(ErrorCode error)
    {
        // Takes the row from the view, because activeStore is null while the reply to an opening
        // is awaited.
        if (error != ErrorCode.NONE && uiStoreInfo is { resStore: { } row } && ClosedBecause(row) == ErrorCode.NONE) PlayerMessage.SendStoreUpdateReq(row.storeName, "");
    }

    /// <summary>
    /// Without a local player nothing counts as closed.
    /// </summary>
    static ErrorCode ClosedBecause(ResStoreInfo row) => PlayerMgr.GetLocalPlayer()?.CheckRequirement(row.requirement) ?? ErrorCode.NONE;

    /// <summary>
    /// A time merchant with no record yet counts as open, so the request can learn about him; one
    /// with a record must still be in town.
    /// </summary>
    bool IsOpenToPlayer(ResStoreInfo row) =>
        ClosedBecause(row) == ErrorCode.NONE && (!row.IsTimeMerchant || !merchantList.TryGetValue(row.storeName, out var merchant) || IsMerchantWork(merchant));

    /// <summary>Of a merchant who has left, the realm knows when he comes again.</summary>
    void TellWhyClosed(ResStoreInfo row)
    {
        var err = ClosedBecause(row);
        if (err != ErrorCode.NONE)
        {
            GameUI.Message(UIUtility.GetLocal($"ERROR/{err}"), GameUI.MessageType.Error);
            return;
        }
        // The reply passes through UpdateStore to UpdateTimeMerchant, which renews the record.
        PlayerMessage.SendStoreUpdateReq(row.storeName, "");
        Log.Info($"{row.storeName} MERCHANT LEAVED!");
        GameUI.Warn("STORE/AIRSHIP_EMPTY_NOTICE");
    }

    void GoTo(ResStoreInfo row, UIStoreInfo view, string context)
    {
        var way = ClientContext.Instance;
        // A single store has its own context. Others open within the Emporium: at once if it is on
        // top, else after entering it, with the view put off through Call.
        if (row.IsSingleStore) way.SwitchIn(ContextNodeType.SingleStore, new() { Snapshot = view, BI = context });
        else if (way.GetStackTopType() == ContextNodeType.Emporium) PremiumShopMgr.Instance.NotifyOpenAirShip(view);
        else
        {
            PremiumShopMgr.Instance.PreOpenPromotionShop();
            PremiumShopMgr.Instance.EnterEmporium(context);
            Call(nameof(DelayToOpenStoreView), 0);
        }
    }

    void AskForTimeAndStore(string name)
    {
        Log.Info($"Test Store Update RealTime:{name}");
        // The clock is asked for as well, since stays and refresh hours are judged here by
        // QUtility's time.
        PlayerMessage.SendUpdateRealTimeReq();
        PlayerMessage.SendStoreUpdateReq(name, "");
    }
}
