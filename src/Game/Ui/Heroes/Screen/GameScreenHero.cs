/*
 * Runs the hero screen from opening to closing around one IHeroInfoProvider, which supplies the
 * units, the inventory and any request to start at a given place. OnOpen drops the old provider
 * through Unbind and takes the new one through Bind, which picks the first unit or follows a
 * defeat hint and then subscribes to the provider. OnDisabled reverses this, and on its normal
 * path it has to read from the provider before Unbind clears it. Unit and IsPeek read the current
 * provider afresh at each use, so after Unbind they answer null and false.
 */
namespace Quarnel;

/// <summary>The Long Table: one unit at a time, as a living figure with its pages. Another player's are only looked at.</summary>
public sealed partial class GameScreenHero : Component, IGameScreen<IHeroInfoProvider>, IGameResourceUpdate, IModelViewerHost, ITabListener, IAbilityHost, IAbilityPopupHost, IFeedingHost, IEquipmentHost
{
    public Button buttonReturn = null!;
    public Button? buttonInventory, btnArtifactOff, btnRuneOff, btnTacticOff;
    public Button? lockRunes;
    public UIGameResourcePanel? resPanel;
    public UIHeroWardrobe wardrobe = null!;
    public Node? tacticGuideFx, runeGuideFx;
    public Node? peekPlayerInfoRoot;
    public Picture? peekPlayerIcon, peekPlayerFrame;
    public Label? peekPlayerName, peekPlayerLv;
    public string openSoundStr = "tap_herotemple";

    IHeroInfoProvider? m_infoProvider;
    IInventoryInfoProvider? m_inventoryInfoProvider;
    bool isInit;

    public string Context { get; set; } = "";

    public static Player? owner => PlayerMgr.GetLocalPlayer();

    public void OnOpen(IHeroInfoProvider provider)
    {
        // Unbind comes first because opening again with another provider would otherwise leave
        // this screen subscribed to the earlier one.
        Unbind();
        Bind(provider);
    }

    UIHeroInfo? Unit => m_infoProvider?.CurrentUnit;
    bool IsPeek => m_infoProvider?.isPeek() ?? false;

    public void HandleResourceUpdate()
    {
        resPanel?.SetResource(false);
        tacticsPanel?.SetResource(false);
    }

    /// <summary>Clears the stage of its buttons, for pictures.</summary>
    public void MarketingAbilityView(bool show)
    {
        // The argument is the visibility itself, so false clears the stage and true brings the
        // buttons back.
        goInventoryBtn.Show(show);
        goUnitTroopBtn.Show(show);
        buttonReturn.Show(show);
        resPanel.Show(show);
        btnList.Show(show);
    }

    protected override void OnCreated() => Init();

    protected override void OnEnabled()
    {
        HideHeroInventory();
        buttonsGo.Show(true);
        CombatHudRoot.go.Show(false);
        if (m_infoProvider is not null) Call(nameof(HideHeroViewer));
        ShowKindButtons();
    }

    protected override void OnDisabled()
    {
        // While the whole UI is hidden the screen keeps its provider and subscriptions, so the
        // same unit is still bound when it shows again.
        if (!GameUI.IsVisible) return;
        m_infoProvider?.ForgetWishes();
        // Must run before Unbind, after which Unit is null. The remembered id is what
        // OpenAtFirstUnit selects on the next opening.
        if (m_keepDoorOpen) m_infoProvider?.ChosenUnit = Unit?.id;
        Unbind();
        // On quitting, the handlers are released but no further nodes are touched.
        if (GameCore.IsQuiting) return;

        HideResults();
        wardrobe.Hide();
        HideHeroViewer();
        CombatHudRoot.go.Show(true);
    }

    protected override void OnFrame()
    {
        if (m_infoProvider is not null) LoadWaitingModel();
    }

    void Init()
    {
        // Both OnCreated and Bind call this, whichever comes first, and the flag keeps the click
        // handlers from being added twice.
        if (isInit) return;
        isInit = true;
        buttonReturn.OnClick.Add(HandleOnButtonReturn);
        buttonInventory?.OnClick.Add(OpenBag);
        btnTacticOff?.OnClick.Add(() => tacticGuideFx.Show(false));
        btnRuneOff?.OnClick.Add(() => runeGuideFx.Show(false));
        lockRunes?.OnClick.Add(static () => GameUI.Warn("TUTORIAL/RUNES_MASK_MESSAGE"));

        WireLists();
        WireAbilities();
        WireGrowth();
        WireTips();
        WireDoor();
    }

