/*
 * Offers a Reset that has no effect, whenever it is called.
 */
namespace Quarnel;

public sealed partial class ResPremiumPackage
{
    public static void Reset() { }
}
