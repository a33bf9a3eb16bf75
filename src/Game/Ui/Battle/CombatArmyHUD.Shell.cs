namespace Quarnel;

public static partial class CombatArmyHUD
{
    public static void Init() => Unbuilt.Note("CombatArmyHUD.Init");

    public static void Reset() { }
}
