namespace Quarnel;

/// <summary>What all lists of rewards, and all their tiles, do alike.</summary>
static class RewardTiles
{
    static readonly Vector4 RED = Colours.Parse("F0806A");

    /// <summary>
    /// Equal things become one, after those that nothing tells apart.
    /// The caller may show the same records again, so they keep their counts.
    /// </summary>
    public static List<UIGameThingInfo> Merged(IEnumerable<UIGameThingInfo> rewards, bool isByKind)
    {
        var groups = rewards.ToLookup(reward => isByKind ? reward.uniqueId : PlainKey(reward));
        var named = groups.Where(static same => same.Key is not null).Select(static same => Sum([.. same]));
        return [.. groups[null], .. named];
    }

    /// <summary>For a preview: what may come from several tables comes no more often for that.</summary>
    public static List<UIGameThingInfo> EachOnce(IEnumerable<UIGameThingInfo> rewards) => [.. rewards.DistinctBy(static reward => PlainKey(reward) ?? (object)reward)];

    /// <summary>The few rewards of a row, which only show what there is.</summary>
    public static void Fill(Arrangement? list, Template? tile, IEnumerable<UIGameThingInfo> rewards) =>
        RowList.Fill(list, tile, rewards, static (UIRewardItemBase made, UIGameThingInfo reward) =>
        {
            if (Prepare(made.Node, layer: -1) is not { } tile) return;
            tile.SetInfo(reward);
            Finish(tile, reward, clickable: false, pressable: false, boxColider: true);
        });

    /// <summary>Destroys an object that is no tile for rewards.</summary>
    public static IUIRewardItem? Prepare(Node made, int layer)
    {
        if (made.Get<IUIRewardItem>() is not { } tile)
        {
            Node.DestroyNow(made);
            return null;
        }
        if (layer >= 0) made.SetLayer(layer);
        if (made.Get<GameUIPlaySound>() is { } sound) sound.Enabled = false;
        return tile;
    }

    public static void Finish(IUIRewardItem tile, UIGameThingInfo reward, bool clickable, bool pressable, bool boxColider)
    {
        tile.SetClickable(clickable);
        tile.SetPressable(pressable);
        tile.SetSpecial(reward.context == "Special");

        // Last, because the two above look for something to touch.
        if (!boxColider) (tile as UIInventoryItemAll)?.SetColider(false);
    }

    /// <param name="secretContext">A reward of this context shows only how many digits its number has.</param>
    public static void WriteAmount(Label label, UIGameThingInfo reward, string secretContext, Vector4 plainColour)
    {
        var isSecret = reward.context == secretContext;
        if (isSecret || reward.count >= 1)
        {
            label.Text = isSecret ? UIInventoryItemAll.Masked(reward.count) : UIUtility.StatsFormat(reward.count);
            label.Show(true);
        }
        else
        {
            label.Text = "0";
            if (reward.context is not ("guardian" or "raid")) label.Show(false);
        }
        label.Color = reward.context == "red" ? RED : plainColour;
    }

    static string? PlainKey(UIGameThingInfo reward) =>
        new[] { reward.id, reward.name, reward.icon }.FirstOrDefault(static key => !string.IsNullOrEmpty(key));

    static UIGameThingInfo Sum(List<UIGameThingInfo> same)
    {
        if (same is [var single]) return single;
        var total = same.Sum(static reward => (long)reward.count);
        return same[0].WithCount((int)Math.Min(int.MaxValue, total));
    }
}
