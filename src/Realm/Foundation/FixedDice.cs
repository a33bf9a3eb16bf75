namespace Quarnel.Realm;

/// <summary>Dice that fall the same whoever asks and whenever: for what is worked out from the clock instead of being kept.</summary>
static class FixedDice
{
    /// <param name="subject">Keeps apart what is rolled for the same numbers.</param>
    public static Random For(string subject, params ReadOnlySpan<long> numbers)
    {
        // The runtime's own hash codes differ from one start to the next.
        var seed = 0ul;
        foreach (var letter in subject) seed = Mix(seed + letter);
        foreach (var number in numbers) seed = Mix(seed + (ulong)number);
        return new((int)(seed >> 33));
    }

    static ulong Mix(ulong value)
    {
        value = (value + 1) * 0x9E3779B97F4A7C15;
        value = (value ^ value >> 32) * 0x9E3779B97F4A7C15;
        return value ^ value >> 29;
    }
}
