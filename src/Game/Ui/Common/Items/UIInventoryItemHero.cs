/*
 * Fills the tile with a unit's stars, portrait and frame from a reward. UIInventoryItemHero does
 * not call the SetInfo of its base class, so the count and the glow are left alone. The tower and
 * the troop call the hero's version first and then add the count and the stone mark.
 */
namespace Quarnel;

/// <summary>A unit as a reward.</summary>
public class UIInventoryItemHero : UIInventoryItemStone
{
    public string heroId = "";
    public Sprite? unitframe;

    public override void SetInfo(UIGameThingInfo? reward)
    {
        if (reward is null) return;
        heroId = reward.id ?? "";
        stars.OrNone()?.SetStars(reward.heroStar);
        PictureLater(icon, reward.icon);
        if (unitframe != null) UIUtility.SetRarityFrame(unitframe.Node, reward.rarity, reward.unitClass);
        Remember(reward);
    }
}

public sealed class UIInventoryTower : UIInventoryItemHero
{
    public Node? cornerIcon;

    public override void SetInfo(UIGameThingInfo? reward)
    {
        base.SetInfo(reward);
        if (reward is null) return;
        stoneTran.Show(reward.unitClass != UnitClass.STRUCTURE);
        ShowCount(reward.count);
        // The corner is hidden when SetImage returns false.
        if (cornerIcon != null) cornerIcon.Active = UIUtility.SetImage(cornerIcon, "icon_gear");
    }
}

public class UIInventoryTroop : UIInventoryItemHero
{
    public override void SetInfo(UIGameThingInfo? reward)
    {
        base.SetInfo(reward);
        if (reward is null) return;
        stoneTran.Show(reward.unitClass != UnitClass.TROOP);
        // Without a sprite on fragmentIcon the frame comes from SetHeroFrameImage. With one, the
        // sprite takes the colour of the rank above the stars: 2 stars ask for rank 3, and an
        // unknown rank leaves the colour as it is.
        if (fragmentIcon.OrNone()?.Get<Sprite>() is not { } frame) UIUtility.SetHeroFrameImage(fragmentIcon);
        else if (ItemMgr.GetItemFrameInfo(reward.heroStar + 1) is { } rank) frame.Color = rank.color;
        ShowCount(reward.count);
    }
}
