/*
 * Offers a Reset that does nothing, so calling it changes nothing.
 */
namespace Quarnel;

public static partial class UIBuildingHUD
{
    public static void Reset() { }
}
