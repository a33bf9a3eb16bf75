namespace Quarnel;

public sealed partial class AllianceMgr
{
    public static AllianceMgr Instance => World.State<AllianceMgr>();

    public static AllianceLogoInfo? GetLogoStr(int index) => null;

    public void HandleAllianceLeaderBoardRsp(MsgAllianceLeaderBoardRsp? rsp) => Unbuilt.Note("AllianceMgr.HandleAllianceLeaderBoardRsp");

    public void NotifyAllianceUpdate() => Unbuilt.Note("AllianceMgr.NotifyAllianceUpdate");
}
