/*
 * Checks that a turn changes other players, shared records and rooms as one whole or not at all,
 * and that those concerned hear of it once. The tests change the realm directly through
 * Realm.Change, then let a client send a request: its own answer comes first in the replies, and
 * waiting news follows. A single reply from Look therefore means that no news is left. Other tests
 * open a second realm on the same file, or check that letters and stocks pay out no more than they
 * hold.
 */
using Quarnel.Realm;
using static net.quarnel.proto.GameThing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>What one turn does to other players and to records of all, and how they hear of it.</summary>
public sealed class SharingTests : RealmTest
{
    /// <summary>
    /// A kind of record that only these tests use, with a plain number and a list of messages, so
    /// that both must survive storing.
    /// </summary>
    sealed class Well
    {
        public int Coins;
        public List<MemHero> Keepers = [];
    }

    [Fact]
    public void News_for_one_who_is_away_comes_once_after_his_next_reply_with_the_numbers_of_that_moment()
    {
        var (ada, bob) = (Player(), Player("bob"));
        var gems = bob.Load().gemCurrency;
        for (var i = 0; i < 2; i++) Realm.Change(ada.Id, turn => turn.Other(bob.Id).Give(GameGemCurrency, 5));
        Realm.Change(ada.Id, turn => turn.Other(bob.Id).Push(MSG_RATE_APP_RSP, new MsgRateAppRsp { id = "please" }));
        // The realm restarts before Bob has sent anything, so his news must have been kept in the
        // file.
        Restart();

        var replies = bob.Send(MsgProto.Of(MSG_UNLCOK_TEAM_PRESET_REQ, new MsgUnlockPresetTeamReq()));
        // Two gifts make one data update. Its numbers are taken after his own request: 10 gems
        // from the gifts, less 100 for the preset.
        Assert.Equal([MSG_UNLCOK_TEAM_PRESET_RSP, MSG_GAME_DATA_UPDATE_NTY, MSG_RATE_APP_RSP, MSG_SALE_PROMOTION_UPDATE_RSP],
            replies.Select(reply => reply.header.id));
        Assert.Equal(gems + 10 - 100, replies[1].body!.gameDataUpdateNty!.data.gemCurrency);
        Assert.Single(Look(bob));
        Assert.Single(Look(ada));
    }

