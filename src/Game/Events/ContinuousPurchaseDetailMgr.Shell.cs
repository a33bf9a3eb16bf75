/*
 * Reports continuous purchase as switched off, with no data and a response time of 0; a reward
 * push is merely noted.
 */
namespace Quarnel;

public static partial class ContinuousPurchaseDetailMgr
{
    public static void Reset() { }

    public static bool continuousPurchaseEnable => false;

    public static void HandleContinuousPurchaseRewardRsp(ContinuousPurchasePush data) => Unbuilt.Note("ContinuousPurchaseDetailMgr.HandleContinuousPurchaseRewardRsp");

    public static ContinuousPurchaseData? spData => null;

    public static float initRspTime => 0;
}
