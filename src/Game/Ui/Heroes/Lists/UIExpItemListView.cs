/*
 * Lists the items a unit can be fed and turns touches on them into calls on the IFeedingHost above
 * this node. A refresh goes through TryRefresh, which gathers the items at the end of the frame;
 * if the node is hidden, a flag is left for OnEnabled instead. OnItemPress arms a timer that
 * OnFrame watches: once the delay is over, PreUseInventoryItem is called at intervals until
 * EndPressExpItem disarms it. OnItemClicked then only serves touches too short to have repeated.
 */
namespace Quarnel;

/// <summary>Shows who is fed.</summary>
public interface IFeedingHost
{
    void UseInventoryItem(string itemId) { }
    void PreUseInventoryItem(string itemId) { }
    void EndPreUseInventoryItem(string itemId) { }
    void ClickAbilityUpItem(string itemId) { }
}

/// <summary>The items that a unit can be fed. A tap asks the host to use one, a held finger to use one after the other.</summary>
public class UIExpItemListView : Component, ITileHost, IItemPicker
{
    /// <summary>
    /// In the units of Clock.Now: a press at 10 first repeats at 10.5, then at about 10.6 and 10.7.
    /// Each interval counts from the frame that did the last use, so slow frames delay the rest and
    /// don't cause a burst.
    /// </summary>
    const float HOLD_DELAY = 0.5f, EXP_USE_INTERVAL = 0.1f;

    public Template? itemTemplate;
    public Grid? addXPItemGrid;
    public ScrollView? addXPItemScrollView;
    public IInventoryInfoProvider? m_inventoryInfoProvider;
    public string itemTypeTag = ItemDef.xpTagHero;
    public List<string>? itemlist = [];
    public string itemSoundStr = "hero_add_xp_item";
    /// <summary>A refresh has found nothing.</summary>
    public Action OnExpItemEmptyCallBack = static () => { };

    /// <summary>
    /// Entries filled by SetItem; Fill goes through them to blank them when no items are left.
    /// </summary>
    protected readonly List<UIInventoryItem> m_xpItemPool = [];

    /// <summary>
    /// m_hasRepeated outlives the release and is reset only by the next press, because the click is
    /// judged after the hold has been cleared.
    /// </summary>
    bool m_expItemTapUse, m_hasRepeated;
    float m_expItemUseTime;
    string m_expItemId = "", m_troop = "";
    bool m_refreshXPItemsHelper, m_refreshUnitItemsHelper, m_refreshUnlockItemsHelper;     // asked for while hidden

    public virtual void OnItemClicked(string itemId)
    {
        // Lifting the finger after a hold is no tap: by then another item may lie under it.
        if (!m_hasRepeated && !string.IsNullOrEmpty(itemId)) Node.GetUp<IFeedingHost>()?.UseInventoryItem(itemId);
    }

    public virtual void EndPressExpItem()
    {
        // Read before the clearing, which empties m_expItemId. With no press under way it is empty
        // and the host is not called, so a second call has no effect on it.
        var held = m_expItemTapUse ? m_expItemId : "";
        ClearExpItemTapUse();
        // Inactive parents are searched too, so that a host hidden during the hold still learns
        // that it has ended.
        if (held != "") Node.GetUp<IFeedingHost>(inactiveToo: true)?.EndPreUseInventoryItem(held);
    }

    /// <summary>Fills the list at once, and answers whether there is anything in it.</summary>
    public virtual bool GatherAndCreateAddXPItems()
    {
        // Without a provider the old entries stay; an empty answer from the provider blanks them
        // and also hides the list on the UIGrowthPage.
        if (m_inventoryInfoProvider is null) return false;
        if (Fill(m_inventoryInfoProvider.GetInventoryItems(itemTypeTag))) return true;
        Node.GetUp<UIGrowthPage>(inactiveToo: true)?.HideExpItemList();
        return false;
    }

    public virtual void OnItemPress(IUIRewardItem item)
    {
        if (item is not UIInventoryItem uiItem) return;
        m_expItemId = uiItem.Id ?? "";
        m_expItemTapUse = true;
        m_hasRepeated = false;
        m_expItemUseTime = Clock.Now + HOLD_DELAY;
    }

    public void OnItemRelease(IUIRewardItem item) => EndPressExpItem();

    public void ClearExpItemTapUse()
    {
        m_expItemUseTime = 0;
        m_expItemId = "";
        m_expItemTapUse = false;
    }

