/*
 * Feeds canned replies to the server status check and compares what its callback hears. Check
 * loads the address, asks and steps five frames, so World.Http has to be set before it.
 */
namespace Quarnel.Tests;

public sealed class ServerStatusTests : WorldTest
{
    readonly List<string?> m_heard = [];

    /// <summary>
    /// A number as status gives null without an error, while a missing field or broken text logs
    /// one too.
    /// </summary>
    [Theory]
    [InlineData("""{"status":"on"}""", "on", "")]
    [InlineData("""{"status":"On "}""", "On ", "")]
    [InlineData("""{"status":1}""", null, "")]
    [InlineData("""{"state":"on"}""", null, "Exception parsing response")]
    [InlineData("<html>", null, "Exception parsing response")]
    [InlineData("", null, "")]
    public void Only_a_text_counts_as_an_answer(string reply, string? status, string error)
    {
        World.Http = new FunctionTransport(_ => new(200, System.Text.Encoding.UTF8.GetBytes(reply)));
        Check();
        Assert.Equal([status], m_heard);
        if (error != "") Expect(error);
    }

    [Fact]
    public void No_server_is_no_answer()
    {
        Check();
        Assert.Equal([null], m_heard);
    }

    void Check()
    {
        GameCore.Configuration.Load("ServerStatusAddress=http://realm.test/status", "test");
        ServerStatusChecker.Check(m_heard.Add);
        Step(5);
    }
}
