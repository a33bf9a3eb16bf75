/*
 * Finds the methods marked with AnswersAttribute by reflection and calls the one that fits a
 * message. GameExchange asks Knows first, then Answer; if that throws, it has Refuse build the
 * error reply for a fresh turn. Answer sends the method's record, or a bare confirmation, and then
 * the news that is left.
 */
using System.Collections.Frozen;
using System.Reflection;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>All methods that answer messages, by message.</summary>
static class AnswerBook
{
    sealed record Entry(AnswersAttribute Mark, MethodInfo Method);

    /// <summary>
    /// Only static methods are found, private ones included; one with two marks stands here twice.
    /// </summary>
    [ProcessWide("read from the program itself")]
    static readonly FrozenDictionary<MessageId, Entry> s_entries = typeof(AnswerBook).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .SelectMany(method => method.GetCustomAttributes<AnswersAttribute>(), (method, mark) => new Entry(mark, method))
        .ToFrozenDictionary(entry => entry.Mark.Request);

    public static bool Knows(MessageId request) => s_entries.ContainsKey(request);

    /// <exception cref="Refusal">The message asks for something that can't be.</exception>
    public static void Answer(Turn turn, MsgProto message)
    {
        var (mark, method) = s_entries[message.header.id];
        var reply = Call(method, turn, message.body?[message.header.id]);
        if (mark.IsConfirmation)
        {
            // News still waiting is dropped, as the client has counted it himself. What he must
            // hear all the same has to be told before the method returns, as BuyMarks does with
            // TellNews.
            turn.Player.ForgetNews();
            reply = Confirmation(mark);
        }
        if (mark.Reply != default) turn.Tell(mark.Reply, reply);
        turn.Player.TellAllNews();
    }

    public static MsgProto Refuse(MessageId request, ErrorCode why)
    {
        var mark = s_entries[request].Mark;
        // A message without a reply of its own is refused under its request's id.
        var reply = MsgProto.Of(mark.Reply == default ? request : mark.Reply, mark.IsConfirmation ? Confirmation(mark) : null);
        reply.header.err = why;
        return reply;
    }

    static ProtoRecord? Call(MethodInfo method, Turn turn, ProtoRecord? request)
    {
        // The number of parameters decides: a method that takes only the turn is called even if
        // the body is missing.
        var readsRequest = method.GetParameters().Length > 1;
        if (readsRequest) Limits.Enforce(request ?? throw new Refusal(ErrorCode.INCOMPLETE_REQUEST));
        // Without DoNotWrapExceptions a Refusal would arrive inside a TargetInvocationException,
        // and GameExchange would report it as a plain EXCEPTION.
        return (ProtoRecord?)method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, readsRequest ? [turn, request] : [turn], null);
    }

    static MsgPreCalcResponse Confirmation(AnswersAttribute mark) => new() { id = mark.Request.ToString() };
}
