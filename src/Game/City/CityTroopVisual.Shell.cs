/*
 * Answers null for Instance, so callers must check; its reset does nothing.
 */
namespace Quarnel;

public sealed partial class CityTroopVisual : Component
{
    public static CityTroopVisual? Instance => null;

    public static void ResetWhenRestart() { }
}
