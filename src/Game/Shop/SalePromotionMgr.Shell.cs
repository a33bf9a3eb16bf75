/*
 * Reports that no sale is running: IsActive is false and Theme is null, while both reply handlers
 * pass their names to Unbuilt.Note.
 */
namespace Quarnel;

public static partial class SalePromotionMgr
{
    public static void HandleSalePromotionRsp(MsgSalePromotionRsp? rsp) => Unbuilt.Note("SalePromotionMgr.HandleSalePromotionRsp");

    public static void HandleSalePromotionReward(MsgSalePromotionClaimRsp? rsp) => Unbuilt.Note("SalePromotionMgr.HandleSalePromotionReward");

    public static bool IsActive => false;

    public static string? Theme => null;
}
