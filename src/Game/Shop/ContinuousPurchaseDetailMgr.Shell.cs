/*
 * Passes its own name to Unbuilt.Note and leaves the push unread.
 */
namespace Quarnel;

public static partial class ContinuousPurchaseDetailMgr
{
    public static void HandleContinuousPurchaseRewardRsp(ContinuousPurchasePush data) => Unbuilt.Note("ContinuousPurchaseDetailMgr.HandleContinuousPurchaseRewardRsp");
}
