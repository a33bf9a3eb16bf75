/*
 * Fights battles in dungeons through the real message sequence and checks price, rewards, tiers
 * and access. The local Player overload prepares a client who has come as far as a given stop,
 * Request names the dungeon, and Fight or End carry a battle through init, start and end with the
 * battle id from the first reply. Query and RecordOf read the dungeon records back, and PriceOf
 * measures what a try costs from the food before and after. Food and campaign progress are set
 * directly on the realm through Realm.Change.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class DungeonTests : RealmTest
{
    const int FOOD = 100;

    [Fact]
    public void The_first_try_is_free_and_each_further_one_costs_more_until_midnight()
    {
        var ada = Player("ada", "C2_E8");
        // The sequence is lazy, so the comparison itself fights the six battles one after another
        // and each price depends on those before it.
        Assert.Equal([0, 6, 8, 12, 20, 20], Enumerable.Range(0, 6).Select(_ => PriceOf(ada)));
        // Six fights leave tryTime at 3, so it is no plain count of fights; the price has stopped
        // rising by then too.
        Assert.Equal(3, RecordOf(ada).tryTime);
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(0, RecordOf(ada).tryTime);
        Assert.Equal([0, 6], Enumerable.Range(0, 2).Select(_ => PriceOf(ada)));
    }

    [Fact]
    public void A_lost_battle_pays_its_stages_and_a_won_one_opens_the_next_tier()
    {
        var ada = Player("ada", "C2_E8");
        // A defeat with score 2 still reaches stage 2 and pays two currency rewards, but the tier
        // stays at 1.
        var lost = Fight(ada, new() { result = CombatResult.CombatResult_Defeat, score = 2, progress = .6f });
        Assert.Equal((2, 0, 1), (lost.realmResult!.stage, lost.realmResult.previousStage, lost.dungeon!.tier));
        Assert.Equal(2, lost.rewards.Count(reward => reward.thing is GameThing.GameGoldCurrency or GameThing.GameGemCurrency));
        Assert.Empty(Fight(ada, new() { result = CombatResult.CombatResult_Retreat }).rewards);

        // previousStage is 2 from the lost battle, which the retreat in between did not disturb.
        // Winning with score 4 moves on to tier 2, where the stage starts from 0 again.
        var won = Fight(ada, new() { result = CombatResult.CombatResult_Victory, score = 4, progress = 1 });
        Assert.Equal((4, 2, 2, 0), (won.realmResult!.stage, won.realmResult.previousStage, won.dungeon!.tier, won.dungeon.stage));
        // The request still says goblins; the realm picks the battlefield of the tier now open.
        Assert.Equal("goblins2", ada.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Request("goblins")).realmId);
    }

    [Fact]
    public void Leaving_the_deploy_costs_nothing_and_a_closed_door_stays_closed()
    {
        var ada = Player("ada", "C2_E8");
        // Three battles are set up but never started. Neither the try nor the free entry may be
        // used up by this, so both are booked only after the init.
        for (var i = 0; i < 3; i++) ada.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Request("goblins"));
        Assert.Equal((0, 0L), (RecordOf(ada).tryTime, RecordOf(ada).freeUpdateTime));
        // At this stop teleport is still shut, and a name that does not exist gets the same
        // answer.
        Assert.Equal(DUNGEON_NOT_UNLOCKED, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request("teleport")));
        Assert.Equal(DUNGEON_NOT_UNLOCKED, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request("nowhere")));
    }

    [Fact]
    public void A_query_about_one_dungeon_is_answered_with_all_open_ones()
    {
        var ada = Player("ada", "C4_E5");
        Assert.Equal(["goblins", "teleport", "armored", "defendlord"], Query(ada, "goblins").Select(record => record.defId));
    }

    [Fact]
    public void A_spilled_cart_is_there_for_one_fight_and_half_an_hour()
    {
        var ada = Player("ada", "C2_E8");
        Cart();
        var field = ada.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Request("randomgoblins", BattleMode.BATTLE_MODE_RANDOM_DUNGEON));
        // No two robbers may stand on the same cell, so the number of distinct places equals the
        // number of robbers.
        Assert.Equal(field.configuredHeros.Count, field.configuredHeros.Select(robber => (robber.row, robber.column)).Distinct().Count());
        var report = End(ada, field, new() { result = CombatResult.CombatResult_Victory, progress = 1, duration = 40 });
        Assert.Equal(20 * 7, report.randomDungeonResult!.timeBonusGold);
        // The one fight has used the cart up. An empty id is tried as well, since it must not
        // match the state of having no cart.
        foreach (var id in (string[])["randomgoblins", ""])
            Assert.Equal(DUNGEON_NOT_TRIGGERED, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request(id, BattleMode.BATTLE_MODE_RANDOM_DUNGEON)));

        // A call to Cart need not bring one, so it is repeated until the update names an id; only
        // then does the wait of 31 minutes say anything about the half hour.
        Wait(TimeSpan.FromHours(5));
        while (ada.Ask<MsgRandomDungeonUpdateRsp>(MSG_RANDOM_DUNGEON_UPDATE_REQ).id is null) Cart();
        Wait(TimeSpan.FromMinutes(31));
        Assert.Equal(DUNGEON_NOT_TRIGGERED, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request("randomgoblins", BattleMode.BATTLE_MODE_RANDOM_DUNGEON)));

        void Cart() => Realm.Change(ada.Id, turn => SpilledCart.MayAppear(turn.Player, 2));
    }

    /// <summary>
    /// TakeWhile stops before the named stop, so that one itself is not yet won. A misspelt name
    /// would raise no error but mark the whole road as done. The experience is the sum of the first
    /// 24 levels.
    /// </summary>
    GameClient Player(string name, string stop)
    {
        var client = Player(name);
        Realm.Change(client.Id, turn =>
        {
            foreach (var row in Road.Stops.TakeWhile(row => row["Name"] != stop))
                turn.Player.Data.campaignHistory.Add(new() { name = Road.NameOf(row["Name"], 1), score = 90 });
            turn.Player.Earn(GameThing.GameExp, Design.Rows("LevelInfo").Take(24).Sum(row => row.Int("Xp To Next Level")));
        });
        return client;
    }

    static MsgCombatInitReq Request(string id, BattleMode mode = BattleMode.BATTLE_MODE_DUNGEON) => new() { mode = mode, dungeonId = id };

    static List<Dungeon> Query(GameClient client, string id)
    {
        var request = new MsgDungeonQueryReq();
        request.open.Add(id);
        return client.Ask<MsgDungeonNty>(MSG_DUNGEON_QUERY_REQ, request).dungeons;
    }

    /// <summary>
    /// Takes the first record, which relies on goblins heading the list of open dungeons.
    /// </summary>
    static Dungeon RecordOf(GameClient client) => Query(client, "goblins")[0];

    /// <summary>
    /// Adds 100 food first, so that even the dearest try of 20 can be paid, then loses a fight and
    /// returns the difference. This is the price only as long as the defeat pays no food and no
    /// time passes in between.
    /// </summary>
    int PriceOf(GameClient client)
    {
        Realm.Change(client.Id, turn => turn.Player.Earn(GameThing.GameFoodCurrency, FOOD));
        var before = FoodOf(client);
        Fight(client, new() { result = CombatResult.CombatResult_Defeat });
        return before - FoodOf(client);
    }

    /// <summary>
    /// Realm.Change takes an action here, so the amount is carried out through a captured variable.
    /// </summary>
    int FoodOf(GameClient client)
    {
        var food = 0;
        Realm.Change(client.Id, turn => food = turn.Player[GameThing.GameFoodCurrency]);
        return food;
    }

    static MsgCombatEndRsp Fight(GameClient client, MsgCombatEndReq outcome) =>
        End(client, client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Request("goblins")), outcome);

    /// <summary>
    /// Start must come before end, and both need the battle id that the init reply gave. The id is
    /// written into the outcome passed in, so each battle should get an object of its own.
    /// </summary>
    static MsgCombatEndRsp End(GameClient client, MsgCombatInitRsp field, MsgCombatEndReq outcome)
    {
        client.Ask<MsgCombatStartRsp>(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = field.battleId });
        outcome.battleId = field.battleId;
        return client.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, outcome);
    }
}
