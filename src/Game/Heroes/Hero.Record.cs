/*
 * Gives each Hero a record of its own, so that a change to it doesn't reach the registered one and
 * HeroMgr.UpdateUnit has two states to compare. Copy(MemHero) walks down through the overloads for
 * runes, awakening and tactics, and fills new lists in the same order. Fields are copied by name,
 * so one added to a record type must be added here too, or the copy loses it.
 */
namespace Quarnel;

public sealed partial class Hero
{
    /// <summary>Shares the artifact and the runes' attributes with the given record, nothing else.</summary>
    static MemHero Copy(MemHero from)
    {
        var copy = new MemHero
        {
            id = from.id, level = from.level, star = from.star, exp = from.exp, state = from.state, like = from.like, skinSlot = from.skinSlot,
            artifact = from.artifact, awakening = Copy(from.awakening), tacticsData = Copy(from.tacticsData),
        };
        foreach (var ability in from.abilities) copy.abilities.Add(new() { ability = ability.ability, level = ability.level, slot = ability.slot });
        foreach (var rune in from.runes) copy.runes.Add(Copy(rune));
        // A power below 1 counts as not yet worked out and is evaluated from the source record,
        // which keeps its own value.
        copy.power = from.power >= 1 ? from.power : UnitPower.EvaluateHeroPower(from);
        return copy;
    }

    static Rune Copy(Rune from)
    {
        var copy = new Rune
        {
            id = from.id, setSerial = from.setSerial, slot = from.slot, star = from.star, attach = from.attach, colorRank = from.colorRank,
            bornAttach = from.bornAttach, soulBind = from.soulBind,
        };
        // The list is new but the attributes in it are the same: adding or removing one stays
        // private, editing one shows in both records.
        copy.attrs.AddRange(from.attrs);
        copy.bindQtys.AddRange(from.bindQtys);
        return copy;
    }

    static AwakeningData? Copy(AwakeningData? from)
    {
        if (from is null) return null;
        var copy = new AwakeningData();
        copy.awakenings.AddRange(from.awakenings);
        // Copied only if specified, so an unset choice stays unset; Hero.AwakeningSelected then
        // falls back to the first type reached.
        if (from.selectedSpecified) copy.selected = from.selected;
        return copy;
    }

    static TroopTacticsData? Copy(TroopTacticsData? from)
    {
        if (from is null) return null;
        var copy = new TroopTacticsData();
        if (from.selectedTacticsSpecified) copy.selectedTactics = from.selectedTactics;
        foreach (var tactics in from.tactics) copy.tactics.Add(Copy(tactics));
        return copy;
    }

    static Tactics Copy(Tactics from)
    {
        var copy = new Tactics { id = from.id, setSerial = from.setSerial, colorRank = from.colorRank, star = from.star, attach = from.attach };
        if (from.bornAttachSpecified) copy.bornAttach = from.bornAttach;
        // Unlike a rune's, these attributes are copied one by one and can be edited freely in the
        // copy.
        foreach (var attr in from.attrs)
            copy.attrs.Add(new() { index = attr.index, isPercent = attr.isPercent, attrSerial = attr.attrSerial, qty = attr.qty });
        return copy;
    }
}
