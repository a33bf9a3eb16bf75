/*
 * Offers a Reset that has an empty body and changes nothing.
 */
namespace Quarnel;

public static partial class HeroStatsEnum
{
    public static void Reset() { }
}
