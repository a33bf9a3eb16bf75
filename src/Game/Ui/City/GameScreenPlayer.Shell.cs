/*
 * Gives callers a ResetPool that does nothing and keeps no state.
 */
namespace Quarnel;

public static partial class GameScreenPlayer
{
    public static void ResetPool() { }
}
