/*
 * Binds the shared boss stop to AllianceMiniBossMgr: Boss supplies trigger and remaining time, a
 * tap opens the manager's setup, and Listen adds or removes CheckForRefresh on its updates.
 */
namespace Quarnel;

/// <summary>Where a boss waits for the player's alliance.</summary>
public sealed class CampaignAllianceMiniBoss : CampaignSharedBoss
{
    protected override SharedBossMgr Boss => AllianceMiniBossMgr.Instance;

    protected override void OpenEvent() => AllianceMiniBossMgr.Instance.OpenSetup();

    protected override void Listen(bool isOn)
    {
        if (isOn) AllianceMiniBossMgr.Instance.OnUpdate += CheckForRefresh;
        else AllianceMiniBossMgr.Instance.OnUpdate -= CheckForRefresh;
    }
}
