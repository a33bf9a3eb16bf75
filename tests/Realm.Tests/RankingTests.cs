/*
 * Checks the boards that rank players, through the same requests a client would send. Ask fetches
 * one board, and the tests look at whether it is filled, what it costs to build, how results are
 * ordered and what the weekly letter brings. Results are written straight into the realm by Change
 * and then read back as rows, while Wait moves the clock to the day when letters go out.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;
using static net.quarnel.proto.PlayerRankType;

namespace Quarnel.Tests;

public sealed class RankingTests : RealmTest
{
    const int HALF_A_TOWN = 5_000_000;      // bytes; one company after the other

    [Theory]
    [InlineData(PRT_POWER)]
    [InlineData(PRT_ROL)]
    [InlineData(PRT_SC)]
    [InlineData(PRT_CAMPAIGN)]
    [InlineData(PRT_RANDOMDUNGEON)]
    public void Every_ranking_is_full_and_its_players_have_names(PlayerRankType type)
    {
        var client = Player();
        var ranking = Ask(client, type).rank;
        // One player may hold several rows, so ids are made distinct before their names are asked
        // for; each must then come back with a name.
        Assert.True(ranking.Count >= 20);
        var ids = ranking.ConvertAll(row => row.userid).Distinct().ToList();
        var names = new MsgIdNameMappingReq();
        names.userIds.AddRange(ids);
        Assert.Equal(ids.Count, client.Ask<MsgIdNameMappingRsp>(MSG_ID_NAME_MAPPING_REQ, names).idnames.Count);
    }

    /// <summary>Whoever looks first must not have to wait until a whole town has been thought up.</summary>
    [Fact]
    public void In_a_new_realm_no_board_is_much_work()
    {
        using var realm = new RealmService(seed: 3);
        // The reading ahead is waited for, so its work is done before any board is measured.
        realm.ReadRobotsAhead().Wait();     // as after each start
        var client = new GameClient(realm.Answer);
        client.Register();
        client.Load();
        realm.Change(client.Id, static turn => turn.Player.Data.campaignHistory.AddRange(
            Design.Rows("CampaignInfo").Select(static stop => new CampaignRecord { name = Road.NameOf(stop["Name"], 1), score = 90 })));
        foreach (var type in Enum.GetValues<PlayerRankType>()) AssertLittle(() => Ask(client, type));
        foreach (var type in Enum.GetValues<PvpLeaderboardType>())
            AssertLittle(() => client.Ask<MsgPvpLeaderBoardRsp>(MSG_PVP_LEADER_BOARD_REQ, new MsgPvpLeaderBoardReq { type = type }));
        foreach (var chapter in (int[])[1, 2, 3, 4, 5])
            AssertLittle(() => client.Ask<MsgCombatOpponentListRsp>(MSG_COMBAT_OPPONENT_LIST_REQ, new MsgCombatOpponentListReq { isGetCurrent = true, pvpChapter = chapter }));

        static void AssertLittle(Action look)
        {
            // The counter covers only this thread. That suffices because the client calls
            // realm.Answer directly, and work done on other threads would not show up. Each board
            // is measured by itself, so one costly board cannot hide among cheap ones.
            var before = GC.GetAllocatedBytesForCurrentThread();
            look();
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, HALF_A_TOWN);
        }
    }

    [Fact]
    public void Only_the_best_result_counts_and_the_faster_of_equals_stands_higher()
    {
        var (ada, bert) = (Player(), Player("bert"));
        void Climb(GameClient client, int floor, int seconds) => Change(client, player => Rankings.Note(player, Rankings.STAIR, floor, seconds));
        Climb(ada, 99, 70);
        Climb(bert, 99, 60);
        // A lower floor does not replace a higher one, however fast it was: 99 in 70 seconds
        // stays, 98 in 10 is dropped. Bert reached 99 in 60 and so stands first.
        Climb(ada, 98, 10);
        var first = Ask(ada, PRT_SC).rank;
        Assert.Equal([bert.Id, ada.Id], first.Take(2).Select(row => row.userid));
        Assert.Equal((99, 70, 0L), (first[1].scRank!.scMaxTier, first[1].scRank!.scBattleTime, first[1].scRank!.scBattleId));
    }

    [Fact]
    public void Each_Monday_the_strongest_get_a_letter()
    {
        var ada = Player();
        ada.Load();
        Change(ada, player =>
        {
            foreach (var hero in player.Heroes) hero.star = 5;
            foreach (var hero in player.Heroes) player.Train(hero, 10_000_000);
        });
        // FindIndex gives -1 for a player who is not on the board, which makes the place 0 and
        // fails the range below.
        var place = 1 + Ask(ada, PRT_POWER).rank.FindIndex(row => row.userid == ada.Id);
        Assert.InRange(place, 1, 10);
        var before = Letters(ada);
        // From Monday noon six days lead to Sunday, when no letter may have come; the seventh
        // reaches the next Monday and brings exactly one.
        Wait(TimeSpan.FromDays(6));
        Assert.Equal(before, Letters(ada));
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(before + 1, Letters(ada));
    }

    int Letters(GameClient client)
    {
        // Loads first, so that the count is taken after a start of the game, and counts only
        // letters with the ranking's title.
        client.Load();
        return Look(client, player => Post.BoxOf(player).mails.Count(mail => mail.title == "RANK/LETTER_TITLE"));
    }

    static MsgPlayerRankRsp Ask(GameClient client, PlayerRankType type) => client.Ask<MsgPlayerRankRsp>(MSG_PLAYER_RANK_REQ, new MsgPlayerRankReq { type = type });
}
