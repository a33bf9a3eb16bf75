namespace Quarnel;

/// <summary>Heroes lent to the alliance's defence.</summary>
public interface IAllianceGuardInfoProvider
{
    int deployMaxCount { get; }
    int deployCurCount { get; }
    IReadOnlyCollection<UIAllianceGuardianOwnItemInfo> GetDispatchGuardianList();
    IReadOnlyCollection<UIAllianceGuardianItemBaseInfo>? GetAllGuardianList();
    IReadOnlyCollection<UIAllianceGuardianItemBaseInfo> GetOwnHeroList();
    UIAllianceGuardianOwnItemInfo? GetLockInfo();
    bool DispatchHero(string heroId, int index);
    bool RecallHero(string heroId);
    void ReqGuardianData();
    event Action? OnGuardianDataReady;
    UIAllianceGuardianIncomeInfo? GetIncomeInfo(string heroId);
    bool UnlockGuardianIndex(int index, bool enable);
    UIBattlePveHeroInfo? GetHeroTips(string heroId);
}
