/*
 * Keeps the battle totals of one fighter. RegisterTransaction hands each transaction to CountGiven
 * when the fighter is the attacker, and to CountTaken otherwise; both sort the amount by damage
 * type and by basic attack or not. Healing passes through Needed, which reads the current hit
 * points, so the order of registering and applying a transaction matters. GetProtobuf and
 * CreateFromProto carry the stored counters to and from a CombatStats message, while the
 * DamageTotal properties are worked out from them.
 */
using static net.quarnel.proto.AbilityDamageType;

namespace Quarnel;

/// <summary>What one fighter has dealt, taken and healed in a battle. "Normal" is the basic attack, "active" all else.</summary>
public sealed class ArmyStatsCombat
{
    /// <summary>
    /// Null when the counters came from a message. RegisterTransaction then returns at once, as
    /// there is no fighter to compare the attacker with.
    /// </summary>
    readonly ICombatObject? m_myArmy;

    public ArmyStatsCombat(ICombatObject parent) => m_myArmy = parent;

    /// <summary>The counters of a finished battle: they count nothing more.</summary>
    public ArmyStatsCombat(CombatStats stats) => CreateFromProto(stats);

    public float DamageGivenNormal { get; set; }
    public float DamageTrueGivenNormal { get; set; }
    public float DamageGivenActive { get; set; }
    public float DamageTrueGivenActive { get; set; }
    public float HealTotalGiven { get; set; }
    public float DamageTakenNormal { get; set; }
    public float DamageTrueTakenNormal { get; set; }
    public float DamageTakenActive { get; set; }
    public float DamageTrueTakenActive { get; set; }
    public float HealTotalTaken { get; set; }
    public int AttacksMade { get; set; }
    public int CritAttacksMade { get; set; }
    public int AttacksTaken { get; set; }
    public float EnergyGenerated { get; set; }

    /// <summary>
    /// The totals are summed on each read, so they follow the stored counters without being updated
    /// themselves. With 120 plain and 30 true damage this gives 150.
    /// </summary>
    public float DamageTotalGivenNormalAbility => DamageGivenNormal + DamageTrueGivenNormal;
    public float DamageTotalGivenActiveAbility => DamageGivenActive + DamageTrueGivenActive;
    public float DamageTotalGiven => DamageTotalGivenNormalAbility + DamageTotalGivenActiveAbility;
    public float DamageTotalTakenNormalAbility => DamageTakenNormal + DamageTrueTakenNormal;
    public float DamageTotalTakenActiveAbility => DamageTakenActive + DamageTrueTakenActive;
    public float DamageTotalTaken => DamageTotalTakenNormalAbility + DamageTotalTakenActiveAbility;

    /// <summary>Spares the healing and the abilities' plain damage.</summary>
    public void Reset()
    {
        // DamageGivenActive, DamageTakenActive and the two healing totals keep their values here,
        // so DamageTotalGiven and DamageTotalTaken need not be zero afterwards.
        DamageGivenNormal = 0;
        DamageTrueGivenNormal = 0;
        DamageTrueGivenActive = 0;
        DamageTakenNormal = 0;
        DamageTrueTakenNormal = 0;
        DamageTrueTakenActive = 0;
        AttacksMade = 0;
        CritAttacksMade = 0;
        AttacksTaken = 0;
        EnergyGenerated = 0;
    }

    public void RegisterEnergyGenerated(float amount) => EnergyGenerated += amount;

    /// <summary>To be told before the hit points change: healing counts only as far as it is needed.</summary>
    public void RegisterTransaction(in CombatTransaction transaction)
    {
        if (m_myArmy is null) return;
        // The fighter is matched by reference, and whoever is not the attacker is booked as the
        // receiver without a look at m_target. The caller must therefore pass only transactions in
        // which this fighter takes part. One who acts on himself is booked on the given side
        // alone.
        if (ReferenceEquals(transaction.m_attacker, m_myArmy)) CountGiven(transaction);
        else CountTaken(transaction);
    }

    public CombatStats GetProtobuf() => new()
    {
        damageGivenNormal = DamageGivenNormal,
        damageTrueGivenNormal = DamageTrueGivenNormal,
        damageGivenActive = DamageGivenActive,
        damageTrueGivenActive = DamageTrueGivenActive,
        healTotalGiven = HealTotalGiven,
        damageTakenNormal = DamageTakenNormal,
        damageTrueTakenNormal = DamageTrueTakenNormal,
        damageTakenActive = DamageTakenActive,
        damageTrueTakenActive = DamageTrueTakenActive,
        healTotalTaken = HealTotalTaken,
        attacksMade = AttacksMade,
        critAttacksMade = CritAttacksMade,
        attacksTaken = AttacksTaken,
        energyGenerated = EnergyGenerated,
    };

