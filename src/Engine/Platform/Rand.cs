namespace Quarnel.Engine;

/// <summary>This World's one source of chance.</summary>
public static class Rand
{
    sealed class Shared { public Random Source = new(); }

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => Range(0f, 1f);

    public static void Seed(int seed) => World.State<Shared>().Source = new(seed);

    /// <summary>The highest is not included.</summary>
    public static int Range(int lowest, int end) => end <= lowest ? lowest : World.State<Shared>().Source.Next(lowest, end);

    /// <summary>Both ends are included.</summary>
    public static float Range(float lowest, float highest) =>
        lowest + (highest - lowest) * (World.State<Shared>().Source.Next(0x1000000) / (float)0xffffff);
}
