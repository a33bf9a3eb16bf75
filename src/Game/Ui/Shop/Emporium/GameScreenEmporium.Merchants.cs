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

    readonly List<UIAirshipListItem> airshipList = [];
    GameTimer? m_timer;

    public void OpenAirShip(string shipName) => StoreMgr.Instance.OpenStore(shipName, "Emporium_airship_click");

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
        m_timer = null;
        ShowWithoutMerchant();
    }

    void ShowWithoutMerchant()
    {
        if (m_infoProvider is null) return;
        SetTabManager();
        if (m_type == MERCHANTS)
        {
            ShowAirShipView(false, null);
            m_type = m_infoProvider.shopTypeStr;
        }
        SetContent(m_type);
    }

    /// <summary>Whoever has come gets his tab, and the player stays on the one that he has chosen. Who is looked at goes by the clock.</summary>
    void HandleMerchantsUpdate()
    {
        UpdateAirshipList();
        if (m_infoProvider is null || m_type == MERCHANTS) return;
        SetTabManager();
        tabMgr?.SwitchToTab(m_type, sendMessage: false);
    }

    void OpenScheduledMerchant()
    {
        if (m_infoProvider?.GetScheduleMerchant() is not { } merchant)
        {
            ShowWithoutMerchant();
            return;
        }
        StoreMgr.NoteVisit(merchant.storeName, merchant.refreshTime);
        tabMgr?.SetNotice(MERCHANTS, false);
        OpenAirShip(merchant.storeName);
    }

    void ShowAirShipView(bool show, string? tabFilter)
    {
        ScreenStore.Show(show);
        btnBackFromShip.Show(show && tabFilter is not null);
        if (!show) UIUtility.SetLocal(title, "PREMIUM/TITLE");
        PremiumPanel.Show(!show);
        ShipListPanel.Show(tabFilter == RESOURCES);
        if (tabMgr == null || !string.IsNullOrEmpty(tabFilter)) return;
        if (show) tabMgr.CancelAllSelected();
        else tabMgr.SwitchToTab(tabMgr.defaultTabIndex, sendMessage: false);
    }

    void HandleShowAirShipView(UIStoreInfo store)
    {
        ShowAirShipView(true, m_type == MERCHANTS ? null : m_type);
        if (ScreenStore == null) return;
        ScreenStore.UpdateStoreResourceTitle(store);
        ScreenStore.SetInfo(store);
        ScreenStore.SetResource(true);
    }

    public void UpdateAirshipList()
    {
        if (airShipItemPrefab is null || airShipItemRoot == null) return;
        var entries = StoreMgr.Instance.GetElementStoreList();
        while (airshipList.Count < entries.Count)
        {
            if (UIUtility.AddChild(airShipItemRoot.Node, airShipItemPrefab)?.Get<UIAirshipListItem>() is not { } made)
            {
                Log.Error("GameScreenEmporium.UpdateAirshipList() Add UIAirshipListItem fail!");
                break;
            }
            airshipList.Add(made);
        }
        for (var i = 0; i < airshipList.Count; i++)
        {
            airshipList[i].Show(i < entries.Count);
            if (i < entries.Count) airshipList[i].SetContent(entries[i]);
        }
        Call(nameof(ArrangeAirships));
    }

    void ArrangeAirships()
    {
        airShipItemRoot?.Reposition();
        airShipScrollView?.ResetPosition();
    }
}
