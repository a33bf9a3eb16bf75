namespace Quarnel;

/// <summary>A request whose asker wants to hear what became of it.</summary>
sealed class Question(MessageId request, ProtoRecord? record, MessageId reply, Action<ErrorCode, MessageBody?>? answered)
{
    public MessageId Request => request;
    public ProtoRecord? Record => record;

    /// <summary>The player waits for nothing, so he is not told if the answer takes its time.</summary>
    public bool IsSilent { get; init; }

    /// <summary>Without one, no refusal means yes.</summary>
    public bool HasReply => reply != default;

    /// <summary>As the second tap on a button says it.</summary>
    public bool IsSameAs(Question? other) => request == other?.Request && Words.AsSpan().SequenceEqual(other.Words);

    /// <summary>A confirmation names what it confirms. What has no reply of its own is refused under its own number.</summary>
    public bool IsAnsweredBy(MsgProto message) =>
        message.header!.id == request || message.header.id == reply && (message.body?.preCalcRsp is not { } confirmation || confirmation.id == request.ToString());

    public void Tell(ErrorCode outcome, MessageBody? answer = null) => Guard.Call(() => answered?.Invoke(outcome, answer));

    public override string ToString() => $"{reply} to {request}";

    byte[] Words => record is null ? [] : QuarnelSerializer.ToBytes(record);
}
