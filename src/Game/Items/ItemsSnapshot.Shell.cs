namespace Quarnel;

public static partial class ItemsSnapshot
{
    public static void Reset() { }
}
