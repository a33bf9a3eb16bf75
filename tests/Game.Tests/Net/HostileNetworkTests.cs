/*
 * Sends 3000 name requests through a HostileNetwork and checks that each is answered exactly once,
 * by its name or by an error. Ids are running numbers, and a refused one carries "bad" in front,
 * so both kinds of answer can be put together and compared with the full range.
 */
namespace Quarnel.Tests;

public sealed class HostileNetworkTests : NetTest
{
    const int REQUESTS = 3000;
    const string REFUSED = "bad";

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_the_network_does_each_request_is_answered_once(int seed)
    {
        var network = new HostileNetwork(Realm.Answer, seed);
        var chance = new Random(seed);
        Realm.Answers[MessageId.MSG_ID_NAME_MAPPING_REQ] = body => AnswerFor(body!.idNameMappingReq!.userIds[0], chance);
        QNetworkClient.Init(false, true, manualTimeout: 2, maxRetryCount: 1000, maxRetryTimeout: 1e6f, minRetryWindow: 1, retryWindowWait: 0.3f, false, 5, 0.1f, true, true, 200);
        Client.LogEnabled = true;
        Login(key: "the account's key");
        // Set only after the login, which therefore goes over the undisturbed line.
        World.Http = network;

        var heard = HearNames();
        // The frame limit ends the loop if an answer is lost for good; the comparison below then
        // fails instead of the test hanging.
        for (var sent = 0; heard.Count + Errors.Count < REQUESTS && World.Time.Frame < 100_000;)
        {
            for (var few = chance.Next(3); few > 0 && sent < REQUESTS; few--) AskFor(chance.Next(20) == 0 ? $"{REFUSED}{sent++}" : $"{sent++}");
            network.Advance();
            Step();
        }

        // Cuts "MSG_EXCEPTION_RSP: ..." down to "bad17", which counts as 17 below. An error
        // without the word gives index -1 and throws, so no other error slips through.
        var answered = heard.Concat(Errors.Select(error => error[error.IndexOf(REFUSED, StringComparison.Ordinal)..]));
        Assert.Equal(Enumerable.Range(0, REQUESTS), answered.Select(id => int.Parse(id.Replace(REFUSED, ""))).Order());
        Assert.All(Errors, error => Assert.StartsWith("MSG_EXCEPTION_RSP: ", error));
        Assert.True(network.Exchanges > REQUESTS / 2, $"{network.Exchanges} exchanges");
        Assert.All(Realm.Secrets.Append("the account's key"), secret => Assert.DoesNotContain(secret, LogText));
        // Cut and unpacked replies are expected to leave such errors in the log.
        ForgetErrors("decompress");
    }

    /// <summary>
    /// Runs while the realm builds a reply. A batch that comes again gets its stored bytes and
    /// draws nothing from chance.
    /// </summary>
    static IEnumerable<MsgProto> AnswerFor(string id, Random chance)
    {
        if (chance.Next(10) == 0) yield return new() { header = new() { id = MessageId.MSG_COMBAT_INIT_REQ } };      // nobody expects this one back
        if (!id.StartsWith(REFUSED, StringComparison.Ordinal)) yield return Name(id);
        else yield return new()
        {
            header = new() { id = MessageId.MSG_EXCEPTION_RSP, err = ErrorCode.EXCEPTION },
            body = new() { exceptionRsp = new() { description = id } },
        };
    }
}
