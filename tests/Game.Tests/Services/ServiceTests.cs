/*
 * Checks what leaves the game for the outside: reminders, tracked events, error reports and the
 * journal, plus the world read from a player's number. The reminder tests toggle App.TellPaused,
 * and those that count put a WindowNotices into OutsideServices.Notices: going away schedules
 * reminders, coming back clears them. The event test registers its Tracker and reads Seen
 * afterwards. Handlers on Log.OnMessage have to be attached before the step whose messages they
 * count.
 */
namespace Quarnel.Tests;

/// <summary>What the game tells services outside, and the player who looks elsewhere.</summary>
public sealed class ServiceTests : GameTest
{
    sealed class Tracker : QBi.ServiceProvider
    {
        public readonly List<string> Seen = [];
        public void SetInfo(string puid) => Seen.Add(puid);
        /// <summary>
        /// The keys are dropped and the values joined by blanks, so "level 7" stands for a level
        /// event with the value 7; Trim removes the blank that an event without values would leave.
        /// </summary>
        public void TrackEvent(string eventName, Dictionary<string, string> eventValues) => Seen.Add($"{eventName} {string.Join(' ', eventValues.Values)}".Trim());
        public void TutorialComplete() => Seen.Add("tutorial");
    }

    [Fact]
    public void Reminders_wait_while_the_window_is_put_away_and_one_that_falls_due_is_seen()
    {
        var notices = new WindowNotices();
        OutsideServices.Notices = notices;
        Game.ToCity();
        App.TellPaused(true);
        // Nothing is scheduled until notifications have been enabled.
        Assert.Empty(notices.Waiting);

        NotificationMgr.EnableNotifications();
        App.TellPaused(true);
        Assert.Equal(30, notices.Waiting.Count(static notice => notice.Body == UIUtility.GetLocal("NOTIFICATION/DAILY")));
        // Longer than a day, so one of the thirty daily reminders falls due while he is still
        // away.
        Game.Pass(TimeSpan.FromHours(25));
        Assert.Contains(UIUtility.GetLocal("NOTIFICATION/DAILY"), ((QuietHost)Host.Current).Notice, StringComparison.Ordinal);
        App.TellPaused(false);
        Assert.Equal((0, null), (notices.Waiting.Count, ((QuietHost)Host.Current).Notice));

        Settings.Set("NotificationDaily", 0);
        App.TellPaused(true);
        Assert.DoesNotContain(notices.Waiting, static notice => notice.Body == UIUtility.GetLocal("NOTIFICATION/DAILY"));
    }

    [Fact]
    public void A_reminder_that_brings_him_back_counts_once_after_a_restart_too()
    {
        Game.ToCity();
        Game.Restart();
        var returns = 0;
        Log.OnMessage += (text, _, _) => returns += text == "Game started through Daily Notification." ? 1 : 0;
        NotificationMgr.EnableNotifications();
        App.TellPaused(true);
        Game.Pass(TimeSpan.FromHours(25));
        App.TellPaused(false);
        Assert.Equal(1, returns);
    }

    [Fact]
    public void Food_and_merchants_call_him_too_until_he_switches_them_off()
    {
        var notices = new WindowNotices();
        OutsideServices.Notices = notices;
        // Food starts at 0, so there is still some to fill when the reminders are counted.
        Game.Given(static player => player.AtRoadsEnd().With(GameThing.GameFoodCurrency, 0));
        Settings.Set(NotificationMgr.kNotificationAskedKey, 0);
        Game.Start();
        Game.Until(static () => GameUI.IsDialogOpened("Notification") && GameUI.IsIdle);
        Assert.Equal("Manor", GameUI.CurrentScreen);        // not over the loading screen
        Game.Click("buttonConfirm");
        Game.Until(static () => !GameUI.IsAnyDialogOpened && GameUI.IsIdle);
        Assert.Equal((30, 1, 2), Reminders());

        GameUI.OpenDialog("NotificationOption");
        Game.Until(static () => GameUI.IsDialogOpened("NotificationOption") && GameUI.IsIdle);
        Game.Click("btnFood");
        Game.Click("btnMerchant");
        var dialog = World.Root.GetDown<GameDialogNotificationOption>()!;
        Game.Hand.Click(dialog.btnClose!.Node);
        Game.Step(30);
        Assert.Equal((30, 0, 0), Reminders());

        (int Daily, int Food, int Merchant) Reminders()
        {
            App.TellPaused(true);
            var found = (Count("NOTIFICATION/DAILY"), Count("NOTIFICATION/FOOD_FULL"), Count("NOTIFICATION/MERCHANT"));
            App.TellPaused(false);
            return found;
        }

        int Count(string text) => notices.Waiting.Count(notice => notice.Body == UIUtility.GetLocal(text));
    }

