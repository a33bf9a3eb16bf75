/*
 * Plays the events screen, the acorn gifts, the purchase streak and the fairground by clicks,
 * moving the clock to the day that a scene needs. All tests but one begin with Arrive, since
 * pages, notices and the fairground change with the day of the fortnight. ToEvents and Open then
 * reach a page by its type, while Follow goes through a notice. Return and Visit take turns to let
 * days pass and to read the state of the fairground. Return ends by waiting for the manor, so the
 * steps before it must have left other screens.
 */
using System.Numerics;
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>The events screen, the streak of purchases and the fairground, through one fortnight.</summary>
public sealed class FairJourneyTests : TownTest
{
    static int Ribbons => Player.GetItem("FairRibbon")?.number ?? 0;

    /// <summary>The realm learns his time zone, and so his day, only when he comes.</summary>
    void Arrive(string stop, int day)
    {
        Game.Given(player => player.AtStop(stop).AtLevel(8));
        Home();
        var today = 0;
        Game.Given(player => today = Calendar.DayInFortnight(player.Today));
        // Time can only go forward, and adding the fortnight before the remainder keeps the count
        // from turning negative. In a fortnight of 14 days, day 2 wanted on day 10 gives (2 - 10 +
        // 14) % 14 = 6 days; the wanted day itself gives 0.
        Game.Pass(TimeSpan.FromDays((day - today + Calendar.FORTNIGHT) % Calendar.FORTNIGHT));
        Game.Restart();
        UntilScreen("Manor");
    }

    void ToEvents()
    {
        Game.Click("eventBtn");
        UntilScreen("SyntheticalEvent");
        Game.Step(30);
    }

    void Open(SyntheticalType page)
    {
        var button = World.Root.GetAllDown<UISynthetiaclEventButton>().Single(button => button.btnType == page);
        // Game.Click finds its target by name, so the button of the wanted type borrows one for
        // the click. It is renamed afterwards, or opening another page later would leave two nodes
        // called page.
        button.btnOff!.Node.Name = "page";
        Game.Click("page");
        button.btnOff.Node.Name = "was page";
        Game.Step(10);
    }

    [Fact]
    public void Stray_Week_is_announced_once_to_whoever_comes_home()
    {
        Arrive("C2_E1", day: 8);
        GameCore.Configuration.Load("PromoEventEnable=true", "test");
        ComeHome();
        UntilDialog("HeroesPromoDialog");
        Assert.Equal("Stray Week", The<GameDialogHeroesPromo>().title!.Text);
        Game.Hand.Back();
        ComeHome();
        UntilScreen("Manor");

        void ComeHome()
        {
            UntilScreen("Manor");
            OpenLetterbox(Game);
            Game.Click("btnClose");
        }
    }

    [Fact]
    public void Each_page_shows_what_goes_on_and_notices_lead_there()
    {
        Arrive("C2_E1", day: 2);
        ToEvents();
        // Enum.GetValues yields the types in ascending order, and Skip(1) drops the lowest. The
        // buttons are sorted the same way, so their place on the screen does not matter, but a
        // missing or surplus one does. The season's page counts while its event has time left.
        var running = Enum.GetValues<SyntheticalType>().Skip(1).Where(type => type != SyntheticalType.Event || SeasonEventMgr.Instance.ReminingTime > 0);
        Assert.Equal(running, World.Root.GetAllDown<UISynthetiaclEventButton>().Select(button => button.btnType).Order());
        Assert.Equal(6, World.Root.GetAllDown<UIItemEventNotice>().Count);
        Open(SyntheticalType.CPEvent);
        Assert.Equal(7, World.Root.GetAllDown<UIContinuousPurchaseItem>().Count);
        Open(SyntheticalType.SalePromotionEvent);
        Assert.NotEmpty(World.Root.GetAllDown<UIDialogSalePromotionTierItem>());
        Open(SyntheticalType.UpdateInfo);
        Assert.Contains("Fairground", Game.Text("updateText"));

        Open(SyntheticalType.NoticeInfo);
        Press(Notice("ACORNS"));
        UntilDialog("PurchaseEvent");
        Game.Click("secularOff");
        Assert.Equal(3, World.Root.GetAllDown<UIPurchaseEventItem>().Count);
        Assert.True(Shows("0 / 10"));
        GameUI.CloseDialog("PurchaseEvent");
        Game.Step(30);
    }

