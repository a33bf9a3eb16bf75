/*
 * Checks how the client deals with the replies it gets: their order, the wait for the game,
 * damage, refusals, an ended session, failing handlers and unknown messages. The constructor
 * starts collecting the handled names in m_heard and then logs in. A test sets Answer to decide
 * what comes back for a post, sends requests and steps the game, then compares m_heard, Posts and
 * Errors.
 */
namespace Quarnel.Tests;

public sealed class ReplyTests : NetTest
{
    readonly List<string> m_heard;

    public ReplyTests()
    {
        m_heard = HearNames();
        Login();
    }

    [Fact]
    public void Replies_are_handled_in_the_servers_order()
    {
        // The first number of each reply is its place in the order. Reply 1 comes first and has to
        // wait; reply 0 then releases both, giving first, second, third. The last one carries 0
        // again, which is already handled, so "stale" must not be heard.
        var replies = new Queue<HttpReply>([Reply(1, Name("second"), Name("third")), Reply(0, Name("first")), Reply(0, Name("stale"))]);
        Answer = _ => replies.Dequeue();
        Ask(1);
        Assert.Empty(m_heard);
        Ask(2);
        Assert.Equal(["first", "second", "third"], m_heard);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nothing_is_handled_before_the_game_is_up()
    {
        Client.CanProcessResponse = false;
        AskFor("a");
        Step(5);
        Assert.Empty(m_heard);
        // No new request is made from here on, so "a" can only come from the reply that was held
        // back.
        Client.CanProcessResponse = true;
        Step(2);
        Assert.Equal(["a"], m_heard);
    }

    public static TheoryData<string, Func<HttpReply, HttpReply>> Damages => new()
    {
        { "cut short", reply => reply with { Body = reply.Body[..^3] } },
        { "not packed", reply => reply with { Body = QuarnelSerializer.ToBytes(MsgSet.Open(reply.Body)) } },
        { "an error page", _ => Page("<html>502</html>") },
        { "empty", _ => new(200, []) },
        { "more than memory should hold", _ => new(200, QuarnelSerializer.ToBytes(MsgSetPackage.Of(new byte[HttpCall.MOST_BYTES + 1]))) },
    };

    /// <summary>Without this, all later replies would wait for it for ever.</summary>
    [Theory]
    [MemberData(nameof(Damages), DisableDiscoveryEnumeration = true)]
    public void A_damaged_reply_is_asked_for_again(string what, Func<HttpReply, HttpReply> damage)
    {
        // Only the first post gets the damaged reply. For the repeated one the function returns
        // null and the name still arrives, so the damage costs one more post and nothing else.
        Answer = request => Posts.Count == 1 ? damage(Realm.Answer(request)!) : null;
        AskFor("a");
        Step(40);
        Expect("decompress");
        Assert.Equal(["a"], m_heard);
        Assert.True(Posts.Count == 2, what);
        // The repeated batch must be the same byte for byte, not built anew with other message
        // indexes.
        Assert.Equal(Posts[0].Body, Posts[1].Body);
    }

    [Fact]
    public void The_server_may_want_a_batch_again_five_times()
    {
        Answer = _ => Reply(0, Error(MessageId.MSG_ID_NAME_MAPPING_RSP, ErrorCode.RETRY_REQUIRED));
        AskFor("a");
        Step(40);
        Expect("RETRY_REQUIRED, retry max count");
        // One first post and five repetitions make six; then the client gives up.
        Assert.Equal(6, Posts.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_expired_session_stops_the_client()
    {
        Realm.Restart();
        AskFor("a");
        Step(3);
        AskFor("b");
        Step(10);
        // The post with "a" meets a realm that has restarted. After that "b" must not be sent at
        // all, so one post remains.
        Assert.Single(Posts);
    }

    [Fact]
    public void A_failing_handler_costs_the_rest_of_its_set_and_no_other()
    {
        // The second message has a header but no body, which makes its handler throw. "a" was
        // handled before it and stays, "lost" stands behind it in the same set and is dropped, and
        // the set with "b" is handled as usual.
        var replies = new Queue<HttpReply>([Reply(0, Name("a"), new() { header = new() { id = MessageId.MSG_MAIL_LIST_RSP } }, Name("lost")), Reply(1, Name("b"))]);
        Answer = _ => replies.Dequeue();
        Ask(2);
        Assert.Equal(["a", "b"], m_heard);
        Assert.StartsWith("MSG_MAIL_LIST_REQ: Exception in message processing: ", Assert.Single(Errors));
    }

    /// <summary>What no client knows may be anything: the player has to begin anew.</summary>
    [Fact]
    public void A_reply_from_another_version_is_told()
    {
        byte[] raw = [0x0a, 0x05, 0x0a, 0x03, 0x08, 0xff, 0x7f];        // a message with the id 16383
        // dataSize is the length before packing, so unpacking succeeds and the failure comes only
        // when the message itself is parsed.
        Answer = _ => new(200, QuarnelSerializer.ToBytes(new MsgSetPackage { type = 1, data = Lz4Block.Pack(raw), dataSize = raw.Length }));
        Ask(1);
        Expect(" -- ");
        Assert.StartsWith("MSG_MAIL_LIST_REQ: Exception in parsing protocol data: ", Assert.Single(Errors));
    }

    /// <summary>
    /// The steps after each request let it leave in a batch of its own, so that each round takes
    /// one reply from the queue.
    /// </summary>
    void Ask(int times)
    {
        for (var i = 0; i < times; i++)
        {
            QNetworkClient.Ask(MessageId.MSG_MAIL_LIST_REQ);
            Step(3);
        }
    }
}
