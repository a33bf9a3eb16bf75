namespace Quarnel;

public static partial class UITroopTacticsPanel
{
    public static Action<Hero, bool>? troopInfoUpdate => null;

    public static void Reset() { }
}
