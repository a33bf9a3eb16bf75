/*
 * Plays campaign battles through a game client and checks both the replies and the player data
 * that remains. A battle passes through three messages: set-up makes it, start takes its food, and
 * end settles score, rewards and history. SetUp, Start and Finish send these steps, and Finish may
 * follow SetUp directly, while Won only builds a winning end request. Player data is prepared
 * through Change where playing up to that state would take too long, and Wait moves the clock for
 * what depends on time.
 */
using Quarnel.Content;
using static Quarnel.Tests.Battles;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class BattleTests : RealmTest
{
    [Fact]
    public void A_won_battle_brings_all_that_the_road_promises_and_opens_the_next_stop()
    {
        var client = Player();
        // C1_E2 is refused here and set up without error in the last line, so it must be the
        // victory in between that opens it.
        Assert.Equal(ErrorCode.CAMPAIGN_PRE_NODE_NOT_ALLOW, client.AskInVain(MSG_COMBAT_INIT_REQ, Stop("C1_E2")));
        var battle = client.SetUp("C1_E1");
        Assert.Equal(("C1_E1", 1, "field_meadow"), (battle.campaignName, battle.campaignTier, battle.scene));
        Assert.Equal(6, battle.playerHeroes.Count);
        Assert.NotEmpty(battle.configuredHeros);
        var fighters = battle.playerHeroes.Concat(battle.configuredHeros).ToList();
        // Numbers run on from the player's own side to the enemies without a gap: six own heroes
        // take 1001 to 1006, so the first enemy is 1007.
        Assert.Equal(Enumerable.Range(1001, fighters.Count), fighters.Select(fighter => fighter.heroId));
        Assert.All(fighters, fighter => Assert.Contains(fighter.abilities, ability => ability is { slot: 1, ability.Length: > 0, level: > 0 }));

        var replies = client.Finish(battle, CombatResult.CombatResult_Victory, score: 70);
        // The report must come before the data update, because the lines below take both replies
        // by position.
        Assert.Equal([MSG_COMBAT_END_RSP, MSG_GAME_DATA_UPDATE_NTY], replies.Take(2).Select(reply => reply.header.id));
        var (report, purse) = (replies[0].body!.combatEndRsp!, replies[1].body!.gameDataUpdateNty!.data);
        // A record is named after stop and tier together, so C1_E1 on tier 1 is kept as
        // C1_E1_Tier1.
        Assert.Equal(("C1_E1_Tier1", 70, 1), (report.record!.name, report.record.score, report.record.playCount));
        Assert.True(report.firstTimeVictory);
        Assert.Equal(["Parcel_Carver", "Minor_XP_Hero"], report.rewardsFirstConquering.Select(reward => reward.key));
        Assert.Contains(report.rewards, reward => reward is { thing: GameThing.GameExp, count: 14 });
        Assert.All(report.resultHeroes, hero => Assert.Equal(16, hero.hero.exp));
        // The purse shows the total after the reward. It equals the 14 earned, as a new player
        // begins with no experience.
        Assert.Equal(14, purse.exp);
        // A new player has 60 food and this stop costs 4, so 56 are left.
        Assert.Equal(60 - 4, purse.resource[(int)ResourceType.ResFoodCurrency]);
        Assert.Contains(replies, reply => reply.body!.itemUpdate is { id: "Parcel_Carver", count: 2 });
        client.SetUp("C1_E2");
    }

    [Fact]
    public void A_worse_score_does_not_replace_a_better_one()
    {
        var client = Player();
        // Each pair is the score sent and the score the record must then show: 90 replaces 40, but
        // the later 70 leaves 90 standing.
        foreach (var (score, kept) in new[] { (40, 40), (90, 90), (70, 90) })
            Assert.Equal(kept, client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, score)[0].body!.combatEndRsp!.record!.score);
        // The play count rises with each of the three battles, also with the one that did not
        // better the score.
        Assert.Equal(3, client.Load().campaignHistory[0].playCount);
    }

    [Theory]
    [InlineData("lost")]
    [InlineData("left, and told at the next start")]
    public void A_battle_that_is_not_won_gives_its_food_back(string end)
    {
        var client = Player();
        var battle = client.SetUp("C1_E1");
        // A defeat is settled by the ordinary end message, and its report still lists all six
        // heroes.
        if (end == "lost") Assert.Equal(6, client.Finish(battle, CombatResult.CombatResult_Defeat)[0].body!.combatEndRsp!.resultHeroes.Count);
        else
        {
            // The battle must be started before it is left, otherwise no food would have been paid
            // and there would be nothing to give back.
            client.Start(battle);
            // A client that comes back names its unfinished battle in the data request, and this
            // settles the battle without an end message.
            client.Send(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq { incompleteBattle = new() { battleId = battle.battleId } }));
        }
        var data = client.Load();
        Assert.Equal(60, data.resources[(int)ResourceType.ResFoodCurrency]);
        // The stop has an entry in the history although it was not won, with a score of 0.
        Assert.Equal(0, data.campaignHistory[0].score);
        // Either way the battle is used up, so its id cannot be started a second time.
        Assert.Equal(ErrorCode.BATTLE_NOT_EXIST, client.AskInVain(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battle.battleId }));
    }

    [Fact]
    public void Nobody_goes_out_hungry_and_food_grows_again()
    {
        var client = Player();
        // Fifteen battles at 4 food cost the 60 a new player has. The loop below goes on from the
        // real stock, so the test holds even if food came in meanwhile.
        for (var i = 0; i < 15; i++) client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, 40);
        while (client.Load().resources[(int)ResourceType.ResFoodCurrency] >= 4) client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, 40);
        Assert.Equal(ErrorCode.NOT_ENOUGH_FOOD, client.AskInVain(MSG_COMBAT_INIT_REQ, Stop("C1_E1")));
        var before = client.Load();
        // One food grows in 300 seconds. The 1300 seconds here make four, with 100 seconds left
        // over.
        Wait(TimeSpan.FromSeconds(4 * 300 + 100));
        var after = client.Load();
        Assert.Equal(before.resources[(int)ResourceType.ResFoodCurrency] + 4, after.resources[(int)ResourceType.ResFoodCurrency]);
        // The time mark moves by the 1200 seconds that were turned into food, not by 1300, so the
        // remaining 100 count towards the next one.
        Assert.Equal(before.foodProductTime + 4 * 300, after.foodProductTime);
        client.SetUp("C1_E1");
    }

    [Fact]
    public void A_saved_team_goes_into_the_battle_that_is_asked_for_in_the_same_set()
    {
        var client = Player();
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Campaign };
        // Only this hero states a valid position. The boar has none and is expected at row 0,
        // column 0.
        team.heroes.Add(new() { unitId = "Hero_Brann", row = 2, column = 1, hasValidPos = true });
        team.heroes.Add(new() { unitId = "Troop_Boar" });
        // Both messages travel in one set, so the team must be saved before the battle is made, or
        // the battle would use the old team.
        var replies = client.Send(MsgProto.Of(MSG_SAVE_BATTLE_TEAM_REQ, new MsgSaveBattleTeamReq { team = team }), MsgProto.Of(MSG_COMBAT_INIT_REQ, Stop("C1_E1")));
        Assert.Equal("MSG_SAVE_BATTLE_TEAM_REQ", replies[0].body!.preCalcRsp!.id);
        Assert.Equal([("Hero_Brann", 2, 1), ("Troop_Boar", 0, 0)], replies[1].body!.combatInitRsp!.playerHeroes.Select(hero => (hero.memHero!.id, hero.row, hero.column)));
    }

    [Fact]
    public void Two_programs_of_one_player_fight_at_the_same_time()
    {
        // Both clients sign in under the same default name, so they share one player but each has
        // its own open battle.
        var (one, other) = (Player(), Player());
        var first = one.SetUp("C1_E1");
        one.Start(first);
        other.Finish(other.SetUp("C1_E1"), CombatResult.CombatResult_Victory, 40);
        // The first battle outlives the one the other client set up and won. Its play count is 2
        // because both count on the same record.
        Assert.Equal(2, one.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, Won(first)).record!.playCount);
    }

    [Fact]
    public void The_price_is_taken_once_at_the_start_and_only_a_started_battle_can_end()
    {
        var client = Player();
        // A second set-up by the same client replaces a battle that was not yet started, which is
        // why the first id is unknown in the next line.
        var (replaced, battle) = (client.SetUp("C1_E1"), client.SetUp("C1_E1"));
        Assert.Equal(ErrorCode.BATTLE_NOT_EXIST, client.Start(replaced)[0].header.err);
        Assert.Equal(ErrorCode.BATTLE_NOT_STARTED, client.AskInVain(MSG_COMBAT_END_REQ, Won(battle)));
        // Two set-ups and a refused end have cost nothing: food is taken only at the start.
        Assert.Equal(60, Food(client.Load().resources));

        // The second start is refused and must not charge again: food is 56 after the first and
        // still 56 after the second.
        foreach (var verdict in new[] { ErrorCode.NONE, ErrorCode.BATTLE_STARTED })
        {
            var header = client.Start(battle)[0].header;
            Assert.Equal((verdict, 56), (header.err, Food(client.Load().resources)));
        }

        var left = client.SetUp("C1_E1");
        // This battle was left before its start. Giving food back here would be a gift, so the
        // stock must stay at 56.
        client.Send(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq { incompleteBattle = new() { battleId = left.battleId } }));
        Assert.Equal(56, Food(client.Load().resources));

        var dear = client.SetUp("C1_E1");
        // Paying 54 of 56 leaves 2, less than the price of 4. The set-up was allowed earlier, so
        // the start has to check the food again.
        Change(client, player => player.Pay(GameThing.GameFoodCurrency, 54));
        Assert.Equal(ErrorCode.NOT_ENOUGH_FOOD, client.Start(dear)[0].header.err);

        static int Food(List<int> resources) => resources[(int)ResourceType.ResFoodCurrency];
    }

    [Fact]
    public void The_report_shows_experience_under_the_first_new_star_and_a_new_hero_among_the_rewards()
    {
        var client = Player();
        // A record for C1_E3 is enough to open C1_E4, which saves playing the stops before it.
        Change(client, player => player.Data.campaignHistory.Add(new() { name = "C1_E3_Tier1", score = 90 }));
        var exp = Quarnel.Realm.Road.Tier("C1_E4", 1).Int("Player Xp");
        var replies = client.Finish(client.SetUp("C1_E4"), CombatResult.CombatResult_Victory, 40);
        var report = replies[0].body!.combatEndRsp!;
        // The list has one place for each star. A score of 40 brings the first star, so the
        // experience stands in the first place.
        Assert.Equal([exp, 0, 0], report.playerXp);
        Assert.Contains(report.rewards, reward => reward.unit?.id == "Hero_Tibb");
        Assert.DoesNotContain(report.rewardsFirstConquering, reward => reward.thing == GameThing.GameHero);
        Assert.DoesNotContain(replies, reply => reply.header.id == MSG_HERO_SUMMON_RSP);

        // From 40 to 90 the first star that is new is the second, so the experience moves to the
        // second place. A further 90 brings no new star and no experience.
        Assert.Equal([0, exp, 0], Again(90).playerXp);
        report = Again(90);
        Assert.Equal([0, 0, 0], report.playerXp);
        Assert.Equal((3, 6, false), (report.oldStar, report.starNum, report.firstTimeVictory));

        MsgCombatEndRsp Again(int score) => client.Finish(client.SetUp("C1_E4"), CombatResult.CombatResult_Victory, score)[0].body!.combatEndRsp!;
    }

    [Fact]
    public void A_spell_that_has_fired_is_not_among_the_fallen()
    {
        var client = Player();
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, 1000);
            player.Data.battleTeam[0].heroes.Add(new() { unitId = player.AddUnit("Spell_0001").id });
        });
        var outcome = Won(client.SetUp("C1_E1"));
        // Two of the three end with no health, but only the hero among them counts as fallen.
        // Maren lives with 5.
        foreach (var (id, hp) in new[] { ("Hero_Brann", 0), ("Hero_Maren", 5), ("Spell_0001", 0) })
            outcome.heroStatus.Add(new() { heroId = id, hp = hp, ownedBy = Team.TEAM_FRIEND });
        Assert.Equal(["Hero_Brann"], client.Finish(outcome)[0].body!.combatEndRsp!.deadHeroes);
    }

    [Fact]
    public void Anybody_may_watch_the_newest_battles_of_a_player_and_those_that_are_held()
    {
        var (ada, bob) = (Player(), Player("bob"));
        var battles = new List<long>();
        // Defeats give their food back. Thirty-three victories would cost 132 food, more than a
        // new player has.
        for (var i = 0; i < 33; i++)
        {
            var outcome = new MsgCombatEndReq { battleId = ada.SetUp("C1_E1").battleId, result = CombatResult.CombatResult_Defeat };
            // The scene carries the battle's index, so that a replay can be recognised when it is
            // read back.
            outcome.replayData = new() { header = new() { scene = $"field {i}" } };
            ada.Finish(outcome);
            battles.Add(outcome.battleId);
            // The first battle is held while it is still kept. By the end of the loop it would
            // otherwise have been pushed out.
            if (i == 0) Assert.True(Look(ada, player => Quarnel.Realm.Recordings.Hold(player.Turn, outcome.battleId)));
        }
        // Battles 3 to 32 are the thirty newest. Battle 0 is older and is there only because it is
        // held, whereas battle 2 is gone.
        foreach (var i in new[] { 0, 3, 32 })
        {
            var replay = bob.Ask<MsgCombatReplayRsp>(MSG_COMBAT_REPLAY_REQ, Watch(i));
            Assert.Equal(($"field {i}", ada.Id, "ada", ReplayMode.RM_HistoryReplay), (replay.replayData.header!.scene, replay.ownerId, replay.ownerName, replay.replayMode));
        }
        Assert.Equal(ErrorCode.BATTLE_NOT_EXIST, bob.AskInVain(MSG_COMBAT_REPLAY_REQ, Watch(2)));

        MsgCombatReplayReq Watch(int index) => new() { battleId = battles[index], replayMode = ReplayMode.RM_HistoryReplay };
    }

    [Fact]
    public void Every_stop_of_the_road_can_be_fought_over()
    {
        var client = Player();
        var tiers = DesignSheets.Get("CampaignTierInfo").Rows;
        // Experience, food and a record of 90 for each tier remove the usual barriers, so a
        // refusal below points to the stop itself.
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, 1_000_000);
            player.Earn(GameThing.GameFoodCurrency, 100_000);
            player.Data.campaignHistory.AddRange(tiers.Select(row => new CampaignRecord { name = $"{row["Name"]}_Tier{row["Tier"]}", score = 90 }));
        });
        // All tiers already have a victory here, so only those that may be fought again are tried.
        foreach (var row in tiers.Where(row => row.Bool("Rechallenge")))
        {
            var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Stop(row["Name"], row.Int("Tier")));
            // The row is passed as the message, so a failure tells which stop and tier is at
            // fault.
            Assert.True(battle.scene != "" && battle.configuredHeros.TrueForAll(enemy => enemy.memHero!.level > 0 && enemy.memHero.star is > 0 and <= 5), row.ToString());
            Assert.NotEmpty(client.Finish(battle, CombatResult.CombatResult_Victory, 90)[0].body!.combatEndRsp!.rewards);
        }
    }

    /// <summary>
    /// This neither starts the battle nor sends anything. The end is accepted only if the caller
    /// has started the battle first.
    /// </summary>
    static MsgCombatEndReq Won(MsgCombatInitRsp battle) => new() { battleId = battle.battleId, result = CombatResult.CombatResult_Victory, score = 90 };
}
