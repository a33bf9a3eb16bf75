namespace Quarnel.Tests;

/// <summary>Holds a battle beside its replays.</summary>
public static class Replays
{
    const string CATCH_UP = "catch-up";

    static readonly (string Name, float FrameTime, Action<CombatTimebase>? SetSpeed)[] PACES =
    [
        ("20 frames", 1 / 20f, null),
        ("144 frames", 1 / 144f, null),
        ("double speed", 1 / 30f, clock => clock.RequestSpeedup(2, use2XInBattle: true)),
        (CATCH_UP, 1 / 10f, clock => clock.TvSyncOn()),
    ];

    /// <summary>Two companies drawn by the seed. Some of these battles end in a retreat.</summary>
    public static Match MixedMatch(int seed)
    {
        var dice = new Random(seed);
        var level = dice.Next(5, 40);
        return new(Fighters.Any(dice, level, 3), Fighters.Any(dice, level, 3)) { Seed = seed, RetreatAfter = dice.Next(40, 120) };
    }

    public static void AssertEqualAtEveryPace(Battleground ground, Match match)
    {
        var battle = ground.Fight(match);
        Assert.NotEmpty(battle.Values);
        var lostArrows = 0;
        Log.OnMessage += (text, _, _) => lostArrows += text.StartsWith("Invalid payload id") ? 1 : 0;
        foreach (var (name, frameTime, setSpeed) in PACES)
        {
            var replay = ground.Replay(battle.Stream, frameTime, setSpeed);
            var difference = battle.DifferenceTo(replay);
            Assert.True(difference is null, $"At {name}, {match}: {difference}");
            Assert.Empty(FailedChecks(battle.Stream, replay));

            // At ten times the speed a figure may miss its cue.
            if (name != CATCH_UP) Assert.Equal(0, lostArrows);
        }
    }

    /// <summary>The numbers of the commands that came to something else than the stream's value checks say.</summary>
    public static IEnumerable<int> FailedChecks(MsgCombatCommandSet stream, Chronicle replay) => stream.commands
        .Select(command => command.body?.cmdArmyValueChecker)
        .OfType<CombatCommandArmyValueChecker>()
        .Where(check => !replay.Values.TryGetValue(check.checkSeqNum, out var value) || value != check.checkValueI)
        .Select(check => check.checkSeqNum);
}
