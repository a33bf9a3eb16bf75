/*
 * Shows a shard's icon in iconHero and colours the ground by its rank. The base classes fill the
 * tile first, then both versions of SetInfo add the colour. For an owned shard and for the tip,
 * the frame is found from the shard's id.
 */
namespace Quarnel;

/// <summary>A shard of such a scroll.</summary>
public sealed class UIInventoryItemShard : UIInventoryItemAwakening
{
    public override void SetInfo(UIInventoryItemInfo? info, bool showQuantity)
    {
        base.SetInfo(info, showQuantity);
        if (info is null) return;
        Picture(iconFrame, ShardFrame(info.id));
        Picture(iconHero, info.icon);
        // Other kinds of record leave the ground in the colour it had.
        if (info is UIInventoryItemInfoShard or UIInventoryItemDetailShard) Tint(info.colorRank);
    }

    public override void SetInfo(UIGameThingInfo? reward)
    {
        base.SetInfo(reward);
        if (reward is not null) Tint(reward.colorRank);
    }

    protected override void ShowTip(UIGameThingInfo reward)
    {
        // Without an id or a definition no tip opens, because its texts and value come from the
        // definition.
        if (reward.id is not { } id || ItemMgr.GetInfo(id) is not { } def) return;
        GameUI.Common?.ShowAwakeningShardTips(UIUtility.PlaceOnCanvas(Node), new()
        {
            id = id, colorRank = reward.colorRank, desc = UIUtility.GetLocal(def.locLongDesc), name = UIUtility.GetLocal(def.name), value = def.value,
            iconHero = def.icon, iconFrame = ShardFrame(id),
        });
    }

    void Tint(int colorRank)
    {
        if (Node.Get<Sprite>() is { } ground) ground.Color = UIUtility.GetItemFragmentColor(colorRank);
    }
}
