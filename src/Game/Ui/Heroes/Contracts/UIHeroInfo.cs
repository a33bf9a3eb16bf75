/*
 * Gathers what the hero screen shows of one unit, as IHeroInfoProvider.CurrentUnit hands it out.
 * One type serves heroes, troops, structures and artifacts, so artifact, raceInfo and tacticsData
 * may be null. UIHeroAwakening takes just the id from it and looks up the rest.
 */
namespace Quarnel;

/// <summary>The unit that the hero screen shows.</summary>
public sealed class UIHeroInfo
{
    public string id = "", name = "";
    public string model = "";  // for the unit's star and skin
    public string bindTroopModel = "", awakeningType = "", icon = "", roleIcon = "", preamble = "", story = "", profession = "",
        description = "";
    public bool isArtifact;
    public UnitClass unitClass;
    public UnitType unitType;
    public int skinSlot, star, levelCurrent, levelMax, expCurrent, expMax, troopMax, attack, defense;
    public int evolveCurrent, evolveMax;  // stones held, and needed for the next star
    public Artifact? artifact;
    public int powerValue;
    public bool canEvolve;
    public HeroState heroState;
    public Element element;
    public bool canSummon;
    public Rarity rarity;
    public string iconRarity = "", locTagRarityDesc = "";
    public bool like;
    public List<UIHeroAbilityInfo> abilities = [];
    public List<UIHeroEquipSlotInfo> equipments = [];
    public List<UIHeroStatEntry> stats = [];
    public UIHeroRaceInfo? raceInfo;
    public TroopTacticsData? tacticsData;

    /// <summary>
    /// The &amp;&amp; binds tighter than the ||, so unitType matters for structures alone: a
    /// UNIT_TOWER gives true, a UNIT_TRAP false.
    /// </summary>
    public bool showStatRate => unitClass is UnitClass.HERO or UnitClass.TROOP or UnitClass.ARTIFACT
        || unitClass == UnitClass.STRUCTURE && unitType == UnitType.UNIT_TOWER;
}
