namespace Quarnel.Tests;

/// <summary>Tests of many seeded battles play a few of them; tests/Play/battles plays all.</summary>
public static class Trials
{
    /// <summary>Marks their classes: <c>[Trait(Trials.TRAIT, "yes")]</c>.</summary>
    public const string TRAIT = "Trials";

    public static bool AreFull => Environment.GetEnvironmentVariable("QUARNEL_TRIALS") == "full";

    public static IEnumerable<int> Seeds(int few, int full) => Enumerable.Range(1, AreFull ? full : few);
}
