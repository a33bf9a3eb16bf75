namespace Quarnel;

public static partial class DungeonMgr
{
    public static void Init() => Unbuilt.Note("DungeonMgr.Init");

    public static void Reset() { }
}
