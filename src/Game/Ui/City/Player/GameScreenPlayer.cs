namespace Quarnel;

/// <summary>The player's own page: who he is and what he has done.</summary>
public sealed partial class GameScreenPlayer : UIPlayerInfoPanel, IGameScreen, IGameResourceUpdate
{
    const int NAME_WIDTH = 450;
    const string MISSING = "missing_texture";

    public UIGameResourcePanel? resPanel;
    public Button? btnBack, btnSettings, buttonOptions, buttonCityTheme, btnPlayerVip;
    public Grid? right_root;
    public Label? expValue, allianceName, ratingValue, playerID, hearts;
    public Label? bestPvPRankAttained, bestPvPRatingAttained, totalKills, chestsOpened, totalEncounter, encounterVictory,
        totalPvpAttack, pvpAttackVictory, totalPvpDefend, pvpDefendVictory;
    public Node? updatingRoot, panelRoot;

    IPlayerCenterInfoProvider? m_infoProvider;
    bool m_updatePlayerName;

    public string Context { get; set; } = "";

    public object? PassbyObject
    {
        set
        {
            DropProvider();
            if (value is not IPlayerCenterInfoProvider provider)
            {
                Log.Error("GameScreenPlayer passbyObject is not IPlayerCenterInfoProvider!");
                return;
            }
            m_infoProvider = provider;
            provider.OnPlayerInfoChanged += HandlePlayerInfoChanged;
            provider.OnPlayerBehaviourDataReady += HandlePlayerDataReady;
            SetContent();
            resPanel?.SetResource(true);
            ShowStatistics(false);
        }
    }

    /// <summary>Nothing of it outlives the interface.</summary>
    public static void ResetPool() { }

    /// <summary>Items that give the town another look, and that the player may use now.</summary>
    public static List<string> GetCityThemes()
    {
        var themes = new List<string>();
        foreach (var item in PlayerMgr.GetLocalPlayer()?.Items ?? [])
            if (ItemMgr.GetInfo(item.name) is { IsTheme: true, categoryUI: not UIInventoryItemCategory.Hide }) themes.Add(item.name);
        if (SalePromotionMgr.Theme is { Length: > 0 } promoted && MgrResCityTheme.GetItemNameByCityThemeName(promoted) is { Length: > 0 } own && !themes.Contains(own))
            themes.Add(own);
        return themes;
    }

    public void OnVisibleWithoutTransition() { }
    public bool BeginTransitionIn() => false;
    public bool BeginTransitionOut() => false;
    public void HandleResourceUpdate() => resPanel?.SetResource(false);

    protected override void OnCreated()
    {
        btnBack?.OnClick.Add(GoBack);
        btnSettings?.OnClick.Add(() => GameUI.OpenDialog("Options", m_infoProvider));
        buttonOptions?.OnClick.Add(OpenOptions);
        buttonCityTheme?.OnClick.Add(() => GameUI.OpenDialog("CityTheme", GetCityThemes()));
        if (VIPManager.Enable) btnPlayerVip?.OnClick.Add(() => GameUI.OpenDialog("DialogVIP", new VIPInfoProvider(PlayerMgr.GetLocalPlayer()!)));
        SetUpEditor();
        right_root?.Reposition();
    }

    protected override void OnEnabled()
    {
        if (editorPanel is not { Active: true }) return;
        InitEditorPanelInfo();
        if (m_infoProvider is not null) HandlePlayerDataReady();
    }

    protected override void OnDisabled()
    {
        if (GameUI.IsVisible) DropProvider();
    }

    protected override void OnFrame()
    {
        if (!m_updatePlayerName || m_infoProvider?.GetCurPlayer() is not { } info) return;
        m_updatePlayerName = false;
        WriteName(info.name);
        UpdateCost();
        if (btnUpdateName is not null) btnUpdateName.Enabled = false;
    }

    void DropProvider()
    {
        if (m_infoProvider is { } former)
        {
            former.OnPlayerInfoChanged -= HandlePlayerInfoChanged;
            former.OnPlayerBehaviourDataReady -= HandlePlayerDataReady;
        }
        m_infoProvider = null;
    }

    void GoBack()
    {
        if (!IsPending(nameof(TurnBackView))) Call(nameof(TurnBackView), GameCore.Configuration.GetFloat("ButtonFxDelay", 0));
    }

    void TurnBackView() => m_infoProvider?.TurnBack();

    static void OpenOptions()
    {
        if (GameUI.CurrentScreen is "Manor" or "Campaign" or "PlayerCenter") GameUI.OpenDialog("Options", PlayerMgr.Instance);
    }

    void SetContent()
    {
        if (m_infoProvider?.GetCurPlayer() is not { } info) return;
        SetInfo(info);
        WriteName(info.name);
        ShowPortrait(info.icon);
        if (rootPlayerFrame is not null) UIUtility.SetTexture(rootPlayerFrame, info.frameIcon, MISSING);
        var version = GameCore.Configuration.GetBool("ShowVersion", false) && GameCore.BundleVersion != "" ? $"({GameCore.BundleVersion})" : "";
        Write(playerID, $"ID:{info.playerID}{version}");
        Write(ratingValue, info.rating.ToString());
        Write(expValue, $"{info.expCurrent}/{info.expTotal}");
        Write(allianceName, info.allianceName);
        Write(hearts, info.hearts.ToString());
        if (buttonCityTheme is not null) buttonCityTheme.Node.Active = GetCityThemes().Count > 1;
    }

    void HandlePlayerInfoChanged() => m_updatePlayerName = true;

    void HandlePlayerDataReady()
    {
        ShowStatistics(true);
        if (m_infoProvider?.GetPlayerBehaviour() is not { } done) return;
        Write(bestPvPRankAttained, done.bestPvPRankAttained.ToString());
        Write(bestPvPRatingAttained, done.bestPvPRatingAttained.ToString());
        Write(totalKills, done.totalKills.ToString());
        Write(chestsOpened, done.chestsOpened.ToString());
        Write(totalEncounter, done.totalEncounter.ToString());
        Write(encounterVictory, done.encounterVictory.ToString());
        Write(totalPvpAttack, done.totalPvpAttack.ToString());
        Write(pvpAttackVictory, done.pvpAttackVictory.ToString());
        Write(totalPvpDefend, done.totalPvpDefend.ToString());
        Write(pvpDefendVictory, done.pvpDefendVictory.ToString());
    }

    void ShowStatistics(bool areHere)
    {
        if (updatingRoot.OrNone() is { } waiting) waiting.Active = !areHere;
        if (panelRoot.OrNone() is { } page) page.Active = areHere;
    }

    void ShowPortrait(string icon)
    {
        if (playerIcon.OrNone() is { } small) UIUtility.SetImage(small, icon, MISSING);
        if (rootPlayerIcon.OrNone() is { } large) UIUtility.SetImage(large, icon, MISSING);
    }

    void WriteName(string name)
    {
        if (labelName is not { } label) return;
        (label.Text, label.Overflow, label.Width) = (name, Overflow.Shrink, NAME_WIDTH);
    }

    static void Write(Label? label, string text)
    {
        if (label is not null) label.Text = text;
    }
}
