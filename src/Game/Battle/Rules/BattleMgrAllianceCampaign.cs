namespace Quarnel;

/// <summary>A boss of the house's raid.</summary>
public sealed class BattleMgrAllianceCampaign : BattleMgrBossHealth
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN;
    public override string Title => UIUtility.GetLocal(AllianceCampaignMgr.GetAllianceCampaignInfo(Battle.CampaignName)?.displayName ?? "COMBAT/ALLIANCE_CAMPAIGN");
    public override GameThingInfo? Price => Food(AllianceMgr.Instance.GetInprocessCampaignFoodCost());
    public override BattleEditTeamBasicSnapshot? Editor => AllianceCampaignEditTeamSnapshot.s_allianceCampaignEditTeamSnapshot;

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportAllianceSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);

    public override void LeaveField() => Context.SwitchOut(HasFought ? ContextNodeType.AllianceMain : ContextNodeType.None);
}
