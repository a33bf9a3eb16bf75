/*
 * Gathers what a unit can do in battle into one list, its own abilities first and then one source
 * after another. Lineup.Fighter calls it with the unit's copy and stores the result beside it.
 * Each source yields nothing when its condition fails, so a bare unit passes through without
 * error. A null owner, as for enemies and lent heroes, shuts off the command default and the
 * element tree, while worn things still count.
 */
using static net.quarnel.proto.AbilitySlot;

namespace Quarnel.Realm;

/// <summary>The abilities that a unit brings into a battle: its own, and those of all that it wears and that its owner has learnt.</summary>
static class FighterAbilities
{
    public static IEnumerable<AbilityInfo> Of(MemHero unit, Player? owner) =>
    [
        .. unit.abilities,
        .. Command(unit, owner),
        .. Artifact(unit),
        .. Tactics(unit),
        .. Awakening(unit),
        .. Kinship(unit, owner),
        .. InSlots(AS_Rune1, AS_Rune3, RuneSets(unit)),
        .. InSlots(AS_Element1, AS_Element10, ElementTree(unit, owner)),
    ];

    /// <summary>A player's unit that has drawn none from its pool knows the first; an enemy knows only what its row says.</summary>
    static IEnumerable<AbilityInfo> Command(MemHero unit, Player? owner)
    {
        if (owner is null || unit.abilities.Exists(ability => ability.slot == (int)AS_Command)) yield break;
        if (Growth.Definition(unit.id).List("CommandAbilityPool") is [var first, ..]) yield return Ability(first, 1, AS_Command);
    }

    static IEnumerable<AbilityInfo> Artifact(MemHero unit)
    {
        // The level is that of the artifact's ability, not of the artifact itself.
        if (unit.artifact is { } worn && Design.Find("ArtifactDef", worn.name)?["Ability"] is { Length: > 0 } name)
            yield return Ability(name, worn.abilityLevel, AS_Artifact);
    }

    static IEnumerable<AbilityInfo> Tactics(MemHero unit)
    {
        if (unit.tacticsData is not { } data || Design.Find("TacticsSetDef", data.selectedTactics) is not { } set) yield break;
        // The chosen set works even with no matching piece worn: none gives level 1, three give
        // level 4.
        var worn = data.tactics.Count(tactics => tactics.setSerial == set.Int("Serial Number"));
        if (set.Bool("IsAbility")) yield return Ability(set["Set Bonus"], worn + 1, AS_Tactic);
    }

    static IEnumerable<AbilityInfo> Awakening(MemHero unit)
    {
        if (unit.awakening is not { selected: { Length: > 0 } type }) yield break;
        var kind = Growth.KindOf(unit.id);
        // A row fits by hero or by boss, and the first fit in table order wins.
        var found = Design.Rows("Awakening")
            .FirstOrDefault(row => row["AwakeningType"] == type && (row["HeroId"] == kind || row["AwakenBoss"] == kind));
        if (found is not null) yield return Ability(found["AwakeningAbility"], 1, AS_Awaken);
    }

    static IEnumerable<AbilityInfo> Kinship(MemHero unit, Player? owner)
    {
        if (Design.Find("HeroRaceInfo", Growth.Definition(unit.id)["Race"]) is { } wood)
            yield return Ability(wood["Ability"], Holidays.KinshipLevel(owner, wood["Identifier"], wood.Int("Ability Level", 1)), AS_Synergy);
    }

    /// <summary>
    /// Each complete set yields its own entry at level 1. Integer division drops the rest: five
    /// runes of a set that requires two give two entries.
    /// </summary>
    static IEnumerable<(string Name, int Level)> RuneSets(MemHero unit) =>
        from set in Design.Rows("RuneSetDef")
        where set.Bool("IsAbility")
        let worn = unit.runes.Count(rune => rune.setSerial == set.Int("Serial Number"))
        from _ in Enumerable.Range(0, worn / set.Int("Set Bonus Require"))
        select (set["Set Bonus"], 1);

    /// <summary>
    /// Elements are compared as text, so the enum's names must match the design's spelling exactly.
    /// </summary>
    static IEnumerable<(string Name, int Level)> ElementTree(MemHero unit, Player? owner) =>
        from node in owner?.Data.heroArchetypeTree?.info ?? []
        where node.level > 0 && Growth.IsArmy(unit.id) && node.element.ToString() == Growth.Definition(unit.id)["Element"]
        select (node.ability, node.level);

    /// <summary>
    /// Slots are filled by position, and whatever exceeds the range is dropped silently, so the
    /// order of the source decides what stays.
    /// </summary>
    static IEnumerable<AbilityInfo> InSlots(AbilitySlot first, AbilitySlot last, IEnumerable<(string Name, int Level)> abilities) =>
        abilities.Take(last - first + 1).Select((ability, index) => Ability(ability.Name, ability.Level, first + index));

    static AbilityInfo Ability(string name, int level, AbilitySlot slot) => new() { ability = name, level = level, slot = (int)slot };
}
