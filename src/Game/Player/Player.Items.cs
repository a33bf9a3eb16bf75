namespace Quarnel;

public sealed partial class Player
{
    readonly Dictionary<string, PropertyItem> m_items = [];

    /// <summary>The city themes among the items.</summary>
    public int cityCount;

    /// <summary>An item, rune or artefact: its id, and what has happened to it.</summary>
    public event Action<string, ItemEvent>? OnPlayerItemChanged;

    public ICollection<PropertyItem> Items => m_items.Values;

    public PropertyItem? GetItem(string id) => m_items.GetValueOrDefault(id);

    /// <param name="itemTag">Empty for all.</param>
    /// <param name="containTag">The tag may be a part of the item's.</param>
    public List<PropertyItem> GetItemListByTag(string itemTag, bool containTag)
    {
        var found = new List<PropertyItem>();
        foreach (var item in m_items.Values)
            if (ItemMgr.GetInfo(item.name) is not { } info) Log.Info($"player with invalid item id={item.name}");
            else if (info.categoryUI != UIInventoryItemCategory.Hide && (itemTag == "" || (containTag ? info.tag.Contains(itemTag) : info.tag == itemTag))) found.Add(item);
        return found;
    }

    public void SetItems(List<PropertyItem> items)
    {
        m_isPurseOld = true;
        m_items.Clear();
        cityCount = 0;
        foreach (var item in items)
        {
            m_items[item.name] = item;
            if (ItemMgr.GetInfo(item.name) is { IsTheme: true }) cityCount++;
        }
    }

    public void RemoveItem(string id) => m_items.Remove(id);

    /// <summary>Gives or takes; the last piece takes the item away.</summary>
    public void ModItem(string id, int modify)
    {
        if (!m_items.TryGetValue(id, out var item))
        {
            if (modify <= 0) return;
            m_items.Add(id, item = new() { name = id });
        }
        item.number += modify;
        if (item.number < 1) m_items.Remove(id);
        TriggerPlayerItemChanged(id, ItemEvent.CountChanged);
    }

    public void TriggerPlayerItemChanged(string id, ItemEvent e)
    {
        m_isPurseOld = true;
        OnPlayerItemChanged?.Invoke(id, e);
    }

    void TriggerPlayerItemChanged(int id, ItemEvent e) => TriggerPlayerItemChanged(id.ToString(), e);
}
