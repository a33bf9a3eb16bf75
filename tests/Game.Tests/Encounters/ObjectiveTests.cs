namespace Quarnel.Tests;

/// <summary>The five dungeons' battles, without the realm.</summary>
public sealed class ObjectiveTests : BattleTest
{
    static List<BattleHero> Company(int level = 18, int stars = 2) =>
        Fighters.Of("Hero_Brann Hero_Sorrel Hero_Maren Hero_Orrin Troop_Boar Troop_HedgeArcher", level, stars, skill: 2);

    static List<BattleHero> Weak => Fighters.Of("Hero_Sorrel", level: 3);

    static float Seconds => Battle.Tracker!.CombatTime;

    [Theory]
    [InlineData("goblins1", "field_cellar_lamps")]
    [InlineData("teleport1", "field_cellar_rings")]
    [InlineData("armored1", "field_cellar")]
    [InlineData("defendlord1", "field_cellar_winch")]
    [InlineData("sacks1", "field_cellar_holes")]
    public void A_replay_ends_as_its_battle_did(string realm, string scene)
    {
        var battle = Ground.Fight(Match.InDungeon(Company(), realm, scene));
        Assert.Equal(CombatResult.CombatResult_Victory, battle.Result);
        Assert.Null(battle.DifferenceTo(Ground.Replay(battle.Stream!)));
    }

    [Fact]
    public void The_thief_walks_as_the_lamps_go_out_and_is_gone_after_the_third()
    {
        Ground.Begin(Match.InDungeon(Weak, "goblins1", "field_cellar_lamps"));
        var thief = Battleground.ArmyOf("Boss_SackThief", Team.TEAM_ENEMY);
        var departures = new List<int>();
        var wasWalking = false;
        Ground.Stepped += () =>
        {
            var isWalking = thief.ArmyState == Army.k_movePathState;
            if (isWalking && !wasWalking) departures.Add((int)MathF.Round(Seconds));
            wasWalking = isWalking;
        };
        var battle = Ground.Finish();
        Assert.Equal([29, 48, 69], departures);
        Assert.Equal(CombatResult.CombatResult_Defeat, battle.Result);
        Assert.All(World.Root.GetAllDown<RealmCrystalFader>(), lamp => Assert.True(lamp.done));
    }

    [Fact]
    public void The_next_ring_glows_before_the_mage_jumps()
    {
        Ground.Begin(Match.InDungeon(Weak, "teleport1", "field_cellar_rings") with { RetreatAfter = 60 });
        var mage = Battleground.ArmyOf("Boss_Snuffer", Team.TEAM_ENEMY);
        var rings = World.Root.GetAllDown<RealmEmblemPulse>();
        var jumps = 0;
        RealmEmblemPulse? glowing = null;
        var place = mage.Position;
        Ground.Stepped += () =>
        {
            if (rings.Find(ring => !ring.done) is { } next) glowing = next;
            if (System.Numerics.Vector3.Distance(place, mage.Position) > 3)
            {
                jumps++;
                Assert.True(System.Numerics.Vector3.Distance(glowing!.Node.Position, mage.Position) < 1, $"He jumped to {mage.Position}, and {glowing.Node.Position} glowed.");
            }
            place = mage.Position;
        };
        Ground.Finish();
        Assert.True(jumps > 0);
    }

    [Fact]
    public void A_prop_comes_out_for_a_boss_who_is_dead_already()
    {
        Ground.Begin(Match.InDungeon(Company(), "armored1"));
        Ground.Until(() => Seconds > 3);
        var boss = Battleground.ArmyOf("Boss_Cooper", Team.TEAM_ENEMY);
        boss.Stats.CurrentHp = 0;
        CombatObjMgr.Instance.GetAI(boss.ArmyId)!.KillArmy();
        Assert.Equal(CombatResult.CombatResult_Victory, Ground.Finish().Result);
    }

    [Fact]
    public void Thieves_stand_where_they_stood_and_run_for_their_holes()
    {
        List<System.Numerics.Vector3> Places() => [.. CombatObjMgr.Instance.GetAllArmies().Where(army => army.Team == Team.TEAM_ENEMY).Select(army => army.Position)];

        Ground.Begin(Match.InDungeon(Weak, "sacks1", "field_cellar_holes"));
        var first = Places();
        Assert.Equal(CombatResult.CombatResult_Defeat, Ground.Finish().Result);
        var holes = RealmPropMgr.Instance.FindRealmDecors("Escape").ConvertAll(hole => hole.Node.Position);
        Assert.All(Places(), place => Assert.Contains(holes, hole => System.Numerics.Vector3.Distance(hole, place) < 1));

        Ground.Begin(Match.InDungeon(Weak, "sacks1", "field_cellar_holes") with { Seed = 9, RetreatAfter = 1 });
        Assert.Equal(first, Places());
        Ground.Finish();
    }

    [Fact]
    public void An_objective_without_enemies_ends_at_once_with_no_result() =>
        Assert.Equal(CombatResult.CombatResult_Unknown, Ground.Fight(Match.InDungeon(Weak, "ambush1")).Result);

    [Fact]
    public void A_realm_that_nobody_knows_is_refused()
    {
        Battle.LoadDebugBattle(new() { mode = BattleMode.BATTLE_MODE_DUNGEON, realmId = "nowhere", scene = "field_cellar" });
        Expect("Realm does not exist");
        Game.Step(10);
        Assert.False(Battle.IsInDeploy || Battle.State == CombatMgr.k_loadSceneState);
    }
}
