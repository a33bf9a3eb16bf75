/*
 * Extends the list entry with texts and models for detailed tips. UITroopItemDetailInfo adds
 * rarity and evolving to the common base, UIUnitItemDetailInfo builds on that, and
 * UIUnitGlobalItemDetailInfo branches straight from the base. They inherit defId and initLevel,
 * which need id, isArtifact and starRating to be set.
 */
namespace Quarnel;

/// <summary>A troop, tower or artifact in detail, for tips.</summary>
public class UIHeroItemDetailInfo : UIHeroSelectInfo
{
    public string name = "";
    public int curExp, maxExp, rankExp, rankMaxExp;
    public string model = "", rangeModel = "", meleeModel = "", torsoModel = "";
    /// <summary>
    /// Each may be null, so a view must check before showing it.
    /// </summary>
    public UIHeroAbilityInfo? basicSkill, specialSkill, synergySkill;
    public string descTag = "", mainStats = "", mainStatsNextLevel = "", mainStatsNextStar = "";
    public string abilityDesc = "", abilityDescNextLevel = "", abilityDescNextStar = "", synergyAbilityDesc = "",
        randomAbilityDesc = "", specialAbillityDesc = "";
}

public class UITroopItemDetailInfo : UIHeroItemDetailInfo
{
    public string iconRarity = "", iconRace = "", locTagRarityDesc = "", Race = "", abilityName = "";
    public bool canEvolve;
    public int evolveCurrent, evolveMax;
    public bool doRedDot;
}

public sealed class UIUnitItemDetailInfo : UITroopItemDetailInfo
{
    public UnitType unitType;
    public bool showAdd, isLock;
}

public sealed class UIUnitGlobalItemDetailInfo : UIHeroItemDetailInfo
{
    public UnitType unitType;
    public string qualityIcon = "";
}
