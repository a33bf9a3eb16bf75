/*
 * Reset can be called at any time and has no effect.
 */
namespace Quarnel;

public static partial class UIMapRegionInfo
{
    public static void Reset() { }
}
