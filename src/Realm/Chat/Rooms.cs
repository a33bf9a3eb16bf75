namespace Quarnel.Realm;

/// <summary>One thing said in a room. Later lines have higher ids.</summary>
sealed record ChatLine(long Id, string Sender, DateTimeOffset Time, string Text);

/// <summary>What is said in the chat's rooms. It lies in the realm's file, so a notice is heard only if its turn stands.</summary>
static class Rooms
{
    const int KEPT_LINES = 100;

    /// <summary>The realm speaks under this name.</summary>
    public static string Crier => ((int)GameAdmin.GAMEADMIN_SYSTEM).ToString();

    public static string World(int channel) => $"w{channel}";
    public static string Alliance(long id) => $"a{id}";
    public static string Broadcast(int channel) => $"tv{channel}";

    /// <summary>Posts a notice in the realm's name.</summary>
    public static void Announce(Turn turn, string room, string text)
    {
        turn.Records.Write("INSERT INTO lines(room, sender, time, text) VALUES($0, $1, $2, $3)", room, Crier, turn.Millisecond, text);
        turn.Records.Write("DELETE FROM lines WHERE id IN (SELECT id FROM lines WHERE room = $0 ORDER BY id DESC LIMIT -1 OFFSET $1)",
            room, KEPT_LINES);
    }

    /// <param name="after">The id of the last line that the reader knows.</param>
    public static List<ChatLine> Read(Records records, string room, long after = 0) =>
        records.Rows("SELECT id, sender, time, text FROM lines WHERE room = $0 AND id > $1 ORDER BY id", room, after)
            .ConvertAll(row => new ChatLine((long)row[0], (string)row[1], DateTimeOffset.FromUnixTimeMilliseconds((long)row[2]), (string)row[3]));
}
