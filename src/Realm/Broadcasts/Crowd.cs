namespace Quarnel.Realm;

/// <summary>What townsfolk call out while they watch a broadcast. Like their talk at the tables it follows from the clock.</summary>
static class Crowd
{
    const int SECONDS_A_CALL = 12, SPREAD = 9;

    /// <summary>Whoever comes in hears no more than the last ones.</summary>
    static readonly TimeSpan MEMORY = TimeSpan.FromMinutes(1);

    public static IEnumerable<ChatLine> Between(string room, DateTimeOffset after, DateTimeOffset until)
    {
        var channel = Array.Find([Broadcasts.RING, Broadcasts.ROAD], channel => room == Rooms.Broadcast(channel));
        if (channel == 0) yield break;
        if (until - after > MEMORY) after = until - MEMORY;
        for (var slot = SlotAt(after); slot <= SlotAt(until); slot++)
        {
            var dice = FixedDice.For("crowd", channel, slot);
            var time = DateTimeOffset.FromUnixTimeSeconds(slot * SECONDS_A_CALL + dice.Next(SPREAD));
            if (time <= after || time > until) continue;
            var speaker = Robots.IdOf(dice.Next(Robots.COUNT));
            yield return new(0, speaker, time, TownTalk.BodyOf("<P>" + TownTalk.InTurn("Crowd", channel, slot)), $"crowd-{channel}-{slot}");
        }
    }

    static long SlotAt(DateTimeOffset time) => time.ToUnixTimeSeconds() / SECONDS_A_CALL;
}
