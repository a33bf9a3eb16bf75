/*
 * Links the screen over the board with the campaign beneath it. It subscribes to the chapter
 * events of CampaignMgr and passes them on as its own, and it turns the screen's buttons into
 * context and region switches. The instance is kept in the world's state and outlives a visit to
 * the board. It also holds the lock that CampaignNode.OnTap asks before it lets a tap through.
 */
namespace Quarnel;

/// <summary>What the screen over the board shows, and where its buttons lead.</summary>
public sealed class CampaignMapSnapshot : Component, ICampaignInfoProvider
{
    const string LOST = "ERROR/RES_LOSS";

    sealed class Shared { public CampaignMapSnapshot? s_instance; }

    bool m_nodeTapLock;

    public event Action? OnBackToMap, OnChapterSelected, OnChapterUpdated;

    /// <summary>The town sends no notices to the board.</summary>
    public event Action? OnCityNoticeUpdate { add { } remove { } }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// A mere read may create the component on a kept node, and with it the subscriptions made in
    /// OnCreated.
    /// </summary>
    public static CampaignMapSnapshot Instance =>
        S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("CampaignMapSnapshot").Add<CampaignMapSnapshot>());

    public bool CanTapCampaignNode => !m_nodeTapLock;

    /// <summary>
    /// The hard level goes out one below the selected tier, so tier 1 becomes 0. Without a row for
    /// the chapter, name and number both carry the LOST key.
    /// </summary>
    public UIChapterInfo GetCurChapterInfo()
    {
        var chapter = CampaignMgr.RegionNo;
        var row = CampaignMgr.GetChapterInfo(chapter);
        return new()
        {
            chapterNo = chapter,
            curHardLevel = CampaignMgr.SelectedTier - 1,
            chapterName = row?.name ?? LOST,
            chapterNumStr = row?.numStr ?? LOST,
            status = CampaignMgr.CanDoChapter(chapter),
        };
    }

    public bool HardLevelSelectd(int hardLevel) => true;

    public bool BackToMap()
    {
        // This object stays when the board is left, so a lock still set here would block the stops
        // on the next visit.
        m_nodeTapLock = false;
        ClientContext.Instance.SwitchOutParam(new() { IgnoreOnce = true });
        return true;
    }

    public bool BackToCity()
    {
        m_nodeTapLock = false;
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        var loading = new UIScreenLoadingPassby(LevelMgr.Instance, "normal", null, null, null);
        GameUI.SwitchScreen("Loading", doTransition: true, loading, "levelmgr_onloadingbegin", requireIdle: true);
        return true;
    }

    public int GetCityNotice() => -1;

    public void SwitchChapter(int chapterNum) => CampaignMgr.EnterRegion(chapterNum, immediately: false);

    /// <summary>
    /// Repeats the signal for a listener that subscribed after the region was entered and so missed
    /// HandleChapterEnter.
    /// </summary>
    public void OnStartUpdate()
    {
        if (CampaignMgr.IsRegionView) OnChapterSelected?.Invoke();
    }

    public void SetNodeTapLock(bool value) => m_nodeTapLock = value;

    public void ChapterUpdated() => OnChapterUpdated?.Invoke();

    protected override void OnCreated()
    {
        CampaignMgr.Instance.onChapterEnter += HandleChapterEnter;
        CampaignMgr.Instance.onChapterExit += HandleChapterExit;
    }

    protected override void OnDestroyed()
    {
        // Once the manager is gone there is nothing to unsubscribe from, and Instance must not be
        // asked for.
        if (!CampaignMgr.Exists) return;
        CampaignMgr.Instance.onChapterEnter -= HandleChapterEnter;
        CampaignMgr.Instance.onChapterExit -= HandleChapterExit;
    }

    void HandleChapterEnter(int chapter)
    {
        // Released before the listeners are told, so a lock that one of them sets in answer stays.
        m_nodeTapLock = false;
        OnChapterSelected?.Invoke();
    }

    void HandleChapterExit(float visualTime) => OnBackToMap?.Invoke();
}
