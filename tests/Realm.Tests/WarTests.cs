/*
 * Takes an alliance war from the call to the spoils through client requests, with the clock moved
 * by hand. Member puts a player with a known purse into the house named by HOME, Call opens a war
 * on the first house offered, and two minutes later its places can be attacked. Summary and Detail
 * read the war as the client sees it, while Look and Change reach the server's own war, to compare
 * it or to bring about what other fighters would do. Win and Report end battles, and Total, Side
 * and Points turn the details into scores.
 */
using Quarnel.Realm;
using static net.quarnel.proto.AllianceWarNodeState;
using static net.quarnel.proto.AllianceWarState;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class WarTests : RealmTest
{
    /// <summary>
    /// Member looks this house up by name among those the realm already has, so a house of this
    /// name must exist there.
    /// </summary>
    const string HOME = "Weir Folk";

    static readonly TimeSpan MINUTE = TimeSpan.FromMinutes(1);

    [Fact]
    public void Only_who_has_a_say_can_call_one_of_the_three_nearest_houses()
    {
        var ada = Member(position: AlliancePosition.AlliancePosMember);
        var offered = Summary(ada).war.warOpponents;
        Assert.Equal(3, offered.Count);
        // Exactly one of the three houses offered carries the bonus.
        Assert.Single(offered, house => house.bonusTarget);
        Assert.Equal(ALLIANCE_NOT_ENOUGH_PERMISSION, CallInVain(ada, offered[0].allianceId));

        // Raises the rank in place, so the refusal above can only come from rank and the later
        // ones from the state of the war.
        Change(ada, player => Houses.Demand(player).Find(player.Id)!.Position = AlliancePosition.AlliancePosOfficer);
        Assert.Equal(ALLIANCE_WAR_OPPONENT_NOT_FOUND, CallInVain(ada, ada.Load().allianceId));
        Call(ada);
        Assert.Equal(ALLIANCE_WAR_INPROCESS, CallInVain(ada, offered[1].allianceId));
        Assert.Equal(ALLIANCE_WAR_INPROCESS, ada.AskInVain(MSG_ALLIANCE_QUIT_REQ));
        // A called war is not yet open for battle: it already bars a second call and leaving the
        // house, but attacks must wait for its start.
        Assert.Equal(ALLIANCE_WAR_NOT_START, ada.AskInVain(MSG_COMBAT_INIT_REQ, Attack(Detail(ada).nodes[0])));
    }

    [Fact]
    public void One_jump_of_the_clock_gives_the_same_war_as_many_steps()
    {
        var ada = Member();
        Call(ada);
        // Puts each place, both totals, the end and the winner into one text, so that two courses
        // of a war can be compared whole.
        string Told() => Look(ada, player =>
        {
            var war = Wars.Of(player.Turn, player.Data.allianceId)!;
            var places = war.Places.Select(place => $"{place.Node} {place.Owner} {place.Defender} {place.Captured} {place.Held} {place.Fort}");
            return $"{string.Join("\n", places)}\n{war.Sides[0].Total} : {war.Sides[1].Total}, {war.End} {war.Winner}";
        });

        // The realm is shut before its database is copied, so that the copy is taken from a file
        // no longer in use.
        Realm.Dispose();
        System.IO.File.Copy(File, File + ".before");
        Restart();
        for (var minute = 0; minute < 40; minute++)
        {
            Wait(MINUTE);
            // The text is thrown away; the reading matters, as it makes the realm look at the war
            // in each of the 40 minutes.
            Told();
        }
        var bySteps = Told();
        Restart(() =>
        {
            // These companions of the database belong to the stepped run. Left in place, they
            // could be read together with the older copy.
            foreach (var rest in Directory.GetFiles(Path.GetDirectoryName(File)!, "players.db-*")) System.IO.File.Delete(rest);
            System.IO.File.Copy(File + ".before", File, overwrite: true);
        });
        // No Wait follows the restored copy: the war stands as it was when called, and one reading
        // must cover all 40 minutes.
        Assert.Equal(bySteps, Told());
        // The text ends in the end time and the winner, so ", 0 0" would mean a war still
        // undecided, and two equal texts would prove little.
        Assert.DoesNotContain(", 0 0", bySteps);
    }

    [Fact]
    public void A_victory_takes_the_place_and_leaves_the_company_there()
    {
        var ada = Member();
        Call(ada);
        Wait(2 * MINUTE);
        // Takes the last free place, so that the first free one is left for the attack with a used
        // hero further down.
        var place = Detail(ada).nodes.Last(node => node.ownerId == 0);
        var before = Points(ada);
        var report = Win(ada, place);
        Assert.True(report.firstTimeVictory);
        Assert.Equal((before + place.capturePoint, place.pointGeneration), (Points(ada), report.allianceWarResult!.victoryPointGeneration));
        // The attack costs two of five war tokens, and the place's price comes off the 60 food
        // that Member leaves.
        Assert.Equal((5 - 2, 60 - place.foodCost), Look(ada, player => (player[GameThing.GameWarToken], player[GameThing.GameFoodCurrency])));

        var held = Detail(ada).nodes.Single(node => node.node == place.node);
        Assert.Equal((AllianceWarCaptured, ada.Id, 3), (held.state, held.defenderId, held.guardAbilities.Single().level));
        // A place held by one's own house cannot be attacked.
        Assert.Equal(ALLIANCE_WAR_NODE_CAPTURED, ada.AskInVain(MSG_COMBAT_INIT_REQ, Attack(held)));
        var free = Detail(ada).nodes.First(node => node.ownerId == 0);
        // The heroes who won now guard the place, so the same team cannot attack another.
        Assert.Equal(ALLIANCE_WAR_HERO_USED_ALREADY, ada.AskInVain(MSG_COMBAT_INIT_REQ, Attack(free)));

        var hero = held.defenderInfo!.units[0].id!;
        ada.Ask<MsgAllianceWarSaveDefenseTeamRsp>(MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_REQ, new MsgAllianceWarSaveDefenseTeamReq
        {
            node = held.node, defender = new() { units = { new() { id = hero, row = 3, column = 0 } } },
        });
        // Retreat is refused here; the same request is granted at the end of the test, once the
        // robots are gone and three minutes have passed.
        Assert.Equal(ALLIANCE_WAR_NODE_CAPTURED, ada.AskInVain(MSG_ALLIANCE_WAR_RETREAT_NODE_REQ, new MsgAllianceWarNodeDetailReq { node = held.node }));
        Change(ada, static player =>
        {
            // With the robots gone from both sides nobody else takes or loses a place, so the
            // points below grow from the places already held alone.
            foreach (var side in Wars.Of(player.Turn, player.Data.allianceId)!.Sides) side.Fighters.RemoveAll(static fighter => Robots.Is(fighter.Id));
        });
        var rate = Side(Detail(ada), ada, own: true).realms.Where(static realm => realm.phase == AllianceWarPhase.AllianceWarPhaseFirstRound).Sum(static realm => realm.genRate);
        var points = Points(ada);
        Wait(3 * MINUTE);
        Assert.True(rate >= place.pointGeneration);
        // The rate counts per minute: at 20 a minute, three minutes must add exactly 60.
        Assert.Equal(points + 3 * rate, Points(ada));

        var left = ada.Ask<MsgAllianceWarNodeDetailRsp>(MSG_ALLIANCE_WAR_RETREAT_NODE_REQ, new MsgAllianceWarNodeDetailReq { node = held.node }).node!;
        // Retreat removes the defender and stops the yield, but the place stays with the house.
        Assert.Equal(("", 0, held.ownerId), (left.defenderId, left.pointGeneration, left.ownerId));
        Assert.NotEmpty(left.defenderDetail!.heroes);
    }

    [Fact]
    public void Whoever_comes_second_gets_his_costs_back()
    {
        var ada = Member();
        Call(ada);
        Wait(2 * MINUTE);
        var place = Detail(ada).nodes.First(node => node.ownerId == 0);
        var battle = ada.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Attack(place));
        ada.Start(battle);
        // While the player's battle is still running, a fighter of the other side takes the place,
        // so the victory reported next comes too late.
        Change(ada, player =>
        {
            var war = Wars.Of(player.Turn, player.Data.allianceId)!;
            var rival = war.Other(war.SideOf(player.Data.allianceId)!);
            WarCourse.Capture(player.Turn, war, Place(player, place.node), rival, rival.Fighters[0], 1, null, player.Turn.Millisecond);
        });
        var report = Report(ada, battle, CombatResult.CombatResult_Victory);
        Assert.False(report.firstTimeVictory);
        Assert.Equal(GameThing.GameWarToken, report.rewards[0].thing);
        // Tokens and food are back at what Member gave, as if the attack had not been made.
        Assert.Equal((5, 60), Look(ada, player => (player[GameThing.GameWarToken], player[GameThing.GameFoodCurrency])));
    }

    [Fact]
    public void After_half_an_hour_tab_map_letter_and_rating_name_the_same_winner()
    {
        var ada = Member();
        Call(ada);
        Assert.False(ada.Load().allainceWarStart);
        Wait(2 * MINUTE);
        Assert.True(ada.Load().allainceWarStart);
        Win(ada, Detail(ada).nodes.First(node => node.ownerId == 0));
        while (Detail(ada).state == AllianceWarInProcess) Wait(MINUTE);
        Assert.False(ada.Load().allainceWarStart);

        var (own, other) = (Side(Detail(ada), ada, own: true), Side(Detail(ada), ada, own: false));
        // On equal totals this demands that the own house has not won, and the next check then
        // gives the war to the other.
        Assert.Equal(Total(own) > Total(other), own.win);
        Assert.NotEqual(own.win, other.win);
        var summary = Summary(ada).war;
        Assert.Equal(own.win, summary.alliances.Single(side => side.allianceId == own.allianceId).win);
        // The rating moves 20 either way from 1000.
        Assert.Equal(own.win ? 1020 : 980, summary.rating);
        Assert.Empty(summary.warOpponents);
        // Must be read before the week passes: the weekly letter's title starts the same way, and
        // Single would then find two.
        var letter = Look(ada, player => Post.BoxOf(player).mails.Single(mail => mail.title.StartsWith("ALLIANCEWAR/")));
        Assert.StartsWith(own.win ? "ALLIANCEWAR/WON" : "ALLIANCEWAR/LOST", letter.text);
        Assert.Contains(letter.attachments, gift => gift is { thing: GameThing.GameGoldCurrency, count: 1000 });
        // Both sides get the gold, only the winner gems.
        Assert.Equal(own.win, letter.attachments.Exists(gift => gift.thing == GameThing.GameGemCurrency));

        Assert.Equal(ALLIANCE_WAR_IN_CD, CallInVain(ada, other.allianceId));
        Wait(10 * MINUTE);
        // After ten minutes' rest the choice of three houses is back.
        Assert.Equal(3, Summary(ada).war.warOpponents.Count);
        Wait(TimeSpan.FromDays(7));
        Assert.Equal(1, Look(ada, player => Post.BoxOf(player).mails.Count(mail => mail.title == "ALLIANCEWAR/WEEK_MAIL_TITLE")));
    }

    [Fact]
    public void A_war_that_was_called_by_a_clock_ahead_of_time_holds_nobody_up()
    {
        var ada = Member();
        Wait(TimeSpan.FromDays(30));
        Call(ada);
        // The war now lies thirty days in the future. It must count as finished, and ten minutes
        // later a new call must succeed.
        Wait(TimeSpan.FromDays(-30));
        Assert.Equal(AllianceWarFinished, Summary(ada).war.state);
        Wait(10 * MINUTE);
        Call(ada);
    }

    GameClient Member(string name = "ada", AlliancePosition position = AlliancePosition.AlliancePosOfficer)
    {
        var client = Player(name);
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(11));
            // Pays away all but 60, so the tests can reckon with a fixed amount: from 100 food, 40
            // go.
            player.Pay(GameThing.GameFoodCurrency, player[GameThing.GameFoodCurrency] - 60);
            Houses.Admit(player.Turn, Houses.All(player.Turn).Find(house => house.Name == HOME)!, player.Id, position);
        });
        return client;
    }

    /// <summary>
    /// Finds the server's own place for a slot the client knows; it needs the player's turn, so it
    /// belongs inside Change or Look.
    /// </summary>
    static WarPlace Place(Player player, string slot) => Wars.Of(player.Turn, player.Data.allianceId)!.Find(slot)!;

    static MsgAllianceWarInfoRsp Summary(GameClient client) => client.Ask<MsgAllianceWarInfoRsp>(MSG_ALLIANCE_WAR_INFO_REQ);

    static AllianceWarDetail Detail(GameClient client) => client.Ask<MsgAllianceWarDetailRsp>(MSG_ALLIANCE_WAR_DETAIL_REQ).war;

    /// <summary>
    /// Fetches the offers first, as the opponent's id comes from there, and fails if none are
    /// offered.
    /// </summary>
    static void Call(GameClient client) => client.Ask<MsgAllianceWarStartRsp>(MSG_ALLIANCE_WAR_START_REQ,
        new MsgAllianceWarStartReq { opponentId = Summary(client).war.warOpponents[0].allianceId });

    static ErrorCode CallInVain(GameClient client, long house) => client.AskInVain(MSG_ALLIANCE_WAR_START_REQ, new MsgAllianceWarStartReq { opponentId = house });

    /// <summary>
    /// Counts only realms in the same phase as the last one listed: with 40 points in the first
    /// phase and 10 and 20 in the second, the total is 30. With no realms it is 0, as the index is
    /// then not reached.
    /// </summary>
    static int Total(AllianceWarAlliance side) => side.realms.Where(realm => realm.phase == side.realms[^1].phase).Sum(realm => realm.warPoint);

    /// <summary>
    /// Reads from left to right: whether the side is the player's own is compared with the wish, so
    /// false picks the other side. Single fails unless exactly one side fits.
    /// </summary>
    static AllianceWarAlliance Side(AllianceWarDetail war, GameClient client, bool own) => war.alliances.Single(side => side.allianceId == client.Load().allianceId == own);

    static int Points(GameClient client) => Total(Side(Detail(client), client, own: true));

    static MsgCombatInitReq Attack(AllianceWarNode place) => new() { mode = BattleMode.BATTLE_MODE_ALLIANCE_WAR, warNode = place.node };

    static MsgCombatEndRsp Win(GameClient client, AllianceWarNode place)
    {
        var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Attack(place));
        client.Start(battle);
        return Report(client, battle, CombatResult.CombatResult_Victory);
    }

    /// <summary>
    /// Kept apart from Win so that a test can let something happen between the start of a battle
    /// and its report.
    /// </summary>
    static MsgCombatEndRsp Report(GameClient client, MsgCombatInitRsp battle, CombatResult result) =>
        client.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, new MsgCombatEndReq { battleId = battle.battleId, result = result, score = 90 });
}
