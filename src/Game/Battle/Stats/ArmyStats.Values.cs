/*
 * Gives each stat of a fighter a name to read it by. The plain properties mostly read the buffed
 * value from the stat's ArmyStatsBuffList, while those ending in Base, MaxHpBase apart, read the
 * hero's own figure, which buffs do not touch. GetBaseValue ties a buff stat to its hero figure,
 * and Init seeds the lists from it. A stat without an arm there starts from 0.
 */
using static net.quarnel.proto.AbilityBuffStat;

namespace Quarnel;

public sealed partial class ArmyStats
{
    /// <summary>
    /// This is the value as the list last worked it out. Reading it does not ask the casters' stats
    /// again; that happens when the list changes.
    /// </summary>
    public float Speed => GetStatFloat(ABU_Speed);
    /// <summary>
    /// Debuffs cannot turn the gain into a loss: a value of -2 reads as 0.
    /// </summary>
    public float EnergyGenerationRate => Math.Max(GetStatFloat(ABU_EnergyGenRate), 0);
    public float CriticalChance => GetStatFloat(ABU_CriticalChance);
    public float CriticalBonus => GetStatFloat(ABU_CriticalBonus);
    public float CriticalResistance => GetStatFloat(ABU_CriticalResistance);
    public float BasicAttackDamage => GetStatFloat(ABU_BasicAttackDamage);
    public float BasicAttackSpeed => GetStatFloat(ABU_BasicAttackSpeed);
    /// <summary>
    /// Follows the buffed attack speed: 120 gives 0.5 seconds, and 0 or less gives float.MaxValue,
    /// so the next attack never comes.
    /// </summary>
    public float BasicAttackCycleTime => GetAttackCycleTime();
    public float LifeSteal => GetStatFloat(ABU_LifeSteal);
    public float CooldownReduction => GetStatFloat(ABU_CooldownReduction);
    public float Defense => GetStatFloat(ABU_Defense);
    public float Penetration => GetStatFloat(ABU_Penetration);
    public float Command => GetStatFloat(ABU_Command);
    /// <summary>
    /// Has no hero figure, so it starts at 0 and rises by what the shields still hold.
    /// </summary>
    public float DamageShield => GetStatFloat(ABU_DamageShield);
    public float MortalWound => GetStatFloat(ABU_MortalWound);
    /// <summary>
    /// The three reflection lists combine as BLC_BuffOnly: a debuff on them is logged and adds
    /// nothing.
    /// </summary>
    public float ReflectionBuffMelee => GetStatFloat(ABU_ReflectionShieldMelee);
    public float ReflectionBuffRanged => GetStatFloat(ABU_ReflectionShieldRanged);
    public float ReflectionBuffAll => GetStatFloat(ABU_ReflectionShieldAll);

    /// <summary>The percentage of the hit points below which they cannot fall.</summary>
    public int HpCap => GetStatInt(ABU_ClampHpPercent);

    /// <summary>
    /// Asks whether the buff is there, not what it is worth; SetCurrentHp checks this before it
    /// reads HpCap.
    /// </summary>
    public bool HasHpCap => HasBuff(ABU_ClampHpPercent);
    public bool IsStunned => HasBuff(ABU_Stun);
    public bool IsTurtle => HasBuff(ABU_Turtle);
    public bool IsImmuneToStun => HasBuff(ABU_ImmuneToStun);
    public bool IsImmuneToDebuff => HasBuff(ABU_ImmuneToDebuff);

    /// <summary>
    /// The hero brings nothing to these scales, so without a buff they read 0.
    /// </summary>
    public float AttackScaleToFire => GetStatFloat(ABU_AtkScaleToFire);
    public float AttackScaleToWater => GetStatFloat(ABU_AtkScaleToWater);
    public float AttackScaleToAir => GetStatFloat(ABU_AtkScaleToAir);
    public float AttackScaleToEarth => GetStatFloat(ABU_AtkScaleToEarth);
    public float AttackScaleToVoid => GetStatFloat(ABU_AtkScaleToVoid);
    public float DefenseScaleFromFire => GetStatFloat(ABU_DefScaleFromFire);
    public float DefenseScaleFromWater => GetStatFloat(ABU_DefScaleFromWater);
    public float DefenseScaleFromAir => GetStatFloat(ABU_DefScaleFromAir);
    public float DefenseScaleFromEarth => GetStatFloat(ABU_DefScaleFromEarth);
    public float DefenseScaleFromVoid => GetStatFloat(ABU_DefScaleFromVoid);

    /// <summary>
    /// Comes from the list, not from the hero: it is what MaxHp was last set to, without buffs, and
    /// 0 before that.
    /// </summary>
    public int MaxHpBase => (int)GetStatList(ABU_MaxHp).BaseValue;
    /// <summary>
    /// Taken straight from the hero, so no buff changes it.
    /// </summary>
    public float AttackRange => GetBaseStatFloat(HeroStatsEnum.AttackRange);
    public float SpeedBase => GetBaseStatFloat(HeroStatsEnum.Speed);
    public float EnergyGenerationRateBase => GetBaseStatFloat(HeroStatsEnum.EnergyGenerationRate);
    public float CriticalChanceBase => GetBaseStatFloat(HeroStatsEnum.CriticalChance);
    public float CriticalBonusBase => GetBaseStatFloat(HeroStatsEnum.CriticalBonus);
    public float CriticalResistanceBase => GetBaseStatFloat(HeroStatsEnum.CriticalResistance);
    public float BasicAttackDamageBase => GetBaseStatFloat(HeroStatsEnum.BasicAttackDamage);
    public float BasicAttackSpeedBase => GetBaseStatFloat(HeroStatsEnum.BasicAttackSpeed);
    public float LifeStealBase => GetBaseStatFloat(HeroStatsEnum.LifeSteal);
    public float CooldownReductionBase => GetBaseStatFloat(HeroStatsEnum.CooldownReduction);
    /// <summary>
    /// These three are read as whole numbers, while their buffed counterparts may carry a fraction.
    /// </summary>
    public int DefenseBase => GetBaseStatInt(HeroStatsEnum.Defense);
    public int PenetrationBase => GetBaseStatInt(HeroStatsEnum.Penetration);
    public int CommandBase => GetBaseStatInt(HeroStatsEnum.Command);

    /// <summary>What the hero brings of a stat. The most hit points are not among them: the owner sets those.</summary>
    public float GetBaseValue(AbilityBuffStat stat) => stat switch
    {
        ABU_Speed => SpeedBase,
        ABU_EnergyGenRate => EnergyGenerationRateBase,
        ABU_CriticalChance => CriticalChanceBase,
        ABU_CriticalBonus => CriticalBonusBase,
        ABU_CriticalResistance => CriticalResistanceBase,
        ABU_BasicAttackDamage => BasicAttackDamageBase,
        ABU_BasicAttackSpeed => BasicAttackSpeedBase,
        ABU_LifeSteal => LifeStealBase,
        ABU_CooldownReduction => CooldownReductionBase,
        ABU_Defense => DefenseBase,
        ABU_Penetration => PenetrationBase,
        ABU_Command => CommandBase,
        _ => 0,
    };
}
