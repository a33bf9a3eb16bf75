/*
 * Plays the rune page as its user does: finding runes by set, slot and attribute, putting them on,
 * replacing, selling and marking them, with a full bag or a refusing realm. Begin fills the bag in
 * the realm, ToRunes opens the page, and PutOnFirst wears the first rune of the list. The client
 * often shows a change before the realm has answered, so tests look at the page both before and
 * after UntilAnswered. AssertSameAfterLogin at the end of many tests checks that realm and client
 * agree.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RunePageTests : GearPageTest
{
    /// <summary>
    /// Read from the page at each use, because the entries change when a rune is worn, sold or
    /// filtered out.
    /// </summary>
    List<UIRuneListItem> Listed => Page.gridRunes.Node.GetAllDown<UIRuneListItem>();

    /// <summary>The first victory at this stop pays a rune; the bag is full already.</summary>
    [Fact]
    public void A_rune_won_in_battle_shows_its_dot_until_it_is_looked_at()
    {
        Begin(player =>
        {
            // With the old record gone, the next victory at this stop counts as the first again
            // and pays its rune.
            player.Data.campaignHistory.RemoveAll(record => record.name.StartsWith("C2_E7"));
            // Strong enough to win the battle without any help from the test.
            foreach (var unit in player.Company) (unit.level, unit.star) = (40, 5);
            while (player.Data.runes.Count < 200) Carve(player, "Rune_Well1", 2);
        });
        Game.Click("buttonBattle");
        UntilScreen("RegionSelect");
        Game.ToDeploy("C2_E7");
        Game.StartBattle();
        Game.FinishBattle();
        Game.LeaveReport();
        UntilScreen("RegionSelect");
        Game.Hand.Back();
        UntilScreen("Manor");
        // The bag was filled with another set, so the one rune of this set must be the prize.
        var rune = Assert.Single(Player.Runes, rune => RuneMgr.GetSetDef(rune.setSerial).set == "Hearth");

        ToTable();
        Assert.True(Sees("runesNotice"));
        Tap("runesOff");
        // A prize is put into the bag even when it is full, which makes 201 of 200.
        Assert.Equal("[ff0000]201/200", Page.labelRuneLimit!.Text);
        Assert.Equal((true, true), Dots());
        Tap("RuneCategory_Hearth");
        Assert.True(Listed.Single().noticeTran!.Active);
        // Looking at the rune clears its own dot, and with it the notice of the page and the dots
        // of its set and slot.
        Tap(Listed.Single());
        Assert.False(Listed.Single().noticeTran!.Active || Sees("runesNotice"));
        Tap(Page.btnBackToMenu);
        Assert.Equal((false, false), Dots());
        Game.AssertSameAfterLogin();

        (bool Set, bool Slot) Dots() => (
            IsRed(Page.gridMenus.Node.GetAllDown<UIRuneMenuItem>().Single(entry => entry.typeID == "Hearth")),
            IsRed(Page.slotShapeMenus[(int)rune.slot - 1]));

        // The dot counts as red if it is live and the second part of its colour is zero.
        static bool IsRed(UIRuneMenuItem entry) => entry.noticeTran is { IsLive: true, Color.Y: 0 };
    }

    [Fact]
    public void Whoever_has_no_room_for_more_runes_is_led_to_them()
    {
        Begin(player =>
        {
            while (player.Data.runes.Count < 200) Carve(player, "Rune_Well1", 2);
        });
        ToTable();
        // Leaves the screen on the troops, so the warning has to lead to the runes by itself and
        // not by what was open last.
        Tap("unitTroopOff");
        Game.Hand.Back();
        UntilScreen("Manor");
        // The bag is at 200 of 200, so there is no room even for the one rune that is needed.
        RuneRoom.Warn(canAsk: true, needed: 1, goOn: null);
        Answer("Prompt", "buttonConfirm");
        UntilScreen("Hero");
        Game.Step(40);
        Assert.Equal("[ff0000]200/200", Page.labelRuneLimit!.Text);
        Tap("RuneCategory_Well");
        Assert.NotEmpty(Listed);
    }

    [Fact]
    public void Six_runes_are_found_by_set_slot_and_attribute_and_four_of_a_pair_count_twice()
    {
        var ids = new List<int>();
        Begin(player =>
        {
            // The realm hands out ids in the order of carving, and the list keeps them by slot, 1
            // to 6; the last rune is a decoy for slot 6 and isn't listed.
            for (var slot = 1; slot <= 4; slot++) ids.Add(Carve(player, "Rune_Hearth3", slot).id);
            ids.Add(Carve(player, "Rune_Edge3", 5).id);
            ids.Add(Carve(player, "Rune_Edge2", 6, "Defense").id);
            Carve(player, "Rune_Edge3", 6);
        });
        ToRunes();
        Assert.Equal("7/200", Page.labelRuneLimit!.Text);

        Tap("RuneCategory_Hearth");
        // Each worn rune leaves the list, so the first entry is a new one each time, and the four
        // fill slots 1 to 4.
        for (var i = 0; i < 4; i++) PutOnFirst();
        // The set needs two runes, so four of them light two signs.
        Assert.Equal(2, Page.btnSets.Count(sign => sign.IsLive));
        // Index 4 is slot 5; the right button then turns the page to slot 6.
        Tap(Page.slotShapeMenus[4]);
        PutOnFirst();
        Tap(Page.rightButton);
        // Slot 6 has two candidates, one for health and one for defence. The attribute filter
        // leaves the latter, so PutOnFirst can't take the wrong one.
        Assert.Equal(2, Listed.Count);
        Tap(Page.runeAttr);
        UntilDialog("RuneAttribute");
        Tap(World.Root.GetAllDown<UIRuneAttributeItem>().Single(entry => entry.sessionName!.Text == "Defence"));
        Answer("RuneAttribute", "btnConfirm");
        PutOnFirst();

        Assert.Equal(ids, Worn);
        Assert.Equal(ids.Select(id => $"{id}"), Page.slotItems.Select(slot => slot.runeID));
        // Seven runes less the six that are worn leave the decoy.
        Assert.Equal("1/200", Page.labelRuneLimit.Text);

        Tap("bySlotOff");
        Choose(OTHER_HERO);
        // The change of hero keeps the view by slot, still at slot 6, while the portrait follows
        // the new hero.
        Assert.Equal((true, UIUtility.GetLocal("RUNE/SLOT_6_NAME"), false), (Page.runeSetName!.Node.ActiveInScene, Page.runeSetName.Text, Page.btnBackToMenu!.IsLive));
        Assert.Contains("maren", The<GameScreenHero>().wardrobe.curHeroSkinIcon!.MainTexture!.Name);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_replacement_shows_one_tip_with_the_change_of_the_stats_and_another_hero_none()
    {
        Begin(player =>
        {
            Wear(player, Carve(player, "Rune_Hearth1", 1));
            Wear(player, Carve(player, "Rune_Hearth1", 2));
            Carve(player, "Rune_Wind5", 1, "BasicAttackSpeed");
        });
        ToRunes();
        // Kept before the replacement, so the expected tip is worked out from the stats themselves
        // and not from fixed numbers.
        var before = Stats;
        Tap("RuneCategory_Wind");
        PutOnFirst();

        // Health is lost and attack speed is won. The loss is a plain difference; the gain is a
        // share, so a ratio of 1.25 would read as +25%.
        var health = before.GetForceFloat(HeroStatsEnum.Health) - Stats.GetForceFloat(HeroStatsEnum.Health);
        var speed = Stats.GetForceFloat(HeroStatsEnum.BasicAttackSpeed) / before.GetForceFloat(HeroStatsEnum.BasicAttackSpeed);
        string[] told =
        [
            "Health: ", "-" + UIUtility.StatsFormat(health),
            "Attack speed: ", $"+{UIUtility.StatsFormat(speed * 100 - 100)}%",
            "Hearth no longer works",
        ];
        // Gives a second tip time to appear, since Assert.Single must find just one.
        Game.Step(120);
        var tip = Assert.Single(World.Root.GetAllDown<UIHeroLevelupPanel>());
        Assert.Equal(told, tip.statGrid!.Node.GetAllDown<Label>().Select(label => label.Text));

        // The other rune is sold straight from its slot, which leaves one worn and must also
        // refresh the power shown.
        Tap(Page.slotItems[1]);
        Tap(Page.OwnInfoPanel.btnSell);
        Answer("RuneSell", "btnConfirm");
        Assert.Single(Worn);
        Assert.Equal(UIUtility.NumFormat(Record.power), Page.heroStatMore!.powerValue!.Text);
        // The tip outlives the sale, but it speaks of this hero and so has to go when another one
        // is chosen.
        Assert.True(tip.IsLive);
        Choose(OTHER_HERO);
        Assert.False(tip.IsLive);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_full_bag_takes_no_rune_back_but_lets_one_be_replaced()
    {
        var worn = 0;
        Begin(player =>
        {
            // The worn rune isn't in the bag. The one for the exchange is, and 199 more bring the
            // bag to exactly 200.
            worn = Wear(player, Carve(player, "Rune_Hearth1", 1));
            Carve(player, "Rune_Bark2", 1);
            while (player.Data.runes.Count < 200) Carve(player, "Rune_Well1", 2);
        });
        ToRunes();
        Assert.Equal("[ff0000]200/200", Page.labelRuneLimit!.Text);

        Tap(Page.slotItems[0]);
        Tap(Page.OwnInfoPanel.btnRemove);
        AssertTold("ERROR/NOT_ENOUGH_SPACE");
        Tap("btnRemoveAll");
        Answer("Prompt", "buttonConfirm");
        Assert.Equal([worn], Worn);
        // Both refusals come from the client itself, before anything is sent.
        Assert.Equal(0, Game.Line.Count(MSG_HERO_CHANGE_RUNE_REQ));

        Tap("RuneCategory_Bark");
        // An exchange is allowed, because one rune leaves the bag as the other enters it and the
        // count stays at 200.
        PutOnFirst();
        Assert.NotEqual(worn, Worn.Single());
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void What_the_realm_refuses_comes_back_onto_the_page()
    {
        Begin(player => Wear(player, Carve(player, "Rune_Hearth3", 1)));
        ToRunes();
        var (worn, before) = (Worn, Stats.GetForceFloat(HeroStatsEnum.Health));
        Tap("btnRemoveAll");
        Answer("Prompt", "buttonNo");
        Assert.Equal(worn, Worn);
        Game.Line.Refuse(MSG_HERO_CHANGE_RUNE_REQ, ErrorCode.HERO_RUNE_NOT_EXIST_IN_SLOT);
        Tap(Page.slotItems[0]);
        Tap(Page.OwnInfoPanel.btnRemove);
        // The client takes the rune off at once, before the realm has answered; the refusal must
        // then put it back into its slot and not into the bag.
        Assert.Equal("", Page.slotItems[0].runeID);
        Game.UntilAnswered();
        Game.Step(5);
        Assert.Equal(($"{worn[0]}", "0/200"), (Page.slotItems[0].runeID, Page.labelRuneLimit!.Text));
        Assert.Equal(before, Stats.GetForceFloat(HeroStatsEnum.Health));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_favourite_is_not_for_sale_until_its_heart_is_taken_off()
    {
        Begin(player => Carve(player, "Rune_Hearth3", 1));
        ToRunes();
        Tap("RuneCategory_Hearth");
        Tap(Listed.Single());
        var card = Page.CompareInfoPanel;
        // Noted before the sale, when the card still shows the rune, to check the gold that comes
        // in.
        var price = card.itemInfo!.sellPrice;

        Game.Line.Refuse(MSG_FAVORITE_UNIT_REQ, ErrorCode.SET_FAVORITE_RUNE_NOT_EXIST);
        Tap(card.btnCheckBox);
        // The heart shows at once and goes out again when the refusal arrives.
        Assert.True(Listed.Single().favoriteFrame!.Active);
        Game.UntilAnswered();
        Game.Step(5);
        Assert.False(Listed.Single().favoriteFrame!.Active);

        Tap(card.btnCheckBox);
        Assert.True(Listed.Single().favoriteFrame!.Active);
        Tap(card.btnSell);
        // A favourite brings up a message and not the sale dialog; after the next tap on its heart
        // the same button opens the sale.
        Answer("Message", "buttonConfirm");
        Tap(card.btnCheckBox);
        Tap(card.btnSell);
        Answer("RuneSell", "btnConfirm");

        Assert.Equal((PURSE + price, 0, false), (Gold, Listed.Count, card.IsLive));
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// At rank 7 the first yes leads to a second question. The red yes gives one report of a sale
    /// and an empty bag, the no gives none and keeps the rune.
    /// </summary>
    [Theory]
    [InlineData("buttonConfirmRed", 1)]
    [InlineData("buttonNo", 0)]
    public void A_chests_good_rune_counts_as_sold_only_after_the_second_yes(string answer, int sales)
    {
        var id = 0;
        Begin(player => id = Carve(player, "Rune_Hearth3", 1, rank: 7).id);
        var provider = new RuneSnapshot(Player, null);
        var sale = new UIRuneSellInfo { item = provider.GetRuneItem($"{id}"), infoProvider = provider, fromToc = true };
        var told = 0;
        // Counts how often the sale is reported, which must still be 0 after the first yes.
        sale.OnRuneSellOut += () => told++;

        GameUI.OpenDialog("RuneSell", sale);
        Answer("RuneSell", "btnConfirm");
        Assert.Equal(0, told);
        Answer("Prompt", answer);
        Assert.Equal((sales, 1 - sales), (told, Player.Runes.Count));
    }

    /// <summary>Strangers see a hero's stats, housemates his runes.</summary>
    [Fact]
    public void A_housemates_rune_can_only_be_read()
    {
        Begin(player => player.InHouse());
        // Bob is a second player with a game of his own, so his id is read there and not in this
        // one.
        var bob = Game.Meet("bob").Read(() => Player.m_userId);
        Game.Realm.Change(bob, turn => Wear(turn.Player.InHouse(), Carve(turn.Player, "Rune_Hearth3", 3)));
        // The house's name decides whether the runes may be seen, so the peek waits until this
        // client knows that bob has joined.
        Game.Until(() => PlayerMgr.Instance.GetAllianceNameById(bob) == Player.allianceName);
        PeekMgr.Peek(bob, "bob", "", "", "", 1);
        UntilScreen("Hero");
        GameUI.OpenDialog("PlayerPeek", PeekMgr.PeekContent!.PlayerCtx);
        UntilDialog("PlayerPeek");
        var panel = The<GameDialogPlayerPeek>().runePanel!;
        // Index 2 is slot 3, where bob wears his rune; its id comes with an answer, after the
        // dialog is open.
        Game.Until(() => panel.slotItems[2].runeID != "");
        Tap(panel.slotItems[2]);
        Assert.Equal("Hearth +1 (3)", panel.runeInfoPanel!.runeName!.Text);
        // Apart from nodes named "button", closing is all that the card offers: no selling,
        // removing or raising of another's rune.
        Assert.Equal([panel.runeInfoPanel.btnClose], panel.runeInfoPanel.Node.GetAllDown<Button>().Where(button => button.Node.Name != "button"));
        Tap(panel.runeInfoPanel.btnClose);
        Assert.False(panel.slotItems[2].selected!.Active);
    }

    /// <summary>
    /// The list must already show what is wanted and hold at least one rune. The answer is awaited,
    /// so that calls in a row each start from a settled list.
    /// </summary>
    void PutOnFirst()
    {
        Tap(Listed[0]);
        Tap(Page.CompareInfoPanel.btnUse);
        Game.UntilAnswered();
    }
}
