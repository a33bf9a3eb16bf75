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
        Assert.Equal(ErrorCode.CAMPAIGN_PRE_NODE_NOT_ALLOW, client.AskInVain(MSG_COMBAT_INIT_REQ, Stop("C1_E2")));
        var battle = client.SetUp("C1_E1");
        Assert.Equal(("C1_E1", 1, "field_meadow"), (battle.campaignName, battle.campaignTier, battle.scene));
        Assert.Equal(6, battle.playerHeroes.Count);
        Assert.NotEmpty(battle.configuredHeros);
        var fighters = battle.playerHeroes.Concat(battle.configuredHeros).ToList();
        Assert.Equal(fighters.Count, fighters.Select(fighter => fighter.heroId).Distinct().Count());
        Assert.All(fighters, fighter => Assert.Contains(fighter.abilities, ability => ability is { slot: 1, ability.Length: > 0, level: > 0 }));

        var replies = client.Finish(battle, CombatResult.CombatResult_Victory, score: 70);
        Assert.Equal([MSG_COMBAT_END_RSP, MSG_GAME_DATA_UPDATE_NTY], replies.Take(2).Select(reply => reply.header.id));
        var (report, purse) = (replies[0].body!.combatEndRsp!, replies[1].body!.gameDataUpdateNty!.data);
        Assert.Equal(("C1_E1_Tier1", 70, 1), (report.record!.name, report.record.score, report.record.playCount));
        Assert.True(report.firstTimeVictory);
        Assert.Equal("ChestBronzeKey", Assert.Single(report.rewardsFirstConquering).key);
        Assert.Contains(report.rewards, reward => reward is { thing: GameThing.GameExp, count: 14 });
        Assert.All(report.resultHeroes, hero => Assert.Equal(16, hero.hero.exp));
        Assert.Equal(14, purse.exp);
        Assert.Equal(60 - 4, purse.resource[(int)ResourceType.ResFoodCurrency]);
        Assert.Contains(replies, reply => reply.body!.itemUpdate is { id: "ChestBronzeKey", count: 2 });
        client.SetUp("C1_E2");
    }

    [Fact]
    public void A_worse_score_does_not_replace_a_better_one()
    {
        var client = Player();
        foreach (var (score, kept) in new[] { (40, 40), (90, 90), (70, 90) })
            Assert.Equal(kept, client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, score)[0].body!.combatEndRsp!.record!.score);
        Assert.Equal(3, client.Load().campaignHistory[0].playCount);
    }

    [Theory]
    [InlineData("lost")]
    [InlineData("left, and told at the next start")]
    public void A_battle_that_is_not_won_gives_its_food_back(string end)
    {
        var client = Player();
        var battle = client.SetUp("C1_E1");
        if (end == "lost") client.Finish(battle, CombatResult.CombatResult_Defeat);
        else client.Send(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq { incompleteBattle = new() { battleId = battle.battleId } }));
        var data = client.Load();
        Assert.Equal(60, data.resources[(int)ResourceType.ResFoodCurrency]);
        Assert.Equal(0, data.campaignHistory[0].score);
        Assert.Equal(ErrorCode.BATTLE_NOT_EXIST, client.AskInVain(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battle.battleId }));
    }

    [Fact]
    public void Nobody_goes_out_hungry_and_food_grows_again()
    {
        var client = Player();
        for (var i = 0; i < 15; i++) client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, 40);
        while (client.Load().resources[(int)ResourceType.ResFoodCurrency] >= 4) client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, 40);
        Assert.Equal(ErrorCode.NOT_ENOUGH_FOOD, client.AskInVain(MSG_COMBAT_INIT_REQ, Stop("C1_E1")));
        var before = client.Load();
        Wait(TimeSpan.FromSeconds(4 * 300 + 100));
        var after = client.Load();
        Assert.Equal(before.resources[(int)ResourceType.ResFoodCurrency] + 4, after.resources[(int)ResourceType.ResFoodCurrency]);
        Assert.Equal(before.foodProductTime + 4 * 300, after.foodProductTime);
        client.SetUp("C1_E1");
    }

    [Fact]
    public void A_saved_team_goes_into_the_battle_that_is_asked_for_in_the_same_set()
    {
        var client = Player();
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Campaign };
        team.heroes.Add(new() { unitId = "Hero_Brann", row = 2, column = 1, hasValidPos = true });
        team.heroes.Add(new() { unitId = "Troop_Boar" });
        var replies = client.Send(MsgProto.Of(MSG_SAVE_BATTLE_TEAM_REQ, new MsgSaveBattleTeamReq { team = team }), MsgProto.Of(MSG_COMBAT_INIT_REQ, Stop("C1_E1")));
        Assert.Equal("MSG_SAVE_BATTLE_TEAM_REQ", replies[0].body!.preCalcRsp!.id);
        Assert.Equal([("Hero_Brann", 2, 1), ("Troop_Boar", 0, 0)], replies[1].body!.combatInitRsp!.playerHeroes.Select(hero => (hero.memHero!.id, hero.row, hero.column)));
    }

    [Fact]
    public void Two_programs_of_one_player_fight_at_the_same_time()
    {
        var (one, other) = (Player(), Player());
        var (first, second) = (one.SetUp("C1_E1"), other.SetUp("C1_E1"));
        one.Finish(first, CombatResult.CombatResult_Victory, 40);
        Assert.Equal(2, other.Finish(second, CombatResult.CombatResult_Victory, 90)[0].body!.combatEndRsp!.record!.playCount);
    }

    [Fact]
    public void Every_stop_of_the_road_can_be_fought_over()
    {
        var client = Player();
        var tiers = DesignSheets.Get("CampaignTierInfo").Rows;
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, 1_000_000);
            player.Earn(GameThing.GameFoodCurrency, 100_000);
            player.Data.campaignHistory.AddRange(tiers.Select(row => new CampaignRecord { name = $"{row["Name"]}_Tier{row["Tier"]}", score = 90 }));
        });
        foreach (var row in tiers.Where(row => row.Bool("Rechallenge")))
        {
            var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Stop(row["Name"], row.Int("Tier")));
            Assert.True(battle.scene != "" && battle.configuredHeros.TrueForAll(enemy => enemy.memHero!.level > 0 && enemy.memHero.star is > 0 and <= 5), row.ToString());
            Assert.NotEmpty(client.Finish(battle, CombatResult.CombatResult_Victory, 90)[0].body!.combatEndRsp!.rewards);
        }
    }
}
