using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Answers the game's message sets: each client's in the order it made them, and each one once, however often it comes.</summary>
sealed class GameExchange(Records records, Random dice, TimeProvider time, bool hasCommands = false)
{
    const int FAILED = -1, EXPIRED = -2;

    /// <summary>Its records may take forty times as much, so only one of this length is in hand at a time.</summary>
    const int LONG_SET = 1 << 20;

    readonly Sessions m_sessions = new(records);
    readonly Lock m_oneLongSet = new();

    /// <summary>Null while a set that the client made earlier is still on its way.</summary>
    public byte[]? Answer(byte[] body)
    {
        try
        {
            var plain = MsgSet.PlainOf(body, Limits.MOST_BYTES);
            if (plain.Length < LONG_SET) return AnswerSet(plain);
            lock (m_oneLongSet) return AnswerSet(plain);
        }
        catch (InvalidDataException e)
        {
            Log.Warn($"A message set can't be read: {e.Message}");
            return Note(FAILED, ErrorCode.INCOMPLETE_REQUEST);
        }
    }

    public void Change(long player, Action<Turn> change) => records.Change(() => Play(NewTurn(player), change));

    /// <summary>At what belongs to everybody. Nothing is kept.</summary>
    public T Look<T>(Func<Turn, T> look) => records.Change(() => look(NewTurn(Turn.EVERYBODY)));

    /// <summary>Asks for the same set again.</summary>
    public static byte[] AskAgain() => Note(0, ErrorCode.RETRY_REQUIRED);

    /// <summary>Sends the client back to its login.</summary>
    public static byte[] Expire() => Note(EXPIRED, ErrorCode.SESSION_EXP);

    /// <summary>Of a stranger's set nothing is read but its sender.</summary>
    byte[]? AnswerSet(ReadOnlySpan<byte> plain)
    {
        if (MsgSet.SenderOf(plain) is not { } sender) return Note(FAILED, ErrorCode.INCOMPLETE_REQUEST);
        if (records.Change(() => m_sessions.Find(sender.sessionid, sender.userid) is null)) return Expire();
        var requests = QuarnelSerializer.Read<MsgSet>(plain);
        if (requests.messages.Count > Limits.MOST_MESSAGES || requests.messages.Exists(static message => message.header is null))
            return Note(FAILED, ErrorCode.INCOMPLETE_REQUEST);
        return records.Change(() =>
        {
            if (m_sessions.Find(sender.sessionid, sender.userid) is not { } session) return Expire();
            if (sender.messageIndex > session.NextRequest) return null;
            if (sender.messageIndex < session.NextRequest) return m_sessions.Earlier(session, sender.messageIndex, sender.sessionid) ?? Expire();
            var reply = AnswerAll(requests, session, out var holdsSecrets);
            m_sessions.Advance(session, requests.messages.Count, reply, time.GetUtcNow(), holdsSecrets ? sender.sessionid : null);
            return reply;
        });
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
        var turn = NewTurn(session.Player, session.Key);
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
        Play(turn, static news => news.Player.TellAllNews());
        return turn;
    }

    Turn NewTurn(long player, string session = "") => new(records, player, time.GetUtcNow(), dice) { HasCommands = hasCommands, Session = session };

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
