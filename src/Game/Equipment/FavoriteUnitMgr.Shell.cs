namespace Quarnel;

public static partial class FavoriteUnitMgr
{
    public static void Reset() { }
}
