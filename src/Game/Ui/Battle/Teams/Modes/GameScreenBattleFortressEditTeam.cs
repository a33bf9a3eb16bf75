/*
 * Adds a structures tab and ability switches to the basic team editor. OnOpen takes only an
 * IBattleEditFortressTeamInfoProvider, notes whether it has structures in reserve, opens the base
 * editor and then paints the switches. On the structures tab the reserve goes to CreateTowerList;
 * on other tabs the base class lists it. Tower taps and switch clicks come in through public
 * methods and go on to m_infoProvider, while both ways out end in Leave.
 */
namespace Quarnel;

/// <summary>The editor inside a defence's deploy screen. It offers structures, and a switch for each hero's ability.</summary>
public sealed class GameScreenBattleFortressEditTeam : GameScreenBasicEditTeam
{
    public UITeamActiveAbilityHelper[] activeAbilityList = [];
    public Grid? activeAbilityRoot;
    public Template? towerItemPrefab;
    public Grid? towerRoot;
    public ScrollView? towerView;
    public Node? towerPage;

    bool m_towerEnable;

    bool IsTowerTab => m_filter == EditTeamFilter.Structure;

    public override void OnOpen(IBattleEditTeamBasicInfoProvider provider)
    {
        if (provider is not IBattleEditFortressTeamInfoProvider fortress)
        {
            Log.Error("Passby of screen \"BattleEditFortressTeam\" should implement IBattleEditFortressTeamInfoProvider");
            return;
        }
        // Set before base.OnOpen, so that SetLock reads the right value if it runs during the
        // opening.
        m_towerEnable = fortress.GetReserveUnits(UnitClass.STRUCTURE).Count > 0;
        base.OnOpen(provider);
        HandleActiveAbilityState();
    }

    public override void SetLock()
    {
        base.SetLock();
        tabMgr.SetLock(FILTER_STRUCTURE_TAG, !m_towerEnable);
    }

    protected override void OnButtonCloseClicked()
    {
        // Closing resets the team before leaving, unlike the fight button.
        m_infoProvider?.ResetTeam();
        Leave();
    }

    protected override void OnButtonFightClicked()
    {
        // If TurnForward does not return true, or there is no provider, the editor stays open.
        if (m_infoProvider?.TurnForward() == true) Leave();
    }

    protected override void UpdateTabView()
    {
        base.UpdateTabView();
        towerPage.Show(IsTowerTab);
        // Comes after the base call so that hiding the hero list has the last word.
        if (IsTowerTab) heroWrapHelper.Show(false);
    }

    protected override void CreateReserves(List<UIBattlePlayerHeroInfo> reserve)
    {
        if (IsTowerTab) CreateTowerList(reserve);
        else base.CreateReserves(reserve);
    }

    protected override void HandleUnitSelectedChanged(string id, bool selected)
    {
        base.HandleUnitSelectedChanged(id, selected);
        // The base class handles its own items; an id that matches no tower marks nothing here.
        ItemsIn<UITowerDeployItem>(towerRoot?.Node).FirstOrDefault(item => item.towerId == id)?.SetItemSelected(selected);
    }

    protected override void HandleActiveAbilityState()
    {
        // Without a list the switches stay as they are.
        if (m_infoProvider?.GetActiveAbilityList() is not { } states) return;
        for (var i = 0; i < activeAbilityList.Length; i++)
        {
            // With four switches and two states, the first two are shown and painted and the
            // others hidden.
            activeAbilityList[i].Show(i < states.Count);
            if (i < states.Count) activeAbilityList[i].UpdateStates(states[i]);
        }
        activeAbilityRoot?.Reposition();
    }

    void Leave() => Node.GetUp<GameScreenDeployNew>(inactiveToo: true)?.HideEditTeamView(true);

    void CreateTowerList(List<UIBattlePlayerHeroInfo> towers) => RowList.Fill(towerRoot, towerItemPrefab, towers,
        static (UITowerDeployItem item, UIBattlePlayerHeroInfo tower) =>
        {
            item.Node.Name = "tower_deploy_" + tower.id;
            item.SetContent(tower);
            item.SetItemSelected(tower.status == HeroItemStatus.Selected);
            item.SetInvalide(tower.status == HeroItemStatus.Invalid);
            // An invalid tower is listed but refuses taps, and InitPress is not called for it.
            if (tower.status == HeroItemStatus.Invalid) item.SetClickable(false);
            else item.InitPress();
        }, towerView);

    public void TowerDeploySelected(string towerId)
    {
        if (towerId != "") m_infoProvider?.UnitSelected(towerId);
    }

    public void OnTowerPressSelected(UITowerDeployItem item)
    {
        // With no detail to show, a tip that is still open is taken down rather than left beside
        // the wrong tower.
        if (m_infoProvider?.GetUnitDetail(item.towerId) is not { } detail) HideTips();
        else GameUI.Common?.ShowAuxiliaryTips(UIUtility.PlaceOnCanvas(item.Node), detail);
    }

    public void OnTowerPressRelease() => HideTips();

    /// <summary>
    /// Only passes the slot on; the switch is not repainted here but in HandleActiveAbilityState.
    /// </summary>
    public void OnTeamActiveAbilityStateChange(int slot) => m_infoProvider?.HeroActiveAbility(slot);
}
