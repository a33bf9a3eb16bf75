/*
 * Takes unit ids apart and translates between unit classes, screen types and experience item tags.
 * The methods are pure: they work on their arguments alone, and unknown input gives an empty text,
 * null or a none value instead of an exception.
 */
namespace Quarnel;

/// <summary>A unit's id begins with its design's; "#" and a suffix may follow, and "@" with the user whose guardian it is.</summary>
public sealed partial class HeroMgr
{
    public static string GetDefIdFromHeroId(string? heroId)
    {
        if (string.IsNullOrEmpty(heroId)) return "";
        // A mark at index 0 does not count, since no design id would be left. "knight#12" and
        // "knight#12@77" both give "knight"; "@" is looked at only when no such "#" is found.
        if (heroId.IndexOf('#') is >= 1 and var suffix) return heroId[..suffix];
        return heroId.IndexOf('@') is >= 1 and var user ? heroId[..user] : heroId;
    }

    public static string? GetUserIdFromHeroId(string? heroId)
    {
        var mark = heroId?.IndexOf('@') ?? -1;
        // "knight@77" gives "77", while "knight@" gives null because nothing follows the mark.
        return mark >= 1 && mark + 1 < heroId!.Length ? heroId[(mark + 1)..] : null;
    }

    public static bool IsGuardianId(string? id) => GetUserIdFromHeroId(id) is not null;

    public static bool IsUnitClassValid(UnitClass uc) => uc is not (UnitClass.UC_NONE or UnitClass.UC_END);

    public static UnitClass ConvertScreenTypeToUnitClass(ScreenUnitType type) => type switch
    {
        ScreenUnitType.HERO => UnitClass.HERO,
        ScreenUnitType.TROOP => UnitClass.TROOP,
        ScreenUnitType.STRUCTURE => UnitClass.STRUCTURE,
        ScreenUnitType.SPELL => UnitClass.SPELL,
        _ => UnitClass.UC_NONE,
    };

    /// <summary>
    /// The reverse of ConvertScreenTypeToUnitClass for the four classes listed; others, ARTIFACT
    /// among them, become NONE.
    /// </summary>
    public static ScreenUnitType ConvertClassToScreenType(UnitClass uc) => uc switch
    {
        UnitClass.HERO => ScreenUnitType.HERO,
        UnitClass.TROOP => ScreenUnitType.TROOP,
        UnitClass.STRUCTURE => ScreenUnitType.STRUCTURE,
        UnitClass.SPELL => ScreenUnitType.SPELL,
        _ => ScreenUnitType.NONE,
    };

    /// <summary>
    /// Artifacts have a tag here although they have no screen type above.
    /// </summary>
    public static string GetXpItemTag(UnitClass uc) => uc switch
    {
        UnitClass.HERO => ItemDef.xpTagHero,
        UnitClass.TROOP => ItemDef.xpTagTroop,
        UnitClass.STRUCTURE => ItemDef.xpTagStructure,
        UnitClass.SPELL => ItemDef.xpTagSpell,
        UnitClass.ARTIFACT => ItemDef.xpTagArtifact,
        _ => "",
    };
}
