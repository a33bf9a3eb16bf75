/*
 * Ties the shared-boss node to WorldBossMgr, which supplies its data, refreshes it while Listen is
 * on, and opens the set-up on a tap.
 */
namespace Quarnel;

/// <summary>Where a boss waits for all players.</summary>
public sealed class CampaignWorldBoss : CampaignSharedBoss
{
    protected override SharedBossMgr Boss => WorldBossMgr.Instance;

    protected override void OpenEvent() => WorldBossMgr.Instance.WorldBossCampaignSetup();

    protected override void Listen(bool isOn)
    {
        if (isOn) WorldBossMgr.Instance.OnDataUpdate += CheckForRefresh;
        else WorldBossMgr.Instance.OnDataUpdate -= CheckForRefresh;
    }
}
