namespace Quarnel;

public static partial class ChestSnapshot
{
    public static void Reset() { }
}
