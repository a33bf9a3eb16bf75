/*
 * Lets the player pick how much of one stack to sell. OnOpen keeps the item and the provider and
 * writes the fixed texts; from then on the count changes only through SetCount, which also updates
 * the total and swaps the confirm buttons. Sell hands the id and the count to the provider and
 * closes the dialog.
 */
namespace Quarnel;

public sealed class UIInventoryItemSellInfo
{
    public IInventoryInfoProvider? infoProvider;
    public UIInventoryItemDetail? itemDetail;
    public UIGameThingInfo? gameThingInfo;      // for the picture
}

/// <summary>The player chooses how many of an item he sells.</summary>
public sealed class UIInventorySellConfirmPopPanel : Component, IGameDialog<UIInventoryItemSellInfo>
{
    /// <summary>The second stands in for the first while the count is 0.</summary>
    public Button btnConfirm = null!, btnFakeConfirm = null!;
    public Button btnClose = null!, btnMax = null!, btnAdd = null!, btnReduce = null!;
    public Sprite? goldSingle, goldTotal, relicCoinSingle, relicCoinTotal;
    public Label? itemStock, sellCount, sellMax, singlePrice, sumPrice, itemName;
    public UIInventoryItemAll? itemInfoCommon;

    IInventoryInfoProvider? m_infoProvider;
    UIInventoryItemDetail? m_itemDetail;
    /// <summary>
    /// Lies between 0 and the stock after each SetCount.
    /// </summary>
    int m_sellCount = 1;

    public void OnOpen(UIInventoryItemSellInfo sale) => SetContent(sale, sale.infoProvider);

    public void SetContent(UIInventoryItemSellInfo sellInfo, IInventoryInfoProvider? infoProvider)
    {
        m_itemDetail = sellInfo.itemDetail;
        m_infoProvider = infoProvider;
        // With either one missing nothing is filled in, and Sell will do nothing.
        if (m_itemDetail is not { } item || infoProvider is null)
        {
            Log.Error("Inventory Sell Confirm PopPanel SetContent() itemDetail/infoProvider is null!");
            return;
        }
        SaleCurrency.Show(item, goldSingle, relicCoinSingle);
        SaleCurrency.Show(item, goldTotal, relicCoinTotal);
        singlePrice.Write(UIUtility.NumFormat(item.price));
        itemStock.Write(item.quantity.ToString());
        sellMax.Write(item.quantity.ToString());
        itemName.Write(UIUtility.GetLocal(item.name));
        itemInfoCommon?.SetInfo(sellInfo.gameThingInfo);
        // The tile serves only as a picture: itemStock shows the amount, and clicks and presses
        // are turned off.
        itemInfoCommon?.labelQuantity.Show(false);
        itemInfoCommon?.SetClickable(false);
        itemInfoCommon?.SetPressable(false);
        SetCount(1);
    }

    protected override void OnCreated()
    {
        btnConfirm.OnClick.Add(Sell);
        btnClose.OnClick.Add(Close);
        btnAdd.OnClick.Add(() => SetCount(m_sellCount + 1));
        btnReduce.OnClick.Add(() => SetCount(m_sellCount - 1));
        // SetCount cuts this down to the stock.
        btnMax.OnClick.Add(() => SetCount(int.MaxValue));
    }

    protected override void OnDisabled()
    {
        // Without these SetCount and Sell do nothing, so a closed dialog cannot act on its old
        // item.
        m_itemDetail = null;
        m_infoProvider = null;
    }

    static void Close() => GameUI.CloseDialog("InventoryItemSell");

    void SetCount(int count)
    {
        if (m_itemDetail is not { } item) return;
        // With a stock of 5, adding at 5 stays at 5 and reducing at 0 stays at 0. The stock must
        // not be negative, or Clamp throws.
        m_sellCount = Math.Clamp(count, 0, item.quantity);
        sellCount.Write(m_sellCount.ToString());
        // Multiplied as long and then capped: 50,000 pieces at 50,000 make 2,500,000,000, which is
        // shown as 2,147,483,647 instead of wrapping to a negative number.
        sumPrice.Write(UIUtility.NumFormat(int.CreateSaturating((long)m_sellCount * item.price)));
        btnFakeConfirm.Show(m_sellCount < 1);
        btnConfirm.Show(m_sellCount > 0);
    }

    void Sell()
    {
        if (m_infoProvider is null || m_itemDetail is null) return;
        // The count is not checked here; SetCount hides this button at 0.
        m_infoProvider.SellInventoryItem(m_itemDetail.id, m_sellCount);
        Close();
    }
}
