/*
 * Runs the screen on which a player searches for, joins or founds an alliance, and stands between
 * its child views and the provider. OnOpen binds the provider and shows a waiting state, which
 * ends with the opening callback, a list update or a search result. Child views find the screen up
 * the node tree and call its Handle methods. These pass requests to the provider or carry a picked
 * crest or country back to the create form. After Unbind, requests to the provider do nothing.
 */
namespace Quarnel;

/// <summary>Where a player without an alliance finds one, or founds his own.</summary>
public sealed class GameScreenAllianceJoin : Component, IGameScreen<IAllianceJoinInfoProvider>, IGameResourceUpdate, IAllianceTermsHost, ITabListener
{
    const int FIRST_TAB = 0, LEAST_LETTERS = 4;

    public Button? btnBack, btnCreate;
    public Node? updatingRoot, panelRoot;
    public TabManager? tabMgr;
    public UIAllianceSearchView? joinView;
    public UIAllianceCreateView? createView;
    public UIAllianceLogoSelectPopPanel? logoSelectPanel;
    public UIAllianceCountrySelectPopPanel? countrySelectPanel;
    public UIFlyItemHelper? flyItemHelper;
    public UIGameResourcePanel? resourcePanel;

    readonly AllianceLogoChoice m_logoChoice = new();
    IAllianceJoinInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public void OnOpen(IAllianceJoinInfoProvider provider)
    {
        // Takes the handlers off the former provider, so that its later events no longer reach
        // this screen.
        Unbind();
        m_infoProvider = provider;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        // Has to follow the assignment of m_infoProvider, because the cost of founding is read
        // from it.
        SetResource(true);
        joinView?.inputValue?.Value = provider.InitialSearchWord;
        // Both handlers are in place before JoinViewOpened, so an answer raised during that call
        // is caught.
        provider.OnSearchResult += HandleOnSearchResult;
        provider.OnAllianceJoinUpdate += SetContent;
        provider.JoinViewOpened(_ => EndWait());
    }

    public bool BeginTransitionIn()
    {
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_ALLIANCE);
        return false;
    }

    public void HandleResourceUpdate() => SetResource(false);

    public void HandleAllianceCreateReq(UIAllianceItemBaseInfo info)
    {
        if (m_infoProvider is not { } provider) return;
        // The first check that fails gives its message and ends the request. A name of three
        // characters is refused, one of four goes to the provider.
        if (info.nameValue == "") GameUI.Warn("ERROR/ALLIANCE_CREATE_NAME_EMPTY");
        else if (info.declaration == "") GameUI.Warn("ERROR/ALLIANCE_CREATE_DECLARATION_EMPTY");
        else if (QUtility.GetCharactersCount(info.nameValue) < LEAST_LETTERS)
            GameUI.Message(UIUtility.Format(UIUtility.GetLocal("ERROR/NAME_MIN_LENGTH"), LEAST_LETTERS), GameUI.MessageType.Warning);
        else provider.CreateAlliance(info);
    }

    public void HandleAllianceSearch(string searchStr) => m_infoProvider?.Search(searchStr);

    public void HandleAllianceJoin(string id) => m_infoProvider?.JoinAlliance(id);

    public void HandleAllianceWithdraw(string id) => m_infoProvider?.WithdrawAlliance(id);

    public void HandlePopSelectCountryPanel(string country)
    {
        countrySelectPanel.Show(true);
        countrySelectPanel?.SetInfo(country, AllianceMgr.Instance.GetCountryList());
    }

    public void HandleCountrySelect(string country) => createView?.SetCountryInfo(country);

    public void HandlePopSelectLogoPanel(int logoIndex)
    {
        if (m_infoProvider is { } provider) m_logoChoice.Open(logoSelectPanel, logoIndex, provider.GetLogoList);
    }

    public void HandleLogoTabChanged(string? filter)
    {
        // The filter "flags" turns into "FLAG" on its way to GetLogoList; an unknown one leaves
        // the page as it is.
        if (m_infoProvider is { } provider) m_logoChoice.Turn(logoSelectPanel, filter, provider.GetLogoList);
    }

    public void HandleLogoSelect(int logoIndex) => createView?.SetLogoIcon(logoIndex);

    public void OnTabFilterChanged(string filter)
    {
        if (m_infoProvider is not { } provider) return;
        // The form gets the number of crests as the bound for the random crest it starts with.
        if (filter == "join") joinView?.CreatItems(provider.GetJoinList());
        else if (filter == "create") createView?.SetContent(provider.createCost, provider.GetLogoList(AllianceLogoChoice.CRESTS).Count);
    }

    protected override void OnCreated()
    {
        btnBack?.OnClick.Add(HandleBtnReturnOnClick);
        flyItemHelper?.OnExitScreen += HandleBtnBackClick;
    }

    protected override void OnEnabled()
    {
        // Looked up whenever the screen is enabled, since the player may have joined an alliance
        // since the last time.
        btnCreate?.Enabled = !AllianceMgr.isInAlliance;
        Call(nameof(BlurScene), AllianceScreens.SECONDS_TO_BLUR);
    }

    protected override void OnDisabled()
    {
        // While the whole UI is hidden, the pickers and the provider are kept for its return.
        if (!GameUI.IsVisible) return;
        logoSelectPanel.Show(false);
        countrySelectPanel.Show(false);
        Unbind();
    }

    void BlurScene() => UIScreenBlur.Init(Node);

    void HandleBtnReturnOnClick()
    {
        // A blur still waiting for its delay must be cancelled first, or it would set in after
        // Fini has removed it. The provider hears of the return through OnExitScreen.
        CancelCalls(nameof(BlurScene));
        UIScreenBlur.Fini(Node);
    }

    void HandleBtnBackClick() => m_infoProvider?.JoinTurnBack();

    void Unbind()
    {
        // Also reached when nothing is bound, as on the first OnOpen.
        if (m_infoProvider is not { } provider) return;
        provider.OnSearchResult -= HandleOnSearchResult;
        provider.OnAllianceJoinUpdate -= SetContent;
        m_infoProvider = null;
    }

    void SetResource(bool isInit)
    {
        resourcePanel?.SetResource(isInit);
        // The cost is written anew with the resources, because its colour depends on the player's
        // gems.
        if (m_infoProvider is { } provider) createView?.UpdateCost(provider.createCost);
    }

    void SetContent()
    {
        if (m_infoProvider is not { } provider) return;
        EndWait();
        joinView?.CreatItems(provider.GetJoinList());
    }

    void EndWait()
    {
        updatingRoot.Show(false);
        panelRoot.Show(true);
    }

    void HandleOnSearchResult(IReadOnlyCollection<UIAllianceItemBaseInfo> found)
    {
        EndWait();
        // Results belong on the first tab. Without a message, OnTabFilterChanged does not fill the
        // join list just before the results replace it.
        tabMgr?.SwitchToTab(FIRST_TAB, sendMessage: false);
        // OnOpen copies this word into the search field; emptied here, it does not come back at
        // the next opening.
        m_infoProvider?.InitialSearchWord = "";
        joinView?.CreatItems(found);
    }
}
