/*
 * Fills three boards with made-up data: a bag of item tiles, a set of choices and a list of 901
 * tiles. Each method marked Sample takes a root, lets Make set up a named board on it, adds pieces
 * to named places of that board and fills them through their own setters. Items and EndlessGrid
 * share Things and Fill, so a changed entry or special number there shows on both boards. AddUnits
 * and Rewards draw on the same small builders (Unit, Stone, Scroll and Shard) for their details.
 */
using Quarnel.Ui.Testing;
using static Quarnel.SampleBoard;

namespace Quarnel;

/// <summary>Tiles and choices, filled for their pictures.</summary>
static class TileSamples
{
    /// <summary>
    /// Nine names, at 0 to 8, each serving as both id and icon. Their order matters: Fill makes the
    /// one at 7, the lost tablets, a fragment and derives the frame's rank from the position. The
    /// array is built anew at each read.
    /// </summary>
    static ReadOnlySpan<string> Things => new[]
    {
        "icon_item_minor_xp_hero", "icon_item_raidticket", "icon_item_ability_item_hero", "icon_chest_silver", "icon_item_wildsplinter_spell",
        "icon_item_chestgoldkey", "icon_item_major_xp_hero", "icon_item_lost_tablets", "icon_item_middle_xp_troop",
    };

    [Sample]
    static void Items(Node root)
    {
        var board = Make("SampleBag", root);
        // The counts come out as 2, 39, 76, 113, 20, 57, 94, 131 and 38, so they have one to three
        // digits. The 39 at i = 1 is the number that Fill selects, so one tile here is selected.
        for (var i = 0; i < Things.Length; i++) Fill(board.Add<UIInventoryItem>("items"), i, i * 37 % 130 + 2);
        board.Add<UIGemUnlockItem>("items");
        AddUnits(board);
        // The holder must already have its item when Add returns, for SetInfo is called on it at
        // once.
        foreach (var reward in Rewards()) board.Add<GenericHolder>("rewards", "ItemGenericSample").item!.SetInfo(reward, hide: false);
        for (var i = 0; i < 5; i++)
        {
            var stone = board.Add<UIInventoryStoneSacrificeItem>("others");
            // Quantities run 10, 25, 40, 55, 70, and the first, third and fifth stones get the
            // select mark.
            stone.SetInfo(new UIInventoryItemInfo { id = "stone", icon = "icon_item_wildsplinter_hero", quantity = 10 + i * 15 }, showQuantity: true);
            stone.SetSelectMark(i % 2 == 0);
        }
        // The icon's name follows from the id: Ability_Item_Hero gives
        // icon_item_ability_item_hero. The quantity is just the id's length, here 17, so it
        // changes when an id is renamed.
        foreach (var item in (string[])["Ability_Item_Hero", "Ability_Item_Troop", "Ability_Item_Spell", "Ability_Item_Structure"])
            board.Add<UIInventoryItemUnitSkillUp>("others").SetInfo(new UIInventoryItemInfo { id = item, icon = "icon_" + $"item_{item}".ToLowerInvariant(), quantity = item.Length }, true);
    }

    [Sample]
    static void Choices(Node root)
    {
        var board = Make("SampleChoices", root);
        (string Name, string Face)[] heroes = [("Sorrel", SORREL), ("Maren", MAREN), ("Brann", BRANN), ("Orrin", "portrait_orrin"), ("Vesper", "portrait_vesper")];
        // The place in the list sets the rest: levels 34, 27, 20, 13, 6 and stars 5 down to 1,
        // with the second hero highlighted. A sixth entry would come to level -1 and no stars, so
        // change the formulas before adding one.
        foreach (var (i, (name, face)) in heroes.Index())
        {
            var hero = board.Add<SelectorHeroItem>("heroes");
            hero.SetLevel(34 - i * 7);
            hero.SetStars(5 - i);
            hero.ShowHighlight(i == 1);
            hero.labelName!.Text = name;
            hero.SetImage(face);
        }
        // Two and five stars stay plain, three are shown invalid and four selected, so each look
        // has its own count.
        for (var count = 2; count <= 5; count++)
        {
            var stars = board.Add<StarRating>("ratings", "MarkedStars");
            stars.SetStars(count);
            if (count == 3) stars.SetInvalid(true);
            if (count == 4) stars.SetSelected(true);
        }
        foreach (var face in (string[])[SORREL, BRANN, "portrait_tibb", "portrait_sign_leaf", "portrait_sign_moon", "portrait_sign_sun"])
        {
            var choice = board.Add<UIPlayerIconSelectHelper>("faces");
            choice.SetInfo(face);
            choice.SetMarked(face == BRANN);
        }
        // The board itself must hold a node named ticked with a UICheckBoxItem on it, or this line
        // throws.
        board.Find("ticked")!.Get<UICheckBoxItem>()!.SetInfo(true, null);
        // The names bring accented Latin, right-to-left Arabic and Chinese letters into one
        // picture.
        foreach (var name in (string[])["English", "Português", "العربية", "简体中文"]) board.Add<UILanguageItem>("languages").SetInfo(name, name);
    }

