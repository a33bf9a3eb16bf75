/*
 * Calling Reset has no effect, because its body is empty.
 */
namespace Quarnel;

public static partial class MgrResSalePromotionTask
{
    public static void Reset() { }
}
