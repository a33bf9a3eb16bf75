using System.Web;
using Quarnel.Engine;

namespace Quarnel.Tests;

/// <summary>
/// A server with the rules of the exchange and little else: it takes a session's batches in their order, counts its replies, and answers a batch that comes
/// again with the same bytes.
/// </summary>
sealed class PracticeRealm
{
    public const string ADDRESS = "http://realm.test/game/";

    sealed class Session(string userId)
    {
        public string UserId => userId;
        public readonly Dictionary<int, byte[]> Answered = [];
        public int NextRequest, NextReply;
    }

    readonly Dictionary<string, string> m_names = [];
    readonly Dictionary<string, Session> m_sessions = [];

    public readonly Dictionary<MessageId, Func<MessageBody?, IEnumerable<MsgProto>>> Answers = [];
    public readonly List<string> Secrets = [];
    public readonly List<MsgProto> Heard = [];

    /// <summary>What it tells a player at his login.</summary>
    public Action<MsgPlayerDataRsp> Player = _ => { };

    /// <summary>Null for a batch that is ahead of another: it has to come again later.</summary>
    public HttpReply? Answer(HttpRequest request)
    {
        if (request.Method == "GET") return Login(HttpUtility.ParseQueryString(new Uri(request.Address).Query));
        var batch = MsgSet.Open(request.Body);
        var first = batch.messages[0].header!;
        if (!m_sessions.TryGetValue(first.sessionid, out var session)) return new(200, Pack(new() { messageIndex = -2 }));
        if (session.Answered.TryGetValue(first.messageIndex, out var answered)) return new(200, answered);
        if (first.messageIndex > session.NextRequest) return null;
        session.NextRequest += batch.messages.Count;
        Heard.AddRange(batch.messages);
        var reply = new MsgSet { messageIndex = session.NextReply++ };
        reply.messages.AddRange(batch.messages.SelectMany(message => Answer(session.UserId, message)));
        return new(200, session.Answered[first.messageIndex] = Pack(reply));
    }

    /// <summary>Forgets who is logged in, but not what players have done.</summary>
    public void Restart() => m_sessions.Clear();

    public static byte[] Pack(MsgSet set) => QuarnelSerializer.ToBytes(MsgSetPackage.Of(set));

    HttpReply Login(System.Collections.Specialized.NameValueCollection query)
    {
        var (userId, session, key, cookie) = (query["username"]!, Secret(), Secret(), "visit=" + Secret());
        m_sessions[session] = new(userId);
        var document = Json.Write(new Dictionary<string, object>
        {
            ["result"] = "success", ["id"] = userId, ["session"] = session, ["session_key"] = key, ["version"] = "", ["uid"] = userId, ["password"] = Secret(),
        });
        return new(200, System.Text.Encoding.UTF8.GetBytes(document), new Dictionary<string, string> { ["Set-Cookie"] = cookie });
    }

    IEnumerable<MsgProto> Answer(string userId, MsgProto message) => message.header!.id switch
    {
        var id when Answers.TryGetValue(id, out var answer) => answer(message.body),
        MessageId.MSG_PLAYER_DATA_REQ => [MsgProto.Of(MessageId.MSG_PLAYER_DATA_RSP, Describe(userId)), MsgProto.Of(MessageId.MSG_TUTORIAL_LESSON_UPDATE, new MsgTutorialLessonUpdate())],
        MessageId.MSG_PLAYER_SET_NAME_REQ => [MsgProto.Of(MessageId.MSG_PLAYER_SET_NAME_RSP, new MsgPlayerSetNameRsp { name = m_names[userId] = message.body!.playerSetNameReq!.name })],
        MessageId.MSG_ID_NAME_MAPPING_REQ => [MsgProto.Of(MessageId.MSG_ID_NAME_MAPPING_RSP, NamesOf(message.body!.idNameMappingReq!.userIds))],
        MessageId.MSG_MANOR_ENTER_REQ => [MsgProto.Of(MessageId.MSG_MANOR_ENTER_RSP, new MsgManorEnterRsp())],
        _ => [],
    };

    MsgPlayerDataRsp Describe(string userId)
    {
        var player = new MsgPlayerDataRsp { userId = userId, portrait = "", fortuneTellerLootStr = "", level = 5 };
        if (m_names.TryGetValue(userId, out var name)) player.name = name;
        Player(player);
        return player;
    }

    MsgIdNameMappingRsp NamesOf(List<string> ids)
    {
        var names = new MsgIdNameMappingRsp();
        names.idnames.AddRange(ids.Select(id => new IdNameMapping { userId = id, userName = m_names.GetValueOrDefault(id, id) }));
        return names;
    }

    string Secret()
    {
        Secrets.Add($"secret{Secrets.Count}{Guid.NewGuid():N}");
        return Secrets[^1];
    }
}
