/*
 * Gives null for an item's sources, clears nothing, and passes the names of the other two calls to
 * Unbuilt.Note.
 */
namespace Quarnel;

public sealed partial class ItemsSnapshot
{
    public static void UpdateFromTriesInfo(UIInventoryItemDetailFrom? from) => Unbuilt.Note("ItemsSnapshot.UpdateFromTriesInfo");

    public List<UIInventoryItemDetailFrom>? GetItemFroms(string itemId) => null;

    public void ClearItemsFromsCache() { }

    public void GoToItemLink(string linkStr) => Unbuilt.Note("ItemsSnapshot.GoToItemLink");
}
