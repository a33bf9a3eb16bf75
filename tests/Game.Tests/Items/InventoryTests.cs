/*
 * Plays through the inventory screen as the player would: scrolling, selling, opening, applying,
 * sorting and crafting. Most tests begin with Open, which gives the player his things, goes home
 * and opens the bag, and then click by name through a UiHost over the screen or a dialog. The
 * waits between clicks matter, since the grid and the counts change only after answers and frames
 * have passed. Many tests end by checking that the same holdings are there after a new login.
 */
using System.Text.RegularExpressions;
using System.Numerics;
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class InventoryTests : TownTest
{
    GameScreenInventory Screen => The<GameScreenInventory>();
    UiHost OnScreen => new(Screen.Node);
    /// <summary>
    /// The grid is searched anew at each use, so the list shows the cells of that moment and may be
    /// looped over while clicks change the grid.
    /// </summary>
    List<UIInventoryItemAll> Cells => Screen.warpHelper.wrapContentRoot!.GetAllDown<UIInventoryItemAll>();
    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    [Fact]
    public void Four_hundred_things_scroll_past_on_the_same_few_cells()
    {
        Open(player => player.With("Rune_Edge2", 200).With("Tactic_Wall2", 200));
        // The children are noted before scrolling and compared afterwards: equal sets show that
        // the cells were reused and none was created or dropped.
        var pool = Screen.warpHelper.wrapContentRoot!.Children.ToHashSet();
        var seen = new HashSet<string>();
        var middle = UiHost.CentreOf(Screen.warpHelper.Node);
        for (var drag = 0; drag < 30; drag++)
        {
            // The set keeps an id once however often it is seen, so its size can be compared with
            // ContentCount, which also covers what the player owned before.
            seen.UnionWith(Cells.Select(cell => cell.Id!));
            OnScreen.Drag(middle - new Vector2(0, 150), middle + new Vector2(0, 150), seconds: 0.2f);
        }
        Assert.Equal(Screen.warpHelper.ContentCount, seen.Count);
        Assert.Equal(400, seen.Count(id => id.StartsWith("Rune_") || id.StartsWith("Tactic_")));
        Assert.Equal(pool, Screen.warpHelper.wrapContentRoot.Children.ToHashSet());
        Assert.InRange(pool.Count, 1, 100);
    }

    [Fact]
    public void Three_of_five_items_sell_for_gold_and_a_stone_for_marks()
    {
        Open(player => player.With("Middle_XP_Troop", 5).With("Stone_Hero_Brann", 2));
        var gold = Gold;
        var marks = Player.GetResource(ResourceType.ResFireCurrency);

        var sale = OpenSale("Middle_XP_Troop");
        // The count starts at 1, so one step down gives 0, where the greyed button stands in for
        // the real one. Three steps up then make 3, at 300 gold each.
        sale.Click("btnReduce");
        Assert.True(sale.Find("btnFakeConfirm").Active);
        for (var i = 0; i < 3; i++) sale.Click("btnAdd");
        Assert.Equal(("3", "900"), (sale.Text("sellCount"), sale.Text("sumPrice")));
        sale.Click("btnConfirm");
        Game.Step(60);
        Assert.Equal(("2", gold + 900), (Screen.infoPanel!.labelSubtitle!.Text, Gold));
        Assert.Equal("2", Cell("Middle_XP_Troop").labelQuantity!.Text);

        sale = OpenSale("Stone_Hero_Brann");
        Assert.Single(Cells, static cell => cell.inventoryDedicatedBg!.Alpha == 1);
        // Max picks both stones, and one more click on add must not go beyond them: 2 at 60 marks
        // make 120.
        sale.Click("btnMax");
        sale.Click("btnAdd");
        Assert.Equal(("120", "icon_resfirecurrency"), (sale.Text("sumPrice"), sale.Find("relicCoinTotal").Get<Sprite>()!.SpriteName));
        sale.Click("btnConfirm");
        Game.Step(60);
        // The stones are paid in marks, so the gold has to stay where the first sale left it.
        Assert.Equal((gold + 900, marks + 120), (Gold, Player.GetResource(ResourceType.ResFireCurrency)));
        Assert.DoesNotContain(Cells, cell => cell.Id == "Stone_Hero_Brann");
        // Both have to be false: the info panel has nothing left to show, and the tab's button is
        // switched off with its last item gone.
        Assert.False(Screen.infoPanel.Node.Active || OnScreen.Find("emblemsOff").Get<Button>()!.Enabled);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refused_sale_comes_back_into_the_grid()
    {
        Open(player => player.With("Middle_XP_Troop"));
        // The refusal has to be set before the sale is confirmed, or the request would get its
        // normal answer.
        Game.Line.Refuse(MSG_ITEM_SELL_REQ, ErrorCode.ITEM_SELL_ITEM_DATA_ERROR);
        OpenSale("Middle_XP_Troop").Click("btnConfirm");
        Game.UntilAnswered();
        Game.Step(30);
        Assert.Contains(Cells, cell => cell.Id == "Middle_XP_Troop");
    }

    [Fact]
    public void A_source_is_raided_from_the_list_and_leads_to_its_battle_and_back()
    {
        Open(player => player.AtStop("C2_E1").With(GameThing.GameFoodCurrency, 50));
        var row = OpenSources();
        row.Click("buttonRaid");
        UntilDialog("PveRaidResult");
        Assert.Equal(1, Game.Line.Count(MSG_CAMPAIGN_RAID_REQ));
        GameUI.CloseDialog("PveRaidResult");
        Game.Step(60);

        // Closing the raid's result brings up a prompt, which has to be answered before the list
        // can be used again.
        Answer("buttonNo");         // to the treasure beside the road
        (GameUI.IsDialogOpened("InventoryInfo") ? FirstSource() : OpenSources()).Click("buttonTarget");
        UntilScreen("BattlePveSetup");
        Assert.Equal("C1_E1_Tier1", CampaignMgr.CampaignUID);
        Game.Hand.Back();
        UntilScreen("Inventory");
        // The count is read from the player now, since the raid may have added to it; the cell has
        // to show the same number after the way back.
        Assert.Equal($"{Player.GetItem("Minor_XP_Hero")!.number}", Cell("Minor_XP_Hero").labelQuantity!.Text);
        OnScreen.Click("buttonClose");
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();

        UiHost OpenSources()
        {
            OnScreen.Click("Minor_XP_Hero");
            OnScreen.Click("buttonInfo");
            UntilDialog("InventoryInfo");
            return FirstSource();
        }

        UiHost FirstSource() => new(The<UIInventoryInfoFrom>().Node);
    }

    [Fact]
    public void A_parcel_is_opened_after_a_yes_and_its_contents_are_booked_once()
    {
        Open(player => player.With("Parcel_Carver", 2));
        // The count is read instead of assumed to be 2, so parcels owned from the start do no
        // harm.
        var parcels = Player.GetItem("Parcel_Carver")!.number;
        OnScreen.Click("Parcel_Carver");
        OnScreen.Click("buttonOpen");
        Answer("buttonNo");
        // A no must not send anything; the parcel is then opened again from the same panel.
        Assert.Equal(0, Game.Line.Count(MSG_RANDOM_CHEST_REQ));

        OnScreen.Click("buttonOpen");
        Answer("buttonConfirm");
        UntilDialog("GameThingGains");
        Assert.Equal($"{parcels - 1}", Screen.infoPanel!.labelSubtitle!.Text);
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// The pattern says which stones a splinter may turn into. A unit splinter can become a tower,
    /// trap or barrier stone, but not a hero stone.
    /// </summary>
    [Theory]
    [InlineData("WildSplinter_Hero", "^Stone_Hero_")]
    [InlineData("WildSplinter_Unit", "^Stone_(Tower|Trap|Barrier)_")]
    [InlineData("WildSplinter_Spell", "^Stone_Spell_")]
    public void A_splinter_that_fits_all_of_a_kind_takes_after_one_of_them(string splinter, string kind)
    {
        Open(player => player.With(splinter, 1));
        OnScreen.Click(splinter);
        OnScreen.Click("buttonOpen");
        Answer("buttonConfirm");
        UntilDialog("GameThingGains");
        Assert.Equal(0, Player.GetItem(splinter)?.number ?? 0);
        // Exactly one item that fits the pattern has a count of 1, so the splinter gave a single
        // stone of a single kind.
        Assert.Single(Player.Items, item => Regex.IsMatch(item.name, kind) && item.number == 1);
    }

    [Fact]
    public void A_theme_is_applied_and_then_cannot_be_applied_again()
    {
        Open(player => player.With("Theme_Dusk"));
        OnScreen.Click("Theme_Dusk");
        Assert.False(Screen.infoPanel!.btnSell!.Enabled);
        OnScreen.Click("themeApply");
        Answer("buttonConfirm");
        // The player may be missing for a while as the city loads again, hence the null checks.
        // The "-" keeps a theme without an entry from matching a missing city.
        Game.Until(() => PlayerMgr.GetLocalPlayer()?.CityData?.myCurrentCity == MgrResCityTheme.s_res.GetValueOrDefault("Theme_Dusk", "-"));
        Game.UntilCity();
        UntilScreen("Manor");

        // The change of theme leads back to the manor, so the bag has to be opened again to see
        // the button switched off.
        ToBag();
        OnScreen.Click("Theme_Dusk");
        Assert.False(Screen.infoPanel!.themeApply!.Enabled);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Selling_many_refuses_favourites_asks_about_a_high_rank_and_pays_the_total_shown()
    {
        // The runes are created inside the lambda, which Given has to run before Open returns;
        // after that their ids can be used to find the cells.
        Rune loved = null!, high = null!, plain = null!;
        Open(player =>
        {
            loved = player.GiveRune("Rune_Edge1");
            high = player.GiveRune("Rune_Bark3", rank: 7);
            plain = player.GiveRune("Rune_Edge2");
        });
        var gold = Gold;
        PlayerMessage.SendSetFavoriteUnit($"{loved.id}", true, FavouriteUnitType.FU_RUNE);
        // The rune has to be a favourite on both sides before it is ticked, so the answer is
        // awaited first.
        Game.UntilAnswered();
        OnScreen.Click("runesOff");
        Game.Step(10);
        new UiHost(Screen.runePanel!.Node).Click("btnSelect");
        foreach (var rune in (Rune[])[loved, high, plain]) OnScreen.Click($"Rune_{rune.id}");
        var bar = new UiHost(Screen.runeItemSelectPanel!.Node);
        // The favourite is counted in the sum of 1,080. Without it the total is 1010, so its share
        // is 70.
        Assert.Equal(("3", "1,080"), (bar.Text("labelRuneCount"), bar.Text("labelTotalPrice")));
        bar.Click("btnSell");
        UntilDialog("Message");
        Assert.True(Shows(UIUtility.GetLocal("RUNE/CANNOT_SELL_CONTENT")));
        Game.Hand.Back();
        Game.Step(60);

        // A second click takes the tick off the favourite, and the sale can go on with the other
        // two.
        OnScreen.Click($"Rune_{loved.id}");
        bar.Click("btnSell");
        UntilDialog("RuneMutiSell");
        var total = new UiHost(The<UIRuneMutiSellConformPanel>().Node);
        Assert.Equal("1010", total.Text("labelPrice"));
        total.Click("btnConfirm");
        // The rune of rank 7 brings a further question, so no gold may have moved yet; it is paid
        // after the red button.
        Assert.Equal(gold, Gold);
        Answer("buttonConfirmRed");

        Assert.Equal(gold + 1010, Gold);
        Assert.Equal($"Rune_{loved.id}", Assert.Single(Cells).Id);
        // The bar for selecting is closed and the favourite left behind is not ticked.
        Assert.False(Screen.runeItemSelectPanel.Node.Active || Cells[0].Selected);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Tactics_are_sold_one_by_one_or_together()
    {
        Open(player => player.With("Tactic_Wall1", 3));
        OnScreen.Click("tacticsOff");
        Game.Step(10);
        var card = new UiHost(Screen.tacticPanel!.Node);
        // The tab shows a card without a click on a cell, so its sell button works at once and
        // takes one of the three.
        card.Click("btnSell");
        UntilDialog("TacticSell");
        new UiHost(The<UITacticSellConfirmPanel>().Node).Click("btnConfirm");
        Game.Step(60);
        Assert.Equal(2, Cells.Count);

        OnScreen.Click(Cells[0].Node);
        card.Click("btnSelect");
        OnScreen.Click(Cells[0].Node);
        new UiHost(Screen.runeItemSelectPanel!.Node).Click("btnDeSelect");       // what was ticked then is no longer
        card.Click("btnSelect");
        // If the earlier tick had survived, this click would take it off and one tactic would be
        // left unsold.
        foreach (var cell in Cells) OnScreen.Click(cell.Node);
        new UiHost(Screen.runeItemSelectPanel!.Node).Click("btnSell");
        UntilDialog("RuneMutiSell");
        new UiHost(The<UIRuneMutiSellConformPanel>().Node).Click("btnConfirm");
        Game.Step(60);
        Assert.Empty(Cells);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_runes_tab_shows_only_the_chosen_sets_until_it_is_left()
    {
        Open(player => player.With("Rune_Edge1", 2).With("Rune_Bark1", 2).With("Rune_Edge3"));
        OnScreen.Click("runesOff");
        OnScreen.Click("buttonToggleSort");
        Game.Step(30);
        // Back has to close the sorting overlay alone and leave the inventory screen open.
        Game.Hand.Back();
        Game.Step(30);
        Assert.Equal(("Inventory", false), (GameUI.CurrentScreen, Screen.runeSort!.screenOverlay!.Active));
        OnScreen.Click("buttonToggleSort");
        Game.Step(30);
        // All sets are chosen at the start, so this click clears them; the click on Bark then
        // brings back its two runes, and a later click on selectAll all five.
        OnScreen.Click("selectAll");
        Game.Step(10);
        Assert.Empty(Cells);
        OnScreen.Click(Screen.runeSort.Node.GetAllDown<UIRuneMenuItem>().Find(entry => entry.typeID == "Bark")!.Node);
        Game.Step(10);
        Assert.Equal(2, Cells.Count);
        OnScreen.Click("selectAll");
        OnScreen.Click(Screen.runeSort.Node.GetAllDown<UIHeroCouncilSorter>().Find(static choice => choice.sortMethod == "Stars Descending")!.Node);
        Game.Step(10);
        // The number after "Rune_" is the rune's id. The stars are strung together in the order of
        // the cells, so the text starts with 3 if Rune_Edge3 comes first.
        Assert.StartsWith("3", string.Concat(Cells.Select(static cell => PlayerMgr.GetLocalPlayer()!.GetRune(int.Parse(cell.Id!["Rune_".Length..]))!.star)));

        OnScreen.Click("allOff");
        OnScreen.Click("runesOff");
        Game.Step(30);
        Assert.Equal(5, Cells.Count);
        OnScreen.Click(Cells[4].Node);
    }

    [Fact]
    public void The_developers_craft_panel_steps_down_to_a_component_and_combines_five_into_a_ticket()
    {
        // The debug menu is switched on before the game is started, since its button is needed on
        // the hero screen.
        BuiltinConfig.Decide("DebugMenuEnabled", "true");
        Game.Given(player => player.With("Ticket_Scrap", 4).With("Ticket_Shred", 2));
        Home();
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_HEROTEMPLE, true, "tap_building");
        UntilScreen("Hero");
        foreach (var entry in (string[])["debugButton", "ub_<Screens>", "ub_Craft panel", "debugButton"])
        {
            Game.Click(entry);
            Game.Step(5);
        }
        var craft = The<GameScreenHero>().heroEquipInventoryPanel!;
        var bench = new UiHost(craft.craftPanel!.Node);
        // Five scraps make a ticket and four are there; the count is shown in red because it is
        // too small.
        Assert.Equal("[FF0000]4[FFFFFF]/5", bench.Text("labelCount"));

        // With a scrap missing, this click does not craft but steps down to what a scrap is made
        // of: two shreds, both there.
        bench.Click("buttonCraft");
        Assert.Equal("2/2", bench.Text("labelCount"));
        // Two shreds become the fifth scrap. The shred itself has no source below it, so its info
        // dialog shows the label for an empty list.
        bench.Click("buttonCraft");
        bench.Click("itemSource");
        UntilDialog("InventoryInfo");
        Assert.True(craft.IsLastLinkShard && The<GameDialogInventoryItemInfo>().labelEmpty!.Node.Active);
        new UiHost(The<GameDialogInventoryItemInfo>().Node).Click("buttonClose");
        Game.Step(60);

        // One step up the count is 4 + 1 = 5, now without red, and the next click makes the
        // ticket.
        bench.Click("buttonBack");
        Assert.Equal("5/5", bench.Text("labelCount"));
        bench.Click("buttonCraft");
        Assert.Equal("1", bench.Text("labelSubtitle"));
        bench.Click("buttonEquip");
        Assert.False(craft.Node.Active);
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// The things are given before Home, so that the player has them when the town is entered.
    /// </summary>
    void Open(Action<Quarnel.Realm.Player> give)
    {
        Game.Given(give);
        Home();
        ToBag();
    }

    void ToBag()
    {
        PlayerSnapshot.Instance.OpenInventory();
        UntilScreen("Inventory");
        Game.Step(20);
    }

    /// <summary>
    /// Single throws if the id is missing or appears twice, so a lookup also checks that the item
    /// has one cell.
    /// </summary>
    UIInventoryItemAll Cell(string id) => Cells.Single(cell => cell.Id == id);

    /// <summary>
    /// The item is clicked first because the sell button belongs to the panel that shows it. The
    /// host returned is bound to this dialog, so a second sale needs a new call.
    /// </summary>
    UiHost OpenSale(string item)
    {
        OnScreen.Click(item);
        OnScreen.Click(Screen.infoPanel!.btnSell!.Node);
        UntilDialog("InventoryItemSell");
        return new(The<UIInventorySellConfirmPopPanel>().Node);
    }

    /// <summary>
    /// The frames after the click give the request time to be answered and the page time to follow,
    /// so callers can check results right away.
    /// </summary>
    void Answer(string button)
    {
        UntilDialog("Prompt");
        new UiHost(The<GameDialogPrompt>().Node).Click(button);
        Game.Step(60);
    }
}
