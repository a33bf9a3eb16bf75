namespace Quarnel;

public sealed partial class PowerRankMgr
{
    public static PowerRankMgr Instance => World.State<PowerRankMgr>();

    public void HandleLeaderBorardRsp(MsgPlayerRankRsp? rsp) => Unbuilt.Note("PowerRankMgr.HandleLeaderBorardRsp");
}
