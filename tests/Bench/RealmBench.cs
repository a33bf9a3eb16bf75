/*
 * Measures a realm service on database files in a temporary folder. It times making a realm, then
 * listing its robots by power in several states, and last how many requests a second the server
 * answers to many clients. The listing steps depend on their order, as each finds what the one
 * before left in memory. PrintOnce serves what can happen only once, where Measure with its
 * warm-up would hide the cost.
 */
using System.Diagnostics;
using Quarnel.Realm;
using Quarnel.Tests;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Bench;

/// <summary>The realm on its file: a new one, its robots, and many players at once over the port.</summary>
static class RealmBench
{
    const int PLAYERS = 32, REQUESTS = 300, LISTED = 50;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("quarnel-bench");
        try
        {
            var made = 0;
            // Counts up, so that each call names a file not used before and the realm is made anew
            // instead of being opened.
            string NewFile() => Path.Combine(folder.FullName, $"{made++}.db");
            Measure.Print(("a new realm with its robots (aim: 50 ms)", () => new RealmService(NewFile()).Dispose()));

            // Declared inside the try, so the server is disposed before the finally block deletes
            // the folder with its file.
            using var server = new RealmServer(new(NewFile()));
            var account = server.Realm.Admit("anna").Account;
            // ToList makes the lazy query run inside the turn; without it nothing would be sorted
            // or timed.
            void List() => server.Realm.Change(account, static turn => _ = Robots.All(turn).OrderByDescending(card => card.Power).Take(LISTED).ToList());
            server.Realm.Change(account, static _ => { });      // nobody's first turn is a listing
            PrintOnce("the robots are read ahead, as after the start", () => server.Realm.ReadRobotsAhead().Wait());
            PrintOnce("their first listing in a process (aim: 10 ms)", List);
            server.Realm.Change(account, static turn => turn.Player.Earn(GameThing.GameExp, Realm.Player.ExpAfter(19)));
            PrintOnce("the first after the best player has risen (aim: 10 ms)", List);
            Measure.Print(($"list {LISTED} robots by power (aim: 10 ms)", List));

            // This first rush goes unprinted and serves as the warm-up for the one that counts.
            Rush(server.Address);
            Console.WriteLine($"  {$"{PLAYERS} players at once (aim: 1,000 a second)",-60} {Rush(server.Address),12:N0} requests a second");
        }
        finally { folder.Delete(recursive: true); }
    }

    static void PrintOnce(string name, Action call)
    {
        // Elapsed time and this thread's own time are printed side by side; a wait for other
        // threads shows in the first and hardly in the second.
        var watch = Stopwatch.StartNew();
        var before = ThreadTime.Now;
        call();
        var own = ThreadTime.Now - before;
        Console.WriteLine($"  {name,-60} {watch.Elapsed.TotalMicroseconds,12:N1} µs {own.TotalMicroseconds,12:N1} µs of this thread");
    }

    /// <summary>Every second request changes something.</summary>
    static double Rush(string address)
    {
        var network = new SocketTransport();
        HttpReply Send(HttpRequest request) => network.Send(request, static _ => { }, CancellationToken.None).GetAwaiter().GetResult();
        var clients = Enumerable.Range(0, PLAYERS).Select(_ => new GameClient(Send, address)).ToList();
        clients.ForEach(client => client.Register());

        var watch = Stopwatch.StartNew();
        // LongRunning asks for a thread per player, as Send blocks and would hold up the pool's
        // threads. The clients are registered before the clock starts, so 9,600 requests in 4.8 s
        // make 2,000 a second.
        Task.WaitAll(clients.ConvertAll(client => Task.Factory.StartNew(() => Play(client), TaskCreationOptions.LongRunning)));
        return PLAYERS * REQUESTS / watch.Elapsed.TotalSeconds;
    }

    static void Play(GameClient client)
    {
        for (var i = 0; i < REQUESTS / 2; i++)
        {
            client.Ask<MsgManorEnterRsp>(MSG_MANOR_ENTER_REQ);
            client.Ask<MsgPlayerUpdateIconRsp>(MSG_PLAYER_UPDATE_ICON_REQ, new MsgPlayerUpdateIconReq { iconStr = $"portrait {i}" });
        }
    }
}
