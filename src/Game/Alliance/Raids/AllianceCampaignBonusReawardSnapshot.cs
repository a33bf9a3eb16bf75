/*
 * Supplies the texts and rewards for the bonus dialog. Title and button texts are fixed, while a
 * derived class can put in its own explanation and list.
 */
namespace Quarnel;

/// <summary>What everybody gets who has fought the boss, when he falls.</summary>
public class AllianceCampaignBonusReawardSnapshot : IAllianceRaidBonusRewardInfoProvider
{
    public string title => UIUtility.GetLocal("ALLIANCE/BONUS_REWARDS");
    public string rewardText => UIUtility.GetLocal("ALLIANCE/BONUS_REWARDS_LOWER");
    public virtual string content => UIUtility.GetLocal("ALLIANCE/BONUS_REWARDS_EXPLAINED");
    public string url => "";

    /// <summary>
    /// Without a record in process the list is empty, not null.
    /// </summary>
    public virtual List<UIGameThingInfo> GetBonusList() => ResWorldBossFinalReward.Describe(AllianceMgr.Instance.GetInprocessRecord()?.topRewards ?? []);
}
