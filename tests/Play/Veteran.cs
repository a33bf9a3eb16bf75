/*
 * Turns a player into one who has finished the road. WinTheRoad applies MakeOf to the player in a
 * realm's file, and MakeOf can also be used on a player directly. Its order matters: MakeUpTeams
 * picks from the company and by the player's level, so both have to be in place before it runs.
 */
using Quarnel.Realm;
using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

static class Veteran
{
    public const int LEVEL = 36;

    const string FIRST_PLAYER = "1001";

    /// <summary>Gives a realm's only player all that opens a building, and what somebody owns who has come so far.</summary>
    public static void WinTheRoad(string playersFile)
    {
        // Disposed on return, before the tour starts the program on the same file again.
        using var realm = new RealmService(playersFile);
        realm.Change(FIRST_PLAYER, static turn => MakeOf(turn.Player));
    }

    public static void MakeOf(RealmPlayer player)
    {
        player.AtRoadsEnd().AtLevel(LEVEL);
        GatherCompany(player);
        FillBag(player);
        MakeUpTeams(player);
        player.Data.hasSetName = false;     // so that the Ring asks for one
    }

    public static void GatherCompany(RealmPlayer player)
    {
        foreach (var row in Design.Rows("HeroDef").Where(static row => row["In Citadel"] == "Yes"))
        {
            // A hero he already has is raised instead of added a second time.
            var unit = player.FindUnit(row["Identifier"]) ?? player.AddUnit(row["Identifier"]);
            unit.star = 4;
            player.Train(unit, Growth.ExpOf(40));
        }
    }

    /// <summary>A team for each kind of battle, and behind each door of the cellar.</summary>
    public static void MakeUpTeams(RealmPlayer player)
    {
        // Old teams go first, so a second call does not double them.
        player.Data.battleTeam.Clear();
        // Each type gets one team with an empty secondaryType, except the dungeon, which gets one
        // for every row of DungeonDef: three rows make three teams.
        foreach (var type in Enum.GetValues<BattleTeamType>())
            foreach (var door in type == BattleTeamType.BattleTeam_Dungeon ? Design.Rows("DungeonDef").Select(static row => row["ID"]) : [""])
            {
                var team = StartKit.TeamOf(Growth.BestTeam(player.Company, player.Data.level));
                team.type = type;
                team.secondaryType = door;
                player.Data.battleTeam.Add(team);
            }
    }

    static void FillBag(RealmPlayer player)
    {
        player.With(GameThing.GameGoldCurrency, 56_000).With(GameThing.GameGemCurrency, 2400).With(GameThing.GameFoodCurrency, 240);
        foreach (var item in Design.Rows("ItemDef").Where(static row => !row["Identifier"].StartsWith("Skin"))) player.AddItem(item["Identifier"], 12);
        foreach (var rune in Design.Rows("RuneGen")) player.GiveRune(rune["Template Id"], rank: 3);
        foreach (var tactic in Design.Rows("TacticsGen")) player.With(tactic["Template Id"]);
    }
}
