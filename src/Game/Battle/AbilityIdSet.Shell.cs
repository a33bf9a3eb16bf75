/*
 * Reset is empty, so calling it changes nothing.
 */
namespace Quarnel;

public static partial class AbilityIdSet
{
    public static void Reset() { }
}
