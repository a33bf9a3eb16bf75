/*
 * Serves the ranking lists, their rewards and challenges to ranked players, along with the tickets
 * these need.
 */
namespace Quarnel;

/// <summary>The arena's rankings.</summary>
public interface IPvpRankInfoProvider
{
    int PvpChallengeTicket { get; }
    bool ReqChallengeInfo(string playerId, Action<ErrorCode>? answered = null);
    /// <summary>
    /// The opponent's team arrives here and not through the callback of ReqChallengeInfo, which
    /// receives only an ErrorCode.
    /// </summary>
    event Action<UIPVPPlayerTeamInfo>? OnChallengeDataReady;
    bool Challenge(string playerId);
    bool TurnBack();
    void SendEnterPvpRankingReq(int value, Action<ErrorCode>? answered = null);
    UIRankOwnInfo? GetOwnInfo();
    List<UIRankListItemInfo> GetRankList(int leagueTypeVale);
    List<UIRankListRewardInfo> GetRewardList(PvpTierType league, TimeSpan settleTimeOfDay);
    UIPVPRewardsTipInfo? GetRewardTips(PvpTierType league);
    event Action? OnRankUpdate;
    void ClearRankList();
    int ticketCost { get; }
    bool CheckPvpTicket();
    int refillCost { get; }
    bool Refill();
    int maxTicket { get; }
}
