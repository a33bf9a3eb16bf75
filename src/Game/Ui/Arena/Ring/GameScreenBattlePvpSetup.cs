/*
 * Runs the screen on which the player picks an arena opponent and starts the fight. OnOpen binds
 * to a provider, shows the player's own team and puts up the updating mask, which UpdateMatchList
 * takes off when the provider reports a match list. A tap on an opponent goes through
 * HandleOpponentItemSelect to the provider, and UpdateSelectedTeam shows his team once the
 * provider raises its event. m_selectIndex ties these steps together: it points into both
 * m_matchTeams and opponentList, and Fight and Deselect act on it.
 */
namespace Quarnel;

/// <summary>The Ring: the player's own team, the opponents he may choose from, and the one he has chosen.</summary>
public sealed class GameScreenBattlePvpSetup : Component, IGameScreen<IBattlePvpInfoProvider>, IGameResourceUpdate, IPvpRefillHost
{
    /// <summary>One way in which the opponents may stand.</summary>
    public sealed class PVPMatchPosSet { public Node places = null!; }

    const int NONE = -1;
    const string BUTTON_FIGHT = "button_main", BUTTON_GREY = "button_off";

    public PVPMatchPosSet[] posSets = [];
    public Button? btnEdit, btnRedeem, btnRefresh, btnBack, btnFight, btnRankings, btnRule, btnHistory, btnTower, btnSmallClose;
    public Node? towerLock, towerNotice, updatingRoot, heroTipPosition, refreshIcon, elementView;
    public UIGameResourcePanel? resPanel;
    public Label? noDefence, refreshValue, costTicketValue;
    public UISelectPvpOpponentItem[] opponentList = [];
    public UIPvpTeamPanel? oppTeam;
    public UIPVPRefillView? refillView;
    public Picture? defenseTeamView;

    IBattlePvpInfoProvider? m_infoprovider;
    List<UIPVPPlayerTeamInfo> m_matchTeams = [];
    int m_selectIndex = NONE, curPosSetIndex;
    /// <summary>
    /// In the same order as the models of the preview, so that a stage's index finds its hero;
    /// OnStageSelect passes over a missing one.
    /// </summary>
    List<UIBattlePveHeroInfo> m_defendHeroes = [];
    UIHeroItemDetailInfo? m_ownTower;
    UI3DHeroGroup? m_defense3dPreview;

    public string Context { get; set; } = "";

    public void OnOpen(IBattlePvpInfoProvider provider)
    {
        // Drops the handlers left from an earlier opening, so that the same provider does not call
        // them twice.
        Unbind();
        m_infoprovider = provider;
        SetContent();
        provider.OnPvpMatchRefresh += UpdateMatchList;
        provider.OnPvpMatchSelectViewRefresh += UpdateSelectedTeam;
        towerNotice.Show(provider.towerNotice);
        // The tower is open only if the configuration enables it, the lesson is done and the
        // provider does not lock it; a missing setting counts as off.
        var isOpen = GameCore.Configuration.GetBool("PvpTowerEnable", false) && TutorialMgr.Instance.IsLessonCompleted("TowerUnlock");
        SetTowerLock(!isOpen || provider.towerLock);
    }

    Vector3 TipPlace => heroTipPosition == null ? default : UIUtility.PlaceOnCanvas(heroTipPosition);

    public void OnVisibleWithoutTransition() => m_infoprovider?.OnScreenVisable();

