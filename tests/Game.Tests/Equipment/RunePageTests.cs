using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RunePageTests : GearPageTest
{
    List<UIRuneListItem> Listed => Page.gridRunes.Node.GetAllDown<UIRuneListItem>();

    [Fact]
    public void A_new_rune_shows_its_dot_until_it_is_looked_at()
    {
        Begin(_ => { });
        var rune = new Rune { id = 900, setSerial = 2, star = 2, colorRank = 1, slot = RuneSlot.RUNE_SLOT_MIDDLE };
        Game.Line.Push(MSG_RUNE_UPDATE, new MsgRuneUpdate { id = rune.id, rune = rune });
        Game.Until(() => Player.GetRune(rune.id) is not null);
        ToRunes();
        Assert.Equal((true, true, true), Dots());

        Tap("RuneCategory_Bark");
        Assert.True(Listed.Single().noticeTran!.Active);
        Tap(Listed.Single());
        Assert.False(Listed.Single().noticeTran!.Active);
        Tap(Page.btnBackToMenu);
        Assert.Equal((false, false, false), Dots());

        (bool Set, bool Slot, bool Screen) Dots() => (
            IsRed(Page.gridMenus.Node.GetAllDown<UIRuneMenuItem>().Single(entry => entry.typeID == "Bark")),
            IsRed(Page.slotShapeMenus[2]),
            PlayerSnapshot.Instance.IsNoticeRune);

        static bool IsRed(UIRuneMenuItem entry) => entry.noticeTran is { IsLive: true, Color.Y: 0 };
    }

    [Fact]
    public void Six_runes_are_found_by_set_slot_and_attribute_and_four_of_a_pair_count_twice()
    {
        var ids = new List<int>();
        Begin(player =>
        {
            for (var slot = 1; slot <= 4; slot++) ids.Add(Carve(player, "Rune_Hearth3", slot).id);
            ids.Add(Carve(player, "Rune_Edge3", 5).id);
            ids.Add(Carve(player, "Rune_Edge2", 6, "Defense").id);
            Carve(player, "Rune_Edge3", 6);
        });
        ToRunes();
        Assert.Equal("7/200", Page.labelRuneLimit!.Text);

        Tap("RuneCategory_Hearth");
        for (var i = 0; i < 4; i++) PutOnFirst();
        Assert.Equal(2, Page.btnSets.Count(sign => sign.IsLive));
        Tap(Page.slotShapeMenus[4]);
        PutOnFirst();
        Tap(Page.rightButton);
        Assert.Equal(2, Listed.Count);
        Tap(Page.runeAttr);
        UntilDialog("RuneAttribute");
        Tap(World.Root.GetAllDown<UIRuneAttributeItem>().Single(entry => entry.sessionName!.Text == "Defence"));
        Answer("RuneAttribute", "btnConfirm");
        PutOnFirst();

        Assert.Equal(ids, Worn);
        Assert.Equal(ids.Select(id => $"{id}"), Page.slotItems.Select(slot => slot.runeID));
        Assert.Equal("1/200", Page.labelRuneLimit.Text);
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
        var before = Stats;
        Tap("RuneCategory_Wind");
        PutOnFirst();

        var health = before.GetForceFloat(HeroStatsEnum.Health) - Stats.GetForceFloat(HeroStatsEnum.Health);
        var speed = Stats.GetForceFloat(HeroStatsEnum.BasicAttackSpeed) / before.GetForceFloat(HeroStatsEnum.BasicAttackSpeed);
        string[] told =
        [
            "Health: ", "-" + UIUtility.StatsFormat(health),
            "Attack speed: ", $"+{UIUtility.StatsFormat(speed * 100 - 100)}%",
            "Hearth no longer works",
        ];
        Game.Step(120);
        var tip = Assert.Single(World.Root.GetAllDown<UIHeroLevelupPanel>());
        Assert.Equal(told, tip.statGrid!.Node.GetAllDown<Label>().Select(label => label.Text));

        Tap(Page.slotItems[1]);
        Tap(Page.OwnInfoPanel.btnSell);
        Answer("RuneSell", "btnConfirm");
        Assert.Single(Worn);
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
        Assert.Equal(0, Game.Line.Count(MSG_HERO_CHANGE_RUNE_REQ));

        Tap("RuneCategory_Bark");
        PutOnFirst();
        Assert.NotEqual(worn, Worn.Single());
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
        var price = card.itemInfo!.sellPrice;

        Tap(card.btnCheckBox);
        Assert.True(Listed.Single().favoriteFrame!.Active);
        Tap(card.btnSell);
        Answer("Message", "buttonConfirm");
        Tap(card.btnCheckBox);
        Tap(card.btnSell);
        Answer("RuneSell", "btnConfirm");

        Assert.Equal((PURSE + price, 0, false), (Gold, Listed.Count, card.IsLive));
        Game.AssertSameAfterLogin();
    }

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
        sale.OnRuneSellOut += () => told++;

        GameUI.OpenDialog("RuneSell", sale);
        Answer("RuneSell", "btnConfirm");
        Assert.Equal(0, told);
        Answer("Prompt", answer);
        Assert.Equal((sales, 1 - sales), (told, Player.Runes.Count));
    }

    [Fact]
    public void Another_players_rune_can_only_be_read()
    {
        Begin(player => Carve(player, "Rune_Hearth3", 3));
        var panel = Layouts.Make(nameof(UIPeekRunesPanel), GameUI.Common!.Node.Find("tips")).Get<UIPeekRunesPanel>()!;
        panel.Init([.. Player.Runes]);
        Game.Step(3);

        Tap(panel.slotItems[2]);
        Assert.Equal("Hearth +1 (3)", panel.runeInfoPanel!.runeName!.Text);
        Assert.Equal([panel.runeInfoPanel.btnClose], panel.runeInfoPanel.Node.GetAllDown<Button>().Where(button => button.Node.Name != "button"));
        Tap(panel.runeInfoPanel.btnClose);
        Assert.False(panel.slotItems[2].selected!.Active);
    }

    void PutOnFirst()
    {
        Tap(Listed[0]);
        Tap(Page.CompareInfoPanel.btnUse);
        Game.UntilAnswered();
    }
}
