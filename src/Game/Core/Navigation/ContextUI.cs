namespace Quarnel;

/// <summary>Switches to a screen with what it shows when nobody says otherwise.</summary>
public static class ContextUI
{
    public static void SwitchScreenWithSnapshot(string screen, object? snapshot, bool doTrans)
    {
        if (screen != "") GameUI.SwitchScreen(screen, doTrans, snapshot, "", true);
    }

    public static void SwicthScreenWithDefaultSnapshot(string screen, bool doTrans, int forceToTab)
    {
        if (GameCore.IsQuiting || screen == "") return;
        if (screen is "BattlePveSetup" or "BattlePveEditTeam" or "DailyReward" or "CombatReport") doTrans = false;
        var shown = screen switch { "BattleTestPvpEditTeam" => "BattlePvpEditTeam", "AbilityTree" => "PlayerElement", _ => screen };
        GameUI.SwitchScreen(shown, doTrans, GetDefaultSnapshot(screen, forceToTab), screen == "CombatReport" ? "screen_combat_end" : "", true);
    }

    public static string GetModeDefaultScreen(GameMode mode) => mode switch
    {
        GameMode.GAMEMODE_MANOR => "Manor",
        GameMode.GAMEMODE_CAMPAIGN => "Campaign",
        _ => "",
    };

    /// <summary>Null lets the screen go on with what it had.</summary>
    static object? GetDefaultSnapshot(string screen, int forceToTab) => screen switch
    {
        "Manor" => ManorMgr.Instance,
        "AllianceWarMap" => AllianceWarMgr.Instance,
        "BattleAllianceWarEditTeam" => new AllianceWarEditTeamSnapshot(),
        "DefenderDeploy" => PrepareDefence(),
        "BattlePveSetup" or "RegionSelect" => CampaignMgr.Instance,
        "Campaign" => CampaignMapSnapshot.Instance,
        "BattlePveEditTeam" => new CampaignEditTeamSnapshot(CampaignMgr.TeamType),
        "BattleTestPvpEditTeam" => new DeployMgr.TestDefenderPvpBattleEditTeamSnapshot(0),
        "HeroCouncil" => PlayerMgr.GetLocalPlayer() is { } player ? new PlayerCouncilSnapshot(player) : null,
        "Hero" => PreparePlayer(forceToTab),
        "PlayerCenter" => PlayerMgr.Instance,
        "RolCityEntrances" => DungeonListSnapshot.GetInstance(),
        "DailyReward" => DailyLoginMgr.Instance,
        "BattlePvpSetup" => new RingSnapshot(),
        "PvpHistory" => BattleHistoryMgr.Instance,
        "Tournament" => TournamentMgr.Instance.Present(),
        "ScreenMapTreasure" => new MapTreasureProvider(),
        "LuckTree" => LuckTreeMgr.Instance,
        "AbilityTree" => new PlayerHeroArchetypeTreeInfoProvider(),
        "CombatReport" => CombatMgr.Instance.Report.combatReportInfo,
        _ => null,
    };

    static DeployMgr PrepareDefence()
    {
        DeployMgr.Instance.isDefendDeploy = true;
        return DeployMgr.Instance;
    }

    static PlayerSnapshot PreparePlayer(int forceToTab)
    {
        var snapshot = PlayerSnapshot.Shown();
        if (forceToTab > 0)
        {
            snapshot.States.Clear();
            snapshot.SetScreenUnitType(ScreenUnitType.HERO);        // other kinds have no such tabs
        }
        snapshot.ForceToTab = forceToTab;
        return snapshot;
    }
}