    /// <summary>
    /// Only the fields that the message specifies are copied. The others keep what they held, which
    /// is zero for a newly built object.
    /// </summary>
    public void CreateFromProto(CombatStats stats)
    {
        if (stats.damageGivenNormalSpecified) DamageGivenNormal = stats.damageGivenNormal;
        if (stats.damageTrueGivenNormalSpecified) DamageTrueGivenNormal = stats.damageTrueGivenNormal;
        if (stats.damageGivenActiveSpecified) DamageGivenActive = stats.damageGivenActive;
        if (stats.damageTrueGivenActiveSpecified) DamageTrueGivenActive = stats.damageTrueGivenActive;
        if (stats.healTotalGivenSpecified) HealTotalGiven = stats.healTotalGiven;
        if (stats.damageTakenNormalSpecified) DamageTakenNormal = stats.damageTakenNormal;
        if (stats.damageTrueTakenNormalSpecified) DamageTrueTakenNormal = stats.damageTrueTakenNormal;
        if (stats.damageTakenActiveSpecified) DamageTakenActive = stats.damageTakenActive;
        if (stats.damageTrueTakenActiveSpecified) DamageTrueTakenActive = stats.damageTrueTakenActive;
        if (stats.healTotalTakenSpecified) HealTotalTaken = stats.healTotalTaken;
        if (stats.attacksMadeSpecified) AttacksMade = stats.attacksMade;
        if (stats.critAttacksMadeSpecified) CritAttacksMade = stats.critAttacksMade;
        if (stats.attacksTakenSpecified) AttacksTaken = stats.attacksTaken;
        if (stats.energyGeneratedSpecified) EnergyGenerated = stats.energyGenerated;
    }

    void CountGiven(in CombatTransaction hit)
    {
        // Counted before the returns below, so heals and hits on the own team are attacks made as
        // well.
        AttacksMade++;
        if (hit.m_isCrit) CritAttacksMade++;
        if (hit.m_damageType == ADT_Heal)
        {
            HealTotalGiven += Needed(hit.m_target, hit.m_damageOrBuff);
            return;
        }

        var basic = hit.m_abilityData.IsBasicAttack;
        var lifeSteal = hit.m_attacker.ICO_Stats.LifeSteal;
        // LifeSteal is a percentage: a basic hit of 200 at 15 heals 30, or less if the attacker
        // misses less. Only m_damageOrBuff feeds it, not the shield part. It stands before the
        // team check, so it does not depend on whom the hit strikes.
        if (basic && lifeSteal > 0) HealTotalGiven += Needed(hit.m_attacker, hit.m_damageOrBuff * lifeSteal / 100);

        // Damage to the own team is not credited to the attacker. CountTaken has no such check, so
        // the receiver's totals do include it.
        if (hit.m_target.ICO_Team == hit.m_attacker.ICO_Team) return;
        // Both parts of the hit count: 80 in m_damageOrBuff and 20 in m_damageShield are booked as
        // 100.
        var amount = hit.m_damageOrBuff + hit.m_damageShield;
        switch (hit.m_damageType)
        {
            // The guarded case must come before the plain one of the same type, which takes what
            // is left over. Damage types without a case add nothing.
            case ADT_Damage when basic: DamageGivenNormal += amount; break;
            case ADT_Damage: DamageGivenActive += amount; break;
            case ADT_True when basic: DamageTrueGivenNormal += amount; break;
            case ADT_True: DamageTrueGivenActive += amount; break;
        }
    }

    void CountTaken(in CombatTransaction hit)
    {
        // Heals received raise this too, as the type is looked at only afterwards.
        AttacksTaken++;
        var basic = hit.m_abilityData.IsBasicAttack;
        var amount = hit.m_damageOrBuff + hit.m_damageShield;
        switch (hit.m_damageType)
        {
            case ADT_Damage when basic: DamageTakenNormal += amount; break;
            case ADT_Damage: DamageTakenActive += amount; break;
            case ADT_True when basic: DamageTrueTakenNormal += amount; break;
            case ADT_True: DamageTrueTakenActive += amount; break;
            case ADT_Heal: HealTotalTaken += Needed(hit.m_target, hit.m_damageOrBuff); break;
        }
    }

    /// <summary>
    /// Cuts healing down to the missing hit points. At 900 of 1000 a heal of 250 counts 100, and at
    /// full health or above it counts 0, never a negative amount.
    /// </summary>
    static float Needed(ICombatObject healed, float healing)
    {
        var missing = healed.ICO_Stats.MaxHp - healed.ICO_Stats.CurrentHp;
        return missing > 0 ? Math.Min(healing, missing) : 0;
    }
}
