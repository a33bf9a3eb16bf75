/*
 * Reset has an empty body, so calling it changes nothing here.
 */
namespace Quarnel;

public static partial class EveryplayMgr
{
    public static void Reset() { }
}
