/*
 * Shows the ranking screen the board of a single chapter, the one of the PVPNodeSnapShot it is
 * given. Requests go out through that place, while the stored ranks and tiers are read from
 * PvpMgr. The place's events are passed on as OnRankUpdate and OnChallengeDataReady. A challenge
 * takes two steps: ReqChallengeInfo asks for the opponent, and Challenge starts the fight once he
 * is known.
 */
namespace Quarnel;

/// <summary>The board of the Ring's ground, league by league.</summary>
public sealed class RingRankings : IPvpRankInfoProvider
{
    readonly PVPNodeSnapShot m_place;

    public RingRankings(PVPNodeSnapShot place)
    {
        m_place = place;
        // The place holds these handlers and so keeps this object alive as long as it lives
        // itself.
        place.OnRankingsChanged += _ => OnRankUpdate?.Invoke();
        place.OnChallengeChanged += HandleChallengeChanged;
    }

    public event Action? OnRankUpdate;
    public event Action<UIPVPPlayerTeamInfo>? OnChallengeDataReady;

    /// <summary>A challenge is paid in gems.</summary>
    public int PvpChallengeTicket => m_place.gem;

    public int ticketCost => m_place.ticketCost;
    public int refillCost => m_place.refillCost;
    public int maxTicket => m_place.maxTicket;

    /// <summary>
    /// Must equal the key that PvpMgr.TypeToString makes for a chapter's board, "3" for chapter 3,
    /// or the stored rows are not found.
    /// </summary>
    string BoardKey => m_place.Chapter.ToString();

    public void SendEnterPvpRankingReq(int value, Action<ErrorCode>? answered = null) => m_place.SendRankings(BoardKey, answered);

    /// <summary>
    /// The rank is 0 until a reply for this board has come; null without a player.
    /// </summary>
    public UIRankOwnInfo? GetOwnInfo() => PlayerMgr.GetLocalPlayer() is not { } player ? null : new()
    {
        level = player.level,
        playerName = player.name,
        allianceName = player.allianceName,
        rating = m_place.rating,
        rank = PvpMgr.GetOwnRank(BoardKey),
        rankTier = LeagueOf(m_place.rating),
    };

    /// <summary>
    /// The league is worked out anew from each row's rating.
    /// </summary>
    public List<UIRankListItemInfo> GetRankList(int leagueTypeVale) =>
        m_place.GetRankingsInfo(BoardKey).rankList.FindAll(row => (int)LeagueOf(row.rating) == leagueTypeVale);

    public List<UIRankListRewardInfo> GetRewardList(PvpTierType league, TimeSpan settleTimeOfDay) =>
        [.. PvpMgr.GetTires(league, PVPNodeSnapShot.RewardDay).Order(new PvpTierCompare()).Select(PVPNodeSnapShot.RewardRow)];

    public UIPVPRewardsTipInfo? GetRewardTips(PvpTierType league) => PVPNodeSnapShot.TopRewards(league);

    public bool ReqChallengeInfo(string playerId, Action<ErrorCode>? answered = null) => m_place.SendChallenge(playerId, answered);

    public bool CheckPvpTicket() => m_place.Challenge();

    /// <summary>
    /// The id is not passed on, so the place has to know the opponent already.
    /// </summary>
    public bool Challenge(string playerId) => m_place.SendChallengeOpponent();

    /// <summary>
    /// True says that the request was sent, not that tickets were bought.
    /// </summary>
    public bool Refill()
    {
        m_place.SendRefill(query: false);
        return true;
    }

    public bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    /// <summary>
    /// Empties the stored rows for this board; the player's own rank stays.
    /// </summary>
    public void ClearRankList() => PvpMgr.UpdateRankings(BoardKey, []);

    /// <summary>
    /// GetTiersLevel returns the number of a PvpTierType, which makes the cast valid.
    /// </summary>
    static PvpTierType LeagueOf(int rating) => (PvpTierType)PvpMgr.GetTiersLevel(rating);

    /// <summary>
    /// Nothing is raised while the place has no challenged opponent.
    /// </summary>
    void HandleChallengeChanged()
    {
        if (m_place.ChallengedOpponent is { } challenged) OnChallengeDataReady?.Invoke(RingSnapshot.Describe(challenged));
    }
}
