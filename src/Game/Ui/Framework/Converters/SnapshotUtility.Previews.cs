/*
 * Builds what a unit's preview panel shows. GetHeroPreviewInfo first fills everything that the
 * design definition alone can give, then, if HeroMgr yields a unit, refines the model, abilities
 * and description from it. AbilitiesOf supplies the ability rows, with levels taken from the
 * caller.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    /// <summary>A unit to look at, owned or not.</summary>
    /// <param name="star">0 = as it comes by design.</param>
    public static UIHeroPreviewInfo? GetHeroPreviewInfo(string id, int star = 0, int[]? abilityLevels = null)
    {
        if (HeroMgr.GetDef(id) is not { } def) return null;
        // Any star below 1 counts as not given, negative ones included.
        if (star < 1) star = def.defaultStarRating;
        var preview = new UIHeroPreviewInfo
        {
            id = id, star = star, iconRarity = def.RarityIcon, name = def.DisplayName, element = def.element, model = def.GetModel(star, 0, 0), story = def.Story,
            profession = def.Profession, description = UIUtility.GetLocal(def.Description), unitClass = def.unitClass, unitType = def.type, iconRace = RaceIcon(def),
            title = PreviewTitle(def.unitClass),
        };
        // Without a unit the answer keeps skin 0 and the plain description, and its abilities are
        // not filled in here.
        if (HeroMgr.GetUnit(id, true) is not { } unit) return preview;
        // The model is chosen again because the skin is known only now; the star is still the one
        // asked for, not the unit's own.
        preview.model = def.GetModel(star, unit.info.skinSlot, 0);
        preview.abilities = AbilitiesOf(def, unit, abilityLevels);
        // Structures and spells get their text for the unit's level in place of the plain one.
        if (def.unitClass is UnitClass.STRUCTURE or UnitClass.SPELL) preview.description = Localised(def.Description, unit.info.level, new(unit, 0));
        return preview;
    }

    static string PreviewTitle(UnitClass unitClass) =>
        unitClass is UnitClass.HERO or UnitClass.TROOP or UnitClass.STRUCTURE or UnitClass.SPELL ? $"{unitClass}/PREVIEW" : "";

    /// <summary>Only towers show their plain attack.</summary>
    static List<UIHeroAbilityInfo> AbilitiesOf(HeroDef def, Hero unit, int[]? levels)
    {
        var shown = new List<UIHeroAbilityInfo>();
        for (var i = 0; i < unit.info.abilities.Count; i++)
        {
            var slot = unit.info.abilities[i].slot;
            if (slot == 1 && def.type != UnitType.UNIT_TOWER || CreatAbilityInfo(unit, slot) is not { } ability) continue;
            // Levels go by place in the ability list, one behind: with levels 3 and 5, the second
            // ability gets 3 and the third gets 5. The first looks up index -1 and gets 0, as does
            // any place beyond the array. Skipped abilities still use up their place.
            ability.level = levels?.ElementAtOrDefault(i - 1) ?? 0;
            shown.Add(ability);
        }
        return shown;
    }
}
