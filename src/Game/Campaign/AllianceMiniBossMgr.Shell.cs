namespace Quarnel;

public sealed partial class AllianceMiniBossMgr
{
    public static AllianceMiniBossMgr Instance => World.State<AllianceMiniBossMgr>();

    public ResCampaignInfo? CampaignInfo => null;

    public void ReqUpdate() { }

    public static void Reset() { }

    public void HandleSetupRsp(MsgWorldBossRecordRsp? rsp) => Unbuilt.Note("AllianceMiniBossMgr.HandleSetupRsp");

    public void HandleRecordRsp(MsgWorldBossHistoryRsp? rsp) => Unbuilt.Note("AllianceMiniBossMgr.HandleRecordRsp");

    public void HandleUpdateRsp(MsgAllianceMiniBossUpdateRsp? rsp) => Unbuilt.Note("AllianceMiniBossMgr.HandleUpdateRsp");
}
