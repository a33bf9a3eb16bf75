namespace Quarnel;

/// <summary>The open store, as its screen sees it. The store manager keeps and fills it.</summary>
public sealed class UIStoreInfo
{
    public ResStoreInfo? resStore;
    public int keepTime;
    public string name = "";
    public DateTime autoRefreshTime = DateTime.MinValue;
    public int refreshCost;
    public int refreshTime;                     // refreshes that are still free
    public int refreshedCount;
    public List<UIStoreItemInfo>? items;        // none while they are awaited
    public WatchAdState adState;
    public Action<UIStoreItemInfo>? itemClickedCallback;
    public Action? refreshClickedCallback, turnBack;
    public bool resetListPosition = true;

    /// <summary>True: the goods are new.</summary>
    public event Action<bool>? onItemUpdated;

    public void TriggerItemUpdated(IEnumerable<UIStoreItemInfo> updateItems)
    {
        foreach (var item in updateItems)
            if (int.TryParse(item.id, out var index) && index >= 0 && index < items?.Count) items[index] = item;
        if (onItemUpdated is null) return;
        resetListPosition = false;
        onItemUpdated(false);
    }

    public void TriggerItemUpdated(bool refresh)
    {
        if (onItemUpdated is null) return;
        resetListPosition = true;
        onItemUpdated(refresh);
    }
}
