using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Line-ups that grow with the player: the same units, at the level that makes them as strong as is asked.</summary>
static class Matching
{
    /// <summary>Of the best company that he could lead.</summary>
    public static int BestPower(Player player) => Growth.BestTeam(player.Company, player.Data.level).Sum(Growth.Power);

    /// <summary>Levels and stars of an encounter's units, and their power together: as few stars as will do.</summary>
    public static (List<DailyChallengeHeroDifference> Heroes, int Power) Fit(string encounter, double power)
    {
        var rows = Lineup.RowsOf(encounter).ToList();
        var caps = Design.Rows("HeroStarInfo").Select(static star => star.Int("Max Level")).ToList();
        var star = 1 + Math.Max(0, caps.FindIndex(cap => PowerAt(rows, At(caps.IndexOf(cap) + 1, cap)) >= power));
        if (PowerAt(rows, At(caps.Count, caps[^1])) < power) star = caps.Count;
        int low = 1, high = caps[star - 1];
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (PowerAt(rows, At(star, middle)) < power) low = middle + 1;
            else high = middle;
        }
        var grown = At(star, low);
        return ([.. rows.Select(_ => Packing.Copy(grown))], PowerAt(rows, grown));
    }

    static int PowerAt(List<SheetRow> rows, DailyChallengeHeroDifference grown) =>
        rows.Sum(row => Growth.Power(Lineup.Enemy(row, grown: grown).memHero!));

    static DailyChallengeHeroDifference At(int star, int level) => new() { star = star, level = level };
}
