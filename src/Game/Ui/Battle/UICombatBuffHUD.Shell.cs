/*
 * Offers a Reset that may be called without any effect.
 */
namespace Quarnel;

public static partial class UICombatBuffHUD
{
    public static void Reset() { }
}
