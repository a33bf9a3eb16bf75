/*
 * Has a Reset that does nothing, so calling it changes no state.
 */
namespace Quarnel;

public static partial class RealmInfo
{
    public static void Reset() { }
}
