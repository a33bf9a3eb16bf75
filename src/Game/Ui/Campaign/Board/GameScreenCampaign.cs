/*
 * Draws the overlay of the campaign board and passes the player's taps to an
 * ICampaignInfoProvider. OnOpen takes the provider, shows the view of the whole road through
 * SetContent and subscribes to its events; from then on these switch between road and chapter.
 * DropProvider undoes the subscriptions before another provider is taken and when the screen is
 * destroyed. Work that has to wait is scheduled by method name, so that it can be cancelled or
 * found pending.
 */
namespace Quarnel;

/// <summary>What lies over the board: the purse above the whole road, name and arrows inside a chapter.</summary>
public partial class GameScreenCampaign : Component, IGameScreen<ICampaignInfoProvider>, IGameResourceUpdate
{
    /// <summary>
    /// These serve both as the difficulty given to the provider and as places in tabMgr.tabs; 0 is
    /// normal.
    /// </summary>
    const int ELITE = 1, HELL = 2;

    sealed class Shared { public GameScreenCampaign? s_instance; }

    public Node? hardLevelMenu, chapterInfoRoot, starTipRoot, noticeRoot, noticeNewHell, noticeNewElite, dailyBuffMenu;
    public Button? btnBack, btnCity, btnCityTop, btnDailyBuff, btnPreviousChapter, btnNextChapter;
    public Label? chapterName, chapterStarInfo, noticeValue;
    public Picture? dailyBuffIcon, dailyBuffPromptIcon;
    public TabManager? tabMgr;
    public UIGameResourcePanel? resourceRoot;

    ICampaignInfoProvider? m_infoProvider;

    public static GameScreenCampaign? Instance => World.State<Shared>().s_instance.OrNone();

    public string Context { get; set; } = "";

    public void OnOpen(ICampaignInfoProvider provider)
    {
        // Opening again without this would leave the old provider calling the screen.
        DropProvider();
        m_infoProvider = provider;
        // Lifts a lock that HandleCity may have set.
        provider.SetNodeTapLock(false);
        SetContent();
        // A handler added here must also be removed in DropProvider.
        provider.OnChapterSelected += ShowChapter;
        provider.OnChapterUpdated += HandleChapterUpdated;
        provider.OnCityNoticeUpdate += UpdateCityNotice;
        provider.OnBackToMap += HandleBackToMap;
        // Comes after the subscriptions, so that events raised by the start are heard.
        provider.OnStartUpdate();
    }

    public void HandleResourceUpdate() => resourceRoot?.SetResource(isInit: false);

    protected override void OnCreated()
    {
        World.State<Shared>().s_instance = this;
        InitButtons();
    }

    protected override void OnDisabled()
    {
        GameUI.Common.OrNone()?.SetTopRightMenu(false);
        // A chapter switch still waiting must not go off once the screen is hidden.
        CancelCalls(nameof(AutoEnterChpater));
    }

    protected override void OnDestroyed()
    {
        DropProvider();
        // This event belongs to DailyBuffMgr and not to the provider, so DropProvider does not
        // cover it.
        DailyBuffMgr.OnDailyBuffChangeCampaign -= UpdateDailyBuff;
        // Another screen may have registered itself since, and its entry must stay.
        if (Instance == this) World.State<Shared>().s_instance = null;
    }

    protected virtual void InitButtons()
    {
        starTipRoot?.GetOrAdd<Trigger>().WhileHeld(ShowStarTip, HideStarTip);
        btnBack?.OnClick.Add(HandleBack);
        btnCity?.OnClick.Add(HandleCity);
        btnCityTop?.OnClick.Add(HandleCity);
        btnPreviousChapter?.OnClick.Add(HandlePreviousChapter);
        btnNextChapter?.OnClick.Add(HandleNextChapter);
        btnDailyBuff?.OnClick.Add(DailyBuffMgr.HandleTriggerDailyBuff);
        // The tip is looked up on the tap, since it depends on the chapter open at that moment.
        LockOf(ELITE)?.OnClick.Add(() => WarnOfLock("TUTORIAL/ELITE_MASK_MESSAGE_"));
        LockOf(HELL)?.OnClick.Add(() => WarnOfLock("TUTORIAL/HELL_MASK_MESSAGE_"));
        tabMgr?.OnTabFilterChanged = OnTabFilterChanged;
    }

