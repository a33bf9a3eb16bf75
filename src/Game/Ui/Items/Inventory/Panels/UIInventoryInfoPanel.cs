/*
 * Shows the detail of one inventory entry and passes its button clicks to the screen above it in
 * the node tree. SetInfo writes the texts, then ShowPrice and ShowKind decide which parts are
 * visible; a null detail hides the panel. The id kept by the last SetInfo is what the theme and
 * chest clicks send along.
 */
namespace Quarnel;

/// <summary>Shows an item's card.</summary>
public interface IItemCardHost
{
    void OnButtonInfoClick();
    /// <summary>
    /// The empty body spares hosts without an equip button from implementing it.
    /// </summary>
    void OnButtonEquipClick() { }
}

/// <summary>The chosen item with its price and its buttons. The screen round it acts on them.</summary>
public sealed class UIInventoryInfoPanel : Component
{
    public Label? labelName, labelSubtitle, labelBody;
    public Node? priceRoot;
    public Label? labelPriceDesc, labelPrice;
    public Sprite? iconPrice, iconRelic;
    /// <summary>One for each kind of item, with a tile called "item" and the buttons that only this kind has.</summary>
    public Node? itemRootNormal, itemRootStone, itemRootShard, itemRootScroll, itemRootTheme, itemRootChest;
    public Button? btnSell, themeApply;
    public Label? themeApplyLabel;

    string? m_itemId;

    public void SetInfo(UIInventoryItemDetail? detail)
    {
        Node.Active = detail is not null;
        if (detail is null) return;
        m_itemId = detail.id;
        UIUtility.SetLocal(labelName, detail.name);
        labelBody.Write(detail.longDescription);
        labelSubtitle.Write(detail.quantity.ToString());
        ShowPrice(detail);
        ShowKind(detail);
        if (detail.IsThemeTag) themeApply?.Enabled = CanApply(detail.id);
    }

    protected override void OnCreated()
    {
        themeApply?.OnClick.Add(HandleOnButtonThemeApplyClick);
        UIUtility.SetLocal(themeApplyLabel, "THEME_APPLY_BUTTON");
    }

    /// <summary>Whether the town would look any different.</summary>
    static bool CanApply(string themeId)
    {
        var city = PlayerMgr.GetLocalPlayer()?.CityData;
        // While a promotion has a theme and the city has the holiday flag set, the answer is yes
        // without comparing looks.
        if (!string.IsNullOrEmpty(SalePromotionMgr.Theme) && city is { useHoilday: true }) return true;
        var look = MgrResCityTheme.s_res.GetValueOrDefault(themeId);
        // With the city at look "A", a theme of look "B" can be applied and one of look "A"
        // cannot. A missing city or a theme without a look gives false.
        return !string.IsNullOrEmpty(city?.myCurrentCity) && !string.IsNullOrEmpty(look) && look != city.myCurrentCity;
    }

    void ShowPrice(UIInventoryItemDetail detail)
    {
        // A price of 0 means that the item cannot be sold: the amount, its caption and both icons
        // are hidden and the button is disabled.
        var isSold = detail.price > 0;
        priceRoot.Show(true);
        // Enables one of the two icons: the second for a stone whose unit is found, otherwise the
        // first.
        SaleCurrency.Show(detail, iconPrice, iconRelic);
        labelPrice.Write(detail.price.ToString());
        labelPrice.Show(isSold);
        labelPriceDesc.Show(isSold);
        iconPrice.Show(isSold);
        iconRelic.Show(isSold);
        btnSell?.Enabled = isSold;
    }

    void ShowKind(UIInventoryItemDetail detail)
    {
        // A theme uses the normal root when the layout has none of its own.
        var root = detail switch
        {
            UIInventoryItemDetailStone => itemRootStone,
            UIInventoryItemDetailShard => itemRootShard,
            UIInventoryItemDetailScroll => itemRootScroll,
            UIInventoryItemDetailChest => itemRootChest,
            UIInventoryItemDetailTheme => itemRootTheme ?? itemRootNormal,
            _ => itemRootNormal,
        };
        // All roots are set in one pass, so the one left from the previous item is hidden too.
        foreach (var other in (Node?[])[itemRootNormal, itemRootStone, itemRootShard, itemRootScroll, itemRootTheme, itemRootChest])
            other.Show(other == root);
        // The tile is looked for among inactive nodes as well. Its count is left off because
        // labelSubtitle already shows it.
        root?.Find("item", inactiveToo: true)?.Get<UIInventoryItem>()?.SetInfo(detail, showQuantity: false);
    }

    void HandleOnButtonSellClick() => Node.GetUp<GameScreenInventory>()?.RequestSellItem();

    /// <summary>
    /// Goes through the interface, so any host that implements it can answer; the other clicks need
    /// GameScreenInventory itself.
    /// </summary>
    void HandleOnButtonInfoClick() => Node.GetUp<IItemCardHost>()?.OnButtonInfoClick();

    void HandleOnButtonThemeApplyClick() => Node.GetUp<GameScreenInventory>()?.OnButtonThemeClick(m_itemId);

    void HandleOnButtonOpenChestClick() => Node.GetUp<GameScreenInventory>()?.OnButtonOpenChestClick(m_itemId);
}
