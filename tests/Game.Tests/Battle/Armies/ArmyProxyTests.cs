/*
 * Places army markers on a field, starts a debug battle and checks the armies made from them. Mark
 * sets up a marker for a unit and a team at a deploy position; StartDebug then turns the active
 * markers into armies whose ids are the markers' HeroId.
 */
namespace Quarnel.Tests;

public sealed class ArmyProxyTests : BattleTest
{
    [Fact]
    public void The_markers_on_a_field_become_armies_that_fight_unless_they_are_dummies()
    {
        // Markers fetch no models, so a battle of the same units goes before.
        Ground.Deploy(new(Fighters.Of("Hero_Brann"), Fighters.Of("Troop_Blank")));
        var hero = Mark("Hero_Brann", Team.TEAM_FRIEND);
        var dummy = Mark("Troop_Blank", Team.TEAM_ENEMY);
        dummy.m_dummy = true;
        // An inactive marker yields no army, so two are expected below.
        Mark("Boss_0001", Team.TEAM_ENEMY).Node.Active = false;
        Ground.Step();
        Battle.StartDebug(replay: false);
        Ground.Until(() => Battle.IsInCombat);

        Assert.Equal([dummy.HeroId, hero.HeroId], CombatObjMgr.Instance.GetAllArmies().Select(army => army.ArmyId));
        var victim = CombatObjMgr.Instance.GetArmy(dummy.HeroId)!;
        Ground.Until(() => victim.CombatStats.AttacksTaken > 2);
        // The dummy takes blows without moving or striking back.
        Assert.Equal((dummy.Node.Position.Flat(), 0), (victim.Position.Flat(), victim.CombatStats.AttacksMade));
        // The row is recovered from the marker's place: Mark put it at row 3.
        Assert.Equal(3, Assert.Single(CommandRunner.Instance.CombatInitData!.playerHeroes).row);
    }

    static ArmyProxy Mark(string unit, Team team)
    {
        var marker = new Node(unit).Add<ArmyProxy>();
        marker.m_heroId = unit;
        marker.m_team = team;
        marker.Node.Position = Battle.GetDeployPosFor(team, 3, 0);
        return marker;
    }
}
