/*
 * Lets callers ask for a reset at restart, which does nothing.
 */
namespace Quarnel;

public static partial class CityTroopVisualPoint
{
    public static void ResetWhenRestart() { }
}
