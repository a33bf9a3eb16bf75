namespace Quarnel;

/// <summary>The giant whom everybody wears down.</summary>
public sealed class BattleMgrWorldBoss : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_WORLDBOSS;
    public override string Title => UIUtility.GetLocal(MgrResWorldBossCampaign.GetWorldBossCampaign(Battle.CampaignName)?.nameKey ?? "COMBAT/WORLDBOSS");
    public override GameThingInfo? Price => Food(WorldBossMgr.Instance.GetFoodCost());
    public override BattleEditTeamBasicSnapshot? Editor => WorldBossCampaignEditTeamSnapshot.s_worldBossCampaignEditTeamSnapshot;

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportWorldBossSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);
}
