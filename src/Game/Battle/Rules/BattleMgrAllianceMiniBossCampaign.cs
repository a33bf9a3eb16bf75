/*
 * Serves the boss that an alliance fights together, with name and encounter looked up by
 * Opening.campaignName and the price asked of AllianceMiniBossMgr. Winning, losing and leaving are
 * inherited: the battle is won once the bosses are dead and has no time limit.
 */
namespace Quarnel;

/// <summary>The stray whom a house wears down.</summary>
public sealed class BattleMgrAllianceMiniBossCampaign : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS;
    public override string Title => UIUtility.GetLocal("COMBAT/ALLIANCE_MINIBOSS");
    protected override GameThingInfo? PriceNow => Food(AllianceMiniBossMgr.Instance.GetFoodCost());
    public override string? EnemyId => Opening.campaignName;
    public override string? Encounter => MgrResAllianceMiniEventCampaign.GetCampaign(Opening.campaignName)?.encounterId;
    public override bool HasBossPartners => true;
    public override bool IsReplayShared => false;

    public override string? NameOf(string key) => Local(MgrResAllianceMiniEventCampaign.GetCampaign(key)?.nameKey);

    /// <summary>
    /// Counts one try whether the battle was won or lost; the verdict isn't looked at.
    /// </summary>
    public override void Book(Player player, MsgCombatEndRsp verdict) => AllianceMiniBossMgr.Instance.AddTryCount();

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportAllianceMiniBossSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);
}
