namespace Quarnel.Realm;

/// <summary>The bell strikes each full hour: ten minutes to put one's name down, then knock-out rounds in fields of eight.</summary>
static class TournamentHall
{
    public const int HOUR = 3600, APPLY_SECONDS = 600;
    const int SEATS = 8, SECONDS_A_NAME = 60, CHANNELS = 3, LOOKED_AT = 32;

    /// <summary>Entries and fields are shared records of their own, by player and by key.</summary>
    public sealed class Bell
    {
        public int Start;
        public bool IsSeated;
        public List<string> Players = [], Fields = [];
    }

    /// <summary>Whoever looks first rings the bell, and settles what is left of the last hour.</summary>
    public static Bell Now(Turn turn)
    {
        var start = turn.Second / HOUR * HOUR;
        var bell = turn.Shared.Thing<Bell>();
        if (bell.Start != start)
        {
            Close(turn, bell);
            bell = new() { Start = start };
            turn.Shared.Keep(bell);
            if (IsOpen(turn, bell)) Announce(turn, bell);
        }
        if (!bell.IsSeated && !IsOpen(turn, bell)) Seat(turn, bell);
        return bell;
    }

    /// <summary>Whether one can still put one's name down.</summary>
    public static bool IsOpen(Turn turn, Bell bell) => turn.Second - bell.Start < APPLY_SECONDS;

    public static TournamentParticipant? EntryOf(Turn turn, string player) => turn.Shared.Find<TournamentParticipant>(player);

    /// <summary>The field in which he plays, as it stands now.</summary>
    public static TournamentField? FieldOf(Turn turn, string player)
    {
        if (!Now(turn).IsSeated || EntryOf(turn, player) is not { } entry || turn.Shared.Find<TournamentField>(entry.fieldKey) is not { } field) return null;
        TournamentRounds.Advance(turn, field, turn.Millisecond);
        return field;
    }

    /// <exception cref="Refusal">One of them is not in the player's entry, in which there may be lent heroes.</exception>
    public static void DemandEntered(Turn turn, IEnumerable<string> heroes)
    {
        Now(turn);
        if (heroes.Except(EntryOf(turn, turn.Player.Id)?.heroes.Select(entry => entry.hero!.id) ?? []).Any()) throw new Refusal(ErrorCode.HERO_NOT_FOUND);
    }

    public static void Enter(Turn turn, Bell bell, TournamentParticipant entry)
    {
        turn.Shared.Keep(entry, entry.userId);
        if (!bell.Players.Contains(entry.userId)) bell.Players.Add(entry.userId);
    }

    /// <summary>The townsfolk come one by one, and fill every seat in the end.</summary>
    public static int Count(Turn turn, Bell bell)
    {
        var seats = Math.Max(1, (bell.Players.Count + SEATS - 1) / SEATS) * SEATS;
        return Math.Min(seats, bell.Players.Count + (turn.Second - bell.Start) / SECONDS_A_NAME);
    }

    /// <summary>Players of like strength sit together, real ones first.</summary>
    static void Seat(Turn turn, Bell bell)
    {
        bell.IsSeated = true;
        var entries = bell.Players.Select(id => EntryOf(turn, id)).OfType<TournamentParticipant>().OrderByDescending(entry => entry.power).ToList();
        var seated = new HashSet<string>();
        foreach (var (number, players) in entries.Chunk(SEATS).Index())
        {
            var key = $"{bell.Start}-{number + 1}";
            var near = Robots.NearLevel(turn, (int)players.Average(entry => entry.level)).Where(card => !seated.Contains(card.Id)).Take(LOOKED_AT).ToArray();
            FixedDice.For("seats", bell.Start, number).Shuffle(near);
            var all = players.Concat(near.Take(SEATS - players.Length).Select(card => TournamentMirrors.EntryOf(turn, card, bell.Start))).ToArray();
            FixedDice.For("places", bell.Start, number).Shuffle(all);
            seated.UnionWith(all.Select(entry => entry.userId));
            foreach (var (place, entry) in all.Index())
            {
                entry.fieldKey = key;
                entry.pos = place + 1;
            }
            bell.Fields.Add(key);
            turn.Shared.Keep(TournamentRounds.Open(all, (bell.Start + APPLY_SECONDS) * 1000L), key);
        }
    }

    /// <summary>A prize that nobody has fetched comes by letter.</summary>
    static void Close(Turn turn, Bell bell)
    {
        if (bell.Players.Count > 0 && !bell.IsSeated) Seat(turn, bell);
        foreach (var key in bell.Fields)
        {
            if (turn.Shared.Find<TournamentField>(key) is not { } field) continue;
            TournamentRounds.Advance(turn, field, (bell.Start + HOUR) * 1000L);
            foreach (var record in field.records)
                if (record.finalRewards.Count > 0 && bell.Players.Contains(record.userId) && turn.Find(record.userId) is { } player)
                    Post.Send(player, "TOURNAMENT/PRIZE_TITLE", "TOURNAMENT/PRIZE_TEXT", record.finalRewards);
            foreach (var battle in field.battles) Recordings.Release(turn, battle.battleId);
            turn.Shared.Drop<TournamentField>(key);
        }
        foreach (var player in bell.Players) turn.Shared.Drop<TournamentParticipant>(player);
    }

    static void Announce(Turn turn, Bell bell)
    {
        var link = $"<global_tournament:trigger:{bell.Start * 1000L}:{(bell.Start + HOUR) * 1000L}:{APPLY_SECONDS}:{TournamentGlobalPhase.TGP_APPLY}:0:false>";
        for (var channel = 1; channel <= CHANNELS; channel++) Rooms.Announce(turn, Rooms.World(channel), link);
    }
}
