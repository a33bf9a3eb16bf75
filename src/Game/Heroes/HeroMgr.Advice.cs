/*
 * Answers whether a unit could gain a star, a level, an ability level, a rune or a tactic right
 * now. The checks only read the unit, its design and the local player, and give false when one
 * they need is missing.
 */
namespace Quarnel;

/// <summary>What could make a unit stronger; a lost battle's advice rests on it.</summary>
public sealed partial class HeroMgr
{
    const int RUNE_SLOTS = 6, TACTICS_SLOTS = 3;

    /// <summary>
    /// A star needs the full level of the present one: if star 3 allows level 30, a unit at 29 has
    /// to wait.
    /// </summary>
    public bool CanStarUp(string heroId) =>
        GetMemHero(heroId) is { } unit && unit.star < UnitMaxStar && unit.level >= GetStarInfo(unit.star).maxLevel;

    public bool CanLevelUpWithElixirs(string heroId)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || GetDef(heroId) is not { } def) return false;
        if (player.GetItemListByTag(GetXpItemTag(def.unitClass), true).Count == 0 || GetMemHero(heroId) is not { } unit) return false;
        // The lower cap wins: with 40 from the player's level and 30 from the star, a unit at
        // level 30 is finished.
        return unit.level < Math.Min(PlayerMgr.GetLevelStaticInfo(player.level).unitLevelCap, GetStarInfo(unit.star).maxLevel);
    }

    public bool CanAbilityUp(string heroId)
    {
        if (GetDef(heroId) is not { } def || GetMemHero(heroId) is not { } unit) return false;
        foreach (var ability in unit.abilities)
            if (HeroDef.IsAbilityCanShow((AbilitySlot)ability.slot, def.type) && ability.ability != "" && ability.level < MaxLevelOf(ability.ability)) return true;
        return false;
    }

    public bool CanEmployDifferentRunes(string heroId) =>
        GetUnitClass(heroId) == UnitClass.HERO && GetMemHero(heroId) is { } unit
        && unit.runes.Count < RUNE_SLOTS && PlayerMgr.GetLocalPlayer() is { IsRuneLocked: false, Runes.Count: > 0 };

    /// <summary>
    /// One free tactics slot is enough, and so is having none selected. Without a local player the
    /// count is null, and the comparison gives false.
    /// </summary>
    public bool CanEmployDifferentTactics(string heroId) =>
        GetUnitClass(heroId) == UnitClass.TROOP && GetMemHero(heroId)?.tacticsData is { } data
        && PlayerMgr.GetLocalPlayer()?.Tactics.Count > 0 && (data.selectedTactics == "" || data.tactics.Count < TACTICS_SLOTS);
}
