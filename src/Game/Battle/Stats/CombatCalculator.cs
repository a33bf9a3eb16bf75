/*
 * Computes damage, healing, life steal and reflected damage from the stats of the two sides.
 * CalculateDamage gathers its inputs in a CombatTransaction, multiplies them out in a fixed order,
 * lets the target's shield take its part and then registers the record. Heals and reflections go
 * the same way with fewer factors. The methods return rounded whole numbers while the record keeps
 * the exact ones, and taking or giving the hit points is left to the caller. The small public
 * helpers supply the factors, each a share or multiplier in which 1 means no effect.
 */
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
        // Set before the first return, so a behaviour that deals no damage reports nothing
        // absorbed as well.
        damageAbsorbed = 0;
        if (!behaviorData.IsDamageType) return 0;

        var penetration = GetPenetration(attacker, initiator);
        var basic = data.IsBasicAttack && !isProc;
        // This constructor sets both element scales to 0, so the initialiser has to fill them in;
        // without that the product below would be 0.
        var hit = new CombatTransaction(attacker, target, data, behaviorData, abilityLevel)
        {
            m_initiator = initiator,
            m_attackerPenetration = penetration,
            m_targetDefense = GetDefense(target, attacker),
            m_basicAttackDamage = basic ? attacker.ICO_Stats.BasicAttackDamage : 0,
            m_isCrit = critIfAllowed && behaviorData.AllowCrit,
            m_isTurtled = target.ICO_Stats.IsTurtle,
            m_attackScale = GetElementAttackScale(attacker, target),
            m_defenseScale = GetElementDefenseScale(attacker, target),
            m_attackerElement = attacker.ICO_Element,
            m_targetElement = target.ICO_Element,
        };
        // True damage keeps the record's default share of 1 and so ignores the target's own
        // defence. The two shares that follow are not skipped for it: an initiator or a first
        // target on the way still weakens the blow.
        if (!IsTrueDamage(behaviorData)) hit.m_targetDamageReduction = GetDamageReduction(hit.m_targetDefense, penetration);
        // The initiator's defence counts only when the caller asks for it. Otherwise the share
        // stays 1.
        if (initiatorMitigates && initiator is not null)
            hit.m_transitDamageReduction = GetDamageReduction(GetDefense(initiator, attacker), penetration);
        if (firstTarget is not null)
            hit.m_firstTargetDamageReduction = GetDamageReduction(GetDefense(firstTarget, attacker), penetration);
        // A basic attack hits with the attacker's basic attack damage. Abilities and procs, even a
        // proc of a basic attack, take their value from the behaviour at this level.
        hit.m_attackValue = basic ? hit.m_basicAttackDamage : behaviorData.GetAddValue(abilityLevel, attacker.ICO_Stats);
        // The 1 matters: the field starts at 0 and is multiplied in below, so a hit that is no
        // crit would otherwise do nothing.
        hit.m_critBonus = hit.m_isCrit ? GetCriticalBonus(attacker, target) : 1;

        // An attack value of 400 against a share of 0.5 gives 200. With a crit bonus of 1.5 and
        // the other factors at 1 it becomes 300.
        var damage = hit.m_targetDamageReduction * hit.m_attackValue;
        damage *= hit.m_transitDamageReduction;
        damage *= hit.m_firstTargetDamageReduction;
        damage *= hit.m_critBonus;
        damage *= hit.m_attackScale;
        damage *= hit.m_defenseScale;
        // Taken of the damage after all the other factors, and kept apart so that the record shows
        // it: 300 at 10 percent adds 30.
        hit.m_flankDamage = damage * (GetFlankPercent(flankBonus) / 100);
        damage += hit.m_flankDamage;

        var shield = target.ICO_Stats.DamageShield;
        if (shield > 0)
        {
            // The shield takes no more than it has and no more than the hit brings. A hit of 120.4
            // on a shield of 50 loses 50, and 70.4 goes on to the hit points.
            hit.m_damageShield = Math.Clamp(damage, 0, shield);
            // Rounded apart from the rest, so the two whole numbers need not add up to the rounded
            // hit: 11 against a shield of 5.5 gives 6 absorbed and 6 dealt.
            damageAbsorbed = Round(hit.m_damageShield);
            damage = Math.Max(damage - shield, 0);
            target.ICO_Stats.RemoveDamageShield(hit.m_damageShield);
        }

        hit.m_damageOrBuff = damage;
        // Comes last, because both sides' statistics are handed the record as it stands at this
        // moment.
        Register(hit);
        return Round(damage);
    }

    /// <summary>
    /// Only the behaviour's value and the healed army's mortal wound count. Crit and flank do not
    /// raise a heal, which is why the record's crit bonus is fixed at 1.
    /// </summary>
    public static int CalculateHeal(ICombatObject attacker, AbilityData data, AbilityDataBehavior behaviorData,
        ICombatObject target, bool critIfAllowed, FlankBonus flankBonus, bool isProc, int abilityLevel)
    {
        if (!behaviorData.IsDamageType) return 0;

        float healing = 0;
        // A basic attack that is not a proc leaves the healing at 0. The error is logged, and a
        // heal of 0 is still registered.
        if (isProc || !data.IsBasicAttack) healing = behaviorData.GetAddValue(abilityLevel, attacker.ICO_Stats);
        else Log.Error("Attempt to heal with a basic attack.  This configuration is not allowed.");
        healing *= GetHealingShare(target);

        var heal = new CombatTransaction(attacker, target, data, behaviorData, abilityLevel)
        {
            m_damageOrBuff = healing,
            m_critBonus = 1,
            m_isTurtled = target.ICO_Stats.IsTurtle,
        };
        Register(heal);
        return Round(healing);
    }

    /// <summary>
    /// Takes a percentage of the damage passed in, and only for basic attacks. A life steal of 20
    /// on 150 damage gives 30, and a mortal wound of 50 on the attacker halves that to 15. It goes
    /// to CombatLogger and not through Register, so this method does not touch the armies' combat
    /// statistics.
    /// </summary>
    public static int CalculateLifeSteal(ICombatObject attacker, AbilityData data, float damage, ICombatObject defender)
    {
        var percent = attacker.ICO_Stats.LifeSteal;
        if (percent <= 0 || !data.IsBasicAttack) return 0;

        var life = percent / 100 * damage;
        life *= GetHealingShare(attacker);
        CombatLogger.LogTransaction(new(CombatTransaction.Type.LifeSteal, attacker, attacker) { m_damageOrBuff = life });
        return Round(life);
    }

    /// <param name="attacker">Who reflects.</param>
    /// <param name="target">Who struck first.</param>
    public static int CalculateReflectionDamage(ICombatObject attacker, ICombatObject target, float reflectionDamage)
    {
        // This constructor takes no behaviour, so the damage type has to be set by hand. Only the
        // struck army's defence lowers a reflection: no element, crit or flank enters, and its
        // shield is not touched here.
        var hit = new CombatTransaction(CombatTransaction.Type.ReflectionDamage, attacker, target)
        {
            m_attackerPenetration = GetPenetration(attacker, attacker),
            m_targetDefense = GetDefense(target, attacker),
            m_damageType = ADT_Damage,
        };
        hit.m_targetDamageReduction = GetDamageReduction(hit.m_targetDefense, hit.m_attackerPenetration);
        hit.m_damageOrBuff = reflectionDamage * hit.m_targetDamageReduction;
        Register(hit);
        return Round(hit.m_damageOrBuff);
    }

    /// <summary>
    /// The attacker's raw chance, 0 without an attacker. The target's resistance is not taken off
    /// here; GetAdjustCriticalChance does that.
    /// </summary>
    public static float CalculateCriticalChance(ICombatObject? attacker, ICombatObject? target) =>
        attacker?.ICO_Stats.CriticalChance ?? 0;

    public static float GetAdjustCriticalChance(float targetResistance, float attackerChance) =>
        Math.Max(attackerChance - targetResistance, 0);

    public static float GetPenetration(ICombatObject attacker, ICombatObject? initiator) => attacker.ICO_Stats.Penetration;

    public static float GetDefense(ICombatObject defender, ICombatObject? attacker) => defender.ICO_Stats.Defense;

    /// <summary>
    /// Penetration can cancel defence but not push it below zero, so any surplus brings no extra
    /// damage: 300 against 500 gives 0.
    /// </summary>
    public static float GetAdjustedDefense(float targetDefense, float attackerPenetration) =>
        Math.Max(targetDefense - attackerPenetration, 0);

    /// <returns>The share of a blow that gets through.</returns>
    public static float GetDamageReduction(float targetDefense, float attackerPenetration) =>
        Math.Clamp(ShareLeftBy(GetAdjustedDefense(targetDefense, attackerPenetration)), 0, 1);

    /// <summary>
    /// Chosen by the target's element out of the attacker's stats. The defence scale below is the
    /// mirror of it: the attacker's element, the target's stats.
    /// </summary>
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

    /// <summary>
    /// From percent to a factor: 25 becomes 1.25, and -25 becomes 0.75.
    /// </summary>
    public static float ConvertAttackScale(float input) => 1 + input / 100;

    /// <summary>
    /// Held between 0 and 1, so it can weaken a blow but not strengthen it: 30 gives 0.7, 120 gives
    /// 0, and -20 gives 1.
    /// </summary>
    public static float ConvertDefenseScale(float input) => Math.Clamp(1 - input / 100, 0, 1);

    /// <summary>
    /// Ordinary damage alone. True damage answers false here and has its own test.
    /// </summary>
    public static bool IsDamage(AbilityDamageType type) => type == ADT_Damage;
    public static bool IsDamage(AbilityDataBehavior behaviorData) => IsDamage(behaviorData.DamageType);
    public static bool IsTrueDamage(AbilityDamageType type) => type == ADT_True;
    public static bool IsTrueDamage(AbilityDataBehavior behaviorData) => IsTrueDamage(behaviorData.DamageType);
    public static bool IsHeal(AbilityDamageType type) => type == ADT_Heal;
    public static bool IsHeal(AbilityDataBehavior behaviorData) => IsHeal(behaviorData.DamageType);

    /// <summary>Halves go away from zero.</summary>
    public static int Round(float val) => (int)(val + (val >= 0 ? 0.5f : -0.5f));

    /// <summary>Once for an army that strikes or heals itself.</summary>
    static void Register(in CombatTransaction transaction)
    {
        var attacker = transaction.m_attacker;
        var target = transaction.m_target;
        attacker.ICO_CombatStats.RegisterTransaction(transaction);
        if (target.ICO_Id != attacker.ICO_Id) target.ICO_CombatStats.RegisterTransaction(transaction);
    }

    /// <summary>
    /// Each further point of rating is worth less than the one before: 0 leaves 1, 1000 leaves 0.5,
    /// 3000 leaves 0.25. Defence and critical resistance share this curve.
    /// </summary>
    static float ShareLeftBy(float rating) => 1 - rating / (rating + HALVING_RATING);

    /// <summary>
    /// The stat is a whole multiplier, and resistance wears down only the part above 1. A bonus of
    /// 2 against a resistance of 1000 gives 1.5, so resistance alone does not make a crit weaker
    /// than a plain hit.
    /// </summary>
    static float GetCriticalBonus(ICombatObject attacker, ICombatObject target) =>
        (attacker.ICO_Stats.CriticalBonus - 1) * ShareLeftBy(target.ICO_Stats.CriticalResistance) + 1;

    /// <summary>
    /// A mortal wound of 40 leaves 0.6 of the healing. From 100 upwards nothing is left.
    /// </summary>
    static float GetHealingShare(ICombatObject healed) => 1 - Math.Clamp(healed.ICO_Stats.MortalWound / 100, 0, 1);

    /// <summary>
    /// In percent, from the configuration. A missing entry counts as 0, which means no bonus.
    /// </summary>
    static float GetFlankPercent(FlankBonus bonus) => bonus switch
    {
        FlankBonus.FLANK_BONUS_FLANK => GameCore.Configuration.GetFloat("CombatFlankBonusPercent", 0),
        FlankBonus.FLANK_BONUS_PREEMPTIVE_STRIKE => GameCore.Configuration.GetFloat("CombatPreemptiveStrikeBonusPercent", 0),
        _ => 0,
    };

    /// <summary>
    /// Returns 0 percent, which both converters turn into a factor of 1, so an unknown element is
    /// logged but does not change the damage.
    /// </summary>
    static float UnknownElement(Element element, string scale)
    {
        Log.Error($"CombatCalculator: Unknown element {element} in {scale} scale.");
        return 0;
    }
}
