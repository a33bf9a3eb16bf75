/*
 * Sends waiting requests in batches and follows each one until its reply is dealt with.
 * WaitForRequest runs once per batch: PackUp empties the queue into a Delivery, Post makes the
 * first attempt, and PostAgain repeats it within limits of count and time. If that fails too, the
 * player may be asked whether to go on. A good reply goes through TakeReply and
 * HandlePendingResponses. Several of these coroutines share m_openBatches, the held replies and
 * the one answer to the retry prompt.
 */
namespace Quarnel;

public sealed partial class QNetworkClient
{
    enum NetworkErrorPromptChoice { None, Prompting, Retry, Cancel }

    NetworkErrorPromptChoice m_errorRetryPromptChoice;
    /// <summary>
    /// Kept in the order of packing, so the first entry is the oldest open batch. WaitForRequest
    /// relies on this when the server wants earlier batches first.
    /// </summary>
    readonly List<Delivery> m_openBatches = [];

    /// <summary>A request waits to be sent, or for its reply.</summary>
    public bool IsBusy => m_requestMessages.Count > 0 || m_openBatches.Count > 0;

    public void HandleMessageBoxNetworkError() => m_errorRetryPromptChoice = NetworkErrorPromptChoice.Retry;

    public void HandlePromptNetworkError(bool yesOrNo) =>
        m_errorRetryPromptChoice = yesOrNo ? NetworkErrorPromptChoice.Retry : NetworkErrorPromptChoice.Cancel;

    /// <summary>Takes all that waits and sees it through to the end of its reply. Several of these run at a time.</summary>
    IEnumerator<Wait> WaitForRequest()
    {
        // Leaves before PackUp, so the requests stay queued.
        if (m_stopped) yield break;
        var delivery = PackUp();
        m_openBatches.Add(delivery);
        // A batch whose questions are all silent, or that has none, is not announced to the
        // monitor.
        var requestId = delivery.Questions.Exists(static question => !question.IsSilent) ? Monitor.BeginRequest(delivery.First.id, null, false) : NetworkMonitor.INVALID_REQ_ID;
        foreach (var wait in Post(delivery, "")) yield return wait;
        for (var isOpen = true; isOpen;)
        {
            // Does nothing if the first attempt went well. After the player chooses to retry, it
            // starts again with the full number of attempts.
            foreach (var wait in PostAgain(delivery)) yield return wait;
            if (delivery.Failure != "")
            {
                FailFinally(delivery);
                while (m_errorRetryPromptChoice == NetworkErrorPromptChoice.Prompting) yield return Wait.Frame;
                // Without the prompt, one failed round ends the batch.
                isOpen = S.s_errorRetryPrompt && WantsRetry(delivery);
                continue;
            }
            CheckAndSetCookie(delivery.Call!);
            switch (TakeReply(delivery))
            {
                case Answer.PostAgain:
                    while (m_openBatches[0] != delivery) yield return Wait.Frame;       // the server wants the earlier ones first
                    continue;
                case Answer.Handle:
                    while (!CanProcessResponse) yield return Wait.Frame;
                    // This may handle replies of other batches as well, or leave this batch's own
                    // reply held behind a gap.
                    HandlePendingResponses(delivery);
                    break;
            }
            isOpen = false;
        }
        m_openBatches.Remove(delivery);
        delivery.Drop();
        // A reply held behind a gap gets its turn after this coroutine has ended, and HandleReply
        // gives its batch up then.
        if (!Unanswered.Contains(delivery)) delivery.GiveUp();
        TellError(delivery);
        Monitor.EndRequest(requestId);
    }

    Delivery PackUp()
    {
        var set = new MsgSet();
        // Copied before the queue is cleared; whatever is asked from now on belongs to the next
        // batch.
        set.messages.AddRange(m_requestMessages);
        m_requestMessages.Clear();
        if (m_logEnabled)
            foreach (var message in set.messages) Log.Info($"Message sent to server: (id {message.header!.messageIndex}) {message.header.id}");
        var delivery = new Delivery(set, Compress(QuarnelSerializer.ToBytes(set)), m_askedFrom);
        delivery.Questions.AddRange(m_questions);
        m_questions.Clear();
        return delivery;
    }

    static byte[] Compress(byte[] plain)
    {
        // With the default threshold of 1024, a batch of 1024 bytes goes out plain and one of 1025
        // is packed.
        if (!S.s_compression || plain.Length <= S.s_compressionThreshold) return plain;
        if (QCompress.Compress(QCompress.COMPRESSION_LZ4, plain) is not { } packed)
        {
            Log.Warn($"Failed to compress message using type={QCompress.COMPRESSION_LZ4}, fallback to use uncompressed message.");
            return plain;
        }
        Log.Info($"Compress upstream package Size={plain.Length} (CompressedSize={packed.Length}, CompressionRatio={(float)plain.Length / packed.Length})");
        // The plain length travels along, as the packed bytes alone do not state it in this
        // package. Unpack hands the same field of a reply to Decompress.
        return QuarnelSerializer.ToBytes(new MsgSetPackage { type = QCompress.COMPRESSION_LZ4, data = packed, dataSize = plain.Length });
    }

