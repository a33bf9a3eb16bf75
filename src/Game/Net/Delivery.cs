namespace Quarnel;

/// <summary>A batch of requests on its way: posted as often as it takes, until its reply is there.</summary>
/// <param name="askedFrom">The screen on which the player was.</param>
sealed class Delivery(MsgSet set, byte[] body, string? askedFrom)
{
    const string TIMEOUT_ERROR = "timeout", UNREADABLE_ERROR = "unreadable reply";

    public MsgSet Set => set;
    public byte[] Body => body;
    public string? AskedFrom => askedFrom;
    public MessageHeader First => set.messages[0].header!;

    /// <summary>Whoever has not heard yet what became of his request.</summary>
    public readonly List<Question> Questions = [];
    public HttpCall? Call;
    /// <summary>The reply's plain bytes; null if it can't be read.</summary>
    public byte[]? Reply;
    public bool IsLate;
    /// <summary>The server wants the same bytes once more.</summary>
    public bool IsWantedAgain;
    public int InvalidIndexRetries;
    /// <summary>What the game hears in the end; empty when all went well.</summary>
    public string Error = "";

    /// <summary>Why the last attempt failed; empty if it didn't.</summary>
    public string Failure => IsLate ? TIMEOUT_ERROR : Call?.Error is { Length: > 0 } error ? error : Call is not null && Reply is null ? UNREADABLE_ERROR : "";

    public void GiveUp()
    {
        foreach (var question in Questions.ToArray())
        {
            Questions.Remove(question);
            question.Tell(ErrorCode.NETWORK_ERROR);
        }
    }

    public void Drop()
    {
        Call?.Dispose();
        (Call, Reply) = (null, null);
    }
}
