/*
 * Shows the arena's leagues on tabs, each with its ranking and rewards, and lets the player
 * challenge others from the list. OnOpen draws what the provider already has, subscribes and
 * requests the rankings; HandleRankUpdate settles the league to show on the first answer and
 * redraws. m_rankTier is the player's own league and m_currentTier the one on show, and the two
 * together decide who can be challenged. A challenge asks for the opponent's team,
 * HandleChallengeData shows it and keeps it in m_challenged, and Fight then starts the battle or
 * offers a ticket refill.
 */
namespace Quarnel;

/// <summary>The Ring's boards and rewards, a tab for each league.</summary>
public sealed class GameScreenPvpRanking : Component, IGameScreen<IPvpRankInfoProvider>, IGameResourceUpdate, ITabListener, IPvpRankHost, IPvpRefillHost
{
    public Label? rankValue, ratingValue, leagueInfo, rewardLeagueDesc, costTicketValue, challengeTickets;
    public Picture? rankTierValue;
    public Button? btnClose, btnTips, btnSmallClose, btnFight;
    public Node? updatingRoot, emptyMark;
    public Grid? rankListRoot, rewardListRoot;
    public ScrollView? rankScrollView, rewardScrollView;
    public Template? rankListItemPrefab, rewardListPrefab;
    public TabManager? rankTierTab;
    public UIPvpTeamPanel? challengeTeam;
    public UIPVPRefillView? refillView;

    IPvpRankInfoProvider? m_infoProvider;
    PvpTierType m_rankTier, m_currentTier;
    int m_rank;
    UIPVPPlayerTeamInfo? m_challenged;
    /// <summary>
    /// False until the first answer after opening. From then on an update keeps the league on show,
    /// so that it does not pull the player off the tab he has chosen.
    /// </summary>
    bool m_hasBoard;

    public string Context { get; set; } = "";

    public void OnOpen(IPvpRankInfoProvider provider)
    {
        Unbind();
        m_infoProvider = provider;
        updatingRoot.Show(true);
        refillView.Show(false);
        challengeTeam.Show(false);
        m_hasBoard = false;
        m_currentTier = provider.GetOwnInfo()?.rankTier ?? PvpTierType.TierNone;
        SetContent(provider);
        provider.OnRankUpdate += HandleRankUpdate;
        provider.OnChallengeDataReady += HandleChallengeData;
        // Sent last, so that the answer finds the handlers bound; the callback takes the mask off
        // whatever value it brings.
        provider.SendEnterPvpRankingReq((int)m_currentTier, _ => EndWait());
    }

