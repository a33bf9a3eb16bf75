/*
 * Base of the tests that need only the network client. The constructor loads a configuration with
 * the practice realm's address, puts a transport in place and creates the client. Each request
 * goes to Answer first and, where that gives null, to the PracticeRealm. Errors, POST requests and
 * the log are collected for the tests to look at, and the static helpers build replies by hand.
 */
using System.Text;

namespace Quarnel.Tests;

/// <summary>The line to the server alone, with a practice realm at its other end.</summary>
public abstract class NetTest : WorldTest
{
    readonly StringWriter m_log = new();

    protected NetTest()
    {
        Log.Output = m_log;
        GameCore.Configuration.Load($"GameServer={PracticeRealm.ADDRESS}", "test");
        World.Http = new FunctionTransport(request =>
        {
            // The login is a GET, so it does not show up among the posts.
            if (request.Method == "POST") Posts.Add(request);
            return Answer(request) ?? Realm.Answer(request)!;
        });
        Client = new Node("Network").Add<QNetworkClient>();
        // Set by hand because no running game is there to do it.
        Client.CanProcessResponse = true;
        Client.onError += (id, error) => Errors.Add($"{id}: {error}");
    }

    protected QNetworkClient Client { get; }
    private protected PracticeRealm Realm { get; } = new();
    protected List<HttpRequest> Posts { get; } = [];
    protected List<string> Errors { get; } = [];
    protected string LogText => m_log.ToString();

    /// <summary>Takes the realm's place where it answers something.</summary>
    protected Func<HttpRequest, HttpReply?> Answer { get; set; } = _ => null;

    protected void Login(string user = "anna", string key = "")
    {
        Client.RequestLogin(user, key, null, "editor", null, null, false);
        // Two frames are enough only where the transport answers at once, so slow or lossy
        // transports belong after the login.
        Step(2);
        Assert.True(Client.IsLogin());
    }

    /// <summary>Asks who somebody is: <see cref="PlayerMgr.onNameCacheUpdated"/> tells when the answer is applied.</summary>
    protected static void AskFor(string name) => PlayerMessage.SendIdNameMappingReq([name]);

    /// <summary>
    /// The list goes on filling after the return, one entry per name in the order of arrival, so a
    /// name that is applied twice appears twice.
    /// </summary>
    protected static List<string> HearNames()
    {
        var heard = new List<string>();
        PlayerMgr.Instance.onNameCacheUpdated += names => heard.AddRange(names.Select(name => name.userId));
        return heard;
    }

    /// <summary>
    /// The index is the reply's place in the session, counted from 0; the client holds back a reply
    /// whose predecessor is missing.
    /// </summary>
    protected static HttpReply Reply(int index, params MsgProto[] messages)
    {
        var set = new MsgSet { messageIndex = index };
        set.messages.AddRange(messages);
        return new(200, PracticeRealm.Pack(set));
    }

    protected static MsgProto Name(string id)
    {
        var names = new MsgIdNameMappingRsp();
        names.idnames.Add(new() { userId = id, userName = id });
        return MsgProto.Of(MessageId.MSG_ID_NAME_MAPPING_RSP, names);
    }

    /// <summary>
    /// A header with an error and no body, as for a refused request.
    /// </summary>
    protected static MsgProto Error(MessageId id, ErrorCode error) => new() { header = new() { id = id, err = error } };

    protected static HttpReply Page(string text) => new(200, Encoding.UTF8.GetBytes(text));
}
