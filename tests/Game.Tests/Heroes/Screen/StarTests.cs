/*
 * Checks how a hero gains a star by using up other units, from the clicks on the page down to what
 * the player owns afterwards. A test shapes the player with Game.Given, opens the hero page, picks
 * helpers by hand or with the automatic choice, and compares the client's data with what was
 * shown. Grow prepares the hero who is to rise. Several tests end with AssertSameAfterLogin, so a
 * change that lives on the page alone would not pass.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.GameThing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class StarTests : LongTableTest
{
    static int FireMarks => Player.GetResource(ResourceType.ResFireCurrency);

    [Fact]
    public void A_star_by_hand_buys_the_missing_marks_and_gives_back_what_the_helper_wore()
    {
        Game.Given(player =>
        {
            player.With(GameFireCurrency, 120).With(BRANN).With("Hero_Lampling1");
            Grow(player.Unit(BRANN), star: 1);
            player.Unit("Hero_Brann#1").runes.Add(Realm.Charms.NewRune("Rune_Edge1", new(1)));
        });
        // The Lampling is opened first to be marked as liked; picked as a helper later, it has to
        // bring up the STARUP/UNIT_LIKED message.
        ToLongTable("Hero_Lampling1");
        Click("likeCheckBox");
        Choose(BRANN);
        Click("btnStarUp", "item_Hero_Lampling1");
        Assert.True(Says("STARUP/UNIT_LIKED"));

        // Sorrel is picked and then put back through the row of chosen units, which leaves Brann#1
        // and Maren as the two helpers.
        Click("item_Hero_Sorrel", "unitsSelectedItems", "item_Hero_Brann#1", "item_Hero_Maren");
        Assert.True(Shows("Gone for good: Brann"));
        SayNoFirst(() => Click("buttonConfirm"));
        // The star takes 150 marks. 120 are there, so 30 are missing, and at 5 gems a mark they
        // cost 150 gems.
        Assert.True(Shows("Get 30 Ember marks for 150 gems?"));
        Agree();

        // The 120 marks and the 30 bought ones are all spent. Brann#1 is of the hero's own kind,
        // and the ability in slot 2 stands at 2.
        Assert.Equal((2, 2, 0, 150), (Unit(BRANN).star, HeroMgr.GetAbilityLevel(Unit(BRANN), 2), FireMarks, Player.gemCurrency));
        Assert.Equal("Tool_Brann_Maul", Assert.Single(ArtifactMgr.GetAllFreeArtifact()).name);
        Assert.Single(PlayerSnapshot.Instance.RuneInfoProvider!.GetRuneItems("", 0));
        Assert.True(Says("HERO/STAR_INCREASED"));
        Settle();
        Assert.False(Sees("Hero_Brann#1"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_double_click_gives_back_one_helper_but_whoever_clicks_on_the_next_as_well()
    {
        Game.Given(player => Grow(player.With("Hero_Lampling3", 3).Unit(BRANN), star: 3));
        ToLongTable();
        Click("btnStarUp", "item_Hero_Lampling3", "item_Hero_Lampling3#1", "item_Hero_Lampling3#2");
        // The point is taken once and used for both gestures, because the next helper moves up to
        // it when one leaves. Of three helpers a double click takes one, and nine quick clicks
        // take the other two.
        var first = UiHost.CentreOf(Game.Hand.Find("unitsSelectedItems"));
        Game.Hand.DoubleClick(first);
        Assert.Equal(2, Chosen());
        Game.Hand.QuickClicks(first, 9);
        Assert.Equal(0, Chosen());

        int Chosen() => The<GameDialogInventoryHero>().selectedUnitIds.Count;
    }

    [Fact]
    public void What_the_realm_refuses_is_undone_on_the_page_too()
    {
        Game.Given(player =>
        {
            player.With(GameFireCurrency, 1000).With(BRANN);
            Grow(player.Unit(BRANN), star: 1);
        });
        ToLongTable();
        // Power and figure are noted before the attempt, to be compared once the refusal has
        // undone it.
        var (power, figure) = (Screen.panelAbility.labelHeroPower!.Text, Figure);
        Game.Line.Refuse(MSG_HERO_POWER_UP_REQ, ErrorCode.HERO_LOCKED);
        // Holding the answer back leaves time to look at the page while the request is under way:
        // it shows star 2 by then, and has to return to 1 after Release.
        Game.Line.Hold(MSG_HERO_POWER_UP_REQ);
        Click("btnStarUp", "item_Hero_Brann#1", "item_Hero_Maren", "buttonConfirm");
        Settle();
        Assert.Equal(2, Screen.panelAbility.curUnit!.star);
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();

        Assert.Equal((1, 1), (Unit(BRANN).star, Screen.panelAbility.curUnit!.star));
        Assert.Equal((power, figure), (Screen.panelAbility.labelHeroPower.Text, Figure));
        Assert.True(Sees("Hero_Brann#1"));
        Assert.False(Says("HERO/STAR_INCREASED"));
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// With 120 of 150 marks, 30 are missing. At 5 gems each, 150 gems are just enough and 149 are
    /// one too few; at a price of 0 nothing is offered, even to someone with 300 gems.
    /// </summary>
    [Theory]
    [InlineData(5, 149, false)]
    [InlineData(5, 150, true)]
    [InlineData(0, 300, false)]
    public void Marks_are_for_sale_only_at_a_price_that_he_can_pay(int price, int gems, bool isOffered)
    {
        Game.Given(player =>
        {
            player.With(GameFireCurrency, 120).With(GameGemCurrency, gems);
            Grow(player.Unit(BRANN), star: 1);
        });
        ToLongTable();
        // The price is set after the page has opened and still counts, so the offer must not rely
        // on a value read earlier.
        GameCore.Configuration.Load($"BuyMarkByGemFactor={price}", "test");
        Click("btnStarUp", "item_Hero_Sorrel");

        Assert.Equal((isOffered, isOffered), (Sees("buttonConfirm"), Sees("buttonAuto")));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void Missing_oil_is_for_sale_to_whoever_has_exactly_its_price(int more, bool isOffered)
    {
        var missing = 2 * Realm.Growth.ExpOf(20);       // two helpers have to rise from nothing
        // Each started 6000 of experience costs 20 gems, so 6001 would cost 40. The cases then
        // give exactly this price or one gem less.
        var price = 20 * (int)MathF.Ceiling(missing / 6000f);
        Game.Given(player =>
        {
            player.TakeItem("Minor_XP_Hero", player.CountOf("Minor_XP_Hero"));
            player.With(GameGemCurrency, price + more).With(GameFireCurrency, 2000).With(GameAirCurrency, 2000).With("Hero_Lampling1", 4);
            Grow(player.Unit(BRANN), star: 2);
            // Liking the other heroes keeps them out of the automatic choice, so that the
            // Lamplings are its helpers and the missing experience is the amount worked out above.
            foreach (var other in player.Heroes.Where(hero => hero.id != BRANN && !hero.id.Contains("Lampling"))) other.like = true;
        });
        ToLongTable();
        Click("btnStarUp");

        Assert.Equal(isOffered, Sees("buttonAuto"));
    }

    [Fact]
    public void A_fourth_star_from_mixed_lower_ones_takes_exactly_what_was_listed()
    {
        Game.Given(player =>
        {
            player.With(GameGemCurrency, 2000).With(GameFireCurrency, 1600).With(GameAirCurrency, 1400).With("Major_XP_Hero", 2);
            player.With("Hero_Lampling3", 3).With("Hero_Lampling2", 3).With("Hero_Lampling1", 7);
            Grow(player.Unit(BRANN), star: 3);
            // Of the three Lamplings with three stars, this one is liked and #1 stands in a
            // defending team, which leaves #2 for the automatic choice.
            player.Unit("Hero_Lampling3").like = true;
            player.Data.pvpChapters.Add(new() { chapter = 1, defendTeam = new() });
            player.Data.pvpChapters[^1].defendTeam!.units.Add(new() { id = "Hero_Lampling3#1" });
        });
        ToLongTable();
        // The ids are copied into a list now, since the units are gone from HeroMgr after the
        // star-up.
        var before = HeroMgr.GetAllHero().Select(hero => hero.info.id).ToList();
        Click("btnStarUp", "buttonAuto");
        var tiles = Screen.Node.GetAllDown<UIAutoPowerUpItem>();
        var helpers = tiles.Select(tile => tile.unitInfo).OfType<UIHeroSelectInfo>().ToList();
        // Tiles without a unit show an amount to pay. The first is the price in gems, which is
        // later taken from the 2000 the player began with.
        var costs = tiles.FindAll(tile => tile.unitInfo is null).ConvertAll(tile => int.Parse(tile.resourceCount!.Text));
        Assert.Equal([3, 2, 2, 2, 1, 1, 1, 1, 1, 1], helpers.Select(unit => unit.starRating));
        Assert.Equal("Hero_Lampling3#2", helpers[0].id);

        Click("btnConfirm");
        Agree();

        var bought = Game.Line.Last<MsgPurchaseXpItemReq>(MSG_PURCHASE_XPITEM_REQ).count;
        // Each bought item costs 20 gems, and 50 marks at 5 gems add 250. Two items were there
        // already, so with 3 bought the list would read 310 gems and 5 items.
        Assert.Equal([20 * bought + 5 * 50, 2 + bought, 2, 1400, 1000], costs);
        Assert.Equal(before.Except(helpers.Select(unit => unit.id)).Order(), HeroMgr.GetAllHero().Select(hero => hero.info.id).Order());
        Assert.Equal((4, 2000 - costs[0], 600, 0), (Unit(BRANN).star, Player.gemCurrency, FireMarks, Count("Major_XP_Hero")));
        Assert.Equal(10, ArtifactMgr.GetAllFreeArtifact().Count);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_limits_spare_the_last_of_a_kind_and_say_what_is_missing()
    {
        Game.Given(player => Grow(player.With(GameFireCurrency, 150).Unit(BRANN), star: 1));
        ToLongTable();
        // Once the count limit is ticked in the filter, the automatic choice cannot fill the
        // places, and pressing the greyed button has to say why.
        Click("btnStarUp", "buttonAuto", "btnFilter", "countLimitCheckBox", "btnFilterConfirm", "btnFakeConfirm");

        Assert.True(Says("AUTO_STARUP/NOT_ENOUGH_UNIT_TITLE"));
    }

    [Fact]
    public void The_level_up_mode_previews_and_buys_nothing()
    {
        Game.Given(player => player.With(GameFireCurrency, 120));
        ToLongTable();
        Screen.ShowLevelUpInventory();
        Settle();
        Click("item_Hero_Sorrel", "buttonConfirm");

        // The experience the helper would bring is shown against the hero's next level, while the
        // counts below prove that neither a purchase nor a power-up was sent.
        Assert.Equal($"{HeroMgr.GetPowerUpXp(1)}/{HeroMgr.GetXpToNextLevel(1)}", Game.Text("expLabel"));
        Assert.False(GameUI.IsAnyDialogOpened);
        Assert.Equal(0, Game.Line.Count(MSG_PURCHASE_MARK_REQ) + Game.Line.Count(MSG_HERO_POWER_UP_REQ));

        var maul = Unit(BRANN).artifact!;
        maul.level = 5;
        // The artifact holds the total for level 5 and 30 more, so the label has to take off the
        // total and show 30.
        maul.exp = HeroMgr.GetTotalXpFromLevel(5) + 30;
        Screen.OpenArtifactPanelLevelUp(maul);
        Assert.Equal($"30/{HeroMgr.GetXpToNextLevel(5)}", Game.Text("expLabel"));
    }

    /// <summary>
    /// The star is set before the experience is given, because the star decides the highest level a
    /// unit can reach. int.MaxValue is meant to exceed whatever the levels take.
    /// </summary>
    static void Grow(MemHero unit, int star)
    {
        unit.star = star;
        Realm.Growth.GiveExp(unit, int.MaxValue);
    }
}
