namespace Quarnel;

public static partial class PvpMgr
{
    public static void Init() => Unbuilt.Note("PvpMgr.Init");

    public static void Reset() { }
}