    [Fact]
    public void A_sale_that_ends_takes_its_page_along()
    {
        Arrive("C2_E1", day: 2);
        ToEvents();
        Open(SyntheticalType.SalePromotionEvent);
        // The sale runs out while its own page is open, so both the page and its button have to go
        // within the next 30 steps.
        SalePromotionMgr.SalePromotion!.leftTime = 0;
        Game.Step(30);
        Assert.Empty(World.Root.GetAllDown<UIDialogSalePromotion>());
        Assert.DoesNotContain(World.Root.GetAllDown<UISynthetiaclEventButton>(), static button => button.btnType == SyntheticalType.SalePromotionEvent);
    }

    [Fact]
    public void Gifts_for_acorns_are_taken_once_and_a_forgotten_one_comes_by_mail()
    {
        Arrive("C2_E1", day: 2);
        Game.Given(player =>
        {
            player.Data.cashSpent = 1200;
            Premium.Grant(player, Package.Of("gems_small"));
        });
        Game.Restart();
        UntilScreen("Manor");
        GameUI.OpenDialog("PurchaseEvent");
        UntilDialog("PurchaseEvent");
        Game.Step(10);
        Game.Click("secularOff");
        Game.Step(5);
        // Read before the first tap, so the sum below covers them all: the refused claim pays
        // nothing, and the taps after it pay 3000 once, not 6000.
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        Game.Line.Refuse(MessageId.MSG_CONTINUOUS_PURCHASE_CLAIM_REQ, ErrorCode.PURCHASE_EVENT_NOT_EXIST);
        Press(Gift(0));
        Game.UntilAnswered();
        Game.Step(5);
        // This time the reply is lost, and a second tap follows at once, before the first claim is
        // settled.
        Game.Line.LoseReplyTo(MessageId.MSG_CONTINUOUS_PURCHASE_CLAIM_REQ);
        Press(Gift(0));
        Game.Hand.Click(Gift(0).Node);
        UntilDialog("GameThingGains");
        GameUI.CloseDialog("GameThingGains");
        Game.Step(30);
        Assert.Equal(gold + 3000, Player.GetResource(ResourceType.ResGoldCurrency));
        Assert.Equal((false, "Taken", true, "To the market"), (Gift(0).Enabled, Gift(0).Node.GetDown<Label>()!.Text, Gift(1).Enabled, Gift(1).Node.GetDown<Label>()!.Text));

        // Nothing more is claimed before the day ends, so what was left has to arrive as exactly
        // one letter with this title.
        Game.Pass(TimeSpan.FromDays(1));
        Game.Restart();
        UntilScreen("Manor");
        Game.Given(player => Assert.Single(Post.BoxOf(player).mails, mail => mail.title == "PURCHASE/MAIL_TITLE"));
        Game.AssertSameAfterLogin();

        Button Gift(int index) => World.Root.GetAllDown<UIPurchaseEventItem>()[index].btnClaim!;
    }

    [Fact]
    public void Each_notice_leads_where_it_says_or_tells_what_is_missing()
    {
        Arrive("C2_E1", day: 8);
        Follow("VISITOR");
        UntilDialog("MiniEvent");
        GameUI.CloseDialog("MiniEvent");
        Game.Step(30);
        Follow("RING");
        Assert.Contains(GameUI.Common!.panelMessage!.Node.GetAllDown<Label>(), label => label.Text.StartsWith("The Ring:"));
        Assert.Null(Notice("TOWN"));
        Follow("LUCKTREE");
        UntilScreen("LuckTree");
        Game.Click("btnExitScreen");
        UntilScreen("SyntheticalEvent");
        Follow("FAIR");
        Game.Until(() => GameUI.CurrentScreen == "ScreenEvent" && GameUI.IsIdle);
        GameUI.OpenDialog("Options", PlayerMgr.Instance);       // whatever opens over the page ends it
        Game.Until(() => GameUI.CurrentScreen == "SyntheticalEvent" && GameUI.IsIdle);
    }