    [Fact]
    public void Missing_tickets_take_their_time_each()
    {
        var notices = new WindowNotices();
        OutsideServices.Notices = notices;
        Game.ToCity();
        var player = PlayerMgr.GetLocalPlayer()!;
        player.UpdateResource(ResourceType.ResPvpTicket, PlayerMgr.GetResourceLimit(ResourceType.ResPvpTicket) - 3);
        NotificationMgr.SendPvPTicketNotification();
        // Three missing tickets at 3600 seconds each and 300 seconds on top make 11100 seconds,
        // give or take one.
        Assert.Equal(3 * 3600 + 300, (notices.Waiting.Single().Due - Clock.Date).TotalSeconds, 1.0);
    }

    [Fact]
    public void Events_wait_for_nobody_but_those_without_values()
    {
        var tracker = new Tracker();
        QBi.Register(tracker);
        // An event with a plain text is missing from the list expected below, while one with a
        // dictionary arrives.
        QBi.TraceEvent("early", "properties");
        QBi.TraceEvent("level", new Dictionary<string, string> { ["level"] = "7" });
        QBi.HandleServerBiLog(new() { logs = { new() { @event = "CN_open", properties = "" }, new() { @event = "other", properties = "" } } });
        QBi.HandleBiPurchaseItemPayload(new() { action = "buy", itemId = "", quantity = 1, location = "shop", currency = new() { thing = GameThing.GameGemCurrency, count = 5 } });
        // Of the two entries in the server's log just CN_open gets through; the purchase is booked
        // as +1 of the thing and -5 of the gems.
        Assert.Equal(["level 7", "CN_open", "economy_transactions buy +1 -5 0 shop"], tracker.Seen);
    }

    [Fact]
    public void The_session_stays_out_of_the_journal()
    {
        Game.ToCity();
        new AppsFlyerBiServiceProvider("key", false, "").SetInfo("1001");
        var journal = Files.ReadText("journal.txt")!;
        Assert.Contains("af_marketing", journal, StringComparison.Ordinal);
        Assert.DoesNotContain(QNetworkClient.Instance!.SessionId, journal, StringComparison.Ordinal);
    }

    [Fact]
    public void Errors_in_a_row_all_reach_the_realms_log()
    {
        Game.ToCity();
        List<string> heard = [];
        Log.OnMessage += (text, _, _) =>
        {
            // Keeps the word right after the marker: "x reports: first y" adds "first".
            if (text.Contains("reports: ", StringComparison.Ordinal)) heard.Add(text.Split("reports: ")[1].Split(' ')[0]);
        };
        // No frame is stepped here between the two errors, so the second comes before the first
        // has been dealt with.
        foreach (var fault in (string[])["first", "second"])
        {
            Log.Error(fault);
            Expect(fault);
        }
        Game.Until(() => heard.Count == 2, frames: 900);
        Assert.Equal(["first", "second"], heard);
    }

    /// <summary>
    /// The cases fit dividing by ten million and taking away 1000: 10123456789 gives 1012 and so
    /// world 12, whereas 10009999999 gives 1000 and no world. A number with a letter in it has none
    /// either.
    /// </summary>
    [Theory]
    [InlineData("10010000000", "1")]
    [InlineData("10009999999", "")]
    [InlineData("10123456789", "12")]
    [InlineData("9999999999", "")]
    [InlineData("1001a", "")]
    public void A_players_number_tells_his_world(string id, string group) => Assert.Equal(group, ServerGroupMgr.GetGroupId(id));
}
