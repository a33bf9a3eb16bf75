namespace Quarnel;

public interface IWorldBossRankInfoProvider
{
    UIWorldBossRankListItemInfo? GetOwnInfo(bool totalDamage);
    List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage);
    event Action? OnRankUpdate;

    /// <summary>Its end is told by <see cref="OnRankUpdate"/>, whatever comes of it.</summary>
    void ReqRanking();
    void ClearRankList();
    bool TurnBack();
    void ReplayBattle(long battleId);
}

public interface IAllianceMiniBossRankInfoProvider : IWorldBossRankInfoProvider;
