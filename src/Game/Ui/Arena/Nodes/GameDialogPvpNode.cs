/*
 * Runs the dialog for one arena place, with a provider as the source of its data. OnOpen
 * subscribes to the provider and opens the team tab; team, history and board requests raise the
 * mask updateRoot, and the provider's change events lift it and redraw from the provider's
 * getters. Errors come back through HandleAnswer instead. The views inside find this dialog
 * through their node and call its public methods for attacks, challenges, refills and board
 * changes. OnDisabled unsubscribes and drops the provider.
 */
namespace Quarnel;

/// <summary>A place of the arena: who stands there, the boards, the rewards, its history and the rules.</summary>
public sealed class GameDialogPvpNode : Component, IGameDialog<IPVPNodeInfoProvider>, IGameResourceUpdate, ITabListener, IPvpRankHost, IPvpRefillHost
{
    /// <summary>
    /// These have to equal the filters that the tab manager sends.
    /// </summary>
    const string TEAM = "team", RANK = "rank", REWARD = "reward", HISTORY = "history", RULE = "rule";

    public Label? title, teamlabel;
    public Button? closeBtn;
    public TabManager? tabMgr;
    public Node? hitNotice, updateRoot;
    public UIPVPTeamView? teamView, challengeView;
    public UIPVPRankingsView? rankingsView;
    public UIPVPRewardsView? rewardsView;
    public UIPVPHistoryView? historyView;
    public UIPVPRuleView? ruleView;
    public UIPVPRefillView? refillView;
    public UIGameResourcePanel? resPanel;
    public Grid? resGrid;
    /// <summary>One below each for every chapter, and for every element.</summary>
    public Node? ratingView, elementView;

    IPVPNodeInfoProvider? m_infoProvider;
    /// <summary>
    /// True from asking for a ticket offer until the answer or an error; it lets OnRefillChanged
    /// open the offer.
    /// </summary>
    bool isRefill;
    /// <summary>
    /// Set before a tab's request goes out. Answers consult it, so a late one does not draw a tab
    /// that was left meanwhile.
    /// </summary>
    string m_curfilter = TEAM;
    /// <summary>The board that is looked at. Older requests may still be answered.</summary>
    string m_boardKey = "";

    /// <summary>A quick second tap comes before the mask covers anything.</summary>
    bool IsWaiting => updateRoot is { Active: true };

    public void OnOpen(IPVPNodeInfoProvider place)
    {
        // Has to run before the new provider is stored: it unsubscribes from the old one and sets
        // the field to null.
        RemoveListeners();
        m_infoProvider = place;
        AddListeners();
        isRefill = false;
        refillView.Show(false);
        // Cleared before Fill, because the tab switch in there raises the mask again for the team
        // request.
        updateRoot.Show(false);
        Fill(place);
        SetResource(true);
        ShowPanels();
    }

    public bool OnClose()
    {
        // Steps through the enum's values with both ends included, so the three entrances must
        // stay next to each other in it.
        for (var place = UIEntranceType.PvpOpponent1; place <= UIEntranceType.PvpOpponent3; place++) CampaignMgr.Instance.NotifyEntranceUpdate(place);
        return false;
    }

    public void HandleResourceUpdate() => SetResource(false);

    public void OnTabFilterChanged(string filter)
    {
        m_curfilter = filter;
        switch (filter)
        {
            case TEAM:
                // The old team is hidden until OnOpponentChanged or, after an error, HandleAnswer
                // shows the view again.
                teamView.Show(false);
                updateRoot.Show(true);
                m_infoProvider?.SendSearchOpponent(getCur: true, HandleAnswer);
                break;
            // No request is sent here: rankingsView switches its own tab, and that leads to
            // OnRankingTabChange.
            case RANK: UpdateView(RANK); break;
            case REWARD or RULE: UpdateView(filter); break;
            case HISTORY:
                updateRoot.Show(true);
                m_infoProvider?.SendHistory(HandleAnswer);
                break;
        }
    }

    protected override void OnCreated() => closeBtn?.OnClick.Add(Close);

    protected override void OnEnabled() => GameScreenRegionSelect.SetRootActive(false);

