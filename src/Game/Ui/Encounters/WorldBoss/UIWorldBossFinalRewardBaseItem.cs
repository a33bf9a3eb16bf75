/*
 * Writes one final reward, with its title, rank, damage and prizes, into a row, and returns false
 * with the row unchanged when there is no info.
 */
namespace Quarnel;

/// <summary>What one rank, or so much damage, is paid at the end.</summary>
public sealed class UIWorldBossFinalRewardBaseItem : Component
{
    const int REWARD_ITEM_MAX = 3;

    public Label? labelTitle, labelRank, labelDamage;
    public Grid? gridRewards;
    public Template? rewardItemTemplate;

    public bool SetContent(UIWorldBossFinalRewardInfo? info)
    {
        if (info is null) return false;
        labelTitle.Write(UIUtility.GetLocal(info.name));
        labelRank.Write(UIUtility.NumFormat(info.rank));
        // A rank of 0 hides the label.
        labelRank.Show(info.rank > 0);
        labelDamage.Write(UIUtility.StatsFormat(info.totalDamage));
        // Further rewards are cut off: of five, the first three are shown.
        RewardTiles.Fill(gridRewards, rewardItemTemplate, info.rewardList.Take(REWARD_ITEM_MAX));
        return true;
    }
}
