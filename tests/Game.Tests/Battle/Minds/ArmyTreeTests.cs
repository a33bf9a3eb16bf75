/*
 * Lets armies run their behaviour trees in small battles and checks where they stand, whom they
 * target and when they halt. Some tests call StandStill, set the pairs by hand and hand an army
 * back to its tree with Release; the others begin a battle from Between and let march and search
 * take their course. Ground.Until or Ground.Step then drives the battle, and distances are
 * compared with the slot distance, the attack range or the army's width.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class ArmyTreeTests : MindTest
{
    [Fact]
    public void Two_heroes_who_meet_on_a_shared_slot_stay_on_the_field_and_fight()
    {
        StandStill("Hero_Brann@2,0 Hero_Wenna@3,0", "Hero_Kesh@3,0");
        var kesh = Foe("Hero_Kesh");
        var wenna = Own("Hero_Wenna");
        // Both heroes are sent to slot 1 of Kesh, but only Wenna is matched with her. The matched
        // one must end at the exact slot distance, the other about 1 m beside her.
        Pairs.SetManualTargetFor(Own("Hero_Brann"), kesh, 1);
        Pairs.SetMatchedPair(wenna, kesh, 1);
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs()) Release(ai);

        Ground.Until(() => kesh.HasEngagedEnemy && wenna.HasEngagedEnemy && Own("Hero_Brann").HasEngagedEnemy, seconds: 8);

        Assert.Equal(TargetSlots.k_slotDistance, Gap(wenna, kesh), 0.01f);
        Assert.InRange(Gap(wenna, Own("Hero_Brann")), 0.9f, 1.1f);
    }

    [Fact]
    public void An_archer_steers_round_a_friend_and_stops_as_soon_as_the_target_is_in_range()
    {
        // The boar stands in Sorrel's own row, two columns ahead of her, so the straight way to
        // Kesh leads through it.
        StandStill("Hero_Sorrel@3,3 Troop_Boar@3,1", "Hero_Kesh@3,3");
        var sorrel = Own("Hero_Sorrel");
        Pairs.SetManualTargetFor(sorrel, Foe("Hero_Kesh"), 0);
        var nearest = float.MaxValue;
        // The smallest gap over the whole walk is kept, since a check at the end would miss a
        // collision on the way.
        Ground.Stepped += () => nearest = MathF.Min(nearest, Gap(sorrel, Own("Troop_Boar")));
        Release(sorrel);

        Ground.Until(() => sorrel.HasEngagedEnemy, seconds: 15);

        // The range left over must be 0 to 1: with a range of 10, say, she has to halt between 9
        // and 10 from Kesh, not walk on to close quarters.
        Assert.InRange(sorrel.MyArmy.Stats.AttackRange - Gap(sorrel, Foe("Hero_Kesh")), 0, 1);
        Assert.True(nearest > 1, $"She came within {nearest} m.");
    }

    [Fact]
    public void A_guard_holds_its_ground_until_its_attacker_is_near()
    {
        Ground.Begin(Between("Hero_Brann@3,3", "Hero_Kesh@3,3"));
        var guard = Foe("Hero_Kesh");
        guard.MarchInPlace = true;
        var post = guard.MyArmy.Position;

        // Waits for the march to be under way, so that the next wait sees the guard's own march
        // phase end.
        Ground.Until(() => Battle.IsInCombat && Targets.MarchEnabled);
        Ground.Until(() => !guard.MarchPhase, seconds: 7.5f);

        Assert.Equal(post, guard.Position);
        // The guard is released once the attacker is within two army widths. The margin of 1
        // covers the ground he gains before the change is seen.
        Assert.InRange(Gap(guard, Own("Hero_Brann")), 2 * guard.MyArmy.Width - 1, 2 * guard.MyArmy.Width);
        Ground.Until(() => guard.HasEngagedEnemy, seconds: 4);
    }

    [Fact]
    public void In_a_retreat_the_losers_walk_off_behind_their_own_line()
    {
        Ground.Begin(Between("Hero_Brann@3,0 Hero_Sorrel@0,2", "Troop_Boar@3,0"));
        var brann = Own("Hero_Brann");
        Ground.Until(() => brann.HasEngagedEnemy);
        var met = brann.MyArmy.Position;

        Battle.Retreat();
        Ground.Step(45);

        Assert.True(brann.MyArmy.IsMoving && Own("Hero_Sorrel").MyArmy.IsMoving, Battleground.Describe());
        // The product measures only the way gone along the march direction; below -1.5 means
        // clearly backwards, and a sidestep adds nothing.
        Assert.True(Vector3.Dot(brann.MyArmy.Position - met, Battle.GetMarchDirection(Team.TEAM_FRIEND)) < -1.5f);
        Assert.False(brann.IsRunning());
    }

    [Fact]
    public void A_stun_holds_an_army_and_a_battle_broken_off_meanwhile_leaves_no_order_behind()
    {
        // Between switches Auto off; it is switched on again here because the test needs a stun to
        // happen in the fight.
        Ground.Begin(Between("Troop_Boar@3,0", "Troop_Boar@3,0") with { Auto = true });
        var boar = Foe("Troop_Boar");
        Ground.Until(() => boar.MyArmy.ArmyState == Army.k_stunState);
        Assert.True(boar.DisableSearchStun);
        List<string> orders = [];
        // Subscribed only once the boar is stunned, so the orders given earlier in the battle do
        // not count.
        CommandRunner.Instance.onCommandProcessed += command => orders.Add(command.GetType().Name);

        Battle.AbortCombat();
        Ground.Step(10);

        Assert.Empty(orders);
    }

    [Fact]
    public void Armies_on_their_way_make_no_garbage()
    {
        ChatMgr.Instance.Shutdown();        // the realm answers it in this same thread
        SoundMgr.StopPlay = true;
        var match = Between("Troop_Spearman@3,3 Troop_Boar@0,3 Hero_Brann@6,3", "Troop_Blank@3,3 Troop_KilnHand@1,3 Hero_Kesh@5,3");
        Ground.Begin(match);
        // The start and these first steps lie outside the measured stretch, so what they allocate
        // is not counted. The check after them makes sure that the measurement covers armies on
        // the move.
        Ground.Step(45);
        Assert.All(CombatObjMgr.Instance.GetAllArmies(), army => Assert.True(army.IsMoving));

        Assert.Equal(0, Garbage(() => Ground.Step(10)));
    }

    [Fact]
    public void A_tower_stays_where_it_is_and_shoots_at_the_closest_enemy_in_reach()
    {
        Ground.Begin(Between("Hero_Brann@3,3 Hero_Wenna@3,0", "Tower_Beacon@3,3"));
        var tower = Foe("Tower_Beacon");
        var post = tower.MyArmy.Position;

        Ground.Until(() => tower.CurrentTarget is not null);
        // Wenna is in column 0 and Brann in column 3, so she comes into reach first. Once she is
        // killed the tower has to choose again, and only Brann is left.
        Assert.Same(Own("Hero_Wenna"), tower.CurrentTarget!.Target);
        Assert.InRange(tower.MyArmy.Stats.AttackRange - Gap(tower, Own("Hero_Wenna")), -0.01f, 1);

        Ground.Until(() => Own("Hero_Wenna").MyArmy.Health < Own("Hero_Wenna").MyArmy.MaxHp, seconds: 5);
        Own("Hero_Wenna").KillArmy();
        Ground.Until(() => tower.CurrentTarget?.Target == Own("Hero_Brann"), seconds: 8);
        // Exactly one of the two may hold: the battle is won if the tower has fallen, and not won
        // if it still stands.
        Assert.True(Ground.Finish().IsWon != tower.MyArmy.IsAlive);
        Assert.Equal(post, tower.MyArmy.Position);
    }

    [Fact]
    public void A_tower_in_the_last_column_reaches_to_where_the_lines_meet()
    {
        Ground.Begin(Between("Hero_Brann@3,0", "Hero_Orrin@3,0 Tower_Beacon@3,3"));
        Ground.Until(() => Foe("Tower_Beacon").MyArmy.CombatStats.AttacksMade > 0, seconds: 20);
        // Orrin holds the front column before the tower. That he is alive shows the tower attacked
        // while its line still stood, not after Brann had broken through.
        Assert.True(Foe("Hero_Orrin").MyArmy.IsAlive);
    }

    [Fact]
    public void An_enemys_trap_lies_hidden_is_nobodys_target_and_is_spent_when_it_has_sprung()
    {
        Ground.Begin(Between("Troop_Boar@3,0", "Hero_Ivo@3,3 Trap_MoleHole@3,0"));
        var trap = Foe("Trap_MoleHole");
        Assert.True(trap.MyArmy.IsHidden);
        // The trap is in the front column, nearer than Ivo, and still must not appear in the list
        // of targets.
        Assert.Equal([Foe("Hero_Ivo").MyArmy], Targets.GetAllTargets(Team.TEAM_FRIEND, TargetMgr.TargetEnemies));

        Ground.Until(() => !trap.MyArmy.IsAlive, seconds: 10);

        // Being dead is not enough, as a trap could also have been destroyed; the fired ability
        // proves that it went off.
        Assert.True(trap.MyArmy.Node.Get<SpellAbilityBot>()!.HasFireAbility);
    }

    [Fact]
    public void The_mages_tree_fights_without_a_march_and_a_jump_takes_it_to_its_place()
    {
        StandStill("Hero_Brann@3,0", "Boss_0004@3,0");
        var mage = Foe("Boss_0004");
        var place = new Vector3(-20, 0, 8);

        Drive(mage, new AiActionTeleport { teleportLocation = place });
        Ground.Step(30);
        Assert.True(Vector3.Distance(place, mage.Position) < 0.01f);

        // StandStill has switched the search off. Without this line the mage would get its tree
        // back but not look for a target.
        mage.DisableSearch = false;
        Release(mage, "Teleport AI");
        Ground.Until(() => mage.HasEngagedEnemy, seconds: 10);
    }

    /// <summary>
    /// Gives the army a new run of the named tree, in place of one set by Drive, and clears its
    /// pause flag. DisableSearch is not set here, so a caller who wants the army to look for
    /// targets sets it to false first.
    /// </summary>
    static void Release(ArmyAI ai, string tree = "Army AI") => ai.Initialize(BuiltIn.Load<TreeAsset>(tree), ai.MyArmy)!.Set(ArmyAI.k_pause, false);
}
