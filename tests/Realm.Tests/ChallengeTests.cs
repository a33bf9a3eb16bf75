/*
 * Checks the battles beside the campaign: daily challenges and the help others give with them, the
 * stair, the strays and the fair's guests. Grown makes a player who is strong and rich enough, a
 * request names the kind of battle by its mode, and SetUp and Win carry it through. Many rules
 * hang on the calendar, so tests first wait for the right day of the fortnight and then look at
 * what a later day changes. Rewards for the owner of a challenge are read from her letters, those
 * of the fighter from the end report.
 */
using Quarnel.Realm;
using static net.quarnel.proto.CombatResult;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class ChallengeTests : RealmTest
{
    [Fact]
    public void A_townsman_answers_a_call_for_help_after_a_minute_and_the_rewards_come_by_letter()
    {
        var ada = Grown("ada", 10);
        ada.Send(MsgProto.Of(MSG_DAILY_CHALLENGE_HELP_REQ));
        Assert.False(Visitor(ada, ada).isDone);
        // One second more than the minute a townsman needs, while just after the call the
        // challenge was still open.
        Wait(TimeSpan.FromSeconds(61));
        Assert.True(Visitor(ada, ada).isDone);
        Assert.NotEmpty(Assert.Single(Helped(ada)).attachments);
        // Another hour must not bring a second letter for the same challenge.
        Wait(TimeSpan.FromHours(1));
        Assert.Single(Helped(ada));
    }

    [Fact]
    public void A_neighbour_who_follows_the_call_pays_and_gets_half_and_a_third_comes_too_late()
    {
        var ada = Grown("ada", 10);
        var bert = Grown("bert", 12);
        var cora = Grown("cora", 12);
        // Before the owner has called for help, her challenge is hidden from neighbours, although
        // it exists for herself.
        Assert.Equal(DAILY_CHALLENGE_NOT_EXIST, AskFor(bert, ada));
        ada.Send(MsgProto.Of(MSG_DAILY_CHALLENGE_HELP_REQ));
        // This look is more than a question: from here on bert counts as the helper, and cora is
        // turned away once he has won.
        var visit = Visitor(bert, ada);
        Wait(TimeSpan.FromMinutes(5));      // he is at it, so the townsfolk wait
        Assert.False(Visitor(ada, ada).isDone);

        var battle = SetUp(bert, Help());
        // Food is read after the set-up and before the battle starts, as the price of 20 is taken
        // at the start within Win.
        var food = Food(bert);
        var report = Win(bert, battle);
        Assert.Equal(food - 20, Food(bert));
        Assert.Equal(ada.Id, report.challengeOwnerId);
        var letter = Assert.Single(Helped(ada));
        // The letter names the helper's battle, so the owner can find its recording.
        Assert.Equal(battle.battleId, letter.replayBattleId);
        var gold = letter.attachments.Find(thing => thing.thing == GameThing.GameGoldCurrency)!.count;
        // The helper gets half of the owner's gold in whole numbers: had she received 701, he
        // would get 350.
        Assert.Equal(gold / 2, report.rewards.Find(thing => thing.thing == GameThing.GameGoldCurrency)!.count);
        Assert.Equal(DAILY_CHALLENGE_IS_DONE, AskFor(cora, ada));

        Wait(TimeSpan.FromDays(1));
        ada.Send(MsgProto.Of(MSG_DAILY_CHALLENGE_HELP_REQ));
        // The new day has a new challenge. Help reads this variable when it is called, so it must
        // be set again before the next set-up.
        visit = Visitor(bert, ada);
        battle = SetUp(bert, Help());
        bert.Start(battle);
        Wait(TimeSpan.FromDays(1));     // midnight comes before the last blow
        bert.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, new MsgCombatEndReq { battleId = battle.battleId, result = CombatResult_Victory, score = 90 });
        // The first letter and this one make two: the battle is paid for although its day is over.
        Assert.Equal(2, Helped(ada).Count);
        // The late victory belongs to yesterday's challenge and must not finish the one of today.
        Assert.False(Visitor(ada, ada).isDone);

        MsgCombatInitReq Help() => new() { mode = BattleMode.BATTLE_MODE_DAILY_CHALLENGE, dailyChallengeId = visit.challengeId, dailyChallengePlayerId = ada.Id };
    }

    [Fact]
    public void Once_an_hour_a_townsman_calls_into_the_chat_and_may_be_helped()
    {
        var ada = Grown("ada", 14);
        // One call an hour gives 24 lines in the 24 hours up to now.
        var calls = Look(ada, player => TownTalk.Between(player.Turn, Rooms.World(2), player.Turn.Now.AddHours(-24), player.Turn.Now)
            .Where(line => line.Text.Contains("<daily_challenge:")).ToList());
        Assert.Equal(24, calls.Count);
        // The link is cut at its colons and closing bracket: place 0 is the word daily_challenge,
        // 1 the challenge id, 2 the start time and 3 a number.
        var link = calls[^1].Text.Split('<')[1].Split(':', '>');
        var visit = new MsgDailyChallengeReq { userId = calls[^1].Sender, challengeId = link[1], startTime = int.Parse(link[2]) };
        // The number lies within 5 of ada's level 14, hence from 9 to 19.
        Assert.InRange(int.Parse(link[3]), 9, 19);
        Assert.Equal(20, ada.Ask<MsgDailyChallengeRsp>(MSG_DAILY_CHALLENGE_REQ, visit).helpFoodCost);

        var help = new MsgCombatInitReq { mode = BattleMode.BATTLE_MODE_DAILY_CHALLENGE, dailyChallengeId = link[1], dailyChallengePlayerId = visit.userId };
        Assert.NotEmpty(Win(ada, SetUp(ada, help)).rewards);
        // Unlike a neighbour's challenge, nobody else took part here: her own victory closes it to
        // her.
        Assert.Equal(DAILY_CHALLENGE_IS_DONE, ada.AskInVain(MSG_DAILY_CHALLENGE_REQ, visit));
    }

    [Fact]
    public void The_stair_grows_with_each_floor_and_wants_to_be_swept_after_the_fifth()
    {
        var ada = Grown("ada", 15);
        var powers = new List<int>();
        for (var floor = 0; floor < 5; floor++)
        {
            var battle = Climb();
            // The enemies' power is added up for each floor. Only the fifth and the first are
            // compared, so floors between them need not rise one by one.
            powers.Add(battle.configuredHeros.Sum(enemy => enemy.memHero!.power));
            Win(ada, battle);
        }
        Assert.True(powers[4] > powers[0]);
        // After five victories the next floor is refused until the refresh below has been asked
        // for.
        Assert.Equal(SPECIAL_CHALLENGE_NOT_EXIST, ada.AskInVain(MSG_COMBAT_INIT_REQ, Floor));
        Assert.True(ada.Ask<MsgSpecialChallengeRsp>(MSG_SPECIAL_CHALLENGE_REQ).challenge!.refreshLeftTimeSpecified);
        ada.Send(MsgProto.Of(MSG_SPECIAL_CHALLENGE_REFRESH_REQ));
        // The tier equals the five victories so far, so the refresh lets her climb on and does not
        // send her back to the bottom.
        Assert.Equal(5, Climb().campaignTier);
        Wait(TimeSpan.FromDays(3));
        Assert.Equal(0, ada.Ask<MsgSpecialChallengeRsp>(MSG_SPECIAL_CHALLENGE_REQ).challenge!.normalFightCount);

        MsgCombatInitRsp Climb() => SetUp(ada, Floor);
    }

    [Fact]
    public void A_stray_is_sent_home_once_in_each_difficulty_by_heroes_who_have_rested()
    {
        var ada = Grown("ada", 15);
        Assert.Equal(MINI_EVENT_NO_START, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request("StrayMask", 1)));
        // Waits for the next day 7 of the fortnight. The added 14 keeps the number from going
        // below zero: from day 10 it is (7 - 10 + 14) % 14 = 11 days, and on day 7 itself none.
        Wait(TimeSpan.FromDays((7 - Look(ada, player => Calendar.DayInFortnight(player.Today)) + 14) % 14));
        Change(ada, player => Strays.Seek(player, 2));
        var stray = ada.Ask<MsgMiniEventRsp>(MSG_MINI_EVENT_REQ).data!;
        Assert.Equal((1, 2, 3), (stray.currentPhase, stray.currentMiniBoss!.chapter, stray.currentMiniBoss.tierPower.Count));
        var boss = stray.currentMiniBoss.miniBossId!;

        // Hero_Sorrel fights here, since Grown has put her alone into the team for strays.
        Win(ada, SetUp(ada, Request(boss, 1)));
        Assert.Equal(MINI_BOSS_NOT_CHALLENGE, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request(boss, 1)));
        // Difficulty 2 is still open, but Hero_Sorrel has already fought this stray, so the team
        // is refused and not the difficulty.
        Assert.Equal(UNIT_USED_ALREADY, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request(boss, 2)));
        Lead(ada, BattleTeamType.BattleTeam_MiniBoss, "Hero_Maren");
        // Difficulty 3 may be fought before 2, provided that the hero is fresh.
        Win(ada, SetUp(ada, Request(boss, 3)));
        Assert.Equal(70, ada.Ask<MsgMiniEventDataRsp>(MSG_MINI_EVENT_UPDATE_REQ).point);
        // The points of the members are shown only to somebody who belongs to a house, so she has
        // to be admitted first.
        Assert.Equal(MINI_NO_ALLIANCE_NO_POINT, ada.AskInVain(MSG_MINI_EVENT_POINT_REQ));
        var house = Look(ada, player => Houses.All(player.Turn)[0].Id);
        Change(ada, player => Houses.Admit(player.Turn, Houses.Find(player.Turn, house)!, player.Id));
        var board = ada.Ask<MsgMiniEventPointRsp>(MSG_MINI_EVENT_POINT_REQ).memInfo;
        Assert.Equal(Look(ada, player => Houses.Of(player)!.Residents.Count), board.Count);
        Assert.Equal(70, board.Find(member => member.memberInfo!.userId == ada.Id)!.point);
        // The other residents have points of their own, without having fought in this test.
        Assert.Contains(board, member => member.memberInfo!.userId != ada.Id && member.point > 0);
        Wait(TimeSpan.FromHours(1));
        // After an hour the stray is gone, so the difficulty that was left can no longer be
        // fought.
        Assert.Equal(MINI_BOSS_NOT_SPAWN, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request(boss, 2)));

        static MsgCombatInitReq Request(string boss, int difficulty) =>
            new() { mode = BattleMode.BATTLE_MODE_MINIBOSS, campaignName = boss, miniBossId = boss, campaignTier = difficulty };
    }

    /// <summary>Those who wait beside the road have gone by then, and others have come.</summary>
    [Fact]
    public void A_victory_over_midnight_pays_what_was_promised_and_leaves_the_next_one_alone()
    {
        var ada = Grown("ada", 15);
        // The same sum as for day 7, now for day 13, so that the three days waited below lead into
        // the next fortnight.
        Wait(TimeSpan.FromDays((13 - Look(ada, player => Calendar.DayInFortnight(player.Today)) + 14) % 14));
        Change(ada, player => Strays.Seek(player, 2));
        var stray = ada.Ask<MsgMiniEventRsp>(MSG_MINI_EVENT_REQ).data!.currentMiniBoss!.miniBossId!;
        var visit = Visitor(ada, ada);
        (MsgCombatInitReq Request, int Gold, int Food)[] cases =
        [
            (new() { mode = BattleMode.BATTLE_MODE_DAILY_CHALLENGE, dailyChallengeId = visit.challengeId }, Spoils.GoldFor("DailyChallenge", visit.power), 0),
            (Floor, 700, 10),
            (new() { mode = BattleMode.BATTLE_MODE_MINIBOSS, campaignName = stray, miniBossId = stray, campaignTier = 1 },
                Spoils.GoldFor("MiniBoss", Look(ada, player => Strays.Of(player).Powers[0])), 6),
        ];
        // ToList is needed: without it the battles would begin only when the loop below reads
        // them, after the three days had passed.
        var battles = cases.Select(one => (Id: Begin(one.Request, one.Food), one.Gold)).ToList();
        // A second battle on the same floor, paid for like the first. Only one of the two can win
        // that floor.
        var floorOfAnotherProgram = Begin(Floor, 10);
        Wait(TimeSpan.FromDays(3));
        // Each reward must reach at least the gold that was worked out before the wait, although
        // the challenge it came from has since changed.
        foreach (var (id, gold) in battles) Assert.Contains(Win(id), thing => thing.thing == GameThing.GameGoldCurrency && thing.count >= gold);
        // The floor was already won by the other battle, so this one brings no spoils but only its
        // 10 food back.
        Assert.Equal((GameThing.GameFoodCurrency, 10), Win(floorOfAnotherProgram).Select(static thing => (thing.thing, thing.count)).Single());
        // None of the late victories may count for the visitor, the stair or the stray that are
        // there now.
        Assert.Equal((false, 0, 0), (Visitor(ada, ada).isDone, Look(ada, player => Stair.Of(player)!.Victories), Look(ada, player => Strays.Of(player).Points)));

        long Begin(MsgCombatInitReq request, int price)
        {
            var food = Food(ada);
            var battle = SetUp(ada, request);
            ada.Start(battle);
            // The price is checked here, at the start, so that later rewards in food cannot blur
            // it.
            Assert.Equal(food - price, Food(ada));
            return battle.battleId;
        }

        List<GameThingInfo> Win(long battle) =>
            ada.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, new MsgCombatEndReq { battleId = battle, result = CombatResult_Victory, score = 90 }).rewards;
    }

    [Fact]
    public void The_fairs_guests_are_there_on_one_day_and_one_behind_the_other()
    {
        var ada = Grown("ada", 15);
        // Stops on day 5, one day too early, to show the refusal. The next wait leads to day 6,
        // when the guests are there.
        Wait(TimeSpan.FromDays((5 - Look(ada, player => Calendar.DayInFortnight(player.Today)) + 14) % 14));
        Assert.Equal(EVENT_NOT_START, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request("BOSS1")));
        Wait(TimeSpan.FromDays(1));
        // The second guest is locked until the first has been beaten, which the next line does.
        Assert.Equal(EVENTBOSS_TIER_LOCKED, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request("BOSS2")));
        Win(ada, SetUp(ada, Request("BOSS1")));
        Assert.Equal("EventBoss_BOSS2", SetUp(ada, Request("BOSS2")).encounterName);

        static MsgCombatInitReq Request(string boss) => new() { mode = BattleMode.BATTLE_MODE_EVENT, campaignName = boss };
    }

    static MsgCombatInitReq Floor => new() { mode = BattleMode.BATTLE_MODE_SPECIAL_CHALLENGE, dailyChallengeId = "LongStair" };

    static DailyChallenge Visitor(GameClient asker, GameClient owner) => asker.Ask<MsgDailyChallengeRsp>(MSG_DAILY_CHALLENGE_REQ, RequestFor(asker, owner)).dailyChallenge!;

    static ErrorCode AskFor(GameClient asker, GameClient owner) => asker.AskInVain(MSG_DAILY_CHALLENGE_REQ, RequestFor(asker, owner));

    /// <summary>
    /// An owner needs only her user id. Anybody else must also name the challenge and its start
    /// time, which are first asked for through the owner's own client.
    /// </summary>
    static MsgDailyChallengeReq RequestFor(GameClient asker, GameClient owner)
    {
        if (asker == owner) return new() { userId = owner.Id };
        var own = Visitor(owner, owner);
        return new() { userId = owner.Id, challengeId = own.challengeId, startTime = own.startTime };
    }

    static MsgCombatInitRsp SetUp(GameClient client, MsgCombatInitReq request) => client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, request);

    /// <summary>
    /// The report is searched by its message id, so it does not matter how many other replies come
    /// with it or where they stand.
    /// </summary>
    static MsgCombatEndRsp Win(GameClient client, MsgCombatInitRsp battle) =>
        client.Finish(battle, CombatResult_Victory, 90).Find(reply => reply.header.id == MSG_COMBAT_END_RSP)!.body!.combatEndRsp!;

    int Food(GameClient client) => Look(client, player => player[GameThing.GameFoodCurrency]);

    /// <summary>
    /// Letters are told apart by the beginning of their title, so other mail in the box does not
    /// disturb the counts.
    /// </summary>
    List<Mail> Helped(GameClient client) =>
        Look(client, player => Post.BoxOf(player).mails.FindAll(mail => mail.title.StartsWith("DAILYCHALLENGE/", StringComparison.Ordinal)));

    GameClient Grown(string name, int level)
    {
        var client = Player(name);
        Change(client, player =>
        {
            // Level 10 asks for the experience after level 9, hence the level less one.
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(level - 1));
            player.Earn(GameThing.GameFoodCurrency, 300);
            player.Give(GameThing.GameHero, 1, "Hero_Maren");
        });
        Lead(client, BattleTeamType.BattleTeam_MiniBoss, "Hero_Sorrel");
        return client;
    }

    void Lead(GameClient client, BattleTeamType type, string hero) => Change(client, player =>
    {
        // An old team of this type is removed first, so that the one added below is the only one
        // the realm can find.
        player.Data.battleTeam.RemoveAll(team => team.type == type);
        var team = new BattleTeam { type = type };
        team.heroes.Add(new() { unitId = hero });
        player.Data.battleTeam.Add(team);
    });
}
