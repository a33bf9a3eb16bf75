/*
 * Works out what a buff adds to a stat, whether it counts as negative, and which value of the
 * target it works on. A buff has a flat part and a percentage part, both read from the behaviour
 * at the ability's level and with the attacker's stats. The caller passes CalculateBuff the stat
 * that the percentage is taken of. GetBaseBuffStat and GetBuffStat give the base and the present
 * value of the stat that a behaviour names. Nothing here changes an army.
 */
using static net.quarnel.proto.AbilityBuffStat;

namespace Quarnel;

public static partial class CombatCalculator
{
    public static float CalculateBuff(float baseBuffStat, ICombatObject? attacker, ICombatObject? buffTarget, AbilityData? data,
        AbilityDataBehavior? behaviorData, int abilityLevel)
    {
        // A null argument is logged by name and gives 0, so the caller goes on as if the buff
        // added nothing. Only the first one missing is named.
        if (attacker is null) return Missing(nameof(attacker));
        if (buffTarget is null) return Missing(nameof(buffTarget));
        if (data is null) return Missing(nameof(data));
        if (behaviorData is null) return Missing(nameof(behaviorData));
        if (!behaviorData.IsBuffType) return 0;

        var flat = behaviorData.GetAddValue(abilityLevel, attacker.ICO_Stats);
        var percent = behaviorData.GetBuffPercentAddValue(abilityLevel, attacker.ICO_Stats);
        // The percentage is taken of the base that was passed in, not of base plus flat: with a
        // base of 200, a flat 10 and 25 percent, the result is 10 + 50 = 60.
        return flat + percent / 100 * baseBuffStat;

        static float Missing(string name)
        {
            Log.Error($"Null parameter '{name}' in CombatCalculator.CalculateBuff.  0 returned for buff value.");
            return 0;
        }
    }

    public static bool IsBuffNegative(ICombatObject? attacker, AbilityDataBehavior? behaviorData, int abilityLevel)
    {
        if (attacker is null || behaviorData is null)
        {
            var missing = attacker is null ? nameof(attacker) : nameof(behaviorData);
            Log.Error($"Null parameter '{missing}' in CombatCalculator.BuffIsNegative.");
            return false;
        }
        // Either part below zero is enough, so +50 flat with -10 percent still counts as negative,
        // even where the sum would raise the stat.
        if (!behaviorData.IsBuffType) return false;
        return behaviorData.GetAddValue(abilityLevel, attacker.ICO_Stats) < 0
            || behaviorData.GetBuffPercentAddValue(abilityLevel, attacker.ICO_Stats) < 0;
    }

    public static void LogBuff(ICombatObject attacker, ICombatObject buffTarget, AbilityData data,
        AbilityDataBehavior behaviorData, int abilityLevel) =>
        CombatLogger.LogTransaction(new(attacker, buffTarget, data, behaviorData, abilityLevel));

    /// <summary>0 for a stat that a fighter has only through buffs, the shield apart.</summary>
    public static float GetBuffStat(ICombatObject buffTarget, AbilityDataBehavior behaviorData) => behaviorData.BuffStat switch
    {
        ABU_MaxHp => buffTarget.ICO_Stats.MaxHp,
        ABU_EnergyGenRate => buffTarget.ICO_Stats.EnergyGenerationRate,
        ABU_Speed or ABU_CriticalChance or ABU_CriticalBonus or ABU_CriticalResistance or ABU_BasicAttackDamage
            or ABU_BasicAttackSpeed or ABU_DamageShield or ABU_LifeSteal or ABU_CooldownReduction or ABU_Defense
            or ABU_Penetration or ABU_Command => buffTarget.ICO_Stats.GetStatFloat(behaviorData.BuffStat),
        _ => 0,
    };

    /// <summary>
    /// Maximum hit points have a base property of their own; the other stats go through
    /// GetBaseValue.
    /// </summary>
    public static float GetBaseBuffStat(ICombatObject buffTarget, AbilityDataBehavior behaviorData) =>
        behaviorData.BuffStat == ABU_MaxHp ? buffTarget.ICO_Stats.MaxHpBase : buffTarget.ICO_Stats.GetBaseValue(behaviorData.BuffStat);
}
