namespace Quarnel;

/// <summary>The same for the boss of Stray Week.</summary>
public sealed class AllianceMiniBossBonusSnapshot : AllianceCampaignBonusReawardSnapshot
{
    public override string content => UIUtility.GetLocal("MINIEVENT/BONUS_REWARDS_EXPLAINED");

    public override List<UIGameThingInfo> GetBonusList() =>
        MgrResAllianceMiniEventCampaign.GetFinalReward(AllianceMiniBossMgr.Instance.CampaignId)?.GetRewards() ?? [];
}
