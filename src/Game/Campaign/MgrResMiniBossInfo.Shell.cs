/*
 * Gives callers a Reset whose body is empty.
 */
namespace Quarnel;

public static partial class MgrResMiniBossInfo
{
    public static void Reset() { }
}
