/*
 * Serves a raid boss: title, encounter, report and share key are read with Opening.campaignName as
 * the key. The rules come from the base classes, which end the battle in a win when the bosses are
 * dead and draw their summed hit points on the bar.
 */
namespace Quarnel;

/// <summary>A boss of the house's raid.</summary>
public sealed class BattleMgrAllianceCampaign : BattleMgrBossHealth
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN;
    /// <summary>
    /// When NameOf has no name for this key, the general title stands in.
    /// </summary>
    public override string Title => NameOf(Opening.campaignName) ?? UIUtility.GetLocal("COMBAT/ALLIANCE_CAMPAIGN");
    protected override GameThingInfo? PriceNow => Food(AllianceMgr.Instance.GetInprocessCampaignFoodCost());
    public override string? EnemyId => Opening.campaignName;
    public override string? Encounter => AllianceCampaignMgr.GetAllianceCampaignInfo(Opening.campaignName)?.encounterId;
    public override bool MarksBosses => true;
    public override string? ShareKey => Opening.campaignName;

    public override string? NameOf(string key) => Local(AllianceCampaignMgr.GetAllianceCampaignInfo(key)?.displayName);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportAllianceSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);

    /// <summary>
    /// HasFought chooses the way out, so this doesn't go through the base class's exits.
    /// </summary>
    public override void LeaveField() => Context.SwitchOut(HasFought ? ContextNodeType.AllianceMain : ContextNodeType.None);
}
