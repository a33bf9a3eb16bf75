/*
 * Follows battles against a boss whose wounds are shared by all players, from the first blow to
 * the letters after his end. Fighter prepares a player and Lead picks the hero who goes in; Start
 * opens a battle, End reports it through Outcome, and Hit does both at once. Splitting Start from
 * End lets a test move the clock or report twice in between. Waiting three hours brings the next
 * boss, which must start without the old one's damage or tries.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class WorldBossTests : RealmTest
{
    const string THORNBACK = "Boss_0001";
    /// <summary>
    /// Must equal the life the server gives the boss: it is compared with his record, and Outcome
    /// reckons the remaining life from it.
    /// </summary>
    const int HEALTH = 12_000_000;

    /// <summary>
    /// Holds no more than a scene, enough for the server to have a replay to keep. Each use builds
    /// a new set, so no two reports share one.
    /// </summary>
    static MsgCombatCommandSet RECORDING => new() { header = new() { scene = "field_meadow" } };

    [Fact]
    public void Two_players_wear_down_one_boss_and_stand_on_one_board()
    {
        var ada = Fighter("ada");
        var bert = Fighter("bert");
        var first = Hit(ada, 400_000);
        Assert.Equal(400_000, first.damageDealt);
        Assert.Equal(1, first.rank);

        var seen = bert.Ask<MsgWorldBossRecordRsp>(MSG_WORLDBOSS_RECORD_REQ, new MsgWorldBossRecordReq());
        var boss = Assert.Single(seen.enemyHeroes);
        // Bert has not struck yet, but already sees Ada's damage on the boss.
        Assert.Equal((THORNBACK, HEALTH, 400_000), (boss.heroId, boss.hp, boss.casualty));
        Hit(bert, 300_000);

        var boards = ada.Ask<MsgWorldBossHistoryRsp>(MSG_WORLDBOSS_HISTORY_REQ, new MsgWorldBossHistoryReq { maxCount = 50 });
        // 400,000 stands above 300,000. Take leaves room for further rows below these two.
        Assert.Equal([ada.Id, bert.Id], boards.totalDamageHistory.Take(2).Select(row => row.userId));
        Assert.True(boards.maxDamageHistory[0].battleId > 0);
    }

    [Fact]
    public void The_board_keeps_its_battles_until_the_boss_is_gone()
    {
        var ada = Fighter("ada");
        Hit(ada, 400_000);
        var best = ada.Ask<MsgWorldBossHistoryRsp>(MSG_WORLDBOSS_HISTORY_REQ, new MsgWorldBossHistoryReq { maxCount = 1 }).maxDamageHistory[0].battleId;
        // 31 later battles, each with its own recording, must not push out the replay that the
        // board points to.
        FightOnTheRoad(times: 31);
        Assert.NotNull(ada.Ask<MsgCombatReplayRsp>(MSG_COMBAT_REPLAY_REQ, new MsgCombatReplayReq { battleId = best }).replayData);
        Wait(TimeSpan.FromHours(3));
        Update(ada);
        // The old replay is asked for only after the next boss has been looked up and one more
        // battle has ended.
        FightOnTheRoad(times: 1);
        Assert.Equal(BATTLE_NOT_EXIST, ada.AskInVain(MSG_COMBAT_REPLAY_REQ, new MsgCombatReplayReq { battleId = best }));

        void FightOnTheRoad(int times)
        {
            for (var i = 0; i < times; i++)
                ada.Finish(new MsgCombatEndReq { battleId = ada.SetUp("C1_E1").battleId, result = CombatResult.CombatResult_Defeat, replayData = RECORDING });
        }
    }

    [Fact]
    public void A_battle_ends_once()
    {
        var ada = Fighter("ada");
        var battle = Start(ada);
        End(ada, battle, 1000);
        var gold = Look(ada, player => player[GameThing.GameGoldCurrency]);
        // Reports 5000 instead of 1000, so that a second count would show in the total as well as
        // in the gold.
        Assert.Equal(BATTLE_NOT_EXIST, ada.AskInVain(MSG_COMBAT_END_REQ, Outcome(battle, 5000)));
        Assert.Equal(gold, Look(ada, player => player[GameThing.GameGoldCurrency]));
        Assert.Equal(1000, ada.Ask<MsgWorldBossRecordRsp>(MSG_WORLDBOSS_RECORD_REQ, new MsgWorldBossRecordReq()).totalDamage);
    }

    [Fact]
    public void Nobody_fights_him_twice_and_each_try_costs_more()
    {
        var ada = Fighter("ada");
        Assert.Equal(8, FoodFor(ada, () => Hit(ada, 1000)));
        Assert.Equal(UNIT_USED_ALREADY, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request()));
        // Sorrel has already fought this boss, so another hero must lead the second try, which
        // costs 12 food instead of 8. The refused attempt in between is not counted, and the tries
        // stay at two.
        Lead(ada, "Hero_Maren");
        Assert.Equal(12, FoodFor(ada, () => Hit(ada, 1000)));
        Assert.Equal(2, ada.Ask<MsgWorldBossUpdateRsp>(MSG_WORLDBOSS_UPDATE_REQ, new MsgWorldBossUpdateReq { campaignId = "" }).tryCount);
    }

    [Fact]
    public void One_drop_of_those_offered_is_paid_once()
    {
        var ada = Fighter("ada");
        var drops = Hit(ada, 1000).lootDrops;
        Assert.Equal(3, drops.Count);
        var before = Owned();

        // A thing that was not among the drops is refused, and the refusal does not use up the
        // choice: the real drop is still paid next.
        Assert.Equal(INCOMPLETE_REQUEST, Choose(new() { thing = GameThing.GameGemCurrency, count = 99_999 }));
        Assert.Equal(NONE, Choose(drops[1]));
        Assert.Equal(INCOMPLETE_REQUEST, Choose(drops[1]));
        // Having taken one drop, the player cannot take another of the same battle either.
        Assert.Equal(INCOMPLETE_REQUEST, Choose(drops[0]));
        Assert.Equal(before + drops[1].count, Owned());

        // Counts whatever kind of thing the second drop is; a drop without a key is looked up
        // under an empty one.
        int Owned() => Look(ada, player => player.CountOf(drops[1].thing, drops[1].key ?? ""));
        ErrorCode Choose(GameThingInfo loot) => ada.AskInVain(MSG_WORLDBOSS_LOOT_REQUEST_REQ, new MsgWorldBossLootRequestReq { loot = loot });
    }

    [Fact]
    public void The_last_blow_counts_for_what_is_left_and_everybody_is_paid_by_letter_once()
    {
        var ada = Fighter("ada");
        var bert = Fighter("bert");
        // Leaves the boss 100,000 life, so of Bert's 700,000 only that much counts as dealt.
        Hit(ada, HEALTH - 100_000);
        var last = Hit(bert, 700_000);
        Assert.Equal(100_000, last.damageDealt);
        Assert.Equal(10_000, last.progress);

        Assert.Equal("", Update(ada).campaignId);
        Assert.Equal(WORLDBOSS_NOT_EXIST, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request()));
        Wait(TimeSpan.FromHours(3));
        Assert.Equal("ClinkerRelit", Update(bert).campaignId);
        foreach (var player in new[] { ada, bert })
        {
            // Both were in the fight, so each gets one letter, not only the one who struck last.
            var letter = Assert.Single(Look(player, one => Post.BoxOf(one).mails.FindAll(mail => mail.title == "WORLDBOSS/REWARD_MAIL_TITLE")));
            Assert.NotEmpty(letter.attachments);
        }
        // Takes the fourth piece, split at colons, of each boss line in the world room: the first
        // boss comes, falls, and the next one comes.
        var lines = Look(ada, one => Rooms.Read(one.Turn.Records, Rooms.World(1)).FindAll(line => line.Text.StartsWith("<worldboss")).ConvertAll(line => line.Text.Split(':')[3]));
        Assert.Equal(["trigger", "success", "trigger"], lines);
    }

    [Fact]
    public void A_battle_that_outlasts_the_boss_does_nothing_to_the_next_one()
    {
        var ada = Fighter("ada");
        var battle = Start(ada);
        Wait(TimeSpan.FromHours(3));
        // The late battle still pays its damage and its three drops, but the record read
        // afterwards shows the new boss unhurt and no tries made.
        var result = End(ada, battle, 50_000);
        Assert.Equal((50_000, 3), (result.damageDealt, result.lootDrops.Count));
        var record = ada.Ask<MsgWorldBossRecordRsp>(MSG_WORLDBOSS_RECORD_REQ, new MsgWorldBossRecordReq());
        Assert.Equal((0, 0, 0), (Update(ada).tryCount, record.totalDamage, record.enemyHeroes[0].casualty));
    }

    static MsgWorldBossUpdateRsp Update(GameClient client) =>
        client.Ask<MsgWorldBossUpdateRsp>(MSG_WORLDBOSS_UPDATE_REQ, new MsgWorldBossUpdateReq { campaignId = "" });

    static MsgCombatInitReq Request() => new() { mode = BattleMode.BATTLE_MODE_WORLDBOSS, campaignName = "Thornback", encounterName = "WorldBoss_Thornback" };

    static MsgCombatInitRsp Start(GameClient client)
    {
        var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Request());
        client.Ask<MsgCombatStartRsp>(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battle.battleId });
        return battle;
    }

    static MsgWorldBossCampaignResultRsp Hit(GameClient client, int damage) => End(client, Start(client), damage);

    /// <summary>The client tells all that the boss lacks, his earlier wounds too.</summary>
    static MsgCombatEndReq Outcome(MsgCombatInitRsp battle, int damage)
    {
        // Adds this battle's damage to the wounds the boss had when it began. For Bert's last blow
        // that is 11,900,000 + 700,000 = 12,600,000, more than his whole life, so the life left is
        // held at 0.
        var lost = battle.state[0].casualty + damage;
        var outcome = new MsgCombatEndReq { battleId = battle.battleId, result = CombatResult.CombatResult_Defeat, replayData = RECORDING };
        outcome.heroStatus.Add(new() { heroId = THORNBACK, hp = Math.Max(0, HEALTH - lost), causalty = lost, ownedBy = Team.TEAM_ENEMY });
        return outcome;
    }

    /// <summary>
    /// Expects a boss result in the answer, so it suits only battles opened through Request.
    /// </summary>
    static MsgWorldBossCampaignResultRsp End(GameClient client, MsgCombatInitRsp battle, int damage) =>
        client.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, Outcome(battle, damage)).worldBossCampaignResult!;

    /// <summary>
    /// Gives what the deed cost as a positive number: 200 before and 192 after make 8.
    /// </summary>
    int FoodFor(GameClient client, Action deed)
    {
        int Food() => Look(client, player => player[GameThing.GameFoodCurrency]);
        var before = Food();
        deed();
        return before - Food();
    }

    /// <summary>He is there from the hour on, with Thornback.</summary>
    GameClient Fighter(string name)
    {
        var client = Player(name);
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(14));
            player.Earn(GameThing.GameFoodCurrency, 200);
            // Maren is the second hero for tests that fight the same boss again, as a hero cannot
            // go in twice.
            player.Give(GameThing.GameHero, 1, "Hero_Maren");
        });
        Lead(client, "Hero_Sorrel");
        return client;
    }

    void Lead(GameClient client, string hero) => Change(client, player =>
    {
        // Clears the earlier boss team first, so that exactly one remains and the server cannot
        // pick the hero already used.
        player.Data.battleTeam.RemoveAll(team => team.type == BattleTeamType.BattleTeam_WorldBoss);
        // The second name matches the campaign named in Request, which ties this team to that
        // boss.
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_WorldBoss, secondaryType = "Thornback" };
        team.heroes.Add(new() { unitId = hero });
        player.Data.battleTeam.Add(team);
    });
}
