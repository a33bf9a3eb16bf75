/*
 * Offers a Reset that changes nothing.
 */
namespace Quarnel;

public static partial class GameUserDefineDebugMenu
{
    public static void Reset() { }
}
