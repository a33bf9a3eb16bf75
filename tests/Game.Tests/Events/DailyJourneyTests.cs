/*
 * Covers what a new day brings: the login gift and its calendar, the half-hour gold bonus, and
 * quests and feasts that turn with the date. The tests move the clock with Game.Pass or PassUntil,
 * act through the Manor's buttons and compare the client with the realm after a login. TakeGift
 * leaves the player on the gift screen, so btnConfirm has to be tapped before anything on the
 * Manor. LiveAt and PassUntil work with the player's chosen time zone, not with that of the
 * machine.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Gifts for coming back, and the day's bonus.</summary>
public sealed class DailyJourneyTests : QuestScreenTest
{
    /// <summary>
    /// Hours ahead of UTC. No zone in use lies farther east, so going there never turns the
    /// player's date back.
    /// </summary>
    const int FARTHEST_EAST = 14;

    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    /// <summary>
    /// The nodes are named with "th" for each number, so day 1 is "1th" and day 2 is "2th".
    /// </summary>
    UIDailyRewardItem Day(int number) => World.Root.Find($"{number}th")!.Get<UIDailyRewardItem>()!;

    bool IsStamped(int day) => Day(day).Node.Child("claimed")!.Active;

    void Arrive() => Game.Given(player => player.AtStop("C2_E1"));

    /// <summary>
    /// Succeeds only if a gift is really paid, because it waits for the dialog of gains; without a
    /// gift the wait fails. It ends on the "DailyReward" screen with that dialog closed.
    /// </summary>
    void TakeGift()
    {
        Game.Click("btnDailyLogin");
        UntilScreen("DailyReward");
        UntilDialog("GameThingGains");
        GameUI.CloseDialog("GameThingGains");
        Game.Step(30);
    }

    [Fact]
    public void The_day_is_stamped_and_paid_once()
    {
        Arrive();
        Home();
        var gold = Gold;
        Assert.True(Sees("notificationDaily"));
        TakeGift();
        Assert.Equal((gold + 1500, true, false), (Gold, IsStamped(1), IsStamped(2)));

        Game.Click("btnConfirm");
        UntilScreen("Manor");
        Game.Click("btnDailyLogin");
        UntilScreen("DailyReward");
        // A long wait gives a second gift the time to show itself, so that the absence of a dialog
        // means something.
        Game.Step(200);
        Assert.Equal((gold + 1500, false, 1, true), (Gold, GameUI.IsAnyDialogOpened, Game.Line.Count(MSG_DAILY_REWARD_REQ), IsStamped(1)));
        PlayerMessage.SendDailyClaimReq(false);     // as only a forger would
        Game.UntilAnswered();
        Assert.Equal(gold + 1500, Gold);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_second_tap_or_a_lost_reply_claims_no_second_gift()
    {
        Arrive();
        Home();
        var gold = Gold;
        // Keeps the first request unanswered while the second click arrives, which must not send
        // another.
        Game.Line.Hold(MSG_DAILY_REWARD_REQ);
        Game.Click("btnDailyLogin");
        Game.Click("btnDailyLogin");
        Game.Step(60);
        Game.Line.Release();
        UntilDialog("GameThingGains");
        Assert.Equal((gold + 1500, 1), (Gold, Game.Line.Count(MSG_DAILY_REWARD_REQ)));
        GameUI.CloseDialog("GameThingGains");
        Game.Step(30);
        Game.Click("btnConfirm");
        UntilScreen("Manor");

        Game.Pass(TimeSpan.FromDays(1));
        // TakeGift still waits for the gains, so the game has to recover from the lost reply by
        // itself. A count of 2 means one gift for each day.
        Game.Line.LoseReplyTo(MSG_DAILY_REWARD_REQ);
        TakeGift();
        Assert.Equal(2, Player.monthClaimDailyRewardCount);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_clock_that_was_weeks_ahead_keeps_no_gift_back()
    {
        Arrive();
        Home();
        Game.Pass(TimeSpan.FromDays(40));
        TakeGift();
        Game.Click("btnConfirm");
        UntilScreen("Manor");
        // The last claim now lies 40 days ahead of the clock. The day itself offers nothing more,
        // but the next one must, instead of waiting until that date comes round again.
        Game.Pass(TimeSpan.FromDays(-40));
        Game.UntilAnswered();
        Assert.False(Sees("notificationDaily"));
        Game.Pass(TimeSpan.FromDays(1));
        TakeGift();
        Assert.Equal(2, Player.monthClaimDailyRewardCount);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void After_a_refusal_the_gift_can_still_be_had()
    {
        Arrive();
        Home();
        Game.Line.Refuse(MSG_DAILY_REWARD_REQ, ErrorCode.CLAIM_DATE_ERROR);
        Game.Click("btnDailyLogin");
        // Lets the refusal be dealt with before the gift is asked for again.
        Game.Step(120);
        TakeGift();
        Assert.Equal(1, Player.monthClaimDailyRewardCount);
    }

    [Fact]
    public void The_newcomers_calendar_can_be_changed_for_an_empty_one()
    {
        Arrive();
        Home();
        // Stamps day 1 first, so that the vanishing stamp proves the change of calendar.
        TakeGift();
        Game.Click("btnReset");
        Game.Until(() => GameUI.IsPrompting && GameUI.IsIdle);
        Game.Click("buttonConfirmRed");
        Game.Until(() => !IsStamped(1));
        Assert.False(Sees("btnReset"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_good_day_counts_down_and_raises_the_roads_gold_once_a_day()
    {
        Arrive();
        Home();
        SayThatItIsAGoodDay();
        Assert.False(Sees("btnDailyBuff"));
        // The bonus lasts 1800 seconds; up to ten may have gone by while the prompt was answered.
        Assert.InRange(DailyBuffMgr.GetRemainingTime(), 1790, 1800);
        // The realm raises the road's gold by half: 1000 becomes 1500.
        Game.Given(player => Assert.Equal(1500, RoadBonus.Raise(player, [new() { thing = GameThing.GameGoldCurrency, count = 1000 }]).Single().count));

        // Two hours are well past the half hour, so the icon goes. When the clock is set back, the
        // bonus must return with its time left, so running out may not be booked as final.
        Game.Pass(TimeSpan.FromHours(2));
        Game.Until(() => !Sees("dailyBuffIcon"));
        World.Time.Begin -= TimeSpan.FromHours(2);      // the clock was wrong
        Game.Until(() => DailyBuffMgr.GetRemainingTime() > 1700);

        Game.Pass(TimeSpan.FromMinutes(31));
        Game.Until(() => !Sees("dailyBuffIcon"));
        Game.Step(120);
        Assert.False(Sees("btnDailyBuff"));
        // The button stays away for the rest of the day and returns only after the date has
        // changed and the time has been asked for again.
        Game.Pass(TimeSpan.FromDays(1));
        PlayerMessage.SendUpdateRealTimeReq();
        Game.Until(() => Sees("btnDailyBuff"));
        SayThatItIsAGoodDay();

        // Can be called only while the button is offered. It also checks that at least one visible
        // timer shows a text.
        void SayThatItIsAGoodDay()
        {
            Game.Click("btnDailyBuff");
            Game.Until(() => GameUI.IsPrompting && GameUI.IsIdle);
            Game.Click("buttonConfirm");
            Game.Until(() => Sees("dailyBuffIcon"));
            Assert.Contains(World.Root.GetAllDown<DailyBuffTimer>(), static timer => timer.remaining is { Node.ActiveInScene: true, Text.Length: > 0 });
        }
    }

    [Fact]
    public void Midnight_brings_a_running_game_what_it_brings_at_a_login()
    {
        // Uses up today's free wish, so that only midnight can give it back.
        Game.Given(player => Assert.True(player.AtStop("C4_E1").AtLevel(20).OnceToday("FreeWish")));
        Home();
        Assert.False(Player.fortuneTellerMgr.isFreePlay);
        for (var day = 0; day < 14; day++)
        {
            // From 23.99 to 0.01 the clock moves 0.02 hours, or 72 seconds, so each round crosses
            // one midnight with the game running.
            PassUntil(hour: 23.99);
            PassUntil(hour: 0.01);
            Assert.True(Player.fortuneTellerMgr.isFreePlay);
            // The feast covers the first three days of a month. Fourteen rounds may or may not
            // meet them, so the expectation follows the date.
            Assert.Equal(QUtility.UserNow.Day <= 3, IsFeast());
            if (day % 4 == 0) Game.AssertSameAfterLogin();
        }
        PassUntil(hour: 12.5);
        Assert.True(QuestMgr.Instance.IsNotice(QuestType.QUEST_TYPE_DAILY));

        var today = QUtility.UserNow.Date;
        // On 15 May this passes 18 days, to 2 June. Counting from the 2nd keeps AddMonths clear of
        // months of different length.
        Game.Pass(new DateTime(today.Year, today.Month, 2).AddMonths(1) - today);      // the computer has slept over the first
        Game.Until(IsFeast);

        // True when the race of some hero bears the name that the holiday manager holds at the
        // moment.
        static bool IsFeast() =>
            HeroMgr.GetAllDef(UnitClass.HERO, needCitadel: true).Exists(hero => HeroMgr.GetHeroRaceInfo(hero.Race)?.LocalName == HolidayMgr.holidayAbilityName);
    }

    [Fact]
    public void After_the_last_day_the_calendar_begins_again()
    {
        // With 28 gifts taken the calendar is full, so the next gift counts as 1 and the other
        // stamps are gone.
        Game.Given(player => player.AtStop("C2_E1").Data.lastDailyLoginClaimCount = 28);
        Home();
        TakeGift();
        Assert.Equal((1, true, false), (Player.monthClaimDailyRewardCount, IsStamped(1), IsStamped(2)));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Bells_and_midnight_are_those_of_the_zone_that_the_player_has_chosen()
    {
        Game.Given(player => player.AtStop("C2_E1").With(GameThing.GameFoodCurrency, 10));
        Home();
        LiveAt(hoursEast: FARTHEST_EAST);       // wherever the test runs, no day has to wait there
        // One campaign event, which the daily quest shows as 1 of 3 until midnight clears it.
        Game.Given(player => Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3));
        TakeGift();
        Game.Click("btnConfirm");
        UntilScreen("Manor");

        PassUntil(hour: 23.9);
        AssertDay("(1/3)", hasGift: false);
        Assert.Equal(QUtility.UserNow.AddDays(1).DayOfWeek, (DayOfWeek)PVPNodeSnapShot.RewardDay);      // today's are paid
        // Only 12 minutes later, but on a new date: the progress is back to 0, the gift is there
        // and the reward day has moved on.
        PassUntil(hour: 0.1);
        AssertDay("(0/3)", hasGift: true);
        Assert.Equal(QUtility.UserNow.DayOfWeek, (DayOfWeek)PVPNodeSnapShot.RewardDay);
        TakeGift();
        Game.Click("btnConfirm");
        UntilScreen("Manor");

        // One hour before the bell. The frames that run after the jump use up some seconds, hence
        // 59 minutes and not 60.
        PassUntil(hour: 11);
        ToQuests("daily");
        var bell = RowOf("D_NOONBELL")!;
        Assert.StartsWith("59 min", bell.timeValue.Text);
        Assert.False(bell.btnClaim.Node.Active);
        // Shortly before 14:00 the bell can still be claimed.
        PassUntil(hour: 13.9);
        var food = Player.GetFood();
        TapIn("D_NOONBELL", row => row.btnClaim);
        CloseGains();
        Game.UntilAnswered();
        Assert.Equal((food + 20, false), (Player.GetFood(), The<GameScreenQuest>().noticeDaily.Active));
        Game.AssertSameAfterLogin();
        Game.Step(30);
        Game.Click("btnClose");
        UntilScreen("Manor");

        // Going from 14 hours east to 9 west turns the clock back 23 hours, from about 13:54 to
        // 14:54 on the day before. Neither that nor the way back may bring a second gift or a
        // second bell.
        LiveAt(hoursEast: -9);
        AssertDay("(0/3)", hasGift: false);
        LiveAt(hoursEast: FARTHEST_EAST);
        AssertDay("(0/3)", hasGift: false);
        ToQuests("daily");
        Assert.Null(RowOf("D_NOONBELL"));
    }

    /// <summary>
    /// Waits for the reply before the restart, so that the realm has the new zone when the game
    /// logs in again. The zone is sent as an offset in seconds, and the method ends on the Manor.
    /// </summary>
    void LiveAt(int hoursEast)
    {
        PlayerMessage.SendPlayerUpdateTimeZoneReq(hoursEast * QUtility.ONE_HOUR_SECOND);
        Game.UntilAnswered();
        Game.Restart();
        UntilScreen("Manor");
    }

    /// <summary>
    /// Moves only forward, by less than a day. From 23.9 to 0.1 it is (0.1 - 23.9 + 24) % 24 = 0.2
    /// hours, and from 0.1 to 11 it is 10.9. The frames afterwards let the game notice the new
    /// time.
    /// </summary>
    void PassUntil(double hour)
    {
        Game.Pass(TimeSpan.FromHours((hour - QUtility.UserNow.TimeOfDay.TotalHours + 24) % 24));
        Game.Step(120);
    }

    /// <summary>
    /// Has to start on the Manor, where the gift's notification is looked for, and returns there
    /// after reading the quest's progress.
    /// </summary>
    void AssertDay(string progress, bool hasGift)
    {
        Assert.Equal(hasGift, Sees("notificationDaily"));
        ToQuests("daily");
        Assert.Contains(progress, Row("D_ROAD"));
        Game.Click("btnClose");
        UntilScreen("Manor");
    }
}
