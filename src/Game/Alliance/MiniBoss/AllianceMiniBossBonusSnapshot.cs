namespace Quarnel;

/// <summary>What everybody gets who has fought the boss of Stray Week, when he falls.</summary>
public sealed class AllianceMiniBossBonusSnapshot : AllianceCampaignBonusReawardSnapshot
{
    public override string content => UIUtility.GetLocal("MINIEVENT/BONUS_REWARDS_EXPLAINED");

    public override List<UIGameThingInfo> GetBonusList() =>
        MgrResAllianceMiniEventCampaign.GetFinalReward(AllianceMiniBossMgr.Instance.CampaignId)?.GetRewards() ?? [];
}
