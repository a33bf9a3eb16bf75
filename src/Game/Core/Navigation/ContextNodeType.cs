namespace Quarnel;

/// <summary>The places that a player can be sent to.</summary>
public enum ContextNodeType
{
    None,
    /// <summary>Marks on the back stack where a thread of places begins.</summary>
    ThreadHeader,
    Manor, HeroTempleSelect, AllianceMain, AllianceJoin, ItemManage, PvpSetup, PvpHistory, PvpRanking, PvpReport, RevengeEditTeam, PvpDefTeam,
    DefendTestEditTeam, DefendDeploy, BattleSetupScreen, CampaignEditTeam, Crusader, RolList, RolSetup, Battle, Emporium, SingleStore, Quest, Mail,
    PlayerCenter, DailyLogin, EventArea, DailyChallengeSetup, MapTreasure, ChestOpen, TroopOverride, SiegeSetup, Siege, SiegeHistory, AllianceWarMap,
    Trial, AwakeningTrialEditTeam, BattlePvpTestAllEditTeam, WorldBossRanking, Credit, AllianceWarNodeOverView, Tournament, TroopCouncil,
    SyntheticalEvent, RegionSelect, LuckTree, AbilityTree, CombatReport, RolReport, Campaign, CampaignChapter,
    HeroCouncil,
}