    protected override void OnDisabled()
    {
        rankingsView?.Clear();
        historyView?.Clear();
        RemoveListeners();
        // The region screen was hidden in OnEnabled and comes back now, except while the game is
        // shutting down.
        if (!GameCore.IsQuiting) GameScreenRegionSelect.SetRootActive(true);
    }

    static void Close() => GameUI.CloseDialog("PVPNode");

    void AddListeners()
    {
        resPanel?.OnAddButtonClick += Close;
        if (m_infoProvider is not { } place) return;
        place.OnHistoryChanged += OnHistoryChanged;
        place.OnOpponentChanged += OnOpponentChanged;
        place.OnRefillChanged += OnRefillChanged;
        place.OnChallengeChanged += OnChallengeChanged;
        place.OnNodeRetreatRsp += OnNodeRetreatRsp;
        place.OnRankingsChanged += OnRankingsChanged;
    }

    /// <summary>
    /// Mirrors AddListeners: a subscription added there needs its counterpart here, or a closed
    /// dialog goes on reacting. The provider is null afterwards, so requests do nothing until the
    /// next OnOpen.
    /// </summary>
    void RemoveListeners()
    {
        resPanel?.OnAddButtonClick -= Close;
        if (m_infoProvider is not { } place) return;
        place.OnHistoryChanged -= OnHistoryChanged;
        place.OnOpponentChanged -= OnOpponentChanged;
        place.OnRefillChanged -= OnRefillChanged;
        place.OnChallengeChanged -= OnChallengeChanged;
        place.OnNodeRetreatRsp -= OnNodeRetreatRsp;
        place.OnRankingsChanged -= OnRankingsChanged;
        m_infoProvider = null;
    }

    void ShowSide(IPVPNodeInfoProvider place)
    {
        title.Write(UIUtility.GetLocal(place.IsAttack ? "PVP/PVP_SEIGE" : "PVP/PVP_DEFENSE"));
        teamlabel.Write(UIUtility.GetLocal(place.IsAttack ? "CITY_MENU_ATTACK" : "CITY_MENU_DEFEND"));
        hitNotice.Show(place.HasHitNotice());
    }

    void Fill(IPVPNodeInfoProvider place)
    {
        ShowSide(place);
        tabMgr?.SwitchToTab(TEAM, sendMessage: true);
        challengeView.Show(false);
    }

    void ShowPanels()
    {
        ShowOne(ratingView, m_infoProvider?.Chapter);
        ShowOne(elementView, (int?)m_infoProvider?.element);
        resGrid?.Reposition();
    }

    internal static void ShowOne(Node? views, int? number)
    {
        // Numbers count from 1: number 2 activates the child at index 1 and switches the others
        // off. Null or 0 matches no position, so no child stays active.
        foreach (var (at, view) in (views.OrNone()?.Children ?? []).Index()) view.Active = number == at + 1;
    }

    void SetResource(bool isInit) => resPanel?.SetResource(isInit);

    /// <summary>What was asked for won't come; the tab shows what is known.</summary>
    void HandleAnswer(ErrorCode error)
    {
        // Success needs nothing here, as the change events bring the data and lift the mask.
        if (error == ErrorCode.NONE) return;
        isRefill = false;
        updateRoot.Show(false);
        if (m_curfilter == TEAM) UpdateView(TEAM);
    }

    void UpdateView(string filter)
    {
        if (m_infoProvider is not { } place) return;
        switch (filter)
        {
            case TEAM:
                teamView.Show(true);
                teamView?.SetContent(place.GetTeamInfo());
                break;
            case RANK: rankingsView?.SetContent(place.element); break;
            case REWARD: rewardsView?.SetContent(place.GetRewardsInfo()); break;
            case HISTORY:
                // Released first, so that the mark is set from HasHitNotice as it stands after the
                // history has been opened.
                place.ReleaseNotice();
                hitNotice.Show(place.HasHitNotice());
                historyView?.SetContent(place.GetHistoryInfo());
                break;
            case RULE: ruleView?.SetContent(); break;
        }
    }

    void OnOpponentChanged()
    {
        // The mask goes whichever tab is open; the team is drawn only if its tab is still the
        // current one.
        updateRoot.Show(false);
        if (m_curfilter == TEAM) UpdateView(TEAM);
    }

