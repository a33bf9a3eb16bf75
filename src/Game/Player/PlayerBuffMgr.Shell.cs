namespace Quarnel;

public static partial class PlayerBuffMgr
{
    public static void Init() => Unbuilt.Note("PlayerBuffMgr.Init");

    public static void Reset() { }
}
