namespace Quarnel;

public static partial class RandomDungeonMgr
{
    public static void Reset() { }
}