    public void RefreshXPItems() => m_refreshXPItemsHelper = !TryRefresh(GatherAndCreateAddXPItems);
    public void RefreshUnitItems() => m_refreshUnitItemsHelper = !TryRefresh(GatherById);

    public void RefreshTroopItems(string id)
    {
        // Kept so that OnEnabled can repeat the request for the same troop.
        m_troop = id;
        m_refreshUnlockItemsHelper = !TryRefresh(GatherForTroop);
    }

    public void ClearPool()
    {
        if (addXPItemGrid == null) return;
        UIUtility.HideAllGridItems(addXPItemGrid);
        m_xpItemPool.Clear();
    }

    public void RepositionAddXPItems()
    {
        addXPItemGrid?.Reposition();
        addXPItemScrollView?.ResetPosition();
    }

    public void CreateAddXPItems(IReadOnlyCollection<UIInventoryItemInfo> items)
    {
        if (addXPItemGrid == null || itemTemplate is null) return;
        // Emptied first, because SetItem adds each entry again and a reused one would otherwise be
        // listed twice.
        m_xpItemPool.Clear();
        UIUtility.UpdateGrid(addXPItemGrid, itemTemplate, items.ToList(), SetItem);
    }

    public UIInventoryItem? CreateAddXPItem(UIInventoryItemInfo item)
    {
        if (UIUtility.AddChild(addXPItemGrid?.Node, itemTemplate) is not { } made) return null;
        var entry = made.Get<UIInventoryItem>();
        // A template without a UIInventoryItem can't show an item: the new node is removed and
        // null is returned.
        if (entry is null) Node.Destroy(made);
        else SetItem(made, item);
        return entry;
    }

    /// <summary>Shows these items, or hides the old ones and answers false.</summary>
    protected bool Fill(IReadOnlyCollection<UIInventoryItemInfo>? items)
    {
        if (items is { Count: > 0 })
        {
            CreateAddXPItems(items);
            return true;
        }

        // Goes through a copy, so that a change to the pool during the loop can't break it.
        foreach (var entry in m_xpItemPool.ToArray()) entry.SetInfo(null, showQuantity: false);
        return false;
    }

    protected override void OnEnabled()
    {
        if (m_refreshXPItemsHelper) TryRefresh(GatherAndCreateAddXPItems);
        if (m_refreshUnitItemsHelper) TryRefresh(GatherById);
        if (m_refreshUnlockItemsHelper) RefreshTroopItems(m_troop);
    }

    protected override void OnFrame()
    {
        if (!m_expItemTapUse || Clock.Now < m_expItemUseTime) return;
        m_expItemUseTime = Clock.Now + EXP_USE_INTERVAL;
        m_hasRepeated = true;
        if (m_expItemId != "") Node.GetUp<IFeedingHost>()?.PreUseInventoryItem(m_expItemId);
        // Ends the hold after this use, and the finger has to press anew before more items are
        // used.
        if (QNetworkClient.Instance?.InConnectDisplay() == true) EndPressExpItem();
    }

    /// <summary>
    /// The provider gets a copy of itemlist. A missing provider or list answers false without
    /// blanking the old entries.
    /// </summary>
    bool GatherById() =>
        m_inventoryInfoProvider is not null && itemlist is not null && Fill(m_inventoryInfoProvider.GetInventoryItemList([.. itemlist]));

    /// <summary>No item belongs to a single troop.</summary>
    bool GatherForTroop() => Fill(null);

    /// <summary>
    /// True means that the refresh has started, not that items were found: that shows only at the
    /// end of the frame, when OnExpItemEmptyCallBack may be called.
    /// </summary>
    bool TryRefresh(Func<bool> gather)
    {
        if (Node.ActiveInScene) Run(Refresh(gather));
        return Node.ActiveInScene;
    }

    IEnumerator<Wait> Refresh(Func<bool> gather)
    {
        // Waiting lets the gathering see changes made later in the same frame.
        yield return Wait.FrameEnd;
        if (gather()) RepositionAddXPItems();
        else OnExpItemEmptyCallBack();
    }

    void SetItem(Node node, UIInventoryItemInfo item)
    {
        if (node.Get<UIInventoryItem>() is not { } entry) return;
        entry.SetInfo(item, showQuantity: true);
        entry.SetPressable(true);
        entry.SetClickable(true);
        // The name is set first, as the next line passes it on as the button's name. An item with
        // id "a" becomes "ExpItem_a".
        node.Name = "ExpItem_" + item.id;
        GameButton.ScriptSetup(node, node.Name);
        node.Get<GameUIPlaySound>()?.element = itemSoundStr;
        m_xpItemPool.Add(entry);
    }
}
