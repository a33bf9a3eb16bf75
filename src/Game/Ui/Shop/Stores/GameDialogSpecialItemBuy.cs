/*
 * Lets the player pick a quantity of one item and sends the purchase request. SetContent draws
 * what stays fixed for the item and starts the count at one. The add, reduce and max buttons all
 * go through Choose, which keeps m_count in range and has UpdateItemInfo redraw the sum. Confirm
 * sends the item's id with m_count and closes the dialog.
 */
namespace Quarnel;

public sealed class UISpecialItemBuyInfo(UIInventoryItemInfo? item, GameThing currency, int singlePrice, int maxBuyCount)
{
    public GameThing currency = currency;
    public int singlePrice = singlePrice, maxBuyCount = maxBuyCount;
    public UIInventoryItemInfo? item = item;
}

/// <summary>Buys as many of one item as the player chooses.</summary>
public sealed class GameDialogSpecialItemBuy : Component, IGameDialog<UISpecialItemBuyInfo>
{
    public Button btnConfirm = null!, btnClose = null!, btnMax = null!, btnAdd = null!, btnReduce = null!;
    public Node currencySingle = null!, currencyTotal = null!;
    public Label sellCount = null!, sellMax = null!, singlePrice = null!, sumPrice = null!, itemName = null!;
    public UIInventoryItem itemInfo = null!;
    public Vector4 notEnoughGemColor = UIUtility.LACKING;
    int m_count = 1;
    UISpecialItemBuyInfo? m_info;

    public void OnOpen(UISpecialItemBuyInfo info) => SetContent(info);

    public void SetContent(UISpecialItemBuyInfo? info)
    {
        m_info = info;
        // Without an item the widgets keep what they showed, and Confirm sends nothing, as it
        // tests for the same item.
        if (info?.item is not { } item) return;
        UIUtility.SetImage(currencySingle, UIUtility.GetCurrencyIcon(info.currency));
        UIUtility.SetImage(currencyTotal, UIUtility.GetCurrencyIcon(info.currency));
        singlePrice.Text = UIUtility.NumFormat(info.singlePrice);
        sellMax.Text = info.maxBuyCount.ToString();
        UIUtility.SetLocal(itemName, item.name);
        itemInfo.SetInfo(item, showQuantity: false);
        Choose(1);
    }

    public void UpdateItemInfo()
    {
        if (m_info is null) return;
        var total = m_count * m_info.singlePrice;
        // The whole sum is tested, not the single price: 3 at 20 need 60, and a purse of 50 turns
        // the sum to the lacking colour and disables Confirm.
        var isAffordable = UIStoreItem.CheckForPrice(m_info.currency, total);
        sellCount.Text = m_count.ToString();
        sumPrice.Text = UIUtility.NumFormat(total);
        sumPrice.Color = isAffordable ? Vector4.One : notEnoughGemColor;
        btnConfirm.Enabled = isAffordable;
    }

    protected override void OnCreated()
    {
        btnAdd.OnClick.Add(HandleBtnAddClick);
        btnReduce.OnClick.Add(HandleBtnReduceClick);
        btnMax.OnClick.Add(HandleBtnMaxClick);
        btnConfirm.OnClick.Add(HandleBtnConfirmClick);
        btnClose.OnClick.Add(HandleBtnCloseClick);
    }

    static void HandleBtnCloseClick() => GameUI.CloseDialog("SpecialItemBuy");

    void HandleBtnAddClick() => Choose(m_count + 1);

    void HandleBtnReduceClick() => Choose(m_count - 1);

    /// <summary>
    /// Asks for more than can be had and leaves it to Choose to cut the number down to maxBuyCount.
    /// </summary>
    void HandleBtnMaxClick() => Choose(int.MaxValue);

    void HandleBtnConfirmClick()
    {
        if (m_info?.item is { } item) PlayerMessage.SendSpecialItemBuyReq(item.id, m_count);
        HandleBtnCloseClick();
    }

    void Choose(int count)
    {
        // With a limit of 10, a count of 11 becomes 10 and a count of 0 becomes 1. Without a
        // record the limit is 1.
        m_count = Math.Max(1, Math.Min(count, m_info?.maxBuyCount ?? 1));
        UpdateItemInfo();
    }
}
