/*
 * Plays a stray's visit to a house from a member's side: wait until the phase opens, hurt him in
 * one lost battle, and find the reward in the post afterwards. Both tests take a player from
 * Member, read the current visit with Update and fight through Hurt, which names the battle by way
 * of Request. Update must be asked while the phase is open, since the campaign id is empty outside
 * it and the battle's names are built from it.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class HouseStrayTests : RealmTest
{
    [Fact]
    public void In_Stray_Week_one_comes_to_each_house_and_is_told_of_in_its_room()
    {
        var ada = Member("ada");
        Assert.Equal("", Update(ada).campaignId);
        while (Look(ada, Strays.Phase) == 0) Wait(TimeSpan.FromDays(1));
        var visit = Update(ada);
        Assert.Equal(("StrayHedge", 1), (visit.campaignId, visit.chapter));
        // The start time is part of the boss's id, so one that is 10,800 lower names another visit
        // than the present one. The battle is refused although campaign and encounter are right.
        Assert.Equal(MINI_BOSS_NOT_SPAWN, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request(ada, visit, visit.startTime - 10_800)));

        var (battle, end) = Hurt(ada, visit);
        var result = end.allianceMiniBossResult!;
        // The 5000 are just what Hurt adds to the casualty he began with, not the whole count
        // reported at the end.
        Assert.Equal((5000, 3), (result.damageDealt, result.lootDrops.Count));
        var record = ada.Ask<MsgWorldBossRecordRsp>(MSG_ALLIANCE_MINI_BOSS_SETUP_REQ, new MsgWorldBossRecordReq());
        // Only units whose id begins with Hero_ are kept as used. The next check makes sure that
        // the team had others too, or this filter would prove nothing.
        Assert.Equal(battle.playerHeroes.Select(fighter => fighter.memHero!.id).Where(unit => unit.StartsWith("Hero_")), record.usedUnits);
        Assert.True(record.usedUnits.Count < battle.playerHeroes.Count, "his troops come along again");
        var boards = ada.Ask<MsgWorldBossHistoryRsp>(MSG_ALLIANCE_MINI_RECORD_REQ, new MsgWorldBossHistoryReq { maxCount = 50 });
        Assert.Contains(boards.maxDamageHistory, row => row.userId == ada.Id && row.battleId == battle.battleId);

        Wait(TimeSpan.FromHours(2));
        Assert.Equal("", Update(ada).campaignId);
        Assert.Single(Look(ada, one => Post.BoxOf(one).mails.FindAll(mail => mail.title == "MINIEVENT/REWARD_MAIL_TITLE")));
        // A line of the room is split at its colons, and the fourth piece says what happened. One
        // visit leaves two lines, in this order.
        var lines = Look(ada, one => Rooms.Read(one.Turn.Records, Rooms.Alliance(one.Data.allianceId)).FindAll(line => line.Text.Contains(visit.campaignId)).ConvertAll(line => line.Text.Split(':')[3]));
        Assert.Equal(["trigger", "timeout"], lines);
    }

    /// <summary>Nobody but townsfolk is left who would look after him.</summary>
    [Fact]
    public void Whoever_has_hurt_him_and_moves_out_gets_his_letter()
    {
        var ada = Member("ada");
        while (Look(ada, Strays.Phase) == 0) Wait(TimeSpan.FromDays(1));
        Hurt(ada, Update(ada));
        Assert.Equal(NONE, ada.AskInVain(MSG_ALLIANCE_QUIT_REQ));
        // The other test finds the visit over after two hours, so five are well past its end, and
        // she has been outside the house since before it.
        Wait(TimeSpan.FromHours(5));
        ada.AskInVain(MSG_ALLIANCE_LEADER_BOARD_REQ);
        Assert.Single(Look(ada, one => Post.BoxOf(one).mails.FindAll(mail => mail.title == "MINIEVENT/REWARD_MAIL_TITLE")));
    }

    /// <summary>
    /// Sends the three requests of a battle in order, as start and end both need the battleId that
    /// the first reply brings.
    /// </summary>
    static (MsgCombatInitRsp Battle, MsgCombatEndRsp End) Hurt(GameClient client, MsgAllianceMiniBossUpdateRsp visit)
    {
        var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Request(client, visit, visit.startTime));
        client.Ask<MsgCombatStartRsp>(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battle.battleId });
        var outcome = new MsgCombatEndReq { battleId = battle.battleId, result = CombatResult.CombatResult_Defeat, replayData = new() { header = new() } };
        // Casualty counts on from the state at the beginning: if he came in with 300, 5300 is
        // reported and 5000 is new.
        outcome.heroStatus.Add(new() { heroId = "Boss_0001", hp = 1, causalty = battle.state[0].casualty + 5000, ownedBy = Team.TEAM_ENEMY });
        return (battle, client.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, outcome));
    }

    static MsgAllianceMiniBossUpdateRsp Update(GameClient client) => client.Ask<MsgAllianceMiniBossUpdateRsp>(MSG_ALLIANCE_MINI_UPDATE_REQ);

    /// <summary>
    /// The start is handed in apart from the visit so that a test can ask for a wrong one. The id
    /// has no separators: StrayHedge, house 7 and start 1000 give StrayHedge71000.
    /// </summary>
    static MsgCombatInitReq Request(GameClient client, MsgAllianceMiniBossUpdateRsp visit, long start) => new()
    {
        mode = BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS, campaignName = visit.campaignId, encounterName = "AllianceMini_" + visit.campaignId,
        allianceMiniBossId = $"{visit.campaignId}{visit.allianceId}{start}",
    };

    /// <summary>
    /// Admits him straight into the house, without request or application. The name must match
    /// exactly, for Find gives null otherwise.
    /// </summary>
    GameClient Member(string name)
    {
        var client = Player(name);
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(14));
            Houses.Admit(player.Turn, Houses.All(player.Turn).Find(house => house.Name == "Hedge Wardens")!, player.Id);
        });
        return client;
    }
}
