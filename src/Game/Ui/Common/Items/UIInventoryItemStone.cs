/*
 * Adds to the tile the stars of a soul stone and a frame for the rarity of its unit. An owned
 * stone brings unit and star in its record, while a reward brings heroStar and itemId.
 */
namespace Quarnel;

/// <summary>A stone of a hero's soul, with the stars that it is worth.</summary>
public class UIInventoryItemStone : UIInventoryItem
{
    public Sprite? iconUnitType, stoneframe;
    public Node? stoneTran;

    public override void SetInfo(UIInventoryItemInfo? info, bool showQuantity)
    {
        base.SetInfo(info, showQuantity);
        if (info is null) return;
        // A record of any other kind gives no unit and a star of -1. The stars then stay as they
        // were and a warning is logged; a star of 0 is still set.
        var (unit, star) = info switch
        {
            UIInventoryItemInfoStone stone => (stone.unit, stone.star),
            UIInventoryItemDetailStone detail => (detail.unit, detail.star),
            _ => (null, -1),
        };
        if (star >= 0) stars.OrNone()?.SetStars(star);
        ShowFrame(info.id);
        if (unit is null) Log.Warn("info should be UIInventoryItemInfoStone or UIInventoryItemDetailStone");
        else iconUnitType.Show(false);
    }

    public override void SetInfo(UIGameThingInfo? reward)
    {
        base.SetInfo(reward);
        if (reward is null) return;
        stars.OrNone()?.SetStars(reward.heroStar);
        iconUnitType.Show(false);
        ShowFrame(reward.itemId);
    }

    void ShowFrame(string? stoneId)
    {
        // The stone's id leads to the unit's id and then to its definition. If there is none, the
        // frame stays as it was.
        if (stoneframe != null && HeroMgr.GetDef(ItemMgr.GetUnitIdByStone(stoneId ?? "")) is { } unit)
            UIUtility.SetRarityFrame(stoneframe.Node, unit.rarity, HeroRarityDef.FrameType.Shard);
    }
}
