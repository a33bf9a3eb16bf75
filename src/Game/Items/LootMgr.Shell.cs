namespace Quarnel;

public static partial class LootMgr
{
    public static void Init() => Unbuilt.Note("LootMgr.Init");

    public static void Reset() { }
}
