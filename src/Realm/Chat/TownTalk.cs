namespace Quarnel.Realm;

/// <summary>What the townsfolk say at the tables. Nobody keeps it: it follows from the clock, and so is the same for all who listen.</summary>
static class TownTalk
{
    /// <summary>Lines are 3 to 5 minutes apart. Every fifth is news or looks for members, every tenth calls to the day's gift, and once an hour somebody asks for help.</summary>
    const int SECONDS_A_LINE = 240, SPREAD = 60, LINES_A_NEWS = 5, LINES_A_GIFT = 10, LINES_A_CALL = 15, PLACE_OF_CALL = 3;

    static readonly TimeSpan BEFORE_AN_ANSWER = TimeSpan.FromSeconds(5);

    public static IEnumerable<ChatLine> Between(Turn turn, string room, DateTimeOffset after, DateTimeOffset until)
    {
        foreach (var call in Crowd.Between(room, after, until)) yield return call;
        if (WorldChannels.Of(room) is not { } table) yield break;
        for (var slot = SlotAt(after); slot <= SlotAt(until); slot++)
            if (TimeOf(table, slot) is var time && time > after && time <= until) yield return Line(turn, table, slot);
    }

    /// <summary>The newest, for one who sits down.</summary>
    public static IEnumerable<ChatLine> Last(Turn turn, string room, int count) =>
        Between(turn, room, turn.Now.AddSeconds(-count * SECONDS_A_LINE), turn.Now);

    /// <summary>Whether this townsman has asked for help against his visitor within the last hour.</summary>
    public static bool HasCalledForHelp(Player robot)
    {
        var last = SlotAt(robot.Turn.Now);
        for (var table = 1; table <= WorldChannels.Count; table++)
            for (var slot = last - LINES_A_CALL; slot <= last; slot++)
                if (CallerAt(table, slot) == robot.Id && TimeOf(table, slot) <= robot.Turn.Now) return true;
        return false;
    }

    /// <summary>Has a robot write back, once at a time.</summary>
    public static void Answer(Turn turn, RobotCard robot, string player)
    {
        if (!Rooms.IsAwaited(turn, player, robot.Id)) Rooms.Whisper(turn, player, robot.Id, BodyOf("<P>" + Reply(turn)), at: turn.Now + BEFORE_AN_ANSWER);
    }

    /// <summary>What one of them says to whoever writes to him.</summary>
    public static string Reply(Turn turn)
    {
        var replies = Design.Rows("ChatLines").Where(row => row.Tab == "Reply").ToList();
        return replies[turn.Dice.Next(replies.Count)]["Line"];
    }

    /// <summary>How a message's text travels.</summary>
    /// <param name="sender">In whose name it speaks, if not in its writer's.</param>
    public static string BodyOf(string text, string sender = "") => Engine.Json.Write(new Dictionary<string, string> { ["msg"] = text, ["sender"] = sender, ["to"] = "" });

    static ChatLine Line(Turn turn, int table, long slot)
    {
        if (CallerAt(table, slot) is { } caller && Visitors.CallOf(turn.Other(caller)) is { } call)
            return new(0, caller, TimeOf(table, slot), BodyOf(call), $"call-{table}-{slot}");
        if (slot % (2 * LINES_A_NEWS) == 0 && Recruiter(turn, table, slot) is var (recruiter, house))
            return new(0, recruiter, TimeOf(table, slot), BodyOf(CallOf(house)), $"recruit-{table}-{slot}");
        var dice = FixedDice.For("town talk", table, slot);
        var speaker = WorldChannels.FirstSeat(table) + dice.Next(WorldChannels.Townsfolk(table));
        var body = slot % LINES_A_GIFT == 1 ? BodyOf(Gift(speaker, slot))
            : slot % LINES_A_NEWS == 0 ? BodyOf(News(turn, speaker, dice), Rooms.Crier) : BodyOf("<P>" + InTurn("Talk", table, slot));
        return new(0, Robots.IdOf(speaker), TimeOf(table, slot), body, $"talk-{table}-{slot}");
    }

    /// <summary>One of those who keep pace with the best real player, for he can help only his like.</summary>
    static string? CallerAt(int table, long slot)
    {
        if (slot % LINES_A_CALL != PLACE_OF_CALL) return null;
        var seats = Enumerable.Range(WorldChannels.FirstSeat(table), WorldChannels.Townsfolk(table))
            .Where(static seat => seat != Names.CRIER && Robots.KeepsPace(seat)).ToList();
        return Robots.IdOf(seats[FixedDice.For("call for help", table, slot).Next(seats.Count)]);
    }

    /// <summary>One at the table whose house has beds left. Null if there is none.</summary>
    static (string Id, House House)? Recruiter(Turn turn, int table, long slot)
    {
        var seats = Enumerable.Range(WorldChannels.FirstSeat(table), WorldChannels.Townsfolk(table)).ToArray();
        FixedDice.For("recruiter", table, slot).Shuffle(seats);
        foreach (var id in seats.Select(static seat => Robots.IdOf(seat)))
            if (Houses.OfTownsman(turn, id) is { IsRobots: true, IsFull: false, Type: not AllianceType.AT_CLOSE } house) return (id, house);
        return null;
    }

    static string CallOf(House house) => $"<recruit:{house.Declaration}:{(house.Type == AllianceType.AT_OPEN ? "J" : "A")}:{house.Name}>";

    /// <summary>All have their turn before one comes again.</summary>
    public static string InTurn(string tab, int place, long slot)
    {
        var lines = Design.Rows("ChatLines").Where(row => row.Tab == tab).Select(static row => row["Line"]).ToArray();
        FixedDice.For("order of talk", place, slot / lines.Length).Shuffle(lines);
        return lines[slot % lines.Length];
    }

    /// <summary>A link that shows one of his heroes.</summary>
    static string News(Turn turn, int speaker, Random dice)
    {
        var heroes = Design.Rows("HeroDef").Where(row => row.Tab == "Heroes").ToList();
        var hero = heroes[dice.Next(heroes.Count)];
        return $"<hero:{hero["Identifier"]}:{dice.Next(2, 5)}:{Robots.NameOf(speaker)}:MSG_HERO_EVOLVE:{Robots.LevelOf(turn, speaker)}>";
    }

    static string Gift(int speaker, long slot) =>
        GiftCodes.CallOfTown(DateTimeOffset.FromUnixTimeSeconds(slot * SECONDS_A_LINE), Robots.IdOf(speaker), Robots.NameOf(speaker));

    static long SlotAt(DateTimeOffset time) => time.ToUnixTimeSeconds() / SECONDS_A_LINE;

    static DateTimeOffset TimeOf(int table, long slot) =>
        DateTimeOffset.FromUnixTimeSeconds(slot * SECONDS_A_LINE + FixedDice.For("pause", table, slot).Next(SPREAD));
}
