/*
 * Shows the boss that MiniBossMgr reports, and with each new one scales this whole node by
 * MiniEventScaleParam, or 3 if that is not configured.
 */
namespace Quarnel;

public sealed class CampaignNodeMiniBossStatue : CampaignNodeBossStatue
{
    protected override UIBattlePveHeroInfo? FindBoss() => MiniBossMgr.Instance.GetMiniBossUIInfo();

    protected override void OnNewBoss() => Node.LocalScale = new(GameCore.Configuration.GetFloat("MiniEventScaleParam", 3));
}
