/*
 * Gives callers a ResetWhenRestart with an empty body: it changes nothing.
 */
namespace Quarnel;

public static partial class CityTroopVisualCfg
{
    public static void ResetWhenRestart() { }
}