    void OnHistoryChanged()
    {
        if (m_curfilter == HISTORY) UpdateView(HISTORY);
        updateRoot.Show(false);
    }

    /// <summary>Whoever has given his ground up faces an opponent again.</summary>
    void OnNodeRetreatRsp()
    {
        if (m_infoProvider is { } place) ShowSide(place);
        if (m_curfilter == TEAM) UpdateView(TEAM);
    }

    void OnRankingsChanged(string key)
    {
        // An empty key counts for whichever board is open. An answer for another board is dropped
        // and leaves the mask up: key "2" is ignored once the player has moved on to RANK_BEST.
        if (rankingsView is not { Node.ActiveInScene: true } view || key != "" && key != m_boardKey) return;
        view.CreateRankingsList(m_infoProvider?.GetRankingsInfo(m_boardKey));
        updateRoot.Show(false);
    }

    void OnChallengeChanged()
    {
        challengeView?.SetContent(m_infoProvider?.GetChallengeOpponentInfo());
        challengeView.Show(true);
    }

    void OnRefillChanged()
    {
        updateRoot.Show(false);
        // Without the flag nobody is waiting for an offer, as after OnRefillConfirmClick, which
        // does not set it; then only the mask is lifted.
        if (!isRefill) return;
        isRefill = false;
        refillView?.SetContent(m_infoProvider?.GetRefillInfo());
        refillView.Show(true);
    }

    public void OnRankingTabChange(string filter)
    {
        if (m_infoProvider is not { } place || filter == "") return;
        // The element tab has no board key of its own and takes the chapter's number: chapter 3
        // asks for "3". The key is set before sending, because OnRankingsChanged compares answers
        // with it.
        m_boardKey = filter is PvpMgr.RANK_BEST or PvpMgr.RANK_TOTAL ? filter : place.Chapter.ToString();
        // True is taken as an answer still to come, so the mask goes up; otherwise the provider's
        // present data is shown at once.
        if (place.SendRankings(m_boardKey, HandleAnswer)) updateRoot.Show(true);
        else rankingsView?.CreateRankingsList(place.GetRankingsInfo(m_boardKey));
    }

    /// <summary>The mask stays until the new opponent is there: a second tap would pay again.</summary>
    public void ChangeOpponet()
    {
        if (!IsWaiting && m_infoProvider?.Refresh(HandleAnswer) == true) updateRoot.Show(true);
    }

    public void AttackOpponent()
    {
        if (IsWaiting || m_infoProvider is not { } place) return;
        // An attack that returns false is taken as a lack of tickets and leads to the offer.
        if (place.Attack()) Close();
        else AskForTickets(place);
    }

    public void ChallengeOpponent()
    {
        if (IsWaiting || m_infoProvider is not { } place) return;
        // Two results count here: a false Challenge leads to the ticket offer, while a false
        // SendChallengeOpponent leaves the view open with nothing changed.
        if (!place.Challenge()) AskForTickets(place);
        else if (place.SendChallengeOpponent())
        {
            challengeView.Show(false);
            Close();
        }
    }

    void AskForTickets(IPVPNodeInfoProvider place)
    {
        // Set before sending, so that even an immediate answer finds it. The query only asks for
        // the terms; OnRefillConfirmClick sends query: false to accept them.
        isRefill = true;
        updateRoot.Show(true);
        place.SendRefill(query: true, HandleAnswer);
    }

    public void EditTeam()
    {
        m_infoProvider?.EditTeam();
        Close();
    }

    public void Retreat() => m_infoProvider?.SendRetreat();

    public void OnRefillConfirmClick() => m_infoProvider?.SendRefill(query: false);

    public void HandlePvpRankChallenge(string playerId)
    {
        // The dialog stays open; challengeView appears once the provider raises
        // OnChallengeChanged.
        if (playerId != "") m_infoProvider?.SendChallenge(playerId);
    }

    public void OnScheduleBtnClick() => GameUI.OpenDialog("PvpRankingRewardTips", m_infoProvider?.GetRewardsTipInfo());
}
