/*
 * Checks the queue that commander abilities wait in and the energy they cost. The constructor
 * brings a battle to the point where three heroes can fire and records in m_fired who does, in
 * order. The tests then trigger abilities through Battle and look at the pool before any step,
 * since the price is taken on the tap, or step the ground until the expected heroes have fired.
 */
namespace Quarnel.Tests;

public sealed class AbilityQueueTests : BattleTest
{
    readonly List<string> m_fired = [];
    readonly Army m_brann, m_sorrel, m_maren;

    /// <summary>Three heroes in the thick of a fight against a foe who outlasts them, with all abilities ready and a full pool.</summary>
    public AbilityQueueTests()
    {
        // The cap must be in place before the battle begins, because the tests reckon with a pool
        // of exactly 500.
        GameCore.Configuration.Load("MaxPlayerEnergy=500", "test");
        Ground.Begin(new(Fighters.Of("Hero_Brann Hero_Sorrel Hero_Maren", level: 20), Fighters.Of("Troop_WeirGuard", level: 20, stars: 2)) { Auto = false });
        m_brann = Battleground.ArmyOf("Hero_Brann");
        m_sorrel = Battleground.ArmyOf("Hero_Sorrel");
        m_maren = Battleground.ArmyOf("Hero_Maren");
        Army[] heroes = [m_brann, m_sorrel, m_maren];
        Ground.Until(() => heroes.All(hero => hero.ActiveAbility!.IsReady()) && m_brann.IsDefaultAttacking);
        // Comes after the wait, so the pool stands at its cap of 500 whatever the fight has made
        // so far.
        Pool.AddEnergy(500);
        foreach (var hero in heroes) hero.ICO_OnActiveAbilityExecuted += () => m_fired.Add(hero.MyHero.info.id);
    }

    static EnergyMgr Pool => Battle.GetEnergyMgr(Team.TEAM_FRIEND);

    [Fact]
    public void Abilities_triggered_together_play_in_turn_and_a_second_tap_costs_nothing()
    {
        // Four taps, two prices: the repeated taps find their hero already queued, so they neither
        // charge again nor add a second turn.
        Trigger(m_sorrel, m_brann, m_brann, m_sorrel);
        Assert.Equal(500 - CostOf(m_sorrel) - CostOf(m_brann), Pool.CurrentEnergy);

        Ground.Until(() => m_fired.Count == 1);
        // Brann has paid but must not have begun while Sorrel's ability is only just firing.
        Assert.False(m_brann.ActiveAbilityInProgress);
        Ground.Until(() => m_fired.Count == 2 && Battle.IsAbilityQueueEmpty(), seconds: 15);
        Assert.Equal(["Hero_Sorrel", "Hero_Brann"], m_fired);
    }

    [Fact]
    public void A_foe_who_has_yet_to_begin_is_not_charged_again()
    {
        // This starts another battle, so the foe is looked up afresh instead of using the armies
        // from the constructor.
        Ground.Begin(new(Fighters.Of("Hero_Brann"), Fighters.Of("Hero_Maren")) { Auto = false });
        var foe = Battleground.ArmyOf("Hero_Maren", Team.TEAM_ENEMY);
        Ground.Until(foe.ActiveAbility!.CooldownReady);
        Battle.GetEnergyMgr(Team.TEAM_ENEMY).AddEnergy(500);
        // Read after the refill, so the difference below is the price of one ability alone.
        var before = Battle.GetCurrentEnergy(Team.TEAM_ENEMY);
        Trigger(foe, foe);
        Assert.Equal(before - CostOf(foe), Battle.GetCurrentEnergy(Team.TEAM_ENEMY));
    }

    [Fact]
    public void One_that_is_aborted_while_it_waits_is_refunded_and_holds_nobody_up()
    {
        Trigger(m_sorrel, m_brann, m_maren);
        // No step has run since the taps, so Brann is still waiting. His price comes back at once,
        // and Maren moves up behind Sorrel.
        Battle.AbortActiveAbility(m_brann.ArmyId);
        Assert.Equal(500 - CostOf(m_sorrel) - CostOf(m_maren), Pool.CurrentEnergy);

        Ground.Until(() => m_fired.Count == 2 && Battle.IsAbilityQueueEmpty(), seconds: 15);
        Assert.Equal(["Hero_Sorrel", "Hero_Maren"], m_fired);
    }

    [Fact]
    public void When_the_head_falls_the_next_one_fires()
    {
        Trigger(m_sorrel, m_maren);
        // Sorrel dies before the first step. Her entry at the head must give way, or Maren would
        // wait for ever.
        m_sorrel.Die();
        Ground.Until(() => m_fired.Count > 0, seconds: 15);
        Assert.Equal(["Hero_Maren"], m_fired);
    }

    [Fact]
    public void A_small_company_makes_energy_faster_and_none_while_the_clock_stands()
    {
        // Empties the full pool, so that what is there after the steps was made during them.
        Pool.Deduct(500);
        var rate = m_brann.Stats.EnergyGenerationRate + m_sorrel.Stats.EnergyGenerationRate + m_maren.Stats.EnergyGenerationRate;
        Ground.Step(30);
        // Thirty steps bring one and a half times the summed rates of the three. The same total
        // after StopAction shows that nothing is added while the action stands.
        Assert.Equal(1.5 * rate, Pool.CurrentEnergy, 0.01);

        Battle.StopAction();
        Ground.Step(30);
        Assert.Equal(1.5 * rate, Pool.CurrentEnergy, 0.01);
    }

    [Fact]
    public void The_bot_lets_each_hero_fire_once_before_any_fires_again()
    {
        Battle.AutoBattleMode = true;
        Ground.Until(() => m_fired.Count == 3);
        Battle.AutoBattleMode = false;
        // Sorted, because the bot may choose any order. A hero who fired twice among the first
        // three would show up as a duplicate and push another out.
        Assert.Equal(["Hero_Brann", "Hero_Maren", "Hero_Sorrel"], m_fired.Order());
        Assert.Equal((true, Battleground.ArmyOf(m_fired[0]).ActiveAbility!.Name), (Battle.Tracker!.AutoBattleModeUsed, Battle.Tracker.GetAbilityUsed(0)));
    }

    static int CostOf(Army army) => army.GetUICombatArmyInfo().abilityCost;

    static void Trigger(params Army[] armies)
    {
        foreach (var army in armies) Battle.TriggerCommanderAbility(army.ArmyId, false);
    }
}
