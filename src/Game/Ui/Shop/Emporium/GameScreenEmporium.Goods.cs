/*
 * Fills the shelf of the current tab with the provider's goods. ShowCurrentList picks m_shelf and
 * builds its widgets from nothing, while RefreshItems normally refills the widgets already there.
 * The other methods read m_shelf and m_type, so both must be set before goods are drawn. Both ways
 * end in ShowSpecialMarks, after a new layout if the widgets were rebuilt or their number changed.
 */
namespace Quarnel;

public sealed partial class GameScreenEmporium
{
    /// <summary>The list of one tab.</summary>
    public sealed class Shelf
    {
        public string filter = "";
        public Grid? itemRoot;
        public ScrollView? scrollView;
        public Node? itemPrefab;
    }

    public Shelf[] shelves = [];
    public Node? emptyRoot;

    Shelf? m_shelf;

    /// <summary>A tab without a list of its own shows its goods in the last one.</summary>
    void ShowCurrentList()
    {
        if (m_infoProvider is null) return;
        // Chosen before anything is shown or made, since the steps below work on m_shelf.
        m_shelf = Array.Find(shelves, shelf => shelf.filter == m_type) ?? m_shelf;
        foreach (var shelf in shelves) shelf.scrollView.Show(shelf == m_shelf);
        ShipListPanel.Show(m_type == RESOURCES);
        var items = m_infoProvider.GetStorePremiumItems(m_type);
        // Gems are hidden only on the skins tab, and even there a single skin priced in gems
        // brings them back.
        ShowGemSlot(m_type != SKINS || items.Exists(static item => item.premiumType == GameThing.GameGemCurrency));
        SetVipDicountTag();
        CreatItems(items);
    }

    void ShowGemSlot(bool isShown)
    {
        if (resPanel == null) return;
        resPanel.HideAll();
        // Picks the slot that has the gem display below it; the loop leaves the others alone.
        foreach (var slot in resPanel.allResObjList)
            if (slot != null && resPanel[GameThing.GameGemCurrency]?.Node.IsBelow(slot) == true) slot.Active = isShown;
        resRoot?.Enabled = true;
        resRoot?.Reposition();
    }

    void RefreshItems()
    {
        if (m_infoProvider is null) return;
        var items = m_infoProvider.GetStorePremiumItems(m_type);
        // Refilling is the default; turning the setting off makes each refresh rebuild the list.
        if (GameCore.Configuration.GetBool("EnableOptimizeEmporiumUI", true)) UpdateItems(items);
        else CreatItems(items);
    }

    void CreatItems(List<UIStoreItemPremiumInfo> items)
    {
        if (m_shelf?.itemRoot is { } root)
        {
            DestroyChildren(root.Node, from: 0);
            Log.Info($"Emporium items:{items.Count}");
        }
        foreach (var item in items.Where(IsOffered)) CreatStoreItem(item);
        SetEmptyShopItem(items.Count == 0);
        Call(nameof(FilterAndSortItems));
    }

    void UpdateItems(List<UIStoreItemPremiumInfo> items)
    {
        if (m_shelf?.itemRoot is not { } root) return;
        var widgets = Widgets();
        var offered = items.FindAll(IsOffered);
        // With three widgets and five goods, 0 to 2 are refilled and two are made. With five
        // widgets and two goods, 0 and 1 are refilled and children 2 to 4 destroyed below. This
        // needs widget i to be child i of the root.
        for (var i = 0; i < offered.Count; i++)
        {
            if (i < widgets.Count) Fill(widgets[i], offered[i]);
            else CreatStoreItem(offered[i]);
        }
        SetEmptyShopItem(items.Count == 0);
        DestroyChildren(root.Node, from: offered.Count);
        // An equal count keeps the layout, so the list is not scrolled back to its start under the
        // player.
        if (offered.Count != widgets.Count) Call(nameof(FilterAndSortItems));
        else ShowSpecialMarks();
    }

    static bool IsOffered(UIStoreItemPremiumInfo item) => !PremiumShopMgr.Instance.HidePackage(item.id);

    static void DestroyChildren(Node root, int from)
    {
        // Runs from the end, so a removal does not shift an index still to be visited.
        for (var i = root.Children.Count - 1; i >= from; i--) Node.DestroyNow(root.Children[i]);
    }

    List<UIStoreItemPremium> Widgets() => m_shelf?.itemRoot?.Node.GetAllDown<UIStoreItemPremium>(inactiveToo: true) ?? [];

    void CreatStoreItem(UIStoreItemPremiumInfo item)
    {
        if (UIUtility.AddChild(m_shelf?.itemRoot?.Node, m_shelf?.itemPrefab) is not { } made) return;
        made.Active = true;
        if (made.Get<UIStoreItemPremium>() is { } widget) Fill(widget, item);
        else Node.DestroyNow(made);
    }

    void Fill(UIStoreItemPremium widget, UIStoreItemPremiumInfo item)
    {
        // Set on each fill, so a reused widget takes the name of its new good.
        widget.Node.Name = "item_" + item.id;
        widget.SetInfo(item, showBuyResIcon: m_type == GEMS);
    }

    /// <summary>A visitor has a counter of his own, over this list.</summary>
    void SetEmptyShopItem(bool empty)
    {
        empty &= m_type != MERCHANTS;
        emptyRoot.Show(empty);
        if (empty) SoundMgr.PlayUISound("currently_disabled");
    }

    void FilterAndSortItems()
    {
        m_shelf?.itemRoot?.Reposition();
        m_shelf?.scrollView?.ResetPosition();
        ShowSpecialMarks();
    }

    void ShowSpecialMarks()
    {
        foreach (var widget in Widgets()) widget.UpdateSpecialInfo();
    }
}
