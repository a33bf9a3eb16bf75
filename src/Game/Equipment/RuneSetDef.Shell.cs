namespace Quarnel;

public static partial class RuneSetDef
{
    public static void Reset() { }
}
