namespace Quarnel;

public sealed partial class AllianceMiniBossMgr
{
    public static AllianceMiniBossMgr Instance => World.State<AllianceMiniBossMgr>();

    public ResCampaignInfo? CampaignInfo => null;

    public void ReqUpdate() { }

    public static void Reset() { }
}