    /// <summary>One attempt.</summary>
    IEnumerable<Wait> Post(Delivery delivery, string traceSuffix)
    {
        var beginTime = Now;
        delivery.Drop();
        delivery.IsLate = delivery.IsWantedAgain = false;
        var call = delivery.Call = HttpCall.Post(m_serverAddr, delivery.Body, m_headers);
        while (!call.Done)
        {
            // A limit of zero or less switches the timeout off. A late call is dropped below
            // without its bytes being read.
            delivery.IsLate = S.s_manualTimeout > 0 && Now - beginTime > S.s_manualTimeout;
            if (delivery.IsLate) break;
            yield return Wait.Frame;
        }
        var status = delivery.IsLate ? TIMEOUT_STATUS_CODE : GetStatusCode(call);
        TraceService(ServiceName(delivery.First.id) + traceSuffix, m_serverAddr, status, beginTime);
        if (delivery.IsLate) delivery.Drop();
        else if (call.Error == "") delivery.Reply = Unpack(call.Bytes);
    }

    /// <summary>More attempts, as long as the last one failed and there is time for another.</summary>
    IEnumerable<Wait> PostAgain(Delivery delivery)
    {
        var (startTime, total) = (Now, 0f);
        for (var left = S.s_maxRetryCount; left >= 1 && (delivery.IsWantedAgain || delivery.Failure != ""); left--)
        {
            // The clock starts after the first attempt, so the first round sees almost 0 seconds
            // and pauses. With the defaults and attempts that each time out after 15 seconds, the
            // rounds measure about 0, 17 and 15; the total of 32 exceeds 20, so the third repeat
            // is the last.
            var elapsed = Now - startTime;
            startTime = Now;
            total += elapsed;
            // The loop's own countdown then ends it after this round.
            if (total > S.s_maxRetryTimeout) left = 1;
            if (!delivery.IsWantedAgain)
            {
                var isTooSoon = elapsed < S.s_minRetryWindow;
                Log.Warn($"Connection failed: {m_secrets.Hide(delivery.Failure)}. {(isTooSoon ? $"Retry in {S.s_retryWindowWait} seconds..." : "Retrying...")}");
                if (isTooSoon) yield return Wait.RealSeconds(S.s_retryWindowWait);
            }
            foreach (var wait in Post(delivery, "_RETRY")) yield return wait;
        }
    }

    void FailFinally(Delivery delivery)
    {
        // Stays set if the batch is given up, so that TellError reports it; WantsRetry clears it
        // for a new round.
        delivery.Error = m_secrets.Hide(delivery.Failure);
        Log.Warn($"[FINAL] Connection failed: {delivery.Error}");
        if (S.s_errorRetryPrompt && m_errorRetryPromptChoice != NetworkErrorPromptChoice.Prompting) PromptForRetry(delivery.Error);
    }

    /// <summary>One question serves all batches that fail while it is open.</summary>
    void PromptForRetry(string error)
    {
        var result = GameUI.MessageBoxTop(UIUtility.Format(UIUtility.GetLocal("NETWORK_ERROR_PROMPT_MSG"), error), UIUtility.GetLocal("NETWORK_ERROR_PROMPT_TITLE"),
            UIUtility.GetLocal("NETWORK_ERROR_PROMPT_YES"), HandleMessageBoxNetworkError, false);
        var isAsked = result is GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued;
        // If no dialog could be opened, the choice must not be Prompting, or the batches would
        // wait for an answer that cannot come.
        m_errorRetryPromptChoice = isAsked ? NetworkErrorPromptChoice.Prompting : NetworkErrorPromptChoice.None;
        if (isAsked) Log.Info($"Prompting for network error retry. OpenDialogResult={result}");
        else Log.Warn($"Failed to prompt for network error retry. OpenDialogResult={result}");
    }

    /// <summary>A batch that is given up gives its reply's number up too, or all later replies would wait for it.</summary>
    bool WantsRetry(Delivery delivery)
    {
        // Reading does not reset the choice, so batches that waited on the same prompt can share
        // its answer. None and Cancel both give up.
        if (m_errorRetryPromptChoice != NetworkErrorPromptChoice.Retry)
        {
            m_responseMessageIndex++;
            return false;
        }
        Log.Info("User choose to retry for network error.");
        delivery.Error = "";
        return true;
    }

    void TellError(Delivery delivery)
    {
        // Error may come from failed attempts, a reply that could not be parsed, or an exception
        // while handling.
        if (delivery.Error != "") Guard.Call(() => onError?.Invoke(delivery.First.id, delivery.Error));
    }
}
