/*
 * Offers a Reset that does nothing and can be called at any time.
 */
namespace Quarnel;

public static partial class UISynthetiaclEventButton
{
    public static void Reset() { }
}
