namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>Of the requests that wait to be sent.</summary>
    readonly List<Question> m_questions = [];

    /// <summary>Tells of every request as it is made, through all restarts.</summary>
    public static event Action<MessageId>? Asking { add => World.State<Watchers>().Asking += value; remove => World.State<Watchers>().Asking -= value; }

    IEnumerable<Delivery> Unanswered => m_pendingResponses.Values.Select(reply => reply.Batch).Concat(m_openBatches);

    IEnumerable<Question> OpenQuestions => Unanswered.SelectMany(batch => batch.Questions).Concat(m_questions);

    /// <summary>Tells the server something of which nobody needs to hear again. Who waits for the outcome, or pays for it, takes the other form.</summary>
    public static void Ask(MessageId messageId, ProtoRecord? record = null) => Instance?.RequestServer(messageId, BodyOf(messageId, record));

    /// <summary>
    /// Asks, and tells once what became of it, in a later frame and right after the reply's own handler. That one books; <paramref name="answered"/> puts away
    /// what the asker has put up to wait. It comes even if he has long been closed, but never after a restart.
    /// </summary>
    /// <param name="reply">The message that answers; a confirmation is MSG_PRE_CALC_RSP. <c>default</c> for a request that the server only answers to refuse it.</param>
    /// <param name="answered">Hears NONE, why the server refused, or NETWORK_ERROR if there will be no answer. The player has been told already.</param>
    /// <param name="once">A second tap is swallowed: the request with the same record as last time, while that one waits for its answer.</param>
    /// <returns>False if it was swallowed: then there is nothing to wait for.</returns>
    public static bool Ask(MessageId request, ProtoRecord? record, MessageId reply, Action<ErrorCode>? answered = null, bool once = true) =>
        Ask(new Question(request, record, reply, (error, _) => answered?.Invoke(error)), once);

    /// <summary>The same for a reply that is nothing to book, and only concerns whoever has asked.</summary>
    public static bool Ask<TReply>(MessageId request, ProtoRecord? record, MessageId reply, Action<ErrorCode, TReply?> answered, bool once = true) where TReply : ProtoRecord =>
        Ask(new Question(request, record, reply, (error, body) => answered(error, body?[reply] as TReply)), once);

    internal static bool Ask(Question question, bool once)
    {
        if (Instance is not { } client) return false;       // the game is being taken down
        var body = BodyOf(question.Request, question.Record);
        if (!client.CanBeAsked(question.Request, body))
        {
            client.Run(Refuse(question));
            return true;
        }
        if (once && question.IsSameAs(client.OpenQuestions.LastOrDefault(open => open.Request == question.Request))) return false;
        client.m_questions.Add(question);
        client.Queue(question.Request, body);
        return true;
    }

    /// <summary>Somebody waits for the answer to such a request. For whoever has to know before he books something or asks the player.</summary>
    public static bool IsAwaited(MessageId request)
    {
        if (Instance is not { } client) return false;
        foreach (var batch in client.m_openBatches)
            if (Has(batch.Questions, request)) return true;
        foreach (var reply in client.m_pendingResponses.Values)
            if (Has(reply.Batch.Questions, request)) return true;
        return Has(client.m_questions, request);
    }

    /// <summary>The same, of the requests with such a record.</summary>
    public static bool IsAwaited<TRecord>(Predicate<TRecord> isMeant) where TRecord : ProtoRecord =>
        Instance is { } client && client.OpenQuestions.Any(open => open.Record is TRecord record && isMeant(record));

    /// <summary>Puts a request into the next batch.</summary>
    public void RequestServer(MessageId messageId, MessageBody? body)
    {
        if (CanBeAsked(messageId, body)) Queue(messageId, body);
    }

    static bool Has(List<Question> questions, MessageId request)
    {
        foreach (var question in questions)
            if (question.Request == request) return true;
        return false;
    }

    static MessageBody? BodyOf(MessageId id, ProtoRecord? record) => record is null ? null : new() { [id] = record };

    /// <summary>What can't be written would take its whole batch with it, and leave a gap in the order.</summary>
    bool CanBeAsked(MessageId id, MessageBody? body)
    {
        if (!IsLogin())
        {
            Log.Error($"Try to request server with {id} before login");
            return false;
        }
        try
        {
            if (body is not null) QuarnelSerializer.ToBytes(body);
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"The request {id} can't be written and is not sent: {e}");
            return false;
        }
    }

    void Queue(MessageId id, MessageBody? body)
    {
        World.State<Watchers>().Asking?.Invoke(id);
        m_askedFrom = GameUI.Place;
        var header = new MessageHeader { id = id, userid = m_userId, sessionid = m_sessionId, sessionkey = m_sessionKey, messageIndex = m_messageIndex++ };
        m_requestMessages.Add(new() { header = header, body = body });
    }

    /// <summary>A frame later: whoever asks may put up his mask after asking.</summary>
    static IEnumerator<Wait> Refuse(Question question)
    {
        yield return Wait.Frame;
        question.Tell(ErrorCode.NETWORK_ERROR);
    }
}
