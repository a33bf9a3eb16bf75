/*
 * Hands the called member's name to Unbuilt.Note and does nothing more: arguments and replies are
 * ignored and no state is kept. Both overloads of HandleUsePromoCodeReq give the same name, so a
 * note does not tell which one ran.
 */
namespace Quarnel;

public static partial class PromoCodeMgr
{
    public static void HandlePromoCodeClaimRewardsRsp(ErrorCode code, MsgUsePromoCodeRsp? rsp) => Unbuilt.Note("PromoCodeMgr.HandlePromoCodeClaimRewardsRsp");

    public static void HandleGeneratePromoCodeRsp(MsgGeneratePromoCodeRsp? rsp) => Unbuilt.Note("PromoCodeMgr.HandleGeneratePromoCodeRsp");

    public static void GeneratePromoCode(string? itemId) => Unbuilt.Note("PromoCodeMgr.GeneratePromoCode");

    public static void HandleUsePromoCodeReq(string promoCode, UsePromoCodeSource source) => Unbuilt.Note("PromoCodeMgr.HandleUsePromoCodeReq");

    public static void HandleUsePromoCodeReq(string promoCode, int tvChannel) => Unbuilt.Note("PromoCodeMgr.HandleUsePromoCodeReq");
}
