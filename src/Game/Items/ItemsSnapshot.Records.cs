/*
 * Turns an item's design and the number held into the data that the inventory shows.
 * ToInventoryItem serves lists and GetInventoryItemDetail the full view; each first picks a class
 * by the kind of item and then lets Describe fill the fields they have in common. CanCraft and
 * CanDirectCraft work out how many can be made, with or without making components first.
 */
namespace Quarnel;

/// <summary>One item, for a list or in full.</summary>
public sealed partial class ItemsSnapshot
{
    /// <summary>
    /// Given as the maximum for each item; the quantity held is not cut to it here.
    /// </summary>
    const int MOST_SHOWN = 999;

    /// <param name="from">With the places where it can be had.</param>
    public UIInventoryItemDetail? GetInventoryItemDetail(string? id, bool from)
    {
        if (ItemMgr.GetInfo(id) is not { } design) return null;
        var detail = DetailOfKind(design);
        // Comes after the kind is chosen, because Describe keeps an icon that is already set.
        Describe(detail, design, CountOf(owner, design.id));
        detail.onLinkSelected = GoToItemLink;
        detail.price = design.value;
        detail.quantityMax = MOST_SHOWN;
        detail.shortDescription = UIUtility.GetLocal(design.locShortDesc);
        detail.longDescription = design.longDesc;
        detail.tag = design.tag;
        if (detail.IsStoneTag) detail.relicCoinPrice = design.value;
        detail.shardItemId = design.shard;
        detail.shardReqCount = design.shardReq;
        detail.isCraftable = design.IsCraftable();
        // Those already held are left out, so this is true only if at least one more could be
        // made.
        detail.canCrafable = CanCraft(design.id, owner, false) > 0;
        detail.canDirectCrafable = CanDirectCraft(design.id, owner, false) > 0;
        // An item without sources gets an empty list here, not null.
        if (from) detail.froms = GetItemFroms(design.id) ?? [];
        return detail;
    }

    /// <summary>How many can be made, also from components that have to be made first.</summary>
    /// <param name="self">Those that are held count too.</param>
    public static int CanCraft(string itemId, Player? owner, bool self)
    {
        if (owner is null || ItemMgr.GetInfo(itemId) is not { } design) return 0;
        var held = self ? CountOf(owner, itemId) : 0;
        // Works down the chain of components, counting those held at each step, and rounds down at
        // each division. If A takes 3 B and B takes 2 C, then 2 B and 9 C give 2 + 9 / 2 = 6 B,
        // and so 6 / 3 = 2 A. The chain must come to an end: an item that led back to itself would
        // recurse without stopping.
        return design.IsCraftable() ? held + CanCraft(design.shard, owner, true) / design.shardReq : held;
    }

    /// <summary>How many can be made from the components that are held.</summary>
    public static int CanDirectCraft(string itemId, Player? owner, bool self)
    {
        if (owner is null || ItemMgr.GetInfo(itemId) is not { } design) return 0;
        var held = self ? CountOf(owner, itemId) : 0;
        // Looks one step down only. With A taking 3 B, and 2 B and 9 C held, this gives 2 / 3 = 0
        // where CanCraft gives 2.
        return design.IsCraftable() ? held + CountOf(owner, design.shard) / design.shardReq : held;
    }

    static UIInventoryItemInfo ToInventoryItem(ItemDef design, int number)
    {
        // The first case that fits wins, so a stone with a known hero must stand before the plain
        // stone, or it would lose its portrait and stars.
        UIInventoryItemInfo info = design switch
        {
            { IsStone: true, StoneHero: { } hero } => new UIInventoryItemInfoStone
            {
                unit = new() { unitType = hero.type }, icon = hero.GetPortrait(0), star = hero.defaultStarRating,
            },
            { IsStone: true } => new UIInventoryItemInfoStone(),
            { IsShard: true } => new UIInventoryItemInfoShard { icon = design.ShardHero?.portrait ?? "" },
            { IsScroll: true } => new UIInventoryItemInfoScroll { scrollId = design.id },
            { IsTheme: true } => new UIInventoryItemInfoTheme(),
            _ => new UIInventoryItemInfo(),
        };
        Describe(info, design, number);
        return info;
    }

    /// <summary>
    /// Keeps the order of cases of ToInventoryItem, with two differences: a shard is given no hero
    /// portrait, and items tagged RandomChest have a class of their own.
    /// </summary>
    static UIInventoryItemDetail DetailOfKind(ItemDef design) => design switch
    {
        { IsStone: true, StoneHero: { } hero } => new UIInventoryItemDetailStone
        {
            unit = new() { unitType = hero.type }, icon = hero.GetPortrait(0), star = hero.defaultStarRating,
        },
        { IsStone: true } => new UIInventoryItemDetailStone(),
        { IsShard: true } => new UIInventoryItemDetailShard(),
        { IsScroll: true } => new UIInventoryItemDetailScroll(),
        { IsTheme: true } => new UIInventoryItemDetailTheme(),
        { tag: "RandomChest" } => new UIInventoryItemDetailChest(),
        _ => new UIInventoryItemDetail(),
    };

    static void Describe(UIInventoryItemInfo info, ItemDef design, int number)
    {
        info.id = design.id;
        info.quantity = number;
        // A portrait set by the kind stays; the design's icon only fills a gap, as for a shard
        // whose hero is not found.
        if (info.icon == "") info.icon = design.icon;
        info.colorRank = design.colorRank;
        info.level = design.level;
        info.name = design.name;
        info.category = design.categoryUI;
        info.isFragment = design.IsFragment;
        // Any one of the three reasons is enough to hide the frame.
        info.isHideFrame = design.categoryUI == UIInventoryItemCategory.Hide || design.IsUnitExpItem(UnitClass.UC_END) || design.IsChestKey;
        info.bgFx = design.IsCraftable();
    }
}
