/*
 * Settles a finished war and the weekly prize that hangs on it. WarCourse.End calls Give once End
 * and Winner are set; it pays any earlier week still owed, then moves ratings and writes to the
 * players who fought. The weekly prize goes by rank and rating to the residents of a house,
 * whether they fought or not. WarStanding.Fought and Paid hold week numbers, and their being equal
 * means that the week is settled.
 */
namespace Quarnel.Realm;

/// <summary>What a war changes for the houses, and what those who were there get by letter.</summary>
static class WarPrizes
{
    const int RATING_STEP = 20, GOLD = 1000;

    public static void Give(Turn turn, War war)
    {
        // Both houses are paid before either rating moves, so both are ranked as they stood before
        // this war. Joined with the loop below, the second house would be ranked against the first
        // one's new rating.
        foreach (var side in war.Sides)     // a war over Sunday's midnight would hide the week before it
            if (Houses.Glance(turn, side.House) is { } house) PayWeek(turn, house, WeekOf(war.End));
        foreach (var side in war.Sides)
        {
            var hasWon = side.House == war.Winner;
            var standing = Wars.StandingOf(turn, side.House);
            // A rating stops at 0: a house at 10 that loses goes to 0, not to -10.
            standing.Rating = Math.Max(0, standing.Rating + (hasWon ? RATING_STEP : -RATING_STEP));
            standing.Fought = WeekOf(war.End);
            foreach (var fighter in side.Fighters.Where(static fighter => fighter.HasFought && !Robots.Is(fighter.Id))) Reward(turn, war, side, fighter, hasWon);
        }
    }

    /// <summary>On Mondays, for the week before, if the house was on the Heath then.</summary>
    public static void PayWeek(Turn turn, House house) => PayWeek(turn, house, Calendar.WeekOf(Calendar.DayOf(turn.Now)));

    static void PayWeek(Turn turn, House house, int week)
    {
        var standing = Wars.StandingOf(turn, house.Id);
        if (standing.Fought == 0 || standing.Fought >= week || standing.Paid == standing.Fought) return;
        // Marked before a row is sought, so a week that earns nothing is settled too and is not
        // tried again.
        standing.Paid = standing.Fought;
        // Houses with equal ratings share a rank: 1060, 1040 and 1040 give 1, 2 and 2.
        var rank = 1 + Houses.Glances(turn).Count(other => Wars.StandingOf(turn, other.Id).Rating > standing.Rating);
        // The first row that fits is taken, so the order of the sheet matters. A Rank Max of 0
        // leaves the rank open at the lower end.
        var reward = Design.Rows("AllianceWarTiers").FirstOrDefault(row =>
            rank >= row.Int("Rank Min") && (row.Int("Rank Max") == 0 || rank <= row.Int("Rank Max")) && standing.Rating >= row.Int("Rating Min"));
        if (reward is null) return;
        var things = Loot.RewardsOf(reward, keys: "RewardID").ToList();
        foreach (var resident in house.Residents.Where(static resident => !Robots.Is(resident.Number)))
            if (turn.Find(resident.Id) is { } member) Post.Send(member, "ALLIANCEWAR/WEEK_MAIL_TITLE", $"ALLIANCEWAR/WEEK_MAIL_TEXT#{rank}", things);
    }

    static void Reward(Turn turn, War war, WarSide side, WarFighter fighter, bool hasWon)
    {
        if (turn.Find(fighter.Id) is not { } player) return;
        var other = war.Other(side);
        var things = new List<GameThingInfo> { Loot.Thing(GameThing.GameGoldCurrency, GOLD) };
        if (hasWon)
        {
            // The extra gems come from the beaten side's Bonus, which Wars.Declare sets on a
            // called house that was the strongest on offer.
            things.Add(Loot.Thing(GameThing.GameGemCurrency, Design.Setting("AllianceWarWinFixedBonus") + other.Bonus));
            things.Add(FindFor(war, player));
        }
        var text = hasWon ? "ALLIANCEWAR/WON_MAIL_TEXT" : "ALLIANCEWAR/LOST_MAIL_TEXT";
        Post.Send(player, "ALLIANCEWAR/RESULT_MAIL_TITLE", $"{text}#{side.Total}#{other.Total}#{Post.Name(Houses.Glance(turn, other.House)?.Name ?? "")}", things);
    }

    /// <summary>One of the things that the rules name.</summary>
    static GameThingInfo FindFor(War war, Player player)
    {
        var possible = Design.Row("GameConfig", "AllianceWarPossibleLootItem").List("Value");
        // An entry has two parts, thing and count, or three with a further word between them. The
        // count is therefore read from the end, and the middle part is passed on when there is
        // one. The draw is keyed by war and player, so winners draw apart from one another.
        var parts = possible[FixedDice.For("find after a war", war.Id, player.Number).Next(possible.Length)].Split(':');
        return Loot.Thing(Enum.Parse<GameThing>(parts[0]), int.Parse(parts[^1]), parts.Length > 2 ? parts[1] : "");
    }

    static int WeekOf(long time) => Calendar.WeekOf(Calendar.DayOf(DateTimeOffset.FromUnixTimeMilliseconds(time)));
}
