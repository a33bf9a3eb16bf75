/*
 * Fills a newly made player with his first belongings. Give does it for real players: GiveBasics
 * sets the plain data, the StartKit sheet adds units and things, and letters follow. GiveBasics
 * also stands alone for those who get no kit, and TeamOf turns units into a campaign team.
 */
namespace Quarnel.Realm;

/// <summary>What a new player owns.</summary>
static class StartKit
{
    const int WELCOME_GEMS = 50;

    /// <param name="isBeginner">The lessons are for him; others know everything.</param>
    public static void Give(Player player, string name, bool isBeginner)
    {
        GiveBasics(player, name);
        player.Earn(GameThing.GamePvpTicket, Design.Setting("PvpTicketMax"));
        player.Earn(GameThing.GameWarToken, Design.Setting("AllianceWarTokenMax"));
        foreach (var row in Design.Rows("StartKit"))
        {
            // Heroes take Star and Level from their row, everything else its Count. A Kind that
            // GameThing doesn't have makes Enum.Parse throw.
            if (row["Kind"] == nameof(GameThing.GameHero)) player.AddUnit(row["Id"], row.Int("Star"), row.Int("Level"));
            else player.Give(Enum.Parse<GameThing>(row["Kind"]), row.Int("Count"), row["Id"]);
        }
        // Has to follow the rows above, since the team lists only the units he has by now.
        player.Data.battleTeam.Add(TeamOf(player.Company));
        if (!isBeginner) Lessons.LearnAll(player);
        Robots.KeepPaceWith(player);
        Post.Send(player, "LETTER/HELP_TITLE", "LETTER/HELP_TEXT", sender: GameAdmin.GAMEADMIN_ANNOUNCEMENT).link = "page/help";
        Post.Send(player, "LETTER/WELCOME_TITLE", "LETTER/WELCOME_TEXT", [Loot.Thing(GameThing.GameGemCurrency, WELCOME_GEMS)]);
        RobotLetters.Greet(player);
        // Stays last, so that it comes after whatever news the gifts and letters have made.
        player.DropAllNews();
    }

    /// <summary>What no player is without, not even a robot.</summary>
    public static void GiveBasics(Player player, string name)
    {
        var data = player.Data;
        data.userId = player.Id;
        data.name = name;
        data.hasSetName = true;
        data.level = 1;
        // The first row of the sheet is the default, so its order matters and it can't be empty.
        data.portrait = Design.Rows("PlayerDefaultIcon")[0]["Icon"];
        data.portraitFrame = Design.Rows("PlayerFrameIcon")[0]["IconName"];
        data.fortuneTellerLootStr = "";
        data.worldChannel = 1;
        data.playerCityData = new() { myCurrentCity = Design.Rows("CityTheme")[0]["City Name"] };
        data.foodProductTime = data.pvpTicketProductTime = data.warTokenProductTime = data.tournamentTokenProductTime = player.Turn.Second;
    }

    /// <summary>
    /// Takes all units it is given, in their order, and notes only their ids; any limit is up to
    /// the caller.
    /// </summary>
    public static BattleTeam TeamOf(IEnumerable<MemHero> units)
    {
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Campaign, secondaryType = "" };
        team.heroes.AddRange(units.Select(unit => new BattleTeamUnit { unitId = unit.id }));
        return team;
    }
}
