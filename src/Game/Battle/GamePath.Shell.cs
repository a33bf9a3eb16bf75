/*
 * Offers a restart reset whose empty body changes nothing.
 */
namespace Quarnel;

public static partial class GamePath
{
    public static void ResetWhenRestart() { }
}
