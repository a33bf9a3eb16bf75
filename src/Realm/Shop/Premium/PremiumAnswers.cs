/*
 * Answers the client's requests about packages and their orders. An order for a cash package
 * leaves its id and context in the player's Ledger; Buy goes on only if the Ledger still holds
 * that id, then takes the acorns and grants the package. Other packages skip the order and are
 * paid at once in their own currency. An empty Order means that none is open, and confirming or
 * cancelling is refused then. The free package goes its own way, held to one by a flag in the
 * Ledger.
 */
namespace Quarnel.Realm;

/// <summary>
/// The premium shop. A package that costs acorns takes two steps: an order, which takes nothing, and the purchase,
/// which closes the order, takes and gives in one transaction.
/// </summary>
static class PremiumAnswers
{
    const string NO_CURRENCY = "XXX";

    [Answers(MSG_PREMIUM_SHOP_UPDATE_REQ, MSG_PREMIUM_SHOP_UPDATE_RSP)]
    static MsgPremiumShopUpdateRsp Show(Turn turn)
    {
        var reply = new MsgPremiumShopUpdateRsp();
        reply.records.AddRange(Premium.RecordsOf(turn.Player));
        reply.discounts.AddRange(Offers.DiscountsOf(turn.Player));
        return reply;
    }

    [Answers(MSG_PREMIUM_SHOP_PREBUY_REQ, MSG_PREMIUM_SHOP_PREBUY_RSP)]
    static MsgPremiumShopPreBuyRsp Order(Turn turn, MsgPremiumShopPreBuyReq request)
    {
        var package = Package.Of(request.packageId);
        if (!package.IsCash) throw new Refusal(ErrorCode.PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL);
        Premium.DemandOnSale(turn.Player, package, request.context);
        // Only a check: nothing is set aside. Buy takes the acorns later with the same error code,
        // because they may have been spent in between.
        if (turn.Player.CountOf(Premium.ACORN) < package.Acorns) throw new Refusal(ErrorCode.PREMIUM_SHOP_CURRENCY_NOT_ENOUGH);
        var ledger = turn.Player.Thing<Ledger>();
        // There is room for one order. Ordering package B after package A overwrites A, and Buy
        // then refuses A.
        ledger.Order = package.Id;
        ledger.OrderContext = request.context;
        return new() { storeId = request.storeId, storeProductId = request.storeProductId, orderId = $"{turn.Player.NextNumber()}" };
    }

    [Answers(MSG_PREMIUM_SHOP_BUY_REQ, MSG_PREMIUM_SHOP_BUY_RSP)]
    static MsgPremiumShopBuyRsp Buy(Turn turn, MsgPremiumShopBuyReq request)
    {
        var player = turn.Player;
        var package = Package.Of(request.packageId);
        if (!package.IsCash)
        {
            Premium.DemandOnSale(player, package);
            player.Take(package.Currency, Premium.PriceOf(player, package));
            return new() { info = Premium.Grant(player, package) };
        }
        var ledger = player.Thing<Ledger>();
        if (ledger.Order != package.Id) throw new Refusal(ErrorCode.IAP_PENDING_ORDER_NOT_EXIST);
        // Closed before the grant, so that one order pays for one purchase and the next needs a
        // new order. OrderContext stays behind, since the sale check and the grant below still
        // read it.
        ledger.Order = "";
        Premium.DemandOnSale(player, package, ledger.OrderContext);
        player.TakeItem(Premium.ACORN, package.Acorns, ErrorCode.PREMIUM_SHOP_CURRENCY_NOT_ENOUGH);
        // Counts the "Price" column, not the acorns just taken. Where the package has a discount
        // row, that row's price counts instead of its own.
        player.Data.cashSpent += (package.Discount ?? package.Row).Int("Price");
        return new() { info = Premium.Grant(player, package, ledger.OrderContext), storeProductId = package.Row["Google Product Id"] };
    }

    /// <summary>Nothing was taken for the order, so there is nothing to give back.</summary>
    [Answers(MSG_IAP_CANCEL_ORDER_REQ, MSG_IAP_CANCEL_ORDER_RSP)]
    static MsgIapCancelOrderRsp CancelOrder(Turn turn, MsgIapCancelOrderReq request)
    {
        DemandOrder(turn.Player).Order = "";
        return new() { storeId = request.storeId, orderId = request.orderId };
    }

    [Answers(MSG_IAP_CONFIRM_PENDING_ORDER_REQ, MSG_IAP_CONFIRM_PENDING_ORDER_RSP)]
    static MsgIapConfirmPendingOrderRsp ConfirmOrder(Turn turn, MsgIapConfirmPendingOrderReq request)
    {
        // Looks without closing, because Buy must still find the order open.
        DemandOrder(turn.Player);
        return new();
    }

    /// <summary>Acorns are the only money here.</summary>
    [Answers(MSG_IAP_UPDATE_PLAYER_CURRENCY_CODE_REQ, MSG_IAP_UPDATE_PLAYER_CURRENCY_CODE_RSP)]
    static MsgIapUpdatePlayerCurrencyCodeRsp TellCurrency(Turn turn, MsgIapUpdatePlayerCurrencyCodeReq request) =>
        new() { storeId = request.storeId, isoCurrencyCode = NO_CURRENCY };

    static Ledger DemandOrder(Player player) =>
        player.Find<Ledger>() is { Order: not "" } ledger ? ledger : throw new Refusal(ErrorCode.IAP_PENDING_ORDER_NOT_EXIST);

    [Answers(MSG_MSG_PREMIUM_SHOP_FREE_BUY_REQ, MSG_MSG_PREMIUM_SHOP_FREE_BUY_RSP)]
    static MsgPremiumShopFreeBuyRsp TakeFree(Turn turn, MsgPremiumShopFreeBuyReq request)
    {
        var package = Package.Of(request.packageId);
        var ledger = turn.Player.Thing<Ledger>();
        if (package.Id != Design.Row("GameConfig", "FreeBuyPackage")["Value"]) throw new Refusal(ErrorCode.PREMIUM_SHOP_BUY_CONDITION_NOT_LEGAL);
        if (ledger.HasHadFreePackage) throw new Refusal(ErrorCode.PREMIUM_SHOP_PACKAGE_SOLD_OUT);
        // Kept apart from the lesson flag set next: Lessons.CatchUp reads this one to teach
        // FREE_FOOD again at login.
        ledger.HasHadFreePackage = true;
        Lessons.Flag(turn.Player, Lessons.FREE_FOOD);
        return new() { info = Premium.Grant(turn.Player, package) };
    }
}
