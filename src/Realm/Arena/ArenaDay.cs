/*
 * Brings a real player's arenas up to date with the time that has passed. CatchUp plays the robot
 * raids of the missed slots first and settles the missed evenings after, so the rewards are
 * reckoned from ratings that include those raids. ArenaClock, kept with the player, remembers how
 * far both have come. Raid changes ratings and defence points through ArenaMoves and notes the
 * outcome in ArenaHistory and Ladder, while Pay reads the standing from Ladder and sends a letter.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What time brings in the arena: robots that attack, and each evening's rewards.</summary>
static class ArenaDay
{
    const int SLOT_HOURS = 6, MOST_RAIDS = 3, RAIDERS = 12, MOST_DAYS = 7;

    sealed class ArenaClock
    {
        /// <summary>
        /// Six-hour slots counted from the Unix epoch; 0 until the first visit.
        /// </summary>
        public long Slot;
        /// <summary>
        /// Day number of the last evening settled; 0 until the first visit.
        /// </summary>
        public int SettledDay;
    }

    public static void CatchUp(Player player)
    {
        if (player.IsRobot || player.Data.pvpChapters.Count == 0) return;
        var clock = player.Thing<ArenaClock>();
        var slot = player.Turn.Now.ToUnixTimeSeconds() / (SLOT_HOURS * 3600);
        // A first visit, or a clock that stands ahead of the time, starts at the present slot
        // without any raids.
        if (clock.Slot == 0 || clock.Slot > slot) clock.Slot = slot;
        if (slot > clock.Slot)
        {
            // From slot 100 to 110 only 108, 109 and 110 are played. The arenas are filtered anew
            // for each slot, so ground lost in one is not raided in the next.
            for (var raid = Math.Max(clock.Slot, slot - MOST_RAIDS) + 1; raid <= slot; raid++)
                foreach (var arena in player.Data.pvpChapters.Where(arena => arena.hasDefense && Arenas.Holds(arena)).ToList()) Raid(player, arena, raid);
            clock.Slot = slot;
        }
        Settle(player, clock);
    }

    static void Raid(Player player, PvpChapterInfo arena, long slot)
    {
        var turn = player.Turn;
        var power = arena.defendTeam!.units.Select(unit => player.FindUnit(unit.id)).OfType<MemHero>().Sum(Growth.Power);
        var near = Robots.NearPower(turn, power).Take(RAIDERS).ToList();
        var card = near[FixedDice.For($"raid on {player.Id}", arena.chapter, slot).Next(near.Count)];
        var isWon = Robots.AttackWins(card.Id, card.Power, player.Id, power, slot);
        var raider = turn.Other(card.Id);
        var theirs = raider.Data.pvpChapters.Find(other => other.chapter == arena.chapter)!;
        // Reckoned from both ratings before either Move changes them. Between equals the stake is
        // 16: a raider who wins gets +16 and the player -16, though Move lets no rating fall below
        // 1.
        var stake = ArenaMoves.Stake(theirs.rating, arena.rating, isWon);
        var attack = ArenaMoves.Side(raider, card.Power, ArenaMoves.Move(raider, theirs, stake));
        var defence = ArenaMoves.Side(player, power, ArenaMoves.Move(player, arena, -stake));
        ArenaMoves.Hit(player, arena, isWon);
        // Nobody has seen this battle: its number is negative, and it has no recording.
        var end = slot * SLOT_HOURS * 3_600_000;
        // The result is the attacker's, so a victory here means that the player's defence has
        // lost.
        ArenaHistory.Note(turn, arena.chapter, -player.NextNumber(), end, isWon ? CombatResult.CombatResult_Victory : CombatResult.CombatResult_Defeat, attack, defence);
        Ladder.Note(player);
    }

    /// <summary>The client looks the hour up by the zone that it is told.</summary>
    public static void TellZone(Player player)
    {
        if (!player.Data.initialTimeZoneSpecified) player.Data.initialTimeZone = ZoneOf(player).Int("TimeZoneOffset") / 3600;
    }

    static SheetRow ZoneOf(Player player) => Design.Rows("TimeZoneInfo").MinBy(zone => Math.Abs(zone.Int("TimeZoneOffset") - player.Zone))!;

    static void Settle(Player player, ArenaClock clock)
    {
        var today = player.Today.DayNumber;
        var hour = ZoneOf(player).Int("PVPRankingSettleTime");
        // With a settling hour of 21, yesterday is the last finished evening at 20:59, and today
        // from 21:00 on.
        var last = player.LocalTime.Hour >= hour ? today : today - 1;
        // A new player is paid nothing for evenings before his first visit.
        if (clock.SettledDay == 0 || clock.SettledDay > today) clock.SettledDay = last;
        if (last <= clock.SettledDay) return;
        // At most seven evenings are made good: settled up to 100 with 110 the last, days 104 to
        // 110 are paid.
        for (var day = Math.Max(clock.SettledDay, last - MOST_DAYS) + 1; day <= last; day++) Pay(player, DateOnly.FromDayNumber(day), hour);
        clock.SettledDay = last;
        // Retreat falls back on this rating, so it moves only once the evenings are settled.
        foreach (var arena in player.Data.pvpChapters) arena.lastRating = arena.rating;
        player.News.Arena = true;
    }

    /// <summary>The highest row of that weekday that his rating and his place reach. The letter is that evening's, whenever he comes to read it.</summary>
    static void Pay(Player player, DateOnly day, int hour)
    {
        Ladder.Note(player);
        var rows = Design.Rows("PvpTires").Where(row => row.Int("Day of Week") == (int)day.DayOfWeek).ToList();
        if (rows.Count == 0) return;
        var (rating, rank) = StandingOn(player, rows[0]["Filter"]);
        // A Rank Min below 1 asks for no place. Among rows with the same Rating Min, those that
        // ask for a place come first, the strictest leading: at place 3, a row for 5 beats one for
        // 10, and both beat one without.
        var best = rows.Where(row => row.Int("Rating Min") <= rating && (row.Int("Rank Min") < 1 || rank > 0 && rank <= row.Int("Rank Min")))
            .OrderByDescending(row => row.Int("Rating Min")).ThenBy(row => row.Int("Rank Min") < 1).ThenBy(row => row.Int("Rank Min")).FirstOrDefault();
        if (best is null) return;
        var text = best["Filter"] == "total" ? "PVP/SETTLEMENT_TEXT_TOTAL" : "PVP/SETTLEMENT_TEXT";
        var letter = Post.Send(player, "PVP/SETTLEMENT_TITLE", $"{text}#{rank}#{rating}", Loot.RewardsOf(best));
        letter.sendTime = player.StartOf(day).AddHours(hour).ToUnixTimeMilliseconds();
    }

    static (int Rating, int Rank) StandingOn(Player player, string filter)
    {
        var turn = player.Turn;
        var boards = filter switch
        {
            "best" => [PvpLeaderboardType.PvpLBBest],
            "total" => [PvpLeaderboardType.PvpLBTotal],
            _ => Enum.GetValues<PvpLeaderboardType>().Where(type => type is >= PvpLeaderboardType.PvpLBEarth and <= PvpLeaderboardType.PvpLBVoid),
        };
        // Tuples compare by rating first, so the place comes from the board where he is rated
        // highest. Without a place on any board the answer is (0, 0).
        return boards.Select(type => Ladder.Board(turn, type)).Select(board => (Board: board, Rank: Ladder.RankOf(board, player.Id)))
            .Where(place => place.Rank > 0).Select(place => (place.Board[place.Rank - 1].Rating, place.Rank)).DefaultIfEmpty().Max();
    }
}
