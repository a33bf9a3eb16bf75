namespace Quarnel.Realm;

/// <summary>One thing said in a room or to one player. Later lines have higher ids.</summary>
/// <param name="Text">What the realm says, or the body of a player's message.</param>
/// <param name="Stanza">The number that the writer's program has given it.</param>
sealed record ChatLine(long Id, string Sender, DateTimeOffset Time, string Text, string Stanza = "");

/// <summary>What is said in the chat. It lies in the realm's file, so a notice is heard only if its turn stands, and by the guests of every program.</summary>
static class Rooms
{
    const int KEPT_LINES = 100, WAITING_LINES = 50;

    /// <summary>The realm speaks under this name.</summary>
    public static string Crier => ((int)GameAdmin.GAMEADMIN_SYSTEM).ToString();

    public static string World(int channel) => $"w{channel}";
    public static string Alliance(long id) => $"a{id}";
    /// <summary>Null for a room of another kind.</summary>
    public static long? HouseOf(string room) => room.StartsWith('a') && long.TryParse(room.AsSpan(1), out var house) ? house : null;

    public static string Broadcast(int channel) => $"tv{channel}";

    /// <summary>Where private lines wait for a player.</summary>
    static string DoorOf(string player) => $"@{player}";

    /// <summary>Posts a notice in the realm's name. Only those hear it who are there: an old one would begin things anew.</summary>
    public static void Announce(Turn turn, string room, string text) => Say(turn, room, Crier, text);

    public static void Say(Turn turn, string room, string sender, string text, string stanza = "") =>
        Write(turn, room, KEPT_LINES, new(0, sender, turn.Now, text, stanza));

    /// <summary>To one player, who hears it once, when he is there.</summary>
    /// <param name="at">Not before that.</param>
    public static void Whisper(Turn turn, string player, string sender, string text, string stanza = "", DateTimeOffset? at = null) =>
        Write(turn, DoorOf(player), WAITING_LINES, new(0, sender, at ?? turn.Now, text, stanza));

    /// <param name="after">The id of the last line that the reader knows.</param>
    public static List<ChatLine> Read(Records records, string room, long after = 0) =>
        records.Rows("SELECT id, sender, time, text, stanza FROM lines WHERE room = $0 AND id > $1 ORDER BY id", room, after).ConvertAll(LineOf);

    public static long LastLine(Records records) => records.Row("SELECT max(id) FROM lines")![0] as long? ?? 0;

    /// <summary>Whether something to a player from this sender is still on its way.</summary>
    public static bool IsAwaited(Turn turn, string player, string sender) =>
        turn.Records.Row("SELECT id FROM lines WHERE room = $0 AND sender = $1 AND time > $2", DoorOf(player), sender, turn.Millisecond) is not null;

    /// <summary>All private lines whose time has come. They are gone then.</summary>
    public static List<ChatLine> HandOver(Turn turn, string player)
    {
        var lines = turn.Records.Rows("SELECT id, sender, time, text, stanza FROM lines WHERE room = $0 AND time <= $1 ORDER BY id",
            DoorOf(player), turn.Millisecond).ConvertAll(LineOf);
        foreach (var line in lines) turn.Records.Write("DELETE FROM lines WHERE id = $0", line.Id);
        return lines;
    }

    static void Write(Turn turn, string room, int most, ChatLine line)
    {
        turn.Records.Write("INSERT INTO lines(room, sender, time, text, stanza) VALUES($0, $1, $2, $3, $4)",
            room, line.Sender, line.Time.ToUnixTimeMilliseconds(), line.Text, line.Stanza);
        turn.Records.Write("DELETE FROM lines WHERE id IN (SELECT id FROM lines WHERE room = $0 ORDER BY id DESC LIMIT -1 OFFSET $1)", room, most);
    }

    static ChatLine LineOf(object[] row) =>
        new((long)row[0], (string)row[1], DateTimeOffset.FromUnixTimeMilliseconds((long)row[2]), (string)row[3], (string)row[4]);
}