    [Sample]
    static void EndlessGrid(Node root)
    {
        var list = Make("SampleEndless", root).GetDown<UIWrapListHelper>()!;
        // Since 7 and 9 share no factor, nine indices in a row show all nine things: 0, 7, 5, 3,
        // 1, 8, 6, 4, 2. The handler is set before RefreshCount, so it is in place for the first
        // tiles drawn. Index 38 has count 39 and is therefore the selected one.
        list.OnRenderEvent = static (item, index) => Fill(item.Get<UIInventoryItem>()!, index * 7 % Things.Length, index + 1);
        list.RefreshCount(901, resetPosition: true);
        list.Run(Scroll(list));
    }

    /// <summary>
    /// Drags the list half a second after the start, so the picture can show it away from its first
    /// rows. Not to be confused with the Scroll without arguments, which builds a reward.
    /// </summary>
    static IEnumerator<Wait> Scroll(UIWrapListHelper list)
    {
        yield return Wait.Seconds(0.5f);
        list.DragScroll(0, 0.31f, immediately: true);
    }

    /// <summary>
    /// Expects thing from 0 to 8; anything else throws at Things[thing]. Each property is written
    /// on every call, false values too, so a tile filled a second time keeps no fragment, rank or
    /// selection from before.
    /// </summary>
    static void Fill(UIInventoryItem tile, int thing, int count)
    {
        tile.SetInfo(new UIInventoryItemInfo { id = Things[thing], icon = Things[thing], quantity = count, isFragment = thing == 7 }, showQuantity: true);
        // Ranks stay within 0 to 6: things 7 and 8 begin again at 0 and 1.
        tile.frameFxTran!.SetColorRank(thing % 7);
        tile.Selected = count == 39;
    }

    /// <summary>
    /// Pairs each kind of tile with a detail of its kind. Troops and the tower must name their unit
    /// class, because Unit takes HERO when none is given.
    /// </summary>
    static void AddUnits(Node board)
    {
        board.Add<UIInventoryItemHero>("units").SetInfo(Unit(SORREL, Rarity.R, 2));
        board.Add<UIInventoryItemHero>("units").SetInfo(Unit(MAREN, Rarity.SR, 4));
        board.Add<UIInventoryItemHero>("units").SetInfo(Unit(BRANN, Rarity.SSR, 5));
        board.Add<UIInventoryTroop>("units").SetInfo(Unit("portrait_tc0001", Rarity.N, 1, UnitClass.TROOP));
        board.Add<UIInventoryTroop>("units").SetInfo(Unit("portrait_tc0007", Rarity.R, 3, UnitClass.TROOP));
        board.Add<UIInventoryTower>("units").SetInfo(Unit("image_unit_tower", Rarity.SR, 3, UnitClass.STRUCTURE));
        board.Add<UIInventoryItemStone>("units").SetInfo(Stone(BRANN, "Stone_Hero_Brann"));
        board.Add<UIInventoryItemStone>("units").SetInfo(Stone("portrait_vesper", "Stone_Hero_Vesper"));
        board.Add<UIInventoryItemScroll>("units").SetInfo(Scroll());
        board.Add<UIInventoryItemShard>("units").SetInfo(Shard());
    }

    /// <summary>
    /// One reward for each look of the generic tile. Runes and tactics carry their rating in an
    /// info of their own, not in heroStar.
    /// </summary>
    static IEnumerable<UIGameThingInfo> Rewards() =>
    [
        new() { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 12500 },
        new() { itemType = UIItemType.Item, icon = "icon_item_chestgoldkey", count = 3, colorRank = 5, isHideFrame = false },
        new() { itemType = UIItemType.Chest, icon = "icon_chest_gold", count = 1 },
        new() { itemType = UIItemType.Rune, icon = "icon_rune_hearth", runeInfo = new() { rating = 4, frameColor = Vector4.One } },
        new() { itemType = UIItemType.Tactics, icon = "icon_tactic_drum", tacticInfo = new() { rating = 2, frameColor = Vector4.One } },
        Unit("portrait_orrin", Rarity.SSR, 3, id: "Hero_Orrin"),
        Stone(MAREN, "Stone_Hero_Maren"),
        Scroll(),
        Shard(),
        new() { itemType = UIItemType.vipPoints, icon = "icon_vip_points", count = 40 },
    ];

    /// <summary>
    /// The item type is Hero for troops and towers as well; only unitClass tells them apart.
    /// </summary>
    static UIGameThingInfo Unit(string face, Rarity rarity, int stars, UnitClass kind = UnitClass.HERO, string id = "") =>
        new() { itemType = UIItemType.Hero, id = id, icon = face, rarity = rarity, heroStar = stars, unitClass = kind, isHideFrame = false };

    /// <summary>
    /// Both id and itemId get the same value, while the count of 24 and the three stars are fixed.
    /// </summary>
    static UIGameThingInfo Stone(string face, string id) => new() { itemType = UIItemType.Stone, id = id, itemId = id, icon = face, count = 24, heroStar = 3, isHideFrame = false };

    static UIGameThingInfo Scroll() => new() { itemType = UIItemType.Scroll, icon = "portrait_liss", frameIcon = "icon_menu_tasks", count = 2 };

    static UIGameThingInfo Shard() => new() { itemType = UIItemType.Shard, icon = "icon_element_dawn", frameIcon = "frame_shard_sr", count = 18, colorRank = 4 };
}
