/*
 * Checks the houses through the messages of their members: listing, joining, founding, ranks,
 * donations and settings, and then what the townsfolk do as time goes by. The tests that play
 * through clients begin with Grown, because founding asks for a level and gems, and get the
 * house's number from Found or NumberOf. States that would take long to reach by messages are
 * written straight into the realm with Change. The last two tests run a realm of their own on a
 * clock moved by hand, and compare how the house looks at the end.
 */
using System.Text;
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class HouseTests : RealmTest
{
    /// <summary>
    /// Level 12 is the lowest at which a house can be founded: the theory below has a player of
    /// level 11 refused with ALLIANCE_LOCKED.
    /// </summary>
    const int LEVEL = 12, GEMS = 1000;

    /// <summary>Old enough for the Guest House, and rich.</summary>
    GameClient Grown(string name, int level = LEVEL)
    {
        var client = Player(name);
        Change(client, player =>
        {
            // Level 12 is reached with the experience of the eleven levels before it, hence the
            // minus one.
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(level - 1));
            // Only the difference is added, so the purse ends at exactly GEMS: whoever has 300
            // gets 700. It comes after the experience, so that gems from rising levels would be
            // counted in.
            player.Earn(GameThing.GameGemCurrency, GEMS - player[GameThing.GameGemCurrency]);
        });
        return client;
    }

    /// <summary>
    /// A wish that passes the checks as it stands, so that a test can spoil one field and know that
    /// the refusal comes from that one.
    /// </summary>
    static MsgAllianceCreateReq Plan(string name, AllianceType type = AllianceType.AT_OPEN) =>
        new() { name = name, logo = 1, country = "WENDLE", type = type, declaration = "Come in!", requireLevel = 0 };

    /// <summary>
    /// The founder is the leader afterwards and the only member. With AT_OPEN guests are in as soon
    /// as they ask, with AT_APPLICATION they wait for the leader's word.
    /// </summary>
    static AllianceDetail Found(GameClient client, string name = "Ada's Own", AllianceType type = AllianceType.AT_OPEN) =>
        client.Ask<MsgAllianceCreateRsp>(MSG_ALLIANCE_CREATE_REQ, Plan(name, type)).alliance;

    /// <summary>
    /// The search takes part of a name in any case, as "birch" and "LONG TABLE" show. Single throws
    /// unless just one house fits, so the part must be unmistakable.
    /// </summary>
    static long NumberOf(GameClient client, string name) =>
        client.Ask<MsgAllianceFindRsp>(MSG_ALLIANCE_FIND_REQ, new MsgAllianceFindReq { name = name }).alliances.Single().allianceId;

    [Fact]
    public void Six_houses_of_townsfolk_are_listed_and_each_has_its_way_to_refuse()
    {
        var ada = Grown("ada");
        var houses = ada.Ask<MsgAllianceListRsp>(MSG_ALLIANCE_LIST_REQ).alliances;
        Assert.Equal([("Hedge Wardens", 8), ("Weir Folk", 12), ("Kiln Watch", 10), ("Lamp Bearers", 6), ("Birch Court", 6), ("Long Table", 30)],
            houses.Select(house => (house.name, house.memberCount)));
        // Three houses refuse for three reasons. The Long Table is full with the 30 members listed
        // above, and the Lamp Bearers ask for more than level 12.
        ErrorCode Join(string name) => ada.AskInVain(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = NumberOf(ada, name) });
        Assert.Equal(ALLIANCE_CLOSED, Join("birch"));
        Assert.Equal(ALLIANCE_FULLED, Join("LONG TABLE"));
        Assert.Equal(ALLIANCE_PLAYER_LEVEL_TOO_LOW, Join("Lamp"));
    }

    [Fact]
    public void An_application_is_accepted_after_a_minute_and_he_hears_it_with_his_next_reply()
    {
        var ada = Grown("ada");
        var kiln = NumberOf(ada, "Kiln Watch");
        // No house in the reply means that he has only applied. While that application is open, a
        // second one is refused, even to another house.
        Assert.Null(ada.Ask<MsgAllianceJoinRsp>(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = kiln }).alliance);
        Assert.Equal(ALLIANCE_APPLICATION_ALREADY_IN, ada.AskInVain(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = NumberOf(ada, "Weir") }));
        Wait(TimeSpan.FromMinutes(2));
        // The news comes behind the reply to whatever he asks next. The first message is the
        // answer to this request itself, so it is skipped, and told[1] is the event.
        var told = ada.Send(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ, new MsgUpdateRealTimeReq()));
        Assert.Equal([MSG_PLAYER_PUSH_EVENT_NTY, MSG_ALLIANCE_INFO_RSP], told.Skip(1).Select(message => message.header.id));
        Assert.Equal(AllianceEvent.AE_JOIN, told[1].body!.playerPushEventNty!.pushEvents.Single().allianceEvent);
        Assert.Equal((kiln, "Kiln Watch"), (ada.Load().allianceId, ada.Load().allianceName));
    }

    [Theory]
    [InlineData("Odd", ALLIANCE_NAME_INVAILD)]
    [InlineData("Odd:House", ALLIANCE_NAME_INVAILD)]
    [InlineData("Odd\u2067House", ALLIANCE_NAME_INVAILD)]
    [InlineData("\u200C\u200D \u200C", ALLIANCE_NAME_INVAILD)]
    [InlineData("A house with far too long a name", ALLIANCE_NAME_INVAILD)]
    [InlineData("weir FO\u200DLK", ALLIANCE_ALREADY_EXIST)]
    [InlineData("Odd House", ALLIANCE_CREATE_FAILED, 999)]
    [InlineData("Odd House", ALLIANCE_CREATE_FAILED, 1, "MOON")]
    [InlineData("Odd House", ALLIANCE_LOCKED, 1, "KILN", 11)]
    public void A_house_that_cannot_be_founded_costs_nothing(string name, ErrorCode why, int logo = 1, string country = "KILN", int level = LEVEL)
    {
        var ada = Grown("ada", level);
        var plan = Plan(name);
        plan.logo = logo;
        plan.country = country;
        Assert.Equal(why, ada.AskInVain(MSG_ALLIANCE_CREATE_REQ, plan));
        // The purse still holds the full 1000 gems, so a refused founding has taken no payment and
        // left no house behind.
        Assert.Equal((GEMS, 0), (ada.Load().gemCurrency, ada.Load().allianceId));
    }

    [Fact]
    public void Nobody_does_what_his_place_does_not_allow()
    {
        var (ada, bert, cara) = (Grown("ada"), Grown("bert"), Grown("cara"));
        var house = Found(ada).allianceId;
        foreach (var guest in new[] { bert, cara }) guest.Ask<MsgAllianceJoinRsp>(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = house });
        // One promotion puts bert between the two others: above cara, below ada. The refusals that
        // follow depend on this order.
        ada.Ask<MsgAllianceRepositionRsp>(MSG_ALLIANCE_REPOSITION_REQ, new MsgAllianceRepositionReq { userId = bert.Id, promote = true });

        Assert.Equal(ALLIANCE_NOT_ENOUGH_PERMISSION, bert.AskInVain(MSG_ALLIANCE_KICK_REQ, new MsgAllianceKickReq { userId = ada.Id }));
        Assert.Equal(ALLIANCE_NOT_ENOUGH_PERMISSION, bert.AskInVain(MSG_ALLIANCE_REPOSITION_REQ, new MsgAllianceRepositionReq { userId = cara.Id, promote = true }));
        Assert.Equal(ALLIANCE_NOT_ENOUGH_PERMISSION, bert.AskInVain(MSG_ALLIANCE_CHANGE_SETTING_REQ, new MsgAllianceChangeSettingReq { notice = "Mine" }));
        Assert.Equal(ALLIANCE_NOT_ENOUGH_PERMISSION, cara.AskInVain(MSG_ALLIANCE_KICK_REQ, new MsgAllianceKickReq { userId = bert.Id }));
        Assert.Equal(ALLIANCE_NOT_ENOUGH_PERMISSION, cara.AskInVain(MSG_ALLIANCE_GROUP_MAIL_REQ, new MsgAllianceGroupMailReq { title = "All", text = "of you" }));
        Assert.Equal(ALLIANCE_LEADER_CANT_QUIT, ada.AskInVain(MSG_ALLIANCE_QUIT_REQ));
        Assert.Equal(ALLIANCE_DISMISS_FAILED, ada.AskInVain(MSG_ALLIANCE_DISMISS_REQ));
        // Still three members, so the refused kicks and the refused dismissal have changed
        // nothing.
        Assert.Equal(3, cara.Ask<MsgAllianceDetailRsp>(MSG_ALLIANCE_DETAIL_REQ).alliance.members.Count);

        // What bert may not do to the leader he may do to cara, so the right to kick depends on
        // the rank of the one who is kicked.
        bert.Ask<MsgAllianceKickRsp>(MSG_ALLIANCE_KICK_REQ, new MsgAllianceKickReq { userId = cara.Id });
        // Somebody who is no longer a member cannot be promoted, and the answer is
        // ALLIANCE_KICK_FAILED even though nobody was to be kicked.
        Assert.Equal(ALLIANCE_KICK_FAILED, ada.AskInVain(MSG_ALLIANCE_REPOSITION_REQ, new MsgAllianceRepositionReq { userId = cara.Id, promote = true }));
        Assert.Equal(ALLIANCE_NOT_MEMBER, cara.AskInVain(MSG_ALLIANCE_DETAIL_REQ));
    }

    [Fact]
    public void One_of_two_gets_the_last_bed_and_stays_in_it_after_a_restart()
    {
        var (ada, bert, cara) = (Grown("ada"), Grown("bert"), Grown("cara"));
        // The house takes applications, so both guests are waiting when the beds run out.
        var house = Found(ada, type: AllianceType.AT_APPLICATION).allianceId;
        foreach (var guest in new[] { bert, cara }) guest.Ask<MsgAllianceJoinRsp>(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = house });
        Change(ada, player =>
        {
            var own = Houses.Of(player)!;
            // With ada there are MostMembers - 1 afterwards, which leaves one bed: were the limit
            // 30, 28 townsfolk and she would make 29. Take stops early without a word if there are
            // fewer of them, and then cara would find a bed too.
            foreach (var card in Robots.All(player.Turn).Take(Houses.MostMembers - 2)) Houses.Admit(player.Turn, own, card.Id);
        });
        ada.Ask<MsgAllianceApplicationOpRsp>(MSG_ALLIANCE_APPLICATION_OP_REQ, new MsgAllianceApplicationOpReq { userId = bert.Id, accepted = true });
        Assert.Equal(ALLIANCE_FULLED, ada.AskInVain(MSG_ALLIANCE_APPLICATION_OP_REQ, new MsgAllianceApplicationOpReq { userId = cara.Id, accepted = true }));
        Restart();
        // Both are read from the realm that came up again, so it is the stored state that counts,
        // not what was in memory.
        Assert.Equal((house, 0L), (Player("bert").Load().allianceId, Player("cara").Load().allianceId));
    }

    /// <summary>What lies on the disk in the middle of the acceptance is what a kill would leave.</summary>
    [Fact]
    public void A_realm_killed_while_it_lets_somebody_in_has_him_outside()
    {
        var (ada, bert) = (Grown("ada"), Grown("bert"));
        var house = Found(ada, type: AllianceType.AT_APPLICATION).allianceId;
        bert.Ask<MsgAllianceJoinRsp>(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = house });
        var remains = File + ".killed";
        // Save puts the unfinished acceptance on the disk, the files are copied, and the refusal
        // then breaks the turn off. The copies have to be made between those two steps, or they
        // would show a state that no kill in the middle could leave.
        Assert.Throws<Refusal>(() => Realm.Change(ada.Id, turn =>
        {
            Houses.Accept(turn, Houses.Of(turn.Player)!, ada.Id, bert.Id);
            turn.Save();
            // The write-ahead log is copied along with the main file, because changes may stand in
            // it alone.
            foreach (var ending in new[] { "", "-wal" }) System.IO.File.Copy(File + ending, remains + ending);
            throw new Refusal(SYSTEM);
        }));
        // The copies replace the realm's files as part of the restart, so the realm comes up with
        // what was on the disk in the middle of the turn.
        Restart(() => Array.ForEach(["", "-wal"], ending => System.IO.File.Move(remains + ending, File + ending, overwrite: true)));

        (ada, bert) = (Player("ada"), Player("bert"));
        // The half-done acceptance does not count, but his application is still there: the same
        // acceptance now goes through without his asking again.
        Assert.Equal(0, bert.Load().allianceId);
        var reply = ada.Ask<MsgAllianceApplicationOpRsp>(MSG_ALLIANCE_APPLICATION_OP_REQ, new MsgAllianceApplicationOpReq { userId = bert.Id, accepted = true });
        Assert.Equal("bert", reply.member!.name);
        Assert.Equal(house, bert.Load().allianceId);
    }

    [Fact]
    public void Who_lives_in_a_house_neither_joins_nor_founds_another()
    {
        var ada = Grown("ada");
        var own = Found(ada).allianceId;
        // Even the house he lives in refuses him, and the last check shows that he was not entered
        // a second time.
        Assert.Equal(ALLIANCE_ALREADY_IN, ada.AskInVain(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = own }));
        Assert.Equal(ALLIANCE_ALREADY_IN, ada.AskInVain(MSG_ALLIANCE_CREATE_REQ, Plan("Second House")));
        Assert.Single(ada.Ask<MsgAllianceDetailRsp>(MSG_ALLIANCE_DETAIL_REQ).alliance.members);
    }

    [Fact]
    public void Experience_comes_before_gold_and_a_new_level_begins_with_neither()
    {
        var ada = Grown("ada");
        Found(ada);
        Change(ada, static player => player.Earn(GameThing.GameGoldCurrency, 50_000));
        // She has gold enough, yet the donation is refused, because the house has not gathered its
        // experience.
        Assert.Equal(ALLIANCE_POINT_NOT_ENOUGH, ada.AskInVain(MSG_ALLIANCE_LEVEL_UP_REQ, new MsgAllianceLevelUpReq { donateGold = 1000 }));
        Change(ada, static player =>
        {
            // Sixty victories make 600 activity points for her, ten each, while the experience of
            // the house stands at 500. The two are separate counts.
            for (var i = 0; i < 60; i++) HouseLife.NoteVictory(player);
        });
        var detail = ada.Ask<MsgAllianceDetailRsp>(MSG_ALLIANCE_DETAIL_REQ).alliance;
        Assert.Equal((500, 600), (detail.exp, detail.members.Single().activityPoint));

        ada.Ask<MsgAllianceLevelUpRsp>(MSG_ALLIANCE_LEVEL_UP_REQ, new MsgAllianceLevelUpReq { donateGold = 1000 });
        // Read after the first 1000 have been given, so the comparison below covers the second
        // donation alone.
        var gold = Look(ada, static player => player[GameThing.GameGoldCurrency]);
        var risen = ada.Send(MsgProto.Of(MSG_ALLIANCE_LEVEL_UP_REQ, new MsgAllianceLevelUpReq { donateGold = 40_000 }));
        var reply = risen[0].body!.allianceLevelUpRsp!;
        // She offers 40,000, but only 19,000 are taken: with the 1000 from before that makes the
        // 20,000 the level costs, and the rest stays hers. The new level starts with no gold and
        // no experience.
        Assert.Equal((19_000, 0, 2, 0), (reply.donatedGold, reply.totalGold, reply.curLevel, reply.exp));
        Assert.Equal(gold - 19_000, Look(ada, static player => player[GameThing.GameGoldCurrency]));
        // The list of donations is emptied with the new level as well, and the changed house is
        // sent along behind the reply.
        Assert.Empty(risen.Single(static message => message.header.id == MSG_ALLIANCE_INFO_RSP).body!.allianceDetailRsp!.alliance.donates);
    }

    [Fact]
    public void Settings_change_what_they_name_and_carry_no_codes()
    {
        var ada = Grown("ada");
        Found(ada);
        MsgAllianceChangeSettingRsp Set(MsgAllianceChangeSettingReq wish) => ada.Ask<MsgAllianceChangeSettingRsp>(MSG_ALLIANCE_CHANGE_SETTING_REQ, wish);
        // Codes in square brackets are cut out before the notice is stored, and the reply already
        // shows the cleaned text.
        Assert.Equal("Soup at six", Set(new() { notice = "[ff0000]Soup [b]at six" }).notice);
        // A field that the wish does not name is missing from the reply too and keeps its value,
        // so the notice is still there below.
        Assert.False(Set(new() { declaration = "Room for one more", logo = 3 }).noticeSpecified);
        var detail = ada.Ask<MsgAllianceDetailRsp>(MSG_ALLIANCE_DETAIL_REQ).alliance;
        Assert.Equal(("Soup at six", "Room for one more", 3), (detail.notice, detail.declaration, detail.logo));
        // The logo is kept with the player as well as with the house, and both must change.
        Assert.Equal(3, ada.Load().allianceLogo);
    }

    /// <summary>What the townsfolk do follows from the clock alone, however often somebody looks.</summary>
    [Fact]
    public void One_long_wait_brings_what_many_short_ones_bring() =>
        Assert.Equal(AfterThreeDays(TimeSpan.FromDays(3)), AfterThreeDays(TimeSpan.FromMinutes(6)));

    /// <summary>
    /// Three days are 720 steps of six minutes. In the second run the clock also shows 20 seconds
    /// less after each step: what was due at 12:06:00 has happened at the first look, and must
    /// neither be undone nor come again when it is 12:05:40.
    /// </summary>
    [Fact]
    public void A_clock_that_is_put_right_by_seconds_brings_nothing_twice_and_nobody_early() =>
        Assert.Equal(AfterThreeDays(TimeSpan.FromMinutes(6)), AfterThreeDays(TimeSpan.FromMinutes(6), slip: TimeSpan.FromSeconds(20)));

    /// <param name="slip">The clock goes back by that after each step, and catches up.</param>
    static string AfterThreeDays(TimeSpan step, TimeSpan slip = default)
    {
        var clock = new LeapingClock();
        // The same seed and the same first moment in each run, or chance alone would make the
        // houses differ.
        using var realm = new RealmService(time: clock, seed: 1);
        var ada = realm.Admit("ada").Account;
        realm.Change(ada, static turn =>
        {
            turn.Player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(LEVEL));
            Robots.KeepPaceWith(turn.Player);
            Houses.All(turn);
            Houses.Admit(turn, Houses.Found(turn, "Odd House"), turn.Player.Id, AlliancePosition.AlliancePosLeader);
        });
        var kept = "";
        // A step of three days goes through once, one of six minutes 720 times, and both end at
        // the same moment.
        for (var passed = TimeSpan.Zero; passed < TimeSpan.FromDays(3); passed += step)
        {
            clock.Now += step;
            Look();
            // The clock is put forward again after the second look, so the slips do not add up.
            // The last look of such a run is 20 seconds early and must still find the same house.
            if (slip == default) continue;
            clock.Now -= slip;
            Look();
            clock.Now += slip;
        }
        return kept;

        // Each look overwrites the one before, so only the last is compared. It is the house as
        // Packing writes it, not just a few chosen fields.
        void Look() => realm.Change(ada, turn => kept = Encoding.UTF8.GetString(Packing.Write(Houses.Of(turn.Player)!)));
    }

    /// <summary>
    /// Stands still unless the loop moves it. Both runs start at noon on a Monday, and only the
    /// time of day in UTC is replaced: a timer made from this provider would still run on real
    /// time.
    /// </summary>
    sealed class LeapingClock : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