    [Fact]
    public void Nobody_is_led_to_the_Fairground_before_it_opens_to_him()
    {
        // Arrive is not used here, because it would grant the very level 8 that the fairground
        // asks for.
        Home();
        foreach (var notice in new[] { "FAIR", "VISITOR" })
        {
            Follow(notice);
            Assert.Equal(("SyntheticalEvent", false), (GameUI.CurrentScreen, GameUI.IsAnyDialogOpened));
            Assert.True(Shows("Fairground: opens at player level 8."));
            // Both notices answer with the same text, so the first message gets time to go before
            // the second is checked.
            Game.Step(300);
        }
    }

    /// <summary>The way that a notice offers; null if it only tells something.</summary>
    static Button? Notice(string name) => World.Current.Root.GetAllDown<UIItemEventNotice>()
        .Single(notice => notice.eventDesc!.Text == UIUtility.GetLocal("EVENTNOTICE/" + name)).tutorial is { Node.ActiveInScene: true } way ? way : null;

    /// <summary>
    /// Drags the list until the notice's button lies within a quarter of the screen's height from
    /// the middle, then presses it. At a height of 800 the middle is 400: a button at 150 is 250
    /// away, one drag of 160 brings it to about 310, and the loop ends. A notice without a button
    /// fails on null.
    /// </summary>
    void Follow(string notice)
    {
        if (GameUI.CurrentScreen != "SyntheticalEvent") ToEvents();
        var way = Notice(notice)!.Node;
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        for (var drags = 0; drags < 20 && Math.Abs(Ui.Testing.UiHost.CentreOf(way).Y - middle.Y) > Screen.Height / 4f; drags++)
        {
            var up = Ui.Testing.UiHost.CentreOf(way).Y < middle.Y ? 1 : -1;
            Game.Hand.Drag(middle, middle + new Vector2(0, up * Screen.Height / 5f));
            Game.Step(40);
        }
        Press(Notice(notice));
        Game.Step(10);
    }

