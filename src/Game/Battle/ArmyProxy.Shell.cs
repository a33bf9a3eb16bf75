/*
 * Offers a static Reset whose body is empty, so calling it changes nothing.
 */
namespace Quarnel;

public static partial class ArmyProxy
{
    public static void Reset() { }
}
