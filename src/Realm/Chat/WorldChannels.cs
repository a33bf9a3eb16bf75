using System.Globalization;

namespace Quarnel.Realm;

/// <summary>The tables of the world's chat. Some are fuller than others.</summary>
static class WorldChannels
{
    const int MINUTES_AT_A_TABLE = 15;

    static ReadOnlySpan<int> TOWNSFOLK => [10, 25, 40];

    public static int Count => TOWNSFOLK.Length;

    public static bool Exists(int channel) => channel >= 1 && channel <= Count;

    /// <summary>Null for a room of another kind.</summary>
    public static int? Of(string room) =>
        room.StartsWith('w') && int.TryParse(room.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture, out var channel) && Exists(channel) ? channel : null;

    /// <summary>Where a player sits. Those from before there were tables have none yet.</summary>
    public static int Of(MsgPlayerDataRsp player) => Exists(player.worldChannel) ? player.worldChannel : 1;

    public static int Townsfolk(int channel) => TOWNSFOLK[channel - 1];

    /// <summary>The index of its first robot.</summary>
    public static int FirstSeat(int channel)
    {
        var seat = 0;
        for (var before = 1; before < channel; before++) seat += Townsfolk(before);
        return seat;
    }

    /// <summary>Those who have not been heard of for a while have gone.</summary>
    public static Dictionary<int, int> Guests(Turn turn)
    {
        var lately = turn.Now.AddMinutes(-MINUTES_AT_A_TABLE).ToUnixTimeSeconds();
        var players = turn.Records.Rows("SELECT DISTINCT player FROM sessions WHERE seen > $0", lately).Select(row => turn.Look((long)row[0]));
        var guests = Enumerable.Range(1, Count).ToDictionary(channel => channel, Townsfolk);
        foreach (var player in players) guests[Of(player)]++;
        return guests;
    }
}
