/*
 * Sums the growth that a named object gains with its level. Load fetches the modifiers,
 * GetTotalGrowthValue adds up those for one stat, and the Verify methods check that the stats suit
 * the kind of owner.
 */
using static net.quarnel.proto.AbilityGrowthStat;

namespace Quarnel;

/// <summary>All growth of one payload, behaviour or stat modifier.</summary>
public sealed class AbilityGrowthModSet
{
    List<AbilityDataGrowthMod> m_growthMods = [];

    public void Load(string objectName) => m_growthMods = AbilityDataGrowthMod.GetGrowthMods(objectName);

    /// <param name="resultBaseValue">What growth in percent is a share of.</param>
    public float GetTotalGrowthValue(AbilityGrowthStat stat, int level, float resultBaseValue = 0)
    {
        var total = 0f;
        foreach (var mod in m_growthMods)
        {
            if (mod.OutputStat == stat) total += mod.GetGrowthAtLevel(level);
        }
        // Percent growth becomes an absolute amount: a total of 15 on a base of 200 gives 30. With
        // the default base of 0 it gives 0, so callers must pass the base for this stat.
        return stat == AGS_PercentAddValue ? total * resultBaseValue * 0.01f : total;
    }

    /// <summary>
    /// True for an empty set. The check only reports; unsuitable modifiers stay in the list.
    /// </summary>
    public bool VerifyModsForPayload() => m_growthMods.TrueForAll(static mod =>
        mod.OutputStat is AGS_TargetLength or AGS_TargetWidth or AGS_TargetRadius or AGS_PayloadPersistTime or AGS_TickTime);

    public bool VerifyModsForBehavior() => m_growthMods.TrueForAll(static mod =>
        mod.OutputStat is AGS_AddValue or AGS_PercentAddValue or AGS_BuffPercentAddValue or AGS_BuffDuration or AGS_ProcTriggerAddValue);

    public bool VerifyModsForStatMod() => m_growthMods.TrueForAll(static mod => mod.OutputStat == AGS_StatMod);
}
