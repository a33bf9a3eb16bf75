/*
 * Runs ServerLocator against scripted transports and checks its answer, the number of requests and
 * the time it takes to give up. The test functions join the callback's arguments into one string,
 * so a whole outcome is compared at once, and they step the world by hand because the locator
 * works over several frames.
 */
using System.Text;

namespace Quarnel.Tests;

public sealed class ServerLocatorTests : WorldTest
{
    /// <summary>
    /// With neither document there are 6 requests: two addresses in each of 3 rounds.
    /// </summary>
    readonly List<string> m_asked = [];

    /// <summary>What the server has for this version and for all others; null when it is not there.</summary>
    [Theory]
    [InlineData("""{"game":"http://one/game/","chat":"one"}""", null, "|http://one/game/|one|False", 1)]
    [InlineData(null, """{"game":"http://all/game/"}""", "|http://all/game/||True", 2)]
    [InlineData(null, null, "404 Error|||False", 6)]
    [InlineData("[1]", null, "Invalid server info format.|||False", 1)]
    [InlineData("<html>", null, "Invalid server info format. Exception|||False", 1)]
    [InlineData("", null, "Invalid server info format.|||False", 1)]
    public void The_servers_come_from_this_versions_document_or_the_common_one(string? own, string? common, string expected, int requests)
    {
        World.Http = new FunctionTransport(request =>
        {
            m_asked.Add(request.Address);
            return (request.Address.Contains("server_1.2") ? own : common) is { } text ? new(200, Encoding.UTF8.GetBytes(text)) : new(404, []);
        });
        var answer = "";
        // The error is cut at the first space followed by a quote, which drops the quoted detail
        // of a parser's message.
        ServerLocator.Locate("http://assets", "1.2", 3, 1, 10, (error, _, game, chat, isDefault) => answer = $"{error?.Split(" \"")[0]}|{game}|{chat}|{isDefault}");
        Step(100);
        Assert.Equal((expected, requests), (answer, m_asked.Count));
        Assert.Null(Scene.Find("ServerLocator"));
    }

    [Fact]
    public void A_server_that_never_answers_is_given_up_in_time()
    {
        World.Http = new StuckTransport(World.Http, "server");
        var answer = "";
        ServerLocator.Locate("http://assets/", "1.2", 2, 1, 10, (error, _, _, _, _) => answer = $"{error} after {Clock.RealNow:0}");
        // A thousand steps of 0.1 make 100 seconds, which leaves ample room for the 42 expected.
        Step(1000, 0.1f);
        Assert.Equal("Manual Timeout after 42", answer);
    }
}
