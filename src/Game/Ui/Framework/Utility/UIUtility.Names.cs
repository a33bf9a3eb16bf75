/*
 * Turns game values into words for the player. Some methods return finished text through GetLocal,
 * while GetUnitTypeLocKey and SwitchUnitUnlockLocal return only a key that the caller still has to
 * look up.
 */
namespace Quarnel;

public static partial class UIUtility
{
    /// <summary>How the player's power ranks, in words.</summary>
    public static string GetTimeGradeLoc() => PlayerMgr.GetLocalPlayer()?.grade is >= TimeGrade.noob and <= TimeGrade.veteran and var grade
        ? Format(GetLocal("SYNTHETICAL/POWER_RANK"), GetLocal($"SYNTHETICAL/POWER_RANK_{(int)grade}")) : "";

    public static string GetElementLocal(Element element) => GetLocal(element switch
    {
        Element.FIRE => "ELEMENT/FIRE_NAME",
        Element.WATER => "ELEMENT/WATER_NAME",
        Element.AIR => "ELEMENT/AIR_NAME",
        Element.EARTH => "ELEMENT/EARTH_NAME",
        Element.VOID => "ELEMENT/VOID_NAME",
        _ => "",
    });

    /// <summary>
    /// Null for other types, so the caller must check before using the key.
    /// </summary>
    public static string? GetUnitTypeLocKey(UnitType type) => type switch
    {
        UnitType.UNIT_ARCHER => "RANGED",
        UnitType.UNIT_INFANTRY => "INFANTRY",
        _ => null,
    };

    /// <summary>The key of the message that announces a new unit.</summary>
    public static string SwitchUnitUnlockLocal(UnitClass unitClass) => unitClass switch
    {
        UnitClass.HERO => "MSG_HERO_ACQUIRE",
        UnitClass.TROOP => "MSG_TROOP_ACQUIRE",
        UnitClass.STRUCTURE => "MSG_STRUCTURE_ACQUIRE",
        UnitClass.SPELL => "MSG_SPELL_ACQUIRE",
        _ => "",
    };

    /// <summary>
    /// The whole key is put in capitals, so the spelling of the enum member does not matter.
    /// </summary>
    public static string GetAllianceTypeStr(AllianceType type) => GetLocal($"ALLIANCE/{type}_STR".ToUpperInvariant());

    /// <summary>
    /// "us" asks for ALLIANCE/US_NAME; a country without a text shows that key in angle brackets.
    /// </summary>
    public static string GetCountryStr(string country) => GetLocal($"ALLIANCE/{country.ToUpperInvariant()}_NAME");
}
