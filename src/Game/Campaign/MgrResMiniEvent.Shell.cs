/*
 * Gives callers a Reset that leaves everything unchanged.
 */
namespace Quarnel;

public static partial class MgrResMiniEvent
{
    public static void Reset() { }
}
