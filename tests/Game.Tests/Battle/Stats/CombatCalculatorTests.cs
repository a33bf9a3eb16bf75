/*
 * Pins the arithmetic of CombatCalculator with two Fighters and round numbers. Hit and Heal wrap
 * the long calls and fill in neutral arguments, so that each test names only the factor it
 * changes. The basis is a blow of 400 against a Defense of 1200 with a Penetration of 200, which
 * lands as 200. The calculator also books into both fighters' ICO_CombatStats, so within a test
 * the order and number of hits matter.
 */
using static net.quarnel.proto.AbilityBuffStat;
using static net.quarnel.proto.AbilityDamageType;

namespace Quarnel.Tests;

public sealed class CombatCalculatorTests : WorldTest
{
    readonly Fighter m_attacker, m_target;

    public CombatCalculatorTests()
    {
        // Penetration is taken off the defence first: 1200 - 200 = 1000, and 1000 / (1000 + 1000)
        // lets half of a blow through. The attacker keeps the default element FIRE, which decides
        // the scale buffs that apply.
        m_attacker = new(1, Team.TEAM_FRIEND, (HeroStatsEnum.BasicAttackDamage, 100), (HeroStatsEnum.Penetration, 200), (HeroStatsEnum.CriticalBonus, 2));
        m_target = new(2, Team.TEAM_ENEMY, (HeroStatsEnum.Defense, 1200)) { ICO_Element = Element.WATER };
        GameCore.Configuration.Load("CombatFlankBonusPercent=20", "test");
        GameCore.Configuration.Load("CombatPreemptiveStrikeBonusPercent=50", "test");
    }

    /// <summary>
    /// Makes a new ability at each use. Its payload type is what marks a hit as a basic attack.
    /// </summary>
    static AbilityData BasicAttack => new() { Payloads = [new() { Type = AbilityPayloadType.APT_BasicAttack }] };

    static AbilityDataBehavior Blow(AbilityDamageType type = ADT_Damage, bool allowCrit = true) =>
        new() { Type = AbilityPayloadBehaviorType.APBT_Damage, DamageType = type, AddValue = 400, AllowCrit = allowCrit };

    /// <summary>
    /// An army given as through also sets the flag after it, so the two cannot disagree.
    /// </summary>
    int Hit(AbilityData? ability = null, AbilityDataBehavior? blow = null, bool crit = false, FlankBonus flank = default, bool isProc = false,
        Fighter? through = null, Fighter? first = null) => CombatCalculator.CalculateDamage(m_attacker, through, through is not null, first,
        ability ?? new(), blow ?? Blow(), m_target, crit, flank, isProc, 1, out _);

    int Heal(Fighter whom) => CombatCalculator.CalculateHeal(m_attacker, new(), Blow(ADT_Heal), whom, true, default, false, 1);

    [Fact]
    public void Each_factor_of_a_blow_counts()
    {
        // The wall's 3200 - 200 = 3000 lets a quarter through.
        var wall = new Fighter(3, Team.TEAM_ENEMY, (HeroStatsEnum.Defense, 3200));
        Assert.Equal(200, Hit());
        // A basic attack starts from the attacker's BasicAttackDamage of 100 in place of the 400,
        // unless it is a proc.
        Assert.Equal(50, Hit(BasicAttack));
        Assert.Equal(200, Hit(BasicAttack, isProc: true));
        Assert.Equal(400, Hit(blow: Blow(ADT_True)));
        Assert.Equal(400, Hit(crit: true));
        Assert.Equal(200, Hit(blow: Blow(allowCrit: false), crit: true));
        Assert.Equal(240, Hit(flank: FlankBonus.FLANK_BONUS_FLANK));
        Assert.Equal(300, Hit(flank: FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE));
        // The defences multiply: 400 * 0.5 * 0.25 = 50. Being the first target as well costs
        // another quarter, and true damage skips only the target's own half: 400 * 0.25 * 0.25 =
        // 25. With all three it is 12.5, rounded to 13.
        Assert.Equal(50, Hit(through: wall));
        Assert.Equal(25, Hit(blow: Blow(ADT_True), through: wall, first: wall));
        Assert.Equal(13, Hit(through: wall, first: wall));
    }

    /// <summary>
    /// Defence stops at zero, so 1200 - 1100 - 200 gives the full 400 * 2 = 800. A resistance of
    /// 1000 halves the critical extra: 200 * 1.5 = 300. A defensive scale of 150 ends at 0 rather
    /// than below, one of -50 is ignored, and scales for the wrong element do nothing.
    /// </summary>
    [Theory]
    [InlineData(false, ABU_Defense, -1100, 800)]
    [InlineData(false, ABU_CriticalResistance, 1000, 300)]
    [InlineData(false, ABU_DefScaleFromFire, 25, 300)]
    [InlineData(false, ABU_DefScaleFromFire, 150, 0)]
    [InlineData(false, ABU_DefScaleFromFire, -50, 400)]
    [InlineData(false, ABU_DefScaleFromWater, 25, 400)]
    [InlineData(true, ABU_AtkScaleToWater, 50, 600)]
    [InlineData(true, ABU_AtkScaleToFire, 50, 400)]
    public void Buffs_change_a_critical_blow_of_400(bool onAttacker, AbilityBuffStat stat, float add, int damage)
    {
        (onAttacker ? m_attacker : m_target).Take(1, stat, add);
        Assert.Equal(damage, Hit(crit: true));
    }

