/*
 * Finds no awakening for any id: HasAwakeningRes says false and the lookups return null, so
 * callers must cope with a unit that has none.
 */
namespace Quarnel;

public static partial class MgrResAwakening
{
    public static bool HasAwakeningRes(string heroId) => false;
    public static ResAwakening? GetAwakeningRes(string awakeningId) => null;

    public static string? GetAwakeningTypeFromShardId(string shardId) => null;

    public static string? GetHeroIdFromScrollId(string scrollId) => null;

    public static ResAwakening? GetAwakeningResFromScrollId(string scrollId) => null;

    public static string? GetAwakeningAbilityFromType(string type, string heroId) => null;
}
