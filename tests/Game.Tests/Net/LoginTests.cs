/*
 * Tests how QNetworkClient.RequestLogin ends. Every end is recorded through onLogin as code,
 * message and data, so comparing the whole list also shows that it is told only once. The replies
 * are written out by hand through Answer, or withheld by a transport that never answers.
 */
namespace Quarnel.Tests;

public sealed class LoginTests : NetTest
{
    readonly List<(QNetworkClient.Error, string, string)> m_ends = [];

    public LoginTests() => Client.onLogin += (code, message, data) => m_ends.Add((code, message, data));

    /// <summary>
    /// Each row holds the reply and then the code, message and data expected for it. The id has to
    /// be a string, so the number 1 is refused even with "success". A result the client does not
    /// know, such as "full", becomes the message itself. The last row breaks off in the middle of
    /// the session.
    /// </summary>
    public static TheoryData<string, QNetworkClient.Error, string, string> Replies => new()
    {
        { """{"result":"success","id":"1","session":"s","version":""}""", QNetworkClient.Error.None, "", "" },
        { """{"result":"success","id":1,"session":"s","version":""}""", QNetworkClient.Error.Server, "Failed to get userid or session.", "" },
        { """{"result":"ban"}""", QNetworkClient.Error.Ban, "Account banned", "" },
        { """{"result":"conflict","data":"{}"}""", QNetworkClient.Error.Conflict, "Account conflict", "{}" },
        { """{"result":"full"}""", QNetworkClient.Error.Server, "full", "" },
        { """{"redirect":"http://other/game/"}""", QNetworkClient.Error.Redirect, "Redirect to \"http://other/game/\".", "" },
        { """["result"]""", QNetworkClient.Error.Server, "Invalid login response format.", "" },
        { """{"result":"success","session":"hidden""", QNetworkClient.Error.Server, "Failed to parse login response.", "" },
    };

    [Theory]
    [MemberData(nameof(Replies))]
    public void Each_answer_has_its_end(string reply, QNetworkClient.Error code, string message, string data)
    {
        QNetworkClient.Init(false, true, 15, 15, 20, 3, 2, false, 5, 0.1f, true, true, 1024);
        Answer = _ => Page(reply);
        Client.RequestLogin("anna", "", null, "editor", null, null, false);
        Step(3);
        Assert.Equal([(code, message, data)], m_ends);
        // A reply that cannot be parsed must not be copied into the log, since it may hold a
        // session.
        Assert.DoesNotContain("hidden", LogText);
        if (code == QNetworkClient.Error.Redirect) Assert.Equal("http://other/game/", Client.ServerAddr);
    }

    [Fact]
    public void A_silent_server_ends_the_login_after_its_time()
    {
        World.Http = new SilentTransport();
        Client.RequestLogin("anna", "", null, "editor", null, null, false);
        // The time runs out between frame 90 and frame 110: nothing may be told before, and
        // exactly one end after.
        Step(90);
        Assert.Empty(m_ends);
        Step(20);
        Assert.Equal([(QNetworkClient.Error.Timeout, "Timeout.", "")], m_ends);
    }

    [Fact]
    public void Names_and_keys_may_hold_any_letters()
    {
        var asked = "";
        Answer = request =>
        {
            asked = request.Address;
            // The content does not matter here; only the address that was asked is looked at.
            return Page("{}");
        };
        Client.RequestLogin("a&b=ä", "k#1", null, "editor", "GOOGLE_PLAY", "x/y z", true);
        Step(2);
        // Taking the query apart again shows whether it was escaped: a bare "a&b=ä" would fall
        // into two parameters, and a bare "#" would end the query.
        var query = System.Web.HttpUtility.ParseQueryString(new Uri(asked).Query);
        Assert.Equal(["a&b=ä", "k#1", "x/y z", "true"], [query["username"], query["key"], query["auth_data"], query["connect"]]);
    }

    sealed class SilentTransport : IHttpTransport
    {
        /// <summary>
        /// The task ignores the stop token too, so the login can end only by the client's own
        /// clock.
        /// </summary>
        public Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop) => new TaskCompletionSource<HttpReply>().Task;
    }
}
