namespace Quarnel;

public static partial class FavoriteUnitMgr
{
    public static void Set(List<FavoriteUnitData>? data) => Unbuilt.Note("FavoriteUnitMgr.Set");

    public static void Reset() { }
}