    public void HandleResourceUpdate() => SetResource(isInit: false);

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        btnFight?.OnClick.Add(Fight);
        btnRefresh?.OnClick.Add(Refresh);
        btnEdit?.OnClick.Add(() =>
        {
            if (ButtonMgr.Instance.NotifyButtonActivate("PvpDefTeam")) m_infoprovider?.EditTeam();
        });
        btnTower?.OnClick.Add(EditTower);
        btnHistory?.OnClick.Add(() => m_infoprovider?.History());
        btnRankings?.OnClick.Add(() => m_infoprovider?.Rankings());
        btnRedeem?.OnClick.Add(() => m_infoprovider?.Redeem());
        btnRule?.OnClick.Add(() => m_infoprovider?.Rule());
        btnBack?.OnClick.Add(() => m_infoprovider?.Back());
        btnSmallClose?.OnClick.Add(Deselect);
    }

    protected override void OnEnabled()
    {
        if (btnFight != null) GameButton.ScriptSetup(btnFight.Node, "PvpFightOpponent");
        // Music that is already playing is left alone, so coming back to the screen does not
        // restart it.
        if (!BackgroundMusicMgr.IsPlaying) BackgroundMusicMgr.Crossfade(GameCore.Configuration.Get("MusicMap", ""));
    }

    protected override void OnDisabled()
    {
        m_matchTeams = [];
        m_defendHeroes = [];
        m_selectIndex = NONE;
        Unbind();
    }

    void Unbind()
    {
        if (m_infoprovider is not { } provider) return;
        provider.OnPvpMatchRefresh -= UpdateMatchList;
        provider.OnPvpMatchSelectViewRefresh -= UpdateSelectedTeam;
        m_infoprovider = null;
    }

    void SetContent()
    {
        SetResource(isInit: true);
        updatingRoot.Show(true);
        oppTeam.Show(false);
        refillView.Show(false);
        foreach (var item in opponentList) item.Node.Active = false;
        Choose(NONE);
        UpdateDefenseView();
    }

    void SetResource(bool isInit)
    {
        if (m_infoprovider is not { } provider) return;
        // The price turns red only when it is more than the player has: with 100 gold, 100 keeps
        // the usual colour and 101 is red. The ticket price below is judged in the same way.
        refreshValue.Write($"{(provider.refreshCost > provider.gold ? "[ff0000]" : "[E7AA5A]")}{provider.refreshCost}");
        UIUtility.SetImage(refreshIcon, UIUtility.GetResourceTypeIcon(GlobalConfig.TransResourceType(provider.element)));
        costTicketValue.Write($"{(provider.ticket < provider.ticketCost ? "[ff0000]" : "")}{provider.ticketCost}");
        GameDialogPvpNode.ShowOne(elementView, (int)provider.element);
        resPanel?.SetResource(isInit);
    }

    void SetTowerLock(bool isLocked)
    {
        towerLock.Show(isLocked);
        btnTower.OrNone()?.Node.Get<GameUIPlaySound>()?.element = isLocked ? "pvp_match_tower_lock" : "pvp_match_tower";
    }

    void UpdateDefenseView()
    {
        if (m_infoprovider?.GetOwnTeam() is not { } own) return;
        m_ownTower = own.towerInfo;
        m_defendHeroes = own.heroes.ConvertAll(SnapshotUtility.GetHeroTips);
        if (defenseTeamView == null) return;
        defenseTeamView.Show(true);
        if (m_defense3dPreview == null)
        {
            m_defense3dPreview = Node.Add<UI3DHeroGroup>();
            m_defense3dPreview.Init(defenseTeamView, OnStageSelect, isPlayer: true);
        }
        noDefence.Show(own.heroes.Count == 0);
        m_defense3dPreview.SetModel([.. own.heroes.Select(static hero => hero.ToGroupViewerInfo())]);
    }

    void OnStageSelect(bool isSelected, HeroGroupViewerStage stage)
    {
        if (defenseTeamView is not { IsLive: true }) return;
        if (!isSelected) GameUI.Common?.HideToolTips(null);
        else if (m_defendHeroes.ElementAtOrDefault(stage.Index) is not { } hero) return;
        else if (hero.unitClass == UnitClass.STRUCTURE) GameUI.Common?.ShowAuxiliaryTips(TipPlace, m_ownTower);
        else GameUI.Common?.ShowHeroTips(TipPlace, hero);
    }

    void UpdateMatchList()
    {
        if (m_infoprovider is not { } provider) return;
        // The list is laid out before the mask goes, so that the old opponents are not uncovered
        // first.
        SetMatchList(provider);
        updatingRoot.Show(false);
    }

    /// <summary>New opponents stand elsewhere than the old ones, so that the change is seen.</summary>
    void SetMatchList(IBattlePvpInfoProvider provider)
    {
        m_matchTeams = provider.GetMatchList();
        // The count is compared first, which keeps the index into m_matchTeams within range. The
        // same players in another order also count as others.
        var areOthers = m_matchTeams.Count != opponentList.Length || opponentList.Index().Any(item => item.Item.playerId != m_matchTeams[item.Index].playerID);
        if (areOthers && posSets.Length > 0)
        {
            var next = Rand.Int(0, posSets.Length);
            // If chance picks the current set, the one after it is taken: with 3 sets and set 2
            // current, a roll of 2 gives (2 + 1) % 3 = 0. A single set comes back to 0, so nothing
            // moves. The check of the length above keeps the remainder from dividing by zero.
            curPosSetIndex = next == curPosSetIndex ? (next + 1) % posSets.Length : next;
        }
        for (var i = 0; i < opponentList.Length; i++)
        {
            var item = opponentList[i];
            // X and Y are taken from the place, while Z stays the item's own. If the set or the
            // place is missing, the item stays where it is.
            if (posSets.ElementAtOrDefault(curPosSetIndex)?.places.Children.ElementAtOrDefault(i) is { } place)
                item.Node.LocalPosition = place.LocalPosition with { Z = item.Node.LocalPosition.Z };
            var team = m_matchTeams.ElementAtOrDefault(i);
            if (team is null) item.SetEmptyContent(i);
            else item.SetContent(team, i);
            item.Node.Active = team is not null;
        }
    }

    public void HandleOpponentItemSelect(int index)
    {
        if (m_infoprovider is not { } provider || index < 0 || index >= m_matchTeams.Count) return;
        if (!ButtonMgr.Instance.NotifyButtonActivate($"PvpOpponent_{index}")) return;
        // The choice is made before the tickets are checked, so it stands even when only the
        // refill offer follows; the provider is then not asked for the opponent.
        Choose(index);
        if (provider.ticket < m_matchTeams[index].fightCost)
        {
            refillView?.Offer(provider.maxTicket, provider.refillCost);
            return;
        }
        provider.SelectOpponent(index.ToString());
        // Each item compares its own index, so the old mark goes as the new one comes.
        foreach (var item in opponentList) item.SetSelected(item.index == index);
        // The player's own team makes way for the opponent's; Deselect brings it back through
        // UpdateDefenseView.
        defenseTeamView.Show(false);
        noDefence.Show(false);
    }

    void UpdateSelectedTeam()
    {
        // This handler is bound only while a provider is set, which the null-forgiving access
        // relies on. The list is fetched again so that the panel shows what the provider now holds
        // for the chosen index; with none chosen, -1 finds nothing and the panel stays as it is.
        m_matchTeams = m_infoprovider!.GetMatchList();
        if (oppTeam == null || m_matchTeams.ElementAtOrDefault(m_selectIndex) is not { } match) return;
        oppTeam.Show(true);
        oppTeam.towerInfo = match.towerInfo;
        oppTeam.troopInfo = match.troopInfo;
        oppTeam.SetContent(match);
    }

    public void OnRefillConfirmClick() => m_infoprovider?.Refill();

    void Fight()
    {
        if (m_infoprovider is not { } provider || !ButtonMgr.Instance.NotifyButtonActivate("PvpFightOpponent")) return;
        // Choose only changes the button's sprite, so a grey button can still be tapped; the
        // player is then told to choose first.
        if (m_selectIndex >= 0 && m_selectIndex < m_matchTeams.Count) provider.Fight(m_selectIndex.ToString());
        else GameUI.Warn("PVP/CHOOSE_FIRST");
    }

    /// <summary>The mask stays until the new opponents are there: a second tap would pay again.</summary>
    void Refresh()
    {
        // No provider and a refusal come out alike: neither the mask nor the choice changes.
        if (updatingRoot is { Active: true } || m_infoprovider?.Refresh() != true) return;
        updatingRoot.Show(true);
        Deselect();
    }

    void Deselect()
    {
        oppTeam.Show(false);
        // Needs the old index, so it must come before the choice is reset. An index of -1 finds no
        // item.
        opponentList.ElementAtOrDefault(m_selectIndex)?.SetSelected(false);
        Choose(NONE);
        UpdateDefenseView();
    }

    void Choose(int index)
    {
        m_selectIndex = index;
        btnFight?.NormalSprite = index == NONE ? BUTTON_GREY : BUTTON_FIGHT;
    }

    void EditTower()
    {
        if (m_infoprovider is not { } provider) return;
        if (provider.towerLock)
            GameUI.Message(UIUtility.Format(UIUtility.GetLocal("PVP/TOWER_LOCK_NOTICE"), GameCore.Configuration.GetInt("TowerUnlockLv", 0)), GameUI.MessageType.Warning);
        else provider.EditTower();
    }
}
