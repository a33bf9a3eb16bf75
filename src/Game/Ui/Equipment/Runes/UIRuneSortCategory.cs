/*
 * Compares two runes by the number that a subclass picks, rising or falling by m_asc. Tiles are
 * compared through their itemInfo.
 */
namespace Quarnel;

/// <summary>Orders runes by one of their numbers; tiles without a rune come last.</summary>
public abstract class UIRuneSortCategory(bool m_asc) : IComparer<UIRuneItemInfo>, IComparer<UIRuneListItem>
{
    public int Compare(UIRuneItemInfo? x, UIRuneItemInfo? y)
    {
        // Settled before m_asc is looked at, so missing runes come last in both directions.
        if (x is null) return y is null ? 0 : 1;
        if (y is null) return -1;
        var order = m_asc ? NumberOf(x) - NumberOf(y) : NumberOf(y) - NumberOf(x);
        // Equal numbers fall back to the id, rising in both directions, so that runes of the same
        // level or rating keep a fixed order.
        return order != 0 ? order : string.Compare(x.id, y.id, StringComparison.OrdinalIgnoreCase);
    }

    public int Compare(UIRuneListItem? x, UIRuneListItem? y) => Compare(x?.itemInfo, y?.itemInfo);

    protected abstract int NumberOf(UIRuneItemInfo rune);
}

public sealed class UIRuneLevelSortCategory(bool asc) : UIRuneSortCategory(asc)
{
    protected override int NumberOf(UIRuneItemInfo rune) => rune.level;
}

public sealed class UIRuneStarSortCategory(bool asc) : UIRuneSortCategory(asc)
{
    protected override int NumberOf(UIRuneItemInfo rune) => rune.rating;
}
