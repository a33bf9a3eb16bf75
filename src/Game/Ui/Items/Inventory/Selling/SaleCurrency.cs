namespace Quarnel;

/// <summary>The sign beside an item's price. Only stones are paid in marks; shards bring gold like all else.</summary>
static class SaleCurrency
{
    public static void Show(UIInventoryItemDetail item, Sprite? gold, Sprite? marks)
    {
        if (gold is null || marks is null) return;
        var unit = item is UIInventoryItemDetailStone ? HeroMgr.GetDef(ItemMgr.GetUnitIdByStone(item.id)) : null;
        gold.Enabled = unit is null;
        marks.Enabled = unit is not null;
        if (unit is not null) UIUtility.SetSprite(marks, HeroMgr.GetElementResourceIcon(unit.element));
    }
}
