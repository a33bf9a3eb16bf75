/*
 * Reckons a multiplier for a unit's power from its runes and tactics. Factor starts at 1, adds a
 * share for the attributes of each piece and then a bonus for complete sets, both weighed by what
 * the stat is worth to the unit's role. Of gives the attribute share of one tactic alone, by which
 * tactics can be ranked.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What runes and tactics add to a unit's power, reckoned as the client does for the player's own units.</summary>
static class GearPower
{
    const double SHARE_OF_ATTRIBUTE = 0.03125 / 48, SMALL_SET = 0.02, LARGE_SET = 0.04;

    /// <summary>1 for a unit that has none.</summary>
    public static double Factor(MemHero unit)
    {
        var role = Growth.Definition(unit.id)["Specialization"];
        var factor = 1 + unit.runes.Sum(rune => Attributes(role, rune.attrs, rune.attach, rune.star));
        foreach (var pieces in unit.runes.GroupBy(rune => rune.setSerial))
            factor += SetBonus(role, Design.Row("RuneSetDef", pieces.Key.ToString(), "Serial Number"), pieces.Count());

        if (unit.tacticsData is not { } data || Design.Find("TacticsSetDef", data.selectedTactics) is not { } type) return factor;
        factor += data.tactics.Sum(tactic => Attributes(role, tactic.attrs, tactic.attach, tactic.star));
        return factor + SetBonus(role, type, data.tactics.Count + 1);      // the chosen type counts as one piece
    }

    public static double Of(Tactics tactic, MemHero unit) => Attributes(Growth.Definition(unit.id)["Specialization"], tactic.attrs, tactic.attach, tactic.star);

    /// <summary>
    /// Counts the first attach + 1 attributes. One attribute of quantity 48 and worth 1, on a piece
    /// of one star, gives 48 * 0.03125 / 48 * 2 = 0.0625.
    /// </summary>
    static double Attributes(string role, List<RuneAttr> attributes, int attach, int star) =>
        attributes.Take(attach + 1).Sum(one => one.qty * Worth(role, Charms.NameOf(one))) * SHARE_OF_ATTRIBUTE * (star + 1);

    static double SetBonus(string role, SheetRow set, int pieces)
    {
        // Whole division counts complete sets only: five pieces of a set of two give 2 * 0.02 =
        // 0.04 before the worth. A set of three earns nothing.
        var needed = set.Int("Set Bonus Require");
        var bonus = needed switch { 1 or 2 => SMALL_SET, >= 4 => LARGE_SET, _ => 0 };
        return pieces / Math.Max(needed, 1) * bonus * Worth(role, set["Set Bonus"]);
    }

    /// <summary>
    /// Another role, or a stat without a row, weighs 1.
    /// </summary>
    static double Worth(string role, string stat) =>
        role is "Tank" or "Dps" or "Balanced" && Design.Find("HeroRunePower", stat) is { } row ? row.Float(role) : 1;
}
