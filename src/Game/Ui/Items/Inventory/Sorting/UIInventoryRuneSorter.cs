/*
 * Supplies the order with which UIInventoryRunesSortPanel starts, until a sort method is picked
 * there.
 */
namespace Quarnel;

/// <summary>Bound runes first, then favourites, then by stars and by rank.</summary>
public sealed class UIInventoryRuneSorter : IComparer<UIRuneItemInfo>, IComparer<UIRuneListItem>
{
    public int Compare(UIRuneItemInfo? x, UIRuneItemInfo? y)
    {
        if (x is null || y is null) return 0;
        // Swapped so that true comes first: a bound x against an unbound y gives -1.
        var order = y.hasBinded.CompareTo(x.hasBinded);
        if (order == 0) order = IsFavorite(y).CompareTo(IsFavorite(x));
        return order != 0 ? order : x.CompareTo(y);
    }

    /// <summary>
    /// Tiles are compared by their runes; a missing tile or rune counts as equal.
    /// </summary>
    public int Compare(UIRuneListItem? x, UIRuneListItem? y) => Compare(x?.itemInfo, y?.itemInfo);

    static bool IsFavorite(UIRuneItemInfo rune) => FavoriteUnitMgr.HasFavoriteUnit(rune.id, FavouriteUnitType.FU_RUNE);
}
