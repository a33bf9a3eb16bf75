/*
 * Answers that no unit is a favourite and stores none; Set and HasFavoriteUnit only leave a note
 * through Unbuilt.
 */
namespace Quarnel;

public static partial class FavoriteUnitMgr
{
    public static void Set(List<FavoriteUnitData>? data) => Unbuilt.Note("FavoriteUnitMgr.Set");

    public static void Reset() { }

    public static bool HasFavoriteUnit(string id, FavouriteUnitType type)
    {
        Unbuilt.Note("FavoriteUnitMgr.HasFavoriteUnit");
        return false;
    }
}
