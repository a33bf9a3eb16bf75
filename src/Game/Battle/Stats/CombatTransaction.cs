/*
 * Carries the inputs, the factors between and the result of one calculation to the statistics. The
 * short constructor serves reflections and life steal, the long one whatever comes from an
 * ability. It is a struct, so an assignment copies it and later changes do not reach the copy. A
 * default value skips the initialisers, which leaves its shares at 0 and its references null.
 */
namespace Quarnel;

/// <summary>Everything that went into one hit, heal or buff.</summary>
public struct CombatTransaction(CombatTransaction.Type type, ICombatObject attacker, ICombatObject target)
{
    public enum Type { Invalid, Normal, ReflectionDamage, LifeSteal }

    /// <summary>
    /// Stands in where no ability is involved, so that readers of a constructed record need no null
    /// check on the ability or the behaviour.
    /// </summary>
    sealed class Blank
    {
        public readonly AbilityData Ability = new();
        public readonly AbilityDataBehavior Behavior = new();
    }

    public Type m_type = type;
    public ICombatObject m_attacker = attacker;
    public ICombatObject m_target = target;
    /// <summary>
    /// The attacker unless set otherwise. CalculateDamage overwrites it with what it was given,
    /// which may be null.
    /// </summary>
    public ICombatObject? m_initiator = attacker;
    public int m_abilityLevel;
    public AbilityData m_abilityData = World.State<Blank>().Ability;
    public AbilityDataBehavior m_behaviorData = World.State<Blank>().Behavior;
    public float m_basicAttackDamage;
    /// <summary>The amount at the end, not rounded, and without what a shield took.</summary>
    public float m_damageOrBuff;
    public float m_attackValue;
    public float m_flankDamage;
    public float m_targetDefense;
    public float m_attackerPenetration;
    /// <summary>
    /// The share that gets through, not the share taken off; 1 therefore means no reduction.
    /// </summary>
    public float m_targetDamageReduction = 1;
    public float m_transitDamageReduction = 1;
    public float m_firstTargetDamageReduction = 1;
    public bool m_isCrit;
    /// <summary>
    /// Has no initialiser and so starts at 0. It must be set before it is used as a factor.
    /// </summary>
    public float m_critBonus;
    public bool m_isTurtled;
    /// <summary>
    /// What the shield took, not rounded. For a hit it makes up the whole damage together with
    /// m_damageOrBuff.
    /// </summary>
    public float m_damageShield;
    public AbilityDamageType m_damageType;
    public float m_attackScale = 1;
    public float m_defenseScale = 1;
    public Element m_attackerElement;
    public Element m_targetElement;

    public CombatTransaction(ICombatObject attacker, ICombatObject target, AbilityData ability, AbilityDataBehavior behavior,
        int abilityLevel) : this(Type.Normal, attacker, target)
    {
        m_abilityData = ability;
        m_behaviorData = behavior;
        m_abilityLevel = abilityLevel;
        m_damageType = behavior.DamageType;
        // Elements scale damage alone, which sets these itself.
        m_attackScale = 0;
        m_defenseScale = 0;
    }
}
