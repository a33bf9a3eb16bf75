namespace Quarnel;

public sealed partial class HeroMgr
{
    public static HeroDef? GetDef(string? id) => null;

    public static string GetDefIdFromHeroId(string heroId) => heroId;

    public static HeroRarityDef? GetRarityDef(Rarity rarity) => null;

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

    public static HeroStatsDef? GetStatsDef(string name) => null;

    public static Hero? GetUnit(string id, bool create) => null;

    public static string? GetUserIdFromHeroId(string heroId) => heroId.IndexOf('@') is var at and > 0 && at < heroId.Length - 1 ? heroId[(at + 1)..] : null;

    public static HeroRaceInfo? GetHeroRaceInfo(string raceId) => null;

    public static HeroSkinDef? GetSkinDef(string skinId) => null;

    public static AbilityInfo? GetAbilityInfo(MemHero unit, int slot) => unit.abilities.Find(ability => ability.slot == slot);

    public static int GetAbilityLevel(MemHero unit, int slot) => GetAbilityInfo(unit, slot)?.level ?? 0;

    public static HeroStatsState GetHeroStats(string id, int level, int star, List<Rune>? runes, Artifact? artifact, TroopTacticsData? tactics) => new();

    public static UIHeroItemDetailInfo? GetAuxiliaryDetail(string unitId) => null;

    public static float CalculateDPS(float attackDamage, float attackSpeed) => 0;
}
