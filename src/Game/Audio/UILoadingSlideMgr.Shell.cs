/*
 * Provides a Reset without effect, which callers may repeat freely.
 */
namespace Quarnel;

public static partial class UILoadingSlideMgr
{
    public static void Reset() { }
}
