/*
 * Answers campaign lookups with null and an empty name, while Init and DataReady do no more than
 * note that they were called.
 */
namespace Quarnel;

public sealed partial class AllianceCampaignMgr
{
    public static AllianceCampaignMgr Instance => World.State<AllianceCampaignMgr>();

    public void Init() => Unbuilt.Note("AllianceCampaignMgr.Init");

    public ResAllianceCampaignInfo? GetResCampaignInfo() => null;

    public ResAllianceCampaignInfo? GetAllianceCampaignInfo(string name) => null;

    public string CampaignName => "";

    public void DataReady() => Unbuilt.Note("AllianceCampaignMgr.DataReady");
}
