/*
 * Opens the hub on a provider, fills it, and passes the player's taps back to that provider.
 * OnOpen swaps providers; TakeProvider then either fills the screen at once through SetContent or
 * hides the main views until HandleMapLoaded or OnVisibleWithoutTransition fills them. m_isFilled
 * tells these paths whether the work is done, and also holds back the per-frame list update. From
 * then on m_NextSelectId carries a wish for another page to the next frame, whether it comes from
 * a button, an entrance or a lesson.
 */
namespace Quarnel;

/// <summary>The hub: the road's chapters as pages, with their stops and the entrances to whatever else goes on there.</summary>
public sealed partial class GameScreenRegionSelect : Component, IGameScreen<IRegionSelectInfoProvider>, IGameResourceUpdate
{
    const int RING_LESSON_CHAPTER = 2;

    /// <summary>
    /// Lets the static methods reach the screen that was enabled last, by way of World.State.
    /// </summary>
    sealed class Shared { public GameScreenRegionSelect? s_instance; }

    public Node[] mainViewRoot = [];        // hidden until the town's gate stands open
    public Button btnBack = null!, btnWholeRoad = null!;
    public Node tutorialBg = null!;
    public Label title = null!;
    public UIFlyItemHelper flyItemHelper = null!;
    public UIRegionEntranceHelper entranceHelper = null!;
    public UIGameResourcePanel resPanel = null!;
    public Node toopTipPos = null!, pvpReputationRoot = null!, pvpReputationIcon = null!;
    public Label pvpReputationDesc = null!;
    public Node HeadRoot = null!, BottomRoot = null!;

    readonly Dictionary<int, NodePosPreSet> m_NodePosPreSetDic = [];
    IRegionSelectInfoProvider? m_infoProvider;
    bool m_enterFromManor = true;

    public string Context { get; set; } = "";

    public void OnOpen(IRegionSelectInfoProvider provider)
    {
        Log.Info("GameScreenRegionSelect PassbyObject!");
        // The old provider is let go first; opening twice with the same one would otherwise leave
        // each handler subscribed twice.
        DropProvider();
        TakeProvider(provider);
    }

    static GameScreenRegionSelect? Shown => World.State<Shared>().s_instance.OrNone();

    /// <summary>For a dialog that wants the page without the bars above and below it.</summary>
    public static void SetRootActive(bool isActive)
    {
        Shown?.HeadRoot.Show(isActive);
        Shown?.BottomRoot.Show(isActive);
    }

    /// <summary>How far above the middle of its page an entrance lies.</summary>
    public static float GetEntranceHeight(int regionId, UIEntranceType type) =>
        Shown?.PresetOf(regionId).entranceList.Find(marker => marker.entranceType == type)?.place.Y ?? 0;

