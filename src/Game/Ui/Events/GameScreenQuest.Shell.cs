/*
 * Offers a Reset that can be called without any effect.
 */
namespace Quarnel;

public static partial class GameScreenQuest
{
    public static void Reset() { }
}
