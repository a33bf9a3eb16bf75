/*
 * Hosts the alliance screen and links its provider to the main view, the notice view and the
 * management panels. OnOpen subscribes to the provider's events and picks the first page,
 * OnEnabled requests the data, and HandleAllianceUpdate redraws the house whenever the provider
 * reports a change. Until the data is there updatingRoot covers the place of panelRoot; EndWait
 * swaps them. OnDisabled hides the panels and unsubscribes, after which m_infoProvider is null, so
 * the handlers check it before use.
 */
namespace Quarnel;

/// <summary>The player's own alliance, with the panels on which it is run.</summary>
public sealed partial class GameScreenAlliance : Component, IGameScreen<IAllianceMemberInfoProvider>, IGameResourceUpdate, IAllianceTermsHost
{
    public const string k_mailPanel = "alliance_member_menu_mail";

    public UIGameResourcePanel? resPanel;
    public Button? btnBack, btnJoinAlliance, btnRankRuleInfo;
    public UIAllianceNoticeView? allianceNoticeView;
    public Node? updatingRoot, panelRoot, mainRoot;
    public UIAllianceMainView? mainView;
    public UIFlyItemHelper? flyItemHelper;

    IAllianceMemberInfoProvider? m_infoProvider;
    bool m_looksAtApplicant;

    public string Context { get; set; } = "";

    public void OnOpen(IAllianceMemberInfoProvider provider)
    {
        // Lets go of an earlier provider first; otherwise its events would still reach this
        // screen, or the same provider would call each handler twice.
        Unbind();
        m_infoProvider = provider;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        resPanel?.SetResource(true);
        provider.OnAllianceUpdate += HandleAllianceUpdate;
        provider.TurnToRaidView += ForceTurnToAllianceRaidView;
        provider.OnAllianceRankDataReady += HandleAllianceRankDataReady;
        provider.OnSettingRsp += HandleOnSettingRsp;
        provider.OnApplicationDataReady += ShowRights;
        ShowFirstView(provider);
    }

