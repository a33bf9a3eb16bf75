/*
 * Offers a Reset that does nothing and keeps no state.
 */
namespace Quarnel;

public static partial class EmtpyObjPool
{
    public static void Reset() { }
}
