/*
 * Fills a package view from one detail record and reports the purchase back to that record.
 * SetContent does the filling, for OnOpen or for an owner that uses this as a panel: figure,
 * countdown, buttons, prices and contents in turn. It keeps the record in m_detail for later
 * clicks, and closing forgets it. Between fillings OnFrame only advances the countdown.
 */
namespace Quarnel;

/// <summary>What a package holds and costs: a dialog of its own, or a panel of an offer's.</summary>
public sealed class GameDialogStorePackage : Component, IGameDialog<UIStoreItemPremiumDetail>
{
    public string dialogName = "StorePackage";
    public Label? specialLabel, packageTitle, packageDesc, packageCost, labelPrice, discountPriceLabel, lastDayTime;
    public Node? packageIcon, resIcon, discountCover, sellOutTran;
    public Table? discountTable;
    public Button? btnCancel, btnPackageClose, btnBuy, btnBuyTrue, btnFree, btnHeroDetail;
    public Grid? packageRoot;
    public ScrollView? scrollView;
    public Template? packageItemPrefab;
    public UI3DPreviewer? previewer;
    public bool newPromotionPackage;        // stays open after a purchase

    UIStoreItemPremiumDetail? m_detail;
    GameTimer? m_timer;

    public void OnOpen(UIStoreItemPremiumDetail detail) => SetContent(detail, showLastTime: true);

    public void SetContent(UIStoreItemPremiumDetail? detail, bool showLastTime)
    {
        if (detail is null) return;
        m_detail = detail;
        var unit = detail.heroId == "" ? null : HeroMgr.GetDef(detail.heroId);
        // An empty heroId means an ordinary package, judged by soldOut; a hero's package is judged
        // by hasSoldOut.
        var isSoldOut = detail.heroId == "" ? detail.soldOut : detail.hasSoldOut;
        ShowFigure(detail, unit);
        sellOutTran.Show(isSoldOut);
        UIUtility.SetImage(packageIcon, detail.icon, "missing_texture");
        packageTitle.Write(detail.name);
        packageDesc.Write(unit is null ? detail.desc : UIUtility.Format(detail.desc, UIUtility.GetLocal(unit.DisplayName)));
        specialLabel.Show(detail.specialOffer != "");
        specialLabel.Write(detail.specialOffer);
        // With no time left there is no timer, and UpdateDayTime does nothing. Otherwise the call
        // below writes the label at once instead of at the first tick.
        m_timer = detail.promotionLeftTime > 0 ? new(detail.promotionLeftTime, 1) : null;
        lastDayTime.Show(m_timer is not null && showLastTime);
        UpdateDayTime();
        SetButtons(detail, isSoldOut);
        SetPrices(detail);
        ListContents(detail);
    }

    public void UpdateDayTime()
    {
        if (m_timer is null || m_detail is null) return;
        lastDayTime.Write(UIUtility.Format(m_detail.lastDayTimeStr, QUtility.GetFriendlyTimeString(m_timer.Remaining)));
    }

    protected override void OnCreated()
    {
        btnCancel?.OnClick.Add(Close);
        btnPackageClose?.OnClick.Add(Close);
        btnBuy?.OnClick.Add(Buy);
        btnBuyTrue?.OnClick.Add(Buy);
        btnFree?.OnClick.Add(Buy);
        btnHeroDetail?.OnClick.Add(ShowHero);
    }

