/*
 * Holds one buff on a stat and tells what it gives. ArmyStatsBuffList counts stacks by Equals and
 * asks CalculateBuffValue whenever it works out its value. The plain kind asks CombatCalculator
 * each time, while the static kind keeps one amount, which RemoveBuffValue lowers.
 */
namespace Quarnel;

/// <summary>A buff as a stat holds it. Equal ones stack up to their limit.</summary>
public class ArmyStatsBuffData(int id, ICombatObject attacker, ICombatObject target, AbilityData abilityData,
    AbilityDataBehavior behaviorData, int abilityLevel) : IEquatable<ArmyStatsBuffData>
{
    readonly ICombatObject m_attacker = attacker;
    readonly ICombatObject m_target = target;
    readonly AbilityData m_abilityData = abilityData;
    readonly int m_abilityLevel = abilityLevel;

    public int Id => id;
    public AbilityDataBehavior BehaviorData => behaviorData;
    public AbilityBuffStat BuffStat => behaviorData.BuffStat;
    public bool IsStackable => behaviorData.IsStackable;
    public bool IsBuff => behaviorData.IsBuff;
    public bool IsDebuff => behaviorData.IsDeBuff;

    /// <summary>
    /// The id is left out: two casts of one ability by the same caster on the same target are equal
    /// at the same level, and so stack.
    /// </summary>
    public bool Equals(ArmyStatsBuffData? other) => other is not null
        && m_attacker.ICO_Id == other.m_attacker.ICO_Id
        && m_target.ICO_Id == other.m_target.ICO_Id
        && m_abilityData.Name == other.m_abilityData.Name
        && BehaviorData.Name == other.BehaviorData.Name
        && m_abilityLevel == other.m_abilityLevel;

    public override bool Equals(object? obj) => Equals(obj as ArmyStatsBuffData);

    /// <summary>
    /// Leaves out the level, which is allowed: equal buffs still get equal hashes.
    /// </summary>
    public override int GetHashCode() =>
        HashCode.Combine(m_attacker.ICO_Id, m_target.ICO_Id, m_abilityData.Name, BehaviorData.Name);

    /// <summary>By the caster's stats of this moment.</summary>
    public virtual float CalculateBuffValue(float baseValue) =>
        CombatCalculator.CalculateBuff(baseValue, m_attacker, m_target, m_abilityData, behaviorData, m_abilityLevel);

    /// <returns>What is left for the next buff to give.</returns>
    public virtual float RemoveBuffValue(float value)
    {
        // The 0 returned here also ends the loop in the list's RemoveBuffValue.
        Log.Error($"ArmyStatsBuffData: This buff data type does not support RemoveValue functionality (Stat {BuffStat}).");
        return 0;
    }
}

/// <summary>A shield: its value is settled when it is put on, and blows wear it down.</summary>
public sealed class ArmyStatsBuffDataStatic : ArmyStatsBuffData
{
    float m_value;

    public ArmyStatsBuffDataStatic(int id, ICombatObject attacker, ICombatObject target, AbilityData abilityData,
        AbilityDataBehavior behaviorData, int abilityLevel) : base(id, attacker, target, abilityData, behaviorData, abilityLevel)
    {
        // Has to call the base version, as the override would only return m_value, which is still
        // 0.
        m_value = base.CalculateBuffValue(0);
    }

    public override float CalculateBuffValue(float baseValue) => m_value;

    public override float RemoveBuffValue(float value)
    {
        // A shield of 30 hit for 50 gives 30 and returns 20 for the next one.
        var taken = Math.Min(value, m_value);
        m_value -= taken;
        return value - taken;
    }
}
