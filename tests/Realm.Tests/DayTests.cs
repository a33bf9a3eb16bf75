/*
 * Moves the realm's clock forwards and backwards and checks what days, weeks and fortnights bring,
 * take away or leave alone. Start loads a player's data with the zone of his machine, Choose sets
 * a zone by hand, and Wait from RealmTest shifts the time, also by negative spans. IsNewDay claims
 * the day's gift, so it alters what it asks about and the order of calls counts. Several tests
 * compare two players, or one player before and after a jump, to show that the result depends on
 * the calendar and not on how often he looked in.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The clock of these tests begins on Monday, 4 May 2026, at noon in Greenwich.</summary>
public sealed class DayTests : RealmTest
{
    const int HOUR = 3600;

    [Fact]
    public void The_day_ends_at_the_midnight_of_the_zone_that_the_player_has_chosen()
    {
        var client = Player();
        // Noon in Greenwich less 13 hours is 23:00 on the day before, so the player's date is 3
        // May.
        Start(client, machineZone: -13 * HOUR);
        Assert.Equal(new DateOnly(2026, 5, 3), Look(client, player => player.Today));
        Choose(client, 9 * HOUR);
        // The machine now reports Greenwich, but the chosen zone wins: it is 21:00 at +9, three
        // hours before midnight. After 2.99 hours it is 23:59:24 and still the same day; 0.02
        // hours later it is 00:00:36.
        Start(client, machineZone: 0);
        Assert.True(IsNewDay(client));
        Wait(TimeSpan.FromHours(2.99));
        Assert.False(IsNewDay(client));
        Wait(TimeSpan.FromHours(0.02));
        Assert.True(IsNewDay(client));
    }

    [Fact]
    public void Neither_travel_nor_a_clock_that_is_set_back_gives_a_day_twice()
    {
        var client = Player();
        Start(client, machineZone: 0);
        var days = new List<DateOnly>();
        for (var step = 0; step < 72; step++)
        {
            // Hopping between +12 and -11 moves the local date to and fro at each step. Noon at
            // +12 is already midnight of the 5th, so the first gift belongs to that day.
            Choose(client, step % 2 == 0 ? 12 * HOUR : -11 * HOUR);
            if (IsNewDay(client)) days.Add(Look(client, player => player.Today));
            // After 60 hours the clock falls back 30, so part of the 6th and 7th is lived through
            // again.
            Wait(TimeSpan.FromHours(step == 40 ? -30 : 1.5));
        }
        // Step 16 is 24 hours in and opens the 6th at +12, step 32 opens the 7th, and step 70, at
        // 73.5 hours because of the setback, the 8th. The repeated days give nothing.
        Assert.Equal([5, 6, 7, 8], days.Select(day => day.Day));
    }

    [Fact]
    public void However_often_a_clock_was_ahead_the_right_fortnight_keeps_its_points()
    {
        var client = Player();
        Change(client, static player => Strays.Of(player).Points = 40);
        // The jumps are 60 days apart, so each lands in a different fortnight with no points.
        // Coming back must find the 40 untouched, however many other fortnights were visited in
        // between.
        foreach (var days in new[] { 60, 120, 180, 240 })
        {
            Wait(TimeSpan.FromDays(days));
            Assert.Equal(0, Look(client, static player => Strays.Of(player).Points));
            Wait(TimeSpan.FromDays(-days));
            Assert.Equal(40, Look(client, static player => Strays.Of(player).Points));
        }
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_holds_nothing_up_once_it_is_right()
    {
        var client = Player();
        Wait(TimeSpan.FromDays(365));
        Start(client, machineZone: 0);
        // While the clock is wrong, everything with a time of its own is set going: an empty food
        // store, a good day, a buff, a letter, a trigger, a merchant and a trial. Each could keep
        // a time a year too late.
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(20));
            player.Pay(GameThing.GameFoodCurrency, player[GameThing.GameFoodCurrency]);
            GoodDay.Lengthen(player, 1);
            player.Give(GameThing.GamePlayerBuff, 100, "FairWind");
            RobotLetters.Greet(player);
            Road.FireTriggers(player, "C2_E2_Tier1");
            // LureFinder does not succeed on every call, so it is repeated until it does.
            while (!Stalls.LureFinder(player)) { }
            AwakeningTrials.Begin(player, "BrannKindled");
        });
        var ask = new MsgStoreUpdateReq { name = "ItemStore" };
        var goods = client.Ask<MsgStoreUpdateRsp>(MSG_STORE_UPDATE_REQ, ask).store.autoRefreshTime;
        // This claims a day that lies a year ahead. The claim still bars the gift right after the
        // clock is put right, but the next real day must be new again.
        Assert.True(IsNewDay(client));
        var remark = new MsgHeroDiscussAddReq { heroId = "Hero_Brann", context = "What a year!" };
        var watch = new MsgTVMatchReq { channelId = 1, isFirstReq = true };
        client.Confirm(MSG_HERO_DISCUSS_ADD_REQ, remark);
        client.Ask<MsgTVMatchRsp>(MSG_TV_CHANNEL_MATCH_REQ, watch);
        Wait(TimeSpan.FromDays(-365));
        Assert.False(IsNewDay(client));
        Assert.False(Look(client, GoodDay.IsRunning));
        var data = Start(client, machineZone: 0);
        Assert.Empty(data.buffs!.bonus);
        var now = Look(client, player => player.Turn.Millisecond);
        // The times set a year ahead must now be no later than the present. The trigger is kept in
        // milliseconds and the trial in seconds, hence the division by 1000.
        Assert.InRange(data.campaignFinishTriggers.Single().time, 0, now);
        Assert.InRange(Look(client, player => AwakeningTrials.List(player).trials.Single().startTime), 0, now / 1000);
        Assert.Equal(2, client.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails.Count(static mail => mail.title == "LETTER/NEIGHBOUR_TITLE"));
        Assert.Equal(-1, data.timeMerchant.Single(store => store.name == "CampaignTriggerMerchant").merchantSlot);
        // The very same remark is accepted again, so the one made a year ahead does not make the
        // player wait.
        client.Confirm(MSG_HERO_DISCUSS_ADD_REQ, remark);
        Assert.Equal(0, client.Ask<MsgTVMatchRsp>(MSG_TV_CHANNEL_MATCH_REQ, watch).currentMatchTime);
        // Food was paid down to nothing during the wrong year. If its refill still counted from
        // then, a day of waiting would add none and the later comparison would fail.
        var food = Start(client, machineZone: 0).resources[(int)ResourceType.ResFoodCurrency];
        Wait(TimeSpan.FromDays(1));
        Assert.True(IsNewDay(client));
        Assert.True(Start(client, machineZone: 0).resources[(int)ResourceType.ResFoodCurrency] > food);
        // The store must have given up the refresh time it promised in the wrong year, or its
        // goods would stay the same until then.
        Assert.True(client.Ask<MsgStoreUpdateRsp>(MSG_STORE_UPDATE_REQ, ask).store.autoRefreshTime < goods);
    }

    [Fact]
    public void What_begins_anew_by_the_calendar_does_not_pile_up_in_the_save()
    {
        var client = Player();
        Start(client, machineZone: 0);
        Change(client, player => player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(20)));
        var kept = new List<long>();
        for (var fortnight = 0; fortnight < 12; fortnight++)
        {
            Wait(TimeSpan.FromDays(14));
            Start(client, machineZone: 0);
            // Counts the player's rows in the things table after each fortnight.
            kept.Add(Look(client, player => (long)player.Turn.Records.Row("SELECT count(*) FROM things WHERE player = $0", player.Number)![0]));
        }
        // The sixth count is compared with the twelfth, which leaves the first fortnights time to
        // fill the save. Rows left over from past periods would make the later count larger.
        Assert.Equal(kept[5], kept[^1]);
    }

    [Fact]
    public void A_week_in_one_jump_gives_what_it_gives_hour_by_hour()
    {
        var (busy, away) = (Player("ann"), Player("bob"));
        foreach (var client in new[] { busy, away })
        {
            Start(client, machineZone: 2 * HOUR);
            Change(client, player =>
            {
                // Food and tickets are spent so that refilling has work to do during the week, and
                // a quest is begun so that its daily and weekly change is covered too.
                player.Pay(GameThing.GameFoodCurrency, 47);
                player.Pay(GameThing.GamePvpTicket, 9);
                Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 3);
            });
        }
        // One player reports 168 times, an hour apart, while the other stays silent, so any rule
        // that runs once per visit and not once per period shows up as a difference.
        for (var hour = 0; hour < 7 * 24; hour++)
        {
            Wait(TimeSpan.FromHours(1));
            busy.Send(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ));
        }
        var (stepped, jumped) = (Start(busy, 2 * HOUR), Start(away, 2 * HOUR));
        Assert.Equal(60, jumped.resources[(int)ResourceType.ResFoodCurrency]);
        Assert.Equal(Impersonal(stepped), Impersonal(jumped));
        Assert.Equal(Mail(busy), Mail(away));

        // Empties the fields that may rightly differ and serialises the rest, so that one
        // comparison of bytes covers all other fields. It changes the message it is given.
        static byte[] Impersonal(MsgPlayerDataRsp data)
        {
            (data.userId, data.name) = ("", "");
            data.missions.Clear();                                          // everybody's luck is his own
            foreach (var quest in data.quests) quest.updateTime = 0;        // when he looked first that day
            return QuarnelSerializer.ToBytes(data);
        }

        static IEnumerable<string> Mail(GameClient client) => client.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails.Select(mail => mail.title);
    }

    [Fact]
    public void A_deed_counts_for_the_day_on_which_it_is_done_even_if_the_player_is_away()
    {
        var (busy, away) = (Player("ann"), Player("bob"));
        Start(away, machineZone: 0);
        Wait(TimeSpan.FromDays(1));
        // The deed is noted on the absent player through another player's turn, a day after his
        // last visit. Were it booked on his old day, the change of day at his next start would
        // wipe it out and progress would be 0.
        Change(busy, player => Quests.Note(player.Turn.Other(away.Id), GameEventType.GAME_EVENT_TYPE_UPGRADERUNE));
        Assert.Equal(1, Start(away, machineZone: 0).quests.Single(quest => quest.id == "D_Rune").progress);
    }

    [Fact]
    public void What_the_clock_or_a_level_begins_is_told_once_to_whoever_has_loaded_his_data()
    {
        var client = Player();
        Change(client, player => player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(12)));
        // He has not loaded his data yet, so nothing is pushed to him.
        Assert.DoesNotContain(MSG_MINI_EVENT_RSP, Hear());
        Start(client, machineZone: 0);
        Assert.DoesNotContain(MSG_SPECIAL_CHALLENGE_RSP, Hear());
        // Subtracting the present experience brings the total to exactly ExpAfter(13), whatever he
        // had earned. Crossing that level announces the challenge once.
        Change(client, player => player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(13) - player.Data.exp));
        Assert.Single(Hear(), MSG_SPECIAL_CHALLENGE_RSP);

        var heard = new List<MessageId>();
        for (var halfDay = 0; halfDay < 28; halfDay++)
        {
            Wait(TimeSpan.FromHours(12));
            heard.AddRange(Hear());
        }
        int Times(MessageId message) => heard.Count(other => other == message);
        // 28 half days from noon cross 14 midnights, so the daily challenge is told 14 times and
        // not 28, although he listens twice a day.
        Assert.Equal((14, 1, 5), (Times(MSG_DAILY_CHALLENGE_RSP), Times(MSG_UPDATE_SEASON_RSP), Times(MSG_MINI_EVENT_RSP)));
        Assert.Equal(2, Times(MSG_SALE_PROMOTION_UPDATE_RSP));
        Assert.InRange(Times(MSG_SPECIAL_CHALLENGE_RSP), 4, 5);

        // News travels with the answer to this plain time request, so each call collects what has
        // come up since the last one.
        IEnumerable<MessageId> Hear() => client.Send(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ)).Select(static reply => reply.header.id);
    }

    [Fact]
    public void A_fortnight_begins_on_every_second_Monday()
    {
        var days = Enumerable.Range(0, 28).Select(new DateOnly(2026, 5, 4).AddDays).ToList();
        var firsts = days.FindAll(day => Calendar.DayInFortnight(day) == 0);
        Assert.Equal([DayOfWeek.Monday, DayOfWeek.Monday], firsts.Select(day => day.DayOfWeek));
        // The day before a first day belongs to the fortnight before, and the day 13 later still
        // to the new one. With the two Mondays above, this fixes the length at 14 days.
        Assert.All(firsts, day => Assert.Equal(Calendar.FortnightOf(day.AddDays(-1)) + 1, Calendar.FortnightOf(day.AddDays(13))));
    }

    /// <summary>
    /// The first call on a day returns true and marks the day as used, and the mark is kept
    /// although it goes through Look. A second call on the same day returns false.
    /// </summary>
    bool IsNewDay(GameClient client) => Look(client, player => player.OnceToday("a gift"));

    static MsgPlayerDataRsp Start(GameClient client, int machineZone) =>
        client.Ask<MsgPlayerDataRsp>(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq { timeZoneOffset = machineZone });

    static void Choose(GameClient client, int zone) =>
        client.Ask<MsgPlayerUpdateTimeZoneRsp>(MSG_PLAYER_UPDATE_TIME_ZONE_REQ, new MsgPlayerUpdateTimeZoneReq { timeZone = zone });
}
