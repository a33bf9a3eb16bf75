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
        labelRank.Show(info.rankMin > 0);
        labelRating.Write(info.ratingMin.ToString());
        if (info.itemRewards.Count > 0 && gridRewards != null)
        {
            QUtility.ClearChildren(gridRewards.Node);
            foreach (var thing in info.itemRewards.Take(REWARD_ITEM_MAX))
            {
                var reward = SnapshotUtility.Shown(thing);
                CreateRewardItem(reward, clickable: false, pressable: false);
            }
        }
        gridRewards.OrNone()?.Reposition();
        return true;
    }

    public Node? CreateRewardItem(UIGameThingInfo? reward, bool clickable, bool pressable)
    {
        if (reward is null || rewardItemTemplate is null) return null;
        var made = rewardItemTemplate.Make(gridRewards!.Node);
        if (RewardTiles.Prepare(made, layer: -1) is not { } tile) return null;
        tile.SetInfo(reward, false, 0);
        RewardTiles.Finish(tile, reward, clickable, pressable, boxColider: false);
        return made;
    }
}
