/*
 * Orders auxiliary lists with two comparers that share ByGrowth for level, star and id. m_asc
 * turns level and star around but leaves the leading groups and the order of ids alone.
 */
namespace Quarnel;

/// <summary>New units first, unusable ones last, then by level, star and id.</summary>
public sealed class UIAuxiliaryItemCompare(bool asc) : IComparer<UIAuxiliaryItemBaseInfo>
{
    public bool m_asc = asc;

    public int Compare(UIAuxiliaryItemBaseInfo? x, UIAuxiliaryItemBaseInfo? y)
    {
        // Nulls go last: with x null and y set, true is compared with false, which gives 1.
        if (x is null || y is null) return (y is not null).CompareTo(x is not null);
        if (x.dotNotice != y.dotNotice) return x.dotNotice ? -1 : 1;
        if (x.invalid != y.invalid) return x.invalid ? 1 : -1;
        return ByGrowth(x, y, m_asc);
    }

    internal static int ByGrowth(UIAuxiliaryItemBaseInfo x, UIAuxiliaryItemBaseInfo y, bool asc)
    {
        // Stars count when levels are equal. Levels 5 and 3 give 1, turned into -1 when asc is
        // false, so 5 comes first.
        var byGrowth = x.level != y.level ? x.level.CompareTo(y.level) : x.starRating.CompareTo(y.starRating);
        if (byGrowth != 0) return asc ? byGrowth : -byGrowth;
        return string.Compare(x.id, y.id, StringComparison.OrdinalIgnoreCase);
    }
}

/// <summary>Unlocked units first, then by level, star and id.</summary>
public sealed class UIAuxiliaryTroopItemCompare(bool asc) : IComparer<UIAuxiliaryItemBaseInfo>
{
    public bool m_asc = asc;

    public int Compare(UIAuxiliaryItemBaseInfo? x, UIAuxiliaryItemBaseInfo? y)
    {
        if (x is null || y is null) return (y is not null).CompareTo(x is not null);
        return x.unlock != y.unlock ? x.unlock ? -1 : 1 : UIAuxiliaryItemCompare.ByGrowth(x, y, m_asc);
    }
}