    /// <param name="filter">The league's number.</param>
    public void OnTabFilterChanged(string filter)
    {
        // A filter that is not a number is ignored. The number is the enum's value, and the tab's
        // index is one less: league 3 is tab 2.
        if (m_infoProvider is not { } provider || Numbers.Int(filter) is not { } league) return;
        m_currentTier = (PvpTierType)league;
        UpdateRankListView(provider);
        UpdateRewardView(provider);
        challengeTeam.Show(false);
    }

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        btnClose?.OnClick.Add(() =>
        {
            // Done before turning back, since OnDisabled drops the provider that both calls need.
            m_infoProvider?.ClearRankList();
            m_infoProvider?.TurnBack();
        });
        btnTips?.OnClick.Add(() =>
        {
            if (m_infoProvider?.GetRewardTips(m_currentTier) is { } tips) GameUI.OpenDialog("PvpRankingRewardTips", tips);
        });
        btnSmallClose?.OnClick.Add(() => challengeTeam.Show(false));
        btnFight?.OnClick.Add(Fight);
    }

    protected override void OnDisabled()
    {
        // While the interface as a whole is hidden the provider stays bound; OnOpen unbinds what
        // is left before it binds anew.
        if (!GameUI.IsVisible) return;
        challengeTeam.Show(false);
        Unbind();
    }

    void Unbind()
    {
        if (m_infoProvider is not { } provider) return;
        provider.OnRankUpdate -= HandleRankUpdate;
        provider.OnChallengeDataReady -= HandleChallengeData;
        m_infoProvider = null;
    }

    void SetContent(IPvpRankInfoProvider provider)
    {
        if (provider.GetOwnInfo() is { } own)
        {
            m_rankTier = own.rankTier;
            m_rank = own.rank;
            ratingValue.Write(UIUtility.NumFormat(own.rating));
            rankValue.Write(UIUtility.NumFormat(own.rank));
            UIUtility.SetImage(rankTierValue, UIUtility.GetRankTierIcon((int)own.rankTier), "missing_texture");
            leagueInfo.Write(UIUtility.GetLocal($"PVP/{own.rankTier.ToString().ToUpperInvariant()}"));
        }
        UpdateRankListView(provider);
        rankTierTab?.defaultTabIndex = (int)m_rankTier - 1;
        // The lists are filled here, so the tab sends no message; OnTabFilterChanged would fill
        // them again and hide the challenged team.
        rankTierTab?.SwitchToTab((int)m_currentTier - 1, sendMessage: false);
        UpdateRewardView(provider);
    }

    /// <summary>Only better players of the own league can be challenged.</summary>
    void UpdateRankListView(IPvpRankInfoProvider provider)
    {
        var players = provider.GetRankList((int)m_currentTier);
        // Set before the rows are filled, since a row is handed only its player. With rank 10 in
        // his own league the player may challenge ranks 1 to 9; a rank of 0 opens everybody there,
        // and in other leagues nobody can be challenged.
        foreach (var player in players) player.enableChallenge = m_rankTier == m_currentTier && (m_rank == 0 || player.rank < m_rank);
        RowList.Fill(rankListRoot, rankListItemPrefab, players,
            static (UIPvpRankListItem row, UIRankListItemInfo player) => row.SetContent(player), rankScrollView);
        emptyMark.Show(players.Count == 0);
    }

    void UpdateRewardView(IPvpRankInfoProvider provider)
    {
        PlayerMgr.GetPvpRankingSettleTime(out var time, out var tag);
        var text = UIUtility.GetLocal($"PVP/{m_currentTier.ToString().ToUpperInvariant()}_REWARD_DESC");
        // The tag that comes with the settle time is itself a key, so it is localised before it
        // goes into the league's text.
        rewardLeagueDesc.Write(UIUtility.Format(text, UIUtility.GetLocal(tag ?? "")));
        RowList.Fill(rewardListRoot, rewardListPrefab, provider.GetRewardList(m_currentTier, time),
            static (UIPvpRankRewardListItem row, UIRankListRewardInfo tier) => row.SetContent(tier), rewardScrollView);
    }

    void HandleRankUpdate()
    {
        if (m_infoProvider is not { } provider) return;
        // Must come before m_hasBoard is set and before SetContent, which draws the league in
        // m_currentTier.
        if (!m_hasBoard) m_currentTier = FirstToShow(provider);
        m_hasBoard = true;
        SetContent(provider);
        EndWait();
    }

    /// <summary>The player's own league, if the board reaches down to it; else the best.</summary>
    PvpTierType FirstToShow(IPvpRankInfoProvider provider)
    {
        if (provider.GetRankList((int)m_currentTier).Count > 0) return m_currentTier;
        // Searches from the highest league down and stops above TierNone; if all the boards are
        // empty, the current league stays.
        for (var league = PvpTierType.TierWorshipped; league > PvpTierType.TierNone; league--)
            if (provider.GetRankList((int)league).Count > 0) return league;
        return m_currentTier;
    }

    void EndWait() => updatingRoot.Show(false);

    public void HandlePvpRankChallenge(string playerId)
    {
        // The mask goes up only if ReqChallengeInfo returns true; the callback or
        // HandleChallengeData takes it off again.
        if (m_infoProvider is { } provider) updatingRoot.Show(provider.ReqChallengeInfo(playerId, _ => EndWait()));
    }

    void HandleChallengeData(UIPVPPlayerTeamInfo team)
    {
        EndWait();
        if (challengeTeam == null) return;
        m_challenged = team;
        challengeTeam.Show(true);
        challengeTeam.towerInfo = team.towerInfo;
        challengeTeam.troopInfo = team.troopInfo;
        challengeTeam.SetContent(team);
        HandleResourceUpdate();
    }

    /// <summary>What the player is short of is red.</summary>
    public void HandleResourceUpdate()
    {
        // The price belongs to the challenged team, so resource updates change nothing until
        // HandleChallengeData has stored one.
        if (m_infoProvider is not { } provider || m_challenged is not { } team) return;
        costTicketValue.Write($"{(provider.PvpChallengeTicket < team.fightCost ? "[ff0000]" : "")}{team.fightCost}");
        challengeTickets.Write($"{(provider.CheckPvpTicket() ? "" : "[ff0000]")}{provider.ticketCost}");
    }

    void Fight()
    {
        if (m_infoProvider is not { } provider || m_challenged is not { } team) return;
        if (provider.CheckPvpTicket()) provider.Challenge(team.playerID);
        else refillView?.Offer(provider.maxTicket, provider.refillCost);
    }

    public void OnRefillConfirmClick() => m_infoProvider?.Refill();
}
