/*
 * Turns a unit or an artifact into one flat set of fields, so that the power-up screens can treat
 * both alike. An artifact, whether given directly or found through a UIHeroInfo, is read by
 * Describe; a unit is copied from the UIHeroInfo and completed from its definition. The fields are
 * filled once, on construction, and do not follow later changes of the source. Level limits, costs
 * and kind are worked out from those fields whenever they are read.
 */
namespace Quarnel;

/// <summary>The unit or artifact that is to grow.</summary>
public sealed class InventoryInfoStruct
{
    public int star;
    public string id = "", name = "";
    /// <summary>Inside its level.</summary>
    public int expCurrent;
    public int levelCurrent;
    /// <summary>A unit's are the hero screen's own records.</summary>
    public List<UIHeroAbilityInfo> abilities = [];
    public int defaultStar;
    public string icon = "";
    public Rarity rarity;
    public Element element;
    public UnitClass unitClass;
    public bool isArtifact;
    public string defId = "";
    public int power;

    public InventoryInfoStruct(UIHeroInfo info)
    {
        if (info.isArtifact && ArtifactMgr.GetArtifactByNameId(info.id) is { } artifact)
        {
            Describe(artifact);
            return;
        }

        star = info.star;
        id = info.id;
        name = info.name;
        expCurrent = info.expCurrent;
        levelCurrent = info.levelCurrent;
        abilities = info.abilities;
        icon = info.icon;
        rarity = info.rarity;
        power = info.powerValue;
        // Without a definition the fields below keep their defaults, so defId stays empty and
        // defaultStar 0.
        if (HeroMgr.GetDef(id) is not { } def) return;
        defaultStar = def.defaultStarRating;
        element = def.element;
        unitClass = def.unitClass;
        defId = def.id;
    }

    public InventoryInfoStruct(Artifact artifact) => Describe(artifact);

    public int maxLevel => HeroMgr.GetStarInfo(star).maxLevel;
    /// <summary>
    /// At HeroMgr.UnitMaxStar there is no further star to look up, so the answer is 0 and not a
    /// level.
    /// </summary>
    public int nextStarMaxLv => star < HeroMgr.UnitMaxStar ? HeroMgr.GetStarInfo(star + 1).maxLevel : 0;

    /// <summary>The marks in which its stars are paid.</summary>
    public ResourceType Marks => GlobalConfig.TransResourceType(element);
    public int StarCost => HeroMgr.GetEvolveCost(star, unitClass);

    /// <summary>One of its own kind makes its abilities better.</summary>
    public bool IsKindOf(string otherId) =>
        defId == (isArtifact ? ArtifactMgr.GetNameByNameId(otherId) : HeroMgr.GetDefIdFromHeroId(otherId));

    /// <summary>The levels that a unit or artifact gives to one of its kind.</summary>
    public static int AbilityLevelOf(string id) => HeroMgr.GetMemHero(id) is { } unit
        ? HeroMgr.GetUnitMainAbility(unit)?.level ?? 0
        : ArtifactMgr.GetArtifact(id)?.abilityLevel ?? 0;

    /// <summary>
    /// Writes into whatever picture and frame the host owns; unitClass decides the look of both, so
    /// artifacts need no branch here.
    /// </summary>
    public void ShowOn(Picture? picture, Node? frame)
    {
        UIUtility.SetRarityFrame(frame, rarity, unitClass);
        UIUtility.SetImage(picture, icon);
        UIUtility.SetUnitIconGray(picture, 0, unitClass);
    }

    void Describe(Artifact artifact)
    {
        isArtifact = true;
        unitClass = UnitClass.ARTIFACT;
        star = artifact.star;
        id = ArtifactMgr.GetNameId(artifact);
        defId = artifact.name;
        levelCurrent = artifact.level;
        // The artifact's exp counts from its very beginning, so the total for its level is taken
        // off. With 620 in all and 500 needed for the level, 120 remain.
        expCurrent = artifact.exp - HeroMgr.GetTotalXpFromLevel(artifact.level);
        power = ArtifactMgr.EvaluateArtifactPower(artifact);
        // What comes from the artifact itself is already set by now; without a definition, name
        // and icon stay empty and abilities an empty list.
        if (ArtifactMgr.GetArtifactDef(artifact.name) is not { } def) return;
        name = def.title;
        icon = def.icon;
        rarity = def.rarity;
        defaultStar = def.defaultStar;
        // An artifact takes the element of the hero it belongs to, and through it the marks in
        // which its stars are paid.
        element = def.ownerDef?.element ?? Element.NULL;
        abilities = [SnapshotUtility.CreatAbilityInfo(def.ability, artifact.abilityLevel, artifact)];
    }
}
