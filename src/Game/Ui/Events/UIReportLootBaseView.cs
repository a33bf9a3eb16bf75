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
        var rewards = merge ? Merged(rewardList) : rewardList;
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
        if (layer >= 0) made.SetLayer(layer);
        if (made.Get<GameUIPlaySound>() is { } sound) sound.Enabled = false;
        if (made.Get<IUIRewardItem>() is not { } tile)
        {
            Node.DestroyNow(made);
            return null;
        }
        tile.SetInfo(reward, showIndex, index);
        tile.SetClickable(clickable);
        tile.SetPressable(pressable);
        tile.SetSpecial(reward.context == "Special");
        if (!boxColider) (tile as UIInventoryItemAll)?.SetColider(false);
        return made;
    }

    public virtual void FilteRewardScrollView() => rewardScrollView.OrNone()?.ResetPosition();

    public virtual void ForceUpdateScrollView()
    {
        Arrange(rewardItemRoot);
        rewardScrollView.OrNone()?.ResetPosition();
    }

    static void Arrange(Node? root)
    {
        if (root.OrNone()?.Get<Grid>() is not { } grid) return;
        grid.Enabled = true;
        grid.Reposition();
    }

    /// <summary>Equal things become one, after those that nothing tells apart. The caller may show the same records again, so they keep their counts.</summary>
    static List<UIGameThingInfo> Merged(IList<UIGameThingInfo> rewards)
    {
        var isByKind = GameCore.Configuration.GetBool("EnableUniqueIdDiff", true);
        var groups = rewards.ToLookup(reward => isByKind ? reward.uniqueId : PlainKey(reward));
        return [.. groups[null], .. groups.Where(static same => same.Key is not null).Select(static same => Sum([.. same]))];
    }

    static string? PlainKey(UIGameThingInfo reward) => new[] { reward.id, reward.name, reward.icon }.FirstOrDefault(static key => !string.IsNullOrEmpty(key));

    static UIGameThingInfo Sum(List<UIGameThingInfo> same) =>
        same is [var single] ? single : same[0].WithCount((int)Math.Min(int.MaxValue, same.Sum(static reward => (long)reward.count)));
}