    /// <summary>
    /// Sets the view of the whole road; ShowChapter sets the opposite for the same nodes.
    /// </summary>
    protected virtual void SetContent()
    {
        SetOverlay(hasMenu: true);
        resourceRoot?.Node.Active = true;
        chapterInfoRoot.Show(false);
        btnBack?.Node.Active = false;
        btnCityTop?.Node.Active = true;
        // Either icon may be absent, and OfType leaves out the nulls.
        foreach (var icon in new[] { dailyBuffIcon, dailyBuffPromptIcon }.OfType<Picture>())
            UIUtility.SetImage(icon, DailyBuffMgr.GetDailyBuffIcon(), "missing_texture");
        UpdateCityNotice();
        resourceRoot?.SetResource(isInit: true);
    }

    protected virtual void UpdateTabStatus(UIChapterInfo? info) { }

    protected virtual void OnTabFilterChanged(string filter)
    {
        // For example, "hell" gives difficulty 2 and the button "PveHellMode". An unknown filter
        // counts as normal but has no button name, so ButtonMgr is not asked.
        var (difficulty, button) = filter switch
        {
            "normal" => (0, "PveNormalMode"),
            "elite" => (ELITE, "PveEliteMode"),
            "hell" => (HELL, "PveHellMode"),
            _ => (0, null),
        };
        if (button is not null && !MayPress(button)) return;
        // The stars are read again only after the provider has accepted the difficulty.
        if (m_infoProvider?.HardLevelSelectd(difficulty) == true) ShowStars(m_infoProvider.GetCurChapterInfo());
    }

    static bool MayPress(string button) => ButtonMgr.Instance.NotifyButtonActivate(button);

    static void HideStarTip() => GameUI.Common?.HideToolTips(null);

    void ShowStarTip() => GameUI.Common?.ShowResTips(
        UIUtility.GetLocaltionPosition(Node, starTipRoot!), new() { desc = UIUtility.GetLocal("CAMPAIGN/HINT_VICTORY_STAR") });

    /// <summary>
    /// HELL is 2 and so means the third tab. If the tab, its lock or the button is missing, the
    /// result is null and no handler is added.
    /// </summary>
    Button? LockOf(int difficulty) => tabMgr?.tabs.ElementAtOrDefault(difficulty)?.lockBtn?.Get<Button>();

    void WarnOfLock(string key)
    {
        // The chapter number completes the text key: chapter 3 turns the elite key into
        // "TUTORIAL/ELITE_MASK_MESSAGE_3".
        if (m_infoProvider?.GetCurChapterInfo() is { } info) GameUI.Warn(key + info.chapterNo);
    }

    void DropProvider()
    {
        if (m_infoProvider is not { } provider) return;
        provider.OnChapterSelected -= ShowChapter;
        provider.OnChapterUpdated -= HandleChapterUpdated;
        provider.OnCityNoticeUpdate -= UpdateCityNotice;
        provider.OnBackToMap -= HandleBackToMap;
        // With the field empty, a second call finds nothing to do.
        m_infoProvider = null;
    }

    void SetOverlay(bool hasMenu)
    {
        if (GameUI.Common.OrNone() is not { } common) return;
        common.SetTopRightMenu(hasMenu);
        common.SetChatPanel(false);
        // Leaves at most one call pending when the overlay changes several times in a row.
        CancelCalls(nameof(DoSetChatInfoBarPos));
        Call(nameof(DoSetChatInfoBarPos));
    }

    /// <summary>
    /// Whether the region view is on is read when this runs, not when it was scheduled.
    /// </summary>
    void DoSetChatInfoBarPos() => GameUI.Common.OrNone()?.SetChatInfoBar(
        CampaignMgr.IsRegionView ? UIChatMessageBottom.AnchorPos.Top : UIChatMessageBottom.AnchorPos.Bottom);

    void UpdateCityNotice()
    {
        var count = m_infoProvider?.GetCityNotice() ?? 0;
        // A count of 0, which a missing provider also gives, hides the badge.
        noticeRoot.Show(count > 0);
        noticeValue?.Text = $"{count}";
    }

    void HandleCity()
    {
        // A second tap during the delay is ignored.
        if (m_infoProvider is null || IsPending(nameof(GoToCity))) return;
        // Keeps the stops on the map from being tapped until GoToCity runs.
        m_infoProvider.SetNodeTapLock(true);
        Call(nameof(GoToCity), GameCore.Configuration.GetFloat("ButtonFxDelay", 0));
    }

    void GoToCity()
    {
        // Unlocked before the press is asked for, so that a refusal does not leave the map locked.
        m_infoProvider?.SetNodeTapLock(false);
        if (MayPress("RegionBackCity")) m_infoProvider?.BackToCity();
    }
}
