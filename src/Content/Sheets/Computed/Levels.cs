/*
 * Builds a row for each level up to LAST, in one sheet for players and one for units, from
 * formulas rounded to tens and from step tables of caps that At looks up.
 */
namespace Quarnel.Content;

/// <summary>What levels ask and give, for players and for units.</summary>
static class Levels
{
    public const int LAST = 50;

    // The value that holds from a level on.
    static readonly (int From, int Value)[]
        UNIT_CAP = [(1, 8), (4, 10), (8, 14), (11, 20), (16, 24), (19, 28), (23, 32), (27, 36), (31, 40), (35, 43), (42, 50)],
        HEROES = [(1, 3), (6, 4)],
        TROOPS = [(1, 3), (5, 4), (10, 5), (18, 6), (30, 7), (42, 8)],
        SPELLS = [(1, 0), (8, 1), (15, 2), (24, 3)],
        STRUCTURES = [(1, 0), (16, 1), (20, 2), (27, 3)];

    public static Sheet MakePlayers()
    {
        var sheet = new Sheet("LevelInfo", "Level", "Xp To Next Level", "FoodMax", "FoodAmount", "FoodRate", "RewardGold", "RewardFood", "RewardGem",
            "TalentPoint", "Unit Level Cap", "HeroSlotCap", "TroopSlotCap", "SpellSlotCap", "StructureSlotCap");
        for (var level = 1; level <= LAST; level++)
        {
            var isFirst = level == 1;
            // Whole division adds 10 every five levels, up to 110 at level 29; from 30 on it stays
            // at 120.
            var food = level < 30 ? 60 + 10 * (level / 5) : 120;
            sheet.Add("Main", level, Tens(20 + 1.85 * level * level), food, 1, 300, isFirst ? 0 : Tens(20 + 1.5 * level * level), isFirst ? 0 : 10 + level / 2,
                isFirst ? 0 : level % 5 == 0 ? 50 : 10, level >= 10 ? 1 : 0, At(level, UNIT_CAP), At(level, HEROES), At(level, TROOPS), At(level, SPELLS), At(level, STRUCTURES));
        }
        return sheet;
    }

    public static Sheet MakeUnits()
    {
        var sheet = new Sheet("HeroXpInfo", "Level", "Xp To Next Level", "Total XP", "Power Up XP");
        var total = 0;
        for (var level = 1; level <= LAST; level++)
        {
            var next = Tens(24 * Math.Pow(level, 1.55));
            // Total XP includes this level's step, the power-up value only the sum before it, so
            // total must grow after the row: level 1 gives 20, 20, 60 and level 2 gives 70, 90,
            // 70.
            sheet.Add("Default", level, next, total + next, 60 + total / 2);
            total += next;
        }
        return sheet;
    }

    /// <summary>
    /// Takes the last match by position, so steps must ascend and start at level 1, or Last finds
    /// none and throws. Level 9 in UNIT_CAP gives 14.
    /// </summary>
    static int At(int level, (int From, int Value)[] steps) => steps.Last(step => step.From <= level).Value;
    /// <summary>
    /// Halves go to the even ten: 25 becomes 20, but 35 becomes 40.
    /// </summary>
    static int Tens(double value) => (int)Math.Round(value / 10) * 10;
}
