/*
 * Offers a sale's next tier for gems, where Init shows whether the price can be paid, a click asks
 * for confirmation, and only that confirmation sends the request.
 */
namespace Quarnel;

/// <summary>Opens a sale's next tier for gems.</summary>
public sealed class UISalePromotionUnlock : Component
{
    public Button? btnUnlock;
    public Label? unlockPrice;

    int m_cost;

    /// <summary>
    /// The tier calls this again at its updates, because the player's gems may have changed; the
    /// click uses the latest price.
    /// </summary>
    public void Init(int price)
    {
        m_cost = price;
        var canPay = PremiumShopMgr.CanAfford(price, GameThing.GameGemCurrency);
        unlockPrice.Write(price.ToString());
        unlockPrice?.Color = canPay ? UIUtility.WHITE : UIUtility.LACKING;
        btnUnlock?.Enabled = canPay;
    }

    protected override void OnCreated() => btnUnlock?.OnClick.Add(HandleOnUnlockClick);

    static void HandleOnUnlockConform() => PlayerMessage.SendSalePromotionUnlockReq();

    /// <summary>
    /// The cost serves the message and the prompt only; the request that follows carries no price.
    /// </summary>
    void HandleOnUnlockClick() => GameUI.PromptGemCost(UIUtility.GetLocal("SALE_PROMO_UNLOCK_CONFIRMATION_TITLE"),
        UIUtility.Format(UIUtility.GetLocal("SALE_PROMO_UNLOCK_CONFIRMATION_MSG"), m_cost), m_cost, UIUtility.GetGemIcon(), HandleOnUnlockConform, context: "sale_promo_unlock");
}