    public bool BeginTransitionIn()
    {
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_ALLIANCE);
        // The camera is only sent on its way to the alliance building; the return value does not
        // depend on it.
        return false;
    }

    public void HandleResourceUpdate() => resPanel?.SetResource(false);

    public void HandleAllianceRankReq() => m_infoProvider?.SendAllianceRankReq();

    /// <summary>Also asked for by the panels that close.</summary>
    public void ShowMainView()
    {
        mainRoot.Show(true);
        ShowHouse(fromTop: true);
        if (m_infoProvider is not { } provider) return;
        allianceNoticeView?.SetRankList(provider.GetRankList());
        allianceNoticeView?.SwitchTab(roster: true);
    }

    /// <summary>
    /// The main view calls this on turning to its main page, so that the roster is shown there and
    /// not the ranks.
    /// </summary>
    public void HandleRankViewForceHide() => allianceNoticeView?.SwitchTab(roster: true);

    protected override void OnCreated()
    {
        btnJoinAlliance?.OnClick.Add(() => m_infoProvider?.RecruitAllies());
        btnRankRuleInfo?.OnClick.Add(() => m_infoProvider?.ShowAllianceRankRuleInfo());
        btnBack?.OnClick.Add(HandleBtnReturnOnClick);
        // Going back takes two steps: the button only removes the blur, and the provider turns
        // back when the helper raises OnExitScreen.
        flyItemHelper?.OnExitScreen += HandleBtnBackClick;
        BindManaging();
    }

    protected override void OnEnabled()
    {
        // The wait ends with the answer to this request even if no update event comes with it.
        m_infoProvider?.ReqAllianceData(_ => EndWait());
        Call(nameof(BlurScene), AllianceScreens.SECONDS_TO_BLUR);
    }

    protected override void OnDisabled()
    {
        // When the interface as a whole is hidden, the panels and the subscriptions are kept, so
        // the screen is found again as it was left.
        if (!GameUI.IsVisible) return;
        // Must be read before HidePanels, which closes the applications panel. It is true only
        // when the player went from that panel to the heroes, and ShowFirstView then opens the
        // panel again.
        m_looksAtApplicant = applicationPanel is { Node.Active: true } && GameUI.Place == "Hero";
        HidePanels();
        // Has to come before Unbind, which sets m_infoProvider to null. If the flag stayed true,
        // ShowFirstView would lead to the raids at the next opening.
        m_infoProvider?.allianceRaidInfoProvider?.isInCampaignProgress = false;
        Unbind();
    }

    void BlurScene() => UIScreenBlur.Init(Node);

    void HandleBtnReturnOnClick()
    {
        // The blur starts late, through a delayed call; a quick return must cancel it or the blur
        // would begin after Fini.
        CancelCalls(nameof(BlurScene));
        UIScreenBlur.Fini(Node);
    }

    void HandleBtnBackClick() => m_infoProvider?.TurnBack();

    void Unbind()
    {
        // Every event added in OnOpen has its counterpart here; one added there alone would keep
        // calling a closed screen.
        if (m_infoProvider is not { } provider) return;
        provider.OnAllianceUpdate -= HandleAllianceUpdate;
        provider.TurnToRaidView -= ForceTurnToAllianceRaidView;
        provider.OnAllianceRankDataReady -= HandleAllianceRankDataReady;
        provider.OnSettingRsp -= HandleOnSettingRsp;
        provider.OnApplicationDataReady -= ShowRights;
        m_infoProvider = null;
    }

    /// <summary>Who comes from a raid, or from the heroes of somebody at the door, goes on there.</summary>
    void ShowFirstView(IAllianceMemberInfoProvider provider)
    {
        if (mainView == null) return;
        // Either sign is enough: a chapter id that is not empty, or a campaign in progress.
        if (provider.allianceRaidInfoProvider is { } raids && (raids.contextChapterId != "" || raids.isInCampaignProgress))
        {
            provider.ReqAllianceData();
            ForceTurnToAllianceRaidView();
            return;
        }
        mainView.SwitchView(AllianceMainViewType.Main);
        allianceNoticeView?.SwitchTab(roster: true);
        if (m_looksAtApplicant) HandleBtnApplicationsClick();
        // Used once, so a later opening begins without the applications panel.
        m_looksAtApplicant = false;
    }

    void ForceTurnToAllianceRaidView()
    {
        if (m_infoProvider is { } provider) mainView?.ForceToShowRaid(provider);
    }

    void HandleAllianceUpdate()
    {
        // An alliance id of 0 means that the player belongs to none any more, so the dialogs are
        // closed and the whole context is left before anything is drawn.
        if (PlayerMgr.GetLocalPlayer() is { allianceId: 0 })
        {
            GameUI.CloseDialogs();
            ClientContext.Instance.SwitchOut(ContextNodeType.None);
            return;
        }
        if (!Node.ActiveInScene) return;
        // Before EndWait has shown panelRoot, an update draws the main view from the top of the
        // list; later ones keep the reader's place.
        if (panelRoot is { Active: true }) ShowHouse(fromTop: false);       // somebody reads there
        else ShowMainView();
        EndWait();
    }

    /// <summary>
    /// Draws everything that depends on alliance data. The notice and the rights come after
    /// SetContent, which hands the main view its provider.
    /// </summary>
    void ShowHouse(bool fromTop)
    {
        TellNewLevel();
        if (m_infoProvider is not { } provider) return;
        mainView?.SetContent(provider, fromTop);
        mainView?.UpdateManageNotice();
        ShowRights();
    }

    void EndWait()
    {
        updatingRoot.Show(false);
        panelRoot.Show(true);
    }

    /// <summary>Once for each that the alliance has reached while the player was away or here.</summary>
    static void TellNewLevel()
    {
        var manager = AllianceMgr.Instance;
        if (manager.Level == 0) return;
        // The key holds player and alliance, so the level of a former alliance or of another
        // account on the device is not compared with this one.
        var key = $"{PlayerMgr.GetLocalPlayer()?.m_userId}_{manager.AllianceId}_lv";
        var known = Settings.Int(key);
        // With 4 stored and Level 6 there is one prompt, for 6, and then 6 is stored, so the next
        // update is silent. A stored 0 gives no prompt, only a record, and neither does a level
        // that has fallen.
        if (known > 0 && known < manager.Level) manager.LevelUpPrompt(manager.Level);
        if (known != manager.Level) Settings.Set(key, manager.Level);
    }

    void HandleAllianceRankDataReady()
    {
        if (m_infoProvider is { } provider) allianceNoticeView?.SetRankList(provider.GetRankList());
    }
}
