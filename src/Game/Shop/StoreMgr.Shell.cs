namespace Quarnel;

public static partial class StoreMgr
{
    public static void Init() => Unbuilt.Note("StoreMgr.Init");

    public static void Reset() { }
}
