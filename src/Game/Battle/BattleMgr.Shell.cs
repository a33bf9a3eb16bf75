/*
 * Offers a static Reset that does nothing when called.
 */
namespace Quarnel;

public static partial class BattleMgr
{
    public static void Reset() { }
}
