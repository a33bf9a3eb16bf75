/*
 * Declares three contracts for the tournament: the map of rounds, the setup before a battle, and a
 * smaller map view that also offers the rules. None extends another, so a class that serves two
 * screens has to implement both.
 */
namespace Quarnel;

/// <summary>The tournament map.</summary>
public interface ITocInfoProvider
{
    List<UITocRoundItemInfo> GetRoundItems();
    bool Back();
    bool EnterRound(int round);
    bool Redeem();
    bool Reset();
    string chapterName { get; }
    int food { get; }
    int resetCost { get; }
    int resetTimes { get; }
    /// <summary>
    /// Carries no data, so listeners call GetRoundItems again.
    /// </summary>
    event Action? OnRoundItemUpdate;
}

public interface IBattleTocSetupInfoProvider
{
    UIBattleSetupPreviewInfo GetBattleSetupInfo();
    bool Back();
    bool EnterEdit();
    bool editTeamClickable { get; }
    UIBattlePveHeroInfo? GetTocEnemyTipsInfo(string heroId, int power);
    string edtiTocClickContent { get; }
}

public interface IBattleTocMapInfoProvider
{
    bool Back();
    bool Reset();
    bool Rule();
    bool Redeem();
    string tierName { get; }
    event Action? OnTocUpdate;
}
