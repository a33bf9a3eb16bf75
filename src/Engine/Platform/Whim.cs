namespace Quarnel.Engine;

/// <summary>Chance for what is only seen or heard. It leaves <see cref="Rand"/> alone, so that drawing or muting changes no result.</summary>
public static class Whim
{
    sealed class Shared { public readonly Random Source = World.Current.Time.Source is null ? new(2) : new(); }

    static Random Source => World.State<Shared>().Source;

    /// <summary>0 to 1.</summary>
    public static float Value => Source.NextSingle();

    /// <summary>Never reaches <paramref name="end"/>, unless nothing lies between.</summary>
    public static int Int(int from, int end) => end > from ? Source.Next(from, end) : from;

    public static float Float(float from, float to) => from + (to - from) * Value;
}
