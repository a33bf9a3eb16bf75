/*
 * Runs the inherited chat tests against a real Prosody process and adds one about a wrong
 * password. The first Connect calls Begin, which makes a temporary folder, picks a port and starts
 * the server; after that Connect only points the game at that port. Game and server share the
 * folder: Admit writes a player's session to "sessions", whose path the server gets through its
 * environment. StopServer and StartServer can be called in turn, since folder and port outlive the
 * process. Dispose ends the process before it deletes the folder.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Quarnel.Tests;

/// <summary>On a chat server that others have written.</summary>
public sealed class ProsodyTests : ChatJourneys
{
    const string PROGRAM = "/usr/bin/prosody";

    static string Setup => Path.Combine(AppContext.BaseDirectory, "Chat", "prosody");

    DirectoryInfo m_folder = null!;
    Process? m_server;
    int m_port;
    /// <summary>
    /// While this is true, an arriving player's session is not written, so the wrong one that the
    /// test has put there stays.
    /// </summary>
    bool m_isLockedOut;

    public override void Dispose()
    {
        try { base.Dispose(); }
        finally
        {
            StopServer();
            m_folder.Delete(recursive: true);
        }
    }

    protected override void Connect(Game game)
    {
        // StopServer leaves m_server set, so a later Connect makes no second folder and starts no
        // second process.
        if (m_server is null) Begin();
        var world = World.Current;
        world.Lines = new SocketLines();
        world.Time.Begin = DateTimeOffset.UtcNow;
        world.Frame.On(Phase.Scenes, () => Thread.Sleep(2));      // the other program needs its time
        BuiltinConfig.Decide("ChatPort", $"{m_port}");
        game.Line.Arriving += player =>
        {
            if (!m_isLockedOut) Admit(player, QNetworkClient.Instance!.SessionId);
        };
    }

    protected override void Admit(string player, string session) => File.WriteAllText(Path.Combine(m_folder.FullName, "sessions", player), session);

    void Begin()
    {
        Assert.SkipUnless(File.Exists(PROGRAM), "Prosody is not installed.");
        m_folder = Directory.CreateTempSubdirectory("quarnel-prosody");
        m_folder.CreateSubdirectory("sessions");
        m_folder.CreateSubdirectory("data");
        m_port = FreePort();
        StartServer();
    }

    [Fact]
    public void A_wrong_password_is_tried_again_after_twenty_seconds()
    {
        m_isLockedOut = true;
        Admit(Anna.Id, "another one");
        ChatMgr.Instance.Close();
        // Thirty steps make a second, so this is 25 seconds: enough for one new try at twenty,
        // which still meets the wrong session.
        Game.Step(25 * 30);         // closed, and after twenty seconds turned away
        Assert.False(ChatMgr.Instance.IsWorking);
        // The right session is there now, but only 35 seconds have gone by and the next try is due
        // at about forty, so the chat is still off after the next ten.
        Admit(Anna.Id, QNetworkClient.Instance!.SessionId);
        Game.Step(10 * 30);
        Assert.False(ChatMgr.Instance.IsWorking);
        Anna.UntilSeated();
    }

    protected override void UntilMissed()
    {
        var log = Path.Combine(m_folder.FullName, "prosody.log");
        Assert.True(SpinWait.SpinUntil(HasEnded, TimeSpan.FromSeconds(20)), "Prosody does not notice.");

        bool HasEnded()
        {
            // The game has to go on between two looks at the log, as nothing else steps it while
            // SpinUntil waits.
            Game.Step(10);
            var told = File.ReadAllText(log);
            // Split gives one piece more than there are matches, and the two extra pieces cancel
            // out: two connects and one disconnect give 3 - 2 = 1.
            return told.Split("Client connected").Length - told.Split("Client disconnected").Length == 1;       // only the writer is left
        }
    }

    protected override void StopServer()
    {
        m_server?.Kill();
        // Kill does not wait for the end. Without this the old process could still hold the port
        // or the folder when the next step needs them.
        m_server?.WaitForExit();
    }

    protected override void StartServer()
    {
        var start = new ProcessStartInfo(PROGRAM, ["-F", "--config", Path.Combine(Setup, "prosody.cfg.lua")]) { WorkingDirectory = m_folder.FullName };
        start.Environment["CHAT_PORT"] = $"{m_port}";
        start.Environment["CHAT_SESSIONS"] = Path.Combine(m_folder.FullName, "sessions");
        start.Environment["CHAT_MODULES"] = Path.Combine(Setup, "modules");
        m_server = Process.Start(start);
        // Process.Start returns before the server listens, so the port is tried until it takes a
        // connection, for twenty seconds at most.
        Assert.True(SpinWait.SpinUntil(IsOpen, TimeSpan.FromSeconds(20)), "Prosody does not open.");
    }

    bool IsOpen()
    {
        Thread.Sleep(50);
        try
        {
            using var line = new TcpClient("127.0.0.1", m_port);
            return true;
        }
        catch (SocketException) { return false; }
    }

    static int FreePort()
    {
        // Port 0 lets the system choose a free one. The listener is closed on return, which leaves
        // the number to the server.
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
