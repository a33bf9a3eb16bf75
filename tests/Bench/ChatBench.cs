/*
 * Measures frames of a running city three times with the chat open: silent, while lines arrive,
 * and silent again with those lines left standing. Run waits until the chat works, opens its panel
 * and lets it settle; Print then times 3600 frames through CityBench and sorts them. Speak feeds
 * the chat from inside the timed frame, so taking in a message counts too.
 */
namespace Quarnel.Bench;

/// <summary>The main thread's time for a frame of the real city with the chat open, quiet and at its loudest.</summary>
static class ChatBench
{
    const int SETTLING = 600, FRAMES_A_MINUTE = 3600, LINES_A_MINUTE = 1000;

    public static void Run()
    {
        if (!Apart.IsHere("chat", draws: false)) return;
        using var city = new CityBench();
        while (!ChatMgr.Instance.IsWorking) city.TimeFrame();
        GameUI.Common!.SetChatPanel(true);
        for (var i = 0; i < SETTLING; i++) city.TimeFrame();
        Console.WriteLine($"  {"main thread, the driver draws nothing",-40} {"middle",9} {"99 of 100",10} {"longest",9} {"rows",6}");
        Print("nobody speaks", _ => { });
        Print("1000 lines in a minute", Speak);
        Print("300 rows, nobody speaks", _ => { });

        void Print(string name, Action<int> work)
        {
            var times = Enumerable.Range(0, FRAMES_A_MINUTE).Select(frame => city.TimeFrame(() => work(frame))).Order().ToArray();
            var rows = GameUI.Common!.panelChat!.GetWindow(ChatWindowType.World)!.messageRoot!.Node.Children.Count;
            Console.WriteLine($"  {name,-40} {times[times.Length / 2],6:N2} ms {times[times.Length * 99 / 100],7:N2} ms {times[^1],6:N2} ms {rows,6}");
        }
    }

    static void Speak(int frame)
    {
        var line = frame * LINES_A_MINUTE / FRAMES_A_MINUTE;
        if (line == (frame - 1) * LINES_A_MINUTE / FRAMES_A_MINUTE) return;
        var chat = ChatMgr.Instance;
        chat.OnMessageWeb(Json.Write(new ChatMessageEntry
        {
            type = "groupchat", from = $"{chat.WorldRoomJid}/{900001 + line % 40}", id = $"line-{line}",
            body = Json.Write(new ChatBodyInfo($"<P>Line {line}: the bread is out of the oven, and so is the cat.")),
        }));
    }
}
