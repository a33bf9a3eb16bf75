/*
 * Reset has an empty body, so calling it changes nothing.
 */
namespace Quarnel;

public static partial class GameUIInterfaces
{
    public static void Reset() { }
}
