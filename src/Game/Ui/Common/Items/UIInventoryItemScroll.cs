/*
 * Shows a scroll's own picture in iconFrame and the portrait of the hero it awakens in iconHero.
 * For an owned scroll and for the tip, HeroOf finds that hero from the scroll's id.
 */
namespace Quarnel;

/// <summary>A scroll that awakens a hero.</summary>
public sealed class UIInventoryItemScroll : UIInventoryItemAwakening
{
    public override void SetInfo(UIInventoryItemInfo? info, bool showQuantity)
    {
        base.SetInfo(info, showQuantity);
        // A scrollId in the record wins over the plain id. If ItemMgr does not know the result,
        // both pictures stay as they were.
        var id = (info as UIInventoryItemInfoScroll)?.scrollId ?? info?.id ?? "";
        if (ItemMgr.GetInfo(id) is not { } def) return;
        Picture(iconFrame, def.icon);
        if (HeroOf(id) is { } hero) Picture(iconHero, hero.portrait);
    }

    protected override void ShowTip(UIGameThingInfo reward)
    {
        var id = reward.id ?? "";
        var def = ItemMgr.GetInfo(id);
        GameUI.Common?.ShowAwakeningScrollTips(UIUtility.PlaceOnCanvas(Node), new()
        {
            id = id, name = reward.name, desc = def?.longDesc, iconFrame = def?.icon, iconHero = HeroOf(id)?.portrait,
        });
    }

    /// <summary>
    /// Null if the scroll leads to no hero, so callers must do without the portrait.
    /// </summary>
    static HeroDef? HeroOf(string scrollId) => MgrResAwakening.GetHeroIdFromScrollId(scrollId) is { } hero ? HeroMgr.GetDef(hero) : null;
}
