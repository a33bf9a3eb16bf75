using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Answers the game's message sets: each client's in the order it made them, and each one once, however often it comes.</summary>
sealed class GameExchange(Records records, Random dice, TimeProvider time)
{
    const int FAILED = -1, EXPIRED = -2;

    readonly Sessions m_sessions = new(records);

    /// <summary>Null while a set that the client made earlier is still on its way.</summary>
    public byte[]? Answer(byte[] body)
    {
        if (Read(body) is not { messages: [var first, ..] } requests) return Note(FAILED, ErrorCode.INCOMPLETE_REQUEST);
        return records.Change(() =>
        {
            if (m_sessions.Find(first.header.sessionid, first.header.userid) is not { } session) return Expire();
            if (first.header.messageIndex > session.NextRequest) return null;
            if (first.header.messageIndex < session.NextRequest) return m_sessions.Earlier(session, first.header.messageIndex) ?? Expire();
            var reply = AnswerAll(requests, session);
            m_sessions.Advance(session, requests.messages.Count, reply, time.GetUtcNow());
            return reply;
        });
    }

    /// <summary>Asks for the same set again.</summary>
    public static byte[] AskAgain() => Note(0, ErrorCode.RETRY_REQUIRED);

    /// <summary>Sends the client back to its login.</summary>
    public static byte[] Expire() => Note(EXPIRED, ErrorCode.SESSION_EXP);

    static MsgSet? Read(byte[] body)
    {
        try
        {
            var set = MsgSet.Open(body);
            return set.messages.TrueForAll(message => message.header is not null) ? set : null;
        }
        catch (InvalidDataException e)
        {
            Log.Warn($"A message set can't be read: {e.Message}");
            return null;
        }
    }

    byte[] AnswerAll(MsgSet requests, Session session)
    {
        using var reply = new MemoryStream();
        foreach (var message in requests.messages) AnswerOne(message, session, reply);
        reply.Write(QuarnelSerializer.ToBytes(new MsgSet { messageIndex = session.NextReply }));
        return Pack(reply.ToArray());
    }

    void AnswerOne(MsgProto message, Session session, MemoryStream reply)
    {
        var id = message.header.id;
        if (!AnswerBook.Knows(id))
        {
            Log.Info($"Nobody in the realm answers {id}.");
            return;
        }
        var turn = new Turn(new(records, session.Player), time.GetUtcNow(), dice, Find);
        try
        {
            Production.CatchUp(turn.Player, turn.Now);
            Quests.Refresh(turn);
            turn.Player.ForgetNews();
            records.Attempt(() =>
            {
                AnswerBook.Answer(turn, message);
                turn.Player.Save();
            });
            turn.Told.WriteTo(reply);
        }
        catch (Exception e)
        {
            if (e is not Refusal) Log.Exception(e);
            var refusal = new MsgSet();
            refusal.messages.Add(AnswerBook.Refuse(id, (e as Refusal)?.Why ?? ErrorCode.EXCEPTION));
            reply.Write(QuarnelSerializer.ToBytes(refusal));
        }
    }

    Player? Find(string id) =>
        long.TryParse(id, out var number) && records.Row("SELECT id FROM players WHERE id = $0", number) is not null ? new(records, number) : null;

    /// <summary>A reply that stands outside the order.</summary>
    static byte[] Note(int index, ErrorCode why)
    {
        var message = MsgProto.Of(MSG_EXCEPTION_RSP);
        message.header.err = why;
        var set = new MsgSet { messageIndex = index };
        set.messages.Add(message);
        return Pack(QuarnelSerializer.ToBytes(set));
    }

    static byte[] Pack(byte[] set) => QuarnelSerializer.ToBytes(MsgSetPackage.Of(set));
}
