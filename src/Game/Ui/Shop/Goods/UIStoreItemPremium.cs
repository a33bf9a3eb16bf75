/*
 * Shows one premium item as a row and hands clicks on it to the IPremiumShelf above. SetInfo may
 * run again on the same row, so what an earlier item left behind matters. The ribbon appears in
 * two steps: SetInfo hides it and remembers in specialShow whether it is wanted, and
 * UpdateSpecialInfo reveals it later.
 */
namespace Quarnel;

/// <summary>Offers goods for gems.</summary>
public interface IPremiumShelf
{
    void PremiumItemClick(string itemId);
}

/// <summary>A package on the shelf. Its clicks go up to whoever lists it.</summary>
public class UIStoreItemPremium : Component
{
    const int WIDEST_PRICE = 200;

    public Node? itemIcon, soldOutTran, oneInStockTran, resIcon;
    public Label? realMoneyValue, labelName, labelQTY, labelPrice, specialValue, discountPriceLabel;
    public Table? discountTable;
    public Button? btnTarget, btnPrice, btnPriceTrue;
    public Node? specialRoot, discountCover, iconEvent, buyResIcon, iconDouble;
    public Sprite? specialBg;

    protected string itemId = "";
    protected bool m_soldOut;
    bool specialShow;

    /// <summary>The price in a currency of the game, red when it is too high.</summary>
    public static string PriceText(UIStoreItemPremiumInfo info) => info.canAfford ? $"{info.price}" : $"[ff0000]{info.price}";

    /// <summary>
    /// A left time of 0 still counts as a discount; a negative one does not, even with a price
    /// text.
    /// </summary>
    public static bool HasDiscount(UIStoreItemPremiumInfo info) => info.formattedDiscountPrice != "" && info.discountLeftTime >= 0;

    public virtual void SetInfo(UIStoreItemPremiumInfo? itemInfo, bool showBuyResIcon)
    {
        if (itemInfo is null) return;
        itemId = itemInfo.id;
        m_soldOut = itemInfo.soldOut;
        iconEvent.Show(itemInfo.showEventIcon);
        // An empty icon name keeps the former picture, as it does for the item and price icons.
        if (itemInfo.eventIconStr != "") UIUtility.SetImage(iconEvent, itemInfo.eventIconStr, "missing_texture");
        labelName.Write(itemInfo.name);
        labelQTY.Write(itemInfo.qty);
        labelQTY.Show(!itemInfo.isDailyBoost);
        if (itemIcon != null && itemInfo.icon != "") UIUtility.SetImage(itemIcon, itemInfo.icon);
        // Comes before SetPrice, since ShowAsFree writes over the ribbon's text and may ask for it
        // to be shown.
        SetRibbon(itemInfo);
        SetPrice(itemInfo);
        oneInStockTran.Show(itemInfo.oneInStock);
        soldOutTran.Show(itemInfo.soldOut);
        SetDiscount(itemInfo);
        buyResIcon.Show(showBuyResIcon);
        iconDouble.Show(itemInfo.firstPurchase);
    }

    /// <summary>Shows the ribbon once the list is laid out.</summary>
    public void UpdateSpecialInfo()
    {
        // The request is used up here, so a second call changes nothing until the next SetInfo.
        if (specialShow) specialRoot.Show(true);
        specialShow = false;
    }

    protected override void OnCreated()
    {
        btnTarget?.OnClick.Add(HandleBtnTargetClick);
        btnPrice?.OnClick.Add(HandleBtnPriceClick);
        btnPriceTrue?.OnClick.Add(HandleBtnPriceTrueClick);
    }

    protected virtual void HandleBtnTargetClick() => ReportClick();

    protected virtual void HandleBtnPriceClick() => ReportClick();

    protected virtual void HandleBtnPriceTrueClick() => ReportClick();

    void ReportClick()
    {
        if (!m_soldOut) Node.GetUp<IPremiumShelf>()?.PremiumItemClick(itemId);
    }

    void SetRibbon(UIStoreItemPremiumInfo info)
    {
        specialRoot.Show(false);
        specialShow = info.specialOffer != "";
        if (specialShow) WriteRibbon(info.specialOffer, info.specialColor);
        // Checked last, so that this text and yellow replace the offer's.
        if (info.id == GameCore.Configuration.Get("MonthlyPassFirstName", "monthly_pass_first_5"))
            WriteRibbon(UIUtility.GetLocal("PURCHASE/TIMELIMIT"), UIUtility.YELLOW);
    }

    void WriteRibbon(string text, Vector4 colour)
    {
        specialValue.Write(text);
        specialBg?.Color = colour;
    }

    void SetPrice(UIStoreItemPremiumInfo info)
    {
        btnPrice.Show(!info.isRealMoney);
        // Only the button for game currency depends on canAfford.
        btnPrice?.Enabled = info.canAfford;
        btnPriceTrue.Show(info.isRealMoney);
        if (info.isRealMoney) realMoneyValue.Write(info.formattedPrice);
        else
        {
            // Undoes the Shrink that ShowAsFree may have left on this row, so that the label's
            // width follows its text again.
            labelPrice?.Overflow = Overflow.ResizeFree;
            if (info.price >= 1) labelPrice.Write(PriceText(info));
            else ShowAsFree(info);
            resIcon.Show(info.price >= 1);
            if (info.priceIcon != "") UIUtility.SetImage(resIcon, info.priceIcon, "missing_texture");
        }
    }

    void ShowAsFree(UIStoreItemPremiumInfo info)
    {
        labelPrice.Write(UIUtility.GetLocal("PREMIUM/FREE_TAG"));
        // The |= keeps a ribbon that SetRibbon has already asked for, even where specialValue is
        // null.
        specialShow |= specialValue != null;
        WriteRibbon(UIUtility.GetLocal("PREMIUM/ONE_TIME"), info.specialColor);
        // Measured after the text is written: a width of 260 is shrunk to 200, one of 180 stays
        // free.
        if (labelPrice is not { Width: > WIDEST_PRICE }) return;
        labelPrice.Overflow = Overflow.Shrink;
        labelPrice.Width = WIDEST_PRICE;
    }

    void SetDiscount(UIStoreItemPremiumInfo info)
    {
        // A row without this label leaves its cover and table alone.
        if (discountPriceLabel == null) return;
        discountPriceLabel.Show(HasDiscount(info));
        discountPriceLabel.Text = info.formattedDiscountPrice;
        discountCover.Show(HasDiscount(info));
        discountTable?.Enabled = true;
        discountTable?.Reposition();
    }
}
