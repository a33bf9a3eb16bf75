/*
 * Offers to buy the missing number of a package for gold or gems. OnOpen looks the package up and
 * shows the total cost; confirming then either starts the purchase or, when the player cannot pay,
 * closes the dialog and passes on to Shortage. OnPurchaseKeyCompleted takes the outcome, informs
 * the player and runs the caller's callbacks. m_info and m_res hold the offer until OnDisabled
 * clears them, so the handlers check them for null.
 */
namespace Quarnel;

public sealed class OutOfResourceInfo
{
    public string icon = "", titleLoc = "", contenLoc = "";
    /// <summary>
    /// Serves both as the number bought and as the factor for the cost.
    /// </summary>
    public int purchaseCount = 1;
    public string packageId = "", itemName = "";
    public Action<UIChestInfo>? purchasedCallback;
    public Action? closeCallback;
    public IPlayerInfoProvider? infoProvider;
}

/// <summary>Offers to buy so many of a package as are missing.</summary>
public sealed class GameDialogOutOfResource : Component, IGameDialog<OutOfResourceInfo>
{
    const string NAME = "OutOfResource";

    public Node? icon, resType;
    public Label? labelQuantity, labelMsg, labelCost, labelTitle;
    public Button? buttonClose, buttonConfirm;

    OutOfResourceInfo? m_info;
    ResPremiumPackage? m_res;

    /// <summary>
    /// The or belongs to the pattern and binds before &amp;&amp;, so gold and gems alike are
    /// checked against the cost, and other currencies are refused.
    /// </summary>
    public static bool CanBuy(int cost, GameThing currency) =>
        currency is GameThing.GameGoldCurrency or GameThing.GameGemCurrency && PremiumShopMgr.CanAfford(cost, currency);

    public void OnOpen(OutOfResourceInfo info)
    {
        m_info = info;
        m_res = PremiumShopMgr.GetPremiumPackage(info.packageId);
        if (m_res is not null) Show(info, m_res);
    }

    public void OnPurchaseKeyCompleted(bool success, UIChestInfo chest)
    {
        if (!success)
        {
            // After a failure the dialog stays open, so the player can try again.
            GameUI.Warn("CHEST/PURCHASE_KEYS_FAILURE_MSG");
            return;
        }
        GameUI.Message(UIUtility.GetLocal("CHEST/PURCHASE_KEYS_SUCCESS_MSG"), GameUI.MessageType.Success);
        // The two callbacks run only as a pair, so a caller has to set both. The pattern copies
        // them first, so the second still runs if the first one closes the dialog and m_info is
        // cleared.
        if (m_info is { purchasedCallback: { } purchased, closeCallback: { } closed })
        {
            purchased(chest);
            closed();
        }
        GameUI.CloseDialog(NAME);
    }

    protected override void OnCreated()
    {
        buttonConfirm?.OnClick.Add(HandleOnButtonConfirmClick);
        buttonClose?.OnClick.Add(HandleOnButtonCloseClick);
    }

    protected override void OnDisabled()
    {
        m_info = null;
        m_res = null;
    }

    /// <summary>
    /// A price of 30 and a purchaseCount of 4 give 120. Label and check both use this, so the
    /// player is tested against the sum he sees.
    /// </summary>
    static int CostOf(OutOfResourceInfo info, ResPremiumPackage package) => PremiumShopMgr.PriceOf(package) * info.purchaseCount;

    void Show(OutOfResourceInfo info, ResPremiumPackage package)
    {
        UIUtility.SetImage(icon, info.icon, "missing_texture");
        UIUtility.SetImage(resType, UIUtility.GetCurrencyIcon(package.currency), "missing_texture");
        labelQuantity.Write(info.purchaseCount.ToString());
        labelMsg.Write(UIUtility.Format(UIUtility.GetLocal(info.contenLoc), info.purchaseCount, UIUtility.GetLocal(info.itemName)));
        labelTitle.Write(UIUtility.GetLocal(info.titleLoc));
        labelCost.Write(CostOf(info, package).ToString());
        SoundMgr.PlayUISound("chest_out_of_keys");
    }

    void HandleOnButtonConfirmClick()
    {
        if (m_info is null || m_res is not { currency: var currency }) return;
        if (CanBuy(CostOf(m_info, m_res), currency))
        {
            // The dialog is not closed here; that waits for OnPurchaseKeyCompleted to report
            // success.
            PremiumShopMgr.BuyItems(m_info.packageId, m_info.purchaseCount);
            return;
        }
        // The pattern above has copied the currency, so Shortage still gets it after closing has
        // cleared m_res.
        GameUI.CloseDialog(NAME);
        Shortage.Offer(currency, "screen_chest_purchasekey_check");
    }

    void HandleOnButtonCloseClick()
    {
        // Has to come before closing, since OnDisabled clears m_info and the callback would be
        // lost.
        m_info?.closeCallback?.Invoke();
        GameUI.CloseDialog(NAME);
    }
}
