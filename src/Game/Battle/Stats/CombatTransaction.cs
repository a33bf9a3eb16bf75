namespace Quarnel;

/// <summary>A hit or a heal, as the statistics of both sides hear of it.</summary>
/// <param name="Amount">Not rounded, and without what a shield took.</param>
public readonly record struct CombatTransaction(ICombatObject Attacker, ICombatObject Target, AbilityDamageType DamageType,
    bool IsBasicAttack, bool IsCrit, float Amount, float Absorbed);
