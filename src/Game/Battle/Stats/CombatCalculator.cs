using static net.quarnel.proto.AbilityDamageType;

namespace Quarnel;

/// <summary>
/// The battle's formulas. A replay works every number out again, perhaps on another machine, so the order of the
/// multiplications and the rounding must never change.
/// </summary>
public static partial class CombatCalculator
{
    /// <summary>So much defence, or resistance, halves what it stands against.</summary>
    const float HALVING_RATING = 1000;

    /// <summary>Wears the target's shield down and tells both sides' statistics; the hit points are the caller's.</summary>
    public static int CalculateDamage(ICombatObject attacker, ICombatObject? initiator, bool initiatorMitigates,
        ICombatObject? firstTarget, AbilityData data, AbilityDataBehavior behaviorData, ICombatObject target,
        bool critIfAllowed, FlankBonus flankBonus, bool isProc, int abilityLevel, out int damageAbsorbed)
    {
        damageAbsorbed = 0;
        if (!behaviorData.IsDamageType) return 0;

        var isCrit = critIfAllowed && behaviorData.AllowCrit;
        var isPlainBlow = data.IsBasicAttack && !isProc;
        var damage = isPlainBlow ? attacker.ICO_Stats.BasicAttackDamage : behaviorData.GetAddValue(abilityLevel, attacker.ICO_Stats);
        if (behaviorData.DamageType != ADT_True) damage *= GetDamageReduction(attacker, target);
        if (initiatorMitigates && initiator is not null) damage *= GetDamageReduction(attacker, initiator);
        if (firstTarget is not null) damage *= GetDamageReduction(attacker, firstTarget);
        if (isCrit) damage *= GetCriticalBonus(attacker, target);
        damage *= GetElementAttackScale(attacker, target);
        damage *= GetElementDefenseScale(attacker, target);
        damage += damage * (GetFlankPercent(flankBonus) / 100);

        var absorbed = 0f;
        var shield = target.ICO_Stats.DamageShield;
        if (shield > 0)
        {
            absorbed = Math.Clamp(damage, 0, shield);
            damageAbsorbed = Round(absorbed);
            damage = Math.Max(damage - shield, 0);
            target.ICO_Stats.RemoveDamageShield(absorbed);
        }

        Register(new(attacker, target, behaviorData.DamageType, data.IsBasicAttack, isCrit, damage, absorbed));
        return Round(damage);
    }

    public static int CalculateHeal(ICombatObject attacker, AbilityData data, AbilityDataBehavior behaviorData,
        ICombatObject target, bool critIfAllowed, FlankBonus flankBonus, bool isProc, int abilityLevel)
    {
        if (!behaviorData.IsDamageType) return 0;

        float healing = 0;
        if (isProc || !data.IsBasicAttack) healing = behaviorData.GetAddValue(abilityLevel, attacker.ICO_Stats);
        else Log.Error("Attempt to heal with a basic attack.  This configuration is not allowed.");
        healing *= GetHealingShare(target);

        Register(new(attacker, target, behaviorData.DamageType, data.IsBasicAttack, IsCrit: false, healing, Absorbed: 0));
        return Round(healing);
    }

    public static int CalculateLifeSteal(ICombatObject attacker, AbilityData data, float damage, ICombatObject defender)
    {
        var percent = attacker.ICO_Stats.LifeSteal;
        if (percent <= 0 || !data.IsBasicAttack) return 0;

        var life = percent / 100 * damage;
        life *= GetHealingShare(attacker);
        return Round(life);
    }

    /// <param name="attacker">Who reflects.</param>
    /// <param name="target">Who struck first.</param>
    public static int CalculateReflectionDamage(ICombatObject attacker, ICombatObject target, float reflectionDamage)
    {
        var damage = reflectionDamage * GetDamageReduction(attacker, target);
        Register(new(attacker, target, ADT_Damage, IsBasicAttack: false, IsCrit: false, damage, Absorbed: 0));
        return Round(damage);
    }

    public static float CalculateCriticalChance(ICombatObject? attacker, ICombatObject? target) =>
        attacker?.ICO_Stats.CriticalChance ?? 0;

    /// <returns>The share of a blow that gets through.</returns>
    public static float GetDamageReduction(float targetDefense, float attackerPenetration) =>
        Math.Clamp(ShareLeftBy(Math.Max(targetDefense - attackerPenetration, 0)), 0, 1);

    public static float GetElementAttackScale(ICombatObject attacker, ICombatObject target)
    {
        var stats = attacker.ICO_Stats;
        return ConvertAttackScale(target.ICO_Element switch
        {
            Element.FIRE => stats.AttackScaleToFire,
            Element.WATER => stats.AttackScaleToWater,
            Element.AIR => stats.AttackScaleToAir,
            Element.EARTH => stats.AttackScaleToEarth,
            Element.VOID => stats.AttackScaleToVoid,
            var other => UnknownElement(other, "attack"),
        });
    }

    public static float GetElementDefenseScale(ICombatObject attacker, ICombatObject target)
    {
        var stats = target.ICO_Stats;
        return ConvertDefenseScale(attacker.ICO_Element switch
        {
            Element.FIRE => stats.DefenseScaleFromFire,
            Element.WATER => stats.DefenseScaleFromWater,
            Element.AIR => stats.DefenseScaleFromAir,
            Element.EARTH => stats.DefenseScaleFromEarth,
            Element.VOID => stats.DefenseScaleFromVoid,
            var other => UnknownElement(other, "defense"),
        });
    }

    public static float ConvertAttackScale(float input) => 1 + input / 100;

    public static float ConvertDefenseScale(float input) => Math.Clamp(1 - input / 100, 0, 1);

    /// <summary>Halves go away from zero.</summary>
    public static int Round(float val) => (int)(val + (val >= 0 ? 0.5f : -0.5f));

    static float GetDamageReduction(ICombatObject attacker, ICombatObject defender) =>
        GetDamageReduction(defender.ICO_Stats.Defense, attacker.ICO_Stats.Penetration);

    /// <summary>Once for one who heals himself.</summary>
    static void Register(in CombatTransaction transaction)
    {
        transaction.Attacker.ICO_CombatStats.RegisterTransaction(transaction);
        if (transaction.Target.ICO_Id != transaction.Attacker.ICO_Id) transaction.Target.ICO_CombatStats.RegisterTransaction(transaction);
    }

    static float ShareLeftBy(float rating) => 1 - rating / (rating + HALVING_RATING);

    static float GetCriticalBonus(ICombatObject attacker, ICombatObject target) =>
        (attacker.ICO_Stats.CriticalBonus - 1) * ShareLeftBy(target.ICO_Stats.CriticalResistance) + 1;

    static float GetHealingShare(ICombatObject healed) => 1 - Math.Clamp(healed.ICO_Stats.MortalWound / 100, 0, 1);

    static float GetFlankPercent(FlankBonus bonus) => bonus switch
    {
        FlankBonus.FLANK_BONUS_FLANK => GameCore.Configuration.GetFloat("CombatFlankBonusPercent", 0),
        FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE => GameCore.Configuration.GetFloat("CombatPreemptiveStrikeBonusPercent", 0),
        _ => 0,
    };

    static float UnknownElement(Element element, string scale)
    {
        Log.Error($"CombatCalculator: Unknown element {element} in {scale} scale.");
        return 0;
    }
}
