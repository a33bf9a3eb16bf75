/*
 * Posts message sets to the realm through a test client and checks the exchange itself: reply
 * order, repeated and overtaking sets, refused sessions, unreadable bodies and the size of a
 * reply. Write turns messages into a body, Post sends that body as often as a test likes, and Read
 * opens the answer; Send does the whole round in one call. The tests judge an answer by its
 * messageIndex: 0 and up for an answered set, -1 for a body that is no message set, -2 for a
 * session that does not hold.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class ExchangeTests : RealmTest
{
    [Fact]
    public void The_start_of_the_game_is_answered_in_its_order()
    {
        var client = Player();
        var replies = client.Send(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq { dataMask = -1 }));
        // One request draws eight replies, and the comparison is by position, so a reply that
        // moves fails here as surely as one that is missing.
        Assert.Equal([MSG_PLAYER_DATA_RSP, MSG_TUTORIAL_LESSON_UPDATE, MSG_FAVORITE_UNIT_RSP, MSG_GAME_DATA_UPDATE_NTY,
            MSG_FORTUNE_TELLER_SPIN_RSP, MSG_SALE_PROMOTION_UPDATE_RSP, MSG_PLAYER_PUSH_EVENT_NTY, MSG_MINI_EVENT_RSP], replies.Select(reply => reply.header.id));
        var data = replies[0].body!.playerDataRsp!;
        Assert.Equal("ada", data.name);
        Assert.Equal([UnitClass.HERO, UnitClass.TROOP], data.unitLists.Select(list => list.unit));
        Assert.Contains(client.Ask<MsgManorEnterRsp>(MSG_MANOR_ENTER_REQ).buildings, building => building is { type: BuildingType.BUILDING_MAP, isLock: false });
    }

    [Fact]
    public void A_message_set_that_comes_again_gets_the_same_reply_and_does_nothing_twice()
    {
        var client = Player();
        var body = client.Write(MsgProto.Of(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "Ada" }));
        Assert.Equal(client.Post(body), client.Post(body));
        // The body is written once and posted twice. Carried out twice, the second change of name
        // would be charged twice and fewer than 200 gems would be left.
        body = client.Write(MsgProto.Of(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "Ida" }));
        client.Post(body);
        client.Post(body);
        Assert.Equal(200, Data(client).gemCurrency);        // the second change costs, once
    }

    [Theory]
    [InlineData(23, 0)]
    [InlineData(25, -2)]
    public void Replies_are_kept_for_a_day_and_a_set_that_comes_again_later_does_nothing_twice(int hours, int replyIndex)
    {
        var client = Player();
        var body = client.Write(MsgProto.Of(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "Ada" }));
        client.Post(body);
        Wait(TimeSpan.FromHours(hours));
        Player("bob");
        Assert.Equal(replyIndex, GameClient.Read(client.Post(body)).messageIndex);
        Assert.Equal("Ada", Data(client).name);
    }

    [Fact]
    public void A_strangers_message_set_is_not_even_read()
    {
        var stranger = new GameClient(Realm.Answer);
        // The extra byte spoils a well-formed set. Getting -2 rather than the -1 of an unreadable
        // body shows that the session is judged before the body is read.
        byte[] unreadable = [.. stranger.Write(MsgProto.Of(MSG_MANOR_ENTER_REQ)), 0xFF];
        Assert.Equal(-2, GameClient.Read(stranger.Post(unreadable)).messageIndex);
    }

    [Fact]
    public void A_reply_ends_before_it_fills_the_memory()
    {
        var client = Player();
        // Plays a whole battle whose replay carries a text of the given length, then returns the
        // request that asks for that replay. Each call makes a new battle.
        MsgProto Watch(int length)
        {
            var battle = client.SetUp("C1_E1").battleId;
            client.Finish(new MsgCombatEndReq { battleId = battle, replayData = new() { header = new() { scene = new('x', length) } } });
            return MsgProto.Of(MSG_COMBAT_REPLAY_REQ, new MsgCombatReplayReq { battleId = battle });
        }
        // 3 << 20 is 3,145,728 letters. The battle was fought, yet its replay was not kept, so
        // asking for it gives the same error as an unknown battle.
        Assert.Equal(ErrorCode.BATTLE_NOT_EXIST, client.Send(Watch(3 << 20))[0].header.err);       // too long to be kept
        var watch = Watch(1 << 20);
        // Twenty requests for one replay of 1,048,576 letters would make a reply of over twenty
        // million. Eight are served, the other twelve get an error instead, and each request still
        // has its own reply.
        var replies = client.Send([.. Enumerable.Repeat(watch.body!.combatReplayReq!, 20).Select(static request => MsgProto.Of(MSG_COMBAT_REPLAY_REQ, request))]);
        Assert.Equal((20, 8), (replies.Count, replies.Count(static reply => reply.header.err == ErrorCode.NONE)));
    }

    [Fact]
    public void A_message_set_that_overtakes_another_is_asked_for_again()
    {
        var client = Player();
        // Both sets are written before either is posted, since the order of writing gives them the
        // indexes 0 and 1.
        var (first, second) = (client.Write(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ)), client.Write(MsgProto.Of(MSG_MANOR_ENTER_REQ)));
        // RETRY_REQUIRED must not be kept as the answer to the second set: the very same body has
        // to succeed once the first has arrived.
        Assert.Equal(ErrorCode.RETRY_REQUIRED, Assert.Single(GameClient.Read(client.Post(second)).messages).header.err);
        Assert.Equal(0, GameClient.Read(client.Post(first)).messageIndex);
        Assert.Equal(1, GameClient.Read(client.Post(second)).messageIndex);
    }

    [Fact]
    public void A_refused_message_changes_nothing_and_those_around_it_are_answered()
    {
        var client = Player();
        // Four messages bring three replies, because an id that is itself a response gets none.
        // The empty name is refused without undoing the good name before it or stopping the
        // message after it.
        var replies = client.Send(
            MsgProto.Of(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "Ada" }),
            MsgProto.Of(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "" }),
            MsgProto.Of(MSG_PRE_CALC_RSP),
            MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ));
        Assert.Equal([ErrorCode.NONE, ErrorCode.PLAYER_NAME_VALUE_INVAILD, ErrorCode.NONE], replies.Select(reply => reply.header.err));
        Assert.Equal("Ada", client.Load().name);
    }

    [Theory]
    [InlineData("")]
    [InlineData("0000")]
    [InlineData("another player's")]
    public void Only_the_player_s_own_session_opens_his_things(string session)
    {
        var (client, other) = (Player(), Player("bob"));
        // The third case is only a marker, replaced by bob's real session; the other two texts are
        // sent as they stand.
        client.Session = session == "another player's" ? other.Session : session;
        Assert.Equal(-2, GameClient.Read(client.Post(client.Write(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ)))).messageIndex);
    }

    [Fact]
    public void What_is_no_message_set_is_refused()
    {
        var client = Player();
        foreach (var body in new byte[][] { [], [1, 2, 3], [0x0A, 0x00], [0x08, 0x01] }) Assert.Equal(-1, GameClient.Read(client.Post(body)).messageIndex);
    }

    /// <summary>
    /// Sends a new set on each call, so it reads the player's present state and not a kept reply.
    /// </summary>
    static MsgPlayerDataRsp Data(GameClient client) =>
        GameClient.Read(client.Post(client.Write(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq())))).messages[0].body!.playerDataRsp!;
}
