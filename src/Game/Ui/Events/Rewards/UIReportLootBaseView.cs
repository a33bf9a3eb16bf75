namespace Quarnel;

/// <summary>Lists rewards or costs as tiles, which show their tips while they are held. Screens, dialogs and rows derive from it.</summary>
public class UIReportLootBaseView : UILootToolTipsHelper
{
    public int REWARD_ITEM_MAX = 99;        // below 1: as many as there are
    public ScrollView? rewardScrollView;
    public Node? rewardItemRoot, rewardItemCommon;

    /// <param name="layer">Below 0 the tiles keep their own.</param>
    /// <param name="quantityActive">Changes nothing: the tiles know whether they show a number.</param>
    public void CreateRewards(IList<UIGameThingInfo>? rewardList, Node? itemRoot, bool clickable, bool pressable, int layer, bool clearChildren,
        bool quantityActive, bool boxColider, bool showIndex, bool merge)
    {
        if (rewardList is null || itemRoot == null) return;
        var isByKind = GameCore.Configuration.GetBool("EnableUniqueIdDiff", true);
        var rewards = merge ? RewardTiles.Merged(rewardList, isByKind) : rewardList;
        if (clearChildren) QUtility.ClearChildren(itemRoot);
        if (rewards.Count == 0) return;
        var count = REWARD_ITEM_MAX < 1 ? rewards.Count : Math.Min(rewards.Count, REWARD_ITEM_MAX);
        for (var i = 0; i < count; i++)
            if (CreateRewardItem(rewards[i], itemRoot, clickable, pressable, layer, false, boxColider, showIndex, i + 1) is { } made) made.Name = $"loot_{i}";
        Arrange(itemRoot);
        Call(nameof(FilteRewardScrollView));
    }

    /// <summary>None if the template is no tile for rewards.</summary>
    public Node? CreateRewardItem(UIGameThingInfo? reward, Node? itemRoot, bool clickable, bool pressable, int layer, bool quantityActive,
        bool boxColider, bool showIndex, int index)
    {
        if (reward is null || rewardItemCommon == null) return null;
        var made = rewardItemCommon.Copy(itemRoot);
        if (RewardTiles.Prepare(made, layer) is not { } tile) return null;
        tile.SetInfo(reward, showIndex, index);
        RewardTiles.Finish(tile, reward, clickable, pressable, boxColider);
        return made;
    }

    public virtual void FilteRewardScrollView() => rewardScrollView.OrNone()?.ResetPosition();

    public virtual void ForceUpdateScrollView()
    {
        Arrange(rewardItemRoot);
        rewardScrollView.OrNone()?.ResetPosition();
    }

    protected static void Arrange(Node? root)
    {
        if (root.OrNone()?.Get<Grid>() is not { } grid) return;
        grid.Enabled = true;
        grid.Reposition();
    }
}
