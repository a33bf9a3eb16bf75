/*
 * Shows the guardian lists of a provider that SeContent binds and OnDisabled lets go. The panel
 * stays hidden until the request's callback or the data event arrives; the event also goes to the
 * first tab and fills the player's rooms. Tapping an empty room stores its index and opens the
 * hero choice, and the hero picked there is dispatched to that index. The two wrapped lists draw
 * from copies taken when they are shown.
 */
namespace Quarnel;

/// <summary>The house's guest heroes: the player's own rooms, everybody's guests, and the choice of a hero to lend.</summary>
public sealed class UIAllianceGuardianView : Component, ITabListener, IUnitTipHost, IHeroPicker
{
    const string MINE = "mine", ALL = "all";

    public Label? deployedValue;
    public TabManager? tabMgr;
    public Grid? mineRoot;
    public ScrollView? mineScrollView;
    public Template? mineItemPrefab;
    public Button? btnCloseSelect;
    public Node? selectView;
    public Node? updatingRoot, panelRoot;
    public UIWrapListHelper? selectItemWrapList, allItemWrapList;

    IAllianceGuardInfoProvider? m_infoProvider;
    List<UIAllianceGuardianItemBaseInfo> m_selectHeroList = [], m_allHeroList = [];
    /// <summary>
    /// Set when a room is tapped and read when a hero is picked, so the choice must be opened
    /// through HandleOwnGuardianItemClick.
    /// </summary>
    int m_guardianIndex;

    public void SeContent(object? passInfo)
    {
        // Drops an earlier provider first. Otherwise opening the view again would leave the old
        // subscription in place, and one event could run the handler twice.
        Unbind();
        if (passInfo is not IAllianceGuardInfoProvider provider)
        {
            Log.Error("Passby of view \"UIAllianceGuardianView\" should implement IAllianceGuardInfoProvider");
            return;
        }
        m_infoProvider = provider;
        // Subscribed before the request goes out, so that an answer raised at once is not missed.
        provider.OnGuardianDataReady += HandleGuardianDataReady;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        // The callback ignores its argument and just ends the wait; the rooms are filled by the
        // event.
        provider.ReqGuardianData(_ => EndWait());
    }

    public void OnTabFilterChanged(string filter)
    {
        if (m_infoProvider is null) return;
        // A missing list is shown as an empty one, and an unknown filter changes nothing.
        if (filter == MINE) SetMineInfo();
        else if (filter == ALL) ShowAll(m_infoProvider.GetAllGuardianList() ?? []);
    }

    /// <summary>An empty room has been tapped.</summary>
    public void HandleOwnGuardianItemClick(int index)
    {
        if (m_infoProvider is null || selectView == null) return;
        m_guardianIndex = index;
        selectView.Active = true;
        m_selectHeroList = [.. m_infoProvider.GetOwnHeroList()];
        // Set before the refresh, so that the rows are drawn by this handler.
        selectItemWrapList?.OnRenderEvent = UpdateSelectHero;
        selectItemWrapList?.RefreshCount(m_selectHeroList.Count, resetPosition: true);
    }

    public void OnHeroSelectedClicked(string heroId)
    {
        // The choice closes once DispatchHero returns true. If it refuses, the list stays open for
        // another pick.
        if (heroId != "" && selectView is { Active: true } && m_infoProvider?.DispatchHero(heroId, m_guardianIndex) == true) HandleBtnCloseSelectClick();
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem heroItem)
    {
        // Without a hero or tips for him, a tooltip left from an earlier press is taken away.
        if (heroItem == null || m_infoProvider?.GetHeroTips(heroItem.heroID) is not { } tips)
        {
            OnHeroPressRelease();
            return;
        }
        GameUI.Common?.ShowHeroTips(UIUtility.PlaceOnCanvas(heroItem.Node), tips);
    }

    public void OnHeroPressRelease() => GameUI.Common.OrNone()?.HideToolTips(null);

    public void HandleGuardianRecall(string guardianHeroID)
    {
        if (guardianHeroID != "") m_infoProvider?.RecallHero(guardianHeroID);
    }

    protected override void OnCreated() => btnCloseSelect?.OnClick.Add(HandleBtnCloseSelectClick);

    protected override void OnDisabled()
    {
        // Disabling while the whole UI is hidden keeps the provider and an open choice, so the
        // view can go on when it returns.
        if (!GameUI.IsVisible) return;
        Unbind();
        HandleBtnCloseSelectClick();
    }

    void Unbind()
    {
        m_infoProvider?.OnGuardianDataReady -= HandleGuardianDataReady;
        // From here on, requests and tab changes find no provider and do nothing.
        m_infoProvider = null;
    }

    void EndWait()
    {
        updatingRoot.Show(false);
        panelRoot.Show(true);
    }

    /// <summary>Also after a hero has been lent or called back.</summary>
    void HandleGuardianDataReady()
    {
        EndWait();
        // The switch sends no message, so that OnTabFilterChanged does not fill the rooms as well;
        // the next call does it.
        tabMgr?.SwitchToTab(0, sendMessage: false);
        SetMineInfo();
    }

    void SetMineInfo()
    {
        if (m_infoProvider is not { } provider) return;
        RowList.Fill(mineRoot, mineItemPrefab, provider.GetDispatchGuardianList(),
            static (UIAllianceGuardianListItem row, UIAllianceGuardianItemBaseInfo slot) => row.SetContent(slot), mineScrollView);
        // Reads for instance "2/5" with two heroes lent and room for five.
        deployedValue.Write($"{provider.deployCurCount}/{provider.deployMaxCount}");
    }

    void ShowAll(IReadOnlyCollection<UIAllianceGuardianItemBaseInfo> guardians)
    {
        m_allHeroList = [.. guardians];
        allItemWrapList?.OnRenderEvent = UpdateAllGuardianHero;
        allItemWrapList?.RefreshCount(m_allHeroList.Count, resetPosition: true);
    }

    void UpdateAllGuardianHero(Node row, int index)
    {
        // A row past the end of the list, or one that Fill could not draw, gets no input set up.
        if (index >= m_allHeroList.Count || Fill(row, m_allHeroList[index]) is not { } hero) return;
        hero.SetClickable(false);
        hero.SetPressable(true);
        hero.InitPress();
    }

    void UpdateSelectHero(Node row, int index)
    {
        if (index >= m_selectHeroList.Count || Fill(row, m_selectHeroList[index]) is not { } hero) return;
        // Heroes in another state than Common cannot be picked, but can still be pressed for their
        // tips.
        hero.SetClickable(m_selectHeroList[index].status == HeroItemStatus.Common);
        hero.SetPressable(true);
        hero.InitPress();
    }

    static UIBattlePlayerHeroItem? Fill(Node row, UIAllianceGuardianItemBaseInfo info)
    {
        // Null tells the caller that the row has no fitting component, refused its content or has
        // no hero item.
        if (row.Get<UIAllianceGuardianListItemBase>() is not { } item || !item.SetContent(info) || item.heroItem == null) return null;
        item.heroItem.SetStatus(info.status);
        return item.heroItem;
    }

    void HandleBtnCloseSelectClick() => selectView.Show(false);
}
