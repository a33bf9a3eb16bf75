/*
 * Describes a newly gained unit for the view that presents it. SetDefInfo fills it from a hero
 * definition and SetArtifactDef from an artifact definition. Both overwrite star and model with
 * the definition's defaults, so other values must be set after them. The Is properties are worked
 * out at each reading from unitClass, unitType and towerRankUpInfo, and so hold once these are
 * set.
 */
namespace Quarnel;

/// <summary>A unit that the player just got: summoned, from a chest, or awakened.</summary>
public sealed class UIHeroSummonedInfo
{
    public string id = "", name = "";
    public UnitType unitType;
    public UnitClass unitClass;
    public UnitType spellType;
    public string model = "", awakeningType = "", leftModel = "", rightModel = "";
    public int star;
    public bool statue;          // unlocked, not summoned yet
    public bool towerRankExp;
    public bool chestRelic;      // the player had it: the chest gave its stones
    public bool towerUpgraded;
    public UIGameThingInfo? itemStone;
    public UIRankPromotedInfo? towerRankUpInfo;
    public UIRankUpExpInfo? towerExpInfo;
    public Element element;
    public Rarity Rarity;
    public string iconRarity = "", locTagRarityDesc = "";
    public bool isAwakening;
    public MemHero? oldHero, newHero;
    public string modelFx = "", profession = "";
    public bool isRarity;        // of the highest rarity

    public bool IsHero => unitClass == UnitClass.HERO;
    public bool IsTroop => unitClass == UnitClass.TROOP;
    public bool IsStructure => unitClass == UnitClass.STRUCTURE;
    public bool IsSpell => unitClass == UnitClass.SPELL;
    public bool IsArtifact => unitClass == UnitClass.ARTIFACT;
    public bool IsTrap => IsStructure && unitType == UnitType.UNIT_TRAP;
    public bool IsTower => IsStructure && unitType == UnitType.UNIT_TOWER;
    /// <summary>
    /// Traps are left out although they are structures too, and so are spells.
    /// </summary>
    public bool IsAuxiliary => IsTower || IsTroop;
    public bool IsTowerRankUp => towerRankUpInfo is not null;

    public void SetDefInfo(HeroDef? heroDef)
    {
        // A null definition leaves the values as they were.
        if (heroDef is null) return;
        name = heroDef.DisplayName;
        unitType = heroDef.type;
        unitClass = heroDef.unitClass;
        Rarity = heroDef.rarity;
        element = heroDef.element;
        star = heroDef.defaultStarRating;
        iconRarity = heroDef.RarityIcon;
        locTagRarityDesc = heroDef.LocTagRarityDesc;
        // Reads star, so it has to follow the line that sets it.
        model = heroDef.GetModel(star, 0, 0);
        profession = heroDef.Profession;
        isRarity = heroDef.rarity == Rarity.SSR;
    }

    public void SetArtifactDef(ArtifactDef? artifactDef)
    {
        if (artifactDef is null) return;
        name = artifactDef.title;
        star = artifactDef.defaultStar;
        model = artifactDef.model;
        Rarity = artifactDef.rarity;
        // An artifact takes its element from its hero. When that hero is not found, element keeps
        // its earlier value.
        if (HeroMgr.GetDef(artifactDef.heroId) is { } bearer) element = bearer.element;
        iconRarity = UIUtility.GetRarityIcon(artifactDef.rarity);
        // IsArtifact tests the class alone, so unitType is left untouched here.
        unitClass = UnitClass.ARTIFACT;
        isRarity = artifactDef.rarity == Rarity.SSR;
        // Artifacts share one localized text here, where a hero has the profession of his
        // definition.
        profession = UIUtility.GetLocal("ARTIFACT/ARTIFACT");
    }
}
