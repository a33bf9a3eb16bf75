using System.Collections.Immutable;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>
/// The townsfolk: two hundred players whom the realm plays itself. All that they are follows from their number,
/// the realm's age and its best real player; only what play has changed is kept.
/// </summary>
static class Robots
{
    public const int COUNT = 200, FIRST_ID = 900_001, CHAPTERS = (int)Limitations.MAX_PVP_CHAPTER;

    /// <summary>No real player can wear it, so nobody takes them for people.</summary>
    public const string FRAME = "frame_player_townsfolk";

    const int LOWEST_LEVEL = 5, WEEKS_OF_GROWTH = 5;

    /// <summary>What their levels follow.</summary>
    sealed class RobotPace
    {
        public DateTimeOffset? Founded;
        public int HighestLevel;
    }

    /// <summary>By index: what their fights have added to the ratings that their levels give.</summary>
    sealed class RobotRatings
    {
        public Dictionary<int, int[]> Offsets = [];
    }

    /// <summary>By index: how often each has been liked.</summary>
    sealed class RobotLikes
    {
        public Dictionary<int, int> Counts = [];
    }

    [ProcessWide("read from the program itself")]
    static readonly ImmutableArray<string> s_names = MakeNames();

    public static bool Is(long player) => player is >= FIRST_ID and < FIRST_ID + COUNT;
    public static bool Is(string player) => Is(long.Parse(player));
    public static string IdOf(long index) => (FIRST_ID + index).ToString();

    public static bool HasName(string name) => s_names.Any(known => HiddenLetters.LookAlike(known, name));

    public static string NameOf(int index) => s_names[index];

    /// <summary>Null for anybody else's id.</summary>
    public static RobotCard? Card(Turn turn, string id) =>
        long.TryParse(id, out var number) && Is(number) ? Card(turn, (int)(number - FIRST_ID)) : null;

    public static IEnumerable<RobotCard> All(Turn turn) => Enumerable.Range(0, COUNT).Select(index => Card(turn, index));

    /// <summary>All of them, the nearest first.</summary>
    public static IEnumerable<RobotCard> NearLevel(Turn turn, int level) => All(turn).OrderBy(card => Math.Abs(card.Level - level));

    /// <summary>All of them, the nearest first.</summary>
    public static IEnumerable<RobotCard> NearPower(Turn turn, int power) => All(turn).OrderBy(card => Math.Abs(card.Power - power));

    /// <summary>Works out on an idle core what their cards say now. The task needs neither the turn nor the file.</summary>
    public static Task ReadAhead(Turn turn)
    {
        var levels = Enumerable.Range(0, COUNT).Select(index => LevelOf(turn, index)).ToList();
        var offsets = turn.Shared.Thing<RobotRatings>().Offsets;
        return Task.Run(() =>
        {
            foreach (var (index, level) in levels.Index()) Card(index, level, offsets.GetValueOrDefault(index));
            // A new week, or the best player's next level, raises many of them at once.
            foreach (var (index, level) in levels.Index()) RobotCompany.Summary(index, Math.Min(level + 1, Player.LastLevel));
        });
    }

    /// <summary>How an attack ends that nobody plays: the same for the same two in the same slot of time.</summary>
    public static bool AttackWins(string attacker, int attackPower, string defender, int defencePower, long slot)
    {
        var attack = Math.Pow(attackPower, 3);
        var defence = Math.Pow(defencePower, 3);
        return FixedDice.For($"{attacker} attacks {defender}", slot).NextDouble() * (attack + defence) < attack;
    }

    public static void KeepPaceWith(Player player)
    {
        if (player.IsRobot) return;
        var pace = player.Turn.Shared.Thing<RobotPace>();
        pace.Founded ??= player.Turn.Now;
        pace.HighestLevel = Math.Max(pace.HighestLevel, player.Data.level);
    }

    /// <summary>A robot's ratings are changed like anybody's; the cards have to show that too.</summary>
    public static void KeepRatings(Player robot)
    {
        var index = (int)(robot.Number - FIRST_ID);
        var offsets = robot.Data.pvpChapters.Select(arena => arena.rating - RatingOf(index, robot.Data.level, arena.chapter)).ToArray();
        var all = robot.Turn.Shared.Thing<RobotRatings>().Offsets;
        if (offsets.Any(offset => offset != 0)) all[index] = offsets;
        else all.Remove(index);
    }

    public static int LikesOf(Turn turn, RobotCard card) => turn.Shared.Thing<RobotLikes>().Counts.GetValueOrDefault(card.Index);

    public static void Like(Turn turn, RobotCard card) => turn.Shared.Thing<RobotLikes>().Counts[card.Index] = LikesOf(turn, card) + 1;

    static RobotCard Card(Turn turn, int index) =>
        Card(index, LevelOf(turn, index), turn.Shared.Thing<RobotRatings>().Offsets.GetValueOrDefault(index));

    static RobotCard Card(int index, int level, int[]? offsets)
    {
        var ratings = new int[CHAPTERS];
        for (var i = 0; i < CHAPTERS; i++) ratings[i] = Math.Max(1, RatingOf(index, level, i + 1) + (offsets?[i] ?? 0));
        var (power, portrait) = RobotCompany.Summary(index, level);
        return new(index, level, power, portrait, ratings);
    }

    public static bool KeepsPace(int index) => index % 4 == 0;

    /// <summary>Every fourth stays near the best real player; the others are a ladder that rises in the realm's first weeks.</summary>
    public static int LevelOf(Turn turn, int index)
    {
        var pace = turn.Shared.Thing<RobotPace>();
        var weeks = Math.Clamp((turn.Now - (pace.Founded ?? turn.Now)).Days / Calendar.WEEK, 0, WEEKS_OF_GROWTH);
        var level = KeepsPace(index)
            ? pace.HighestLevel + index / 4 % 9 - 4
            : LOWEST_LEVEL + (Player.LastLevel - LOWEST_LEVEL) * index / (COUNT - 1) + weeks;
        return Math.Clamp(level, LOWEST_LEVEL, Player.LastLevel);
    }

    /// <summary>Each has better and worse chapters, by 60 at most.</summary>
    static int RatingOf(int index, int level, int chapter) => 400 + 44 * level + (index * 37 + chapter * 53) % 121 - 60;

    /// <summary>Those who share a first name differ in their trade.</summary>
    static ImmutableArray<string> MakeNames()
    {
        var words = Design.Rows("Townsfolk").ToLookup(row => row.Tab, row => row["Word"]);
        var firsts = words["Name"].ToList();
        var trades = words["Trade"].ToList();
        string TradeOf(int index) => trades[(index * 7 + index / firsts.Count * 3) % trades.Count];
        return [.. Enumerable.Range(0, COUNT).Select(index => $"{firsts[index % firsts.Count]} {TradeOf(index)}")];
    }
}
