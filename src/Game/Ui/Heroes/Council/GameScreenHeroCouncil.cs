/*
 * Fills the council grid with owned heroes or troops and the locked heroes still missing, and
 * handles summoning, selecting and leaving. OnOpen binds a provider, and SetContent rebuilds the
 * grid whenever the provider, the sort panel or a finished summoning asks for it. Each rebuild
 * also renews m_sortedAllHeroes, the id list that is handed to the player snapshot when a hero is
 * selected. Without a provider SetContent does nothing, which is the state after OnDisabled has
 * released it.
 */
namespace Quarnel;

/// <summary>Every hero of the player, and every one whom he can still gain.</summary>
public sealed class GameScreenHeroCouncil : Component, IGameScreen<ICouncilInfoProvider>
{
    public Template councilItem = null!;
    public Grid gridItems = null!;
    public ScrollView? scrollView;
    public Button? buttonReturn;
    public UIPanelHeroCouncilSortPanel sortPanel = null!;

    ICouncilInfoProvider? m_infoProvider;
    List<string>? m_sortedAllHeroes;        // whom the hero screen steps through
    ScreenUnitType curScreenType;

    public string Context { get; set; } = "";

    public void OnOpen(ICouncilInfoProvider provider)
    {
        // Letting go of the former provider first keeps a second OnOpen from leaving two
        // subscriptions, which would rebuild the grid twice per update.
        m_infoProvider?.onForceUpdate -= SetContent;
        m_infoProvider = provider;
        provider.onForceUpdate += SetContent;
        curScreenType = provider.GetScreenUnitType();
        SetContent();
    }

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public void OnButtonSummonClicked(string id)
    {
        if (m_infoProvider is not { } provider || !ButtonMgr.Instance.NotifyButtonActivate("HeroTempleUnlock_" + id)) return;
        // Removing before adding leaves one subscription however often the button is pressed
        // before the summoning is answered.
        Heroes?.handleSummonHero -= HandleOnHeroSummoned;
        Heroes?.handleSummonHero += HandleOnHeroSummoned;
        provider.SummonHero(id);
    }

    public void OnButtonSelectClicked(string id)
    {
        if (m_sortedAllHeroes is null || !ButtonMgr.Instance.NotifyButtonActivate("HeroTempleSelect_" + id)) return;
        var snapshot = PlayerSnapshot.Shown();
        snapshot.SetHeroes(m_sortedAllHeroes);
        snapshot.SwitchToHero(id, switchScreen: true);
    }

    protected override void OnCreated()
    {
        buttonReturn?.OnClick.Add(OnButtonCloseClicked);
        sortPanel.onChanged += SetContent;
    }

    /// <summary>While the whole interface is hidden the screen stays the current one.</summary>
    protected override void OnDisabled()
    {
        if (!GameUI.IsVisible || m_infoProvider is not { } provider) return;
        Heroes?.handleSummonHero -= HandleOnHeroSummoned;
        provider.onForceUpdate -= SetContent;
        m_infoProvider = null;
    }

    void SetContent()
    {
        if (m_infoProvider is not { } provider) return;
        IReadOnlyCollection<UIHeroCouncilInfo> owned = curScreenType switch
        {
            ScreenUnitType.HERO => provider.GetUnlockedHeroes(),
            ScreenUnitType.TROOP => provider.GetUnlockedTroops(),
            _ => [],
        };
        // Owned and locked entries are matched by definition id, so a locked entry whose kind the
        // player already has is dropped and the hero doesn't appear twice.
        var kinds = owned.Select(static hero => HeroMgr.GetDefIdFromHeroId(hero.id)).ToHashSet();
        List<UIHeroCouncilInfo> all = [.. owned, .. provider.GetLockedHeroes().Where(hero => !kinds.Contains(HeroMgr.GetDefIdFromHeroId(hero.id)))];
        UIUtility.UpdateGrid(gridItems, councilItem, all, FillItem);
        // Spare cells have to go before sorting: FilterAndSort switches on each child that passes
        // the filter, so a leftover cell would return with its old hero. ToList copies the
        // children, as destroying them changes the collection being walked.
        foreach (var spare in gridItems.Node.Children.Where(static child => !child.Active).ToList()) Node.DestroyNow(spare);
        scrollView.OrNone()?.ResetPosition();
        // Sorting sets both the visibility and the sibling order of the cells, so it has to run
        // before Reposition lays them out.
        m_sortedAllHeroes = Sort();
        gridItems.Reposition();
    }

    static void FillItem(Node item, UIHeroCouncilInfo hero)
    {
        item.Name = "council_item_" + hero.id;
        item.Get<UIHeroCouncilListItem>()?.SetInfo(hero);
        GameButton.ScriptSetup(item, "HeroTempleSelect_" + hero.id);
    }

    /// <summary>Those of whom nothing has been found yet can't be visited.</summary>
    List<string> Sort()
    {
        sortPanel.FilterAndSort(gridItems.Node);
        // The ids that FilterAndSort answers cover owned heroes only, so the list is read from the
        // active children instead, now in their sorted order.
        var shown = gridItems.Node.Children.Where(static child => child.Active).Select(static child => child.Get<UIHeroCouncilListItem>()!.Info!);
        return [.. shown.Where(static hero => hero is not UIHeroCouncilInfoLocked { CanBeSummoned: false, stoneCurrent: 0, hasRaceStone: false }).Select(static hero => hero.id)];
    }

    /// <summary>Back to the hero whom the player came from.</summary>
    void OnButtonCloseClicked()
    {
        // A filter may have kept the current hero out of m_sortedAllHeroes. Rebuilding after
        // ShowAll brings him back before the next line looks for him.
        if (sortPanel.ShowAll()) SetContent();
        if (PlayerSnapshot.Instance.CurrentUnit is { } current && m_sortedAllHeroes?.Contains(current.id) == true) OnButtonSelectClicked(current.id);
        else if (ButtonMgr.Instance.NotifyButtonActivate("ExitHeroTemple")) m_infoProvider?.TurnBack();
    }

    void HandleOnHeroSummoned(UIHeroSummonedInfo info)
    {
        GameUI.OpenHeroSummonedDialog(info, "screen_herocouncil_hero_summoned");
        SetContent();
        // The subscription lasts for one summoning; OnButtonSummonClicked sets it up again.
        Heroes?.handleSummonHero -= HandleOnHeroSummoned;
    }

    // What the layout calls.

    void OnButtonInventoryClicked() => m_infoProvider?.OpenInventory();
}