    [Fact]
    public void News_follows_a_refusal_too_but_not_the_data_that_holds_it_all()
    {
        var client = Player();
        Realm.Change(client.Id, turn => turn.Player.Give(GameHero, 1, "Hero_Kesh"));
        var replies = client.Send(MsgProto.Of(MSG_QUEST_COMMIT_REQ, new MsgQuestCommitReq { questId = "none" }));
        Assert.Equal([MSG_PRE_CALC_RSP, MSG_HERO_SUMMON_RSP], replies.Select(reply => reply.header.id));

        Realm.Change(client.Id, turn => turn.Player.Give(GameHero, 1, "Hero_Liss"));
        // The full data already holds the new hero, so the news of her is dropped, and the next
        // request shows that it is not merely late.
        Assert.DoesNotContain(client.Send(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq())), reply => reply.header.id == MSG_HERO_SUMMON_RSP);
        Assert.Single(Look(client));
    }

    [Theory]
    [InlineData("refused")]
    [InlineData("killed")]
    public void A_change_to_two_players_that_does_not_reach_its_end_leaves_everything_as_it_was(string end)
    {
        var (ada, bob) = (Player(), Player("bob"));
        var before = (ada.Load().gemCurrency, bob.Load().gemCurrency);
        var remains = File + ".killed";
        Assert.Throws<Refusal>(() => Realm.Change(ada.Id, turn =>
        {
            turn.Player.Pay(GameGemCurrency, 10);
            turn.Other(bob.Id).Give(GameGemCurrency, 10);
            Post.Send(turn.Other(bob.Id), "title", "text");
            turn.Shared.Thing<Well>("town").Coins++;
            Rooms.Announce(turn, Rooms.World(1), "A gift!");
            // Brings the unfinished change to the file before the copies are taken. SQLite passes
            // over what its -wal file holds without a commit, which is why a realm opened on the
            // copies must show the old state.
            turn.Save();
            foreach (var ending in new[] { "", "-wal" }) System.IO.File.Copy(File + ending, remains + ending);
            // Both cases end here. "refused" goes on with the same realm and so tests its
            // rollback; "killed" swaps the copies in first.
            throw new Refusal(ErrorCode.SYSTEM);
        }));
        // What lies on the disk in the middle of the change is what a kill would leave.
        if (end == "killed") Restart(() => Array.ForEach(["", "-wal"], ending => System.IO.File.Move(remains + ending, File + ending, overwrite: true)));

        Assert.Single(Look(bob));
        Assert.Equal(before, (ada.Load().gemCurrency, bob.Load().gemCurrency));
        Assert.DoesNotContain(bob.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails, mail => mail.title == "title");
        Assert.Empty(Look(ada, player => player.Turn.Shared.All<Well>()));
        Assert.Empty(Look(ada, player => Rooms.Read(player.Turn.Records, Rooms.World(1))));
    }

    [Fact]
    public void Two_programs_on_one_file_work_on_the_same_shared_records_and_hear_the_same_notices()
    {
        var (ada, bob) = (Player(), Player("bob"));
        using var other = Open();
        Realm.Change(ada.Id, turn =>
        {
            turn.Shared.Thing<Well>("town").Keepers.Add(turn.Player.Unit("Hero_Maren"));
            turn.Shared.Thing<Well>("dry").Coins = 1;
            // Left at its defaults, so it must not be stored. With "dry" dropped by the other
            // realm, "town" is the single well below.
            turn.Shared.Thing<Well>("only looked at");
            Rooms.Announce(turn, Rooms.Alliance(7), "first");
        });
        other.Change(bob.Id, turn =>
        {
            turn.Shared.Thing<Well>("town").Coins += 3;
            turn.Shared.Drop<Well>("dry");
            Rooms.Announce(turn, Rooms.Alliance(8), "elsewhere");
            Rooms.Announce(turn, Rooms.Alliance(7), "second");
        });
        var well = Assert.Single(Look(ada, player => player.Turn.Shared.All<Well>()));
        Assert.Equal((3, "Hero_Maren"), (well.Coins, well.Keepers.Single().id));
        var lines = Look(ada, player => Rooms.Read(player.Turn.Records, Rooms.Alliance(7)));
        // Both lines name the sender 100 although turns of two players wrote them, and the line
        // for alliance 8 stays out.
        Assert.Equal([("100", "first"), ("100", "second")], lines.Select(line => (line.Sender, line.Text)));
    }

    [Theory]
    [InlineData(MailOp.MAIL_CLAIM)]
    [InlineData(MailOp.MAIL_DELETE)]
    public void What_lies_in_a_letter_is_paid_once(MailOp how)
    {
        var client = Player();
        var gems = client.Load().gemCurrency;
        Change(client, player => Post.Send(player, "title", "text", [Loot.Thing(GameGemCurrency, 50)]));
        var start = client.Send(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq()));
        Assert.True(start.Single(reply => reply.header.id == MSG_GAME_DATA_UPDATE_NTY).body!.gameDataUpdateNty!.data.newMail);

        var request = new MsgMailOpReq { mailId = client.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails[0].mailId, op = how };
        // Reply 0 answers the request and reply 1 brings the new balance. Deleting the letter pays
        // just as claiming does.
        Assert.Equal(gems + 50, client.Send(MsgProto.Of(MSG_MAIL_OP_REQ, request))[1].body!.gameDataUpdateNty!.data.gemCurrency);
        // The same letter again. The answer does not matter, so it is not looked at; the balance
        // must stay.
        client.Send(MsgProto.Of(MSG_MAIL_OP_REQ, request));
        Assert.Equal(gems + 50, client.Load().gemCurrency);
    }

    [Theory]
    [InlineData(GameGoldCurrency, "", MSG_GAME_DATA_UPDATE_NTY)]
    [InlineData(GameVipPoints, "", MSG_GAME_DATA_UPDATE_NTY)]
    [InlineData(GameItem, "RaidTicket", MSG_ITEM_UPDATE)]
    [InlineData(GameLoot, "C1_Purse", MSG_GAME_DATA_UPDATE_NTY)]
    [InlineData(GameHero, "Troop_Boar", MSG_HERO_SUMMON_RSP)]
    [InlineData(GameRuneGen, "Rune_Edge1", MSG_RUNE_UPDATE)]
    [InlineData(GameTacticsGen, "Tactic_Wall1", MSG_TACTICS_UPDATE)]
    [InlineData(GameArtifact, "Tool_Brann_Maul", MSG_ARTIFACT_CHANGE_NTY)]
    [InlineData(GamePortraitFrame, "2", MSG_PLAYER_PUSH_EVENT_NTY)]
    [InlineData(GamePlayerBuff, "FairWind", MSG_PLAYER_BUFFS_NTY)]
    public void What_is_given_comes_with_the_news_that_the_client_needs(GameThing kind, string key, MessageId news)
    {
        var client = Player();
        Realm.Change(client.Id, turn => turn.Player.Give(kind, 1, key));
        // Skip(1) leaves out the answer to Look's own request. Exactly one piece of news may
        // remain.
        Assert.Equal(news, Assert.Single(Look(client).Skip(1)).header.id);
    }

    [Theory]
    [InlineData(GameWarToken, "")]
    [InlineData(GameItem, "RaidTicket")]
    [InlineData(GameEventCurrency, "RaidTicket")]
    [InlineData(GameEventPoint, "")]
    public void No_more_is_taken_than_has_been_given(GameThing kind, string key) => Change(Player(), player =>
    {
        // Starts from zero, whatever a new player has, so that the counts below are exact.
        player.Take(kind, player.CountOf(kind, key), key);
        player.Give(kind, 5, key);
        // Each lot of 3 fits into 5, but both need 6. A refusal must take nothing: with the first
        // lot gone, the plain take of 3 below would fail on the 2 that were left.
        Assert.Throws<Refusal>(() => player.Take([Loot.Thing(kind, 3, key), Loot.Thing(kind, 3, key)]));
        Assert.Throws<Refusal>(() => player.Take(kind, -1, key));
        Assert.Throws<Refusal>(() => player.Give(kind, -1, key));
        player.Take(kind, 3, key);
        Assert.Equal(2, player.CountOf(kind, key));
        // 2 + int.MaxValue would wrap round to a negative count; it must stay above 2.
        player.Give(kind, int.MaxValue, key);
        Assert.True(player.CountOf(kind, key) > 2);
    });

    static List<MsgProto> Look(GameClient client) => client.Send(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ));
}
