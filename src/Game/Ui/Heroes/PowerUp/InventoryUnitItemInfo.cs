/*
 * Gathers what the power-up lists show of one candidate, from a unit's selection entry or from an
 * artifact. The constructors copy the plain values and work out the power once, while frame,
 * experience and ability level are looked up again on each read through the id or level.
 */
namespace Quarnel;

/// <summary>A unit or artifact that could give its Spark to another.</summary>
public sealed class InventoryUnitItemInfo
{
    public string id, name;
    public int star;
    public Rarity rarity;
    public int level;
    public string icon;
    public int power;
    public bool isArtifact, like;
    /// <summary>
    /// Neither constructor sets this. Whoever builds the list has to fill it in before IsBusy tells
    /// anything about the candidate.
    /// </summary>
    public UnitOnUseState state;
    public UnitClass unitClass;

    public InventoryUnitItemInfo(UIHeroSelectInfo unit)
    {
        id = unit.id;
        name = HeroMgr.GetDef(id)?.DisplayName ?? "";
        star = unit.starRating;
        rarity = unit.rarity;
        level = unit.level;
        icon = unit.icon;
        // The entry itself carries no power, so it is worked out from the owned hero; 0 if there
        // is none with this id.
        power = HeroMgr.GetMemHero(id) is { } owned ? UnitPower.EvaluateHeroPower(owned) : 0;
        like = unit.like;
        unitClass = unit.unitClass;
    }

    public InventoryUnitItemInfo(Artifact artifact)
    {
        var def = ArtifactMgr.GetArtifactDef(artifact.name);
        id = ArtifactMgr.GetNameId(artifact);
        name = def?.title ?? "";
        star = artifact.star;
        // Without a definition the artifact is still listed, as an N with no name or icon.
        rarity = def?.rarity ?? Rarity.N;
        level = artifact.level;
        icon = def?.icon ?? "";
        power = ArtifactMgr.EvaluateArtifactPower(artifact);
        isArtifact = true;
        like = artifact.like;
        unitClass = UnitClass.ARTIFACT;
    }

    public string frameName => UIUtility.GetRartiyFrameName(id);
    /// <summary>What it is worth to another.</summary>
    public int exp => HeroMgr.GetPowerUpXp(level);
    public int abilityLevel => InventoryInfoStruct.AbilityLevelOf(id);
    public bool IsBusy => state != UnitOnUseState.UnitState_Valid;
}
