/*
 * Joins what an arena node shows with the requests that change it. The Get methods return view
 * data at once, while the Send methods take an optional callback that receives an ErrorCode, and
 * the events tell listeners when to read the view data again.
 */
namespace Quarnel;

/// <summary>An arena node of the hub.</summary>
public interface IPVPNodeInfoProvider
{
    int ticketCost { get; }
    int ticket { get; }
    int maxTicket { get; }
    int gold { get; }
    int gem { get; }
    int refreshCost { get; }
    int refillCost { get; }
    int rating { get; }
    bool IsAttack { get; }
    int Chapter { get; }
    Element element { get; }
    /// <summary>
    /// May be null, as may the challenge opponent below, so a view has to cope with having no team
    /// to show.
    /// </summary>
    UIPVPTeamViewInfo? GetTeamInfo();
    UIPVPRankingViewInfo GetRankingsInfo(string filter);
    UIPVPRewardsViewInfo GetRewardsInfo();
    UIPVPHistoryViewInfo GetHistoryInfo();
    UIPVPRefillViewInfo GetRefillInfo();
    UIPVPTeamViewInfo? GetChallengeOpponentInfo();
    UIPVPRewardsTipInfo GetRewardsTipInfo();
    bool Refresh(Action<ErrorCode>? answered = null);
    bool Attack();
    bool EditTeam();
    bool Challenge();
    event Action? OnPlayerDataChanged;
    event Action? OnOpponentChanged;
    event Action? OnRefillChanged;
    /// <summary>
    /// Alone among these events it passes a string; after the others a listener has to know by
    /// itself what to read.
    /// </summary>
    event Action<string>? OnRankingsChanged;
    event Action? OnHistoryChanged;
    event Action? OnChallengeChanged;
    event Action? OnNodeRetreatRsp;
    void SendSearchOpponent(bool getCur, Action<ErrorCode>? answered = null);
    void SendRefill(bool query, Action<ErrorCode>? answered = null);
    bool SendRankings(string type, Action<ErrorCode>? answered = null);
    void SendHistory(Action<ErrorCode>? answered = null);
    bool SendChallenge(string playerId, Action<ErrorCode>? answered = null);
    bool SendChallengeOpponent();
    void SendRetreat();
    void Reset();
    bool HasHitNotice();
    void ReleaseNotice();
}
