/*
 * Checks how requests leave the client: how they are gathered into batches, when a batch is
 * packed, how long a dead server is tried and what happens to requests while the client is
 * stopped. The tests log in, hand requests to the client, step the game and read the sent bytes
 * back from Posts. DeadTransport replaces the working transport where no answer may come.
 */
namespace Quarnel.Tests;

public sealed class SendingTests : NetTest
{
    [Fact]
    public void What_is_asked_together_leaves_together()
    {
        Client.RequestServer(MessageId.MSG_MAIL_LIST_REQ, null);
        Expect("Try to request server with MSG_MAIL_LIST_REQ before login");
        Login();
        AskFor("a");
        AskFor("b");
        Step(3);
        AskFor("c");
        Step(3);
        var batches = Posts.Select(post => MsgSet.Open(post.Body).messages.Select(message => message.header!.messageIndex).ToArray());
        // The indexes run on from one batch to the next. They start at 0 with "a", so the request
        // refused before the login took none.
        Assert.Equal([[0, 1], [2]], batches);

        PlayerMessage.SendPvpUpdateReq();
        Step(3);
        Assert.NotNull(MsgSet.Open(Posts[^1].Body).messages[0].body);       // it has nothing to say, but other servers want its body
    }

    [Theory]
    [InlineData(1024, false)]
    [InlineData(1025, true)]
    public void Only_long_batches_are_packed(int length, bool isPacked)
    {
        Login();
        var text = "";
        // Measure sends a message with 900 letters and returns the size of all the rest. If that
        // were 60, the text for 1024 bytes would get 964 letters.
        var empty = Measure(text);
        Client.RequestServer(MessageId.MSG_MAIL_SEND_REQ, new() { mailSendReq = new() { toUserId = "", title = "", text = new('x', length - empty) } });
        Step(3);
        // The first byte tells a package from a bare set. A batch of 1024 bytes still goes bare,
        // one of 1025 is packed and keeps 1025 as its dataSize.
        Assert.Equal(isPacked, Posts[^1].Body[0] == 0x08);
        if (isPacked) Assert.Equal(length, QuarnelSerializer.Read<MsgSetPackage>(Posts[^1].Body).dataSize);
        else Assert.Equal(length, Posts[^1].Body.Length);

        int Measure(string filling)
        {
            // Long enough for all lengths to take as many bytes as in the real message.
            filling = new('x', 900);
            Client.RequestServer(MessageId.MSG_MAIL_SEND_REQ, new() { mailSendReq = new() { toUserId = "", title = "", text = filling } });
            Step(3);
            return Posts[^1].Body.Length - 900;
        }
    }

    /// <summary>
    /// Twelve refused posts have eleven waits of two seconds between them, 22 in all, which is
    /// close to 23. Four silent ones share 62 seconds, about 15 each.
    /// </summary>
    public static TheoryData<bool, int, float> DeadServers => new() { { true, 12, 23 }, { false, 4, 62 } };

    /// <summary>A server that refuses is asked every two seconds, one that is silent as soon as its time is over.</summary>
    [Theory]
    [MemberData(nameof(DeadServers))]
    public void A_dead_server_is_given_up_in_the_end(bool refuses, int posts, float seconds)
    {
        Login();
        // This must follow the login, which needs a server that answers. The transport adds to the
        // same Posts, so the count below works as in the other tests.
        World.Http = new DeadTransport(refuses, Posts);
        AskFor("a");
        // The loop ends with the first error, or after 100 seconds, so that a client that never
        // gives up fails the test instead of hanging it.
        var begin = Clock.RealNow;
        while (Errors.Count == 0 && Clock.RealNow < begin + 100) Step();
        Assert.Equal([$"MSG_ID_NAME_MAPPING_REQ: {(refuses ? "refused" : "timeout")}"], Errors);
        Assert.Equal(posts, Posts.Count);
        Assert.InRange(Clock.RealNow - begin, seconds - 1.5f, seconds + 1.5f);
    }

    [Fact]
    public void A_stopped_client_keeps_its_requests()
    {
        Login();
        Client.StopAllRequest(true);
        AskFor("a");
        Step(10);
        Assert.Empty(Posts);
        Client.StopAllRequest(false);
        Step(3);
        Assert.Single(Posts);
    }

    /// <summary>
    /// Refuses with a task that has already failed, or stays silent with one that never ends and
    /// doesn't heed the stop token either. The client therefore has to notice by its own clock that
    /// the time is over.
    /// </summary>
    sealed class DeadTransport(bool refuses, List<HttpRequest> posts) : IHttpTransport
    {
        public Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop)
        {
            posts.Add(request);
            return refuses ? Task.FromException<HttpReply>(new IOException("refused")) : new TaskCompletionSource<HttpReply>().Task;
        }
    }
}
