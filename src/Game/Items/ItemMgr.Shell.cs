namespace Quarnel;

public static partial class ItemMgr
{
    public static void Init() => Unbuilt.Note("ItemMgr.Init");

    public static void Reset() { }
}
