/*
 * Carries the ids of a granted order: LoadMessage copies them from the server's message and
 * returns false if there is none, and ToString lists them.
 */
namespace Quarnel;

/// <summary>An order that the server has granted.</summary>
public sealed class PremiumShopPreBuyRsp
{
    public string? storeId, storeProductId, orderId, storeTransId;

    public bool LoadMessage(MsgPremiumShopPreBuyRsp? rsp)
    {
        if (rsp is null) return false;
        // An id that the message leaves out keeps its former value, which is null in a new object.
        if (rsp.storeIdSpecified) storeId = rsp.storeId;
        if (rsp.storeProductIdSpecified) storeProductId = rsp.storeProductId;
        if (rsp.orderIdSpecified) orderId = rsp.orderId;
        if (rsp.storeTransIdSpecified) storeTransId = rsp.storeTransId;
        return true;
    }

    public override string ToString() =>
        $"[ShopPreBuyRsp: storeId={storeId}, storeProductId={storeProductId}, orderId={orderId}, storeTransId={storeTransId}]";
}