    public bool BeginTransitionIn()
    {
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_MAP);
        ManorMgr.Instance.PlayCityMusic();
        m_infoProvider?.OpenMap(true);
        return false;
    }

    /// <summary>Without a transition no gate opens, and there is nothing to wait for.</summary>
    public void OnVisibleWithoutTransition()
    {
        // TakeProvider may have filled the screen already, and then this does nothing.
        if (m_infoProvider is not null && !m_isFilled) SetContent();
    }

    public void HandleResourceUpdate() => resPanel.SetResource(isInit: false);

    protected override void OnCreated()
    {
        GameButton.ScriptSetup(btnBack.Node, "RegionSelectBack", 2);
        tutorialBg.GetOrAdd<GameBasicUI>().ScriptAwake("RegionSelectBlackBg");
        flyItemHelper.OnExitScreen += HandleExitScreenClick;
        // A click only notes the wished region; the page turns in a later OnFrame.
        entranceHelper.onEntranceClicked += ForceMoveToRegion;
        btnBack.OnClick.Add(HandleBtnBackClick);
        btnWholeRoad.OnClick.Add(OpenBoard);
        pvpReputationRoot.GetOrAdd<Trigger>().WhileHeld(OnPvpReputationPress, OnRelease);
        InitPages();
    }

    protected override void OnEnabled()
    {
        World.State<Shared>().s_instance = this;
        // The flag is cleared below, so the offer comes up once each time it is set.
        if (!CampaignMgr.canPromptFirstPack) return;
        PromotionShopMgr.Instance.HandlePveTapCallback(GameCore.Configuration.Get("FirstValuePack", "PVE_1"), false);
        CampaignMgr.canPromptFirstPack = false;
    }

    /// <summary>
    /// Takes the handlers off the provider, which could otherwise still call a destroyed screen.
    /// </summary>
    protected override void OnDestroyed() => DropProvider();

    static void TellTutorial()
    {
        var tutorial = TutorialMgr.Instance;
        tutorial.OnEventTrigger(TutorialEventTrigger.CampaignEntry);
        tutorial.SetEventCondition(TutorialEventCondition.In_Campaign);
        // The condition is added only while the lesson is open and chapter 2 really has a stop to
        // defend.
        if (!tutorial.IsLessonCompleted("PvpLessonDefenseB") && PvpMgr.Instance.HasPvpDefendNodeInChapter(RING_LESSON_CHAPTER))
            tutorial.AddEventCondition(TutorialEventCondition.Campaign_Has_Pvp_C2_Node);
    }

    static void OpenBoard() => ClientContext.Instance.SwitchIn(ContextNodeType.Campaign);

    static void OnRelease() => GameUI.Common?.HideToolTips(null);

    void TakeProvider(IRegionSelectInfoProvider provider)
    {
        UiInput.SetDeaf(Node, false);       // the way back may lead here again
        m_infoProvider = provider;
        provider.OnMapLoaded += HandleMapLoaded;
        if (provider.EntranceInfoProvicer is { } entrances) entrances.onEntranceUpdate += RefreshCurrentRegionView;
        m_enterFromManor = !provider.IsBackFromReport;
        // Must come before SetContent, which sets it to true; while it is false, OnFrame leaves
        // the list alone.
        m_isFilled = false;
        // Waits only on the way from the manor, with the map still closed and the game in manor
        // mode. Without a ClientControl the comparison is false and the screen is filled at once.
        var waitsForGate = m_enterFromManor && !provider.IsMapOpened && ClientControl.Instance?.GameMode == GameMode.GAMEMODE_MANOR;
        if (waitsForGate) ShowMainViews(false);
        else SetContent();
        TellTutorial();
    }

    void DropProvider()
    {
        // Makes a second call harmless, and covers the first opening, when there is no provider
        // yet.
        if (m_infoProvider is not { } provider) return;
        provider.OnMapLoaded -= HandleMapLoaded;
        if (provider.EntranceInfoProvicer is { } entrances) entrances.onEntranceUpdate -= RefreshCurrentRegionView;
        m_infoProvider = null;
    }

    void ShowMainViews(bool isShown)
    {
        foreach (var view in mainViewRoot) view.Active = isShown;
    }

    void HandleMapLoaded()
    {
        // After a battle report, or once the screen is filled, only the tutorial has to hear of
        // it. Otherwise it hears after the bars have flown in.
        if (!m_enterFromManor || m_isFilled)
        {
            TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.RegionMapOpened);
            return;
        }
        SetContent();
        // Removing before adding keeps a single subscription, even if an earlier flight has not
        // ended.
        flyItemHelper.OnTweenComplete -= OnFlyTweenComplete;
        flyItemHelper.OnTweenComplete += OnFlyTweenComplete;
        flyItemHelper.ShowFlyList(show: true, force: false);
    }

    void OnFlyTweenComplete(bool isInside)
    {
        // A flight outwards is ignored and the handler stays on; the first one inwards takes it
        // off and tells the tutorial.
        if (!isInside) return;
        flyItemHelper.OnTweenComplete -= OnFlyTweenComplete;
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.RegionMapOpened);
    }

    void SetContent()
    {
        ShowMainViews(true);
        resPanel.SetResource(isInit: true);
        SetMapListContent(m_infoProvider!);
        // SetMapListContent has just chosen m_NextSelectId. MoveToRegion resets it to 0, so it is
        // read here, before m_isFilled lets OnFrame start the move.
        entranceHelper.UpdateChapter(m_NextSelectId);
        entranceHelper.SetContent(m_infoProvider!.EntranceInfoProvicer);
        m_infoProvider.SetLastRegion(m_NextSelectId);
        m_isFilled = true;
    }

    NodePosPreSet PresetOf(int regionId)
    {
        // NodePosPreSet.Of goes through the rows of two sheets, so its result is kept per region
        // and shared by the callers.
        if (!m_NodePosPreSetDic.TryGetValue(regionId, out var preset)) m_NodePosPreSetDic[regionId] = preset = NodePosPreSet.Of(regionId);
        return preset;
    }

    void SetPvpInfo(int chapter)
    {
        // Without a player or chapter info the display keeps what it showed before.
        if (PlayerMgr.GetLocalPlayer() is not { } player || CampaignMgr.GetChapterInfo(chapter) is not { } info) return;
        pvpReputationDesc.Text = UIUtility.Format(UIUtility.GetLocal("REALM/REPUTATION"), player.GetRating(chapter));
        UIUtility.SetImage(pvpReputationIcon, MgrResHeroElement.GetIconFromHeroElement(info.element), "missing_texture");
        pvpReputationRoot.Active = player.GetPvpChapterUnlock(chapter);
    }

    void OnPvpReputationPress() => GameUI.Common?.ShowResTips(
        UIUtility.GetLocaltionPosition(Node, toopTipPos), new() { desc = UIUtility.GetLocal("REALM/REPUTATION_TIP") });

    /// <summary>Sent up by a stop.</summary>
    public void OnRegionNodeClick(UIRegionNodeInfo? node)
    {
        // A null or locked stop is ignored.
        if (node is { IsLocked: false }) m_infoProvider?.EnterNode(node.nodeId);
    }

    /// <summary>The pages fade for a moment before the screen goes; a stop tapped meanwhile would open under the way out.</summary>
    void HandleBtnBackClick()
    {
        if (m_infoProvider is null || !ButtonMgr.CheckGameButton(btnBack.Node)) return;
        m_infoProvider.OpenMap(false);
        // 0 means nowhere, so the next fill with a region to go to finds a difference and resets
        // the list's position.
        m_lastSelectId = 0;
        UiInput.SetDeaf(Node, true);
    }

    void HandleExitScreenClick()
    {
        // Stops the list updates in OnFrame before the provider is told to leave.
        m_isFilled = false;
        m_infoProvider?.BackFromRegion();
    }
}
