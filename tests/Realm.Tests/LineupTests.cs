/*
 * Checks how teams are saved and how units become fighters, for the player's side as well as for
 * enemies and defences. Saving goes through messages, where the error code is the verdict. The
 * making of fighters is read from a battle that is set up, or by calling Lineup directly where a
 * test needs a row or a placement of its own. The last test covers the presets, of which a further
 * one has to be bought.
 */
using Quarnel.Content;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class LineupTests : RealmTest
{
    /// <summary>
    /// A number after # tells units of one kind apart: two boars may come if they differ in it, but
    /// a hero may not come twice even so. Three heroes have places at this level, the fourth has
    /// none, and neither has a spell. Hero_Kesh is the one the player does not own.
    /// </summary>
    [Theory]
    [InlineData("Hero_Brann Troop_Boar Troop_Boar#1", ErrorCode.NONE)]
    [InlineData("Hero_Brann Hero_Brann#1", ErrorCode.BATTLE_UNIT_NOT_UNIQUE)]
    [InlineData("Hero_Brann Troop_Boar Troop_Boar", ErrorCode.BATTLE_UNIT_NOT_UNIQUE)]
    [InlineData("Hero_Brann Hero_Maren Hero_Sorrel Hero_Tibb", ErrorCode.NOT_ENOUGH_SPACE)]
    [InlineData("Hero_Brann Spell_0001", ErrorCode.NOT_ENOUGH_SPACE)]
    [InlineData("Hero_Kesh", ErrorCode.HERO_NOT_FOUND)]
    public void A_team_holds_the_players_own_units_as_far_as_his_level_has_places(string members, ErrorCode verdict)
    {
        var client = Player();
        // Makes him the owner of these units, so that the refusals for want of space are not about
        // ownership.
        Change(client, player => Array.ForEach(["Hero_Brann", "Hero_Tibb", "Troop_Boar", "Spell_0001"], kind => player.AddUnit(kind)));
        Assert.Equal(verdict, Save(client, BattleTeamType.BattleTeam_Campaign, "", members));
    }

    [Fact]
    public void Teams_are_kept_apart_by_both_of_their_types()
    {
        var client = Player();
        // The main type is the same in both, so only the secondary type keeps the second team from
        // replacing the first.
        Save(client, BattleTeamType.BattleTeam_Dungeon, "cellar", "Hero_Maren");
        Save(client, BattleTeamType.BattleTeam_Dungeon, "well", "Hero_Sorrel");
        Assert.Equal(["Hero_Maren"], Members("cellar"));
        Assert.Equal(["Hero_Sorrel"], Members("well"));
        // No team was saved for the attic. He gets one of six all the same instead of an empty
        // one.
        Assert.Equal(6, Members("attic").Count);

        List<string> Members(string dungeon) =>
            Look(client, player => Lineup.Team(player, BattleMode.BATTLE_MODE_DUNGEON, BattleTeamType.BattleTeam_Dungeon, dungeon))
                .ConvertAll(fighter => fighter.memHero!.id);
    }

    [Fact]
    public void Fighters_bring_the_abilities_of_their_runes_tactics_and_element()
    {
        var client = Player();
        Change(client, player =>
        {
            // Five runes of a kind bring Rune_Burr to Brann, while the three in the next line
            // bring Maren nothing. The number needed lies above three and is at most five.
            for (var i = 0; i < 5; i++) player.Unit("Hero_Brann").runes.Add(Charms.NewRune("Rune_Burr3", new(i)));
            for (var i = 0; i < 3; i++) player.Unit("Hero_Maren").runes.Add(Charms.NewRune("Rune_Burr3", new(i)));
            var tactics = player.Unit("Troop_Boar").tacticsData = new() { selectedTactics = "LastStand" };
            tactics.tactics.Add(new() { setSerial = 5 });
            var tree = player.Data.heroArchetypeTree = new();
            // The ability of level 3 goes to Brann at that level but not to Maren, whose element
            // is another. The one at level 0 is not learnt and goes to nobody.
            tree.info.Add(new() { ability = "Tree_Ember1", element = Element.FIRE, level = 3 });
            tree.info.Add(new() { ability = "Tree_Ember2", element = Element.FIRE, level = 0 });
        });
        var fighters = client.SetUp("C1_E1").playerHeroes;
        Assert.Equal([(6, "Tool_Sturdy", 1), (12, "Kin_Oak", 1), (21, "Rune_Burr", 1), (31, "Tree_Ember1", 3)], Added("Hero_Brann"));
        Assert.Equal([(6, "Tool_Trusted", 1), (12, "Kin_Willow", 1)], Added("Hero_Maren"));
        Assert.Contains((7, "Tactic_LastStand", 2), Added("Troop_Boar"));

        // Leaves out slots 1 to 5, so that only what is added to the unit's own abilities is
        // compared.
        IEnumerable<(int, string, int)> Added(string id) => fighters.Single(fighter => fighter.memHero!.id == id).abilities
            .Where(ability => ability.slot > 5).Select(ability => (ability.slot, ability.ability, ability.level));
    }

    [Fact]
    public void A_hero_brings_the_ability_of_his_artifact_at_its_level()
    {
        var client = Player();
        // Star and level are both 1, so the 2 found below can only come from abilityLevel. Without
        // this artifact the same ability has level 1 in the test above.
        Change(client, player => player.Unit("Hero_Brann").artifact = new() { name = "Tool_Brann_Maul", star = 1, level = 1, abilityLevel = 2 });
        var brann = client.SetUp("C1_E1").playerHeroes.Single(fighter => fighter.memHero!.id == "Hero_Brann");
        Assert.Contains(brann.abilities, ability => ability is { slot: 6, ability: "Tool_Sturdy", level: 2 });
    }

    [Fact]
    public void An_enemy_has_the_command_ability_and_the_artifact_of_its_row()
    {
        // A sheet of one header line and one row, so the values are under the test's control and
        // are found by the names of their columns.
        var sheet = Sheet.Read("Encounters",
        [
            "Tab,Unit ID,Level,Star Rating,Row,Column,Boss,Default Ability Level,Active Ability Level,Passive Ability Level,Command Ability,"
                + "Artifact,Artifact Level,Artifact Star Rating,Artifact Ability Level",
            "T,Hero_Brann,10,3,2,1,true,1,4,2,Maren_Spring,Maul,7,2,3",
        ]);
        var enemy = Lineup.Enemy(sheet.Rows[0], Design.Rows("EncounterTierAddition")[0]);
        // The row says level 10 and star 3, and the first row of the tier adds 16 and 1 to them.
        Assert.Equal((26, 4, 2, 1, true), (enemy.memHero!.level, enemy.memHero.star, enemy.row, enemy.column, enemy.isBoss));
        // The tier raises ability levels as well: 4 becomes 6 in slots 2 and 3, and 2 becomes 4 in
        // slot 5. The order of the list is compared too, with slot 5 before slot 4.
        Assert.Equal([(1, 1), (2, 6), (3, 6), (5, 4), (4, 1), (12, 1)], enemy.abilities.Select(ability => (ability.slot, ability.level)));
        // The artifact keeps the numbers of its row; the tier adds nothing to it.
        Assert.Equal(("Maul", 7, 2, 3), (enemy.memHero.artifact!.name, enemy.memHero.artifact.level, enemy.memHero.artifact.star, enemy.memHero.artifact.abilityLevel));
    }

    [Fact]
    public void A_defence_stands_as_it_was_placed_without_those_who_are_gone()
    {
        var defence = new DefenderInfo();
        // He does not own Hero_Kesh. Saving a team with her is refused, but a defence that already
        // stands just leaves her out.
        defence.units.Add(new() { id = "Hero_Kesh" });
        defence.units.Add(new() { id = "Hero_Maren", row = 5, column = 2, activeAbilityOff = true });
        var fighter = Assert.Single(Look(Player(), player => Lineup.Defence(player, BattleMode.BATTLE_MODE_PVP, defence)));
        Assert.Equal(("Hero_Maren", 5, 2, true), (fighter.memHero!.id, fighter.row, fighter.column, fighter.activeAbilityOff));
    }

    [Fact]
    public void A_sixth_preset_is_bought_once_however_often_it_is_clicked()
    {
        var client = Player();
        // Presets count from 0, so index 5 is the sixth.
        var sixth = new MsgSavePresetTeamReq { presetTeam = new() { index = 5, name = "Cellar" } };
        Assert.Equal(ErrorCode.INCOMPLETE_REQUEST, client.AskInVain(MSG_SAVE_PRESET_TEAM_REQ, sixth));
        var gems = client.Load().gemCurrency;
        Assert.Equal(1, client.Ask<MsgUnlockPresetTeamRsp>(MSG_UNLCOK_TEAM_PRESET_REQ, new MsgUnlockPresetTeamReq()).totalIndex);
        // The second click is refused, and the purse below is only 100 gems lighter.
        Assert.Equal(ErrorCode.INCOMPLETE_REQUEST, client.AskInVain(MSG_UNLCOK_TEAM_PRESET_REQ, new MsgUnlockPresetTeamReq()));
        client.Ask<MsgSavePresetTeamRsp>(MSG_SAVE_PRESET_TEAM_REQ, sixth);
        var data = client.Load();
        Assert.Equal((gems - 100, 1, "Cellar"), (data.gemCurrency, data.teamUnlockTwice, data.presetTeam.Single().name));
    }

    /// <summary>
    /// Members are ids with one space between them. The answer is the realm's error code, NONE if
    /// the team was saved.
    /// </summary>
    static ErrorCode Save(GameClient client, BattleTeamType type, string secondaryType, string members)
    {
        var team = new BattleTeam { type = type, secondaryType = secondaryType };
        team.heroes.AddRange(members.Split(' ').Select(id => new BattleTeamUnit { unitId = id }));
        return client.AskInVain(MSG_SAVE_BATTLE_TEAM_REQ, new MsgSaveBattleTeamReq { team = team });
    }
}