    protected override void OnEnabled() => scrollView?.SetDragAmount(0, 0, bars: false);

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateDayTime();
    }

    void ShowFigure(UIStoreItemPremiumDetail detail, HeroDef? unit)
    {
        btnHeroDetail.Show(detail.IsShowHero());
        if (previewer == null) return;
        // A skin goes before a hero, and a hero before the package's own unit. Each puts the
        // figure in packageIcon's place; without a previewer the icon is left as it is.
        var hasFigure = detail.IsShowHeroSkin() || detail.IsShowHero() || detail.heroId != "";
        previewer.Show(hasFigure);
        packageIcon.Show(!hasFigure);
        if (detail.IsShowHeroSkin())
        {
            // The index must lie within itemList. An unknown skin id leaves the former model.
            if (HeroMgr.GetSkinDef(detail.itemList[detail.heroSkinIndex].id ?? "") is { } skin) previewer.SetModel(skin.prefab);
        }
        else if (detail.IsShowHero())
        {
            if (HeroMgr.GetDef(detail.itemList[detail.heroItemIndex].id) is { } hero)
                previewer.SetModel(hero.GetModel(1, 0, 0), unitClass: hero.unitClass);
        }
        else if (unit is not null)
        {
            // Only traps and towers are dyed in their element; other units get Element.NULL.
            var isDyed = unit.type is UnitType.UNIT_TRAP or UnitType.UNIT_TOWER;
            previewer.SetModel(unit.GetModel(1, 0, 0), unitClass: unit.unitClass, unitType: unit.type, dye: isDyed,
                element: isDyed ? unit.element : Element.NULL);
        }
    }

    void SetButtons(UIStoreItemPremiumDetail detail, bool isSoldOut)
    {
        var rank = detail.userVipLevel;
        // A VIP rank's gift needs a player at that rank or above whose gift tag is not set: rank 3
        // passes at level 5 without the tag and fails at level 2. Ranks below 1 ask nothing.
        var isDue = rank < 1 || PlayerMgr.GetLocalPlayer() is { } player && player.UserVipLevel >= rank && !player.CheckVipGiftTag(rank);
        var mayBuy = isDue && !isSoldOut;
        var isFree = detail.isFree || detail.price < 1;
        // At most one of the three shows: btnBuyTrue for real money whatever the price, else
        // btnFree for the free flag or a price below 1, else btnBuy. Only btnBuy also asks
        // canAfford.
        btnBuy.Show(!detail.isRealMoney && !isFree);
        btnBuy?.Enabled = mayBuy && detail.canAfford;
        btnBuyTrue.Show(detail.isRealMoney);
        btnBuyTrue?.Enabled = mayBuy;
        btnFree.Show(!detail.isRealMoney && isFree);
        btnFree?.Enabled = mayBuy;
    }

    void SetPrices(UIStoreItemPremiumDetail detail)
    {
        packageCost.Show(detail.isRealMoney);
        // Where there is no discount label, packageCost itself carries the lowered price.
        var takesDiscount = discountPriceLabel == null && detail.formattedDiscountPrice != "";
        packageCost.Write(takesDiscount ? detail.formattedDiscountPrice : detail.formattedPrice);
        if (!detail.isRealMoney)
        {
            labelPrice.Write(UIStoreItemPremium.PriceText(detail));
            UIUtility.SetImage(resIcon, detail.priceIcon, "missing_texture");
        }
        discountPriceLabel.Show(UIStoreItemPremium.HasDiscount(detail));
        discountPriceLabel.Write(detail.formattedDiscountPrice);
        discountCover.Show(UIStoreItemPremium.HasDiscount(detail));
        discountTable?.Reposition();
    }

    void ListContents(UIStoreItemPremiumDetail detail)
    {
        RowList.Fill<UIStoreItemPromotionItem, UIPackageItemInfo>(packageRoot, packageItemPrefab, detail.itemList.OfType<UIPackageItemInfo>(), Show, scrollView);
        Call(nameof(PlacePrice));

        void Show(UIStoreItemPromotionItem tile, UIPackageItemInfo line)
        {
            // The hero's id and colour rank are written into the detail's own line, so they stay
            // after the listing, and ShowHero later reads that id.
            if (detail.heroId != "")
            {
                line.id = detail.heroId;
                line.colorRank = detail.colorRank;
            }
            tile.SetInfo(line);
        }
    }

    void PlacePrice() => UIUtility.RepositionResLabel(labelPrice, resIcon);

    void Buy()
    {
        // Comes before Close, which clears m_detail; a further click then notifies nobody.
        m_detail?.NotifyBuy();
        if (!newPromotionPackage) Close();
    }

    void Close()
    {
        m_detail = null;
        GameUI.CloseDialog(dialogName);
    }

    void ShowHero()
    {
        // ElementAtOrDefault gives null for an index outside the list, such as -1, and then
        // nothing opens.
        if (m_detail?.itemList.ElementAtOrDefault(m_detail.heroItemIndex) is { id: { } heroId }) GameUI.OpenHeroPreviewDialog(heroId);
    }
}
