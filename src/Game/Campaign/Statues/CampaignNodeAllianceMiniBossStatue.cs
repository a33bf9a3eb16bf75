/*
 * Supplies the base class with the boss that AllianceMiniBossMgr reports at the moment of asking.
 */
namespace Quarnel;

public sealed class CampaignNodeAllianceMiniBossStatue : CampaignNodeBossStatue
{
    protected override UIBattlePveHeroInfo? FindBoss() => AllianceMiniBossMgr.Instance.GetBossUIBattleInfo();
}
