namespace Quarnel;

public static partial class PeekMgr
{
    public static void Init() => Unbuilt.Note("PeekMgr.Init");

    public static void Reset() { }
}
