/*
 * Returns null for any trial id, so callers must check.
 */
namespace Quarnel;

public static partial class MgrResAwakeningTrial
{
    public static ResAwakeningTrial? GetAwakeningTrial(string id) => null;
}
