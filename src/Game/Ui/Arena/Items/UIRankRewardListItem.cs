/*
 * Writes the lowest rank and rating of a reward tier and fills at most three tiles with its items;
 * null is refused with false.
 */
namespace Quarnel;

/// <summary>What a rank in the week's wars is worth.</summary>
public sealed class UIRankRewardListItem : Component
{
    const int REWARD_ITEM_MAX = 3;

    public Label? labelRank, labelRating;
    public Table? gridRewards;
    public Template? rewardItemTemplate;

    public bool SetContent(TiersRewardInfo? info)
    {
        if (info is null) return false;
        labelRank.Write(info.rankMin.ToString());
        // With a rankMin of 0 the rank label is hidden.
        labelRank.Show(info.rankMin > 0);
        labelRating.Write(info.ratingMin.ToString());
        RewardTiles.Fill(gridRewards, rewardItemTemplate, info.itemRewards.Take(REWARD_ITEM_MAX).Select(SnapshotUtility.Shown));
        return true;
    }
}
