/*
 * Tests of QNetworkClient.Ask: its result tells whether the request was taken, and its callback
 * tells how it ended. The names that arrive and the callbacks' errors go into the one list
 * m_heard, so an assertion on it checks their order as well. Answers come from the practice realm
 * unless a test sets Answer.
 */
namespace Quarnel.Tests;

public sealed class AskingTests : NetTest
{
    readonly List<string> m_heard;

    public AskingTests() => m_heard = HearNames();

    [Fact]
    public void Whoever_asks_hears_once_what_became_of_it()
    {
        // Even a request that fails at once is reported some frames later, not inside the call, so
        // the list is still empty right after it.
        Ask("early");
        Expect("Try to request server with MSG_ID_NAME_MAPPING_REQ before login");
        Assert.Empty(m_heard);
        Step(3);
        Assert.Equal(["early: NETWORK_ERROR"], m_heard);

        Login();
        m_heard.Clear();
        Realm.Answers[MessageId.MSG_MAIL_OP_REQ] = _ => [Error(MessageId.MSG_MAIL_OP_RSP, ErrorCode.MAIL_NOT_FOUND)];
        QNetworkClient.Ask(MessageId.MSG_MAIL_OP_REQ, new MsgMailOpReq(), MessageId.MSG_MAIL_OP_RSP, error => m_heard.Add($"letter: {error}"));
        Ask("a");
        Ask("b");
        Step(5);
        // The answer is applied before its callback runs: "a" comes from the name cache, "a: NONE"
        // from the callback.
        Assert.Equal(["letter: MAIL_NOT_FOUND", "a", "a: NONE", "b", "b: NONE"], m_heard);
    }

    [Fact]
    public void What_a_failing_handler_or_a_dead_line_has_swallowed_is_told_too()
    {
        Login();
        // The first message has a header and no body, and its handler fails on it. The name behind
        // it in the same reply is then not applied either, so both askers hear NETWORK_ERROR.
        Answer = _ => Reply(0, new MsgProto { header = new() { id = MessageId.MSG_MAIL_LIST_RSP } }, Name("lost"));
        QNetworkClient.Ask(MessageId.MSG_MAIL_LIST_REQ, null, MessageId.MSG_MAIL_LIST_RSP, error => m_heard.Add($"letters: {error}"));
        Ask("lost");
        Step(5);
        Answer = _ => throw new IOException("gone");
        Ask("c");
        while (Errors.Count < 2) Step();
        Step(5);
        Assert.Equal(["letters: NETWORK_ERROR", "lost: NETWORK_ERROR", "c: NETWORK_ERROR"], m_heard);
    }

    [Fact]
    public void The_second_tap_is_swallowed_until_the_answer_is_there()
    {
        Login();
        // Index 1 arrives while the client still waits for index 0, so this reply is held back and
        // both names stay pending.
        Answer = _ => Reply(1, Name("a"));      // waits for the one before it
        Assert.True(Ask("a"));
        Assert.False(Ask("a"));
        Assert.True(Ask("a", once: false));
        Assert.True(Ask("b"));
        Step(5);
        Assert.False(Ask("b"));
        var isAsked = false;
        PlayerMgr.Instance.onNameCacheUpdated += _ => isAsked |= Ask("b");      // in the middle of an answer to somebody else
        // The empty reply 0 closes the gap. The held reply 1 is then applied and raises the event
        // above, while "b" still counts as pending.
        Answer = _ => Reply(0);
        Ask("c");
        Step(5);
        Assert.False(isAsked);
        Assert.True(Ask("b"));
    }

    bool Ask(string name, bool once = true)
    {
        var request = new MsgIdNameMappingReq();
        request.userIds.Add(name);
        return QNetworkClient.Ask(MessageId.MSG_ID_NAME_MAPPING_REQ, request, MessageId.MSG_ID_NAME_MAPPING_RSP, error => m_heard.Add($"{name}: {error}"), once);
    }
}
