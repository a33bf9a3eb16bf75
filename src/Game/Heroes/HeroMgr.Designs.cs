/*
 * Reads the design tables in S: units, skins, races, rarities and stars. Ids of units are cut down
 * to their design's id in GetDef, on which many of the other lookups rest. A missing entry gives
 * null or a neutral value, and some lookups also log it, so callers must be ready for both.
 */
namespace Quarnel;

/// <summary>The design tables and what they answer.</summary>
public sealed partial class HeroMgr
{
    public static IReadOnlyCollection<HeroDef> AllHeroDef => S.m_heroDef.Values;

    public static IReadOnlyCollection<HeroSkinDef> GetAllSkinDef => S.m_heroSkinDef.Values;

    /// <summary>
    /// Stars count from 1 with one table entry each, so the table's length is the highest star.
    /// </summary>
    public static int UnitMaxStar => S.m_heroStarInfo.Length;
    /// <summary>
    /// The last star's level cap is the highest level there is; the check keeps an empty table from
    /// throwing.
    /// </summary>
    public static int UnitMaxLevel => UnitMaxStar > 0 ? S.m_heroStarInfo[^1].maxLevel : 0;
    /// <summary>
    /// Depends on the local player's level, not on any unit's star.
    /// </summary>
    public static int UnitLevelCap => PlayerMgr.GetLevelStaticInfo(PlayerMgr.LocalPlayerLevel).unitLevelCap;

    /// <summary>
    /// Takes a unit's id as well as a design's, so "knight#3" and "knight" find the same design.
    /// </summary>
    public static HeroDef? GetDef(string? id) => S.m_heroDef.GetValueOrDefault(GetDefIdFromHeroId(id));

    public static bool DefExists(string name) => GetDef(name) is not null;

    public static UnitClass GetUnitClass(string? id) => GetDef(id)?.unitClass ?? UnitClass.UC_NONE;

    public static List<HeroDef> GetAllDef(UnitClass uc, bool needCitadel) =>
        [.. AllHeroDef.Where(def => def.unitClass == uc && (def.inCitadel || !needCitadel))];

    /// <summary>Any but the last of its class, unless that is the only one.</summary>
    public static HeroDef? GetRandomDef(UnitClass uc)
    {
        var defs = GetAllDef(uc, needCitadel: true);
        // A single design is taken without asking Rand, as its range would be 0 to 0; an empty
        // class gives null.
        return defs.Count > 0 ? defs[defs.Count > 1 ? Rand.Int(0, defs.Count - 1) : 0] : null;
    }

    public static HeroStatsDef? GetStatsDef(string? name)
    {
        if (S.m_heroStatsDef.GetValueOrDefault(name ?? "") is { } found) return found;
        Log.Info($"HeroMgr - Could not find Stats Def Info for: {name}");
        return null;
    }

    public static HeroRaceInfo? GetHeroRaceInfo(string? raceId) => S.m_heroRace.GetValueOrDefault(raceId ?? "");

    public static HeroRarityDef? GetRarityDef(Rarity rarity)
    {
        if (S.m_rarityDef.GetValueOrDefault(rarity) is { } found) return found;
        Log.Error("can not find rarity");
        return null;
    }

    /// <summary>
    /// Looks up the design first and then the slot; null if either is unknown.
    /// </summary>
    public static HeroSkinDef? GetSkinDef(string heroId, int slot) =>
        S.m_heroSkinDefByHeroId.GetValueOrDefault(GetDefIdFromHeroId(heroId))?.GetValueOrDefault(slot);

    public static HeroSkinDef? GetSkinDef(string skinId) => S.m_heroSkinDef.GetValueOrDefault(skinId);

    /// <summary>
    /// The id is used as given, without cutting off a suffix, so pass a design's id.
    /// </summary>
    public static IReadOnlyCollection<HeroSkinDef>? GetHeroSkinDefList(string heroId) => S.m_heroSkinDefByHeroId.GetValueOrDefault(heroId)?.Values;

    public static HeroStarInfo GetStarInfo(int star)
    {
        // Star 3 is read at index 2. Outside 1 to UnitMaxStar an empty info is returned instead of
        // null, so callers can read its fields unchecked.
        if (star >= 1 && star <= UnitMaxStar) return S.m_heroStarInfo[star - 1];
        Log.Error("wrong star count");
        return new();
    }

    /// <summary>
    /// Shares the range of GetStarInfo but answers 0 without logging.
    /// </summary>
    public static int GetStarSummonNeed(int star) => star >= 1 && star <= UnitMaxStar ? S.m_heroStarInfo[star - 1].summonCost : 0;

    public static int GetEvolveCost(int star, UnitClass unitClass)
    {
        var info = GetStarInfo(star);
        // Troops, structures and spells share one cost; only heroes have their own.
        return unitClass == UnitClass.HERO ? info.evolveCostHero : info.evolveCostOther;
    }

    public static string GetProfessionLoc(HeroDef def) => def.unitClass switch
    {
        UnitClass.HERO => "HERO/HERO_PROF",
        UnitClass.TROOP => "HERO/TROOP_PROF",
        UnitClass.STRUCTURE => def.type == UnitType.UNIT_TOWER ? "HERO/TOWER_PROF" : "HERO/TRAP_PROF",
        UnitClass.SPELL => "HERO/SPELL_PROF",
        _ => "",
    };

    public static string GetElementLoc(Element element) => MgrResHeroElement.GetElementInfo(element)?.name ?? "";

    public static string GetHeroElementResourceIcon(string heroId) => GetElementResourceIcon(GetDef(heroId)?.element ?? Element.NULL);

    public static string GetElementResourceIcon(Element element) => UIUtility.GetResourceTypeIcon(GlobalConfig.TransResourceType(element));

    public static string? GetHeroSpecialization(string? heroId) => GetDef(heroId)?.Specialization;

    /// <summary>How much a rune's stat or set is worth to such a hero.</summary>
    public static float GetScale(string? heroId, string? runeAttr) => ScaleOf(GetHeroSpecialization(heroId), runeAttr);

    /// <summary>
    /// An unknown rune attribute or specialization weighs 1, so it leaves a value multiplied by it
    /// unchanged.
    /// </summary>
    internal static float ScaleOf(string? specialization, string? runeAttr) =>
        RuneMgr.s_heroRunePowerDef.GetValueOrDefault(runeAttr ?? "")?.heroPowerDic.GetValueOrDefault(specialization ?? "", 1) ?? 1;
}
