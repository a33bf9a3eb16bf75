/*
 * Sets up the table that turns a ContextNodeType into the node that shows it, together with an
 * empty navigation stack and log. SwitchIn looks its trigger up here and then calls the node's own
 * SwitchIn; going back looks up the type left on top of the stack in the same way. Most entries
 * come from two small helpers, InMode for places tied to a game mode and OnScreen for those that
 * name only a screen. Init must run before navigation, since a trigger without an entry is logged
 * as an error and goes nowhere.
 */
namespace Quarnel;

public sealed partial class ClientContext
{
    /// <summary>Begins with an empty way back. Needed before the first switch.</summary>
    public void Init()
    {
        // The stack and its parameters are parallel lists: the same index means the same step, so
        // they are emptied together. Calling Init again forgets the way back, and a step back then
        // ends in the Manor.
        m_modeStack = [];
        m_modeStatkParam = [];
        m_logQue = [];
        // A new place needs an entry here before SwitchIn can reach it. Manor has to stay, because
        // going home from an empty stack switches to it. The indexer form lets a repeated key
        // silently replace the earlier entry instead of throwing. Campaign and CampaignChapter
        // share one screen and differ in SetWorld(true); Battle is entered by its mode and has an
        // empty screen name.
        m_nodes = new()
        {
            [ContextNodeType.Manor] = InMode(GameMode.GAMEMODE_MANOR, "Manor"),
            [ContextNodeType.HeroTempleSelect] = InMode(GameMode.GAMEMODE_MANOR, "Hero"),
            [ContextNodeType.HeroCouncil] = InMode(GameMode.GAMEMODE_MANOR, "HeroCouncil"),
            [ContextNodeType.AllianceMain] = InMode(GameMode.GAMEMODE_MANOR, "Alliance"),
            [ContextNodeType.AllianceJoin] = InMode(GameMode.GAMEMODE_MANOR, "AllianceJoin"),
            [ContextNodeType.ItemManage] = InMode(GameMode.GAMEMODE_MANOR, "Inventory"),
            [ContextNodeType.PvpSetup] = InMode(GameMode.GAMEMODE_MANOR, "BattlePvpSetup"),
            [ContextNodeType.PvpHistory] = InMode(GameMode.GAMEMODE_MANOR, "PvpHistory"),
            [ContextNodeType.PvpRanking] = InMode(GameMode.GAMEMODE_MANOR, "PvpRanking"),
            [ContextNodeType.PvpReport] = OnScreen("CombatReportPvp"),
            [ContextNodeType.RevengeEditTeam] = InMode(GameMode.GAMEMODE_MANOR, "BattlePvpEditTeam"),
            [ContextNodeType.PvpDefTeam] = InMode(GameMode.GAMEMODE_MANOR, "BattleFortressEditTeam"),
            [ContextNodeType.DefendTestEditTeam] = OnScreen("BattleTestPvpEditTeam"),
            [ContextNodeType.DefendDeploy] = ContextNodeDefendDeploy.Builder,
            [ContextNodeType.BattleSetupScreen] = InMode(GameMode.GAMEMODE_MANOR, "BattlePveSetup"),
            [ContextNodeType.CampaignEditTeam] = InMode(GameMode.GAMEMODE_MANOR, "BattlePveEditTeam"),
            [ContextNodeType.RolList] = InMode(GameMode.GAMEMODE_MANOR, "RolCityEntrances"),
            [ContextNodeType.RolSetup] = OnScreen("RolSetup"),
            [ContextNodeType.Battle] = InMode(GameMode.GAMEMODE_BATTLE, ""),
            [ContextNodeType.Emporium] = OnScreen("Emporium"),
            [ContextNodeType.SingleStore] = OnScreen("SingleStore"),
            [ContextNodeType.Quest] = OnScreen("Quest"),
            [ContextNodeType.Mail] = OnScreen("Mail"),
            [ContextNodeType.PlayerCenter] = OnScreen("PlayerCenter"),
            [ContextNodeType.DailyLogin] = OnScreen("DailyReward"),
            [ContextNodeType.EventArea] = OnScreen("ScreenEvent"),
            [ContextNodeType.DailyChallengeSetup] = OnScreen("ScreenDailyChallenge"),
            [ContextNodeType.MapTreasure] = OnScreen("ScreenMapTreasure"),
            [ContextNodeType.ChestOpen] = OnScreen("ChestOpen"),
            [ContextNodeType.TroopOverride] = OnScreen("TroopOverride"),
            [ContextNodeType.SiegeSetup] = InMode(GameMode.GAMEMODE_MANOR, "SiegeSetup"),
            [ContextNodeType.SiegeHistory] = InMode(GameMode.GAMEMODE_MANOR, "SiegeHistory"),
            [ContextNodeType.AllianceWarMap] = InMode(GameMode.GAMEMODE_MANOR, "AllianceWarMap"),
            [ContextNodeType.Trial] = OnScreen("Trial"),
            [ContextNodeType.AwakeningTrialEditTeam] = OnScreen("AwakeningTrialEditTeam"),
            [ContextNodeType.BattlePvpTestAllEditTeam] = InMode(GameMode.GAMEMODE_MANOR, "BattlePvpTestAllEditTeam"),
            [ContextNodeType.WorldBossRanking] = InMode(GameMode.GAMEMODE_MANOR, "WorldBossRanking"),
            [ContextNodeType.Credit] = OnScreen("Credit"),
            [ContextNodeType.AllianceWarNodeOverView] = OnScreen("AllianceWarNodeOverView"),
            [ContextNodeType.Tournament] = OnScreen("Tournament"),
            [ContextNodeType.TroopCouncil] = OnScreen("TroopCouncil"),
            [ContextNodeType.SyntheticalEvent] = OnScreen("SyntheticalEvent"),
            [ContextNodeType.RegionSelect] = InMode(GameMode.GAMEMODE_MANOR, "RegionSelect"),
            [ContextNodeType.Campaign] = ContextNodeCampaign.Builder.SetWorld(true).SetScreen("Campaign"),
            [ContextNodeType.CampaignChapter] = ContextNodeCampaign.Builder.SetScreen("Campaign"),
            [ContextNodeType.LuckTree] = OnScreen("LuckTree"),
            [ContextNodeType.AbilityTree] = OnScreen("AbilityTree"),
            [ContextNodeType.CombatReport] = OnScreen("CombatReport"),
            [ContextNodeType.RolReport] = OnScreen("RolReport"),
        };
    }

    /// <summary>
    /// The mode is set before the screen because the chain ends in SetScreen, whose result is the
    /// ContextNodeScreen returned here.
    /// </summary>
    static ContextNodeScreen InMode(GameMode mode, string screen) => ContextNodeCommon.Builder.SetMode(mode).SetScreen(screen);

    /// <summary>
    /// Sets no game mode, so use InMode for a place that depends on one.
    /// </summary>
    static ContextNodeScreen OnScreen(string screen) => ContextNodeScreen.Builder.SetScreen(screen);
}
