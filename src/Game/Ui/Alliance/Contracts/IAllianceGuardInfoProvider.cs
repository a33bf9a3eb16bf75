/*
 * Lists the guardian heroes and lends or recalls them by hero id. OnGuardianDataReady carries no
 * data, so a listener reads the lists again.
 */
namespace Quarnel;

/// <summary>Heroes lent to the alliance's defence.</summary>
public interface IAllianceGuardInfoProvider
{
    int deployMaxCount { get; }
    int deployCurCount { get; }
    IReadOnlyCollection<UIAllianceGuardianOwnItemInfo> GetDispatchGuardianList();
    /// <summary>
    /// Unlike the other two lists, this one may be null.
    /// </summary>
    IReadOnlyCollection<UIAllianceGuardianItemBaseInfo>? GetAllGuardianList();
    IReadOnlyCollection<UIAllianceGuardianItemBaseInfo> GetOwnHeroList();
    bool DispatchHero(string heroId, int index);
    bool RecallHero(string heroId);
    void ReqGuardianData(Action<ErrorCode>? answered = null);
    event Action? OnGuardianDataReady;
    UIBattlePveHeroInfo? GetHeroTips(string heroId);
}
