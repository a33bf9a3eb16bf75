namespace Quarnel;

public static partial class CityTroopVisual
{
    public static void ResetWhenRestart() { }
}
