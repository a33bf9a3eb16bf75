/*
 * Checks how buffs, debuffs, shields and god mode change the numbers that ArmyStats reports. A
 * single Fighter with a Defense of 100 and a maximum of 1000 hit points takes buffs straight into
 * its stats, and no battle or clock runs. xUnit builds the class anew for each test case, so buff
 * ids may start at 1 every time and nothing carries over.
 */
using static net.quarnel.proto.AbilityBuffStat;

namespace Quarnel.Tests;

public sealed class ArmyStatsTests : WorldTest
{
    readonly Fighter m_army;
    readonly ArmyStats m_stats;

    public ArmyStatsTests()
    {
        m_army = new(1, Team.TEAM_FRIEND, (HeroStatsEnum.Defense, 100), (HeroStatsEnum.BasicAttackDamage, 7));
        m_stats = m_army.ICO_Stats;
    }

    /// <summary>
    /// Buff percentages are summed before they are applied, while debuffs multiply one after
    /// another: 100 * (1 + 0.2 + 0.3) = 150, then 150 * 0.9 * 0.9 = 121.5. The order of arrival
    /// does not matter.
    /// </summary>
    [Fact]
    public void Buffs_add_to_the_base_and_debuffs_take_from_what_is_left()
    {
        m_army.Take(1, ABU_Defense, percent: -10);
        m_army.Take(2, ABU_Defense, percent: 20);
        m_army.Take(3, ABU_Defense, percent: -10);
        m_army.Take(4, ABU_Defense, percent: 30);
        Assert.Equal(121.5f, m_stats.Defense, 0.001f);

        // Removal runs in a mixed order and includes 99, an id that was never registered, which
        // must change nothing.
        foreach (var id in (int[])[3, 99, 1, 4, 2]) m_stats.RemoveBuff(id);
        Assert.Equal(100, m_stats.Defense);
    }

    /// <summary>
    /// Four buffs of 10 are offered each time. A limit of 1 lets one count, 3 lets three count, and
    /// -1 sets no limit, hence 140.
    /// </summary>
    [Theory]
    [InlineData(1, 110)]
    [InlineData(3, 130)]
    [InlineData(-1, 140)]
    public void Equal_buffs_count_up_to_their_limit(int limit, float defense)
    {
        for (var id = 1; id <= 4; id++) m_army.Take(id, ABU_Defense, add: 10, limit: limit);
        Assert.Equal(defense, m_stats.Defense);
    }

    [Fact]
    public void A_buff_that_does_not_stack_waits_for_its_twin_but_not_for_another_caster_or_level()
    {
        m_army.Take(1, ABU_Defense, add: 10, limit: 1);
        m_army.Take(2, ABU_Defense, add: 10, limit: 1);
        m_army.Take(3, ABU_Defense, add: 10, limit: 1, level: 2);
        m_army.Take(4, ABU_Defense, add: 10, limit: 1, from: new(2, Team.TEAM_FRIEND));
        // Buffs 1, 3 and 4 count, which makes 130. Buff 2 equals buff 1 in caster and level, so it
        // is registered but inactive until buff 1 goes.
        Assert.Equal((130, false), (m_stats.Defense, m_stats.IsBuffActive(2, ABU_Defense)));

        m_stats.RemoveBuff(1);
        Assert.Equal((130, true), (m_stats.Defense, m_stats.IsBuffActive(2, ABU_Defense)));
    }

    /// <summary>
    /// A raised maximum lifts the hit points by the same amount, and its end only cuts what exceeds
    /// 1000: 950 becomes 1150, then 1000. Hit points lost to a lowered maximum are not given back,
    /// so 301 stays 301.
    /// </summary>
    [Theory]
    [InlineData(500, 200, 700, 700)]
    [InlineData(950, 200, 1150, 1000)]
    [InlineData(700, -400, 301, 301)]
    public void Hit_points_follow_their_maximum_up_and_are_only_cut_when_it_falls_back(int before, int add, int during, int after)
    {
        m_stats.CurrentHp = before;
        m_army.Take(1, ABU_MaxHp, add);
        Assert.Equal((during, 1000 + add), (m_stats.CurrentHp, m_stats.MaxHp));
        m_stats.RemoveBuff(1);
        Assert.Equal((after, 1000), (m_stats.CurrentHp, m_stats.MaxHp));
    }

    /// <summary>
    /// With leave both buffs count, and the percentage is taken of the base: 1000 + 100 + 200 =
    /// 1300, not 1320. Without it the second one is ignored.
    /// </summary>
    [Theory]
    [InlineData("false", 1100)]
    [InlineData("true", 1300)]
    public void A_second_buff_of_the_maximum_needs_leave(string allowed, int maxHp)
    {
        GameCore.Configuration.Load($"AllowMaxHPRepeat={allowed}", "test");
        m_army.Take(1, ABU_MaxHp, add: 100);
        m_army.Take(2, ABU_MaxHp, percent: 20);
        Assert.Equal(maxHp, m_stats.MaxHp);
    }

    /// <summary>
    /// A floor of 0 means that no clamp buff is given. The floor is a share of the maximum, 30
    /// percent being 300, and 120 percent still cannot lift the hit points above 1000.
    /// </summary>
    [Theory]
    [InlineData(0, -50, 0)]
    [InlineData(0, 1500, 1000)]
    [InlineData(30, 100, 300)]
    [InlineData(30, 400, 400)]
    [InlineData(120, 1, 1000)]
    public void Hit_points_stay_between_their_floor_and_their_maximum(int floorPercent, int wanted, int hitPoints)
    {
        if (floorPercent > 0) m_army.Take(1, ABU_ClampHpPercent, floorPercent);
        m_stats.CurrentHp = wanted;
        Assert.Equal(hitPoints, m_stats.CurrentHp);
    }

    [Fact]
    public void The_oldest_shield_is_worn_down_first()
    {
        m_army.Take(1, ABU_DamageShield, add: 50);
        m_army.Take(2, ABU_DamageShield, add: 30);
        // The 60 uses up the first shield of 50 and takes 10 from the second, so removing buff 1
        // afterwards must not lower the remaining 20.
        m_stats.RemoveDamageShield(60);
        m_stats.RemoveBuff(1);
        Assert.Equal(20, m_stats.DamageShield);

        // The buff manager knows neither of them.
        m_stats.RemoveDamageShield(20);
        Assert.Equal(0, m_stats.DamageShield);
    }

    [Fact]
    public void Reflection_cannot_be_lowered()
    {
        m_army.Take(1, ABU_ReflectionShieldAll, add: 15);
        m_army.Take(2, ABU_ReflectionShieldAll, add: -5);
        Expect("Debuff ignored. Stat ABU_ReflectionShieldAll.");
        Assert.Equal(15, m_stats.ReflectionBuffAll);
    }

    [Fact]
    public void A_god_loses_nothing_and_strikes_a_hundredfold()
    {
        m_stats.GodMode = true;
        m_stats.CurrentHp = 0;
        Assert.Equal((1000, 700), (m_stats.CurrentHp, m_stats.BasicAttackDamage));
    }
}
