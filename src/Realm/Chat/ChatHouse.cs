using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>The chat server: lets players in, seats them in rooms, and brings what is said. It speaks as much XMPP as the game needs.</summary>
public sealed class ChatHouse : IDisposable
{
    /// <summary>The name under which everybody knows it; it is only on this machine.</summary>
    public const string DOMAIN = "localhost";
    internal const string ROOMS = "conference." + DOMAIN;

    const int LINES_OF_HISTORY = 20;

    /// <summary>A computer that has slept does not make up for the talk of the night.</summary>
    static readonly TimeSpan LONGEST_GAP = TimeSpan.FromMinutes(10);

    readonly Lock m_oneAtATime = new();
    readonly GameExchange m_game;
    readonly List<ChatGuest> m_guests = [];
    bool m_isClosed;
    long m_lastLine;
    DateTimeOffset m_lastBeat;

    internal ChatHouse(GameExchange game) => m_game = game;

    /// <summary>Where it listens, if the realm itself has this port.</summary>
    public static int PortBeside(int port) => port < ushort.MaxValue ? port + 1 : port - 1;

    /// <summary>Opens the door to a line.</summary>
    /// <param name="send">The way back; null ends the line.</param>
    /// <exception cref="IOException">Nobody is at home any more.</exception>
    public ILineEnd Answer(Action<byte[]?> send) => Open(send);

    internal ChatGuest Open(Action<byte[]?> send) => m_isClosed ? throw new IOException("The chat is closed.") : new(this, send);

    public void Dispose()
    {
        lock (m_oneAtATime)
        {
            m_isClosed = true;
            foreach (var guest in m_guests.ToList()) guest.Leave();
        }
    }

    /// <summary>Brings what has been said since the last beat, by anybody on the realm's file. To be called several times a second.</summary>
    public void Beat()
    {
        lock (m_oneAtATime)
        {
            if (m_guests.Count > 0) m_game.Look(Bring);
        }
    }

    /// <summary>Everything that a guest does happens alone, in one change of the realm's file.</summary>
    internal void Serve(Action<Turn> what)
    {
        lock (m_oneAtATime)
        {
            if (!m_isClosed) m_game.Look(turn =>
            {
                what(turn);
                return true;
            });
        }
    }

    internal void Welcome(Turn turn, ChatGuest guest)
    {
        if (m_guests.Count == 0) BeginHearing(turn);
        m_guests.Add(guest);
    }

    internal void SendAway(ChatGuest guest)
    {
        lock (m_oneAtATime) m_guests.Remove(guest);
    }

    /// <summary>What has been said there last, without the realm's own notices.</summary>
    internal void TellHistory(Turn turn, ChatGuest guest, string room)
    {
        Bring(turn);
        var lines = Rooms.Read(turn.Records, room).Where(line => line.Sender != Rooms.Crier)
            .Concat(TownTalk.Last(turn, room, LINES_OF_HISTORY)).OrderBy(line => line.Time).TakeLast(LINES_OF_HISTORY);
        foreach (var line in lines) guest.Tell(room, line, isHistory: true);
    }

    internal static bool MayEnter(Turn turn, string player, string room)
    {
        if (Broadcasts.IsRoom(room)) return true;
        if (WorldChannels.Of(room) is not null) return true;        // his program may not know yet that he has a seat at another one
        var house = turn.Look(long.Parse(player)).allianceId;
        return house > 0 && room == Rooms.Alliance(house);
    }

    void BeginHearing(Turn turn)
    {
        HearTheClock(turn);
        m_lastLine = Rooms.LastLine(turn.Records);
        m_lastBeat = turn.Now;
    }

    bool Bring(Turn turn)
    {
        var since = turn.Now - m_lastBeat < LONGEST_GAP ? m_lastBeat : turn.Now - LONGEST_GAP;
        m_lastBeat = turn.Now;
        if (since.ToUnixTimeSeconds() != turn.Second) HearTheClock(turn);
        foreach (var room in m_guests.SelectMany(guest => guest.Seats).Distinct().ToList())
        {
            var lines = Rooms.Read(turn.Records, room, m_lastLine).Concat(TownTalk.Between(turn, room, since, turn.Now)).ToList();
            if (lines.Count > 0) Bring(turn, room, lines);
        }
        m_lastLine = Rooms.LastLine(turn.Records);
        foreach (var door in m_guests.GroupBy(guest => guest.Id).ToList())
            foreach (var line in Rooms.HandOver(turn, door.Key))
                foreach (var guest in door) guest.Tell(line);
        return true;
    }

    /// <summary>Whoever does nothing but listen is told on time: of his house, its war and its boss, and of whatever comes and goes for the whole town.</summary>
    void HearTheClock(Turn turn)
    {
        Phases.LookAround(turn);
        foreach (var house in m_guests.SelectMany(static guest => guest.Seats).Select(Rooms.HouseOf).OfType<long>().Distinct().ToList()) Houses.Find(turn, house);
        turn.Save();
    }

    void Bring(Turn turn, string room, List<ChatLine> lines)
    {
        foreach (var guest in m_guests.Where(guest => guest.Seats.Contains(room)).ToList())
        {
            if (!MayEnter(turn, guest.Id, room)) guest.PutOut(room);
            else foreach (var line in lines) guest.Tell(room, line, isHistory: false);
        }
    }
}
