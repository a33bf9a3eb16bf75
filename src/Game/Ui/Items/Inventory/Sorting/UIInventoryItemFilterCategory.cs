namespace Quarnel;

/// <summary>Lets through what belongs to one category. "All" is no wildcard: who wants everything uses no filter.</summary>
public sealed class UIInventoryItemFilterCategory(UIInventoryItemCategory category)
{
    public bool Filter(UIInventoryItemInfo? item) => item?.category == category;

    public bool Filter(UIInventoryItem? item) => Filter(item.OrNone()?.Info);

    public bool Filter(Node item) =>
        category == UIInventoryItemCategory.Rune ? item.Get<UIRuneListItem>() != null : Filter(item.Get<UIInventoryItem>());
}