    void Bind(IHeroInfoProvider provider)
    {
        m_infoProvider = provider;
        wardrobe.Company = provider;
        Init();
        tacticGuideFx.Show(false);
        runeGuideFx.Show(false);
        if (provider.IsDefeatHint) FollowDefeatHint(provider);
        else OpenAtFirstUnit(provider);
        ShowKindTab();

        m_inventoryInfoProvider = provider.InventoryInfoProvider;
        m_inventoryInfoProvider?.onInventoryItemChanged += HandleOnInventoryItemChanged;
        peekPlayerInfoRoot.Show(IsPeek);
        if (IsPeek) GreetGuest(provider.GetPeekInfo());
        // Comes after the unit is chosen and the tab shown, so a tab forced by the provider wins
        // over the usual one. Zero means no tab is forced.
        if (provider.ForceToTab > 0) Reset(provider.ForceToTab);
        resPanel?.SetResource(true);
        Subscribe(provider);
        // If the screen is still inactive this is left to OnEnabled, which makes the same call.
        if (Node.ActiveInScene) ShowKindButtons();
    }

    void Unbind()
    {
        // Unsubscribing needs the old provider, so it happens before the field is cleared. With
        // nothing bound the whole method does no harm and can be called again.
        if (m_infoProvider is { } provider) Unsubscribe(provider);
        m_inventoryInfoProvider?.onInventoryItemChanged -= HandleOnInventoryItemChanged;
        m_infoProvider = null;
        wardrobe.Company = null;
        m_inventoryInfoProvider = null;
        m_waitingModel = null;
        StopWaitingForSummon();
    }

    void OpenAtFirstUnit(IHeroInfoProvider provider)
    {
        ChooseKind(provider.GetScreenUnitType());
        // Choosing the kind has led back to a unit whose stones were sought, or else to the first.
        if (unitSelectListViewer.CurIndex == 0) provider.ReSetUnit();
        // A unit remembered by the provider overrides whatever the steps above have selected.
        if (provider.ChosenUnit is { } chosen) SelectUnitById(chosen);
        HeroMessage.SendGetUnitOnUseInfoReq();
    }

    /// <summary>After a lost battle: shows the unit that the report has named, and where it can grow.</summary>
    void FollowDefeatHint(IHeroInfoProvider provider)
    {
        var kind = HeroMgr.ConvertClassToScreenType(HeroMgr.GetUnitClass(provider.DefeatHintUnitId));
        // NONE means that the unit's class has no list here, and the list already current is kept.
        if (kind != ScreenUnitType.NONE) curScreenType = kind;
        provider.SetScreenUnitType(curScreenType);
        ShowMainTabs();
        provider.ReSetUnit();
        SetHeroFlowList(resetList: true, resetCurUnit: false, setViewer: false);
        SelectUnitById(provider.DefeatHintUnitId);
        HeroMessage.SendGetUnitOnUseInfoReq();

        switch (provider.HintType)
        {
            case DefeatHintType.StarUp: panelAbility.SetStarUpGuideFx(true); break;
            case DefeatHintType.Ability: PointAtWeakAbility(); break;
            case DefeatHintType.Level: panelAbility.SetAddXpGuideFx(true); break;
            case DefeatHintType.TroopTactic: tacticGuideFx.Show(true); break;
            case DefeatHintType.HeroRune: runeGuideFx.Show(true); break;
        }
    }

    void GreetGuest(PeekPlayerContext? host)
    {
        // The sound and the ability panel come even without a host, since only the name plate
        // below needs one.
        SoundMgr.PlayUISound(openSoundStr);
        panelAbility.Show(true);
        if (host is null) return;
        UIUtility.SetImage(peekPlayerIcon, host.UserPortrait);
        UIUtility.SetImage(peekPlayerFrame, host.UserFrame);
        peekPlayerName.Write(host.UserName);
        peekPlayerLv.Write(host.UserLv.ToString());
    }

    void OpenBag()
    {
        if (m_infoProvider is null) return;
        // Set before the inventory opens, because OnDisabled reads it if opening the bag puts this
        // screen away.
        m_keepDoorOpen = true;
        m_infoProvider.OpenInventory();
    }
}
