/*
 * Keeps the best results of real players by board in the shared Results and builds the ranking
 * replies from them. Note is the way in: it stores one result for a player on a board and holds or
 * releases its recording along with it. Tell picks a filler by the requested type; the Add methods
 * read through Board, which mixes the noted results with those that OfRobot works out from each
 * robot's card. Compare gives the order for replacing, trimming and showing alike.
 */
namespace Quarnel.Realm;

/// <summary>The best results of the town. Real players' are noted when they happen; what a robot has reached follows from his level.</summary>
static class Rankings
{
    /// <summary>So few that a program can ask for the names of all in one go.</summary>
    const int SHOWN = 50, SHOWN_IN_EACH = 30;

    /// <summary>More than that of real players no board has to know.</summary>
    const int KEPT = 100;

    public sealed class Result
    {
        /// <summary>The higher the better; of equals the faster.</summary>
        public int Score, Time;
        /// <summary>Its recording; 0 without one.</summary>
        public long Battle;
    }

    sealed class Results
    {
        /// <summary>By the board, then by the player.</summary>
        public Dictionary<string, Dictionary<string, Result>> Boards = [];
    }

    public readonly record struct Place(string Player, Result Result);

    /// <summary>
    /// Names the board for Note and for the reply, and the subject of the robots' dice, so all have
    /// to use the same text. Inside this class it hides the class Road, which is why AddRoad writes
    /// Realm.Road.
    /// </summary>
    public static string Road(int chapter) => $"road {chapter}";
    public static string Door(string dungeon) => $"door {dungeon}";
    public const string STAIR = "stair", CART = "cart";

    /// <summary>Only a player's best stays. Its recording is kept as long.</summary>
    public static void Note(Player player, string board, int score, int time, long battle = 0)
    {
        var turn = player.Turn;
        var boards = turn.Shared.Thing<Results>().Boards;
        if (!boards.TryGetValue(board, out var results)) boards[board] = results = [];
        var result = new Result { Score = score, Time = time };
        // An equal result gives 0, so the earlier one stays with its recording. With 5 in 80
        // noted, another 5 in 80 or a 5 in 90 ends here, while 5 in 70 goes on.
        if (results.TryGetValue(player.Id, out var best) && Compare(best, result) <= 0) return;
        // Battle stays 0 unless Hold agrees, so Drop later releases only what was held here.
        if (battle != 0 && Recordings.Hold(turn, battle)) result.Battle = battle;
        Drop(turn, best);
        results[player.Id] = result;
        if (results.Count <= KEPT) return;
        // The last in Compare's order is the worst. One removal is enough, as a call adds at most
        // one player. It may hit the result just stored, whose recording is then released again.
        var last = results.MaxBy(static entry => entry.Value, Comparer<Result>.Create(Compare));
        Drop(turn, last.Value);
        results.Remove(last.Key);
    }

    /// <summary>The best first.</summary>
    public static IEnumerable<Place> Board(Turn turn, string board, Func<RobotCard, Result?> ofRobot)
    {
        var real = turn.Shared.Thing<Results>().Boards.GetValueOrDefault(board) ?? [];
        // Nothing is rated or sorted until the caller enumerates. The player's id settles full
        // ties, so that equal results don't change places between requests.
        return real.Select(static entry => new Place(entry.Key, entry.Value))
            .Concat(Robots.All(turn).Select(card => (card.Id, Result: ofRobot(card))).Where(static robot => robot.Result is not null)
                .Select(static robot => new Place(robot.Id, robot.Result!)))
            .OrderBy(static place => place.Result, Comparer<Result>.Create(Compare)).ThenBy(static place => place.Player, StringComparer.Ordinal);
    }

    [Answers(MSG_PLAYER_RANK_REQ, MSG_PLAYER_RANK_RSP)]
    static MsgPlayerRankRsp Tell(Turn turn, MsgPlayerRankReq request)
    {
        var reply = new MsgPlayerRankRsp { type = request.type };
        // A type without a case gets a reply that carries only the type.
        switch (request.type)
        {
            case PlayerRankType.PRT_POWER: PowerRanking.Fill(turn.Player, reply, SHOWN); break;
            case PlayerRankType.PRT_ROL: AddDungeons(turn, reply); break;
            case PlayerRankType.PRT_SC: AddStair(turn, reply); break;
            case PlayerRankType.PRT_CAMPAIGN: AddRoad(turn, reply); break;
            case PlayerRankType.PRT_RANDOMDUNGEON: AddCart(turn, reply); break;
        }
        return reply;
    }

