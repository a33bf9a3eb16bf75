namespace Quarnel;

public sealed partial class WorldBossMgr
{
    public static WorldBossMgr Instance => World.State<WorldBossMgr>();

    public string campaignId = "";

    public void ReqUpdate() { }

    public static void Reset() { }
}
