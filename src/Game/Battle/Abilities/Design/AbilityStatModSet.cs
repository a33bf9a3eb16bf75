/*
 * Turns an army's stats into bonuses for a payload or behaviour. Load takes the modifiers
 * connected to an object name, and GetTotalModValue sums those of one output type, each being a
 * stat times its multiplier at the ability's level. The Verify methods tell whether the output
 * types suit the owner.
 */
using static net.quarnel.proto.AbilityBaseStat;
using static net.quarnel.proto.AbilityStatModType;

namespace Quarnel;

/// <summary>All stat modifiers of one payload or behaviour.</summary>
public sealed class AbilityStatModSet
{
    List<AbilityDataStatMod> m_statMods = [];

    /// <summary>
    /// The list is shared with AbilityDataStatMod and with other sets loaded for the same name, so
    /// it must only be read here.
    /// </summary>
    public void Load(string objectName) => m_statMods = AbilityDataStatMod.GetStatModsByTarget(objectName);

    public float GetTotalModValue(AbilityStatModType type, ArmyStats objectStats, int abilityLevel)
    {
        var total = 0f;
        foreach (var mod in m_statMods)
        {
            // Matching modifiers add up: attack damage 200 at 0.5 and maximum health 1000 at 0.1
            // give 100 + 100 = 200. No match gives 0.
            if (mod.OutputType == type) total += GetStatValue(mod.BaseStat, objectStats) * mod.GetMultiplier(abilityLevel);
        }
        return total;
    }

    /// <summary>
    /// Stats are read at the moment of the call, so ABS_Hp follows current health. A stat not
    /// listed yields 0 and its modifier adds nothing.
    /// </summary>
    public static float GetStatValue(AbilityBaseStat stat, ArmyStats objectStats) => stat switch
    {
        ABS_AttackDamage => objectStats.BasicAttackDamage,
        ABS_CritChance => objectStats.CriticalChance,
        ABS_CritBonus => objectStats.CriticalBonus,
        ABS_Hp => objectStats.CurrentHp,
        ABS_MaxHp => objectStats.MaxHp,
        ABS_LifeSteal => objectStats.LifeSteal,
        ABS_EnergyGenRate => objectStats.EnergyGenerationRate,
        ABS_Defense => objectStats.Defense,
        ABS_Penetration => objectStats.Penetration,
        ABS_CritResistance => objectStats.CriticalResistance,
        ABS_Command => objectStats.Command,
        _ => 0,
    };

    public bool VerifyModsForPayload() =>
        m_statMods.TrueForAll(static mod => mod.OutputType is ASM_PayloadPersistTime or ASM_PayloadTickTime);

    public bool VerifyModsForBehavior() => m_statMods.TrueForAll(static mod =>
        mod.OutputType is ASM_BaseDamage or ASM_BuffStat or ASM_BuffDuration or ASM_BuffPercentAddValue);
}
