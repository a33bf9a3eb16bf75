namespace Quarnel;

public interface IWorldBossRankInfoProvider
{
    UIWorldBossRankListItemInfo? GetOwnInfo(bool totalDamage);
    List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage);
    event Action? OnRankUpdate;
    void ClearRankList();
    bool TurnBack();
    void ReplayBattle(long battleId);
}

public interface IAllianceMiniBossRankInfoProvider : IWorldBossRankInfoProvider;
