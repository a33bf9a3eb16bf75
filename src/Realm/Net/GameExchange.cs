using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Answers the game's message sets: each client's in the order it made them, and each one once, however often it comes.</summary>
sealed class GameExchange(Records records, Random dice, TimeProvider time, bool hasCommands = false)
{
    const int FAILED = -1, EXPIRED = -2;

    readonly Sessions m_sessions = new(records);

    /// <summary>Null while a set that the client made earlier is still on its way.</summary>
    public byte[]? Answer(byte[] body)
    {
        var requests = Read(body, out var isStranger);
        if (isStranger) return Expire();
        if (requests is not { messages: [var first, ..] }) return Note(FAILED, ErrorCode.INCOMPLETE_REQUEST);
        return records.Change(() =>
        {
            if (m_sessions.Find(first.header.sessionid, first.header.userid) is not { } session) return Expire();
            if (first.header.messageIndex > session.NextRequest) return null;
            if (first.header.messageIndex < session.NextRequest) return m_sessions.Earlier(session, first.header.messageIndex, first.header.sessionid) ?? Expire();
            var reply = AnswerAll(requests, session, out var holdsSecrets);
            m_sessions.Advance(session, requests.messages.Count, reply, time.GetUtcNow(), holdsSecrets ? first.header.sessionid : null);
            return reply;
        });
    }

    public void Change(long player, Action<Turn> change) => records.Change(() => Play(NewTurn(player), change));

    /// <summary>At what belongs to everybody. Nothing is kept.</summary>
    public T Look<T>(Func<Turn, T> look) => records.Change(() => look(NewTurn(Turn.EVERYBODY)));

    /// <summary>Asks for the same set again.</summary>
    public static byte[] AskAgain() => Note(0, ErrorCode.RETRY_REQUIRED);

    /// <summary>Sends the client back to its login.</summary>
    public static byte[] Expire() => Note(EXPIRED, ErrorCode.SESSION_EXP);

    /// <summary>The records of a set may take a hundred times its bytes, so nobody gets it read who has no session.</summary>
    MsgSet? Read(byte[] body, out bool isStranger)
    {
        isStranger = false;
        try
        {
            var plain = MsgSet.PlainOf(body, Limits.MOST_BYTES);
            if (MsgSet.SenderOf(plain) is not { } sender) return null;
            isStranger = records.Change(() => m_sessions.Find(sender.sessionid, sender.userid) is null);
            if (isStranger) return null;
            var set = QuarnelSerializer.Read<MsgSet>(plain);
            return set.messages.Count <= Limits.MOST_MESSAGES && set.messages.TrueForAll(message => message.header is not null) ? set : null;
        }
        catch (InvalidDataException e)
        {
            Log.Warn($"A message set can't be read: {e.Message}");
            return null;
        }
    }

    byte[] AnswerAll(MsgSet requests, Session session, out bool holdsSecrets)
    {
        using var reply = new MemoryStream();
        holdsSecrets = false;
        foreach (var message in requests.messages)
        {
            if (reply.Length < Limits.MOST_BYTES) holdsSecrets |= AnswerOne(message, session, reply);
            else RefuseUnheard(message.header.id, reply);
        }
        reply.Write(QuarnelSerializer.ToBytes(new MsgSet { messageIndex = session.NextReply }));
        return Pack(reply.ToArray());
    }

    /// <summary>For what stands in a set whose reply is too long already.</summary>
    static void RefuseUnheard(MessageId id, MemoryStream reply)
    {
        if (!AnswerBook.Knows(id)) return;
        Log.Warn($"{id} is refused: the reply to its set has {reply.Length >> 20} MB already.");
        var refusal = new MsgSet();
        refusal.messages.Add(AnswerBook.Refuse(id, ErrorCode.INCOMPLETE_REQUEST));
        reply.Write(QuarnelSerializer.ToBytes(refusal));
    }

    /// <summary>Answers whether there are secrets in the reply.</summary>
    bool AnswerOne(MsgProto message, Session session, MemoryStream reply)
    {
        var id = message.header.id;
        if (!AnswerBook.Knows(id))
        {
            Log.Info($"Nobody in the realm answers {id}.");
            return false;
        }
        var turn = NewTurn(session.Player);
        try { Play(turn, _ => AnswerBook.Answer(turn, message)); }
        catch (Exception e)
        {
            if (e is not Refusal) Log.Exception(e);
            if (!records.IsChanging) throw;     // the whole set is undone, and the client sends it again
            turn = Refuse(turn, id, (e as Refusal)?.Why ?? ErrorCode.EXCEPTION);
        }
        turn.Told.WriteTo(reply);
        return turn.HoldsSecrets;
    }

    /// <summary>All that the refused turn has read is spoilt, so a new one speaks.</summary>
    Turn Refuse(Turn refused, MessageId request, ErrorCode why)
    {
        var turn = NewTurn(refused.Player.Number);
        turn.Tell(AnswerBook.Refuse(request, why));
        if (why == ErrorCode.EXCEPTION || request == MSG_PLAYER_DATA_REQ) return turn;
        Play(turn, _ =>
        {
            refused.IfRefused?.Invoke(turn);
            turn.Player.TellAllNews();
        });
        return turn;
    }

    Turn NewTurn(long player) => new(records, player, time.GetUtcNow(), dice) { HasCommands = hasCommands };

    void Play(Turn turn, Action<Turn> work) => records.Attempt(() =>
    {
        Routine.CatchUp(turn.Player);
        work(turn);
        turn.Save();
    });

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
