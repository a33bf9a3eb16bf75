/*
 * Offers a Reset that has no effect, however often it is called.
 */
namespace Quarnel;

public static partial class UIButtonCooldown
{
    public static void Reset() { }
}
