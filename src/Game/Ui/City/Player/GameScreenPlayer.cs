/*
 * Shows the player's profile from an IPlayerCenterInfoProvider. OnOpen swaps providers, subscribes
 * to the new one and writes the content, and statistics follow when the provider says they are
 * ready. A change of player info merely sets a flag, which OnFrame turns into a new name and cost.
 * DropProvider is the counterpart of the subscriptions and runs before each new provider and when
 * the page is disabled while the UI is visible.
 */
namespace Quarnel;

/// <summary>The player's own page: who he is and what he has done.</summary>
public sealed partial class GameScreenPlayer : UIPlayerInfoPanel, IGameScreen<IPlayerCenterInfoProvider>, IGameResourceUpdate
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
    /// <summary>
    /// The first waits for the next frame with player info. The second stays true once statistics
    /// have come, so a later OnOpen shows their panel at once.
    /// </summary>
    bool m_updatePlayerName, m_hasStatistics;

    public string Context { get; set; } = "";

    public void OnOpen(IPlayerCenterInfoProvider provider)
    {
        // Without this, opening twice with the same provider would subscribe the handlers twice.
        DropProvider();
        m_infoProvider = provider;
        provider.OnPlayerInfoChanged += HandlePlayerInfoChanged;
        provider.OnPlayerBehaviourDataReady += HandlePlayerDataReady;
        SetContent();
        resPanel?.SetResource(true);
        ShowStatistics(m_hasStatistics);        // on the way back from another screen nobody asks for them again
    }

    /// <summary>Items that give the town another look, and that the player may use now.</summary>
    public static List<string> GetCityThemes()
    {
        var themes = new List<string>();
        foreach (var item in PlayerMgr.GetLocalPlayer()?.Items ?? [])
            if (ItemMgr.GetInfo(item.name) is { IsTheme: true, categoryUI: not UIInventoryItemCategory.Hide }) themes.Add(item.name);
        // A promoted theme counts even if the player lacks its item. Its theme name is turned into
        // an item name first, and it is added only if the list does not hold it yet.
        if (SalePromotionMgr.Theme is { Length: > 0 } promoted && MgrResCityTheme.GetItemNameByCityThemeName(promoted) is { Length: > 0 } own && !themes.Contains(own))
            themes.Add(own);
        return themes;
    }

    public void HandleResourceUpdate() => resPanel?.SetResource(false);

    protected override void OnCreated()
    {
        btnBack?.OnClick.Add(GoBack);
        // The provider is read at the click, not now, for none has been given yet when the page is
        // created.
        btnSettings?.OnClick.Add(() => GameUI.OpenDialog("Options", m_infoProvider));
        buttonOptions?.OnClick.Add(OpenOptions);
        buttonCityTheme?.OnClick.Add(() => GameUI.OpenDialog("CityTheme", GetCityThemes()));
        // Decided once, at creation: if VIP is off then, the button gets no handler.
        if (VIPManager.Enable) btnPlayerVip?.OnClick.Add(() => GameUI.OpenDialog("DialogVIP", new VIPInfoProvider(PlayerMgr.GetLocalPlayer()!)));
        SetUpEditor();
        right_root?.Reposition();
    }

    protected override void OnEnabled()
    {
        // An editor left open is filled afresh when the page comes back, which resets picks not
        // yet sent to the provider's values.
        if (editorPanel is not { Active: true }) return;
        InitEditorPanelInfo();
        if (m_infoProvider is not null) HandlePlayerDataReady();
    }

    protected override void OnDisabled()
    {
        // When the whole UI is hidden the provider stays, so the page can go on with it
        // afterwards.
        if (GameUI.IsVisible) DropProvider();
    }

    protected override void OnFrame()
    {
        // Without player info the flag stays set, and the next frame tries again.
        if (!m_updatePlayerName || m_infoProvider?.GetCurPlayer() is not { } info) return;
        m_updatePlayerName = false;
        WriteName(info.name);
        UpdateCost();
        btnUpdateName?.Enabled = false;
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
        // The return waits for the button's effect, and a second press during that delay is
        // ignored.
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
        // An empty frame name leaves the picture as it is.
        if (info.frameIcon != "") UIUtility.SetTexture(rootPlayerFrame, info.frameIcon, MISSING);
        var version = GameCore.Configuration.GetBool("ShowVersion", false) && GameCore.BundleVersion != "" ? $"({GameCore.BundleVersion})" : "";
        playerID?.Text = $"ID:{info.playerID}{version}";
        ratingValue?.Text = info.rating.ToString();
        expValue?.Text = $"{info.expCurrent}/{info.expTotal}";
        allianceName?.Text = info.allianceName;
        hearts?.Text = info.hearts.ToString();
        // With a single theme there is nothing to choose, so the button appears from two on.
        buttonCityTheme?.Node.Active = GetCityThemes().Count > 1;
        // Asked for after the button's visibility is settled, which can change the layout.
        right_root?.RepositionNow = true;
    }

    void HandlePlayerInfoChanged() => m_updatePlayerName = true;

    void HandlePlayerDataReady()
    {
        ShowStatistics(m_hasStatistics = true);
        // Without data the panel is shown all the same, and its labels keep their text.
        if (m_infoProvider?.GetPlayerBehaviour() is not { } done) return;
        bestPvPRankAttained?.Text = done.bestPvPRankAttained.ToString();
        bestPvPRatingAttained?.Text = done.bestPvPRatingAttained.ToString();
        totalKills?.Text = done.totalKills.ToString();
        chestsOpened?.Text = done.chestsOpened.ToString();
        totalEncounter?.Text = done.totalEncounter.ToString();
        encounterVictory?.Text = done.encounterVictory.ToString();
        totalPvpAttack?.Text = done.totalPvpAttack.ToString();
        pvpAttackVictory?.Text = done.pvpAttackVictory.ToString();
        totalPvpDefend?.Text = done.totalPvpDefend.ToString();
        pvpDefendVictory?.Text = done.pvpDefendVictory.ToString();
    }

    void ShowStatistics(bool areHere)
    {
        updatingRoot?.Active = !areHere;
        panelRoot?.Active = areHere;
    }

    void ShowPortrait(string icon)
    {
        if (playerIcon.OrNone() is { } small) UIUtility.SetImage(small, icon, MISSING);
        if (rootPlayerIcon.OrNone() is { } large) UIUtility.SetImage(large, icon, MISSING);
    }

    void WriteName(string name)
    {
        if (labelName is not { } label) return;
        label.Text = name;
        // A long name is shrunk to fit the fixed width instead of widening the label.
        label.Overflow = Overflow.Shrink;
        label.Width = NAME_WIDTH;
    }
}
