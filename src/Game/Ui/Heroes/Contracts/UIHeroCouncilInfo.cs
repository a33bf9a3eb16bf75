/*
 * Describes units for the lists that ICouncilInfoProvider returns. The base class holds what both
 * kinds share; the unlocked kind adds experience, equipment and awakening, and the locked kind
 * adds the stones and marks that bear on summoning.
 */
namespace Quarnel;

/// <summary>A unit in the lists of the hero council.</summary>
public abstract class UIHeroCouncilInfo
{
    public string id = "", name = "", heroProfession = "";
    public int level, starRating;
    public UnitType unitType;
    public UnitClass unitClass;
    public string icon = "";
    public Rarity rarity;
    public string iconRarity = "", iconRace = "";
    public int power;

    /// <summary>
    /// Structures, spells and artifacts answer false.
    /// </summary>
    public bool UseHeroIcon => unitClass is UnitClass.HERO or UnitClass.TROOP;
}

public sealed class UIHeroCouncilInfoUnlocked : UIHeroCouncilInfo
{
    public int expCurrent, expMax;
    public List<UIHeroEquipSlotInfo> equipments = [];
    public string awakeningType = "";
    public int shardCount;
    public string scroll = "", selectedAbility = "";
    public UIHeroAwakenState state;
    public int stoneCurrent, stoneRequired;
}

public sealed class UIHeroCouncilInfoLocked : UIHeroCouncilInfo
{
    public int stoneCurrent, stoneRequired;
    public bool hasRaceStone, CanBeSummoned;
}
