namespace Quarnel;

/// <summary>A stop of the road.</summary>
public sealed class BattleMgrCampaign : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_CAMPAIGN;
    public override string Title => ResCampaignInfo.GetLocalizedFullName(Battle.CampaignName) ?? UIUtility.GetLocal("COMBAT/UNKNOWN");
    public override GameThingInfo? Price => Food(Stop?.GetFoodCost(CampaignMgr.GetPlayCount(Battle.CampaignUId), Battle.CampaignTier));

    static ResCampaignInfo? Stop => CampaignMgr.GetResCampaignInfo(Battle.CampaignName);
}