    [Fact]
    public void Five_parcels_on_five_days_bring_the_hero_once()
    {
        Arrive("C2_E1", day: 0);
        // The parcel of a day is row day - 1 on the page. One day passes between two parcels, so
        // the five fall on days 0 to 4 of the fortnight.
        for (var day = 1; day <= 5; day++)
        {
            Game.Given(player => Premium.Grant(player, Package.Of("gems_small")));
            ToEvents();
            Open(SyntheticalType.CPEvent);
            Press(World.Root.GetAllDown<UIContinuousPurchaseItem>()[day - 1].btnSelect!);
            UntilDialog("ContinuousPurchaseItem");
            Press(The<GameDialogContinuousPurchaseItem>().btnClaim!);
            UntilDialog("GameThingGains");
            GameUI.CloseDialog("GameThingGains");
            Game.Step(30);
            if (day == 5) break;
            Game.Click("btnExit");
            UntilScreen("Manor");
            Game.Pass(TimeSpan.FromDays(1));
        }
        Press(The<GameDialogContinuousPurchase>().btnClaim!);
        Game.Until(() => GameUI.IsDialogOpened("HeroSummoned"));
        Assert.NotNull(HeroMgr.GetUnit("Hero_Liss", create: false));
        Game.Step(60);
        Assert.False(The<GameDialogContinuousPurchase>().btnClaim!.Node.Active);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_fair_comes_sells_for_ribbons_says_goodbye_and_rests()
    {
        // Day 0 is the day of preparation. The next visits fall on days 1, 5 and 6, day 7 belongs
        // to Stray Week, and the last comes 15 days after the start, which is day 1 again in a
        // fortnight of 14.
        Arrive("C2_E4", day: 0);
        Assert.Equal((EventAreaBuildingState.Prepare, "The Fairground"), Visit());

        Return(days: 1);
        Assert.Equal((EventAreaBuildingState.Start, "The Lantern Fair"), Visit());
        ReadAboutItWithoutBrowser();
        Assert.Equal("Fair_Ribbons", SpecialEventMgr.Instance.CurrentLootTable);
        CampaignMgr.SetupCampaign(CampaignMgr.GetResCampaignInfo("C1_E1")!, 1);
        Assert.Equal("Every time", UIUtility.GetLocal(CampaignMgr.Instance.GetRewardDetail("FairRibbon")!.dropRateDesc));
        // The spoils are handed over without a battle, and their number varies, hence the range of
        // 2 to 4 below.
        Game.Given(player => player.Give(Road.SpoilsFor(player, Road.Tier("C2_E1", 1))));
        Assert.InRange(Ribbons, 2, 4);
        BuyForRibbons();

        Return(days: 4);
        Assert.Equal((EventAreaBuildingState.Start, "Thank you for coming"), Visit());
        Return(days: 1);
        Assert.Equal((EventAreaBuildingState.Start, "The Last Guests"), Visit());
        Return(days: 1);
        SpecialEventMgr.Instance.OnEventAreaClick();        // Stray Week has the place now
        UntilDialog("MiniEvent");
        GameUI.CloseDialog("MiniEvent");
        Return(days: 8);
        Assert.Equal((EventAreaBuildingState.Start, "The Lantern Fair"), Visit());
    }

    /// <summary>
    /// Opens the fair's page on a host without a browser and expects the MessageTop dialog.
    /// Confirming it leads to the event screen, and coming back there from the store must not raise
    /// it again. HasBrowser stays false afterwards.
    /// </summary>
    void ReadAboutItWithoutBrowser()
    {
        ((QuietHost)Host.Current).HasBrowser = false;
        ClientContext.Instance.SwitchIn(ContextNodeType.EventArea);
        UntilDialog("MessageTop");
        Assert.False(Shows("Special Event Url Error!"));
        Game.Click("buttonConfirm");
        UntilScreen("ScreenEvent");
        Game.Step(40);
        Game.Click("buttonShop");
        UntilScreen("SingleStore");
        Game.Hand.Back();
        UntilScreen("ScreenEvent");
        Game.Step(40);
        Assert.False(GameUI.IsAnyDialogOpened);         // the page does not open again
        Game.Click("buttonClose");
        UntilScreen("Manor");
    }

    void BuyForRibbons()
    {
        Game.Given(player => player.With("FairRibbon", 60));
        SpecialEventMgr.Instance.OnEventAreaClick();
        UntilDialog("DialogSpecialEvent");
        Press(The<GameDialogSpecialEvent>().btnEvent);
        Game.Until(() => The<UIStoreItem>() is not null && GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
        Game.UntilAnswered();
        Game.Step(10);
        var goods = World.Root.GetAllDown<UIStoreItem>();
        // Takes the first thing that the ribbons can pay for; finding none gives -1 and fails on
        // the next line. The click below relies on nodes numbered in the order of this list.
        var index = goods.FindIndex(item => item.Info!.price <= Ribbons);
        // Worked out before the purchase, as Ribbons changes with it: 62 ribbons and a price of 20
        // would leave 42, in the item count and on the label alike.
        var left = Ribbons - goods[index].Info!.price;
        Game.Click("goods" + index);
        UntilDialog("StoreConfirmation");
        Game.Click("buttonPurchase");
        Game.UntilAnswered();
        Game.Step(80);
        Assert.Equal((left, $"{left}"), (Ribbons, Game.Text("eventValue")));
        Game.AssertSameAfterLogin();
        Game.Hand.Back();
        UntilScreen("Manor");
    }

    /// <summary>
    /// Lets days pass without the restart that Arrive makes, so the running client has to take up
    /// the new day within the steps that follow.
    /// </summary>
    void Return(int days)
    {
        Game.Pass(TimeSpan.FromDays(days));
        Game.Step(120);
        UntilScreen("Manor");
    }

    /// <summary>How the fairground looks, and what its notice board says.</summary>
    (EventAreaBuildingState, string) Visit()
    {
        SpecialEventMgr.Instance.OnEventAreaClick();
        UntilDialog("DialogSpecialEvent");
        var title = The<GameDialogSpecialEvent>().title!.Text;
        GameUI.CloseDialog("DialogSpecialEvent");
        Game.Step(30);
        return ((EventAreaBuildingState)SpecialEventMgr.Instance.CurrentBuildingIndex, title);
    }

    static void Press(Button? button) => Game.Hand.Click(button!.Node);
}
