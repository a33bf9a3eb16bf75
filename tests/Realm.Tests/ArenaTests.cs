/*
 * Tests the arena: which opponents are offered, which attacks and defences are refused, and what a
 * battle or a retreat does to both sides. Fighter prepares a player of a given level, and Attack
 * and Defence build the usual requests, which some tests then alter. Change edits the stored
 * player directly to reach a state quickly, Look reads from it, and the requests of the client are
 * what is tested.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class ArenaTests : RealmTest
{
    const int CHAPTER = 1;

    [Theory]
    [InlineData(7)]
    [InlineData(20)]
    [InlineData(40)]
    public void The_offered_are_about_as_strong_as_the_player(int level)
    {
        var client = Fighter("ada", level);
        // Measured by the best team that the company can field, with the same power function that
        // the offers are held against.
        var power = Look(client, player => Growth.BestTeam(player.Company, player.Data.level).Sum(Growth.Power));
        var seen = new HashSet<string>();
        // Each round asks for a new list instead of the current one. More than three different
        // opponents over five rounds prove that the list really changes.
        for (var tries = 0; tries < 5; tries++)
        {
            var opponents = client.Ask<MsgCombatOpponentListRsp>(MSG_COMBAT_OPPONENT_LIST_REQ, new MsgCombatOpponentListReq { isGetCurrent = false, pvpChapter = CHAPTER }).opponents;
            Assert.Equal(3, opponents.Count);
            Assert.All(opponents, opponent => Assert.InRange(opponent.power, 0.8 * power, 1.15 * power));
            seen.UnionWith(opponents.Select(opponent => opponent.userId));
        }
        Assert.True(seen.Count > 3);
    }

    [Fact]
    public void Forged_attacks_are_refused_and_cost_nothing()
    {
        var client = Fighter("ada", 20);
        var offered = client.Ask<MsgCombatOpponentListRsp>(MSG_COMBAT_OPPONENT_LIST_REQ, new MsgCombatOpponentListReq { isGetCurrent = true, pvpChapter = CHAPTER }).opponents;
        // Three opponents are offered, so among nine robots there is one who is not; he exists but
        // may not be attacked.
        var stranger = Enumerable.Range(0, 9).Select(i => (Robots.FIRST_ID + i).ToString()).First(id => offered.TrueForAll(opponent => opponent.userId != id));
        var before = client.Load();
        (MsgCombatInitReq Request, ErrorCode Why)[] forged =
        [
            (new() { isRetry = true, retryChallengeId = stranger }, PVP_OPPONENT_NOT_EXIST),
            (new() { isRevenge = true, revengeId = stranger, revengeBattleId = 5 }, PVP_REVENGE_BATTLE_NOT_FOUND),
            (new() { isChallenge = true, challengeId = client.Id }, PVP_OPPONENT_NOT_EXIST),
            (new() { isPvpTest = true, challengeId = stranger }, PVP_OPPONENT_NOT_EXIST),
            (new() { opponentUserIndex = 7 }, PVP_OPPONENT_NOT_EXIST),
        ];
        // Every request claims one special kind of attack without the right to it: a retry, a
        // revenge for a battle that never was, a challenge to oneself, a test, and an index beyond
        // the list. Mode and chapter are valid, so that the refusal is due to the claim alone.
        foreach (var (request, why) in forged)
        {
            request.mode = BattleMode.BATTLE_MODE_PVP;
            request.pvpChapter = CHAPTER;
            Assert.Equal(why, client.AskInVain(MSG_COMBAT_INIT_REQ, request));
        }
        // Paying away as many tickets as there are leaves none, so that even a proper attack on
        // the first opponent is refused.
        Change(client, player => player.Pay(GameThing.GamePvpTicket, player[GameThing.GamePvpTicket]));
        Assert.Equal(PVP_NOT_ENOUGH_TICKET_TO_START, client.AskInVain(MSG_COMBAT_INIT_REQ, Attack(0)));
        Assert.Equal(before.gemCurrency, client.Load().gemCurrency);
    }

    [Fact]
    public void Nobody_defends_twice_or_ground_that_he_does_not_hold()
    {
        var client = Fighter("ada", 20);
        var hero = Look(client, player => player.Heroes.First().id);
        // A defence needs ground in that chapter, so this fails before TakeGround and succeeds
        // after it.
        Assert.Equal(PVP_CHAPTER_NOT_OCCUPY, client.AskInVain(MSG_SAVE_DEFENDER_TEAM_REQ, Defence(1, hero)));
        foreach (var chapter in (int[])[1, 2]) Change(client, player => Arenas.TakeGround(player, Arenas.Of(player, chapter)));
        Assert.Equal(NONE, client.AskInVain(MSG_SAVE_DEFENDER_TEAM_REQ, Defence(1, hero)));
        // A hero stands in one chapter at a time: placed in chapter 1, she can't defend chapter 2.
        Assert.Equal(UNIT_USED_ALREADY, client.AskInVain(MSG_SAVE_DEFENDER_TEAM_REQ, Defence(2, hero)));

        // A trial is accepted but not stored, so the team of chapter 1 still has the first hero.
        var trial = Defence(1, Look(client, player => player.Heroes.Last().id));
        trial.isTest = true;
        Assert.Equal(NONE, client.AskInVain(MSG_SAVE_DEFENDER_TEAM_REQ, trial));
        Assert.Equal(hero, client.Load().pvpChapters.Find(arena => arena.chapter == 1)!.defendTeam!.units[0].id);
    }

    [Fact]
    public void Two_players_find_the_same_battle_in_their_histories_and_the_loser_may_avenge_it_once()
    {
        var (ada, bob) = (Fighter("ada", 20), Fighter("bob", 20));
        Change(bob, player => Arenas.TakeGround(player, Arenas.Of(player, CHAPTER)));
        bob.AskInVain(MSG_SAVE_DEFENDER_TEAM_REQ, Defence(CHAPTER, Look(bob, player => player.Heroes.First().id)));
        // Puts bob in the first place of ada's list, so that Attack(0) is sure to meet him and not
        // a robot.
        Change(ada, player => Arenas.Of(player, CHAPTER).opponents[0] = bob.Id);
        // Taken after bob has set his defence, so the differences below come from the battle
        // alone.
        var before = bob.Load().pvpChapters.Find(arena => arena.chapter == CHAPTER)!;

        var report = ada.Finish(ada.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Attack(0)), CombatResult.CombatResult_Victory, 90)[0].body!.combatEndRsp!;

        var stake = report.pvpSelfMini!.ratingOffset;
        var attack = Assert.Single(ada.Ask<MsgCombatBattleListRsp>(MSG_COMBAT_BATTLE_LIST_REQ, new MsgCombatBattleListReq()).pvpAttackHistory);
        var defence = Assert.Single(bob.Ask<MsgCombatBattleListRsp>(MSG_COMBAT_BATTLE_LIST_REQ, new MsgCombatBattleListReq()).pvpDefendHistory);
        // Both histories carry one battle id, and the rating is passed on in full: what ada wins,
        // bob loses.
        Assert.Equal((attack.common!.battleId, stake, -stake), (defence.common!.battleId, defence.attacker!.ratingChange, defence.defender!.ratingChange));
        var after = bob.Load().pvpChapters.Find(arena => arena.chapter == CHAPTER)!;
        // A lost defence also costs one defence point.
        Assert.Equal((before.rating - stake, before.defensePoint - 1), (after.rating, after.defensePoint));

        var revenge = Attack(0);
        revenge.isRevenge = true;
        revenge.revengeId = ada.Id;
        revenge.revengeBattleId = defence.common.battleId;
        // Revenge needs somebody to fight: it is refused while ada has no defence, and the same
        // request goes through once she has placed a hero.
        Assert.Equal(PVP_OPPONENT_NOT_DEFENSE, bob.AskInVain(MSG_COMBAT_INIT_REQ, revenge));
        ada.AskInVain(MSG_SAVE_DEFENDER_TEAM_REQ, Defence(CHAPTER, Look(ada, player => player.Heroes.First().id)));
        bob.Finish(bob.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, revenge), CombatResult.CombatResult_Victory, 90);
        // The won revenge is used up, so repeating the request for the same battle fails.
        Assert.Equal(PVP_BATTLE_ALREADY_REVENGED, bob.AskInVain(MSG_COMBAT_INIT_REQ, revenge));

        var summary = new MsgCombatReplaySummaryReq { userId = ada.Id, battleId = attack.common.battleId };
        Assert.False(bob.Ask<MsgCombatReplaySummaryRsp>(MSG_COMBAT_REPLAY_SUMMARY_REQ, summary).pvpBattleHistory!.hasReported);
        // A battle can be reported once. The flag in its summary turns from false to true, and a
        // second report gets its own error.
        Assert.Equal(NONE, bob.AskInVain(MSG_CHEAT_REPORT_REQ, new MsgCheatReportReq { battleId = attack.common.battleId }));
        Assert.Equal(BATTLE_CHEAT_HAS_BEEN_REPORTED, bob.AskInVain(MSG_CHEAT_REPORT_REQ, new MsgCheatReportReq { battleId = attack.common.battleId }));
        Assert.True(bob.Ask<MsgCombatReplaySummaryRsp>(MSG_COMBAT_REPLAY_SUMMARY_REQ, summary).pvpBattleHistory!.hasReported);
    }

    [Fact]
    public void A_retreat_leaves_the_rating_that_the_prompt_shows()
    {
        var client = Fighter("ada", 20);
        Change(client, player =>
        {
            var arena = Arenas.Of(player, CHAPTER);
            Arenas.TakeGround(player, arena);
            // Both ratings are set so that the start is known: from 1500 a retreat leaves 1490,
            // marks the arena as left and ends the defence. A second retreat fails, as the ground
            // is no longer held.
            arena.rating = arena.lastRating = 1500;
        });
        var left = client.Ask<MsgPvpNodeRetreatRsp>(MSG_PVP_NODE_RETREAT_REQ, new MsgPvpNodeRetreatReq { pvpChapter = CHAPTER }).pvpChapterInfo!;
        Assert.Equal((1490, true, false), (left.rating, left.retreat, left.hasDefense));
        Assert.Equal(PVP_CHAPTER_NOT_OCCUPY, client.AskInVain(MSG_PVP_NODE_RETREAT_REQ, new MsgPvpNodeRetreatReq { pvpChapter = CHAPTER }));
    }

    /// <summary>With a company such as players have at that level.</summary>
    GameClient Fighter(string name, int level)
    {
        var client = Player(name);
        client.Load();
        // The order counts: the units and the battle team of a new player are cleared before the
        // generated company is added, and the team is chosen last because BestTeam picks from the
        // company as it then stands. All stops of the campaign are entered as won with a score of
        // 90.
        Change(client, player =>
        {
            player.Data.campaignHistory.AddRange(Design.Rows("CampaignInfo").Select(stop => new CampaignRecord { name = Road.NameOf(stop["Name"], 1), score = 90 }));
            // Written in full because Player alone means the method of the base class that makes a
            // client.
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(level - 1));
            player.Earn(GameThing.GameEarthCurrency, 1000);
            player.Data.unitLists.Clear();
            foreach (var unit in RobotCompany.Of(8, level)) player.ListOf(Growth.ClassOf(unit.id)).units.Add(unit);
            player.Data.battleTeam.Clear();
            player.Data.battleTeam.Add(StartKit.TeamOf(Growth.BestTeam(player.Company, level)));
        });
        return client;
    }

    /// <summary>
    /// The index points into the list of opponents last offered for the chapter, starting at 0.
    /// </summary>
    static MsgCombatInitReq Attack(int index) => new() { mode = BattleMode.BATTLE_MODE_PVP, pvpChapter = CHAPTER, opponentUserIndex = index };

    /// <summary>
    /// The smallest team, a single hero on a fixed place, which is enough to count as a defence.
    /// </summary>
    static MsgSaveDefenderTeamReq Defence(int chapter, string unit)
    {
        var request = new MsgSaveDefenderTeamReq { pvpChapter = chapter, defenders = new() };
        request.defenders.units.Add(new() { id = unit, row = 3, column = 1 });
        return request;
    }
}
