/*
 * Runs the talent screen: it builds a column per element, shows the price of a reset and counts
 * down to a free one. OnOpen stores the provider, subscribes to the talent events and calls
 * SetContent, which an element update repeats in full, while a single raised talent is handled by
 * UpdatePlayerElementSkill. OnFrame drives the countdown that SetContent started. The blur starts
 * shortly after enabling and is taken off by the return button or when the countdown ends.
 */
namespace Quarnel;

/// <summary>The Star Garden: a column of talents for each element.</summary>
public sealed partial class GameScreenPlayerHeroElement : Component, IGameScreen<IPlayerHeroArchetypeTreeInfoProvider>, IGameResourceUpdate
{
    const float BLUR_DELAY = 0.5f;

    public Button? btnReturn, btnReset;
    public UIFlyItemHelper? flyItemHelper;
    public Label? title, restTimePre, remainingTime, cost, introduceTitle, introduceDesc;
    public Grid? archetypeTreeGrid;
    public Template? archetypeAbilityTree;
    public Node? resetTimeTip, archetypeTreeDesc;
    public UISelectArchetypeAbilityInfo? selectArchetypeAbilityInfo;
    public UIGameResourcePanel? resourcePanel;

    IPlayerHeroArchetypeTreeInfoProvider? m_archetypeTreeInfoProvider;
    GameTimer? m_resetTimer;

    public string Context { get; set; } = "";

    public void OnOpen(IPlayerHeroArchetypeTreeInfoProvider provider)
    {
        m_archetypeTreeInfoProvider = provider;
        // Unsubscribing first keeps a second OnOpen from doubling the handlers.
        Unsubscribe();
        PlayerHeroElementMgr.OnUpdatePlayerHeroElement += RefershUI;
        PlayerHeroElementMgr.OnUpdatePlayerElementSkill += UpdatePlayerElementSkill;
        upgradeAbilityDialog.Show(false);
        SetContent();
    }

