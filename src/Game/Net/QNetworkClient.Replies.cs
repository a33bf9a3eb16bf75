/*
 * Turns the bytes of replies into handled messages, in the server's order. TakeReply sorts each
 * reply: it is asked for again, dropped, treated as an error, or held in m_pendingResponses under
 * its index. HandlePendingResponses then works off the held ones from m_responseMessageIndex
 * upwards, and HandleReply gives each message to its handler and tells the question that it
 * answers. TakeReply has to run first, and the sending coroutine waits for CanProcessResponse
 * between the two.
 */
namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>
    /// Both are negative, so neither can be mistaken for a counted reply: that count starts at 0.
    /// </summary>
    const int ERROR_INDEX = -1, SESSION_EXPIRED_INDEX = -2;

    enum Answer { Handle, PostAgain, Drop }

    /// <summary>
    /// The batch is kept beside its reply, because the coroutine of another batch may be the one
    /// that handles it.
    /// </summary>
    readonly Dictionary<int, (MsgSet Set, Delivery Batch)> m_pendingResponses = [];
    /// <summary>
    /// Index of the next reply to handle. It moves on after a reply even if its handler threw, and
    /// when a batch is given up after the retry prompt.
    /// </summary>
    int m_responseMessageIndex;
    bool m_isAskerGone;

    /// <summary>A reply is being handled, and the player had gone elsewhere before it came: it must not fetch him from there.</summary>
    public static bool IsAskerGone => Instance is { m_isAskerGone: true };

    /// <summary>Until the game is up, replies are kept and none is handled.</summary>
    public bool CanProcessResponse { get; set; }

    /// <summary>The plain bytes of a reply. Null for damaged ones: they are asked for again, for all later replies would wait for this one.</summary>
    static byte[]? Unpack(byte[] body)
    {
        // Without decompression the body is the message itself, and only an empty one counts as
        // damaged.
        if (!S.s_decompression) return body is [] ? null : body;
        try
        {
            var package = QuarnelSerializer.Read<MsgSetPackage>(body);
            if (QCompress.Decompress(package.type, package.data, package.dataSize, HttpCall.MOST_BYTES) is { } plain)
            {
                Log.Info($"Decompress downstream package Size={plain.Length} (CompressedSize={body.Length}, CompressionRatio={(float)plain.Length / body.Length})");
                return plain;
            }
            Log.Error($"Failed to decompress packed MsgSet using type={package.type}, Size={package.dataSize}, CompressedSize={package.data?.Length ?? 0}");
        }
        catch (Exception e) { Log.Error($"Exception when decompress packed MsgSet: {e.Message}"); }
        return null;
    }

    Answer TakeReply(Delivery delivery)
    {
        try
        {
            var set = QuarnelSerializer.Read<MsgSet>(delivery.Reply!);
            // Checked before the index, so such a reply is never held, whatever index it carries.
            if (set.messages is [{ header: { errSpecified: true, err: ErrorCode.RETRY_REQUIRED } }]) return RepeatOnDemand(delivery);
            if (set.messageIndex == SESSION_EXPIRED_INDEX)
            {
                DisplaySessionExpire();
                m_stopped = true;
                return Answer.Drop;
            }
            // An index below the expected one has already had its turn, so that reply is passed
            // over. It still ends in Answer.Handle, as errors do, and the caller then looks
            // through the held replies.
            if (set.messageIndex == ERROR_INDEX) HandleErrorReply(delivery, set);
            else if (set.messageIndex >= m_responseMessageIndex) Hold(delivery, set);
        }
        catch (Exception e) { HandleParseFailure(delivery, e); }
        return Answer.Handle;
    }

    Answer RepeatOnDemand(Delivery delivery)
    {
        // With a maximum of 5, the batch is repeated five times and the sixth demand ends in
        // RestartFromError.
        if (++delivery.InvalidIndexRetries > S.s_invalidIndexRetryMax)
        {
            RestartFromError(1, "Network Error: RETRY_REQUIRED, retry max count");
            return Answer.Drop;
        }
        // Makes PostAgain send the batch although nothing failed, and without the pause that
        // follows a quick failure.
        delivery.IsWantedAgain = true;
        return Answer.PostAgain;
    }

    void Hold(Delivery delivery, MsgSet set)
    {
        delivery.InvalidIndexRetries = 0;
        if (m_logEnabled)
            Log.Info(set.messages.Count == 0 ? $"Received empty response (index {set.messageIndex})"
                : $"Received {set.messages.Count} responses (index {set.messageIndex}) The first one is {set.messages[0].header!.id}");
        // Add throws if this index is still held, and TakeReply then treats the reply as one that
        // could not be parsed.
        m_pendingResponses.Add(set.messageIndex, (set, delivery));
    }

    /// <summary>The server has refused the whole batch.</summary>
    static void HandleErrorReply(Delivery delivery, MsgSet set)
    {
        // The count is shared with RepeatOnDemand, so repeats already demanded for this batch
        // bring the limit nearer.
        if (++delivery.InvalidIndexRetries > S.s_invalidIndexRetryMax) RestartFromError(1, "Network Error: -1 index, retry max count");
        else if (set.messages.Count == 0) RestartFromError(1, "Network Error: -1 index, no message");
        else
            switch (set.messages[0].header!.err)
            {
                case ErrorCode.NONE: break;
                case (ErrorCode.EXCEPTION or ErrorCode.UNKNOWN_EXCEPTION) and var error: RestartFromError((int)error, ""); break;
                case var error: GameUI.Message(TextOf(error), GameUI.MessageType.Error); break;
            }
    }

    void HandleParseFailure(Delivery delivery, Exception e)
    {
        var answer = m_secrets.Describe(delivery.Reply!);
        delivery.Error = $"Exception in parsing protocol data: {e.Message}\nOriginal server response:\n{answer}"
            + $"\nFirst request id:{delivery.First.id} index:{delivery.First.messageIndex} userid:{delivery.First.userid}";
        if (Numbers.Int(answer) is not null) m_messageIndex--;
        Log.Warn(delivery.Error);
        RestartFromError((int)ErrorCode.NETWORK_ERROR, $"{e.Message} -- {answer}");
    }

    /// <summary>Handles what has become due, whichever batch brought it. What comes behind a gap waits until the gap is filled.</summary>
    void HandlePendingResponses(Delivery delivery)
    {
        try
        {
            // With 4 expected and 4, 5 and 7 held, this handles 4 and 5, then stops at 6 and
            // leaves 7 in place.
            while (m_pendingResponses.TryGetValue(m_responseMessageIndex, out var reply))
            {
                // The index moves on even when handling throws, so a bad reply neither runs twice
                // nor blocks those behind it. The exception still ends the loop, and the rest wait
                // for the next call.
                try { HandleReply(reply.Set, reply.Batch); }
                finally { m_pendingResponses.Remove(m_responseMessageIndex++); }
                if (m_logEnabled) Log.Info($"Finished processing MsgSet (index {m_responseMessageIndex})");
            }
        }
        catch (Exception e)
        {
            delivery.Error = $"Exception in message processing: {e.Message} @ {e.StackTrace}";
            if (Lack.IsError) Log.Exception(e);
            Log.Warn(delivery.Error);
        }
        finally { m_isAskerGone = false; }
    }

    void HandleReply(MsgSet set, Delivery batch)
    {
        // A batch without a recorded place never marks its asker as gone.
        m_isAskerGone = batch.AskedFrom is { } place && place != GameUI.Place;
        try
        {
            foreach (var message in set.messages) HandleAndTell(message, batch);
            // Walks over a copy, because questions are removed on the way and Tell runs the
            // asker's own code. Those still here got no message: without a reply of their own that
            // means success.
            foreach (var question in batch.Questions.ToArray())
            {
                if (question.HasReply) Lack.Note("server's answer", question.ToString());
                else if (batch.Questions.Remove(question)) question.Tell(ErrorCode.NONE);
            }
        }
        finally { batch.GiveUp(); }
    }

    void HandleAndTell(MsgProto message, Delivery batch)
    {
        var question = batch.Questions.Find(question => question.IsAnsweredBy(message));
        if (question is not null) batch.Questions.Remove(question);     // its reply's handler may ask the same again
        // Stands if the handler throws, so the asker hears of a failure; otherwise the code in the
        // header replaces it. Tell comes last, so the asker finds the handler's work done.
        var outcome = ErrorCode.NETWORK_ERROR;
        try
        {
            HandleServerResponse(message);
            outcome = message.header!.err;
        }
        finally { question?.Tell(outcome, message.body); }
    }
}