    /// <summary>
    /// Negative if a is the better: 5 in 80 comes before 5 in 90, and that before 4 in 60.
    /// </summary>
    static int Compare(Result a, Result b)
    {
        var byScore = b.Score.CompareTo(a.Score);
        return byScore != 0 ? byScore : a.Time.CompareTo(b.Time);
    }

    static void Drop(Turn turn, Result? result)
    {
        if (result is { Battle: not 0 }) Recordings.Release(turn, result.Battle);
    }

    static void AddDungeons(Turn turn, MsgPlayerRankRsp reply)
    {
        foreach (var door in Design.Rows("DungeonDef").Select(static row => row["ID"]))
        {
            // Each dungeon needs at least one tier row, as Max throws on an empty sequence.
            var deepest = Design.Rows("DungeonTierDef").Where(tier => tier["ID"] == door).Max(static tier => tier.Int("Tier"));
            foreach (var (player, best) in Board(turn, Door(door), card => OfRobot(card, door, opensAt: 12, each: 5, deepest)).Take(SHOWN_IN_EACH))
                reply.rank.Add(new() { userid = player, rolRank = new() { id = door, rolMaxTier = best.Score, rolMaxTierTimes = 1, rolBattleTime = best.Time } });
        }
    }

    static void AddStair(Turn turn, MsgPlayerRankRsp reply)
    {
        var board = Board(turn, STAIR, static card => OfRobot(card, STAIR, opensAt: 14, each: 2, most: 30)).ToList();
        // It is -1 if he has no result, and then just the first 50 are sent. At index 70, 71
        // entries go out: 50 to 69 empty, 70 with his own.
        var own = board.FindIndex(place => place.Player == turn.Player.Id);
        foreach (var (index, (player, best)) in board.Take(Math.Max(SHOWN, own + 1)).Index())
        {
            // Whoever stands far below sees himself too: those between have no names, but keep their places.
            reply.rank.Add(index >= SHOWN && index != own ? new()
                : new() { userid = player, scRank = new() { id = STAIR, scMaxTier = best.Score, scBattleTime = best.Time, scBattleId = best.Battle } });
        }
    }

    static void AddRoad(Turn turn, MsgPlayerRankRsp reply)
    {
        foreach (var chapter in Realm.Road.Stops.Select(static stop => stop.Int("Chapter")).Distinct())
        {
            var opensAt = Design.Row("CampaignChapterInfo", chapter.ToString()).Int("Min Player Lv") + Realm.Road.CountIn(chapter);
            foreach (var (player, best) in Board(turn, Road(chapter), card => OfRobot(card, Road(chapter), opensAt, each: 16, most: 3)).Take(SHOWN_IN_EACH))
                reply.rank.Add(new() { userid = player, campaignRank = new() { campaignChapter = chapter, tier = best.Score, time = best.Time } });
        }
    }

    static void AddCart(Turn turn, MsgPlayerRankRsp reply)
    {
        // Steps count ten each, so robots score from 10 to 100 here.
        foreach (var (player, best) in Board(turn, CART, static card => OfRobot(card, CART, opensAt: 10, each: 1, most: 10, worth: 10)).Take(SHOWN))
            reply.rank.Add(new() { userid = player, dungeonRank = new() { progress = best.Score, time = best.Time } });
    }

    /// <param name="each">So many levels lead one step further.</param>
    /// <param name="worth">What a step counts.</param>
    static Result? OfRobot(RobotCard card, string subject, int opensAt, int each, int most, int worth = 1)
    {
        // Board leaves out a robot whose result is null.
        if (card.Level < opensAt) return null;
        var dice = FixedDice.For(subject, card.Index);
        // The division drops the remainder, and the throw adds -1, 0 or 1. On the stair a robot of
        // level 20 gets 1 + 6 / 2 = 4, so 3 to 5, and a time from 45 to 139. Score is thrown
        // before time; swapping them would change both.
        return new() { Score = worth * Math.Clamp(1 + (card.Level - opensAt) / each + dice.Next(-1, 2), 1, most), Time = dice.Next(55, 150) - card.Level / 2 };
    }
}
