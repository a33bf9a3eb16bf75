/*
 * Builds chest panels, tiles and gain dialogs under a given root and fills them with fixed values.
 * Each method marked Sample makes one picture. The dialogs are filled through OnOpen directly,
 * without GameUI opening them.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>Parts of chests that no screen of the game holds, filled for their pictures.</summary>
static class ChestSamples
{
    /// <summary>
    /// Four keys against a cost of ten give the picture of a player who is short of keys.
    /// </summary>
    [Sample]
    static void ChestPanel(Node root) => Layouts.Make<UIChestPanel>(root).SetInfo(refresh: true, info: new()
    {
        name = "CHEST/GOLD_NAME", tip = "CHEST/GOLD_TIP", keyIcon = "icon_item_chestgoldkey", chestUid = "Gold", keyCount = 4, keyCostCount = 10,
    });

    [Sample]
    static void ChestOpenItem(Node root) => Layouts.Make<UIChestOpenItem>(root)
        .SetInfo(new UIChestItemInfo { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 2400 });

    /// <summary>
    /// fromHero is true so that the dialog's relic_desc line is in the picture; with false it would
    /// be hidden.
    /// </summary>
    [Sample]
    static void ChestHeroRelicGain(Node root)
    {
        SampleBoard.ReadTables();
        Layouts.Make<GameDialogChestHeroRelicGain>(root).OnOpen(new UIChestHeroRelicGainInfo
        {
            name = "HERO/HERO_MAREN_NAME", star = 3, fromHero = true,
            stone = new() { itemType = UIItemType.Stone, id = "Stone_Hero_Maren", itemId = "Stone_Hero_Maren", icon = SampleBoard.MAREN, count = 24, heroStar = 3, isHideFrame = false },
        });
    }

    [Sample]
    static void ChestSpellBook(Node root)
    {
        SampleBoard.ReadTables();
        // First throws when no unit of class SPELL is found, so ReadTables runs before it and the
        // tables must hold one.
        var spell = HeroMgr.AllHeroDef.First(static unit => unit.unitClass == UnitClass.SPELL);
        Layouts.Make<GameDialogChestSpellBook>(root).OnOpen(new UIChestSpellBookInfo { spell = new() { id = spell.id, icon = spell.portrait } });
    }
}
