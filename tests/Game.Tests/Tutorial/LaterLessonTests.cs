using Quarnel.Realm;

namespace Quarnel.Tests;

public sealed class LaterLessonTests : LessonTest
{
    [Fact]
    public void A_spell_is_taken_along_and_dragged_onto_the_field()
    {
        Game.Given(player => player.AtStop("C2_E4").AtLevel(8).With("Spell_0001"));
        Game.ToCity();
        Travel(() => Knows("SpellLessonA"));
        Travel(() => TActionDeployDrag.IsWorking);
        var spell = CombatMgr.Instance.spellBots[0];
        Assert.False(spell.HasFireAbility);
        Travel(() => spell.HasFireAbility);
        Game.Step(10);
        Assert.False(TActionDeployDrag.IsWorking);
        Game.FinishBattle();
        Assert.True(Knows("SpellLessonB"));
    }

    [Fact]
    public void The_first_rune_finds_its_hero()
    {
        Game.Given(player => player.AtStop("C2_E8").With("Rune_Hearth1"));
        Game.Start();
        Travel(() => Knows("RuneLessonB"));
        Game.UntilAnswered();
        Assert.Single(HeroMgr.GetUnit("Hero_Brann", false)!.info.runes);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_first_tower_is_introduced_when_its_level_is_reached()
    {
        Game.Given(player =>
        {
            player.AtStop("C3_E2");
            player.Earn(GameThing.GameExp, Realm.Player.ExpAfter(15) - player.Data.exp - 1);
            foreach (var unit in player.Company) (unit.level, unit.star) = (40, 5);
        });
        Game.Start();
        Travel(() => Knows("TowerUnlock"));
        Assert.Equal(16, PlayerMgr.LocalPlayerLevel);
    }

    [Fact]
    public void Whoever_holds_the_ground_by_the_road_is_met_and_followed()
    {
        Game.Given(player =>
        {
            player.AtStop("C3_E4").AtLevel(20);
            foreach (var unit in player.Company) (unit.level, unit.star) = (40, 5);
            var team = StartKit.TeamOf(Growth.BestTeam(player.Company, player.Data.level));
            team.type = BattleTeamType.BattleTeam_Pvp;
            player.Data.battleTeam.Add(team);
        });
        Game.Start();
        Travel(() => Knows("PvpLessonB"));
        Travel(() => Knows("PvpLessonDefenseB"));
    }
}
