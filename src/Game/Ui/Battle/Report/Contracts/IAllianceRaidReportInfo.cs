/*
 * Extends the common report with the values that single kinds of battle need.
 * UICombatReportVictory tests a report for the raid, dungeon and war interfaces and fills a part
 * of its view for each one found.
 */
namespace Quarnel;

/// <summary>What the report of a fight against a boss adds.</summary>
public interface IAllianceRaidReportInfo : ICombatReportNormalInfo, ICombatReportInfo
{
    float Progress { get; }
    float AddProgress { get; }
    bool HasChoose { get; set; }
    int Damage { get; }
    bool SetSelectedItem(UIGameThingInfo gameThingInfo);
    bool SaveSelectedThing();
    string GetRankDesc();
    string GetRewardDesc();
}

public interface ICombatAllianceWarInfo : ICombatReportNormalInfo, ICombatReportInfo
{
    bool HasCapturedBySelf { get; }
    UIAllianceWarNodeDetailInfo? GetAllianceWarNode();
    int VictoryPoint { get; }
    int VictoryPointGeneration { get; }
}

public interface ICombatReportRandomDungeonInfo : ICombatReportNormalInfo
{
    int TierNum { get; }
    /// <summary>
    /// A share of 1, which the dungeon view turns into whole percent by cutting the fraction: 0.667
    /// becomes 66%.
    /// </summary>
    float Progress { get; }
    int TimeBonusGold { get; }
    bool AllVictory { get; }
}

public interface ICombatReportTournamentInfo
{
    int TotalKill { get; }
}

public interface IRandomDungeonReportInfo : ICombatReportNormalInfo, ICombatReportInfo;

public interface IRolReportInfo : ICombatReportNormalInfo, ICombatReportInfo;
