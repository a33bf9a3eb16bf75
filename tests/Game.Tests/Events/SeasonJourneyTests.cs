/*
 * Plays the season event through the game's own screens: tasks bring points, and points open
 * packages and, at the end, a hero. Game.Given sets up the player's state, OpenSeason leads from
 * the town to the event's page, and the tests then click or tap the claim buttons there. Game.Line
 * stands between game and realm: it drops or refuses chosen messages and counts them. A claim
 * opens dialogs, which LeaveCelebration must close before the next tap. Several tests end with a
 * fresh login, which must show the same state.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class SeasonJourneyTests : EditorTest
{
    /// <summary>
    /// Writes the points straight into the player's record, so no task is needed; the player must
    /// already have a seasonEvent.
    /// </summary>
    static void Deserve(Quarnel.Realm.Player player, int points) => player.Data.seasonEvent!.playerActiveness = points;

    /// <summary>
    /// Must begin in the town, where eventBtn is. Single also demands that the screen has exactly
    /// one button of the Event type.
    /// </summary>
    void OpenSeason()
    {
        Game.Click("eventBtn");
        UntilScreen("SyntheticalEvent");
        Tap(World.Root.GetAllDown<UISynthetiaclEventButton>().Single(button => button.btnType == SyntheticalType.Event).btnOff!.Node);
    }

    [Fact]
    public void A_finished_task_gives_its_points_by_itself_also_after_midnight()
    {
        Home();
        Game.Pass(TimeSpan.FromHours(14));
        // The five wishes are told twice, once to the game here and once to the realm below, so
        // that both sides count the same task.
        for (var wish = 0; wish < 5; wish++) EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_FORTUNETELLER, new(IsWhole: true));
        Game.Realm.Change(Player.m_userId, turn => Quests.Note(turn.Player, GameEventType.GAME_EVENT_TYPE_FORTUNETELLER, count: 5));
        Game.UntilAnswered();
        QuestMgr.Instance.SendQuestUpdateReq();     // any word to the realm brings its news
        // No claim is clicked anywhere in this test; the 40 points must come from the finished
        // task alone.
        Game.Until(() => SeasonEventMgr.Instance.GetCurrentActiveness == 40);
        Assert.True(SeasonEventMgr.Instance.InRecord("Market1"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_hero_at_the_end_comes_once_and_a_new_season_begins_at_nothing()
    {
        Home();
        Game.Given(player => Deserve(player, 1000));
        OpenSeason();
        // The answer to the claim is lost, yet the hero must arrive and the claim must have gone
        // out only once.
        Game.Line.LoseReplyTo(MSG_CLAIM_FINAL_REWARD_REQ);
        Game.Click("btnClaimHero");
        Game.UntilAnswered();
        Game.Until(() => HeroMgr.GetUnit("Hero_Kesh", false) is { IsReady: true });
        Assert.Equal(1, Game.Line.Count(MSG_CLAIM_FINAL_REWARD_REQ));
        Game.AssertSameAfterLogin();
        LeaveCelebration();
        Edit();
        Tap(Reserve("Hero_Kesh"));
        Assert.Equal("Kesh", Heroes);

        // Fourteen days are the longest a season may still have to run by the last check, so this
        // wait ends the present one. Both the points and the mark of the claimed hero must then be
        // gone.
        Game.Pass(TimeSpan.FromDays(14));
        SeasonEventMgr.Instance.SendUpdateSeasonEventReq();
        Game.UntilAnswered();
        Assert.Equal((0, false), (SeasonEventMgr.Instance.GetCurrentActiveness, SeasonEventMgr.Instance.AlreadyClaimFinalReward));
        Assert.InRange(SeasonEventMgr.Instance.ReminingTime, 1, 14 * 86400);
    }

    [Theory]
    [InlineData(-2600)]
    [InlineData(31)]
    public void A_clock_that_was_wrong_for_an_evening_takes_neither_points_nor_parcels(int days)
    {
        Home();
        Game.Given(player =>
        {
            Deserve(player, 300);
            Premium.Grant(player, Package.Of("gems_small"));
            Strays.Of(player).Points = 40;
        });
        // The three shifts add up to nothing, so the clock ends where it began: -2600 + 15 + 2585
        // = 0, and 31 + 15 - 46 = 0. The restart after each one lets the game live through every
        // wrong date.
        foreach (var way in new[] { days, 15, -days - 15 })
        {
            World.Time.Begin += TimeSpan.FromDays(way);
            Game.Restart();
        }
        Assert.Equal((300, true), (SeasonEventMgr.Instance.GetCurrentActiveness, ContinuousPurchaseDetailMgr.spData!.detailInfo[0].canClaim));
        Assert.NotEqual(0, SalePromotionMgr.SalePromotion!.gemPurchase);
        // The strays' points are checked inside Given because they are read from the player it
        // hands over, not from the game's own managers.
        Game.Given(static player => Assert.Equal(40, Strays.Of(player).Points));
    }

    [Fact]
    public void A_refused_package_can_be_tried_again()
    {
        Home();
        Game.Given(player => Deserve(player, 200));
        OpenSeason();
        Game.Line.Refuse(MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_REQ, ErrorCode.SEASON_EVENT_NOT_START);
        Game.Click("claimButton");
        Game.UntilAnswered();
        // The same button must work again after the refusal. The count of two below shows that the
        // second click really sent a new claim.
        Game.Click("claimButton");
        UntilDialog("GameThingGains");
        Assert.Equal(2, Game.Line.Count(MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_REQ));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_task_leads_to_where_it_is_done()
    {
        Game.Given(player => player.AtRoadsEnd());
        Home();
        Assert.True(SeasonEventMgr.Instance.EventQuicklyStart("Far2"));
        UntilScreen("RolCityEntrances");
        Assert.True(SeasonEventMgr.Instance.EventQuicklyStart("Company1"));
        UntilScreen("Hero");
        Assert.Equal("main", The<GameScreenHero>().tabMgr.currentTabFilter);
    }

    [Fact]
    public void Each_package_comes_once()
    {
        Home();
        Game.Given(player => Deserve(player, 1000));
        var (gems, parcels, keys) = (Player.gemCurrency, Held("Parcel_Carver"), Held("ChestSilverKey"));
        OpenSeason();
        // Each round takes the first button that is still active, so the order of the packages
        // does not matter. The celebration has to be closed before the next tap.
        for (var package = 0; package < 4; package++)
        {
            Tap(World.Root.GetAllDown<UISeasonClaimButton>().First(package => package.claimButton.Node.ActiveInScene).claimButton.Node);
            LeaveCelebration();
        }
        Assert.DoesNotContain(World.Root.GetAllDown<UISeasonClaimButton>(), package => package.claimButton.Node.ActiveInScene);
        Assert.Equal((gems + 60, parcels + 2, keys + 2), (Player.gemCurrency, Held("Parcel_Carver"), Held("ChestSilverKey")));
        // Asks without creating the unit, so that the check itself cannot bring the hero about.
        Assert.NotNull(HeroMgr.GetUnit("Hero_Lampling2", create: false));
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// An item the player does not have counts as 0, so gains can be told from a difference even
    /// for a first piece.
    /// </summary>
    static int Held(string item) => Player.GetItem(item)?.number ?? 0;

    void LeaveCelebration()
    {
        // Waits for the first dialog, since the loop below would end at once if none had opened
        // yet. It then goes back every 40 frames until no dialog is left, however many follow each
        // other.
        Game.Until(() => GameUI.IsAnyDialogOpened);
        for (Game.Step(40); GameUI.IsAnyDialogOpened; Game.Step(40)) Game.Hand.Back();
    }
}
