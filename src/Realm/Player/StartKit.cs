using System.Collections.Immutable;

namespace Quarnel.Realm;

/// <summary>What a new player owns.</summary>
static class StartKit
{
    const int LONGEST_NAME = 16, TEAM_SIZE = 6;

    /// <summary>Lessons whose end opens something; nobody is held back for want of a teacher.</summary>
    static readonly ImmutableArray<string> LEARNT = ["TutorialComplete", "CombatLessons2B", "UpgradeAbilityC", "MissionTutorial", "SpellLessonB",
        "GuardiansIntroA", "PvpLessonDefenseB", "TowerUnlock", "CombatLessonsNew1C", "tutorial_flag_get_rune"];

    public static void Give(Player player, string account)
    {
        var second = player.Turn.Second;
        var data = player.Data;
        data.userId = player.Id;
        data.name = account.Length <= LONGEST_NAME ? account : $"Player {player.Id}";
        data.hasSetName = true;
        data.level = 1;
        data.portrait = Design.Rows("PlayerDefaultIcon")[0]["Icon"];
        data.portraitFrame = Design.Rows("PlayerFrameIcon")[0]["IconName"];
        data.fortuneTellerLootStr = "";
        (data.worldChannel, data.worldChannelMax) = (1, 1);
        data.playerCityData = new() { myCurrentCity = Design.Rows("CityTheme")[0]["City Name"] };
        (data.foodProductTime, data.pvpTicketProductTime, data.warTokenProductTime, data.tournamentTokenProductTime) = (second, second, second, second);
        data.resources.AddRange(new int[(int)ResourceType.ResEnd]);
        data.resources[(int)ResourceType.ResPvpTicket] = Design.Setting("PvpTicketMax");
        foreach (var row in Design.Rows("StartKit"))
            if (row["Kind"] == nameof(GameThing.GameHero)) player.AddUnit(row["Id"], row.Int("Star"), row.Int("Level"));
            else player.Give(Enum.Parse<GameThing>(row["Kind"]), row.Int("Count"), row["Id"]);
        data.battleTeam.Add(FirstTeam(player));
        player.Thing<MsgTutorialLessonUpdate>().lessonList.AddRange(LEARNT.Select(name => new MsgLessonInfo { lessonName = name, lessonComplete = true, lessonEnabled = true }));
        player.DropAllNews();
    }

    static BattleTeam FirstTeam(Player player)
    {
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Campaign, secondaryType = "" };
        team.heroes.AddRange(player.Company.Take(TEAM_SIZE).Select(unit => new BattleTeamUnit { unitId = unit.id }));
        return team;
    }
}
