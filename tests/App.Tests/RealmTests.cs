/*
 * Tests realms that run as programs of their own, through real sockets. One test has ten players
 * act against two programs on a shared folder, kills one halfway, starts it again and compares
 * what each player was told with what the realm still knows. The other takes over a lost town with
 * a code printed while the realm is open. Clients in both use Send, which repeats a request until
 * it is answered.
 */
using net.quarnel.proto;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RealmTests : IDisposable
{
    const int PLAYERS = 10, SECONDS = 60, SECONDS_A_BATTLE = 5;

    static readonly TimeSpan PATIENCE = TimeSpan.FromMinutes(1), PAUSE = TimeSpan.FromMilliseconds(50);

    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel-realm").FullName;
    readonly SocketTransport m_network = new();
    /// <summary>
    /// Game seconds finished by all players together. They add to it from their own threads, hence
    /// the interlocked and volatile access.
    /// </summary>
    int m_seconds;

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void Ten_players_lose_nothing_that_was_answered_when_one_of_two_programs_is_killed()
    {
        // Two programs that share a folder, as two games do that somebody started.
        using var steady = new RealmProcess(m_folder);
        var killed = new RealmProcess(m_folder);
        // Play blocks its thread, so each player gets one of his own and does not wait for the
        // thread pool. Even players use the steady program, odd ones the one to be killed.
        var players = Enumerable.Range(0, PLAYERS).Select(i => Task.Factory.StartNew(
            () => Play(i % 2 == 0 ? steady.Address : killed.Address), TaskCreationOptions.LongRunning)).ToArray();
        // Half of all 600 player seconds, so the kill falls amid the play.
        SpinWait.SpinUntil(() => Volatile.Read(ref m_seconds) > PLAYERS * SECONDS / 2, PATIENCE);
        killed.Dispose();
        // The same port, since the players keep the address they began with and go on trying it.
        using var again = new RealmProcess(m_folder, killed.Port);
        Assert.True(Task.WaitAll(players, PATIENCE));
    }

    [Fact]
    public void The_owner_prints_a_code_for_a_lost_town_while_the_realm_is_open()
    {
        using var realm = new RealmProcess(m_folder);
        var (lost, finder) = (new GameClient(Send, realm.Address), new GameClient(Send, realm.Address));
        lost.Register();
        finder.Register();
        // The code is the first line that is printed.
        var code = RealmProcess.Recover(m_folder, lost.Id).Split('\n')[0];
        var town = finder.Ask<MsgRecoverAccountRsp>(MSG_RECOVER_ACCOUNT_REQ, new MsgRecoverAccountReq { code = code });
        Assert.Equal("success", finder.Login(town.uid, town.pass));
        Assert.Equal(lost.Id, finder.Id);
        // Recovery gives the town a new key, so the old one must no longer open it.
        Assert.NotEqual("success", lost.Login(lost.Id, lost.Key));
    }

    /// <summary>Acts once a second of game time and knows at the end what the realm must know.</summary>
    void Play(string address)
    {
        var client = new GameClient(Send, address);
        Assert.Equal("success", client.Register());
        var exp = 0;
        for (var second = 1; second <= SECONDS; second++, Interlocked.Increment(ref m_seconds))
        {
            var settings = new UserSettings();
            settings.settings.Add(new() { key = "second", value = second.ToString() });
            // The key is the same each second, so the new value replaces the old and a single
            // setting is left at the end.
            client.Send(MsgProto.Of(MSG_USER_OPTION_SETTINGS_CHANGE_REQ, new MsgUserOptionSettings { settings = settings }));
            // A battle every fifth second makes 12 victories in 60. The exp kept is the one from
            // the latest answer, to be compared after loading.
            if (second % SECONDS_A_BATTLE == 0)
                exp = client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, 90)[1].body!.gameDataUpdateNty!.data.exp;
        }
        var data = client.Load();
        Assert.Equal((exp, SECONDS.ToString()), (data.exp, Assert.Single(data.settings!.settings).value));
        Assert.Equal(SECONDS / SECONDS_A_BATTLE, client.Ask<MsgPlayerBehaviourInfoRsp>(MSG_PLAYER_BEHAVIOUR_INFO_REQ).encounterVictory);
    }

    /// <summary>Sends the same again until somebody answers, as the game does.</summary>
    HttpReply Send(HttpRequest request)
    {
        // Counts the pauses alone, not the time spent sending: after 1200 of them, one minute, the
        // filter no longer matches and the fault reaches the test. Other kinds of exception pass
        // at once.
        for (var waited = TimeSpan.Zero; ; waited += PAUSE)
            try { return m_network.Send(request, static _ => { }, CancellationToken.None).GetAwaiter().GetResult(); }
            catch (Exception e) when (e is HttpRequestException or IOException && waited < PATIENCE) { Thread.Sleep(PAUSE); }
    }
}
