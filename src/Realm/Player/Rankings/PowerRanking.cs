/*
 * Ranks players and robots of the same grade by the power of their best team and rewards the top
 * places each week. Note records a player's power and level in a store shared by all players, and
 * Board sorts that store together with the robots. CatchUp, BeforeLoading and Fill each call Note
 * first, so that the player's own entry is up to date.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The strongest teams. Players are measured with those who are about as far as they; every Monday the best get a parcel.</summary>
static class PowerRanking
{
    const int MOST_WEEKS = 4;

    /// <summary>The last level of each grade but the highest.</summary>
    static ReadOnlySpan<int> LAST_LEVELS => [14, 25, 37];

    /// <summary>Of the real players, each as he was seen last.</summary>
    sealed class Powers
    {
        /// <summary>
        /// Both have the same keys: Note writes them together, and Board looks up a level for each
        /// power and would throw if one were missing.
        /// </summary>
        public Dictionary<string, int> Real = [], Levels = [];
    }

    sealed class WeekClock
    {
        /// <summary>
        /// 0 until the first visit, which only starts the clock and brings no letter.
        /// </summary>
        public int Week;
    }

    /// <summary>Letters for all Mondays since he was here last, by the places of today.</summary>
    public static void CatchUp(Player player)
    {
        if (player.IsRobot) return;
        var clock = player.Thing<WeekClock>();
        var week = Calendar.WeekOf(player.Today);
        // From week 10 to 13 makes 3 letters, from 10 to 20 only 4. A week before the stored one
        // gives a negative number and so none.
        var missed = clock.Week == 0 ? 0 : Math.Min(week - clock.Week, MOST_WEEKS);
        clock.Week = week;
        if (missed <= 0) return;
        // Puts the player on the board under his present grade. Without it FindIndex could answer
        // -1, and rank 0 would win the first tier.
        Note(player);
        var rank = 1 + Board(player).FindIndex(place => place.Id == player.Id);
        // Takes the first tier that reaches down to the rank, so the rows must be in rising order:
        // with tiers 1, 10 and 50, rank 7 gets the second. Below the last tier there is no letter.
        if (Design.Rows("PowerRankRewards").FirstOrDefault(tier => rank <= tier.Int("Rank")) is not { } reward) return;
        for (; missed > 0; missed--) Post.Send(player, "RANK/LETTER_TITLE", $"RANK/LETTER_TEXT#{rank}", [RewardOf(reward)]);
    }

    public static void BeforeLoading(Player player)
    {
        Note(player);
        player.Data.timeGrade = GradeOf(player.Data.level);
        player.Data.rankLastTime = SecondsToMonday(player);
    }

    public static void Fill(Player player, MsgPlayerRankRsp reply, int most)
    {
        Note(player);
        reply.rankLastTime = SecondsToMonday(player);
        foreach (var (id, power) in Board(player).Take(most)) reply.rank.Add(new() { userid = id, maxTeamPower = power });
        foreach (var tier in Design.Rows("PowerRankRewards"))
        {
            var reward = new PlayerPowerRankRewardData { rank = tier.Int("Rank") };
            reward.rewards.Add(RewardOf(tier));
            reply.rankRewards.Add(reward);
        }
    }

    static void Note(Player player)
    {
        player.Data.teamPower = Matching.BestPower(player);
        var known = player.Turn.Shared.Thing<Powers>();
        known.Real[player.Id] = player.Data.teamPower;
        known.Levels[player.Id] = player.Data.level;
    }

    static List<(string Id, int Power)> Board(Player player)
    {
        var turn = player.Turn;
        var grade = GradeOf(player.Data.level);
        var known = turn.Shared.Thing<Powers>();
        var players = known.Real.Select(entry => (Id: entry.Key, Power: entry.Value, Level: known.Levels[entry.Key]));
        var townsfolk = Robots.All(turn).Select(static card => (card.Id, card.Power, card.Level));
        // Equal powers are ordered by id as text, "10" before "9", so that places don't change
        // from one call to the next.
        return [.. players.Concat(townsfolk).Where(one => GradeOf(one.Level) == grade)
            .OrderByDescending(static one => one.Power).ThenBy(static one => one.Id, StringComparer.Ordinal).Select(static one => (one.Id, one.Power))];
    }

    static TimeGrade GradeOf(int level)
    {
        // Counts up one grade for each bound passed: level 14 is still noob, 15 one above, 26 two,
        // 38 three. The enum's values must follow one another in that order.
        var grade = TimeGrade.noob;
        foreach (var last in LAST_LEVELS)
            if (level > last) grade++;
        return grade;
    }

    static long SecondsToMonday(Player player)
    {
        // On the first day of a week the remainder is 0 and a whole week is left, never 0 days. If
        // WEEK is 7, day 9 of the fortnight leaves 5.
        var days = Calendar.WEEK - Calendar.DayInFortnight(player.Today) % Calendar.WEEK;
        return (long)(player.StartOf(player.Today.AddDays(days)) - player.Turn.Now).TotalSeconds;
    }

    /// <summary>The client numbers the tiles, so each place has one thing.</summary>
    static GameThingInfo RewardOf(SheetRow tier) => Loot.Thing(GameThing.GameGemCurrency, tier.Int("Gems"));
}
