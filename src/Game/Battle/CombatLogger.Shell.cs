/*
 * Offers a Reset that has no effect, so calling it changes nothing.
 */
namespace Quarnel;

public static partial class CombatLogger
{
    public static void Reset() { }
}
