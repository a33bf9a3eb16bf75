/*
 * Builds the requests of the shops, in-app orders, promotions and chests, and hands them to
 * QNetworkClient.Ask. The form of Ask decides what the caller can learn. With a reply id the
 * question is kept open, a repeat of the same record is swallowed while it waits, and answered
 * hears the outcome after Dispatch has run the reply's handler. With only a request and a record
 * nothing is kept open, so repeats are queued and nobody is called back.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QNetworkClient;

namespace Quarnel;

public static partial class PlayerMessage
{
    public static void SendStoreUpdateReq(string name, string? context) =>
        Ask(MSG_STORE_UPDATE_REQ, new MsgStoreUpdateReq { name = name, context = IfAny(context) }, MSG_STORE_UPDATE_RSP);

    public static void SendStoreRefreshReq(string name, Action<ErrorCode>? answered = null) =>
        Ask(MSG_STORE_REFRESH_REQ, new MsgStoreRefreshReq { name = name }, MSG_STORE_REFRESH_RSP, answered);

    /// <summary>
    /// The index is part of the record, so a second tap on the same goods is swallowed while the
    /// first waits, but other goods go through. A swallowed tap never calls its own answered.
    /// </summary>
    public static void SendStoreBuyReq(string name, int index, Action<ErrorCode>? answered = null) =>
        Ask(MSG_STORE_BUY_REQ, new MsgStoreBuyReq { name = name, goodsIndex = index }, MSG_STORE_BUY_RSP, answered);

    public static void SendSpecialItemBuyReq(string itemId, int count) =>
        Ask(MSG_SPECIAL_ITEM_BUY_REQ, new MsgSpecialItemBuy { itemId = itemId, count = count }, MSG_SPECIAL_ITEM_BUY_RSP);

    public static void WatchAdReq(string store) => Ask(MSG_WATCH_AD_REQ, new MsgWatchAdReq { store = store }, MSG_WATCH_AD_RSP);

    public static void SendPremiumShopUpdateReq(string? context) => Ask(MSG_PREMIUM_SHOP_UPDATE_REQ, new MsgPremiumShopUpdateReq { context = context });

    public static void SendPremiumShopFreeBuyReq(string packageId) =>
        Ask(MSG_MSG_PREMIUM_SHOP_FREE_BUY_REQ, new MsgPremiumShopFreeBuyReq { packageId = packageId }, MSG_MSG_PREMIUM_SHOP_FREE_BUY_RSP);

    /// <summary>
    /// Pass once as false to let the same package be asked for again while an earlier request for
    /// it is still open.
    /// </summary>
    public static void SendPremiumShopBuyReq(string packageId, Action<ErrorCode>? answered = null, bool once = true) =>
        Ask(MSG_PREMIUM_SHOP_BUY_REQ, new MsgPremiumShopBuyReq { packageId = packageId }, MSG_PREMIUM_SHOP_BUY_RSP, answered, once);

    /// <summary>
    /// Empty texts become null and are left out; packageId goes as it is.
    /// </summary>
    public static void SendPremiumShopPreBuyReq(string packageId, string? context, string? storeId, string? storeProductId, string? isoCurrencyCode,
        string? isoLanguageCode, string? storeProductName) =>
        Ask(MSG_PREMIUM_SHOP_PREBUY_REQ, new MsgPremiumShopPreBuyReq
        {
            packageId = packageId,
            context = IfAny(context),
            storeId = IfAny(storeId),
            storeProductId = IfAny(storeProductId),
            isoCurrencyCode = IfAny(isoCurrencyCode),
            isoLanguageCode = IfAny(isoLanguageCode),
            storeProductName = IfAny(storeProductName),
        }, MSG_PREMIUM_SHOP_PREBUY_RSP);

    public static void SendIapCancelOrderReq(string storeId, string orderId) => Ask(MSG_IAP_CANCEL_ORDER_REQ, new MsgIapCancelOrderReq { storeId = storeId, orderId = orderId });

    public static void SendIapConfirmPendingOrderReq(string storeId) => Ask(MSG_IAP_CONFIRM_PENDING_ORDER_REQ, new MsgIapConfirmPendingOrderReq { storeId = storeId });

    public static void SendIapUpdatePlayerCurrencyCodeReq(string storeId) =>
        Ask(MSG_IAP_UPDATE_PLAYER_CURRENCY_CODE_REQ, new MsgIapUpdatePlayerCurrencyCodeReq { storeId = storeId });

    public static void SendSalePromotionUpdateReq() => Ask(MSG_SALE_PROMOTION_UPDATE_REQ);

    /// <summary>
    /// Naming reply picks the form that waits, here only for a refusal, since default stands for no
    /// regular answer.
    /// </summary>
    public static void SendSalePromotionUnlockReq() => Ask(MSG_SALE_PROMOTION_UNLOCK_REQ, null, reply: default);

    /// <summary>
    /// Only the latest open claim is compared: tasks 3, 3 queue one request, but 3, 5, 3 queue
    /// three while they wait.
    /// </summary>
    public static void SendSalePromotionClaimReq(int taskId) =>
        Ask(MSG_SALE_PROMOTION_CLAIM_REQ, new MsgSalePromotionClaimReq { taskId = taskId }, MSG_SALE_PROMOTION_CLAIM_RSP);

    public static void SendPromoAwardReq(string jsonContext) => Ask(MSG_PROMO_AWARD_REQ, new MsgPromoAwardReq { context = jsonContext });

    /// <summary>The rewards come by themselves. After a refusal the views show again what may be claimed.</summary>
    public static void SendContinuousPurchaseClaimRewardReq(string id, bool finalReward) =>
        Ask(MSG_CONTINUOUS_PURCHASE_CLAIM_REQ, new MsgContinuousPurchaseReq { id = id, finalReward = finalReward }, reply: default, error =>
        {
            if (error != ErrorCode.NONE) ContinuousPurchaseDetailMgr.NotifyPurchaseClaimed();
        });

    public static void HandleBtnOpenMysteryChest(MysteryChestType type, int number) =>
        Ask(MSG_MYSTERY_CHEST_REWARD_REQ, new MsgMysteryChestRewardReq { type = type, number = number }, MSG_MYSTERY_CHEST_REWARD_RSP, error =>
        {
            // NETWORK_ERROR counts too, so this also runs when the request could not be sent. On
            // success the rewards arrive through Dispatch instead.
            if (error != ErrorCode.NONE) ChestSnapshot.Instance.TriggerChestOpenOverTime();
            if (error == ErrorCode.STORE_GOODS_NOT_FOUND) SendPlayerDataReq(PlayerMgr.DATA_ALL);        // others sit up there, and come with nothing else
        });

    /// <summary>
    /// The count is fixed at 1, so each request opens one chest; Dispatch shows the rewards with
    /// ShowRandomChest.
    /// </summary>
    public static void HandleBtnOpenRandomChest(string itemId) =>
        Ask(MSG_RANDOM_CHEST_REQ, new MsgRandomChestReq { itemId = itemId, count = 1 }, MSG_RANDOM_CHEST_RSP);

    /// <summary>An empty text is left out of the message.</summary>
    static string? IfAny(string? text) => string.IsNullOrEmpty(text) ? null : text;
}
