/*
 * Keeps a widget for each of the store's goods and takes a click on one through to a purchase.
 * CreateItems draws a whole list afresh, while HandleOnItemUpdated answers the record's event by
 * refilling the widgets found in m_itemDict and making those that are missing. HandleOnItemClicked
 * opens the confirmation dialog, and its callback compares the offer with the current record
 * before itemClickedCallback is invoked.
 */
namespace Quarnel;

public sealed partial class GameScreenStore
{
    public Node? emptyRoot, updatingRoot;
    public ScrollView? scrollView;
    public Grid? itemGrid;
    public Template? itemTemplate;
    /// <summary>
    /// Widgets by item id. An entry can outlast its widget, so readers pass it through OrNone
    /// first.
    /// </summary>
    readonly Dictionary<string, UIStoreItem> m_itemDict = [];

    /// <returns>-1: of runes, units and the like no two are the same.</returns>
    static int CountOwned(UIStoreItemInfo item)
    {
        // An amount for the thing itself settles the count. Otherwise only game items with an id
        // go on, and the rest give -1, which hides the owned row in the confirmation dialog.
        if (PlayerMgr.GetLocalPlayer()?.GetAmount(item.thing) is { } amount) return amount;
        if (item.thing != GameThing.GameItem || string.IsNullOrEmpty(item.itemId)) return -1;
        // A stone is looked up under the id that its unit leads to, not under the id in the offer.
        var id = item.itemType == UIItemType.Stone ? ItemMgr.GetStoneId(ItemMgr.GetUnitIdByStone(item.itemId)) : item.itemId;
        return PlayerMgr.GetLocalPlayer()?.GetItem(id)?.number ?? 0;
    }

    static void ExplainLock(Requirement requirement)
    {
        // The first case holds only outside an alliance; a member with the same requirement falls
        // through to the message about points.
        var (key, type) = requirement switch
        {
            Requirement.MiniBossPiontReach when !IsInAlliance => ("MINIBOSS/NEED_ALLIANCE", GameUI.MessageType.Error),
            Requirement.AllianceLevelReach => ("ERROR/NOT_ENOUGH_ALLIANCE_LEVEL", GameUI.MessageType.Error),
            _ => ("MINIBOSS/NOT_ENOUGH_POINT", GameUI.MessageType.Warning),
        };
        GameUI.Message(UIUtility.GetLocal(key), type);
    }

    void ClearItems()
    {
        foreach (var widget in m_itemDict.Values) Node.DestroyNow(widget.OrNone()?.Node);
        m_itemDict.Clear();
    }

    void CreateItems(List<UIStoreItemInfo>? items)
    {
        ClearItems();
        // A null list does not match the empty pattern: it means that the goods are still awaited,
        // and SetInfo shows updatingRoot for that.
        emptyRoot.Show(items is []);
        foreach (var item in items ?? []) CreateItem(item);
        RepositionSoon();
    }

    void CreateItem(UIStoreItemInfo item)
    {
        if (item is UIStoreItemInfoNull || item.id is null || itemGrid is null || itemTemplate is null) return;
        var widget = itemTemplate.Make<UIStoreItem>(itemGrid.Node);
        widget.Node.Name = "goods" + item.id;
        widget.SetInfo(item, CanBuyFree());
        widget.Node.GetOrAdd<DragScroll>().View = scrollView;
        // Reads widget.Info at the click, so that an item put in by a later update is the one
        // offered, not the one the widget was made with.
        widget.Node.Get<Button>()?.OnClick.Add(() => HandleOnItemClicked(widget.Info));
        // If two goods share an id, the later one replaces the earlier. Its widget must go now, as
        // ClearItems could no longer find it.
        Node.DestroyNow(m_itemDict.GetValueOrDefault(item.id).OrNone()?.Node);
        m_itemDict[item.id] = widget;
        itemGrid.RepositionNow = true;
    }

    void RepositionSoon()
    {
        // Drops a call still waiting, so that several requests in a row end in one layout.
        CancelCalls(nameof(Reposition));
        Call(nameof(Reposition), 0);
    }

    void Reposition()
    {
        itemGrid?.Reposition();
        scrollView?.ResetPosition();
    }

    void HandleOnItemUpdated(bool refresh)
    {
        if (m_info is not { items: { } items } info) return;
        if (info.resetListPosition) ClearItems();       // a whole new record may have fewer
        foreach (var item in items)
        {
            if (string.IsNullOrEmpty(item.id)) continue;
            if (m_itemDict.GetValueOrDefault(item.id).OrNone() is { } widget) widget.SetInfo(item, CanBuyFree());
            else CreateItem(item);
        }
        emptyRoot.Show(items.Count == 0);
        UpdateRefreshCost();
        UpdateWatchAdBtn();
        UpdateRefreshTime(info.autoRefreshTime);
        // A whole new record knows the stay better than a count that began with the last visit's.
        if (info.keepTime > 0 && (m_timer is null || info.resetListPosition)) CountDown(info.keepTime);
        // Takes down the waiting sign raised by SetInfo or by a confirmed refresh.
        updatingRoot.Show(false);
        if (info.resetListPosition) RepositionSoon();
        if (refresh) SoundMgr.PlayUISound("store_refreshed");
    }

    void HandleOnItemClicked(UIStoreItemInfo? item)
    {
        if (item is UIStoreItemInfoNull)
        {
            GameUI.Message(UIUtility.GetLocal("STORE/ITEM_UNKNOWN"), GameUI.MessageType.Error);
            return;
        }
        if (item is null || m_info?.itemClickedCallback is null) return;
        // Goods locked by PvP rating still open the dialog, where ratingLimit keeps the purchase
        // button disabled. Other locks are explained here and go no further.
        if (item.ratingLimit && item.requirement != Requirement.PvpRatingReach)
        {
            ExplainLock(item.requirement);
            return;
        }
        // Fixed at the click and carried into the callback, which can then tell whether the free
        // purchase shown is still to be had.
        var isFree = CanBuyFree();
        var offer = new UIStoreConfirmationInfo
        {
            item = item, isFree = isFree, ownCount = CountOwned(item),
            confirmCallback = chosen => HandleOnItemPurchaseConfirmed(chosen, isFree),
        };
        GameUI.OpenDialog(GameDialogStoreConfirmation.NAME, offer, "dialog_store_item_click");
    }

    void HandleOnItemPurchaseConfirmed(UIStoreItemInfo item, bool isFree)
    {
        if (isFree && !CanBuyFree())
        {
            HandleOnItemClicked(item);      // the card has paid for another thing meanwhile
            return;
        }
        // The realm sells by place, and new goods may have been laid out while the player made up his mind.
        var now = m_info?.items?.Find(other => other.id == item.id);
        // An offer seen at 100 and now priced at 120 fails here, as does one that is gone, and the
        // player is warned instead of charged.
        var isSame = now is not null && (now.name, now.count, now.currencyType, now.price) == (item.name, item.count, item.currencyType, item.price);
        if (isSame) m_info?.itemClickedCallback?.Invoke(item);
        else GameUI.Warn("STORE/ITEM_SOLD_OUT");
    }
}
