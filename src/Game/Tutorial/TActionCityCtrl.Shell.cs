/*
 * Offers a Reset for city control that does nothing.
 */
namespace Quarnel;

public static partial class TActionCityCtrl
{
    public static void Reset() { }
}
