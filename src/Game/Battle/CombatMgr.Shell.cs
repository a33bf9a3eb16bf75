namespace Quarnel;

public sealed partial class CombatMgr : Component
{
    public static Node? Root => null;

    public static string GetArmySoundSize(int numSoldiers) => "";

    public static string GetArmySoundSizeForAttack(int numSoldiers) => "";
}
