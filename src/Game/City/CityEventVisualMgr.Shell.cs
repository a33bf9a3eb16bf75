/*
 * Gives callers a Reset that does nothing and changes no state.
 */
namespace Quarnel;

public static partial class CityEventVisualMgr
{
    public static void Reset() { }
}
