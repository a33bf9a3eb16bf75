/*
 * Gives orders to an army and checks how it carries them out: walking, striking, casting, jumping,
 * flanking and recovering from a stall. Muster ends the minds' combat and disables their
 * watchdogs, so that what Own and Foe do comes from the test's calls; Engage sets the two face to
 * face and paired before a blow. Ground.Until then runs the battle up to a moment, and its second
 * argument limits the wait. Checks that follow an order without a step demand an immediate effect.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class ArmyOrderTests : ArmyTest
{
    [Theory]
    [InlineData("Hero_Brann", false)]
    [InlineData("Hero_Brann", true)]
    [InlineData("Troop_Spearman", false)]
    [InlineData("Troop_Spearman", true)]
    public void An_army_walks_its_path_at_its_speed_and_its_figures_arrive_with_it(string unit, bool reversed)
    {
        Muster(unit, "Troop_Blank");
        World.ReverseOrder = reversed;
        var goal = Own.Position + new Vector3(-6, 0, 8);
        var began = Timebase.TotalTime;
        // The path turns a corner, 6 along x and then 8 along z. That makes 14 to walk, where the
        // straight line would be 10.
        Own.MovePath([Own.Position, goal with { Z = Own.Position.Z }, goal]);
        Ground.Until(() => Own.IsIdle);
        Assert.InRange(Timebase.TotalTime - began - 14 / Own.ArmySpeed, 0, 0.25f);
        Assert.Equal(goal, Own.Position);

        // The army has arrived, but its figures walk on their own and need time to close up.
        Pass(3);
        Assert.True(Own.MyCommander.IsIdle);
        Assert.InRange(Vector3.Distance(goal, Own.MyCommander.Node.Position), 0, 0.01f);
        Assert.All(Own.Soldiers, soldier => Assert.InRange(Vector3.Distance(soldier.MyFormationNode!.GetPosition(goal), soldier.Node.Position), 0, 0.5f));
    }

    [Fact]
    public void An_army_that_leaves_the_deploy_frees_its_cell_and_has_no_life_left()
    {
        Ground.Deploy(new(Fighters.Of("Hero_Brann", LEVEL), Fighters.Of("Troop_Blank", LEVEL)));
        var area = DeployMgr.Instance.armyDeployArea!;
        var army = Battleground.ArmyOf("Hero_Brann");
        Assert.True(area.GetCell(army.OccupyOrigin.x, army.OccupyOrigin.y)!.IsOccupied);
        army.ReleaseDeploy();
        // The army keeps its OccupyOrigin after the release, so the same cell can be looked up
        // again.
        Assert.False(area.GetCell(army.OccupyOrigin.x, army.OccupyOrigin.y)!.IsOccupied);
        Assert.Equal(0, army.Stats.CurrentHp);
    }

    [Fact]
    public void An_armys_bounds_hold_all_its_figures()
    {
        Muster("Troop_Spearman", "Troop_Blank");
        // No step follows the move, so the bounds must be worked out from where the figures stand
        // now.
        Own.Soldiers[0].Node.Position += Vector3.UnitX * 9;
        Assert.All(Own.Soldiers, soldier => Assert.True(Own.ArmyBounds.Holds(soldier.Node.Position)));
        // The same distance on the other side lies outside: the bounds stretch towards the
        // straggler and don't merely grow around the army's position.
        Assert.False(Own.ArmyBounds.Holds(Own.Position - Vector3.UnitX * 9));
    }

    [Theory]
    [InlineData("Hero_Brann")]
    [InlineData("Troop_Spearman")]
    public void A_blow_lands_in_the_middle_of_its_swing_and_not_if_a_stun_cuts_it_short(string unit)
    {
        Muster(unit, "Hero_Orrin");
        Engage();
        Own.RunAbility(1);
        Pass(0.1f);
        // The stun comes 0.1 s into the swing, before the blow is due. Two more seconds show that
        // the blow isn't just delayed.
        Own.StunArmy(true);
        Pass(2);
        Own.StunArmy(false);
        Assert.Equal(Foe.MaxHp, Foe.Health);

        Own.RunAbility(1);
        Pass(0.2f);
        Assert.Equal(Foe.MaxHp, Foe.Health);
        Ground.Until(() => Foe.Health < Foe.MaxHp, 1);
        // The army is still attacking when the damage arrives, so the blow falls before the end of
        // the swing.
        Assert.True(Own.IsDefaultAttacking);
        Ground.Until(() => Own.IsIdle, 1);
        Pass(2);
        // One attack in all: the swing cut short isn't counted, and a troop's blow counts once
        // however many soldiers strike.
        Assert.Equal(1, Foe.CombatStats.AttacksTaken);
    }

    [Fact]
    public void An_ability_ordered_on_the_heels_of_a_strike_is_played_out_while_all_others_stand_still()
    {
        Muster("Hero_Brann", "Troop_Blank");
        Engage();
        // The foe is sent walking so that its standing still later on can only come from the
        // pause.
        Foe.MovePath([Foe.Position + Vector3.UnitZ * 9]);
        Pass(0.2f);
        var health = Own.Health;
        Own.RunAbility(1);
        Own.RunAbility(2);
        // The ability costs a tenth of the health, in whole numbers, and is paid when ordered:
        // 1005 would become 905. The same check at the end shows that it is paid once.
        Assert.Equal(health - health / 10, Own.Health);

        Ground.Until(() => Timebase.CombatPaused, 1);
        // One step more, so that movement from the step in which the pause began isn't measured.
        Ground.Step();
        var places = Foe.Soldiers.ConvertAll(soldier => soldier.Node.Position);
        Pass(0.1f);
        Assert.True(Timebase.CombatPaused);
        Assert.Equal(places, Foe.Soldiers.Select(soldier => soldier.Node.Position));
        Ground.Until(() => Own.IsIdle, 5);
        Assert.Equal((false, null), (Timebase.CombatPaused, Timebase.GetOwner()));
        Assert.Equal(health - health / 10, Own.Health);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_army_torn_out_of_its_ability_lets_the_clock_go_on_and_the_next_one_fire(bool dies)
    {
        Muster("Hero_Brann Hero_Orrin", "Troop_Blank");
        Engage();
        var next = Battleground.ArmyOf("Hero_Orrin");
        Own.RunAbility(2);
        Ground.Until(() => Timebase.CombatPaused, 1);
        // Both ways out must release the clock within the call itself, as no step comes before the
        // check. A clock still owned by the torn army would keep the next one from firing.
        if (dies) Own.Die();
        else Own.StunArmy(true);
        // Only the stun goes through the state change that logs this message.
        if (!dies) Expect("OnExitActiveAbility called when active ability is not done! Next State: StunState");
        Assert.Equal((false, null), (Timebase.CombatPaused, Timebase.GetOwner()));

        next.SetTargetInfo(Foe, 2, CombatPairType.COMBAT_PAIR_NONE);
        next.RunAbility(2);
        Ground.Until(() => Timebase.IsOwner(next) && Timebase.CombatPaused, 1);
        Ground.Until(() => next.IsIdle && !Timebase.CombatPaused, 5);
        // An ability that was cut short doesn't count as an attack made.
        Assert.Equal(0, Own.CombatStats.AttacksMade);
    }

    [Fact]
    public void The_bar_shows_an_ability_as_ready_only_with_a_target_in_reach_and_until_it_is_cast()
    {
        Muster("Hero_Brann", "Troop_Blank");
        // Fetched once and read throughout: the battle keeps this object up to date.
        var status = Own.GetUICombatArmyInfo().status!;
        Assert.Equal((Own.MaxHp, CombatAbilityStatus.NotReady), (status.hpCurrent, status.abilityStatus));
        Engage();
        // Muster has already added energy, so the missing target is what holds the ability back
        // until now.
        Own.ActiveAbility!.AiHasTarget = true;
        Ground.Step();
        Assert.Equal(CombatAbilityStatus.Ready, status.abilityStatus);
        Own.RunAbility(2);
        Ground.Step(2);
        Assert.Equal(CombatAbilityStatus.Casting, status.abilityStatus);
        Ground.Until(() => Own.IsIdle, 5);
        Assert.Equal((Own.Health, CombatAbilityStatus.NotReady), (status.hpCurrent, status.abilityStatus));
        // The cooldown has started during the cast but isn't yet half over.
        Assert.InRange(status.currentAbilityCooldownElapsed, 0.1f, status.currentAbilityCooldown / 2);
    }

    [Fact]
    public void A_jump_that_is_cut_short_still_arrives_and_is_seen_there()
    {
        Muster("Hero_Maren", "Troop_Blank");
        var body = Own.MyCommander.Node.GetDown<SkinRenderer>()!;
        var goal = Own.Position + Vector3.UnitZ * 8;
        Own.MoveTeleport(goal);
        Ground.Step();
        Assert.False(body.Enabled);
        // A new order in the middle of the jump must finish it at once, putting the commander at
        // the goal and showing his body again, or he would walk on unseen.
        Own.MovePath([goal + Vector3.UnitX]);
        Assert.Equal((goal, true), (Own.MyCommander.Node.Position, body.Enabled));
        Ground.Until(() => Own.IsIdle, 2);
    }

    [Fact]
    public void A_flank_gives_its_bonus_once_and_only_against_one_who_is_busy_elsewhere()
    {
        Muster("Hero_Brann Hero_Orrin", "Troop_Blank");
        Engage();
        Own.SetTargetInfo(Foe, 2, CombatPairType.COMBAT_PAIR_FLANK);
        // Engage has made the foe target Own, so attacking him as a flank earns nothing.
        Assert.Equal(FlankBonus.FLANK_BONUS_NONE, Own.GetFlankBonus());
        Foe.SetTargetInfo(Battleground.ArmyOf("Hero_Orrin"), 1, CombatPairType.COMBAT_PAIR_NONE);
        Assert.Equal(FlankBonus.FLANK_BONUS_FLANK, Own.GetFlankBonus());
        // Walking off turns the flank into a pre-emptive strike.
        Foe.MovePath([Foe.Position + Vector3.UnitZ]);
        Assert.Equal(FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE, Own.ICO_FlankBonusClear);
        // Reading this property clears the bonus, so the second read finds none. GetFlankBonus
        // above leaves it in place.
        Assert.Equal(FlankBonus.FLANK_BONUS_NONE, Own.ICO_FlankBonusClear);
    }

    [Fact]
    public void The_watchdog_first_finds_a_stalled_army_another_target_and_then_wakes_its_tree()
    {
        // Begun without Muster, which would disable the watchdog.
        Ground.Begin(new(Fighters.Of("Hero_Orrin", LEVEL), Fighters.Of("Boss_0002", LEVEL)) { Auto = false });
        var army = Battleground.ArmyOf("Hero_Orrin");
        Ground.Until(() => army.CombatStats.AttacksMade > 0 && army.IsIdle);
        var warnings = new List<string>();
        Log.OnMessage += (text, _, _) => warnings.Add(text);
        // Ending the mind's combat after a first attack leaves the army idle with nobody to order
        // it on.
        CombatObjMgr.Instance.GetAI(army.ArmyId)!.EndCombat();
        Pass(2.5f);
        Assert.DoesNotContain(warnings, text => text.Contains("Watchdog fired"));
        Ground.Until(() => warnings.Exists(text => text.StartsWith("ArmyAI - Retarget Watchdog fired")), 4);
        Ground.Until(() => army.IsDefaultAttacking, 6);
        Expect("ArmyAI - Reset Watchdog fired");
    }
}
