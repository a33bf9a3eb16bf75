using System.Text;
using System.Text.Json;
using net.quarnel.proto;
using Quarnel.Engine;
using Xunit;

namespace Quarnel.Tests;

/// <summary>Plays by the protocol alone, without any of the game's code.</summary>
public sealed class GameClient(Func<HttpRequest, HttpReply> send, string address = "http://realm/")
{
    static readonly Dictionary<string, string> NO_HEADERS = [];

    int m_requests, m_replies;

    public string Id { get; private set; } = "";
    public string Session { get; set; } = "";

    /// <summary>The key that the realm has given at the last registration.</summary>
    public string Key { get; private set; } = "";

    /// <summary>Answers what the login says: "success" or why not.</summary>
    public string Login(string account, string key) => Enter($"username={account}&key={key}");

    /// <summary>The login of a device that has no account yet.</summary>
    public string Register(string? guid = null) => Enter($"username=&key=&guid={guid ?? Guid.NewGuid().ToString()}");

    public string Get(string path) => Encoding.UTF8.GetString(send(new("GET", address + path, NO_HEADERS, [])).Body);

    /// <summary>One message set as it would travel.</summary>
    public byte[] Write(params MsgProto[] messages)
    {
        var set = new MsgSet();
        foreach (var message in messages)
        {
            (message.header.userid, message.header.sessionid, message.header.messageIndex) = (Id, Session, m_requests++);
            set.messages.Add(message);
        }
        return QuarnelSerializer.ToBytes(set);
    }

    public byte[] Post(byte[] body) => send(new("POST", address + "game/", NO_HEADERS, body)).Body;

    /// <summary>Sends messages together and answers what comes in return, whose place in the order has to be the next.</summary>
    public List<MsgProto> Send(params MsgProto[] messages)
    {
        var reply = Read(Post(Write(messages)));
        Assert.Equal(m_replies++, reply.messageIndex);
        return reply.messages;
    }

    /// <summary>The record of the first reply, which has to be no refusal.</summary>
    public T Ask<T>(MessageId id, ProtoRecord? request = null) where T : ProtoRecord
    {
        var reply = Send(MsgProto.Of(id, request))[0];
        Assert.Equal(ErrorCode.NONE, reply.header.err);
        return Assert.IsType<T>(reply.body![reply.header.id]);
    }

    public ErrorCode AskInVain(MessageId id, ProtoRecord? request = null) => Send(MsgProto.Of(id, request))[0].header.err;

    public void Confirm(MessageId id, ProtoRecord request) => Assert.Equal(id.ToString(), Ask<MsgPreCalcResponse>(id, request).id);

    public MsgPlayerDataRsp Load() => Ask<MsgPlayerDataRsp>(MessageId.MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq { dataMask = -1 });

    public static MsgSet Read(byte[] reply) => QuarnelSerializer.Read<MsgSetPackage>(reply).Unpack();

    string Enter(string query)
    {
        var reply = JsonSerializer.Deserialize<Dictionary<string, string>>(Get($"game/login?{query}&version=1.0.0"))!;
        (Id, Session) = (reply.GetValueOrDefault("id", ""), reply.GetValueOrDefault("session", ""));
        Key = reply.GetValueOrDefault("password", Key);
        (m_requests, m_replies) = (0, 0);
        return reply["result"];
    }
}
