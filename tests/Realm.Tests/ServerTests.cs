/*
 * Runs a RealmServer and talks to it over sockets, to check what lies below the game's own rules:
 * the order of message sets, who is served, and the paths of assets. The constructor makes the
 * server before the client, which needs its Address, and registers a player; Dispose closes the
 * server after each test. The client sends through Send as well, so a test can mix its calls with
 * bare requests that carry headers of their own.
 */
using System.Net;
using Quarnel.Engine;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class ServerTests : IDisposable
{
    readonly MemoryFiles m_bundles = new();
    readonly RealmServer m_server;
    readonly SocketTransport m_network = new();
    readonly GameClient m_client;

    public ServerTests()
    {
        m_server = new(new(assets: m_bundles)) { Patience = TimeSpan.FromSeconds(1) };
        m_client = new(Send, m_server.Address);
        Assert.Equal("success", m_client.Register());
    }

    public void Dispose() => m_server.Dispose();

    [Fact]
    public async Task A_message_set_waits_for_the_one_it_has_overtaken()
    {
        // Write numbers the sets, 0 and 1, and Post sends them, so posting the second first makes
        // it overtake. The 100 ms below must stay under the Patience of one second, or the server
        // would have stopped waiting.
        var (first, second) = (m_client.Write(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ)), m_client.Write(MsgProto.Of(MSG_MANOR_ENTER_REQ)));
        var early = Task.Run(() => m_client.Post(second));
        await Task.Delay(100);
        Assert.False(early.IsCompleted);
        Assert.Equal(0, GameClient.Read(m_client.Post(first)).messageIndex);
        Assert.Equal(1, GameClient.Read(await early).messageIndex);
    }

    [Fact]
    public void A_client_that_has_lost_a_message_set_logs_in_again()
    {
        // Set 0 is written but never posted. The server waits for it until Patience runs out, then
        // answers set 1 with -2.
        m_client.Write(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ));
        Assert.Equal(-2, GameClient.Read(m_client.Post(m_client.Write(MsgProto.Of(MSG_MANOR_ENTER_REQ)))).messageIndex);
    }

    [Fact]
    public void Only_this_machine_is_served_and_only_under_its_own_name()
    {
        Assert.True(IPAddress.IsLoopback(IPAddress.Parse(new Uri(m_server.Address).Host)));
        // The connection still goes to the loopback address; only the header names another host.
        Assert.Equal(403, Send(With("Host", "elsewhere.example")).Status);
        Assert.Equal(403, Send(With("Origin", "http://elsewhere.example")).Status);
        Assert.Equal("""{"status":"on"}""", m_client.Get("status"));
    }

    [Fact]
    public void A_realm_with_an_owner_knows_no_other_program_but_shows_pages_to_his_browser()
    {
        using var server = new RealmServer(new(time: null), ownersKey: "key");
        // With aims at m_server, so the address is replaced by that of the server with the key.
        HttpReply Ask(string path, string key) => Send(With("Authorization", key) with { Address = server.Address + path });
        Assert.Equal((200, 403, 200), (Ask("status", "key").Status, Ask("game/login?username=&guid=0123456789abcdef", "guess").Status, Ask("page/help", "guess").Status));
    }

    [Fact]
    public void Bundles_and_their_lists_are_found_under_any_version()
    {
        m_bundles.WriteText("manifest_crc.txt", "17");
        m_bundles.WriteText("icons.ab", "pictures");
        Assert.Equal("17", m_client.Get("assets/android/manifest_crc.txt?v=5"));
        Assert.Equal("pictures", m_client.Get("assets/android/17/icons.ab"));
        Assert.Equal(404, Send(new("GET", m_server.Address + "assets/android/17/sounds.ab", new Dictionary<string, string>(), [])).Status);
    }

    HttpRequest With(string header, string value) => new("GET", m_server.Address + "status", new Dictionary<string, string> { [header] = value }, []);

    HttpReply Send(HttpRequest request) => m_network.Send(request, static _ => { }, CancellationToken.None).GetAwaiter().GetResult();
}