    public bool BeginTransitionIn()
    {
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_ABILITYTREE);
        return false;
    }

    public void HandleResourceUpdate() => SetResource(false);

    public void SetResource(bool init) => resourcePanel?.SetResource(init);

    public void SetContent()
    {
        SetResource(false);
        title.Write(UIUtility.GetLocal("ELEMENT/SCREEN_PLAYER_ELEMENT_TITLE"));
        // The countdown starts before the provider is checked, and without a provider it begins at
        // 0.
        StartCountdown();
        if (m_archetypeTreeInfoProvider is not { } provider)
        {
            Log.Warn("GameScreenPlayerHeroElement set content failed!");
            return;
        }
        // Rebuilding goes back to the introduction: the details of a talent are hidden here and
        // the general description is shown below, the reverse of what selecting a talent does.
        selectArchetypeAbilityInfo.Show(false);
        RefreshResetRoot();
        ShowCost(provider);
        CreatePlayerArchetypeTree(provider.GetAllElements());
        introduceTitle.Write(UIUtility.GetLocal("ELEMENT/INTRODUCE_TITLE"));
        introduceDesc.Write(UIUtility.GetLocal("ELEMENT/INTRODUCE_DESC"));
        archetypeTreeDesc.Show(true);
    }

    protected override void OnCreated()
    {
        btnReturn?.OnClick.Add(HandleBtnReturnOnClick);
        btnUpgrade?.OnClick.Add(HandleBtnUpgradeOnClick);
        btnReset?.OnClick.Add(HandleBtnResetOnClick);
        btnCloseSkill?.OnClick.Add(HandleBtnCloseAbilityOnClick);
        btnConfirm?.OnClick.Add(HandleBtnConfirmOnClick);
        flyItemHelper?.OnExitScreen += HandleExitScreen;
    }

    protected override void OnEnabled() => Call(nameof(Blur), BLUR_DELAY);

    /// <summary>
    /// A screen disabled within the half second must not be blurred afterwards.
    /// </summary>
    protected override void OnDisabled() => CancelCalls(nameof(Blur));

    /// <summary>
    /// The events belong to PlayerHeroElementMgr and outlive this screen, so a handler left there
    /// would be called on a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => Unsubscribe();

    protected override void OnFrame()
    {
        // Update is called on each frame while there is a timer, and the text is rewritten only
        // when it answers true.
        if (m_resetTimer is null || !m_resetTimer.Update() || remainingTime is null) return;
        remainingTime.Text = CountdownText();
        if (m_resetTimer.Remaining > 0) return;
        // At zero the price is asked for again, as it may have changed with the end of the waiting
        // time.
        if (m_archetypeTreeInfoProvider is { } provider) ShowCost(provider);
        HandleBtnReturnOnClick();
        // Dropping the timer makes the end happen once. It has to come after CountdownText, which
        // reads the timer without a null check.
        m_resetTimer = null;
    }

    static void HandleExitScreen() => ClientContext.Instance.SwitchOut(ContextNodeType.None);

    void Unsubscribe()
    {
        PlayerHeroElementMgr.OnUpdatePlayerHeroElement -= RefershUI;
        PlayerHeroElementMgr.OnUpdatePlayerElementSkill -= UpdatePlayerElementSkill;
    }

    void RefershUI()
    {
        if (m_archetypeTreeInfoProvider is not null) SetContent();
    }

    void StartCountdown()
    {
        if (restTimePre is null) return;
        // Each SetContent replaces the timer with a new one from the provider's remaining time.
        // Without the restTimePre label no timer is made, and OnFrame stays idle.
        m_resetTimer = new(m_archetypeTreeInfoProvider?.GetReaminingTime() ?? 0, 1);
        restTimePre.Text = CountdownText();
    }

    /// <summary>
    /// Needs m_resetTimer to be set, which both callers see to. At 0 it gives the text for a free
    /// reset instead of a time.
    /// </summary>
    string CountdownText() => m_resetTimer!.Remaining > 0
        ? UIUtility.GetLocal("ELEMENT/SCREEN_RESET_TIME_PRE") + QUtility.GetFriendlyTimeString(m_resetTimer.Remaining)
        : UIUtility.GetLocal("ELEMENT/RESET_IS_FREE");

    void ShowCost(IPlayerHeroArchetypeTreeInfoProvider provider)
    {
        cost.Write(provider.GetResetCost().ToString());
        cost?.Color = UIUtility.CanAfford(provider.GetResetCost());
    }

    void RefreshResetRoot()
    {
        // Called after each raised talent as well, so the reset button can appear with the first
        // one without a full rebuild.
        var hasPlanted = PlayerHeroElementMgr.HasElementAbility();
        btnReset.Show(hasPlanted);
        resetTimeTip.Show(hasPlanted);
    }

    void CreatePlayerArchetypeTree(List<Element> elements)
    {
        if (m_archetypeTreeInfoProvider is not { } provider) return;
        // Element.NULL gets no column. For the others the provider may answer null for the
        // talents, the icon or the name, which is handed on to the column as it is.
        RowList.Fill(archetypeTreeGrid, archetypeAbilityTree, elements.Where(static element => element != Element.NULL),
            (UIArchetypeAbilityTree column, Element element) =>
            column.SetInfo(provider.GetPlayerHeroArchetypeTreeInfo(element), provider.GetHeroElementIcon(element), provider.GetHeroElementName(element)));
    }

    void Blur() => UIScreenBlur.Init(Node);

    void HandleBtnReturnOnClick()
    {
        // A blur still waiting would otherwise start after it had been taken off. Leaving the
        // context is done by HandleExitScreen, when flyItemHelper raises OnExitScreen.
        CancelCalls(nameof(Blur));
        UIScreenBlur.Fini(Node);
    }

    void HandleBtnResetOnClick() => m_archetypeTreeInfoProvider?.Reset();
}
