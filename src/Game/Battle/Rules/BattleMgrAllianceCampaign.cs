namespace Quarnel;

/// <summary>A boss of the house's raid.</summary>
public sealed class BattleMgrAllianceCampaign : BattleMgrBossHealth
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN;
    public override string Title => UIUtility.GetLocal(AllianceCampaignMgr.GetAllianceCampaignInfo(Battle.CampaignName)?.displayName ?? "COMBAT/ALLIANCE_CAMPAIGN");
    public override GameThingInfo? Price => Food(AllianceMgr.Instance.GetInprocessCampaignFoodCost());
}
