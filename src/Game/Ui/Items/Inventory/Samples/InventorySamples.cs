/*
 * Sets up the inventory screen, its dialogs and its tiles under a given root, each with a made-up
 * player. Every sample takes its data from Holdings, directly or through Bag or Workbench. Most
 * then make a layout and call its OnOpen with the same kind of argument the dialog takes in play,
 * while InventoryTiles places single tiles and fills them with SetInfo.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The bag and its dialogs, over a player who owns a little of everything.</summary>
static class InventorySamples
{
    [Sample]
    static void Inventory(Node root) => Bag(root);

    [Sample]
    static void InventoryRunes(Node root)
    {
        var screen = Bag(root);
        screen.tabMgr.defaultTabIndex = 1;
        // The message is needed here: it reaches OnTabFilterChanged, which loads the runes.
        // Ticking is switched on afterwards, because ShowCategory ends it.
        screen.tabMgr.SwitchToTab("runes", sendMessage: true);
        screen.EnableMutiSelect();
        screen.runeSort!.OnButtonSortClicked();
    }

    [Sample]
    static void InventoryItemSell(Node root)
    {
        var bag = Holdings();
        // First throws when nothing matches, so Holdings must include a stone. The picture and the
        // detail are both taken from this one entry.
        var stone = bag.GetInventoryUIGameThingItems(UIInventoryItemCategory.All).First(thing => thing.itemType == UIItemType.Stone);
        var sale = new UIInventoryItemSellInfo { infoProvider = bag, gameThingInfo = stone, itemDetail = bag.GetInventoryItemDetail(stone.id, false) };
        Layouts.Make<UIInventorySellConfirmPopPanel>(root).OnOpen(sale);
    }

    [Sample]
    static void RuneSell(Node root)
    {
        var runes = Holdings().runeInfoProvider;
        Layouts.Make<UIRuneSellConfirmPanel>(root).OnOpen(new UIRuneSellInfo { item = runes.GetRuneItems("", 0).First(), infoProvider = runes });
    }

    [Sample]
    static void TacticSell(Node root)
    {
        var tactics = Holdings().tacticsInfoProvider;
        Layouts.Make<UITacticSellConfirmPanel>(root).OnOpen(new UITacticSellInfo { item = tactics.GetPlayerTacticItems().First(), infoProvider = tactics });
    }

    [Sample]
    static void RuneUpgrade(Node root)
    {
        var runes = Holdings().runeInfoProvider;
        Layouts.Make<UIRuneUpgradeConfirmPanel>(root).OnOpen(new UIRuneUpgradeInfo { runeItem = runes.GetRuneItems("", 0).First(), infoProvider = runes });
    }

    [Sample]
    static void TacticUpgrade(Node root)
    {
        var tactics = Holdings().tacticsInfoProvider;
        Layouts.Make<UITacticsUpgradeConfirmPanel>(root).OnOpen(new UITacticUpgradeInfo { tacticItem = tactics.GetPlayerTacticItems().First(), infoProvider = tactics });
    }

    [Sample]
    static void SpecialItemBuy(Node root)
    {
        // The gems go to the player that LogIn returns, whereas the shard is described by the
        // snapshot of the separate Player made in Holdings.
        SampleBoard.LogIn().gemCurrency = 640;
        var shard = Holdings().ToUIInventoryItemInfo("Shard_Kindled_Hero_Brann");
        Layouts.Make<GameDialogSpecialItemBuy>(root).OnOpen(new UISpecialItemBuyInfo(shard, GameThing.GameGemCurrency, 20, 30));
    }

    [Sample]
    static void InventoryInfo(Node root)
    {
        var item = Holdings().GetInventoryItemDetail("Middle_XP_Hero", true)!;
        // Keeps at most three sources. At least two must be there, or the indexes on the next line
        // throw.
        item.froms = [.. item.froms.Take(3)];
        // The first source can be both linked and raided, the second only linked, and a third
        // stays as it came, so the rows differ.
        item.froms[0].linkable = item.froms[0].raidable = item.froms[1].linkable = true;
        item.usedBys = [new() { icon = SampleBoard.BRANN }, new() { icon = SampleBoard.SORREL }];
        Layouts.Make<GameDialogInventoryItemInfo>(root).OnOpen(item);
    }

    /// <summary>
    /// This ticket is not among the items in Holdings, while the one in InventoryEquip is, so the
    /// two samples open the same dialog for a missing and an owned item.
    /// </summary>
    [Sample]
    static void InventoryCraft(Node root) => Workbench(root, "RuneUnbindTicket");

    [Sample]
    static void InventoryEquip(Node root) => Workbench(root, "RaidTicket");

    [Sample]
    static void InventoryTiles(Node root)
    {
        var bag = Holdings();
        // Any spell unit will do, so the first in the table is taken. The four tiles stand 180
        // apart, from -270 to 270.
        var spell = HeroMgr.AllHeroDef.First(unit => unit.unitClass == UnitClass.SPELL);
        SampleBoard.Place<UIInventoryItemSpell>(root, -270, 0).SetInfo(new() { id = spell.id, icon = spell.portrait });
        SampleBoard.Place<UIInventorySpellBook>(root, -90, 0).SetInfo(new() { itemDef = ItemMgr.GetInfo("Ability_Item_Spell")! }, 0);
        var troop = new UIGameThingInfo { icon = "portrait_tc0001", unitClass = UnitClass.TROOP, rarity = Rarity.N, heroStar = 2, count = 3 };
        SampleBoard.Place<InventoryTroop>(root, 90, 0).SetInfo(troop);
        var rune = bag.runeInfoProvider.GetRuneItems("", 0).First();
        SampleBoard.Place<UIRuneSellListItem>(root, 270, 0).SetInfo(new() { thing = GameThing.GameRune, itemType = UIItemType.Rune, runeInfo = rune });
    }

    /// <summary>
    /// Returns the screen already opened, so that a sample can go on to operate it.
    /// </summary>
    static GameScreenInventory Bag(Node root)
    {
        var bag = Holdings();
        var screen = Layouts.Make<GameScreenInventory>(root);
        screen.OnOpen(bag);
        return screen;
    }

    static void Workbench(Node root, string itemId)
    {
        // Initialisers run in written order, so Holdings has read the tables before
        // PlayerSnapshot.Instance is touched.
        var slot = new UIHeroEquipInfo { itemId = itemId, inventoryInfo = Holdings(), heroInfoProvider = PlayerSnapshot.Instance };
        Layouts.Make<GameDialogInventoryCraft>(root).OnOpen(slot);
    }

    static ItemsSnapshot Holdings()
    {
        // Tables and managers are set up on every call, before the player is given anything that
        // refers to them.
        SampleBoard.ReadTables();
        RuneMgr.Init();
        TacticsMgr.Init();
        LootMgr.Init();
        CampaignMgr.LoadCampaignInfoFromDesignSheets();
        CampaignMgr.InitItemLink();

        var player = new Player("1", "Anna");
        string[] items =
        [
            "Parcel_Carver", "Stone_Hero_Brann", "Minor_XP_Hero", "Middle_XP_Hero", "Major_XP_Troop", "Ability_Item_Hero",
            "ChestSilverKey", "RaidTicket", "Ticket_Scrap", "Ticket_Shred", "Theme_Dusk",
        ];
        // Gives varied but repeatable amounts from 2 to 24: index 0 gets 2, index 1 gets 9 and
        // index 4 gets 28 % 23 + 2 = 7. Inserting a name shifts the amounts of all that follow.
        foreach (var (i, item) in items.Index()) player.ModItem(item, i * 7 % 23 + 2);
        for (var i = 1; i <= 36; i++)
        {
            // Rune 7, for example, gets set 8, slot 2, 3 stars and rank 4. As 9 and 4 share no
            // factor, the 36 runes cover each pair of set and rank exactly once.
            var rune = new Rune { id = i, setSerial = i % 9 + 1, slot = (RuneSlot)(i % 6 + 1), star = i % 5 + 1, colorRank = i % 4 + 1 };
            rune.attrs.Add(new() { attrSerial = HeroStatsEnum.Health.serial, qty = 20 });
            player.AddRune(rune, false);
        }
        // The ids run from 101 to 110 and so stay clear of the rune ids 1 to 36. Number 104 gets
        // set 5, 2 stars and rank 1.
        for (var i = 1; i <= 10; i++) player.AddTactics(new() { id = 100 + i, setSerial = i % 5 + 1, star = i % 3 + 1, colorRank = i % 4 + 1 }, false);
        // Marks rune 4 from the loop above, so that the sorting has one favourite to put forward.
        FavoriteUnitMgr.Add("4", FavouriteUnitType.FU_RUNE);
        return new(player);
    }
}
