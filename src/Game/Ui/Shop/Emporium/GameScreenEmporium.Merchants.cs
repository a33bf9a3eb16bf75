/*
 * Runs the visiting merchants' side of the market: the tab that exists while a merchant is
 * scheduled, the clock of his stay, and the stores opened from the stall list. SetTabManager asks
 * the provider who is due, picks the matching tab set and starts m_timer, and UpdateTimer rebuilds
 * the view when that time runs out. HandleShowAirShipView swaps the shelves for the store panel,
 * arranged by m_type.
 */
namespace Quarnel;

public sealed partial class GameScreenEmporium
{
    public Node? ShipListPanel;
    public GameScreenStore? ScreenStore;
    public Template? airShipItemPrefab;
    public Grid? airShipItemRoot;
    public ScrollView? airShipScrollView;
    public Label? timeLabelOn, timeLabelOff;
    public Node? textureIconOn, textureIconOff;

    GameTimer? m_timer;

    public void OpenAirShip(string shipName) => StoreMgr.Instance.OpenStore(shipName, "Emporium_airship_click");

    /// <summary>
    /// Chooses tabMgr anew, so callers must switch it to the current category afterwards.
    /// </summary>
    void SetTabManager()
    {
        if (m_infoProvider is null) return;
        var merchant = m_infoProvider.GetScheduleMerchant();
        tabMgr = merchant is null ? tab1 : tab2;
        tab1.Show(merchant is null);
        tab2.Show(merchant is not null);
        tabMgr?.InitTabs();
        if (merchant is not null)
        {
            tabMgr?.SetNotice(MERCHANTS, merchant.notice);
            UIUtility.SetImage(textureIconOn, merchant.icon, "missing_texture");
            UIUtility.SetImage(textureIconOff, merchant.icon, "missing_texture");
            m_timer = new(merchant.leaveTime, 1);
            ShowStay(m_timer.Remaining);
        }
        UpdatePackageNotification(isLeaving: false);
    }

    void ShowStay(float seconds)
    {
        var text = QUtility.GetFriendlyTimeString(seconds);
        timeLabelOn.Write(text);
        timeLabelOff.Write(text);
    }

    void UpdateTimer()
    {
        if (m_timer is null || QUtility.InRealtimeUpdateProgress) return;
        var remaining = m_timer.Remaining;
        if (m_timer.Update()) ShowStay(remaining);
        if (remaining > 0) return;
        // Cleared first, because ShowWithoutMerchant goes through SetTabManager, which sets a new
        // timer if a merchant is due.
        m_timer = null;
        ShowWithoutMerchant();
    }

    void ShowWithoutMerchant()
    {
        if (m_infoProvider is null) return;
        SetTabManager();
        // The merchants' tab may be gone, so a player on it is moved to the provider's
        // shopTypeStr; on another tab m_type stays.
        if (m_type == MERCHANTS)
        {
            ShowShelves();
            m_type = m_infoProvider.shopTypeStr;
        }
        SetContent(m_type);
    }

    /// <summary>Whoever has come gets his tab, and the player stays on the one that he has chosen. Who is looked at goes by the clock.</summary>
    void HandleMerchantsUpdate()
    {
        UpdateAirshipList();
        // A player on the merchants' tab is not disturbed; UpdateTimer moves him when the stay
        // ends.
        if (m_infoProvider is null || m_type == MERCHANTS) return;
        SetTabManager();
        tabMgr?.SwitchToTab(m_type, sendMessage: false);
    }

    void OpenScheduledMerchant()
    {
        if (m_infoProvider?.GetScheduleMerchant() is not { } merchant)
        {
            // OnTabFilterChanged has already set m_type to MERCHANTS, so this call leads back to
            // the shelves.
            ShowWithoutMerchant();
            return;
        }
        StoreMgr.NoteVisit(merchant.storeName, merchant.refreshTime);
        tabMgr?.SetNotice(MERCHANTS, false);
        OpenAirShip(merchant.storeName);
    }

    void ShowShelves()
    {
        ScreenStore.Show(false);
        btnBackFromShip.Show(false);
        PremiumPanel.Show(true);
        UIUtility.SetLocal(title, "PREMIUM/TITLE");
    }

    /// <summary>A stall stands beside the list that it was chosen from. A visitor has the tab, and so the counter, to himself.</summary>
    void HandleShowAirShipView(UIStoreInfo store)
    {
        var isVisitor = m_type == MERCHANTS;
        PremiumPanel.Show(false);
        ShipListPanel.Show(m_type == RESOURCES);
        btnBackFromShip.Show(!isVisitor);
        if (isVisitor) tabMgr?.CancelAllSelected();
        ScreenStore.Show(true);
        // Must follow ScreenStore.Show(true), because the tag depends on whether the store's node
        // is active.
        SetVipDicountTag();
        if (ScreenStore == null) return;
        ScreenStore.UpdateStoreResourceTitle(store);
        ScreenStore.SetInfo(store);
        ScreenStore.SetResource(true);
    }

    public void UpdateAirshipList() => RowList.Fill(airShipItemRoot, airShipItemPrefab, StoreMgr.Instance.GetElementStoreList(),
        static (UIAirshipListItem row, UIAirshipListItemInfo stall) => row.SetContent(stall), airShipScrollView);
}
