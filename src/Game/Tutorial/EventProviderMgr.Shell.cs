/*
 * Offers a Reset that does nothing and changes no state.
 */
namespace Quarnel;

public static partial class EventProviderMgr
{
    public static void Reset() { }
}
