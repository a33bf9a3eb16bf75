/*
 * Checks how dungeon battles run and end: the moves of thieves, mage and prop, the match between
 * battle and replay, and the results when enemies are missing, the player flees or the realm is
 * unknown. Ground.Fight plays a match in one go. Ground.Begin sets one up so that a test can look
 * up armies, step with Until or listen to Stepped, and Ground.Finish plays it out; listeners must
 * be added before that. Company fights where a battle has to be won or scored, Weak in the other
 * matches.
 */
namespace Quarnel.Tests;

/// <summary>The five dungeons' battles, without the realm.</summary>
public sealed class ObjectiveTests : BattleTest
{
    static List<BattleHero> Company(int level = 18, int stars = 2) =>
        Fighters.Of("Hero_Brann Hero_Sorrel Hero_Maren Hero_Orrin Troop_Boar Troop_HedgeArcher", level, stars, skill: 2);

    static List<BattleHero> Weak => Fighters.Of("Hero_Sorrel", level: 3);

    /// <summary>
    /// Time by the battle's own tracker, so it can be read only once a battle has begun.
    /// </summary>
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
        // The recorded stream is played again, and null means that no difference was found.
        Assert.Null(battle.DifferenceTo(Ground.Replay(battle.Stream!)));
        Assert.Null(EncounterSlotChoice.Load(realm));       // next time the thieves hide elsewhere
    }

    /// <summary>
    /// The lone weak hero does not stop the thief, so the whole course is seen: he sets out at 29,
    /// 48 and 69 seconds, a lamp is out two seconds after each start, and the third one brings
    /// defeat.
    /// </summary>
    [Fact]
    public void The_thief_walks_as_the_lamps_go_out_and_is_gone_after_the_third()
    {
        Ground.Begin(Match.InDungeon(Weak, "goblins1", "field_cellar_lamps"));
        var thief = Battleground.ArmyOf("Boss_SackThief", Team.TEAM_ENEMY);
        var lamps = World.Root.GetAllDown<RealmCrystalFader>();
        var departures = new List<int>();
        var fades = new List<int>();
        var wasWalking = false;
        Ground.Stepped += () =>
        {
            var isWalking = thief.ArmyState == Army.k_movePathState;
            // Only the step in which he starts to walk is noted, not each step on the way.
            // Rounding to whole seconds keeps the expected numbers free of fractions: 28.6 counts
            // as 29.
            if (isWalking && !wasWalking) departures.Add((int)MathF.Round(Seconds));
            // The list's length is the number of lamps already noted, so a lamp adds one entry and
            // then nothing until the next goes out. Two in the same step would be noted in two
            // successive steps.
            if (lamps.Count(static lamp => lamp.done) > fades.Count) fades.Add((int)MathF.Round(Seconds));
            wasWalking = isWalking;
        };
        var battle = Ground.Finish();
        Assert.Equal([29, 48, 69], departures);
        Assert.Equal([31, 50, 71], fades);
        Assert.Equal((3, CombatResult.CombatResult_Defeat), (lamps.Count, battle.Result));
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
            // When no ring is unfinished the last one is kept, so a ring that is done by the time
            // he lands can still be compared with his place. This must come before the check for a
            // jump.
            if (rings.Find(ring => !ring.done) is { } next) glowing = next;
            // The place is renewed at every step, so this measures a single step. More than 3 at
            // once counts as a jump; slower walking never adds up to one.
            if (System.Numerics.Vector3.Distance(place, mage.Position) > 3)
            {
                jumps++;
                Assert.True(System.Numerics.Vector3.Distance(glowing!.Node.Position, mage.Position) < 1, $"He jumped to {mage.Position}, and {glowing.Node.Position} glowed.");
            }
            place = mage.Position;
        };
        Ground.Finish();
        // Without a jump the check inside the handler would not run, and the test would prove
        // nothing.
        Assert.True(jumps > 0);
    }

    [Fact]
    public void A_prop_rises_when_the_cooper_is_nearly_beaten_and_heals_him_until_it_is_felled()
    {
        Ground.Begin(Match.InDungeon(Weak, "armored1") with { RetreatAfter = 60 });
        Ground.Until(() => Seconds > 3);
        var cooper = Battleground.ArmyOf("Boss_Cooper", Team.TEAM_ENEMY);
        var prop = CombatObjMgr.Instance.GetAllArmies().First(army => army.MyHero.info.id == "Boss_Prop");
        var ai = CombatObjMgr.Instance.GetAI(prop.ArmyId)!;
        Assert.True(prop.IsHidden && ai.DisableTargeting);
        // Brings the cooper low enough for the prop to come out. With 600 at most he is set to
        // 100, and the wait further down for more than a third needs him above 200, which only
        // healing can bring.
        cooper.Stats.CurrentHp = cooper.MaxHp / 6;
        Ground.Until(() => !ai.DisableTargeting);
        Assert.True(!prop.IsHidden && CombatObjMgr.Instance.GetAI(cooper.ArmyId)!.DisableTargeting);
        Ground.Until(() => cooper.Stats.CurrentHp > cooper.MaxHp / 3);
        // The health is only set to zero here; the steps that follow let the battle notice the
        // death and make the cooper a target again.
        prop.Stats.CurrentHp = 0;
        Ground.Until(() => !prop.IsAlive);
        Ground.Until(() => !CombatObjMgr.Instance.GetAI(cooper.ArmyId)!.DisableTargeting);
        Ground.Finish();
    }

    [Fact]
    public void A_prop_comes_out_for_a_boss_who_is_dead_already()
    {
        Ground.Begin(Match.InDungeon(Company(), "armored1"));
        Ground.Until(() => Seconds > 3);
        var boss = Battleground.ArmyOf("Boss_Cooper", Team.TEAM_ENEMY);
        // He dies at one stroke instead of lingering at low health, where the prop would normally
        // appear. The battle must still end in victory and not wait for ever.
        boss.Stats.CurrentHp = 0;
        CombatObjMgr.Instance.GetAI(boss.ArmyId)!.KillArmy();
        Assert.Equal(CombatResult.CombatResult_Victory, Ground.Finish().Result);
    }

    [Fact]
    public void Thieves_stand_where_they_stood_and_run_for_their_holes()
    {
        // Reads the positions at the moment of the call, so the same function gives the starting
        // places after Begin and the final ones after Finish.
        List<System.Numerics.Vector3> Places() => [.. CombatObjMgr.Instance.GetAllArmies().Where(army => army.Team == Team.TEAM_ENEMY).Select(army => army.Position)];

        Ground.Begin(Match.InDungeon(Weak, "sacks1", "field_cellar_holes"));
        var first = Places();
        Assert.Equal(CombatResult.CombatResult_Defeat, Ground.Finish().Result);
        var holes = RealmPropMgr.Instance.FindRealmDecors("Escape").ConvertAll(hole => hole.Node.Position);
        Assert.All(Places(), place => Assert.Contains(holes, hole => System.Numerics.Vector3.Distance(hole, place) < 1));

        Ground.Begin(Match.InDungeon(Weak, "sacks1", "field_cellar_holes") with { Seed = 9, RetreatAfter = 1 });
        // The first match was lost, so the hiding places must stay the same even under another
        // seed. After a victory no stored choice remains, as the replay test shows.
        Assert.Equal(first, Places());
        Ground.Finish();
    }

    [Fact]
    public void An_objective_without_enemies_ends_at_once_with_no_result() =>
        Assert.Equal(CombatResult.CombatResult_Unknown, Ground.Fight(Match.InDungeon(Weak, "ambush1")).Result);

    [Theory]
    [InlineData("goblins1")]
    [InlineData("teleport1")]
    [InlineData("armored1")]
    [InlineData("defendlord1")]
    [InlineData("sacks1")]
    public void A_battle_whose_enemies_are_missing_ends_at_once_whatever_the_last_one_left(string realm)
    {
        // A real victory comes first, so that a result or score left over from it would show up in
        // the second battle.
        Assert.Equal(CombatResult.CombatResult_Victory, Ground.Fight(Match.InDungeon(Company(), realm)).Result);
        // Each kind of realm has its own info type, hence a case for each: four get an encounter
        // that does not exist, the escort loses its waves. A realm of a further kind would match
        // no case and keep its enemies, so a new row may need a new case.
        switch (RealmMgr.Instance.GetInfo(realm))
        {
            case RealmGather kind: kind.GetRealmInfo(realm)!.EncounterId = "nobody"; break;
            case RealmTeleport kind: kind.GetRealmInfo(realm)!.EncounterId = "nobody"; break;
            case RealmHealing kind: kind.GetRealmInfo(realm)!.EncounterId = "nobody"; break;
            case RealmEscort kind: kind.GetRealmInfo(realm)!.Waves.Clear(); break;
            case RealmRandomGather kind: kind.GetRealmInfo(realm)!.EncounterId = "nobody"; break;
        }
        var battle = Ground.Fight(Match.InDungeon(Weak, realm));
        Assert.Equal((CombatResult.CombatResult_Unknown, 0), (battle.Result, battle.Score));
        Assert.True(battle.Seconds < 5);
        ForgetErrors("encounter is not valid");
    }

    [Fact]
    public void Whoever_flees_at_once_has_nothing_of_the_last_battles_score()
    {
        // Leaves a score of 4 behind. The flight after half a second must then report 0 and not
        // that number.
        Assert.Equal(4, Ground.Fight(Match.InDungeon(Company(), "defendlord1", "field_cellar_winch")).Score);
        Ground.Fight(Match.InDungeon(Weak, "defendlord1", "field_cellar_winch") with { RetreatAfter = 0.5f });
        RealmMgr.Instance.GetFinalResults(out _, out var score, out var progress);
        Assert.Equal((0, 0f), (score, progress));
    }

    [Fact]
    public void A_realm_that_nobody_knows_is_refused()
    {
        Battle.LoadDebugBattle(new() { mode = BattleMode.BATTLE_MODE_DUNGEON, realmId = "nowhere", scene = "field_cellar" });
        Expect("Realm does not exist");
        // Gives a load that was wrongly begun ten steps to show itself before the state is
        // checked.
        Game.Step(10);
        Assert.False(Battle.IsInDeploy || Battle.State == CombatMgr.k_loadSceneState);
    }
}
