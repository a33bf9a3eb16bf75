/*
 * Runs the events screen: SetInfo lists the pages on offer as tabs and opens the first.
 * CreateButtons picks the pages, RefreshRightView fills the right side, and SetButtonState lights
 * or puts out the tab whose id is m_eventId. While enabled, the screen listens for tab clicks and
 * claimed streaks, and OnFrame drives the ranking countdown. NotifActive and GetRedDotActive are
 * static, so the red dot can be asked for without an open screen.
 */
namespace Quarnel;

/// <summary>The events screen: on the left what goes on, on the right the page of one of them.</summary>
public sealed partial class GameDialogSyntheticalEvent : Component, IGameScreen<ISeasonEventProvider>
{
    public Label? titleLable, rankLastTime, myPowerLabel, salePromotionCountdown, updateText;
    public Button? btnClose, btnRankReward;
    public Template? eventButtonPrefab;
    public ScrollView? btnScroll, updateNoticeScroll, eventNoticeScroll;
    public Grid? btnGrids;
    public UIFlyItemHelper? flyItemHelper;
    public Node? normalTrans, eventNoticeTable, otherViews;
    public Picture? viewTexture;
    public Template? eventNoticePrefab, seasonEventObj, continuePurchaseObj, salePromotionEventObj, powerRankObj;
    public UI3DCharacter? figure;
    public float spaceY = 15;

    ISeasonEventProvider? m_seasonEventProvider;
    string m_eventId = "";
    GameTimer? m_timer;

    public string Context { get; set; } = "";

    public void OnOpen(ISeasonEventProvider provider)
    {
        m_seasonEventProvider = provider;
        SetInfo();
    }

    /// <summary>Lists what goes on now, and opens the first page.</summary>
    public void SetInfo()
    {
        var pages = CreateButtons();
        // A missing local player, a missing grid and a lack of pages all arrive here as an empty
        // list.
        if (pages.Count == 0)
        {
            Leave();
            return;
        }
        RefreshRightView(pages[0].id);
        // Follows RefreshRightView because that call sets m_eventId, by which the tab is found.
        SetButtonState(true);
    }

    /// <summary>Something on one of the pages waits to be taken.</summary>
    public static bool NotifActive()
    {
        // A table that is still null counts as empty, so the answer is false.
        foreach (var page in ResSyntheticalEventMgr.syntheticalEvent?.Values ?? Enumerable.Empty<ResSyntheticalEventInfo>())
            if (page.IsOn && GetRedDotActive(page)) return true;
        return false;
    }

    /// <summary>
    /// Types without a case of their own, such as NoticeInfo and PowerRank, have no red dot.
    /// </summary>
    public static bool GetRedDotActive(ResSyntheticalEventInfo page) => page.type switch
    {
        SyntheticalType.Event => SeasonEventMgr.Instance.RedDot(),
        SyntheticalType.CPEvent => ContinuousPurchaseDetailMgr.RedDot(),
        SyntheticalType.SalePromotionEvent => SalePromotionMgr.HasUnClaimedTask,
        _ => false,
    };

    protected override void OnCreated()
    {
        // Closing hides the page views here; the screen itself is left when flyItemHelper raises
        // OnExitScreen.
        btnClose?.OnClick.Add(() => otherViews.Show(false));
        btnRankReward?.OnClick.Add(static () => GameUI.OpenDialog("PowerRankRreward", PowerRankMgr.Instance.Rewards));
        flyItemHelper?.OnExitScreen += Leave;
    }

    protected override void OnEnabled()
    {
        // Both handlers are taken off again in OnDisabled. The events are static and outlive this
        // screen, so a handler left behind would go on calling it, and twice after the next
        // opening.
        UISynthetiaclEventButton.OnEventBtnClick += RefreshRightView;
        ContinuousPurchaseDetailMgr.onClaimed += HandleRefreshContinuousPuchaseView;
        // Undoes what the close button hid.
        otherViews.Show(true);
    }

    protected override void OnDisabled()
    {
        UISynthetiaclEventButton.OnEventBtnClick -= RefreshRightView;
        ContinuousPurchaseDetailMgr.onClaimed -= HandleRefreshContinuousPuchaseView;
        // Without this, reopening on the same first page would stop at the id check in
        // RefreshRightView and leave the old content.
        m_eventId = "";
        GameDialogRemoteUserMenu.Close();
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    static void Leave() => ClientContext.Instance.SwitchOut(ContextNodeType.None);

    List<ResSyntheticalEventInfo> CreateButtons()
    {
        if (PlayerMgr.GetLocalPlayer() is null || btnGrids is null) return [];
        var told = PlayerMgr.Instance.SyntheticEventData;
        // A page is listed if it is on and the player's event data has an entry under its id. The
        // order is that of the table, so the page opened first is the first to pass both tests.
        List<ResSyntheticalEventInfo> pages = [.. (ResSyntheticalEventMgr.syntheticalEvent?.Values ?? Enumerable.Empty<ResSyntheticalEventInfo>())
            .Where(page => page.IsOn && told.ContainsKey(page.id))];
        RowList.Fill(btnGrids, eventButtonPrefab, pages,
            static (UISynthetiaclEventButton button, ResSyntheticalEventInfo page) => button.SetInfo(new()
        {
            id = page.id, eventName = page.buttonName, icon = page.icon, type = page.type, showNotification = GetRedDotActive(page),
        }), btnScroll);
        updateNoticeScroll?.ResetPosition();
        return pages;
    }

    /// <summary>
    /// Changes the first tab that carries the current id and stops there; with no match nothing
    /// changes.
    /// </summary>
    void SetButtonState(bool selected)
    {
        foreach (var child in btnGrids?.Node.Children ?? [])
        {
            if (child.Get<UISynthetiaclEventButton>() is not { } button || button.m_info?.id != m_eventId) continue;
            button.SetButtonState(selected);
            return;
        }
    }

    void UpdateTime()
    {
        // During a realtime update the label keeps its text and the timer is kept too, so a later
        // step can write it.
        if (m_timer is null || QUtility.InRealtimeUpdateProgress) return;
        rankLastTime.Write(UIUtility.GetLocal("RANK/RESET_TIME") + QUtility.GetFriendlyTimeString(m_timer.Remaining));
        // The final value has been written by now; dropping the timer keeps OnFrame from writing
        // it again.
        if (m_timer.Remaining <= 0) m_timer = null;
    }
}
