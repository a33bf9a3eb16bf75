namespace Quarnel;

public static partial class UITroopTacticsPanel
{
    public static void Reset() { }
}
