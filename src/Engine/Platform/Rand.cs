namespace Quarnel.Engine;

/// <summary>The chance that rules and results hang on; looks and sounds have <see cref="Whim"/>. A World without a running clock always draws the same.</summary>
public static class Rand
{
    const int STEPS = 1 << 24;      // as many as a float tells apart between 0 and 1

    sealed class Shared { public Random Source = World.Current.Time.Source is null ? new(1) : new(); }

    static Shared S => World.State<Shared>();

    /// <summary>0 to 1, both included.</summary>
    public static float Value => S.Source.Next(STEPS + 1) / (float)STEPS;

    public static void Seed(int seed) => S.Source = new(seed);

    /// <summary>Never reaches <paramref name="end"/>, unless nothing lies between.</summary>
    public static int Int(int from, int end) => end > from ? S.Source.Next(from, end) : from;

    /// <summary>Both ends included.</summary>
    public static float Float(float from, float to) => from + (to - from) * Value;
}
