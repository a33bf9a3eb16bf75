/*
 * Shows the promotion of one category and opens the purchase dialog for the package picked. OnOpen
 * listens to the shop's PremiumDataReady, and each ready signal fetches the promotion again by the
 * kept category. Closing and destruction both end the listening.
 */
namespace Quarnel;

/// <summary>The packages of a category that share one stock.</summary>
public sealed class GameDialogPromotion : Component, IGameDialog<string>
{
    public Button? buttonCloseCorner, buttonCloseBottom;
    public Label? labelTitle, labelAvailable, labelLimit;
    public Grid? gridItems;
    public UIPromotionItem[] items = [];

    string? m_category;
    /// <summary>
    /// The shop that holds the handler, kept so that the handler is taken off that same object even
    /// if Instance has changed since.
    /// </summary>
    PremiumShopMgr? m_shop;

    public void OnOpen(string category)
    {
        m_category = category;
        // Opening again without a close would otherwise add the handler twice. It has to run
        // before m_shop is replaced.
        StopListening();
        m_shop = PremiumShopMgr.Instance;
        m_shop.PremiumDataReady += HandlePremiumDataReady;
        SetContent(m_shop.GetPromotionInfo(category));
    }

    public bool OnClose()
    {
        StopListening();
        return false;
    }

    protected override void OnCreated()
    {
        buttonCloseCorner?.OnClick.Add(HandleOnButtonCloseClick);
        buttonCloseBottom?.OnClick.Add(HandleOnButtonCloseClick);
        // The handler reads the item's Info at the click, so a refresh changes what it opens
        // without adding handlers anew.
        foreach (var item in items) item.buttonBuy?.OnClick.Add(() => HandleOnButtonBuyClick(item));
    }

    protected override void OnDestroyed() => StopListening();

    void StopListening() => m_shop?.PremiumDataReady -= HandlePremiumDataReady;

    void HandlePremiumDataReady(bool iapDataReady)
    {
        if (iapDataReady && m_category is not null) SetContent(PremiumShopMgr.Instance.GetPromotionInfo(m_category));
    }

    void SetContent(UIPromotionInfo info)
    {
        labelTitle.Write(info.title);
        labelAvailable.Write(UIUtility.Format(UIUtility.GetLocal("STORE/PROMOTION_AVAILABLE"), info.available));
        labelLimit.Write(info.limitInfo);
        for (var i = 0; i < items.Length; i++)
        {
            // The slots are fixed: with three slots and two packages the third is hidden, and with
            // four packages the fourth is not shown.
            items[i].Show(i < info.packages.Count);
            if (i < info.packages.Count) items[i].SetInfo(info.packages[i]);
        }
        gridItems?.Reposition();
    }

    static void HandleOnButtonBuyClick(UIPromotionItem item)
    {
        if (item.Info is { } detail) GameUI.OpenDialog("StorePackage", detail, "dialog_promotion_btn_buy");
    }

    static void HandleOnButtonCloseClick() => GameUI.CloseDialog("Promotion");
}
