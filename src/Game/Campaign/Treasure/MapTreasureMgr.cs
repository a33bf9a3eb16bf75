namespace Quarnel;

/// <summary>The pedlar's chest that sometimes stands in a chapter: what is in it, for how many gems and for how long.</summary>
public sealed class MapTreasureMgr
{
    const string ICON = "icon_shining_chest";
    const float NOTICE_SECONDS = 3;

    sealed class Shared { public MapTreasureMgr? s_instance; public bool s_showNotification; }

    float m_initialTime;
    int m_chapter;

    public event Action? onMapTreasureUpdated;
    public event Action<List<MapTreasureItem>>? onMapTreasureBuy;

    public static MapTreasureMgr Instance => World.State<Shared>().s_instance ??= new();

    /// <summary>Whether the chapter is marked as having news.</summary>
    public static bool s_showNotification { get => World.State<Shared>().s_showNotification; set => World.State<Shared>().s_showNotification = value; }

    public int activeTime { get; private set; }
    public int totalPrice { get; private set; }
    public int unitPrice { get; private set; }
    public int refresh { get; private set; }

    /// <summary>In the realm's order. What is bought meanwhile is marked here; none before the first offer.</summary>
    public List<MapTreasureItem>? items { get; private set; }

    public int TriggeredChapter => m_chapter;
    public string Icon => ICON;
    public bool Triggered => Elapsed < activeTime && !IsSellOut(items);
    public float RemainTime => Math.Max(0, activeTime - Elapsed);

    float Elapsed => QUtility.realtimeSinceStartup - m_initialTime;

    /// <param name="showMessage">False for what the player has asked for himself.</param>
    public void HandleMapTreasureUpdate(MsgMapTreasureRsp? rsp, bool showMessage)
    {
        if (rsp is null) return;
        m_initialTime = QUtility.realtimeSinceStartup;
        activeTime = rsp.activeTime;
        m_chapter = rsp.chapter;
        totalPrice = rsp.totalPrice;
        unitPrice = rsp.unitPrice;
        items = rsp.items;
        refresh = rsp.refresh;
        if (showMessage && activeTime >= 1 && !IsSellOut(items) && CampaignMgr.GetChapterInfo(m_chapter) is { } chapter) Announce(chapter);
        NotifyUpdate();
    }

    public void HandleMapTreasureBuyRsp(MsgMapTreasureBuyRsp? rsp)
    {
        if (rsp is null) return;
        onMapTreasureBuy?.Invoke(rsp.items);
        NotifyUpdate();
    }

    public void NotifyUpdate()
    {
        CampaignMgr.Instance.NotifyEntranceUpdate(UIEntranceType.HiddenTreasure);
        onMapTreasureUpdated?.Invoke();
        s_showNotification = true;
    }

    /// <returns>False while another purchase waits for its answer: what is left would cost something else then.</returns>
    public static bool Buy(bool isBuyAll, Action<ErrorCode> answered)
    {
        const MessageId ONE = MessageId.MSG_MAP_TREASURE_BUY_REQ, ALL = MessageId.MSG_MAP_TREASURE_BUY_TOTAL_REQ;
        if (QNetworkClient.IsAwaited(ONE) || QNetworkClient.IsAwaited(ALL)) return false;
        return QNetworkClient.Ask(isBuyAll ? ALL : ONE, null, MessageId.MSG_MAP_TREASURE_BUY_RSP, answered);
    }

    public static void RefreshTreasure() => QNetworkClient.Ask(MessageId.MSG_MAP_TREASURE_REFRESH_REQ, null, MessageId.MSG_MAP_TREASURE_REFRESH_RSP);

    public bool IsTriggered(int chapter) => chapter == m_chapter && Triggered;

    public bool ShowNotification(int chapter) => IsTriggered(chapter) && s_showNotification;

    public bool CanRefresh() => refresh > 0;

    public static bool IsSellOut(List<MapTreasureItem>? items) => items?.TrueForAll(static item => item.isBuy) ?? true;

    static void Announce(ResChapterInfo chapter) => GameUI.CenterMessage(
        UIUtility.Format(UIUtility.GetLocal("MAPTREASURE/TRIGGERED_MSG"), UIUtility.GetLocal(chapter.realmName)),
        UIUtility.GetLocal("MAPTREASURE/TITLE"), ICON, NOTICE_SECONDS, useLoc: false);
}
