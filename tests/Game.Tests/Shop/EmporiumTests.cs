/*
 * Plays the market through its buttons and checks acorns, gems, shelves and listed offers after
 * purchases, refusals, lost replies and jumps in time. A test usually sets the player up with
 * Game.Given, enters by ToMarket or Home, disturbs the line if needed, then calls Buy and
 * TakeGains from the base class. The sums assume a player who begins with 10 acorns and 300 gems
 * unless Given changes that. Offers outside the shelves are read from Listed and opened by Tap,
 * which relies on both having the same order.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The market, its offers and the guest book, by hand and against the realm.</summary>
public sealed class EmporiumTests : MarketTest
{
    static List<UICommonBuffInfo> Listed => PromotionShopMgr.Instance.GetBuffs();

    [Fact]
    public void The_first_pouch_counts_twice_and_makes_a_guest_whose_gift_comes_once()
    {
        // Ten acorns and 300 gems become 5 and 520 after the doubled first pouch of 220, then 0
        // and 630 after an ordinary one of 110.
        ToMarket("gems");
        Assert.Equal("5 acorns", Card("gems_pouch").realMoneyValue!.Text);
        Buy("gems_pouch");
        Assert.Contains(TakeGains(), text => text.Contains("220"));
        Assert.Equal(("520", "5", 1), (Game.Text("gemValue"), Game.Text("labelAcorns"), Player.UserVipLevel));
        Buy("gems_pouch");
        Assert.Contains(TakeGains(), text => text.Contains("110"));
        Assert.Equal(("630", "0"), (Game.Text("gemValue"), Game.Text("labelAcorns")));

        Game.Click("btnClose");
        UntilScreen("Manor");
        Game.Click("btnPlayerVip");
        UntilDialog("DialogVIP");
        Assert.Equal("50 / 150", Game.Text("labelEvolve"));
        Game.Click("btnClaim");
        TakeGains();
        Assert.False(The<GameDialogVIP>().btnClaim!.Node.Active);
        // The guest's gift adds 20 gems to the 630.
        Assert.Equal(650, Player.gemCurrency);
        Game.Click("btnNextVip");
        UntilDialog("DialogNextVIP");
        Assert.Equal("100", Game.Text("vipGmValue"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_gift_that_is_tapped_twice_comes_once_and_after_a_refusal_it_still_waits()
    {
        Game.Given(static player =>
        {
            player.Give(GameThing.GameVipPoints, 50);
            Guests.Promote(player);
        });
        Home();
        Game.Click("btnPlayerVip");
        UntilDialog("DialogVIP");
        Game.Line.Refuse(MSG_PREMIUM_SHOP_BUY_REQ, ErrorCode.PREMIUM_SHOP_PACKAGE_SOLD_OUT);
        Game.Click("btnClaim");
        Game.UntilAnswered();
        Game.Step(10);

        // With the reply held back the second tap falls into the wait for the first. Two requests
        // in all, the refused one and this one, show that it sent nothing.
        Game.Line.Hold(MSG_PREMIUM_SHOP_BUY_REQ);
        Game.Click("btnClaim");
        Game.Step(10);
        Game.Click("btnClaim");
        Game.Step(10);
        Game.Line.Release();
        TakeGains();
        Assert.Equal((320, 2), (Player.gemCurrency, Game.Line.Count(MSG_PREMIUM_SHOP_BUY_REQ)));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void No_shelf_asks_for_real_money()
    {
        ToMarket("packages");
        // The packages come last because the market opens on that tab, and a tab has its Off
        // button just while another one is chosen.
        foreach (var tab in (string[])["gems", "resources", "subscriptions", "skins", "packages"])
        {
            Game.Click(tab + "Off");
            Game.Step(5);
            Assert.True(Shows("Nothing here costs real money."));
            Assert.DoesNotContain(World.Root.GetAllDown<Label>(), static label => label.Text.Any(IsCurrencySign));
        }
    }

    /// <summary>
    /// Whichever of the two replies gets lost, the end is that of one ordinary purchase: 10 - 5
    /// acorns and 300 + 220 gems.
    /// </summary>
    [Theory]
    [InlineData(MSG_PREMIUM_SHOP_PREBUY_REQ)]
    [InlineData(MSG_PREMIUM_SHOP_BUY_REQ)]
    public void A_lost_reply_costs_nothing_more(MessageId request)
    {
        ToMarket("gems");
        Game.Line.LoseReplyTo(request);
        Buy("gems_pouch");
        TakeGains();
        Assert.Equal((5, 520), (Acorns, Player.gemCurrency));
        Game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(MSG_PREMIUM_SHOP_PREBUY_REQ, ErrorCode.PREMIUM_SHOP_PACKAGE_SOLD_OUT)]
    [InlineData(MSG_PREMIUM_SHOP_BUY_REQ, ErrorCode.IAP_PENDING_ORDER_NOT_EXIST)]
    public void After_a_refusal_the_next_purchase_works(MessageId request, ErrorCode why)
    {
        ToMarket("gems");
        Game.Line.Refuse(request, why);
        Buy("gems_pouch");
        Game.Step(120);
        // Both sums are back at their start, and the next pouch still counts as the first, giving
        // 220 rather than 110.
        Assert.Equal((10, 300), (Acorns, Player.gemCurrency));
        Buy("gems_pouch");
        TakeGains();
        Assert.Equal((5, 520), (Acorns, Player.gemCurrency));
    }

    /// <summary>
    /// If the game ends during the first request nothing has been paid; during the second the realm
    /// has already booked 5 acorns and 220 gems, though he never saw the reply.
    /// </summary>
    [Theory]
    [InlineData(MSG_PREMIUM_SHOP_PREBUY_REQ, 10, 300)]
    [InlineData(MSG_PREMIUM_SHOP_BUY_REQ, 5, 520)]
    public void After_an_end_before_the_reply_he_has_all_or_nothing_and_can_buy_again(MessageId request, int acorns, int gems)
    {
        ToMarket("gems");
        Game.Line.Hold(request);
        Buy("gems_pouch");
        Game.Step(60);
        NextEvening(evening =>
        {
            Assert.Equal((acorns, gems), (Acorns, Player.gemCurrency));
            EnterMarket(evening, "gems");
            Buy(evening, "gems_pouch");
            TakeGains(evening);
            // Having 10 acorns means that no pouch was booked, so this one is doubled and leads to
            // 520; otherwise it is the second and adds 110 to 520.
            Assert.Equal((acorns - 5, acorns == 10 ? 520 : 630), (Acorns, Player.gemCurrency));
        });
    }

    [Fact]
    public void The_discount_shows_both_prices_and_is_what_is_charged()
    {
        ToDayOfFortnight(10);
        ToMarket("packages");
        var crate = (UIStoreItemPackage)Card("weekly_crate_sale");
        Assert.Equal(("4 acorns", "2 acorns"), (crate.realMoneyValue!.Text, crate.discountPriceLabel!.Text));
        Assert.True(crate.discountTimeLabel!.Node.Active);
        Assert.Null(World.Root.Find("item_weekly_crate"));
        Buy("weekly_crate_sale");
        TakeGains();
        Assert.Equal(8, Acorns);
        Assert.False(Card("weekly_crate").discountPriceLabel!.Node.Active);
    }

    [Fact]
    public void The_shelves_change_at_midnight_while_he_stands_before_them()
    {
        ToDayOfFortnight(5);
        ToMarket("packages");
        Game.Hand.Click(Card("daily_saturday").btnTarget!.Node);
        UntilDialog("StorePackage");
        // Moves to one second past midnight with the purchase dialog still open, so the button is
        // pressed for a package of yesterday.
        Game.Pass(QUtility.UserNow.Date.AddDays(1) - QUtility.UserNow + TimeSpan.FromSeconds(1));
        Game.Click("btnBuyTrue");
        Game.UntilAnswered();
        Game.Step(30);
        Assert.Equal(10, Acorns);
        Assert.Null(World.Root.Find("item_daily_saturday"));
    }

    [Fact]
    public void The_first_bread_is_free_also_without_a_gem()
    {
        Game.Given(player => player.With(GameThing.GameGemCurrency, 0));
        ToMarket("resources");
        Assert.Equal(("Free", false, true), (Card("res_food").labelPrice!.Text, Card("res_food").resIcon!.Active, Card("res_food").btnPrice!.Enabled));
        Buy("res_food", "btnFree");
        TakeGains();
        // The free one is used up, so the usual 40 appears, in red because he has no gems.
        Assert.Equal((0, "[ff0000]40", true), (Player.gemCurrency, Card("res_food").labelPrice!.Text, Card("res_food").resIcon!.Active));
    }

    [Fact]
    public void A_guest_who_has_just_his_price_can_buy()
    {
        Game.Given(player =>
        {
            // 38 is the price of 40 less 5%. The lesson is marked as done because the food would
            // otherwise be free the first time.
            player.With(GameThing.GameGemCurrency, 38).Give(GameThing.GameVipPoints, 200);
            player.Thing<MsgTutorialLessonUpdate>().lessonList.Add(new() { lessonName = "FIRST_FREE_BUY_FOOD_PACKAGE", lessonComplete = true });
        });
        ToMarket("gems");
        Assert.False(Shows("Regulars pay 5% less"));
        Game.Click("resourcesOff");
        Game.Step(5);
        Assert.True(Shows("Regulars pay 5% less"));
        Assert.Equal("38", Card("res_food").labelPrice!.Text);
        Buy("res_food", "btnBuy");
        TakeGains();
        Assert.Equal(0, Player.gemCurrency);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Clothes_are_bought_after_a_question_and_then_sold_out()
    {
        ToMarket("skins");
        Assert.Equal("300", Game.Text("gemValue"));
        SayNoFirst(() => Game.Hand.Click(Card("skin_brann_winter").btnPrice!.Node));
        Game.Until(() => GameUI.IsPrompting && GameUI.IsIdle);
        Game.Click("buttonConfirm");
        TakeGains();
        Assert.Equal((50, true), (Player.gemCurrency, Card("skin_brann_winter").soldOutTran!.Active));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bought_hero_joins_once(bool comesWithThings)
    {
        Game.Given(player => player.With("Acorn", 5));
        ToMarket("packages");
        // Empties the loaded package itself so that the hero comes alone, which is why TakeGains
        // is called below just for the other case.
        if (!comesWithThings) PremiumShopMgr.GetPremiumPackage("hero_tibb")!.things.Clear();
        Buy("hero_tibb");
        UntilDialog("HeroSummoned");
        Assert.Equal(0, Acorns);
        Assert.NotNull(HeroMgr.GetUnit("Hero_Tibb", create: false));
        if (comesWithThings)
        {
            Game.Until(static () => Sees("buttonSummonClose"));
            Game.Click("buttonSummonClose");
            Assert.Contains("Thank you", TakeGains());
        }
        Game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("PVE_1", "PromotionNew", 48)]
    [InlineData("Hero_Brann", "PromotionRankItem", 24)]
    public void An_offer_is_listed_with_its_time_until_it_is_bought_out(string id, string dialog, int hours)
    {
        Game.Given(player =>
        {
            // The finished campaign trigger brings PVE_1 and the noted star brings Hero_Brann, so
            // both offers stand in the list in either case.
            player.Data.campaignFinishTriggers.Add(new() { id = 1, time = player.Turn.Millisecond });
            Offers.NoteStar(player, player.Unit("Hero_Brann"));
        });
        Home();
        Assert.InRange(Listed.Single(entry => entry.Id == id).leftTime, hours * 3600 - 60, hours * 3600);
        Tap(id);
        UntilDialog(dialog);
        // Both dialogs are found as GameDialogPromotionNew, whichever name they were opened under.
        foreach (var panel in The<GameDialogPromotionNew>().packageList)
        {
            Game.Hand.Click(panel.btnBuyTrue!.Node);
            TakeGains();
            Assert.True(panel.sellOutTran!.Active);
        }
        Assert.DoesNotContain(Listed, entry => entry.Id == id);
        // 49 hours outlast the longer of the two offers, 48 and 24, so the one not bought has run
        // out as well.
        Game.Pass(TimeSpan.FromHours(49));
        Assert.DoesNotContain(Listed, entry => entry.Id is "PVE_1" or "Hero_Brann");
    }

    [Fact]
    public void A_timely_offer_is_listed_until_its_last_midnight_or_until_it_is_bought()
    {
        Home();
        var noonOfThe15th = new DateTime(QUtility.UserNow.Year, QUtility.UserNow.Month, 15, 12, 0, 0);
        // Goes forward to the next noon of a 15th: on the 20th that is next month's, and a 15th
        // exists in every month.
        Game.Pass((noonOfThe15th < QUtility.UserNow ? noonOfThe15th.AddMonths(1) : noonOfThe15th) - QUtility.UserNow);
        Game.Until(() => Listed.Exists(static entry => entry.Id == "TT_timely_mid_month"));
        // From noon of the 15th to the midnight that ends the 20th are 5.5 days, or 475200
        // seconds.
        Assert.InRange(Listed.Single(static entry => entry.Id == "TT_timely_mid_month").leftTime, 5.5 * 86400 - 60, 5.5 * 86400);
        Assert.DoesNotContain(Listed, static entry => entry.Id == "TT_timely_new_month");

        Game.Given(static player => player.Data.campaignFinishTriggers.Add(new() { id = 1, time = player.Turn.Millisecond }));
        Game.Until(() => Listed.Exists(static entry => entry.Id == "PVE_1"));
        // Opening PVE_1 waits for this reply. He taps another offer meanwhile, and the late reply
        // must not put its dialog over the one he chose.
        Game.Line.Hold(MSG_PREMIUM_SHOP_UPDATE_REQ);
        Tap("PVE_1");
        Tap("TT_timely_mid_month");
        UntilDialog("StorePackage");
        Game.Line.Release();
        Game.UntilAnswered();
        Assert.False(GameUI.IsDialogOpened("PromotionNew"));        // its answer comes too late
        Game.Click("btnBuyTrue");
        TakeGains();
        Assert.Equal(7, Acorns);
        Game.Step(110);
        Assert.DoesNotContain(Listed, static entry => entry.Id == "TT_timely_mid_month");
    }

    [Fact]
    public void A_crate_that_is_sold_out_can_be_opened_again_as_soon_as_its_week_is_over()
    {
        ToMarket("packages");
        for (var i = 0; i < 2; i++)
        {
            Buy("weekly_crate");
            TakeGains();
        }
        Assert.True(Card("weekly_crate").soldOutTran!.Active);
        Game.Line.IsDown = true;        // the realm has not said so yet
        Game.Pass(TimeSpan.FromDays(7));
        // With the line down no answer can have cleared the mark, so the game works out the new
        // week by itself.
        Assert.False(PremiumShopMgr.Instance.GetDetail("weekly_crate")!.soldOut);
        Game.Line.IsDown = false;
    }

    [Fact]
    public void A_success_that_belongs_to_no_package_ends_the_wait()
    {
        ToMarket("gems");
        Game.Line.Hold(MSG_PREMIUM_SHOP_BUY_REQ);
        Buy("gems_pouch");
        Game.Step(60);
        Assert.True(GameUI.IsDialogOpened("Connecting"));
        // A success for an unknown product arrives while his own purchase is pending. It closes
        // the waiting dialog, and the held reply must still deliver the pouch.
        QIap.NotifyPurchaseSuccess("nothing of ours", null);
        Game.Until(() => !GameUI.IsDialogOpened("Connecting"));
        Game.Line.Release();
        TakeGains();
        Buy("gems_pouch");
        TakeGains();
        Assert.Equal((0, 630), (Acorns, Player.gemCurrency));
    }

    [Fact]
    public void Market_week_pays_its_tasks_opens_its_back_table_and_ends()
    {
        ToDayOfFortnight(0);
        // Spending 50 now and 50 on the unlock makes the 100 shown as gemSpend and leaves 200 of
        // 300 gems.
        Game.Given(player => player.Pay(GameThing.GameGemCurrency, 50));
        Home();
        Tap("SalePromotion");
        UntilDialog("SalePromotion");
        Game.Line.Refuse(MSG_SALE_PROMOTION_CLAIM_REQ, ErrorCode.SALE_PROMOTION_TASK_CLAIM_FAIL);
        Game.Click("claimBtn");
        Game.UntilAnswered();
        Game.Line.Hold(MSG_SALE_PROMOTION_CLAIM_REQ);
        Game.Click("claimBtn");
        Game.Step(10);
        Game.Click("claimBtn");
        Game.Line.Release();
        TakeGains();
        Assert.Equal(2, Game.Line.Count(MSG_SALE_PROMOTION_CLAIM_REQ));
        Assert.Equal(3000, Player.GetResource(ResourceType.ResGoldCurrency));
        Game.Click("btnUnlock");
        UntilDialog("StoreRefreshConfirmation");
        Game.Click("buttonConfirm");
        Game.Until(() => World.Root.GetAllDown<UIDialogSalePromotionTierItem>().Count == 6);
        Assert.Equal(("100", 200), (Game.Text("gemSpend"), Player.gemCurrency));
        Assert.Contains(Listed, entry => entry.Id == "SalePromotion");
        Game.Pass(TimeSpan.FromDays(7));
        Assert.DoesNotContain(Listed, entry => entry.Id == "SalePromotion");
        Game.UntilAnswered();
        // Three days back lies within the week that has just ended, yet the offer must not return.
        World.Time.Begin -= TimeSpan.FromDays(3);       // the clock was ahead, but no day comes twice
        Game.Step(60);
        Assert.DoesNotContain(Listed, entry => entry.Id == "SalePromotion");
        Game.Until(() => !GameUI.IsDialogOpened("SalePromotion"));
    }

    [Fact]
    public void Missing_keys_are_bought_all_together_and_missing_gems_lead_to_the_market()
    {
        Home();
        var offer = new OutOfResourceInfo
        {
            icon = "icon_item_chestsilverkey", titleLoc = "MESSAGE", contenLoc = "MESSAGE", itemName = "MESSAGE",
            packageId = "res_silver_key", purchaseCount = 3,
        };
        GameUI.OpenDialog("OutOfResource", offer);
        UntilDialog("OutOfResource");
        Game.Click("buttonConfirm");
        // Each key is announced in a dialog of its own, and at 100 gems apiece the three use up
        // all 300.
        for (var key = 0; key < 3; key++) TakeGains();
        Assert.Equal((3, 0), (Player.GetItem("ChestSilverKey")!.number, Player.gemCurrency));
        Game.Click("buttonConfirm");
        UntilDialog("ResourceRecharge");
        Game.Click("btnOK");
        UntilScreen("Emporium");
        Assert.NotNull(World.Root.Find("item_gems_small"));
    }

    [Fact]
    public void The_web_store_prices_nothing_without_its_page_and_quotes_what_it_sends_there()
    {
        Home();
        var page = new Page();
        var failures = 0;
        QIap.OnInitializeError += _ => failures++;
        QIap.Register(new WebIapServiceProvider());
        QIap.Init();
        Assert.Equal((1, false), (failures, QIap.CanMakePurchases));

        QMirevant.Create(page).Node.Send("OnMirevantAPILoaded", "7|ada|token");
        Assert.True(QIap.CanMakePurchases);
        // The name contains a quote and a bracket that would end the script's string and start a
        // call of its own if it were put in as it is.
        QIap.Buy("x\");steal(\"", null, null);
        Assert.Contains(page.Scripts, script => script.Contains("purchaseItemsRemote"));
        Assert.DoesNotContain(page.Scripts, script => script.Contains("\");steal("));
    }

    /// <summary>
    /// Records the scripts instead of running them, so that a test can read what would have been
    /// sent to the page.
    /// </summary>
    sealed class Page : IPublisherPage
    {
        public List<string> Scripts { get; } = [];

        public void Evaluate(string script) => Scripts.Add(script);
    }

    static bool IsCurrencySign(char letter) => char.GetUnicodeCategory(letter) == System.Globalization.UnicodeCategory.CurrencySymbol;

    void ToDayOfFortnight(int day)
    {
        var today = Calendar.DayInFortnight(DateOnly.FromDateTime(Clock.Date.LocalDateTime));
        // Goes forward only, by less than a fortnight. With 14 days, from day 12 to day 5 it is (5
        // - 12 + 14) % 14 = 7; adding the fortnight keeps the remainder from being negative.
        Game.Pass(TimeSpan.FromDays((day - today + Calendar.FORTNIGHT) % Calendar.FORTNIGHT));
    }

    /// <summary>
    /// Picks the row by the offer's place in Listed, so the rows have to follow the same order; the
    /// 110 frames let them catch up. An offer that is not listed gives index -1 and the access
    /// throws.
    /// </summary>
    void Tap(string offer)
    {
        Game.Step(110);
        Game.Hand.Click(World.Root.GetAllDown<UICommonPromotionItem>()[Listed.FindIndex(entry => entry.Id == offer)].btnTarget!.Node);
    }
}
