/*
 * Orders tactics with the highest rating first; being a favourite matters only between equal
 * ratings.
 */
namespace Quarnel;

/// <summary>By stars, then favourites first, then by rank.</summary>
public sealed class UIInventoryTacticsSorter : IComparer<UITacticsItemInfo>
{
    public int Compare(UITacticsItemInfo? x, UITacticsItemInfo? y)
    {
        if (x is null || y is null) return 0;
        // Ratings of 5 and 3 give 3 - 5 = -2, which puts x first.
        var order = y.rating - x.rating;
        if (order == 0) order = IsFavorite(y).CompareTo(IsFavorite(x));
        return order != 0 ? order : y.level - x.level;
    }

    static bool IsFavorite(UITacticsItemInfo tactic) => FavoriteUnitMgr.HasFavoriteUnit(tactic.id, FavouriteUnitType.FU_TACTIC);
}
