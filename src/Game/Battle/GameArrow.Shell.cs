/*
 * Offers a reset call whose empty body changes nothing.
 */
namespace Quarnel;

public static partial class GameArrow
{
    public static void Reset() { }
}
