using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>The way between one client and the realm, on which a test lets things go wrong.</summary>
public sealed class Line(RealmService realm) : IHttpTransport
{
    const MessageId IGNORED = MessageId.MSG_BI_LOG;

    readonly HashSet<MessageId> m_toLose = [];
    readonly HashSet<MessageId> m_toHold = [];
    readonly Dictionary<MessageId, ErrorCode> m_toRefuse = [];
    readonly List<(TaskCompletionSource<HttpReply> Call, HttpReply Reply)> m_held = [];
    readonly List<MsgProto> m_toPush = [];
    readonly List<MsgProto> m_asked = [];
    readonly Dictionary<(string Session, int Index), HttpReply> m_replies = [];

    /// <summary>Nothing gets through.</summary>
    public bool IsDown { get; set; }

    /// <summary>The realm is being mended, and tells so to whoever starts.</summary>
    public bool IsClosed { get; set; }

    /// <summary>Hears the id of a player whose requests are about to reach the realm.</summary>
    internal event Action<string>? Arriving;

    /// <summary>Each request that has come through, once.</summary>
    public IEnumerable<MessageId> Asked => m_asked.Select(message => message.header.id).Distinct();

    /// <summary>How often the client has asked this; what it posts again counts once.</summary>
    public int Count(MessageId request) => m_asked.Count(message => message.header.id == request);

    /// <summary>Lets go of what was asked so far, for a test that measures the game's memory.</summary>
    public void Forget() => m_asked.Clear();

    public T Last<T>(MessageId request) where T : ProtoRecord => (T)m_asked.Last(message => message.header.id == request).body![request]!;

    /// <summary>The realm does what the next such request asks, but its reply does not arrive.</summary>
    public void LoseReplyTo(MessageId request) => m_toLose.Add(request);

    /// <summary>The next such request changes nothing in the realm, and comes back with this error.</summary>
    public void Refuse(MessageId request, ErrorCode why) => m_toRefuse[request] = why;

    /// <summary>The reply to the next such request waits for <see cref="Release"/>.</summary>
    public void Hold(MessageId request) => m_toHold.Add(request);

    public void Release()
    {
        foreach (var (call, reply) in m_held) call.SetResult(reply);
        m_held.Clear();
        m_toHold.Clear();       // a request may still stand in the queue
    }

    /// <summary>Nothing goes wrong any more, and what was held arrives.</summary>
    public void Mend()
    {
        IsDown = false;
        IsClosed = false;
        m_toLose.Clear();
        m_toRefuse.Clear();
        Release();
    }

    /// <summary>The realm says this unasked, behind the reply to a request that means nothing.</summary>
    public void Push(MessageId id, ProtoRecord? record = null)
    {
        m_toPush.Add(MsgProto.Of(id, record));
        QNetworkClient.Ask(IGNORED);
    }

    Task<HttpReply> IHttpTransport.Send(HttpRequest request, Action<float> progress, CancellationToken stop)
    {
        if (IsDown) return Task.FromException<HttpReply>(new IOException("The line is down."));
        if (IsClosed && request.Address.Contains("/status")) return Task.FromResult(new HttpReply(200, """{"status":"off"}"""u8.ToArray()));
        if (request.Method != "POST" || !request.Address.EndsWith("/game/")) return Task.FromResult(realm.Answer(request));

        var set = MsgSet.Open(request.Body);
        var first = set.messages[0].header;
        if (m_replies.Remove((first.sessionid, first.messageIndex), out var lost)) return Task.FromResult(lost);
        Arriving?.Invoke(first.userid);
        if (Answer(request, set) is not { } reply) return Task.FromResult(realm.Answer(request));       // it wants an earlier one first
        var asked = set.messages.Select(message => message.header.id).ToList();
        m_asked.AddRange(set.messages);

        var isLost = asked.Exists(m_toLose.Remove);
        if (!isLost && !asked.Exists(m_toHold.Remove)) return Task.FromResult(reply);
        m_replies[(first.sessionid, first.messageIndex)] = reply;       // whoever posts again gets the same, a refusal too
        if (isLost) return Task.FromException<HttpReply>(new IOException("The reply got lost."));
        var call = new TaskCompletionSource<HttpReply>();
        m_held.Add((call, reply));
        return call.Task;
    }

    /// <summary>A refused request keeps its place in the order, as one that the realm only listens to.</summary>
    HttpReply? Answer(HttpRequest request, MsgSet asked)
    {
        if (m_toRefuse.Count == 0 && m_toPush.Count == 0) return realm.TryAnswer(request);
        var passed = MsgSet.Open(QuarnelSerializer.ToBytes(asked));
        var added = new List<MsgProto>();
        var refused = new HashSet<MessageId>();
        foreach (var message in passed.messages)
        {
            if (!m_toRefuse.TryGetValue(message.header.id, out var why) || !refused.Add(message.header.id)) continue;
            added.Add(AnswerBook.Refuse(message.header.id, why));
            message.header.id = IGNORED;
            message.body = null;
        }
        if (realm.TryAnswer(request with { Body = QuarnelSerializer.ToBytes(passed) }) is not { } answer) return null;
        foreach (var id in refused) m_toRefuse.Remove(id);
        var reply = GameClient.Read(answer.Body);
        reply.messages.AddRange([.. added, .. m_toPush]);
        m_toPush.Clear();
        return new(200, QuarnelSerializer.ToBytes(MsgSetPackage.Of(reply)));
    }
}
