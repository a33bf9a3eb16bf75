/*
 * Finds and raises the abilities in a unit's record. Lookups go by slot number through
 * GetAbilityInfo, and the raising methods write straight into the record they are given, without
 * telling the manager.
 */
using System.Collections.Immutable;

namespace Quarnel;

public sealed partial class HeroMgr
{
    /// <summary>
    /// The order counts: GetUnitMainAbility returns the first of these slots that the unit has.
    /// </summary>
    static readonly ImmutableArray<AbilitySlot> MAIN_SLOTS = [AbilitySlot.AS_Default, AbilitySlot.AS_Active, AbilitySlot.AS_Passive];

    public static AbilityInfo? GetAbilityInfo(MemHero unit, int slot)
    {
        // Null entries are passed over, since a null slot equals no number.
        foreach (var ability in unit.abilities) if (ability?.slot == slot) return ability;
        return null;
    }

    public static int GetAbilityLevel(MemHero unit, int slot) => GetAbilityInfo(unit, slot)?.level ?? 0;

    public static AbilityInfo? GetUnitMainAbility(MemHero unit)
    {
        foreach (var slot in MAIN_SLOTS) if (GetAbilityInfo(unit, (int)slot) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Sets the level as given, without a cap; false means that the unit has no such slot.
    /// </summary>
    public static bool SetAbilityLevelUp(MemHero unit, int slot, int level)
    {
        if (GetAbilityInfo(unit, slot) is not { } ability) return false;
        ability.level = level;
        return true;
    }

    /// <summary>Raises all main abilities, none above its highest level.</summary>
    public static MemHero SetAbilityLevelUp(MemHero info, int abilityUpCount)
    {
        var def = GetDef(info.id);
        // A slot is raised only if the design names an ability for it and the unit has it. Level 4
        // raised by 3 with a highest level of 5 ends at 5.
        foreach (var slot in MAIN_SLOTS)
            if (def?.GetAbility((int)slot) is { Length: > 0 } name && GetAbilityInfo(info, (int)slot) is { } ability)
                ability.level = Math.Min(ability.level + abilityUpCount, MaxLevelOf(name));
        return info;
    }

    /// <summary>
    /// An ability without data counts as 0, so CanAbilityUp does not offer it.
    /// </summary>
    static int MaxLevelOf(string? ability) => AbilityData.GetAbilityData(ability)?.MaxLevel ?? 0;
}
