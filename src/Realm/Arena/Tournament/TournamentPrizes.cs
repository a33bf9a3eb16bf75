/*
 * Reads the prize of each title from the design table, for display and for the winner of a round.
 */
namespace Quarnel.Realm;

/// <summary>The winners of each round are paid for it. At the week's end the final pays twice.</summary>
static class TournamentPrizes
{
    public static IEnumerable<TournamentRewardInfo> At(long time) => Design.Rows("TournamentRewards").Select(row =>
    {
        var tier = new TournamentRewardInfo { title = Enum.Parse<TournamentTitle>(row["Title"]) };
        // The day is that of UTC at the given time, so a final decided just after midnight counts
        // for the new day.
        var isDouble = tier.title == TournamentTitle.TRT_FINAL
            && DateTimeOffset.FromUnixTimeMilliseconds(time).DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
        foreach (var thing in Loot.RewardsOf(row))
        {
            if (isDouble) thing.count *= 2;
            tier.rewards.Add(thing);
        }
        return tier;
    });

    /// <summary>
    /// Whatever is neither quarter nor semi is paid as the final; a title missing from the table
    /// throws.
    /// </summary>
    public static List<GameThingInfo> Of(TournamentFieldPhase round, long time)
    {
        var title = round switch
        {
            TournamentFieldPhase.TFP_QUARTER => TournamentTitle.TRT_QUARTER,
            TournamentFieldPhase.TFP_SEMI => TournamentTitle.TRT_SEMI,
            _ => TournamentTitle.TRT_FINAL,
        };
        return At(time).First(tier => tier.title == title).rewards;
    }
}