    [Fact]
    public void A_shield_takes_the_blow_first_and_the_statistics_count_both_parts()
    {
        m_target.Take(1, ABU_DamageShield, add: 300);
        // The shield of 300 swallows all 200 and keeps 100. The critical 400 below loses those
        // 100, and 300 come through.
        Assert.Equal(0, Hit());
        Assert.Equal(100, m_target.ICO_Stats.DamageShield);
        Assert.Equal(300, Hit(crit: true));
        Hit(BasicAttack, Blow(ADT_True));

        // Reading the numbers back from the protobuf form also checks that they survive being
        // written.
        var given = new ArmyStatsCombat(m_attacker.ICO_CombatStats.GetProtobuf());
        var taken = m_target.ICO_CombatStats;
        // Absorbed damage is counted too: 200 + 400 = 600, although only 300 got past the shield.
        Assert.Equal((600, 100, 3, 1), (given.DamageGivenActive, given.DamageTrueGivenNormal, given.AttacksMade, given.CritAttacksMade));
        Assert.Equal((600, 100, 3), (taken.DamageTakenActive, taken.DamageTrueTakenNormal, taken.AttacksTaken));
    }

    [Fact]
    public void Healing_is_lessened_by_wounds_and_counted_as_far_as_it_is_needed()
    {
        var friend = new Fighter(3, Team.TEAM_FRIEND);
        friend.ICO_Stats.CurrentHp = 880;
        friend.Take(1, ABU_MortalWound, add: 25);
        // A wound of 25 percent leaves 300 of the 400. The return value is the full 300, while the
        // statistics book only the 120 that were missing.
        Assert.Equal(300, Heal(friend));
        Assert.Equal((120, 120), (m_attacker.ICO_CombatStats.HealTotalGiven, friend.ICO_CombatStats.HealTotalTaken));

        m_attacker.ICO_Stats.CurrentHp = 990;
        Heal(m_attacker);
        // The 10 missing hit points are added to what was given, 120 + 10, but healing oneself is
        // not booked as taken.
        Assert.Equal((130, 0), (m_attacker.ICO_CombatStats.HealTotalGiven, m_attacker.ICO_CombatStats.HealTotalTaken));
    }

    [Fact]
    public void Only_basic_attacks_steal_life_and_only_the_thief_is_credited()
    {
        m_attacker.Take(1, ABU_LifeSteal, add: 50);
        m_attacker.ICO_Stats.CurrentHp = 960;
        m_target.ICO_Stats.CurrentHp = 500;
        Assert.Equal(0, CombatCalculator.CalculateLifeSteal(m_attacker, new(), Hit(), m_target));
        // CalculateLifeSteal only returns the amount, half of 50. The credit is booked within Hit,
        // which is why one basic attack makes 25 and not 50.
        Assert.Equal(25, CombatCalculator.CalculateLifeSteal(m_attacker, BasicAttack, Hit(BasicAttack), m_target));
        Assert.Equal((25, 0), (m_attacker.ICO_CombatStats.HealTotalGiven, m_target.ICO_CombatStats.HealTotalTaken));

        Hit(BasicAttack, crit: true);
        // The critical attack deals 100 and would steal 50, but at 960 only 40 are missing.
        Assert.Equal(25 + 40, m_attacker.ICO_CombatStats.HealTotalGiven);
    }

    [Fact]
    public void An_army_that_strikes_itself_made_one_attack_and_took_none()
    {
        CombatCalculator.CalculateDamage(m_attacker, null, false, null, new(), Blow(), m_attacker, false, default, false, 1, out _);
        Assert.Equal((1, 0), (m_attacker.ICO_CombatStats.AttacksMade, m_attacker.ICO_CombatStats.AttacksTaken));
    }

    /// <summary>
    /// For the mortal wound both methods answer 0, even with the buff of 100 in place.
    /// </summary>
    [Theory]
    [InlineData(ABU_Defense, 1300, 1200)]
    [InlineData(ABU_MaxHp, 1100, 1000)]
    [InlineData(ABU_DamageShield, 100, 0)]
    [InlineData(ABU_MortalWound, 0, 0)]
    public void A_buffs_stat_is_known_with_and_without_what_was_added(AbilityBuffStat stat, float now, float atFirst)
    {
        var behavior = new AbilityDataBehavior { BuffStat = stat };
        m_target.Take(1, stat, add: 100);
        Assert.Equal((now, atFirst), (CombatCalculator.GetBuffStat(m_target, behavior), CombatCalculator.GetBaseBuffStat(m_target, behavior)));
    }

    [Fact]
    public void A_reflection_meets_the_defence_of_whoever_struck() =>
        Assert.Equal(23, CombatCalculator.CalculateReflectionDamage(m_attacker, m_target, 45));

    [Fact]
    public void A_fighter_without_element_is_struck_plainly()
    {
        m_target.ICO_Element = Element.NULL;
        Assert.Equal(200, Hit());
        Expect("Unknown element NULL in attack scale.");
    }

    [Fact]
    public void A_blow_leaves_no_garbage()
    {
        // Both are made outside the measured call, because every use of BasicAttack or Blow
        // allocates.
        var (ability, blow) = (BasicAttack, Blow());
        Assert.Equal(0, Garbage(() => Hit(ability, blow, crit: true)));
    }
}
