namespace Quarnel;

public static partial class TacticsSetDef
{
    public static void Reset() { }
}
