/*
 * Battles between two randomly made armies are fought to their end at several frame rates and in
 * both values of the world's ReverseOrder, and a watcher judges them. One FieldWatcher looks at
 * the field after Ground's steps, and a log listener gathers messages that contain "Watchdog".
 * After a fight both lists must be empty, or the test fails with the match and its faults.
 */
namespace Quarnel.Tests;

[Trait(Trials.TRAIT, "yes")]
public sealed class ScatteredBattleTests : BattleTest
{
    [Theory]
    [InlineData(20, false)]
    [InlineData(60, false)]
    [InlineData(30, true)]
    public void However_the_armies_are_placed_none_stands_idle_or_leaves_the_field(int framesASecond, bool isReversed)
    {
        World.ReverseOrder = isReversed;
        var watcher = new FieldWatcher();
        Ground.Stepped += watcher.Look;
        List<string> watchdogs = [];
        Log.OnMessage += (text, _, _) =>
        {
            if (text.Contains("Watchdog")) watchdogs.Add(text);
        };

        foreach (var number in Trials.Seeds(few: 2, full: 100))
        {
            // The frame rate is part of the seed: number 1 gives 20001 at 20 frames and 60001 at
            // 60, so these rows play different battles.
            var seed = framesASecond * 1000 + number;
            var dice = new Random(seed);
            var match = new Match(Scattered(dice), Scattered(dice))
            {
                Seed = seed,
                FrameTime = 1f / framesASecond,
                DoubleSpeed = number % 2 == 0,
            };
            Ground.Fight(match);
            List<string> faults = [.. watcher.TakeFaults(), .. watchdogs];
            Assert.True(faults.Count == 0, $"{match}\n{string.Join('\n', faults)}");
        }
    }

    /// <summary>Up to two companies, on any cells.</summary>
    static List<BattleHero> Scattered(Random dice)
    {
        var side = Fighters.Any(dice, 20, 3).Concat(Fighters.Any(dice, 20, 3)).DistinctBy(unit => unit.memHero!.id).Take(dice.Next(4, 14)).ToList();
        var cells = Enumerable.Range(0, 28).ToArray();
        dice.Shuffle(cells);
        // Shuffled cell numbers don't repeat, so no two units share a place; cell 13, for example,
        // becomes row 3, column 1.
        foreach (var (unit, cell) in side.Zip(cells)) (unit.row, unit.column) = Math.DivRem(cell, 4);
        return side;
    }
}
