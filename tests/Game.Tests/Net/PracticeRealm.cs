/*
 * Plays the server for the network tests. A GET is a login and opens a session; anything else is a
 * batch, recognised by the session and message index in its first header. Each batch is worked
 * through once and its packed reply is kept, so a repetition changes nothing. What a message is
 * answered with comes from Answers or, for names, from a built-in reply.
 */
using System.Web;

namespace Quarnel.Tests;

/// <summary>
/// A server with the rules of the exchange and little else: it takes a session's batches in their order, counts its replies, and answers a batch that comes
/// again with the same bytes.
/// </summary>
sealed class PracticeRealm
{
    public const string ADDRESS = "http://realm.test/game/";

    sealed class Session
    {
        /// <summary>
        /// Packed replies by the index of the batch's first message.
        /// </summary>
        public readonly Dictionary<int, byte[]> Answered = [];
        /// <summary>
        /// The two count differently: NextRequest by messages, NextReply by batches. After a first
        /// batch of three messages they stand at 3 and 1.
        /// </summary>
        public int NextRequest, NextReply;
    }

    readonly Dictionary<string, Session> m_sessions = [];

    /// <summary>
    /// Goes before the built-in answers, so a test can replace those as well.
    /// </summary>
    public readonly Dictionary<MessageId, Func<MessageBody?, IEnumerable<MsgProto>>> Answers = [];
    /// <summary>
    /// Everything secret that was handed out, so that a test can search the log for it.
    /// </summary>
    public readonly List<string> Secrets = [];

    /// <summary>Null for a batch that is ahead of another: it has to come again later.</summary>
    public HttpReply? Answer(HttpRequest request)
    {
        if (request.Method == "GET") return Login(HttpUtility.ParseQueryString(new Uri(request.Address).Query));
        var batch = MsgSet.Open(request.Body);
        var first = batch.messages[0].header!;
        // An unknown session, for instance after Restart, gets an empty set with index -2.
        if (!m_sessions.TryGetValue(first.sessionid, out var session)) return new(200, Pack(new() { messageIndex = -2 }));
        // Has to come before the message counter moves; otherwise a repeated batch would be
        // carried out and counted again.
        if (session.Answered.TryGetValue(first.messageIndex, out var answered)) return new(200, answered);
        if (first.messageIndex > session.NextRequest) return null;
        session.NextRequest += batch.messages.Count;
        var reply = new MsgSet { messageIndex = session.NextReply++ };
        reply.messages.AddRange(batch.messages.SelectMany(Answer));
        return new(200, session.Answered[first.messageIndex] = Pack(reply));
    }

    /// <summary>Forgets who is logged in.</summary>
    public void Restart() => m_sessions.Clear();

    public static byte[] Pack(MsgSet set) => QuarnelSerializer.ToBytes(MsgSetPackage.Of(set));

    /// <summary>
    /// Lets in whoever asks, without looking at the key, and opens a new session each time.
    /// Session, key, password and cookie all come from Secret and so are all recorded.
    /// </summary>
    HttpReply Login(System.Collections.Specialized.NameValueCollection query)
    {
        var (userId, session, key, cookie) = (query["username"]!, Secret(), Secret(), "visit=" + Secret());
        m_sessions[session] = new();
        var document = Json.Write(new Dictionary<string, object>
        {
            ["result"] = "success", ["id"] = userId, ["session"] = session, ["session_key"] = key, ["version"] = "", ["uid"] = userId, ["password"] = Secret(),
        });
        return new(200, System.Text.Encoding.UTF8.GetBytes(document), new Dictionary<string, string> { ["Set-Cookie"] = cookie });
    }

    IEnumerable<MsgProto> Answer(MsgProto message) => message.header!.id switch
    {
        var id when Answers.TryGetValue(id, out var answer) => answer(message.body),
        MessageId.MSG_ID_NAME_MAPPING_REQ => [MsgProto.Of(MessageId.MSG_ID_NAME_MAPPING_RSP, NamesOf(message.body!.idNameMappingReq!.userIds))],
        _ => [],
    };

    static MsgIdNameMappingRsp NamesOf(List<string> ids)
    {
        var names = new MsgIdNameMappingRsp();
        names.idnames.AddRange(ids.Select(id => new IdNameMapping { userId = id, userName = id }));
        return names;
    }

    string Secret()
    {
        Secrets.Add($"secret{Secrets.Count}{Guid.NewGuid():N}");
        return Secrets[^1];
    }
}
