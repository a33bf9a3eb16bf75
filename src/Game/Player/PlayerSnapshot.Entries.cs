/*
 * Makes the short entries that the unit lists show. CreateUnitSelectInfo looks the unit up and
 * goes on to DescribeHeld or DescribeMissing, while artifacts have a method of their own. Null
 * means that the unit is not to be listed, and Present drops it when the lists are put together.
 * StonesOf and StateOf also serve the full descriptions, so a change to them shows in both places.
 */
namespace Quarnel;

public partial class PlayerSnapshot
{
    public UIHeroSelectInfo? GetHeroSelectInfo(string heroId) => CreateUnitSelectInfo(heroId);

    /// <summary>A unit's line in a list. Null for one that the player neither has nor can get.</summary>
    public UIHeroSelectInfo? CreateUnitSelectInfo(string id)
    {
        if (HeroMgr.GetDef(id) is not { } def) return null;
        var stones = StonesOf(id);
        // The lookup must not create the unit, or a missing one would be taken for one that the
        // player has.
        return GetUnit(id, false) is { } unit ? DescribeHeld(unit, def, stones) : DescribeMissing(id, def, stones);
    }

    /// <param name="isSummoned">False for one out of the catalogue.</param>
    public UIHeroSelectInfo? CreateArtifactSelectInfo(bool isSummoned, Artifact artifact)
    {
        if (ArtifactMgr.GetArtifactDef(artifact.name) is not { } def) return null;
        var stones = StonesOf(artifact.name);
        // Measured against the design's default star; an artifact that the player already has
        // cannot be summoned again.
        var canBeSummoned = !isSummoned && stones >= HeroMgr.GetStarSummonNeed(def.defaultStar);
        return new()
        {
            id = ArtifactMgr.GetNameId(artifact),
            icon = def.icon,
            rarity = def.rarity,
            element = def.ownerDef?.element ?? default,
            level = artifact.level,
            starRating = artifact.star,
            like = artifact.like,
            heroState = isSummoned ? HeroState.HERO_STATE_READY : StateOf(canBeSummoned),
            CanBeSummoned = canBeSummoned,
            stoneCurrent = stones,
            isArtifact = true,
            power = ArtifactMgr.EvaluateArtifactPower(artifact),
            totalExp = artifact.exp,
        };
    }

    /// <summary>
    /// The id is that of a unit's design, not of the stone. No owner or no such item counts as 0.
    /// </summary>
    int StonesOf(string id) => owner?.GetItem(ItemMgr.GetStoneId(id))?.number ?? 0;

    static UIHeroSelectInfo? DescribeHeld(Hero unit, HeroDef def, int stones)
    {
        var info = unit.info;
        // An inactive unit gets no entry, even if it has stones.
        if (info.state == HeroState.HERO_STATE_INACTIVE) return null;
        var hasBetterArtifact = ArtifactMgr.HasBetterArtifact(info.id);
        // A ready unit is never summonable and a statue always is; in other states the stones must
        // reach the need of the design's default star. The state itself is passed on unchanged.
        return new()
        {
            id = info.id,
            icon = def.GetPortrait(info.skinSlot),
            rarity = def.rarity,
            element = def.element,
            unitClass = def.unitClass,
            totalExp = info.exp,
            awakeningType = unit.Awakenings is not null ? info.awakening!.selected : "",
            level = info.level,
            starRating = info.star,
            heroState = info.state,
            like = info.like,
            stoneCurrent = stones,
            CanBeSummoned = info.state switch
            {
                HeroState.HERO_STATE_READY => false,
                HeroState.HERO_STATE_STATUE => true,
                _ => stones >= HeroMgr.GetStarSummonNeed(def.defaultStarRating),
            },
            awakenInProgress = AwakeningMgr.IsInAwakeningTrialProgress(info.id),
            power = info.power,
            hasBetterArtifact = hasBetterArtifact,
            notice = hasBetterArtifact,
        };
    }

    UIHeroSelectInfo? DescribeMissing(string id, HeroDef def, int stones)
    {
        // One stone is enough to be listed. Without any, the unit shows only if MiniBossMgr says
        // that it can be in the citadel.
        if (stones < 1 && !MiniBossMgr.Instance.CanInCitadel(def.id, def.inCitadel)) return null;
        var canBeSummoned = stones >= HeroMgr.GetStarSummonNeed(def.defaultStarRating);
        // There is no unit to read from, so level, star and portrait are those of a new one. Only
        // the power is taken from a unit that GetUnit may create for it. If summoning takes 10
        // stones, 9 give INACTIVE and 10 give STATUE.
        return new()
        {
            id = id,
            power = GetUnit(id, true)?.info.power ?? 0,
            icon = def.GetPortrait(0),
            rarity = def.rarity,
            element = def.element,
            unitClass = def.unitClass,
            level = 1,
            starRating = def.defaultStarRating,
            stoneCurrent = stones,
            CanBeSummoned = canBeSummoned,
            heroState = StateOf(canBeSummoned),
        };
    }

    static HeroState StateOf(bool canBeSummoned) => canBeSummoned ? HeroState.HERO_STATE_STATUE : HeroState.HERO_STATE_INACTIVE;
}
