namespace Quarnel;

public sealed partial class WorldBossMgr
{
    public static WorldBossMgr Instance => World.State<WorldBossMgr>();

    public string campaignId = "";

    public void ReqUpdate() { }

    public static void Reset() { }

    public void HandleWorldBossCampaignRsp(MsgWorldBossUpdateRsp? rsp) => Unbuilt.Note("WorldBossMgr.HandleWorldBossCampaignRsp");

    public void HandleWorldBossRankingRsp(MsgWorldBossHistoryRsp? rsp) => Unbuilt.Note("WorldBossMgr.HandleWorldBossRankingRsp");

    public void HandleWorldBossRecordRsp(MsgWorldBossRecordRsp? rsp) => Unbuilt.Note("WorldBossMgr.HandleWorldBossRecordRsp");
}
