/*
 * Buys, refreshes and waits in the stalls and at the merchants' ships, with the clock moved to the
 * hours at which goods or visitors change. Open prepares a rich player and goes to a store, Buy
 * takes one of its goods through the confirmation, and PassUntil jumps to an hour of the player's
 * day. Ship and Goods are looked up afresh in the scene at each use, so they follow a refresh or a
 * departure. Payments are checked on the sum of gold and gems, as an offer may cost either.
 */
using System.Numerics;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class StoreTests : TownTest
{
    const string PEDLAR = StoreMgr.S_SCHEDULED_MERCHANT1_NAME;

    /// <summary>
    /// Null while no ship is in the scene, which the tests use to see that it has left.
    /// </summary>
    MerchantSelectHelper? Ship => World.Root.GetDown<MerchantSelectHelper>();
    List<UIStoreItem> Goods => The<GameScreenStore>().Node.GetAllDown<UIStoreItem>();
    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    void Open(string store, string screen)
    {
        // Gems and gold are plentiful so that a price in either does not stop a purchase.
        Game.Given(player => player.AtLevel(16).With(GameThing.GameGemCurrency, 1000).With(GameThing.GameGoldCurrency, 50000));
        Home();
        StoreMgr.Instance.OpenStore(store, "test");
        UntilScreen(screen);
        Game.UntilAnswered();
        Game.Step(5);
    }

    /// <summary>
    /// Returns when the reply is in and the dialog has gone, whether the purchase was granted or
    /// refused; callers check the purse themselves.
    /// </summary>
    void Buy(int index)
    {
        Game.Click("goods" + index);
        UntilDialog("StoreConfirmation");
        Game.Click("buttonPurchase");
        Game.UntilAnswered();
        Game.Until(() => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        Game.Step(10);
    }

    /// <summary>
    /// Goes to the next time the clock shows the hour, never back: at 19:00 PassUntil(9) moves 14
    /// hours. An hour that has been reached already means tomorrow's. The two seconds carry the
    /// clock past the change of goods.
    /// </summary>
    void PassUntil(int hour)
    {
        var now = QUtility.UserNow;
        var then = now.Date.AddHours(hour);
        Game.Pass((then > now ? then : then.AddDays(1)) - now + TimeSpan.FromSeconds(2));
    }

    [Fact]
    public void An_offer_costs_what_it_says_and_is_sold_afterwards()
    {
        Open(StoreMgr.S_PVP_STORE_NAME, "SingleStore");
        var offer = Goods[1].Info!;
        var before = Gold + Player.gemCurrency;
        Assert.Equal(UIUtility.NumFormat(offer.price), Goods[1].labelPrice!.Text);
        // A rune or tactic at 8000 shows three stars, at another price four.
        foreach (UIStoreItemGeneric goods in Goods.FindAll(static goods => goods.Info!.thing is GameThing.GameRuneGen or GameThing.GameTacticsGen))
            Assert.Equal(goods.Info!.price == 8000 ? 3 : 4, goods.generic.itemNormal!.stars!.stars.Count(static star => star!.ActiveInScene));

        Buy(1);

        Assert.Equal(before - offer.price, Gold + Player.gemCurrency);
        Assert.Equal([false, true, false], Goods.Take(3).Select(goods => goods.soldOutRoot!.Active));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void An_offer_says_how_much_of_it_the_player_has()
    {
        Open(StoreMgr.EARTH_STORE_NAME, "Emporium");
        var dear = Goods[0];
        Assert.Equal(dear.priceColorUnaffordable, dear.labelPrice!.Color);
        Game.Given(player => player.With(dear.Info!.currencyType, dear.Info.price - player[dear.Info.currencyType]));       // enough, to the last piece
        Game.Step(5);
        Assert.NotEqual(dear.priceColorUnaffordable, Goods[0].labelPrice!.Color);

        Game.Click(Goods.Find(static goods => goods.Info!.thing == GameThing.GameGoldCurrency)!.Node.Name);
        UntilDialog("StoreConfirmation");
        Assert.Equal("50K", Game.Text("labelOwnAmount"));
    }

    [Fact]
    public void Other_goods_are_free_once_and_then_dearer_each_time()
    {
        // From noon the next 18:00 falls on the same day, where the price drops to 10 but is not
        // free again until midnight.
        PassUntil(12);
        Open(StoreMgr.NORMAL_MERCHANT_NAME, "Emporium");
        var gems = Player.gemCurrency;
        foreach (var price in (string[])["Free", "10", "20", "40"])
        {
            Assert.Equal((price, price != "Free"), (Game.Text("labelRefreshCost"), The<GameScreenStore>().iconRefreshCost!.Active));
            Game.Click("buttonRefresh");
            if (price != "Free")
            {
                UntilDialog("StoreRefreshConfirmation");
                Game.Click("buttonConfirm");
            }
            Game.UntilAnswered();
            UntilScreen("Emporium");
            Assert.Equal(8, Goods.Count);
        }
        // 10 + 20 + 40 gems; the first refresh cost nothing and asked no question.
        Assert.Equal(gems - 70, Player.gemCurrency);

        foreach (var (hour, price) in new[] { (18, "10"), (0, "Free") })
        {
            PassUntil(hour);
            Game.Step(400);
            Assert.Equal(price, Game.Text("labelRefreshCost"));
        }
    }

    /// <summary>
    /// In each case he confirms goods of the old hour after 18:00 has passed. Either the game knows
    /// that, or its clock lags and the realm has to decide, or the request for new goods is still
    /// unanswered.
    /// </summary>
    [Theory]
    [InlineData("his clock knows it")]
    [InlineData("his clock is slow")]
    [InlineData("the new goods are on their way")]
    public void Nothing_is_sold_over_the_hour_but_what_he_sees(string so)
    {
        Open(StoreMgr.NORMAL_MERCHANT_NAME, "Emporium");
        var before = (Gold, Player.gemCurrency);
        var seen = Goods.ConvertAll(static goods => goods.Info!.name);
        Game.Click("goods0");
        UntilDialog("StoreConfirmation");
        PassUntil(18);
        // It is about two seconds past 18:00, so a minute less puts his clock at 17:59 and the old
        // goods still look valid.
        if (so == "his clock is slow") QUtility.UpdateCSTimeDiff(QUtility.NowSecond - 60);
        if (so == "the new goods are on their way")
        {
            Game.Line.Hold(MSG_STORE_UPDATE_REQ);
            // The purchase has to come while this request is open, so it must have been sent
            // before the button is pressed.
            Game.Until(static () => QNetworkClient.IsAwaited(MSG_STORE_UPDATE_REQ));
        }
        Game.Click("buttonPurchase");
        Game.Step(10);
        Game.Line.Release();
        Game.UntilAnswered();
        Game.Step(30);
        Assert.Equal(before, (Gold, Player.gemCurrency));
        Assert.NotEqual(seen, Goods.ConvertAll(static goods => goods.Info!.name));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Where_his_clock_is_hours_ahead_the_realm_says_what_is_still_for_sale()
    {
        Open(StoreMgr.NORMAL_MERCHANT_NAME, "Emporium");
        // The realm now counts his hours three behind, so at 18:00 on his clock it is 15:00 there
        // and the goods have not changed.
        Game.Realm.Change(Player.m_userId, static turn => turn.Player.Zone -= 3 * 3600);     // he has travelled
        PassUntil(18);
        Game.Step(400);
        var (wealth, price) = (Gold + Player.gemCurrency, Goods[0].Info!.price);
        Buy(0);
        Assert.Equal(wealth - price, Gold + Player.gemCurrency);
    }

    [Fact]
    public void A_stall_follows_its_hours_also_behind_a_battles_report()
    {
        Game.Given(static player => player.AtLevel(16));
        Home();
        Game.ToDeploy("C1_E1");
        Game.Click("buttonStart");
        Game.FinishBattle();
        // The stall is opened over the battle's report, so its refresh must not lose the screen
        // behind: two steps back lead there.
        StoreMgr.Instance.OpenStore(StoreMgr.NORMAL_MERCHANT_NAME, "test");
        UntilScreen("Emporium");
        Game.UntilAnswered();
        var seen = Goods.ConvertAll(static goods => goods.Info!.name);
        PassUntil(18);
        Game.Step(400);
        Assert.NotEqual(seen, Goods.ConvertAll(static goods => goods.Info!.name));
        Game.Hand.Back();       // to the shelves
        Game.Step(30);
        Game.Hand.Back();
        UntilScreen("CombatReport");
    }

    [Fact]
    public void A_refused_refresh_brings_the_goods_back()
    {
        Open(StoreMgr.S_PVP_STORE_NAME, "SingleStore");
        var before = Goods.ConvertAll(goods => goods.Info);
        Game.Line.Refuse(MSG_STORE_REFRESH_REQ, ErrorCode.STORE_EVENT_CAN_NOT_REFRESH);

        Game.Click("buttonRefresh");
        Game.UntilAnswered();

        // The old offers have to be there again and the sign for waiting gone, or he would be
        // stuck before an empty stall.
        Assert.Equal(before, Goods.ConvertAll(goods => goods.Info));
        Assert.False(The<GameScreenStore>().updatingRoot!.Active);

        Game.Click("btnClose");
        UntilScreen("Manor");
        // A refused update has no goods to fall back on: the list stays empty and refreshing is
        // disabled.
        Game.Line.Refuse(MSG_STORE_UPDATE_REQ, ErrorCode.STORE_EVENT_CAN_NOT_REFRESH);
        StoreMgr.Instance.OpenStore(StoreMgr.S_PVP_STORE_NAME, "test");
        UntilScreen("SingleStore");
        Game.UntilAnswered();
        Assert.Equal((0, false), (Goods.Count, The<GameScreenStore>().buttonRefresh!.Enabled));
    }

    [Fact]
    public void The_pedlar_comes_at_both_his_hours_though_a_stall_has_refreshed_itself_meanwhile()
    {
        Open(StoreMgr.S_PVP_STORE_NAME, "SingleStore");
        Buy(0);
        PassUntil(6);
        Game.Until(() => !Goods[0].soldOutRoot!.Active);
        Game.Until(() => !GameUI.IsAnyDialogOpened);        // the new day has its own notices
        Game.Click("btnClose");
        UntilScreen("Manor");

        foreach (var hour in (int[])[9, 19])
        {
            PassUntil(hour);
            Game.Until(() => Ship?.shopName == PEDLAR);
            Game.Until(() => Shows(UIUtility.GetLocal("STORE/SCHEDULEDMERCHANT1_ARRIVED")));
            var start = Ship!.Node.Position;
            // The ship flies in from elsewhere to its berth, within 0.1 of the spot; the start
            // position is kept to prove that it moved.
            Game.Until(() => Vector3.Distance(Ship!.Node.Position, new(33, 18, 36)) < 0.1f, frames: 1200);
            Assert.NotEqual(start, Ship!.Node.Position);
            // He stays two hours, 7200 seconds, of which the flight may have used up to 100.
            Assert.InRange(StoreMgr.Instance.GetAirShipList().Find(ship => ship.storeName == PEDLAR)!.leaveTime, 7100, 7200);

            Game.Pass(TimeSpan.FromHours(2));
            Game.Until(() => Ship is null);
            var next = StoreMgr.Instance.GetAirShipList().Find(ship => ship.storeName == PEDLAR)!;
            Assert.True(next.empty);
            // He leaves at 11:00 and is due at 19:00, 8 hours later; from 21:00 to 9:00 it is 12.
            // Rounding absorbs the seconds spent on frames.
            Assert.Equal(hour == 9 ? 8 : 12, Math.Round(next.comingTime / 3600.0));
        }
    }

    [Fact]
    public void A_ship_comes_back_into_the_harbour_and_its_captain_into_the_market_that_is_open()
    {
        Game.Given(player =>
        {
            player.AtLevel(16);
            var finder = Realm.Stalls.Of(player, Realm.Stalls.RowOf(StoreMgr.S_PVE_MERCHANT_NAME));
            finder.merchantSlot = 0;
            finder.autoRefreshTime = player.Turn.Millisecond;
        });
        Home();
        Game.Until(() => Ship?.shopName == StoreMgr.S_PVE_MERCHANT_NAME);
        MarketTest.EnterMarket(Game, "gems");
        Game.Click("btnClose");
        UntilScreen("Manor");
        Game.Until(() => Ship?.shopName == StoreMgr.S_PVE_MERCHANT_NAME, frames: 600);

        PassUntil(13);
        MarketTest.EnterMarket(Game, "gems");
        Game.Until(() => !Sees("merchantsOff"));
        PassUntil(9);
        // The merchants' tab appears for the pedlar, while the missing gemsOff shows that gems is
        // still the chosen tab.
        Game.Until(() => Sees("merchantsOff") && !Sees("gemsOff"), frames: 600);
    }

    [Fact]
    public void Whoever_buys_at_the_pedlars_tab_hears_no_refusal_and_stays_in_the_market_when_he_leaves()
    {
        Game.Given(player => player.AtLevel(16).With(GameThing.GameGemCurrency, 1000).With(GameThing.GameGoldCurrency, 50000));
        Home();
        PassUntil(9);
        Game.Until(() => Ship?.shopName == PEDLAR);
        StoreMgr.Instance.OpenStore(StoreMgr.NORMAL_MERCHANT_NAME, "test");
        UntilScreen("Emporium");
        Game.Click("merchantsOff");
        Game.Until(() => The<GameScreenStore>().labelTitle!.Text == "The Pedlar");
        Game.Step(10);
        Assert.Single(World.Root.GetAllDown<UIReportLabelControl>(), static purse => purse.currency == GameThing.GameGemCurrency && purse.Node.ActiveInScene);
        Buy(0);
        Assert.False(The<GameScreenEmporium>().emptyRoot!.Active);
        Game.AssertSameAfterLogin();

        Game.Pass(TimeSpan.FromHours(2));
        // When he leaves, the packages take the place of his goods and the market itself stays
        // open.
        Game.Until(() => The<GameScreenEmporium>().PremiumPanel!.ActiveInScene);
        Assert.NotEmpty(The<GameScreenEmporium>().Node.GetAllDown<UIStoreItemPremium>());
    }

    [Fact]
    public void A_tap_on_the_pedlars_ship_opens_his_store_which_closes_when_he_leaves()
    {
        Game.Given(player => player.AtLevel(16).With(GameThing.GameGemCurrency, 1000).With(GameThing.GameGoldCurrency, 50000));
        Home();
        PassUntil(9);
        Game.Until(() => Ship?.shopName == PEDLAR);
        Game.Until(() => Vector3.Distance(Ship!.Node.Position, new(33, 18, 36)) < 0.1f, frames: 1200);
        Game.Step(120);
        Game.Click("Hull");
        UntilScreen("Emporium");
        Game.UntilAnswered();
        Game.Step(10);
        Assert.Equal("The Pedlar", The<GameScreenStore>().labelTitle!.Text);
        Assert.True(Sees("merchantsOff"));
        // A few seconds of the two hours are gone, so the display has fallen to 1 h 59 min.
        Assert.StartsWith("1 h 59 min", Game.Text("timeLabelOff"));
        var wealth = Gold + Player.gemCurrency;
        var price = Goods[0].Info!.price;
        Buy(0);
        Assert.Equal(wealth - price, Gold + Player.gemCurrency);

        Game.Pass(TimeSpan.FromHours(2));
        UntilScreen("Manor");
        Assert.Null(Ship);
        // Neither opening his store nor a purchase sent directly may do anything once he is away:
        // the screen and the purse stay as they are.
        StoreMgr.Instance.OpenStore(PEDLAR, "test");
        PlayerMessage.SendStoreBuyReq(PEDLAR, 1);
        Game.UntilAnswered();
        Assert.Equal(("Manor", wealth - price), (GameUI.CurrentScreen, Gold + Player.gemCurrency));
    }

    [Fact]
    public void Whoever_hears_the_clerk_out_gets_one_thing_for_nothing()
    {
        Open(StoreMgr.NORMAL_MERCHANT_NAME, "Emporium");
        var wealth = Gold + Player.gemCurrency;
        Game.Click("adWatchBtn");
        UntilDialog("ClerksCard");
        Game.Click("buttonClose");
        Game.Step(60);
        Assert.Equal(0, Game.Line.Count(MSG_WATCH_AD_REQ));     // who closes the card has skipped it
        Assert.True(Shows("The clerk puts his card away. Another time, then."));

        HearTheClerkOut();
        // The free thing is still to be chosen, so the label stands on all goods; the first
        // purchase takes it from all of them.
        Assert.All(Goods, goods => Assert.True(goods.labelFree!.Node.Active));
        Buy(0);
        Assert.Equal(wealth, Gold + Player.gemCurrency);
        Assert.All(Goods, goods => Assert.False(goods.labelFree!.Node.Active));
        Buy(1);
        Assert.Equal(wealth - Goods[1].Info!.price, Gold + Player.gemCurrency);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_clerks_card_pays_once_though_the_next_thing_is_chosen_before_the_reply()
    {
        Open(StoreMgr.NORMAL_MERCHANT_NAME, "Emporium");
        HearTheClerkOut();

        // With the reply held, the game must take the card as used from the moment the request is
        // sent, or a second thing would be offered for nothing.
        Game.Line.Hold(MSG_STORE_BUY_REQ);
        Game.Click("goods0");
        UntilDialog("StoreConfirmation");
        Game.Click("buttonPurchase");
        Game.Step(30);
        Game.Click("goods1");
        UntilDialog("StoreConfirmation");
        Assert.False(The<GameDialogStoreConfirmation>().itemGeneric!.labelFree!.Node.Active);
        Game.Line.Release();
    }

    [Fact]
    public void The_clerks_card_is_still_good_after_a_refused_purchase()
    {
        Open(StoreMgr.NORMAL_MERCHANT_NAME, "Emporium");
        var wealth = Gold + Player.gemCurrency;
        HearTheClerkOut();
        // The refusal gives the card back, so the same thing is offered free again and leaves the
        // purse untouched.
        Game.Line.Refuse(MSG_STORE_BUY_REQ, ErrorCode.NOT_ENOUGH_GOLD);
        Buy(0);
        Game.UntilAnswered();
        Game.Click("goods0");
        UntilDialog("StoreConfirmation");
        Assert.True(The<GameDialogStoreConfirmation>().itemGeneric!.labelFree!.Node.Active);
        Game.Click("buttonPurchase");
        Game.UntilAnswered();
        Assert.Equal(wealth, Gold + Player.gemCurrency);
    }

    [Fact]
    public void Whoever_came_to_see_a_merchant_finds_the_shelves_behind_him()
    {
        Open(StoreMgr.NORMAL_MERCHANT_NAME, "Emporium");
        Assert.False(The<GameScreenEmporium>().updatingRoot!.Active);
        Game.Click("btnBackFromShip");
        Game.Step(5);
        Assert.True(Sees("item_res_food"));

        // The merchant's goods change at 18:00, and that update must not bring his stall back in
        // front of the shelves.
        PassUntil(18);
        Game.Step(400);
        Assert.True(Sees("item_res_food"));
    }

    [Fact]
    public void The_store_of_a_house_that_he_has_left_is_not_asked_for_new_goods()
    {
        Game.Given(static player => player.InHouse());
        Open(StoreMgr.ALLIANCE_STORE_NAM, "SingleStore");
        Game.Click("btnClose");
        UntilScreen("Manor");
        // Takes him out of the house on the game's side alone, then goes on to 6:00 and watches
        // 1200 frames for a request.
        Player.allianceId = 0;
        PassUntil(6);
        var before = Game.Line.Count(MSG_STORE_UPDATE_REQ);
        Game.Step(1200);
        Assert.Equal(before, Game.Line.Count(MSG_STORE_UPDATE_REQ));
    }

    [Fact]
    public void A_stall_for_others_names_the_level_that_opens_it()
    {
        var stalls = ToStalls(level: 2);
        Game.Hand.Click(stalls[0].Node);
        Game.Step(10);
        Assert.True(Shows("Market: opens at player level 3."));
    }

    [Fact]
    public void A_stall_behind_the_road_names_the_chapter_that_opens_it()
    {
        var stalls = ToStalls(level: 16);
        // Level 16 is not what holds the last three back; they wait for a chapter of the campaign,
        // and a tap names it.
        Assert.Equal([false, false, false, true, true, true], stalls.Select(stall => stall.lockedRoot!.Active));

        Game.Hand.Click(stalls[3].Node);
        Game.Step(10);
        var chapter = UIUtility.GetLocal(CampaignMgr.GetChapterNameTag(3));
        Assert.True(Shows($"This one comes when you know the way to {chapter}."));
        Game.Hand.Click(stalls[1].Node);
        Game.Until(() => Goods.Count == 8);
        Assert.Equal("Grove Stall", The<GameScreenStore>().labelTitle!.Text);
    }

    /// <summary>
    /// Returns the stalls in the order of the scene, on which the tests rely when they pick one by
    /// index.
    /// </summary>
    List<UIAirshipListItem> ToStalls(int level)
    {
        Game.Given(player => player.AtLevel(level));
        Home();
        PremiumShopMgr.Instance.OpenShop("resources", "test", fromBuilding: false);
        UntilScreen("Emporium");
        Game.UntilAnswered();
        Game.Step(10);
        return World.Root.GetAllDown<UIAirshipListItem>();
    }

    /// <summary>
    /// Lets the card close by itself, as closing it by hand counts as skipping and sends no
    /// request; the reward is there once the reply is in.
    /// </summary>
    void HearTheClerkOut()
    {
        Game.Click("adWatchBtn");
        UntilDialog("ClerksCard");
        Game.Until(() => !GameUI.IsAnyDialogOpened);
        Game.UntilAnswered();
        Game.Step(5);
    }
}
