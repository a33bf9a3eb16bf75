namespace Quarnel.Realm;

/// <summary>
/// Marks the method that answers a message. It takes the <see cref="Turn"/> and, if it reads it, the message's record.
/// The record that it returns travels as the reply; what the player has already counted himself is only confirmed.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class AnswersAttribute(MessageId request, MessageId reply = default) : Attribute
{
    public MessageId Request => request;
    public MessageId Reply => reply;
    public bool IsConfirmation => reply == MSG_PRE_CALC_RSP;
}
