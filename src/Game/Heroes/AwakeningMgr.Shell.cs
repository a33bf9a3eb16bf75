namespace Quarnel;

public static partial class AwakeningMgr
{
    public static void HandleOnAwakeningTrialRsp(MsgHeroAwakeningUpdateRsp? rsp, bool flag) => Unbuilt.Note("AwakeningMgr.HandleOnAwakeningTrialRsp");

    public static void HandleAwakeningSuccess(MsgHeroAwakeningSuccessRsp? rsp) => Unbuilt.Note("AwakeningMgr.HandleAwakeningSuccess");

    public static void HandleHeroAwakeningSelect(MsgHeroAwakeningSelectNty? rsp) => Unbuilt.Note("AwakeningMgr.HandleHeroAwakeningSelect");

    public static void AwakeningShardUnlocRsp(MsgUnlockScrollRsp? rsp) => Unbuilt.Note("AwakeningMgr.AwakeningShardUnlocRsp");

    public static void Reset() { }
}
