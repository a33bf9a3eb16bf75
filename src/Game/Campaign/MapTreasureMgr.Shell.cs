namespace Quarnel;

public static partial class MapTreasureMgr
{
    public static void Reset() { }
}
