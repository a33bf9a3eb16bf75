/*
 * Gives fixed answers about units: null, an empty text or list, or UC_NONE, whatever is asked.
 * Callers must therefore cope with a missing design or unit.
 */
namespace Quarnel;

public sealed partial class HeroMgr
{
    public static HeroDef? GetDef(string? id) => null;
    /// <summary>
    /// The id comes back unchanged.
    /// </summary>
    public static string GetDefIdFromHeroId(string heroId) => heroId;
    public static HeroRarityDef? GetRarityDef(Rarity rarity) => null;
    /// <summary>
    /// A new blank record each time, so maxLevel reads 0 for every star.
    /// </summary>
    public static HeroStarInfo GetStarInfo(int star) => new();

    public static void Init() => Unbuilt.Note("HeroMgr.Init");

    public static HeroDef? GetRandomDef(UnitClass unitClass) => null;

    public static UnitClass GetUnitClass(string? id) => UnitClass.UC_NONE;

    public static string GetElementLoc(Element element) => "";

    public List<Hero> ReadyHeroes => [];

    public List<Hero> ReadyTroops => [];

    public List<Hero> ReadySpell => [];

    public List<Hero> ReadyStructure => [];

    public static IReadOnlyCollection<HeroSkinDef> GetAllSkinDef => [];

    public void ReleaseFromBattleIf(long battleId) { }

    public static Hero? GetUnit(string id, bool create) => null;
}
