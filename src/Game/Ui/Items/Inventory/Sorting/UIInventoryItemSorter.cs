/*
 * Orders inventory entries; asc reverses only the colour step, while stones stay in front and ids
 * ascend either way.
 */
namespace Quarnel;

/// <summary>Stones first, then by colour, then by id.</summary>
public sealed class UIInventoryItemSorter(bool asc) : IComparer<UIInventoryItemInfo>
{
    public int Compare(UIInventoryItemInfo? x, UIInventoryItemInfo? y)
    {
        if (x is null || y is null) return 0;
        // The operands are swapped because false sorts before true: a stone x against another y
        // gives -1.
        var order = (y is UIInventoryItemInfoStone).CompareTo(x is UIInventoryItemInfoStone);
        if (order == 0) order = asc ? x.colorRank - y.colorRank : y.colorRank - x.colorRank;
        return order != 0 ? order : string.Compare(x.id, y.id, StringComparison.OrdinalIgnoreCase);
    }
}
