namespace Quarnel;

/// <summary>Orders tiles by one number of their runes; empty tiles come last.</summary>
public abstract class UIRuneSortCategory(bool m_asc) : IComparer<UIRuneListItem>
{
    public int Compare(UIRuneListItem? x, UIRuneListItem? y)
    {
        if (x?.itemInfo is not { } first) return y?.itemInfo is null ? 0 : 1;
        if (y?.itemInfo is not { } second) return -1;
        var order = m_asc ? NumberOf(first) - NumberOf(second) : NumberOf(second) - NumberOf(first);
        return order != 0 ? order : string.Compare(first.id, second.id, StringComparison.OrdinalIgnoreCase);
    }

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
