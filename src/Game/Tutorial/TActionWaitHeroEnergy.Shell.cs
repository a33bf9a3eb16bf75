/*
 * Offers a Reset for the energy wait that does nothing.
 */
namespace Quarnel;

public static partial class TActionWaitHeroEnergy
{
    public static void Reset() { }
}
