/*
 * Asks WorldBossMgr for the boss or for the partner, as IsBossParner says, and remembers whether
 * anybody was found.
 */
namespace Quarnel;

public sealed class CampaignNodeWorldBossStatue : CampaignNodeBossStatue
{
    /// <summary>Shows who comes with the boss instead.</summary>
    public bool IsBossParner;

    /// <summary>
    /// Set by each FindBoss. While true, the base class neither raises nor lowers the statue on bob
    /// end or refresh.
    /// </summary>
    bool isNil;

    protected override bool IsNil => isNil;

    protected override UIBattlePveHeroInfo? FindBoss()
    {
        var boss = WorldBossMgr.Instance.GetWorldBossUIInfo(IsBossParner);
        isNil = boss is null;
        return boss;
    }
}
